namespace Vantor.Game.Spawner;

/// <summary>Writes the variables of the blackboard on its own object over their namesakes in the spawned agent, for that one life.</summary>
public sealed class OverrideBlackboardSpawnAction : SpawnActionBase
{
    /// <param name="beforeOverride">Is given each variable while it still has its former value.</param>
    public static void OverrideGraphOwnerBlackboard(GraphOwner? owner, Blackboard? overrideBlackboard, Action<BlackboardVariable>? beforeOverride)
    {
        if (!owner.IsAlive()) throw new NullReferenceException("GraphOwner can't be null!");
        if (!owner.Blackboard.IsAlive()) throw new NullReferenceException($"Spawn instance '{owner.Object.Name}' has no blackboard assigned!");
        if (!overrideBlackboard.IsAlive()) throw new NullReferenceException("Override Blackboard can't be null!");
        OverrideInstanceBlackboard(owner.Blackboard.Table, overrideBlackboard, beforeOverride);
        OverrideInstanceBlackboard(owner.Variables, overrideBlackboard, beforeOverride);
    }

    /// <summary>Reaches only the table's own variables: those of a parent are shared with other agents.</summary>
    public static void OverrideInstanceBlackboard(VariableTable instanceBlackboard, Blackboard overrideBlackboard, Action<BlackboardVariable>? beforeOverride)
    {
        foreach (var source in overrideBlackboard.Variables)
        {
            if (instanceBlackboard.Find(source.Name) is not { } target || !instanceBlackboard.Variables.Contains(target)) continue;
            beforeOverride?.Invoke(target);
            target.Write(source.Boxed);
        }
    }

    public override void Execute(SceneObject instance)
    {
        try
        {
            if (!TryGet<Blackboard>(out var blackboard)) throw new InvalidOperationException("Missing Blackboard component!");
            var helper = instance.Get<BlackboardOverrideHelper>().OrNone() ?? instance.Add<BlackboardOverrideHelper>();
            OverrideGraphOwnerBlackboard(instance.Get<GraphOwner>(), blackboard, helper.OnBeforeOverride);
        }
        catch (Exception error) when (error is NullReferenceException or InvalidOperationException)
        {
            Log.Error($"Blackboard override spawn action failed for '{instance.Name}'!");
            Log.Error($"{this} >> {error.Message}");
        }
    }
}
