/*
 * Checks the rows that bind keyboard keys: choosing, conflicts, reserved keys, cancelling, and
 * what is read back from stored settings. AddRow builds a row, Choose makes it wait and taps a
 * key, and the tests then read the row's label or KeyBindingManager. Begin starts a run over the
 * shared folder and collects error popups in _questions, so a refused key is seen as an entry
 * there. A second Begin stands for the next start of the game and needs the first run disposed.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime;

namespace Vantor.Player.Tests;

public sealed class KeyBindingTests : IDisposable
{
    private readonly OwnFolder _folder = new();
    /// <summary>
    /// Holds the popups of a whole test, across its runs. xUnit makes a new instance for each case,
    /// so counts start at zero.
    /// </summary>
    private readonly List<ErrorMessage.ErrorPopupData> _questions = [];

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_chosen_key_works_in_the_next_run_too()
    {
        using (var walk = Begin())
        {
            var jump = AddRow(KeyAction.jump);
            Choose(walk, jump, Key.J);
            Assert.Equal("J", jump.keyDisplay.Text);

            // Taken from crouching only when the player says so.
            Choose(walk, jump, Key.LeftControl);
            Assert.Equal("J", jump.keyDisplay.Text);
            var question = Assert.Single(_questions);
            Assert.Equal("<color=#FFFFFF>LeftControl</color> is already assigned to <color=#FFFFFF>Crouch</color>!", question.Message);
            // The first button confirms: jump gets the key and crouch is left without one, so no
            // key serves two actions.
            question.Buttons[0].OnButtonPressed!();
            Assert.Equal("LeftControl", jump.keyDisplay.Text);
            Assert.Equal("NOT ASSIGNED", AddRow(KeyAction.crouch).keyDisplay.Text);
        }
        using (var walk = Begin())
        {
            // Space stays held for the rest of the run; it has lost its action, so the later jump
            // can only come from LeftControl.
            walk.Run.Input.SetKey(Key.Space, true);
            walk.Frames(10);
            Assert.Equal(0, walk.Player.Transform.Position.Y, 0.02f);
            walk.Run.Input.SetKey(Key.LeftControl, true);
            walk.Frames(10);
            Assert.True(walk.Player.Transform.Position.Y > 0.3f);
        }
    }

    [Theory]
    [InlineData(KeyAction.reload, Key.P, false)]
    [InlineData(KeyAction.reload, Key.Escape, false)]
    [InlineData(KeyAction.options, Key.P, true)]
    [InlineData(KeyAction.jump, Key.Space, true)] // its own
    public void Keys_of_the_menu_are_reserved(KeyAction action, Key key, bool isTaken)
    {
        using var walk = Begin();
        var row = AddRow(action);
        Choose(walk, row, key);
        Assert.Equal(isTaken, KeyBindingManager.GetKeyCode(action) == key);
        // A refused key raises one popup. For jump and Space the binding is the same before and
        // after, so here only the missing popup shows that a row may choose its own key again.
        Assert.Equal(isTaken ? 0 : 1, _questions.Count);

        walk.Run.Input.SetKey(Key.Escape, true);
        walk.Run.Frame();
        Assert.True(InputMaster.Instance.GetInputPressed(KeyAction.options), "Escape must open the menu whatever is bound.");
    }

    [Fact]
    public void A_click_elsewhere_or_a_closed_page_ends_the_wait()
    {
        using var walk = Begin();
        var row = AddRow(KeyAction.jump);
        row.ChangeKeyCode(true);
        walk.Frames(2);
        // The right button ends the wait without being taken as the key: jump still has Space at
        // the end.
        walk.Run.Input.SetMouseButton(MouseButton.Right, true);
        walk.Run.Frame();
        Assert.False(KeyBindingManager.IsReAssigning);

        row.ChangeKeyCode(true);
        // No frame runs before the check, so closing the page has to end the wait at once.
        row.Object.SetActive(false);
        Assert.False(KeyBindingManager.IsReAssigning || Focus.IsSuspended);
        Assert.Equal(Key.Space, KeyBindingManager.GetKeyCode(KeyAction.jump));
    }

    [Theory]
    [InlineData("{\"Keys\":[{\"Action\":9,")]
    [InlineData("{\"Keys\":[{\"Action\":77,\"Code\":106}]}")]
    public void Unusable_keys_leave_the_defaults(string stored)
    {
        using (Begin()) Preferences.SetText("_keybindings", stored);
        using var walk = Begin();
        Assert.Equal(Key.Space, KeyBindingManager.GetKeyCode(KeyAction.jump));
    }

    /// <summary>Earlier versions stored the arrows for two actions that nobody can see.</summary>
    [Theory]
    [InlineData(KeyAction.forward, Key.UpArrow)]
    [InlineData(KeyAction.jump, Key.DownArrow)]
    public void An_arrow_is_free_to_bind_whatever_is_stored(KeyAction action, Key arrow)
    {
        using (Begin()) Preferences.SetText("_keybindings", """{"Keys":[{"Action":1,"Code":273},{"Action":2,"Code":274},{"Action":7,"Code":106}]}""");
        using var walk = Begin();
        Choose(walk, AddRow(action), arrow);
        Assert.Empty(_questions);
        // Reload having J proves that the stored text was read; the arrows are free because those
        // two entries are ignored, not because the whole text is dropped.
        Assert.Equal((arrow, Key.J), (KeyBindingManager.GetKeyCode(action), KeyBindingManager.GetKeyCode(KeyAction.reload)));
    }

    [Fact]
    public void Only_the_row_that_began_last_takes_the_key()
    {
        using var walk = Begin();
        var (jump, crouch) = (AddRow(KeyAction.jump), AddRow(KeyAction.crouch));
        jump.ChangeKeyCode(true);
        // Jump is still waiting when crouch begins. If both took J, the second to do so would meet
        // a conflict and raise a popup.
        Choose(walk, crouch, Key.J);
        Assert.Equal(("Space", "J"), (jump.keyDisplay.Text, crouch.keyDisplay.Text));
        Assert.Empty(_questions);
    }

    private Walk Begin()
    {
        var walk = new Walk(dataFolder: _folder.Path);
        Bus.Listen<ErrorMessage.ErrorPopupData>(EventNames.SHOW_ERROR_POPUP, _questions.Add);
        return walk;
    }

    private static void Choose(Walk walk, KeyBinding row, Key key)
    {
        row.ChangeKeyCode(true);
        // The row must be waiting for a frame before the key comes. The tap then fits between two
        // frames, and the two that follow let the row take it.
        walk.Run.Frame();
        walk.Run.Input.SetKey(key, true);
        walk.Run.Input.SetKey(key, false);
        walk.Frames(2);
    }

    private static KeyBinding AddRow(KeyAction action)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var button = canvas.Button("Key");
        // The fields are set in the callback, since the row needs its action and label to show the
        // current key.
        return button.Object.Add<KeyBinding>(row => (row._action, row.button, row.keyDisplay) = (action, button, button.GetInChildren<Label>()!));
    }
}
