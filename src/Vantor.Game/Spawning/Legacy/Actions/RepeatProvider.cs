namespace Vantor.Game.SpawnSystem;

/// <summary>Decides after each pass of a <see cref="Repeat"/> whether there is another.</summary>
public abstract class RepeatProvider
{
    public abstract bool ShouldRepeat { get; }

    protected ISpawnActionManager Manager { get; private set; } = null!;

    public void Initialize(ISpawnActionManager spawnActionManager)
    {
        Manager = spawnActionManager;
        Initialize();
    }

    public virtual void Start() { }

    public virtual void Pause() { }

    public virtual void Resume() { }

    public virtual void Stop() { }

    /// <summary>Another pass is about to begin.</summary>
    public virtual void HandleRepeat() { }

    protected virtual void Initialize() { }
}

public sealed class RepeatForever : RepeatProvider
{
    public override bool ShouldRepeat => true;
}

/// <summary>So many passes in all, and at least one.</summary>
public sealed class RepeatTimes : RepeatProvider
{
    [Authored] internal int _amount = 1;

    private int _timesRepeated;

    public override bool ShouldRepeat => _timesRepeated < _amount - 1;

    public override void Start() => _timesRepeated = 0;

    public override void HandleRepeat() => _timesRepeated++;
}

/// <summary>Repeats for a time that stands still in a pause.</summary>
public abstract class TimedRepeatProvider : RepeatProvider
{
    [Authored] internal float _seconds;

    private TimerX? _timer;

    public override bool ShouldRepeat => _timer is { IsDone: false, TimeRemaining: > 0 };

    public override void Start()
    {
        _timer?.Cancel();
        _timer = TimerX.Register(_seconds, Stop);
    }

    public override void Pause() => _timer?.Pause();

    public override void Resume() => _timer?.Resume();

    public override void Stop() => _timer?.Cancel();
}

/// <summary>Ends the repeat when the time is up, in the middle of a pass.</summary>
public sealed class RepeatSeconds : TimedRepeatProvider
{
    public override void Stop()
    {
        base.Stop();
        Manager.StopSpawning();
    }
}

/// <summary>Repeats for the session's time limit, and lets the last pass run to its end. Without a limit there is one pass.</summary>
public sealed class RepeatLevelTimer : TimedRepeatProvider
{
    protected override void Initialize()
    {
        Bus.Listen<float>(EventNames.TIME_LIMIT_SET, OnTimeLimitSet);
        // A scene without a limit would leave it listening for ever.
        Scenes.ActiveChanged.AddOnce((_, _) => Bus.Unlisten<float>(EventNames.TIME_LIMIT_SET, OnTimeLimitSet));
    }

    private void OnTimeLimitSet(float seconds)
    {
        Bus.Unlisten<float>(EventNames.TIME_LIMIT_SET, OnTimeLimitSet);
        _seconds = seconds;
    }
}
