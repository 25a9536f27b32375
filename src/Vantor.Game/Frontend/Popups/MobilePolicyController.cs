/*
 * Ties a button to a tick box and records that a policy was accepted. PolicyForm compares the box
 * with the value it last saw on each update, and FollowBox copies a change to the button.
 * MobilePolicyController clears the box whenever it is enabled, so each showing needs a new tick.
 * Its AcceptPolicy sets the flag that IsReady reports, then sends the event, saves and closes the
 * popup.
 */
using Vantor.Menus;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>A policy whose button works only while its box is ticked.</summary>
public abstract class PolicyForm : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _gameRunTime = null!;
    [Authored] internal CheckBoxInput _checkBoxInput = null!;
    [Authored] internal ButtonDisplayComponent _buttonDisplayComponent = null!;
    private bool _wasActive;

    public abstract void AcceptPolicy();

    protected override void Validate() => FollowBox();

    protected override void OnUpdate()
    {
        if (_checkBoxInput.Toggled != _wasActive) FollowBox();
    }

    protected void FollowBox() => _buttonDisplayComponent.Toggled = _wasActive = _checkBoxInput.Toggled;
}

/// <summary>The popup that must be accepted before the game signs in.</summary>
public sealed class MobilePolicyController : PolicyForm, ILandingSceneDependency
{
    public bool IsReady() => _gameRunTime.AcceptedPolicy;

    public override void AcceptPolicy()
    {
        // Set before the event is sent, so a listener that asks IsReady already gets true.
        _gameRunTime.AcceptedPolicy = true;
        Bus.Send(EventNames.ON_POLICY_REQUEST, true);
        MobileMainMenuController.SaveRunTimeData();
        MenuController.Instance.OrNone()?.PopPopupElement(UIElementID.MobilePolicyPopUp);
    }

    protected override void OnEnabled()
    {
        _checkBoxInput.Toggled = false;
        FollowBox();
    }
}
