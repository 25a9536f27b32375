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
        ConditionMet.Raise();
        Disable(_disableAction);
    }
}
