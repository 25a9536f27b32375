/*
 * Turns lists of actions into rows of a settings page, each a name with a button that shows the
 * current choice. The public methods walk the lists or add a single row; KeyRow and ButtonRow then
 * hang a binding component on the row's button and hand it the labels it writes to. Choice makes
 * that button for all kinds of row, so its look is set in one place.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>The rows of the settings on which players bind keys and gamepad buttons.</summary>
internal static class BindingRows
{
    /// <summary>
    /// The order here is the order of the rows on the page.
    /// </summary>
    private static readonly KeyAction[] _walkingKeys =
        [KeyAction.forward, KeyAction.backward, KeyAction.left, KeyAction.right, KeyAction.sprint, KeyAction.crouch, KeyAction.jump];

    private static readonly KeyAction[] _weaponKeys =
        [KeyAction.primaryfire, KeyAction.primaryfire2, KeyAction.aim, KeyAction.reload, KeyAction.nextweapon, KeyAction.options];

    /// <summary>
    /// Sticks count as one action each, so move and look stand here in place of the four directions
    /// of the keyboard list.
    /// </summary>
    private static readonly KeyAction[] _buttons =
    [
        KeyAction.move, KeyAction.look, KeyAction.sprint, KeyAction.crouch, KeyAction.jump,
        KeyAction.primaryfire, KeyAction.aim, KeyAction.reload, KeyAction.nextweapon, KeyAction.options,
    ];

    /// <summary>A row for each action with its key, in two columns of a page.</summary>
    public static KeyBindingsAggregator KeyboardBindings(this Widget page, Column walking, Column weapon)
    {
        foreach (var action in _walkingKeys) walking.KeyRow(action);
        foreach (var action in _weaponKeys) weapon.KeyRow(action);
        // Sits on the page's own object, not on a row, and is added once the rows with their
        // KeyBindings exist.
        return page.Object.Add<KeyBindingsAggregator>();
    }

    /// <summary>A row for each action with its gamepad button.</summary>
    public static void GamepadBindings(this Column column)
    {
        foreach (var action in _buttons) column.ButtonRow(action, KeyBinding.NameOf(action));
    }

    /// <summary>A row whose button switches between two ways of play.</summary>
    public static T TwoWayRow<T>(this Column column, string name) where T : TwoWayRow, new()
    {
        // The component lives on the button and gets the label as its Toggle while it is being
        // added, before a click can reach ChangeText.
        var (button, label) = column.SettingRow(name).Choice();
        var setting = button.Object.Add<T>(made => made.Toggle = label);
        button.Clicked.Bind(setting, static row => row.ChangeText());
        return setting;
    }

    private static void KeyRow(this Column column, KeyAction action)
    {
        var (button, label) = column.SettingRow(KeyBinding.NameOf(action)).Choice();
        button.Object.Add<KeyBinding>(binding =>
        {
            (binding._action, binding.button, binding.keyDisplay) = (action, button, label);
            (binding.toggleColor, binding.missingColor) = (Palette.Text3, Palette.Loss);
        });
    }

    private static void ButtonRow(this Column column, KeyAction action, string name)
    {
        var row = column.SettingRow(name);
        var conflict = row.Label("", Styles.Caption).Named("Conflict");
        var (button, label) = row.Choice();
        // Added after Choice has picked its label, so the two cannot be confused. The view gets
        // both objects, one for the bound state and one for waiting.
        var waiting = button.Label("Press a button", Styles.Control.In(Palette.Text3)).Hidden();
        var binding = button.Object.Add<ControllerBindingController>(made => (made._action, made._button) = (action, button));
        var reset = row.IconButton($"Reset {name}", Icons.Restart, ButtonSize.Compact);
        // The binding is passed along rather than captured, which lets the handler be static.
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
        // The fixed width keeps buttons aligned whatever name they show. The button must hold a
        // label, even an inactive one, since the next line asserts that it finds one.
        var button = row.Button(" ", size: ButtonSize.Compact).Width(176);
        return (button, button.GetInChildren<Label>(includeInactive: true)!);
    }
}
