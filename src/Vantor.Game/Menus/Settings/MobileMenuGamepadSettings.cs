using Vantor.Player;

namespace Vantor.Menus;

/// <summary>Tells which gamepad is connected, and gives all of its buttons back their first meaning on a reset.</summary>
public sealed class MobileMenuGamepadSettings : GameSettingsController
{
    [Authored] internal Label _connectedControllerText = null!;
    [Authored] internal Label _notConnectedControllerText = null!;

    public override void ResetSettings() => ControllerBindingManager.Instance.ResetToAllDefaultBindings();

    protected override void OnUpdate()
    {
        var gamepad = Gamepads.Current;
        _connectedControllerText.Text = gamepad?.Name ?? "";
        _connectedControllerText.Object.SetActive(gamepad is not null);
        _notConnectedControllerText.Object.SetActive(gamepad is null);
    }
}
