namespace Vantor.Game.Spawner;

/// <summary>Remembers what a pooled agent's variables held before any place overrode them, and writes that back for each new life.</summary>
public sealed class BlackboardOverrideHelper : Component, IResettable
{
    // On the agent's own object a second blackboard could be taken for the agent's.
    private static readonly PerRun<SceneObject?> _blackboardHolder = new(() => null);

    private Blackboard _defaultBlackboard = null!;

    public void OnBeforeOverride(BlackboardVariable parameter)
    {
        if (_defaultBlackboard.Find(parameter.Name) is null) _defaultBlackboard.Set(parameter.Name, parameter.Boxed);
    }

    public void ResetValues()
    {
        try
        {
            OverrideBlackboardSpawnAction.OverrideGraphOwnerBlackboard(Get<GraphOwner>(), _defaultBlackboard, beforeOverride: null);
        }
        catch (NullReferenceException error)
        {
            Log.Error("Failed to reset overridden blackboard values!");
            Log.Error($"{this} >> {error.Message}");
        }
    }

    protected override void OnCreated()
    {
        if (!_blackboardHolder.Value.IsAlive()) _blackboardHolder.Value = new SceneObject("DefaultBlackboardHolder");
        _defaultBlackboard = _blackboardHolder.Value.Add<Blackboard>();
    }
}
