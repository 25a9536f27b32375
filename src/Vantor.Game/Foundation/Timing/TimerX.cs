/*
 * Runs callbacks after a span of game or real time. Register builds a timer and hands it to a
 * TimerManager, which it creates when none is alive; the manager's OnUpdate then calls Update on
 * its timers, which reports progress, completes, and loops or finishes. Elapsed time is not summed
 * up but worked out from _startTime, and pausing or cancelling freezes it in a nullable field. A
 * timer that is done is skipped, and dropped from the list at the end of the update.
 */
namespace Vantor.Foundation;

/// <summary>
/// A timer that one hidden manager moves on every frame. It belongs to the scene: a scene load ends
/// it silently, and so does the destruction of the owner it was given.
/// </summary>
public sealed class TimerX
{
    // Keeps 50 frames of 1/50 s from ending one frame short of a second.
    internal const double Tolerance = 1e-6;

    private static readonly PerRun<TimerManager?> _timerManager = new(() => null);

    private readonly Action? _onComplete;
    private readonly Action<float>? _onUpdate;
    private readonly Component? _autoDestroyOwner;
    /// <summary>
    /// Tells a timer that was given no owner from one whose owner has died; IsDone ends just the
    /// second kind.
    /// </summary>
    private readonly bool _hasAutoDestroyOwner;
    private bool _hasStarted;
    private double _startTime;
    private float? _timeElapsedBeforeCancel;
    private float? _timeElapsedBeforePause;

    private TimerX(float duration, Action? onComplete, Action<float>? onUpdate, bool autoStart, bool isLoopedInfinitely, bool useRealTime, Component? owner)
    {
        // The owner fields come first, because IsDone reads them for the zero duration below: with
        // a dead owner, onComplete is not called.
        _autoDestroyOwner = owner;
        _hasAutoDestroyOwner = !ReferenceEquals(owner, null);
        if (duration <= float.Epsilon)
        {
            if (!IsDone)
                onComplete?.Invoke();
            IsCompleted = true;
            return;
        }

        Duration = duration;
        IsLoopedInfinitely = isLoopedInfinitely;
        UseRealTime = useRealTime;
        _onComplete = onComplete;
        _onUpdate = onUpdate;
        if (autoStart)
            Start();
    }

    public float Duration { get; private set; }
    public bool IsLoopedInfinitely { get; }

    /// <summary>How often it starts again after the first run, unless it loops for ever.</summary>
    public int MaxLoops { get; private set; }

    public int CurrentLoop { get; private set; }
    public bool IsCompleted { get; private set; }
    public bool UseRealTime { get; }
    public bool IsPaused => _timeElapsedBeforePause is not null;
    public bool IsCancelled => _timeElapsedBeforeCancel is not null;

    /// <summary>Completed, cancelled, or without the owner it was given.</summary>
    public bool IsDone => IsCompleted || IsCancelled || (_hasAutoDestroyOwner && !_autoDestroyOwner.IsAlive());

    /// <summary>
    /// The order matters: a frozen time wins over the clock, which runs on during a pause. Once
    /// due, the result is Duration itself, so a 1 s timer updated at 1.02 s reports 1 to onUpdate.
    /// </summary>
    public float TimeElapsed
    {
        get
        {
            if (IsCompleted)
                return Duration;
            if ((_timeElapsedBeforeCancel ?? _timeElapsedBeforePause) is { } stopped)
                return stopped;
            if (!_hasStarted)
                return 0;
            return IsDue ? Duration : (float)(Now - _startTime);
        }
    }

    public float TimeRemaining => Duration - TimeElapsed;
    public float RatioComplete => TimeElapsed / Duration;
    public float RatioRemaining => TimeRemaining / Duration;

    private double Now => UseRealTime ? Time.Real : Time.Now;
    private bool IsDue => Now - _startTime >= Duration - Tolerance;

    /// <summary>A duration of 0 or less completes before the call returns.</summary>
    public static TimerX Register(float duration, Action? onComplete, Action<float>? onUpdate = null, bool autoStart = true,
        bool isLoopedInfinitely = false, bool useRealTime = false, Component? autoDestroyOwner = null)
    {
        var manager = EnsureManager();
        var timer = new TimerX(duration, onComplete, onUpdate, autoStart, isLoopedInfinitely, useRealTime, autoDestroyOwner);
        manager.Add(timer);
        return timer;
    }

    /// <summary>A timer that starts again so many times after its first run.</summary>
    public static TimerX Register(float duration, int loopCount, Action? onComplete, Action<float>? onUpdate = null, bool autoStart = true,
        bool useRealTime = false, Component? autoDestroyOwner = null)
    {
        var timer = Register(duration, onComplete, onUpdate, autoStart, isLoopedInfinitely: false, useRealTime, autoDestroyOwner);
        // Early enough, as the timer waits in the manager's buffer until the next OnUpdate.
        timer.MaxLoops = loopCount;
        return timer;
    }

    public static void Cancel(TimerX? timer) => timer?.Cancel();

    public static void Pause(TimerX? timer) => timer?.Pause();

    public static void Resume(TimerX? timer) => timer?.Resume();

    public static void CancelAllRegisteredTimers() => _timerManager.Value.OrNone()?.CancelAll();

    public static void PauseAllRegisteredTimers() => _timerManager.Value.OrNone()?.PauseAll();

    public static void ResumeAllRegisteredTimers() => _timerManager.Value.OrNone()?.ResumeAll();

