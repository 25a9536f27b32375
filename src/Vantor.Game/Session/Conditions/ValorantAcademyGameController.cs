/*
 * Joins an EndConditionChecker and the scene's spawn system, if it has one, to the course of the
 * session. Conditions are shown before the countdown; checking and spawning begin after it, and
 * the checker's event ends play, which stops the spawners.
 */
using Vantor.Spawning;

namespace Vantor.Session;

/// <summary>A session that an <see cref="EndConditionChecker"/> ends, with spawners that run while it plays.</summary>
public class ValorantAcademyGameController : ConditionEndedGameController
{
    private EndConditionChecker _endConditionChecker = null!;
    private ISpawnSystem? _spawnSystemManager;

    protected override void OnCreated()
    {
        base.OnCreated();
        _endConditionChecker = Object.Get<EndConditionChecker>() ?? Object.Add<EndConditionChecker>();
        _spawnSystemManager = Scenes.Find<ISpawnSystem>();
    }

    protected override void InitializeConditions() => _endConditionChecker.Initialize();

    protected override void StartChecking()
    {
        _endConditionChecker.OnEndConditionsComplete += OnEndConditionsComplete;
        _endConditionChecker.StartChecking();
        if (_spawnSystemManager.IsAlive()) _spawnSystemManager.StartAllSpawners();
    }

    protected override void OnPlayEnded()
    {
        if (_spawnSystemManager.IsAlive()) _spawnSystemManager.StopAllSpawners();
    }

    private void OnEndConditionsComplete()
    {
        // A condition such as KillCountEndCondition reports every further kill, so the
        // subscription ends with the first completion.
        _endConditionChecker.OnEndConditionsComplete -= OnEndConditionsComplete;
        EndPlay();
    }
}
