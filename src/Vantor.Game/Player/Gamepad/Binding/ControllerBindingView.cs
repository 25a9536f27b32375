/*
 * Draws one row of the gamepad binding page. Both signals of the owner, the start or end of a
 * rebinding and a change of the bindings, lead to UpdateBinding, which reads everything afresh
 * from the owner, so nothing has to be kept here between calls.
 */
using Vantor.Localization;

namespace Vantor.Player;

/// <summary>Shows which button an action has, or that the row waits for one.</summary>
public sealed class ControllerBindingView : View<ControllerBindingController>
{
    [Authored] internal Label _currentBoundText = null!;
    [Authored] internal SceneObject _isBoundDisplay = null!;
    [Authored] internal SceneObject _isWaitingForInputDisplay = null!;
    [Authored] internal Label? _conflictText;
    [Authored] internal Button? _resetButton;

    public override void Initialize(ControllerBindingController owner)
    {
        base.Initialize(owner);
        UpdateBinding(owner.IsRebinding);
    }

    protected override void SubscribeToOwner(ControllerBindingController owner)
    {
        owner.RebindingActive.Add(UpdateBinding);
        owner.BindingManager.BindingsChanged.Add(UpdateBinding);
        UpdateBinding(owner.IsRebinding);
    }

    protected override void UnsubscribeFromOwner(ControllerBindingController owner)
    {
        // False is passed rather than the owner's own state, so the waiting display goes out even
        // if a rebinding is still running.
        UpdateBinding(false);
        owner.RebindingActive.Remove(UpdateBinding);
        owner.BindingManager.BindingsChanged.Remove(UpdateBinding);
    }

    private void UpdateBinding() => UpdateBinding(_owner is { IsRebinding: true });

    private void UpdateBinding(bool isRebinding)
    {
        if (!_owner.IsAlive()) return;
        PageTexts.Show(_currentBoundText, _owner.CurrentGenericTextValue);
        _isBoundDisplay.SetActive(!isRebinding);
        _isWaitingForInputDisplay.SetActive(isRebinding);
        if (_resetButton.IsAlive()) _resetButton.Interactable = _owner.IsChanged;
        if (!_conflictText.IsAlive()) return;
        var conflict = _owner.ConflictTextValue;
        // An empty conflict clears the text, so one that has been solved doesn't stay on the row.
        PageTexts.Show(_conflictText, conflict.Length > 0 ? PageTexts.Format("Also {0}", PageTexts.Format(conflict)) : "");
    }
}