    public static void CleanupAllFinishedTimers() => _timerManager.Value.OrNone()?.RemoveDone();

    /// <summary>Starts the run, or starts it again.</summary>
    public void Start()
    {
        _startTime = Now;
        _hasStarted = true;
        // A paused timer goes back to zero but stays paused; Resume then lets it run from there.
        if (IsPaused)
            _timeElapsedBeforePause = 0;
    }

    public void Cancel()
    {
        if (IsDone)
            return;
        // Must be read before the pause value is cleared: a timer paused at 2 s is cancelled at 2
        // s, whatever the clock says by now.
        _timeElapsedBeforeCancel = TimeElapsed;
        _timeElapsedBeforePause = null;
    }

    public void Pause()
    {
        if (!IsPaused && !IsDone)
            _timeElapsedBeforePause = TimeElapsed;
    }

    public void Resume()
    {
        if (_timeElapsedBeforePause is not { } elapsed || IsDone)
            return;
        // Moves the start so that the pause does not count: paused at 2 s and resumed when the
        // clock shows 10, the run began at 8.
        _startTime = Now - elapsed;
        _timeElapsedBeforePause = null;
    }

    /// <summary>
    /// _startTime stays, so the end moves: 3 s into a 5 s run, a change of -3 makes a running timer
    /// due at once, and its next update completes it.
    /// </summary>
    public void ModifyDuration(float change) => Duration += change;

    private static TimerManager EnsureManager()
    {
        if (!_timerManager.Value.IsAlive())
            _timerManager.Value = new SceneObject("TimerManager").Add<TimerManager>();
        return _timerManager.Value;
    }

    private void Update()
    {
        if (IsDone || IsPaused || !_hasStarted)
            return;

        // Read before onUpdate, so that onComplete follows a progress call that already saw the
        // full Duration. If onUpdate itself shortens the duration below the elapsed time,
        // completion waits for the next update.
        var wasDue = IsDue;
        Guard(static timer => timer._onUpdate?.Invoke(timer.TimeElapsed));
        // The callback may have stopped the timer or started it anew.
        if (!wasDue || IsDone || IsPaused || !IsDue)
            return;

        Guard(static timer => timer._onComplete?.Invoke());
        // With MaxLoops 2, CurrentLoop goes from 0 to 1 to 2, and the third completion ends the
        // timer.
        if (IsLoopedInfinitely || CurrentLoop < MaxLoops)
        {
            CurrentLoop++;
            // The next run counts from this frame, so overshoot is dropped: a 1 s timer that fires
            // at 1.02 s is due again at 2.02 s.
            _startTime = Now;
        }
        else
            IsCompleted = true;
    }

    // One failing callback must not stop the clock for everybody behind it.
    private void Guard(Action<TimerX> call)
    {
        // The exception ends here, so a run whose onComplete throws still loops or completes.
        try
        {
            call(this);
        }
        catch (Exception error)
        {
            Log.Error(_hasAutoDestroyOwner ? $"{_autoDestroyOwner}" : nameof(TimerX), error);
        }
    }

    /// <summary>Moves the registered timers on. Timers registered meanwhile wait for the next frame.</summary>
    public sealed class TimerManager : Component
    {
        private List<TimerX> _timers = [];
        private List<TimerX> _timersToAddBuffer = [];
        /// <summary>
        /// Set while OnUpdate walks _timers; removing entries then would break its foreach, so
        /// RemoveDone leaves the list alone.
        /// </summary>
        private bool _isUpdating;

        internal void Add(TimerX timer) => _timersToAddBuffer.Add(timer);

        internal void CancelAll()
        {
            foreach (var timer in _timers)
                timer.Cancel();
            // New lists rather than Clear: a callback may call this while OnUpdate walks the old
            // list, which can then run to its end over timers that are done.
            _timers = [];
            _timersToAddBuffer = [];
        }

        internal void PauseAll()
        {
            foreach (var timer in _timers)
                timer.Pause();
        }

        internal void ResumeAll()
        {
            foreach (var timer in _timers)
                timer.Resume();
        }

        internal void RemoveDone()
        {
            // While the timers run, the end of the update does it.
            if (!_isUpdating)
                _timers.RemoveAll(static timer => timer.IsDone);
        }

        protected override void OnUpdate()
        {
            _timers.AddRange(_timersToAddBuffer);
            _timersToAddBuffer.Clear();

            _isUpdating = true;
            foreach (var timer in _timers)
                timer.Update();
            _isUpdating = false;
            RemoveDone();
        }
    }
}

/// <summary>
/// Passes the component as owner, so once it is dead the timer is dropped without a call to
/// onComplete.
/// </summary>
public static class TimerXExtensions
{
    /// <summary>Registers a timer that ends with the component.</summary>
    public static TimerX AttachTimer(this Component component, float duration, Action? onComplete, Action<float>? onUpdate = null,
        bool autoStart = true, bool isLooped = false, bool useRealTime = false) =>
        TimerX.Register(duration, onComplete, onUpdate, autoStart, isLooped, useRealTime, component);

    public static TimerX AttachTimer(this Component component, float duration, int loopCount, Action? onComplete, Action<float>? onUpdate = null,
        bool autoStart = true, bool useRealTime = false) =>
        TimerX.Register(duration, loopCount, onComplete, onUpdate, autoStart, useRealTime, component);
}
