namespace Vantor.Engine;

/// <summary>An area of the engine that takes turns in every frame. Each run has its own.</summary>
public abstract class Module
{
    public Run Run { get; internal set; } = null!;

    protected internal virtual void OnInstalled() { }

    /// <summary>The frame begins: devices are read, the pointer reaches the interface.</summary>
    protected internal virtual void OnInput() { }

    /// <summary>After the components' fixed hooks, once for each fixed step.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>Once a frame, when its fixed steps are over.</summary>
    protected internal virtual void OnBeforeUpdate() { }

    /// <summary>After the frame hooks and waiting steps.</summary>
    protected internal virtual void OnAnimate() { }

    /// <summary>After the after-frame hooks: everything stands where it will be seen.</summary>
    protected internal virtual void OnLayout() { }

    protected internal virtual void OnDraw() { }

    /// <summary>After destroyed objects went and asked-for scenes came.</summary>
    protected internal virtual void OnFrameEnd() { }

    protected internal virtual void OnDispose() { }

    internal void Guard(Action<Module> turn)
    {
        try
        {
            turn(this);
        }
        catch (Exception error)
        {
            Log.Error(GetType().Name, error);
        }
    }
}
