/*
 * Polls the current gamepad on each update and shows either its name or the label for none, so no
 * connection event is needed. A reset restores all button bindings first, then lets the aggregator
 * reset the settings it holds.
 */
using Vantor.Player;

namespace Vantor.Menus;

/// <summary>Tells which gamepad is connected, and resets its buttons and its settings.</summary>
public sealed class MobileMenuGamepadSettings : GameSettingsController
{
    [Authored] internal UIMenuPanelGameSettingsAggregator _gameSettingsAggregator = null!;
    [Authored] internal Label _connectedControllerText = null!;
    [Authored] internal Label _notConnectedControllerText = null!;

    public override void ResetSettings()
    {
        ControllerBindingManager.Instance.ResetToAllDefaultBindings();
        _gameSettingsAggregator.ResetGameSettings();
    }

    protected override void OnUpdate()
    {
        var gamepad = Gamepads.Current;
        // Without a gamepad the name is emptied before its label is hidden.
        _connectedControllerText.Text = gamepad?.Name ?? "";
        _connectedControllerText.Object.SetActive(gamepad is not null);
        _notConnectedControllerText.Object.SetActive(gamepad is null);
    }
}
