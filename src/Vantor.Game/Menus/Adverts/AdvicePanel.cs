/*
 * Shows one piece of advice for a set time and reports how it ended. Open stores the caller's
 * callback and starts a timer; Close answers true when the time runs out, and false after Skip or
 * when another Open replaces it.
 */
using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>What an advert is in this game: a piece of training advice, for five seconds. All are shown before one comes again.</summary>
public sealed class AdvicePanel : Component, IAdvertScreen
{
    private const string NextKey = "Advice_Next";

    /// <summary>Switched off, and not this component's own object.</summary>
    [Authored] internal SceneObject _panel = null!;

    [Authored] internal Label _headline = null!, _reason = null!, _secondsLeft = null!;
    [Authored] internal BrokenRing _ring = null!;
    [Authored] internal (string Headline, string Reason)[] _advice = [];
    [Authored] internal int _seconds = 5;
    private Action<bool>? _onClosed;
    private TimerX? _timer;

    public void Open(Action<bool> onClosed)
    {
        // Answers an earlier caller with false before its callback is overwritten.
        Close(isWhole: false);
        _onClosed = onClosed;
        var number = Preferences.GetInt(NextKey, 0, (0, _advice.Length - 1));
        // The next place is stored at once, so skipped advice counts as shown. With 3 pieces, 2 is
        // followed by 0.
        Preferences.SetInt(NextKey, (number + 1) % _advice.Length);
        _panel.SetActive(true);
        PageTexts.Show(_headline, _advice[number].Headline);
        PageTexts.Show(_reason, _advice[number].Reason);
        ShowTime(0);
        _timer = this.AttachTimer(_seconds, () => Close(isWhole: true), ShowTime, useRealTime: true);
    }

    public void Skip() => Close(isWhole: false);

    protected override void OnDestroyed()
    {
        if (MonoHook.Exists) _onClosed?.Invoke(false);
    }

    private void ShowTime(float passed)
    {
        // Rounded up: of 5 seconds, 4.2 passed still shows 1, and 0 comes only at the end.
        var left = (int)MathF.Ceiling(_seconds - passed);
        _ring.Lit = left;
        _secondsLeft.SetNumber(left);
    }

    private void Close(bool isWhole)
    {
        TimerX.Cancel(_timer);
        _panel.SetActive(false);
        var onClosed = _onClosed;
        // Cleared before the call, so a callback that opens the panel again keeps its new one.
        _onClosed = null;
        onClosed?.Invoke(isWhole);
    }
}
