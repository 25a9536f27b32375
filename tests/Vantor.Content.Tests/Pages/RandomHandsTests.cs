/*
 * Plays the game with random keys, buttons and clicks, for up to 2000 steps or until the first
 * error, and then checks that the home page can still be reached. PointAtSomething aims the mouse
 * at a control that can be reached, and Remember keeps the latest steps, so that a failure can
 * tell what led to it.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Parameters;

namespace Vantor.Content.Tests;

public sealed class RandomHandsTests : IDisposable
{
    private static readonly Control[] _controls =
    [
        Key.Escape, Key.Return, Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow, Key.P, Key.W, Key.Space, Key.R, Key.Mouse0, Key.Mouse1,
        GamepadButton.South, GamepadButton.East, GamepadButton.Start, GamepadButton.DpadDown, GamepadButton.DpadUp, GamepadButton.RightTrigger,
    ];

    private readonly OwnFolder _folder = new();
    private readonly Queue<string> _lastSteps = [];

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_is_pressed_in_whatever_order_the_game_goes_on(int seed)
    {
        using var menu = new MenuVisit(_folder);
        menu.Run.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: true);
        // The seed fixes the sequence, so a failing case can be run again.
        var chance = new Random(seed);
        for (var step = 0; step < 2000 && menu.Errors.Count == 0; step++)
        {
            // Short sessions, so that results come up too.
            SingletonParameters.Level.numberOfDraws = 1;
            // Looked up at every step because the scene may have changed; a press on it would end
            // the run.
            if (Scenes.FindByName("Quit") is { } quit) quit.Get<Button>()!.Interactable = false;
            var control = chance.Next(2) == 0 ? PointAtSomething(menu, chance) : _controls[chance.Next(_controls.Length)];
            menu.Run.Input.Set(control, true, 1);
            menu.Run.Frame();
            menu.Run.Input.Set(control, false, 1);
            // Next(20) gives 0 to 19, so 1 to 20 frames pass before the next step.
            for (var frames = chance.Next(20); frames >= 0; frames--) menu.Run.Frame();
            Remember($"{control}: {Scenes.Active.Name}, {MenuVisit.Shown}");
        }
        for (var tries = 0; tries < 12 && MenuVisit.Shown != UIElementID.MobileMenuHome; tries++)
        {
            // Of a level the way out is on its pause page.
            if (MenuVisit.Shown == UIElementID.PauseMenu) Scenes.Find<PauseMenu>()!.Exit();
            else menu.Press(Key.Escape);
            menu.Frames(30);
        }
        Assert.True(menu.Errors.Count == 0, string.Join('\n', [.. _lastSteps, .. menu.Errors]));
        Assert.True(MenuVisit.Shown == UIElementID.MobileMenuHome, string.Join('\n', ["Escape does not lead home.", .. _lastSteps]));
    }

    private Control PointAtSomething(MenuVisit menu, Random chance)
    {
        var shown = menu.Run.Interface.Shown;
        var reachable = menu.Run.Interface.Focus.Selectables.Where(item => item.CanBeSelected && shown.IsReachable(item.Rect)).ToList();
        if (reachable.Count > 0)
        {
            var target = reachable[chance.Next(reachable.Count)];
            menu.Run.Input.PlaceMouse(target.Rect.ScreenRect.Center);
            Remember("at " + target.Object.Path);
        }
        // With nothing in reach the click still happens, wherever the mouse was left.
        return Key.Mouse0;
    }

    private void Remember(string step)
    {
        _lastSteps.Enqueue(step);
        // Holds 16 entries, which can be as few as 8 steps, as a step with a target adds two.
        if (_lastSteps.Count > 16) _lastSteps.Dequeue();
    }
}
