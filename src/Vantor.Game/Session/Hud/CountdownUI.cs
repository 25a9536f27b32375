using Vantor.Localization;

namespace Vantor.Session;

/// <summary>What stands above the crosshair before play: what to do, then the countdown.</summary>
public sealed class CountdownUI : Component
{
    [Authored] internal UIElement _self = null!; // must switch listed objects, not this one, or a hidden HUD would end the countdown
    [Authored] internal LocalizedString _defaultStringRef = new(LocalizationConstants.GENERAL_TABLE_REF, "countDown_getReady");
    [Authored] internal LocalizeMultiLangStringEvent _startConditionLocalizer = null!;
    [Authored] internal GameStartCounterView _gameStartCounterView = null!;
    private Step? _countDown;
    private bool _hasPreGameStartBeenAnnouced;

    /// <summary>Counts scaled seconds down under a title, and announces the start of play when one is left.</summary>
    public void Countdown(float time, LocalizedString? stringRef, bool showCounter)
    {
        if (_defaultStringRef is null or { IsEmpty: true }) Log.Error("CountdownUI >> _defaultStringRef == isEmpity or Null!");
        Show(stringRef is null or { IsEmpty: true } ? _defaultStringRef : stringRef, showCounter);
        _countDown = StartStep(Count(time, showCounter));
    }

    /// <summary>Shows a title in place of any countdown.</summary>
    public void ShowText(LocalizedString stringRef) => Show(stringRef, showCounter: false);

    public void HideText() => _self.Active = false;

    private void Show(LocalizedString? title, bool showCounter)
    {
        _countDown?.Stop();
        _startConditionLocalizer.Show(title);
        _gameStartCounterView.Object.SetActive(showCounter);
        _self.Active = true;
    }

    private IEnumerator<Wait> Count(float time, bool showCounter)
    {
        if (showCounter)
        {
            _gameStartCounterView.StartCounting(time);
            yield return Wait.Frame;
        }
        for (var left = time; left > 0; left -= Time.Delta)
        {
            if (showCounter) _gameStartCounterView.Show(left);
            if (left <= 1) AnnounceStart();
            yield return Wait.Frame;
        }
        if (showCounter) _gameStartCounterView.EndCounting();
        yield return Wait.Frame;
        HideText();
    }

    private void AnnounceStart()
    {
        if (_hasPreGameStartBeenAnnouced) return;
        _hasPreGameStartBeenAnnouced = true;
        Bus.Send(EventNames.ON_BEFORE_GAME_START, 0);
    }
}
