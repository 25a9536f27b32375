using System.Diagnostics.CodeAnalysis;
using Vantor.Spawning;

namespace Vantor.Game.Spawner;

/// <summary>An entry of a script. When it is done or cancelled it calls <see cref="ISpawnActionManager.StartNextBehaviour"/>, once.</summary>
public interface ISpawnAction
{
    void Start(Spawner spawner, ISpawnActionManager spawnActionManager);

    void Pause();

    void Resume();

    void Cancel();
}

/// <summary>Runs actions one after another: a spawner's script, or a repeat within it.</summary>
public interface ISpawnActionManager : ISpawnScript
{
    void StartNextBehaviour();

    bool TryGetNextBehaviour([NotNullWhen(true)] out ISpawnAction? action);
}

/// <summary>A spawner's script. It runs once, and after a stop never again.</summary>
public sealed class SpawnActionManager : Component, ISpawnActionManager
{
    [Authored] internal List<ISpawnAction> _spawnActions = [];

    private ISpawnAction? _currentSpawnBehavior;
    private int _nextIndex;
    private bool _isStopping;

    public void StartSpawning() => StartNextBehaviour();

    public void PauseSpawning() => _currentSpawnBehavior?.Pause();

    public void ResumeSpawning() => _currentSpawnBehavior?.Resume();

    public void StopSpawning()
    {
        _isStopping = true;
        // Not only the current one: after a second start two run side by side.
        foreach (var action in _spawnActions) action.Cancel();
        _nextIndex = _spawnActions.Count;
    }

    public void StartNextBehaviour()
    {
        if (!_isStopping && TryGet<Spawner>(out var spawner) && TryGetNextBehaviour(out _currentSpawnBehavior))
            _currentSpawnBehavior.Start(spawner, this);
    }

    public bool TryGetNextBehaviour([NotNullWhen(true)] out ISpawnAction? action) =>
        (action = _nextIndex < _spawnActions.Count ? _spawnActions[_nextIndex++] : null) is not null;

    protected override void OnCreated()
    {
        if (_spawnActions.Count > 0 && !TryGet<Spawner>(out _)) Log.Error($"{this} >> SpawnBehaviours without a Spawner is not allowed.");
    }
}
