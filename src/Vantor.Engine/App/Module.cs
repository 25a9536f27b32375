namespace Vantor.Engine;

/// <summary>A subsystem of the engine that is updated in every frame. Each run has its own.</summary>
public abstract class Module
{
    public Run Run { get; internal set; } = null!;

    protected virtual void OnInstalled() { }

    /// <summary>The frame begins: devices are read, the pointer reaches the interface.</summary>
    protected virtual void OnInput() { }

    /// <summary>Before the components' fixed hooks, once for each fixed step.</summary>
    protected virtual void OnBeforeFixedStep() { }

    /// <summary>After the components' fixed hooks, once for each fixed step.</summary>
    protected virtual void OnFixedStep() { }

    /// <summary>Once a frame, when its fixed steps are over.</summary>
    protected virtual void OnBeforeUpdate() { }

    /// <summary>After the frame hooks and coroutines.</summary>
    protected virtual void OnAnimate() { }

    /// <summary>After the after-frame hooks: everything stands where it will be seen.</summary>
    protected virtual void OnLayout() { }

    protected virtual void OnDraw() { }

    /// <summary>After destroyed objects went and asked-for scenes came.</summary>
    protected virtual void OnFrameEnd() { }

    protected virtual void OnDispose() { }

    /// <summary>Asked in every frame in which a level waits to be opened; the loading page stays until all modules agree.</summary>
    protected internal virtual bool IsReadyFor(Level level) => true;

    internal enum Turn { Installed, Input, BeforeFixedStep, FixedStep, BeforeUpdate, Animate, Layout, Draw, FrameEnd, Dispose }

    internal void Take(Turn turn)
    {
        try
        {
            switch (turn)
            {
                case Turn.Installed: OnInstalled(); break;
                case Turn.Input: OnInput(); break;
                case Turn.BeforeFixedStep: OnBeforeFixedStep(); break;
                case Turn.FixedStep: OnFixedStep(); break;
                case Turn.BeforeUpdate: OnBeforeUpdate(); break;
                case Turn.Animate: OnAnimate(); break;
                case Turn.Layout: OnLayout(); break;
                case Turn.Draw: OnDraw(); break;
                case Turn.FrameEnd: OnFrameEnd(); break;
                case Turn.Dispose: OnDispose(); break;
            }
        }
        catch (Exception error)
        {
            Log.Error(GetType().Name, error);
        }
    }
}
