namespace Vantor.Foundation;

/// <summary>Given the seconds waited so far, answers whether the wait is over.</summary>
public delegate bool UntilTaskPredicate(float secondsWaited);

/// <summary>
/// Steps that run one after the other, at most one a frame. The queue goes back to its
/// <see cref="TaskManager"/> when the last step is over, so don't hold on to it for longer.
/// </summary>
public sealed class TaskQueue
{
    private readonly List<TaskStep> _steps = [];
    private int _activeTaskStepIndex;

    internal TaskQueue()
    {
    }

    public bool IsPaused { get; private set; }
    public bool IsStopped { get; private set; }
    public bool IsDone => _activeTaskStepIndex >= _steps.Count;

    public TaskQueue Then(Action? action) => Append(new ActionTaskStep(action));

    public TaskQueue ThenWaitForSeconds(float seconds) => Append(new TimeWaitTaskStep(seconds));

    public TaskQueue ThenWaitUntil(UntilTaskPredicate? predicate) => Append(new ConditionWaitTaskStep(predicate));

    /// <summary>Freezes the queue, after the delay and for the duration if they are given.</summary>
    public void Pause(float? delay = null, float? duration = null)
    {
        if (delay is { } seconds)
        {
            TimerX.Register(seconds, () => Pause(null, duration));
            return;
        }

        IsPaused = true;
        if (duration is not null)
            Resume(duration);
    }

    public void Resume(float? delay = null)
    {
        if (delay is { } seconds)
            TimerX.Register(seconds, () => Resume());
        else
            IsPaused = false;
    }

    /// <summary>Forgets all steps.</summary>
    public void Stop()
    {
        _steps.Clear();
        IsStopped = true;
    }

    internal void Restart()
    {
        _activeTaskStepIndex = 0;
        IsPaused = false;
        IsStopped = false;
    }

    internal void Update()
    {
        // A step that fails is tried again in the next frame.
        if (!IsPaused && !IsDone && _steps[_activeTaskStepIndex].Execute())
            _activeTaskStepIndex++;
    }

    private TaskQueue Append(TaskStep step)
    {
        _steps.Add(step);
        return this;
    }
}

/// <summary>One thing that a queue does or waits for.</summary>
internal abstract class TaskStep
{
    /// <summary>Does the work of this frame; true when the step is over.</summary>
    public abstract bool Execute();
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
}

internal sealed class ConditionWaitTaskStep(UntilTaskPredicate? condition) : TaskStep
{
    private double _timer;

    public override bool Execute()
    {
        _timer += Time.Delta;
        return condition?.Invoke((float)_timer) ?? true;
    }
}
