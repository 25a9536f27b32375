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
    private readonly RepeatHandler _repeatHandler;
    private int _activeTaskStepIndex;

    internal TaskQueue(RepeatHandler repeatHandler) => _repeatHandler = repeatHandler;

    public bool IsPaused { get; private set; }
    public bool IsStopped { get; private set; }
    public bool IsDone => _steps.Count == 0 || _repeatHandler.IsOver || (_activeTaskStepIndex >= _steps.Count && !_repeatHandler.ShouldRepeat);

    public TaskQueue Then(Action? action) => Append(new ActionTaskStep(action));

    public TaskQueue ThenWaitForSeconds(float seconds) => Append(new TimeWaitTaskStep(seconds));

    public TaskQueue ThenWaitUntil(UntilTaskPredicate? predicate) => Append(new ConditionWaitTaskStep(predicate));

    /// <summary>Goes round the steps that the callback appends to the queue it is given, until that queue or this one is stopped.</summary>
    public TaskQueue ThenRepeatForever(Action<TaskQueue>? configure) => ThenRepeat(new RepeatForever(), configure);

    /// <summary>The same for so many scaled seconds; then this queue goes on, wherever the round has got to.</summary>
    public TaskQueue ThenRepeatSeconds(float seconds, Action<TaskQueue>? configure) => ThenRepeat(new RepeatSeconds(seconds), configure);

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
        Rewind();
        _repeatHandler.Reset();
        IsPaused = false;
        IsStopped = false;
    }

    internal void Update()
    {
        if (IsPaused || IsDone)
            return;

        _repeatHandler.Execute();
        if (IsDone)
            return;
        if (_activeTaskStepIndex >= _steps.Count)
            Rewind();
        // A step that fails is tried again in the next frame.
        if (_steps[_activeTaskStepIndex].Execute())
            _activeTaskStepIndex++;
    }

    private void Rewind()
    {
        _activeTaskStepIndex = 0;
        foreach (var step in _steps)
            step.Reset();
    }

    private TaskQueue ThenRepeat(RepeatHandler rule, Action<TaskQueue>? configure)
    {
        var inner = new TaskQueue(rule);
        configure?.Invoke(inner);
        return Append(new RepeatTaskStep(inner));
    }

    private TaskQueue Append(TaskStep step)
    {
        _steps.Add(step);
        return this;
    }
}
