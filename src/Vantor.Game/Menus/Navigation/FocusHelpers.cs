using Vantor.Player;

namespace Vantor.UI;

/// <summary>Lets a control work only while keys or a gamepad are in use.</summary>
public sealed class ControllerUISelectableEnabler : Component
{
    private Selectable? _selectable;

    protected override void OnCreated()
    {
        if (!TryGet(out _selectable)) Log.Error($"ControllerUIButtonActivation >> No selectable was found on {Object.Path}.");
    }

    protected override void OnUpdate()
    {
        if (_selectable.IsAlive()) _selectable.Enabled = InputMaster.Instance.UseEventNavigation;
    }
}

/// <summary>Moves the focus for whatever event is bound to it.</summary>
public sealed class EventSystemSelectionHelper : Component
{
    public void SelectSelf() => Focus.Selected = Object;

    public void DeSelect() => Focus.Selected = null;

    public void OverrideSelected(SceneObject item) => Focus.Selected = item;
}
