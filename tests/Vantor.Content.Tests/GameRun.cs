using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Online;
using Vantor.Services;
using Vantor.Session;

namespace Vantor.Content.Tests;

/// <summary>The game without a window, and a hand on its keys, buttons and mouse.</summary>
public abstract class GameRun(RunOptions options) : TestRun(options)
{
    private const long GamepadId = 1;

    /// <summary>For <c>WithLocalServices</c>: whoever signs in has every mode at every difficulty.</summary>
    public static Economy EverythingOwned => new() { UsualPrices = ModePrices.Owned("Easy", "Medium", "Hard", "Custom"), Exceptions = [] };

    public GameController Session => Scenes.Find<GameController>()!;

    /// <summary>Signs in without the policy's popup, and waits until the records hold all that the backend knows.</summary>
    public void SignIn()
    {
        using var _ = Enter();
        Scenes.Find<PlayFabAuthenticator>()!.AuthenticatePlayFab();
        Until(static () => PlayFabAuthService.IsLoggedIn && !BackendClient.IsBusy);
    }

    /// <summary>Lets the scripted player play to the end, or until something holds.</summary>
    public void Autoplay(Hand hand, Func<bool>? until = null, double atMost = 300)
    {
        var player = new Autoplayer(hand);
        Until(() => until?.Invoke() == true || player.Play(), atMost);
        player.Release();
    }

    /// <summary>With the mouse, on what shows this text.</summary>
    public virtual void Click(string text)
    {
        Input.PlaceMouse(Interface.FindPlace(text) ?? throw new InvalidOperationException($"Nothing shows \"{text}\"."));
        Press(Key.Mouse0);
    }

    /// <summary>Presses a key, a button or a mouse button for one frame.</summary>
    public virtual void Press(Control control)
    {
        Input.Set(control, true, GamepadId);
        Frame();
        Input.Set(control, false, GamepadId);
        Frame();
    }
}
