/*
 * Carries out the chosen action on the component itself or on the object it sits on, once the base
 * class has found the condition met.
 */
namespace Vantor.Foundation;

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
            case DisableAction.RemoveComponent:
                Enabled = false;
                Destroy();
                break;
            // Takes the whole object out, and with it the other components there, where
            // DisableComponent stops this one alone.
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
