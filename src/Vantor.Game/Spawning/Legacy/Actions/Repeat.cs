/*
 * An action that is itself a list: it starts its provider, then its children one after another,
 * each with this repeat as manager. StartNextAction moves the index on, and past the last child
 * the provider decides between another pass and the end. Pausing and resuming reach both the
 * provider and the active child. Initialize must come before a start, because it gives the
 * provider the manager through which a timed one can end the repeat.
 */
namespace Vantor.Game.SpawnSystem;

/// <summary>Runs a list of its own for as long as its provider says, at most once a frame.</summary>
public sealed class Repeat : SpawnAction, ISpawnActionManager
{
    [Authored] internal RepeatType _repeatType = RepeatType.Forever;
    [Authored] internal RepeatProvider _repeatProvider = new RepeatForever();
    [Authored] internal List<SpawnAction> _spawnActions = [];

    private SpawnAction? _activeSpawnAction;
    private int _activeSpawnActionIndex = -1;

    public enum RepeatType
    {
        Forever = 0,
        Seconds = 1,
        Times = 2,
        LevelTimer = 3,
    }

    public override void Initialize()
    {
        _repeatProvider.Initialize(this);
        foreach (var action in _spawnActions) action.Initialize();
    }

    public override void Pause()
    {
        base.Pause();
        _repeatProvider.Pause();
        PauseSpawning();
    }

    public override void Resume()
    {
        base.Resume();
        _repeatProvider.Resume();
        ResumeSpawning();
    }

    public override void Stop()
    {
        // A RepeatSeconds provider answers by calling StopSpawning, which already ends this
        // repeat; the End below then does nothing.
        if (IsRunning) _repeatProvider.Stop();
        End();
    }

    /// <summary>Begins a pass.</summary>
    public void StartSpawning()
    {
        _activeSpawnActionIndex = -1;
        MarkPass();
        StartNextAction();
    }

    public void PauseSpawning() => _activeSpawnAction?.Pause();

    public void ResumeSpawning() => _activeSpawnAction?.Resume();

    public void StopSpawning() => End();

    public void StartNextAction()
    {
        // End clears IsRunning before OnEnded stops the active child, so a child that hands back
        // during that stop does not start the next one.
        if (!IsRunning) return;
        _activeSpawnAction = _spawnActions.ElementAtOrDefault(++_activeSpawnActionIndex);
        if (_activeSpawnAction is not null)
        {
            _activeSpawnAction.Start(Spawner, this);
        }
        else if (_repeatProvider.ShouldRepeat)
        {
            // Counts the repeat before the pass begins: for RepeatTimes with an amount of 3, the
            // checks see 0, 1 and 2, and the last one ends it after three passes.
            _repeatProvider.HandleRepeat();
            NextPass(StartSpawning);
        }
        else
        {
            End();
        }
    }

    /// <summary>Makes a new provider of the chosen type.</summary>
    public void OnRepeatTypeChanged() => _repeatProvider = _repeatType switch
    {
        RepeatType.Forever => new RepeatForever(),
        RepeatType.Seconds => new RepeatSeconds(),
        RepeatType.Times => new RepeatTimes(),
        RepeatType.LevelTimer => new RepeatLevelTimer(),
        _ => throw new ArgumentOutOfRangeException(nameof(_repeatType), _repeatType, null),
    };

    public void OnSpawnActionsValueChanged() => _spawnActions.RemoveAll(static action => action is null);

    internal void DrawProgress(Vector3 start) => SpawnActionManager.DrawProgress(_spawnActions, _activeSpawnActionIndex, start);

    protected override void Start()
    {
        if (_spawnActions.Count == 0)
        {
            // An empty list ends before the provider starts, so even a timed repeat takes no time.
            End();
            return;
        }
        // Has to precede the first pass, since children that end at once bring the code to
        // ShouldRepeat within the same call.
        _repeatProvider.Start();
        StartSpawning();
    }

    protected override void OnEnded() => _activeSpawnAction?.Stop();
}
