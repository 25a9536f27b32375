/*
 * Leads the page through its phases: the spinning carousel, the drawn mode, the countdown and,
 * once that has run out, the loading icon. UpdateSelectedGame starts a spin and calls back after
 * SpinSeconds, which is the caller's moment to start ShowCountdown. The one countdown timer is
 * held in _timer and is cancelled before another starts, when a spin begins and when the view is
 * disabled. The reroll methods set the button, the icon and its text.
 */
using Vantor.Localization;

namespace Vantor.Battle;

/// <summary>Shows the draw of the mode, the seconds until its level, and the reroll.</summary>
public sealed class BattleModeLevelSelectionUIView : Component
{
    public const float SpinSeconds = 2;

    [Authored] internal BattleModeGameSelectedElement _gameSelectedElement = null!;
    [Authored] internal SceneObject _carousel = null!;
    [Authored] internal SceneObject _rerollButton = null!;
    [Authored] internal Label _rerollCostText = null!;
    [Authored] internal SceneObject _rerolledIcon = null!;
    [Authored] internal SceneObject _countDownIcon = null!;
    [Authored] internal Label _countDownText = null!;
    [Authored] internal BrokenRing? _countDownRing;
    [Authored] internal LocalizeMultiLangStringEvent _rerolledIconText = null!;
    [Authored] internal LocalizedString _youRerolledString = new();
    [Authored] internal LocalizedString _opponentRerolledString = new();
    [Authored] internal MatchMakingUIView _matchMakingPanel = null!;

    /// <summary>Stands in for the countdown while the slower of the two loads.</summary>
    [Authored] internal SceneObject? _loadingIcon;

    private TimerX? _timer;

    public void UpdateSelectedGame(Utils.TrainingSkills skill, string modeName, Utils.Difficulties difficulty, Action onFinishedSpinning)
    {
        // A new mode can arrive while the countdown for the last one is running. Left alone, that
        // timer would keep writing seconds and bring up the loading icon during the spin.
        CancelCountdownTimer();
        StopSteps();
        ShowSpinning(true);
        this.InvokeDelayed(() =>
        {
            ShowSpinning(false);
            _gameSelectedElement.SetElement(skill, modeName, difficulty);
            onFinishedSpinning();
        }, SpinSeconds);
    }

    public void ShowCountdown(float seconds)
    {
        CancelCountdownTimer();
        _countDownIcon.SetActive(true);
        ShowSecondsLeft(seconds);
        _timer = this.AttachTimer(seconds, () =>
        {
            // HideCountdown switches the loading icon off as well, so the icon can be switched on
            // only after it.
            HideCountdown();
            _loadingIcon.OrNone()?.SetActive(true);
        }, elapsed => ShowSecondsLeft(seconds - elapsed), useRealTime: true);
    }

    public void HideCountdown()
    {
        CancelCountdownTimer();
        _countDownIcon.SetActive(false);
        _loadingIcon.OrNone()?.SetActive(false);
    }

    public void CancelCountdownTimer()
    {
        _timer?.Cancel();
        _timer = null;
    }

    public void OnRerollRequested() => ToggleRerollButton(false);

    public void OnRerollGranted()
    {
        _rerolledIcon.SetActive(true);
        _rerolledIconText.Show(_youRerolledString);
    }

    /// <summary>
    /// Leaves the text beside the icon alone: it names the opponent, as set in OnEnabled, unless
    /// OnRerollGranted has put this player's text there.
    /// </summary>
    public void OnRerolled()
    {
        _rerolledIcon.SetActive(true);
        ToggleRerollButton(false);
        HideCountdown();
    }

    /// <summary>There is no second try.</summary>
    public void OnRerollDenied() => ToggleRerollButton(false);

    public void ToggleRerollButton(bool isShown) => _rerollButton.SetActive(isShown);

    public void SetRerollCost(int cost) => _rerollCostText.SetNumber(cost);

    protected override void OnEnabled()
    {
        ShowSpinning(true);
        ToggleRerollButton(false);
        HideCountdown();
        _rerolledIcon.SetActive(false);
        // Stands as the preset, because only a reroll of this player's own is answered through
        // OnRerollGranted.
        _rerolledIconText.Show(_opponentRerolledString);
    }

    protected override void OnDisabled() => CancelCountdownTimer();

    private void ShowSpinning(bool isSpinning)
    {
        // Only hides the drawn mode; after the spin SetElement switches it on again, together with
        // its new values.
        if (isSpinning) _gameSelectedElement.DisableElement();
        _carousel.SetActive(isSpinning);
        _matchMakingPanel.Object.SetActive(!isSpinning);
        _matchMakingPanel.ShowSearching(false);
    }

    private void ShowSecondsLeft(float seconds)
    {
        // Rounded up, so that 0 appears only when no time is left: 5 seconds with 1.2 elapsed
        // leave 3.8, which is shown as 4. The ring gets the same whole number as the label.
        var whole = (int)MathF.Ceiling(seconds);
        _countDownText.SetNumber(whole);
        _countDownRing.OrNone()?.Lit = whole;
    }
}
