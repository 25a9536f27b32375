using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>The rows of the settings on which players bind keys and gamepad buttons.</summary>
internal static class BindingRows
{
    private static readonly (KeyAction Action, string Name)[] _walkingKeys =
    [
        (KeyAction.forward, "Walk ahead"), (KeyAction.backward, "Walk back"), (KeyAction.left, "Walk left"), (KeyAction.right, "Walk right"),
        (KeyAction.sprint, "Sprint"), (KeyAction.crouch, "Crouch"), (KeyAction.jump, "Jump"),
    ];

    private static readonly (KeyAction Action, string Name)[] _weaponKeys =
    [
        (KeyAction.primaryfire, "Fire"), (KeyAction.primaryfire2, "Second fire"), (KeyAction.aim, "Aim"),
        (KeyAction.reload, "Reload"), (KeyAction.nextweapon, "Next weapon"), (KeyAction.options, "Pause"),
    ];

    private static readonly (KeyAction Action, string Name)[] _buttons =
    [
        (KeyAction.move, "Walk"), (KeyAction.look, "Look"), (KeyAction.sprint, "Sprint"), (KeyAction.crouch, "Crouch"), (KeyAction.jump, "Jump"),
        (KeyAction.primaryfire, "Fire"), (KeyAction.aim, "Aim"), (KeyAction.reload, "Reload"), (KeyAction.nextweapon, "Next weapon"),
        (KeyAction.options, "Pause"),
    ];

    /// <summary>A row for each action with its key, and one for inverted look, in two columns of a page.</summary>
    public static KeyBindingsAggregator KeyboardBindings(this Widget page, Column walking, Column weapon)
    {
        foreach (var (action, name) in _walkingKeys) walking.KeyRow(action, name);
        foreach (var (action, name) in _weaponKeys) weapon.KeyRow(action, name);
        var inverted = weapon.TwoWayRow<InvertedMouse>("Invert the mouse");
        return page.Object.Add<KeyBindingsAggregator>(all => all._invertedMouse = inverted);
    }

    /// <summary>A row for each action with its gamepad button.</summary>
    public static void GamepadBindings(this Column column)
    {
        foreach (var (action, name) in _buttons) column.ButtonRow(action, name);
    }

    private static void KeyRow(this Column column, KeyAction action, string name)
    {
        var row = column.SettingRow(name);
        var (button, label) = row.Choice();
        button.Object.Add<KeyBinding>(binding =>
        {
            (binding._action, binding.button, binding.keyDisplay) = (action, button, label);
            binding.toggleColor = Palette.Text3;
        });
    }

    private static T TwoWayRow<T>(this Column column, string name) where T : TwoWayRow, new()
    {
        var (button, label) = column.SettingRow(name).Choice();
        var setting = button.Object.Add<T>(made => made.Toggle = label);
        button.Clicked.Bind(setting, static row => row.ChangeText());
        return setting;
    }

    private static void ButtonRow(this Column column, KeyAction action, string name)
    {
        var row = column.SettingRow(name);
        var conflict = row.Label("", Styles.Caption).Named("Conflict");
        var (button, label) = row.Choice();
        var waiting = button.Label("Press a button", Styles.Control.In(Palette.Text3)).Hidden();
        var binding = button.Object.Add<ControllerBindingController>(made => (made._action, made._button) = (action, button));
        var reset = row.IconButton($"Reset {name}", Icons.Restart, ButtonSize.Compact);
        reset.Clicked.Bind(binding, static b => b.ResetToDefaultBinding());
        button.Object.Add<ControllerBindingView>(view =>
        {
            (view._currentBoundText, view._conflictText, view._resetButton) = (label, conflict, reset);
            (view._isBoundDisplay, view._isWaitingForInputDisplay) = (label.Object, waiting.Object);
        });
    }

    /// <summary>The button at a row's end that shows what is chosen.</summary>
    private static (Button Button, Label Label) Choice(this Row row)
    {
        var button = row.Button(" ", size: ButtonSize.Compact).Width(176);
        return (button, button.GetInChildren<Label>(includeInactive: true)!);
    }
}
