namespace Vantor.Foundation;

/// <summary>Says whether a queue starts over after its last step.</summary>
internal abstract class RepeatHandler
{
    public abstract bool ShouldRepeat { get; }

    /// <summary>The queue ends now, also in the middle of a round.</summary>
    public virtual bool IsOver => false;

    /// <summary>Called in every frame in which the queue runs.</summary>
    public virtual void Execute()
    {
    }

    public virtual void Reset()
    {
    }
}

internal sealed class RepeatNone : RepeatHandler
{
    public override bool ShouldRepeat => false;
}

internal sealed class RepeatForever : RepeatHandler
{
    public override bool ShouldRepeat => true;
}

internal sealed class RepeatSeconds(float duration) : RepeatHandler
{
    private double _timer;

    public override bool ShouldRepeat => !IsOver;
    public override bool IsOver => _timer >= duration - TimerX.Tolerance;

    public override void Execute() => _timer += Time.Delta;

    public override void Reset() => _timer = 0;
}
