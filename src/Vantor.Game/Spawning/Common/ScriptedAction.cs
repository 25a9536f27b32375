namespace Vantor.Spawning;

/// <summary>
/// An entry of a spawner's script, with the ways of waiting and spawning that actions are made of. Each start begins
/// afresh and ends exactly once, by handing back to the list that started it.
/// </summary>
public abstract class ScriptedAction
{
    private SpawnerBase _spawner = null!;
    private Action? _handBack;
    private Step? _step;
    private TimerX? _timer;
    private long _frameOfPass;

    public bool IsRunning => _handBack is not null;

    protected bool IsPaused { get; private set; }

    /// <summary>How many objects <see cref="SpawnUntil"/> has put out since the start.</summary>
    protected int AmountSpawned { get; private set; }

    public virtual void Pause()
    {
        IsPaused = true;
        _timer?.Pause();
    }

    public virtual void Resume()
    {
        IsPaused = false;
        _timer?.Resume();
    }

    protected void Begin(SpawnerBase spawner, Action handBack)
    {
        (_spawner, _handBack, IsPaused, AmountSpawned) = (spawner, handBack, false, 0);
    }

    /// <summary>Stops whatever it waits for and hands back; nothing when it is not running.</summary>
    protected void End()
    {
        if (_handBack is not { } handBack) return;
        _handBack = null;
        _step?.Stop();
        _timer?.Cancel();
        OnEnded();
        handBack();
    }

    protected virtual void OnEnded() { }

    protected void EndAfter(float seconds)
    {
        // One that is over at once may have started this action again, with a timer that must be kept.
        if (_spawner.AttachTimer(seconds, End) is { IsDone: false } timer) _timer = timer;
    }

    protected void EndWhen(Func<bool> isOver) => Run(Await(() => !IsPaused && isOver(), End));

    /// <summary>Spawns that fail are not tried again.</summary>
    protected void SpawnAtOnceAndEnd(int amount, bool singleGroup)
    {
        if (singleGroup) _spawner.SpawnSingleGroup(amount);
        else for (var i = 0; i < amount; i++) _spawner.Spawn();
        End();
    }

    /// <summary>Spawns one by one, as there is room, and then ends.</summary>
    protected void SpawnUntil(Func<bool> isDone, float delayBefore, float delayAfter = 0) => Run(SpawnOneByOne(isDone, delayBefore, delayAfter));

    /// <summary>A repeat begins a pass of its list.</summary>
    protected void MarkPass() => _frameOfPass = Time.Frame;

    /// <summary>Begins the next pass, but no second one in a frame: a list that never waits would never return.</summary>
    protected void NextPass(Action begin)
    {
        if (Time.Frame > _frameOfPass) begin();
        else Run(Await(() => !IsPaused, begin));
    }

    private static IEnumerator<Wait> Await(Func<bool> condition, Action then)
    {
        yield return Wait.Until(condition);
        then();
    }

    private void Run(IEnumerator<Wait> steps)
    {
        if (_spawner.StartStep(steps) is { IsDone: false } step) _step = step;
    }

    private IEnumerator<Wait> SpawnOneByOne(Func<bool> isDone, float delayBefore, float delayAfter)
    {
        var maySpawn = Wait.Until(() => _spawner.CanSpawn && !IsPaused);
        while (!isDone())
        {
            yield return maySpawn;
            if (delayBefore > 0) yield return Wait.Seconds(delayBefore);
            while (!_spawner.Spawn()) yield return Wait.Frame;
            AmountSpawned++;
            if (delayAfter > 0) yield return Wait.Seconds(delayAfter);
        }
        End();
    }
}
