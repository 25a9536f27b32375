/*
 * Applies the action chosen in the base class to each live component of an authored list, or to
 * the object that component sits on. The instance method walks the list and the static overload
 * handles one entry.
 */
namespace Vantor.Foundation;

/// <summary>Does away with other components or their objects.</summary>
public abstract class ConditionDependentObjectList : ConditionDependentBehaviour
{
    [Authored] internal List<Component> conditionObjects = [];

    protected override void Disable(DisableAction action)
    {
        foreach (var item in conditionObjects)
        {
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
            // Works on the object of the listed component, not on the one that holds this list, so
            // other components beside the listed one are affected too.
            case DisableAction.DisableSceneObject:
                item.Object.SetActive(false);
                break;
            case DisableAction.DestroySceneObject:
                item.Object.Destroy();
                break;
            default:
                throw new NotImplementedException($"{action}");
        }
    }
}
