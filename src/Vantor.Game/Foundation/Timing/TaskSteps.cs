namespace Vantor.Foundation;

/// <summary>One thing that a queue does or waits for.</summary>
internal abstract class TaskStep
{
    /// <summary>Does the work of this frame; true when the step is over.</summary>
    public abstract bool Execute();

    /// <summary>Makes it ready for another round.</summary>
    public virtual void Reset()
    {
    }
}

internal sealed class ActionTaskStep(Action? action) : TaskStep
{
    public override bool Execute()
    {
        action?.Invoke();
        return true;
    }
}

internal sealed class TimeWaitTaskStep(float duration) : TaskStep
{
    private double _timer;

    public override bool Execute() => (_timer += Time.Delta) >= duration - TimerX.Tolerance;

    public override void Reset() => _timer = 0;
}

internal sealed class ConditionWaitTaskStep(UntilTaskPredicate? condition) : TaskStep
{
    private double _timer;

    public override bool Execute()
    {
        _timer += Time.Delta;
        return condition?.Invoke((float)_timer) ?? true;
    }

    public override void Reset() => _timer = 0;
}

internal sealed class RepeatTaskStep(TaskQueue taskQueue) : TaskStep
{
    public override bool Execute()
    {
        taskQueue.Update();
        return taskQueue.IsDone;
    }

    public override void Reset() => taskQueue.Restart();
}
