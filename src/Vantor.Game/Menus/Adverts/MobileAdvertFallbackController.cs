namespace Vantor.Menus;

/// <summary>Counts down in the place of an advert that could not be loaded; then the way out shows.</summary>
public sealed class MobileAdvertFallbackController : Component
{
    [Authored] internal Label _text = null!;
    [Authored] internal Button _exitButton = null!;
    [Authored] internal float _advertTime = 6;
    private readonly Countdown _advertTimer = new();

    protected override void OnEnabled()
    {
        ShowExit(false);
        _advertTimer.Start(_advertTime, () => _text.Text = $"{_advertTimer.Minutes}:{_advertTimer.Seconds}", () => ShowExit(true));
    }

    protected override void OnDisabled() => _advertTimer.Cancel();

    private void ShowExit(bool isOver)
    {
        _text.Object.SetActive(!isOver);
        _exitButton.Object.SetActive(isOver);
    }
}
