using Vantor.Core.Runtime.Utilities;

namespace Vantor.Game.SpawnSystem;

/// <summary>A spawner's script. A stop ends only the current action.</summary>
public sealed class SpawnActionManager : Component, ISpawnActionManager
{
    [Authored] internal List<SpawnAction> _spawnActions = [];

    private SpawnAction? _activeSpawnAction;
    private int _activeSpawnActionIndex = -1;
    private bool _isInitialized;

    /// <summary>From the first action; while one runs, the next beside it.</summary>
    public void StartSpawning()
    {
        InitializeActions();
        if (_activeSpawnAction is null) _activeSpawnActionIndex = -1;
        StartNextAction();
    }

    public void PauseSpawning() => _activeSpawnAction?.Pause();

    public void ResumeSpawning() => _activeSpawnAction?.Resume();

    public void StopSpawning() => _activeSpawnAction?.Stop();

    public void StartNextAction()
    {
        _activeSpawnAction = _spawnActions.ElementAtOrDefault(++_activeSpawnActionIndex);
        if (TryGet<Spawner>(out var spawner)) _activeSpawnAction?.Start(spawner, this);
    }

    public void OnSpawnActionsValueChanged() => _spawnActions.RemoveAll(static action => action is null);

    /// <summary>A mark for each action in a row: red when it is over, green while it runs.</summary>
    internal static void DrawProgress(List<SpawnAction> actions, int activeIndex, Vector3 start)
    {
        const float Gap = 0.4f;
        for (var i = 0; i < actions.Count; i++)
        {
            var place = start + Vector3.UnitX * (i * Gap);
            Gizmos.Color = i < activeIndex ? Color.Red : i == activeIndex ? Color.Green : Color.White;
            GizmosX.DrawOctahedron(place, Gap / 3);
            if (i == activeIndex && actions[i] is Repeat repeat) repeat.DrawProgress(place - Vector3.UnitY * Gap);
        }
    }

    protected override void OnStarted() => InitializeActions();

    protected override void OnDrawGizmosSelected() => DrawProgress(_spawnActions, _activeSpawnActionIndex, Transform.Position);

    // The spawner may start by itself before this component has.
    private void InitializeActions()
    {
        if (_isInitialized) return;
        _isInitialized = true;
        foreach (var action in _spawnActions) action.Initialize();
    }
}
