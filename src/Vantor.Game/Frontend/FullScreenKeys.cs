namespace Vantor.Frontend;

/// <summary>F11 and Alt with Enter switch the full screen, wherever the player is.</summary>
public sealed class FullScreenKeys : Component
{
    [Authored] internal BoolGameSetting _fullScreen = null!;

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.F11) || (Keyboard.IsAltDown && (Keyboard.WentDown(Key.Return) || Keyboard.WentDown(Key.KeypadEnter))))
            _fullScreen.SetValue(!Screen.IsFullScreen);
    }
}
