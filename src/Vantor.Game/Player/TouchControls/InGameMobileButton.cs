namespace Vantor.Player;

/// <summary>
/// Presses its button straight from the fingers on the screen, at once and with several of them at a time, as play needs
/// it. The mouse presses the button as it does any other.
/// </summary>
public sealed class InGameMobileButton : Component
{
    [Authored] internal bool _onPressUp;
    [Authored] internal bool _useButtonInteractable = true;
    private Button? _button;

    protected override void OnCreated()
    {
        _button = Get<Button>();
        if (_button.IsAlive()) _button.TakesTouches = false;
    }

    protected override void OnUpdate()
    {
        if (!_button.IsAlive() || (_useButtonInteractable && !_button.Interactable)) return;
        foreach (var touch in Touches.All)
        {
            var counts = _onPressUp ? touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled : touch.Phase == TouchPhase.Began;
            if (counts && _button.Rect.ScreenRect.Contains(touch.Position)) _button.Clicked.Raise();
        }
    }
}
