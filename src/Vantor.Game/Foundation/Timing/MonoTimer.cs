namespace Vantor.Foundation;

/// <summary>
/// A stopwatch or reversed countdown that moves itself on. All of them sit on one holder that belongs
/// to the scene; they run on when whoever made them is gone.
/// </summary>
public sealed class MonoTimer : Component
{
    public const int LOOP_INFINITE = -1;

    private static readonly PerRun<SceneObject?> _timerHolder = new(() => null);

    private double _timer;

    public enum UpdateType
    {
        NORMAL = 0,
        FIXED = 1,
        LATE = 2,
    }

    /// <summary>After every tick.</summary>
    public event Action? OnTick;

    /// <summary>Whenever a run reaches <see cref="TimeLimit"/>.</summary>
    public event Action? OnFinish;

    [field: Authored] public float TimeLimit { get; set; }
    [field: Authored] public bool Reverse { get; set; }
    [field: Authored] public bool UseRealTime { get; set; }

    /// <summary>How often it starts again after the first run.</summary>
    [field: Authored] public int LoopCount { get; set; } = LOOP_INFINITE;

    [field: Authored] public UpdateType UpdateMode { get; set; }

    public int CurrentLoopCount { get; private set; }
    public bool Active { get; private set; }

    public float CurrentTime => (float)(TimeLimit > 0 && Reverse ? Math.Max(TimeLimit - _timer, 0) : _timer);

    /// <summary>A new timer, not running until <see cref="Activate"/>.</summary>
    public static MonoTimer Create(float timeLimit = 0, int loopCount = 0, bool useRealTime = false, bool reverse = false,
        UpdateType updateMode = UpdateType.NORMAL)
    {
        if (!_timerHolder.Value.IsAlive())
            _timerHolder.Value = new SceneObject("TimerHolder");

        return _timerHolder.Value.Add<MonoTimer>(timer =>
        {
            timer.TimeLimit = timeLimit;
            timer.LoopCount = loopCount;
            timer.UseRealTime = useRealTime;
            timer.Reverse = reverse;
            timer.UpdateMode = updateMode;
        });
    }

    public void Activate() => SetActive(true);

    public void Pause() => SetActive(false);

    /// <summary>Back to the start; whether it runs stays as it was.</summary>
    public void Clear()
    {
        CurrentLoopCount = 0;
        _timer = 0;
    }

    // Only Activate and Pause start and stop the timer, whoever switches the component.
    protected override void OnEnabled() => Enabled = Active;

    protected override void OnDisabled() => Enabled = Active;

    protected override void OnUpdate() => TickIn(UpdateType.NORMAL);

    protected override void OnFixedUpdate() => TickIn(UpdateType.FIXED);

    protected override void OnLateUpdate() => TickIn(UpdateType.LATE);

    private void SetActive(bool active)
    {
        Active = active;
        Enabled = active;
    }

    private void TickIn(UpdateType phase)
    {
        if (phase != UpdateMode || !Active)
            return;

        _timer += UseRealTime ? Time.UnscaledDelta : Time.Delta;
        Raise(OnTick);
        if (_timer < TimeLimit - TimerX.Tolerance)
            return;

        _timer = TimeLimit;
        Raise(OnFinish);
        if (LoopCount != LOOP_INFINITE && CurrentLoopCount >= LoopCount)
        {
            Pause();
            return;
        }

        CurrentLoopCount++;
        _timer = 0;
    }

    private static void Raise(Action? notification)
    {
        try
        {
            notification?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(nameof(MonoTimer), error);
        }
    }
}
