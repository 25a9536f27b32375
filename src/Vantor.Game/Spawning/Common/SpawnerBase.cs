namespace Vantor.Spawning;

/// <summary>The list of actions that tells a spawner when to spawn.</summary>
public interface ISpawnScript
{
    void StartSpawning();

    void PauseSpawning();

    void ResumeSpawning();

    void StopSpawning();
}

/// <summary>
/// What both generations of spawners do: put pooled objects at the locations below them, up to a limit, whenever their
/// script asks. At the limit a spawner pauses until there is room.
/// </summary>
public abstract class SpawnerBase : Component
{
    /// <summary>A delay, even of 0, lasts at least until the timers next run.</summary>
    private const float ShortestDelay = 0.0001f;

    [Authored] internal bool _autoStart;

    private readonly List<IResettable> _resettables = [];
    private bool _isWaitingForRoom;

    /// <summary>What the active locations right below it hold together.</summary>
    public int TotalAllowedActiveSpawns { get; private set; }

    public bool CanSpawn => CountAgainstLimit < TotalAllowedActiveSpawns;
    public bool IsPaused { get; private set; }

    protected abstract int CountAgainstLimit { get; }
    protected abstract ISpawnScript Script { get; }
    protected abstract LocationManagerBase Locations { get; }

    /// <summary>Starts the script's next action, even while another one runs.</summary>
    public void StartSpawning(float? delay = null)
    {
        if (delay is { } seconds) After(seconds, () => StartSpawning());
        else Script.StartSpawning();
    }

    /// <param name="duration">Seconds after which it resumes by itself.</param>
    public void PauseSpawning(float? delay = null, float? duration = null)
    {
        if (delay is { } seconds)
        {
            After(seconds, () => PauseSpawning(null, duration));
            return;
        }
        (IsPaused, _isWaitingForRoom) = (true, false);
        Script.PauseSpawning();
        if (duration is not null) ResumeSpawning(duration);
    }

    public void ResumeSpawning(float? delay = null)
    {
        if (delay is { } seconds)
        {
            After(seconds, () => ResumeSpawning());
            return;
        }
        (IsPaused, _isWaitingForRoom) = (false, false);
        Script.ResumeSpawning();
    }

    public void StopSpawning(float? delay = null)
    {
        if (delay is { } seconds) After(seconds, () => StopSpawning());
        else Stop();
    }

    /// <summary>Puts one object out; a spawn that fails leaves every count as it was.</summary>
    /// <param name="spawnLocation">A point, a group to choose a point in, or none to choose among all.</param>
    public bool Spawn(SpawnLocation? spawnLocation = null)
    {
        if (IsPaused) Script.PauseSpawning();
        else if (!CanSpawn) WaitForRoom();
        if (IsPaused || Reserve(spawnLocation) is not { } location) return false;
        if (TryPlace(location)) return true;
        location.Count(-1);
        return false;
    }

    /// <summary>Puts all in one group that has room for them, or none.</summary>
    public void SpawnSingleGroup(int amount)
    {
        if (!Locations.TryGetGroup(out var group, amount)) return;
        for (var i = 0; i < amount; i++) Spawn(group);
    }

    public void RecalculateMaxActiveSpawns()
    {
        TotalAllowedActiveSpawns = 0;
        foreach (var child in Transform)
            if (child.Object.Get<SpawnLocation>() is { IsActive: true } location) TotalAllowedActiveSpawns += location.MaxActiveSpawns;
        if (_isWaitingForRoom) ResumeIfThereIsRoom();
    }

    /// <summary>Gives a template its pool, unless it has one.</summary>
    internal static void EnsurePool(SceneObject? template, int instanceCount, bool isResizable)
    {
        if (!template.IsAlive() || PoolingSystem.HasPool<SceneObject>(template)) return;
        var processor = PoolingSystem.TryGetProcessor<SceneObject>(out var known) ? known : new SceneObjectProcessor();
        PoolingSystem.CreatePool(template, template, Math.Max(instanceCount, 1), processor, isResizable);
    }

    /// <summary>Takes an object out of its pool and puts it at a location that has already counted it.</summary>
    protected abstract bool TryPlace(SpawnLocation location);

    protected abstract void CreatePools();

    protected virtual void Stop() => Script.StopSpawning();

    protected override void OnStarted()
    {
        CreatePools();
        if (_autoStart) StartSpawning();
    }

    protected T Companion<T>(T? given) where T : Component, new() => given.OrNone() ?? Get<T>().OrNone() ?? Object.Add<T>();

    protected void ResetValuesOf(SceneObject instance)
    {
        _resettables.Clear();
        instance.GetAllInChildren(_resettables, includeInactive: true);
        for (var i = 0; i < _resettables.Count; i++) _resettables[i].ResetValues();
    }

    protected void ResumeIfThereIsRoom()
    {
        if (IsPaused && CanSpawn) ResumeSpawning();
    }

    private void WaitForRoom()
    {
        PauseSpawning();
        _isWaitingForRoom = true;
    }

    private SpawnLocation? Reserve(SpawnLocation? wanted)
    {
        if (wanted.IsAlive() && !wanted.Manager.IsAlive())
        {
            wanted.Count(1);
            return wanted;
        }
        return (wanted.IsAlive() ? wanted.Manager! : Locations).TryGetLocation(out var found) ? found : null;
    }

    private void After(float seconds, Action action) => this.AttachTimer(MathF.Max(seconds, ShortestDelay), action);
}
