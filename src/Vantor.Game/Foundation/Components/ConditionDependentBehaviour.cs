/*
 * Lets a subclass's condition decide whether a component, its object or a list of other components
 * is switched off or destroyed. One of two lifecycle hooks calls Decide, which asks
 * IsConditionMet, raises ConditionMet and then hands the authored action to Disable. The two
 * subclasses here supply only Disable, one aimed at itself and one at a list, and leave the
 * condition abstract.
 */
namespace Vantor.Foundation;

/// <summary>Does away with something when a condition is met, once: while the scene is built, or when the component wakes.</summary>
public abstract class ConditionDependentBehaviour : Component
{
    [Authored] internal DisableAction _disableAction = DisableAction.DisableSceneObject;

    /// <summary>Decides when the component wakes, not when the scene is built.</summary>
    [Authored] internal bool _removeAtRunTime;

    public enum DisableAction
    {
        DisableComponent = 0,
        RemoveComponent = 1,
        DisableSceneObject = 2,
        DestroySceneObject = 3,
    }

    /// <summary>Raised before the action.</summary>
    [field: Authored] public Signal ConditionMet { get; } = new();

    protected abstract bool IsConditionMet();

    protected abstract void Disable(DisableAction action);

    protected override void OnPostProcessScene()
    {
        // OnCreated tests the same flag the other way round, so for a given setting only one of
        // the two hooks decides.
        if (!_removeAtRunTime)
            Decide();
    }

    protected override void OnCreated()
    {
        if (_removeAtRunTime)
            Decide();
    }

    private void Decide()
    {
        if (!IsConditionMet())
            return;
        // Listeners run while the target is still untouched. The condition is not asked again
        // afterwards, so nothing they change can call the action off.
        ConditionMet.Raise();
        Disable(_disableAction);
    }
}

/// <summary>Does away with itself or its own object.</summary>
public abstract class ConditionDependentObject : ConditionDependentBehaviour
{
    protected override void Disable(DisableAction action)
    {
        switch (action)
        {
            case DisableAction.DisableComponent:
                Enabled = false;
                break;
            // Both destroying cases switch the target off first and destroy it second.
            case DisableAction.RemoveComponent:
                Enabled = false;
                Destroy();
                break;
            case DisableAction.DisableSceneObject:
                Object.SetActive(false);
                break;
            case DisableAction.DestroySceneObject:
                Object.SetActive(false);
                Object.Destroy();
                break;
            default:
                throw new NotImplementedException($"{action}");
        }
    }
}

/// <summary>Does away with other components or their objects.</summary>
public abstract class ConditionDependentObjectList : ConditionDependentBehaviour
{
    [Authored] internal List<Component> conditionObjects = [];

    protected override void Disable(DisableAction action)
    {
        foreach (var item in conditionObjects)
        {
            // Entries that are no longer alive are passed over, so the action is not tried on them
            // and the rest of the list still gets its turn.
            if (item.IsAlive())
                Disable(item, action);
        }

        if (action is DisableAction.RemoveComponent or DisableAction.DestroySceneObject)
            conditionObjects.RemoveAll(static item => item.IsAlive());
    }

    private static void Disable(Component item, DisableAction action)
    {
        switch (action)
        {
            case DisableAction.DisableComponent:
                item.Enabled = false;
                break;
            case DisableAction.RemoveComponent:
                item.Destroy();
                break;
            case DisableAction.DisableSceneObject:
                item.Object.SetActive(false);
                break;
            case DisableAction.DestroySceneObject:
                item.Object.Destroy();
                break;
            // Reached only for a live entry: with an empty list an unknown action passes without
            // an exception.
            default:
                throw new NotImplementedException($"{action}");
        }
    }
}
