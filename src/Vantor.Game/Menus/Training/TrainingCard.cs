/*
 * Holds the state of one skill's card and shows it. State changes go through SetToggleState, which
 * stores the state and redraws the card. Two things change it later: the timer that SetTimeLock
 * starts, which opens the card when it runs out, and the answer to the request that Buy sends,
 * which arrives in EndUnlocking. Disabling the card ends both, so a time lock needs a new
 * SetTimeLock call to count on.
 */
using System.Globalization;
using Vantor.Frontend;
using Vantor.Online;
using static Vantor.Menus.TrainingCardInfo;

namespace Vantor.Menus;

/// <summary>The card of one skill: open, locked for gold or for a time, or being unlocked.</summary>
public sealed class TrainingCard : Component
{
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal Utils.TrainingSkills _trainingSkill;

    /// <summary>Stays closed for some time after the first sign-in.</summary>
    [Authored] internal bool _canBeTimeLocked;

    [Authored] internal TrainingCardDisplay _cardDisplay = null!;
    [Authored] internal TrainingCardInfo _cardInfo = new();
    private bool _isTimeLocked;
    /// <summary>
    /// No time left gives -1 minutes, so the first call of ShowTimeLeft always writes the text.
    /// </summary>
    private int _shownMinutes = -1;
    private TimerX? _timeRemainingTimerX;

    public Utils.TrainingSkills TrainingSkill => _trainingSkill;
    public TrainingCardDisplay CardDisplay => _cardDisplay;
    public TrainingCardInfo CardInfo => _cardInfo;
    public bool CanBeTimeLocked => _canBeTimeLocked;

    /// <summary>Time left until the card opens, for its text.</summary>
    public string Hours { get; private set; } = "12";

    public string Minutes { get; private set; } = "59";

    public void SetToggleState(TrainingCardState state)
    {
        // An undefined state throws before anything has changed.
        if (!Enum.IsDefined(state)) throw new ArgumentOutOfRangeException(nameof(state), state, null);
        // A card without a time lock turns TimeLocked into Locked. The parameter is overwritten
        // too, so that the display below follows the corrected state.
        _cardInfo.State = state = state == TrainingCardState.TimeLocked && !_canBeTimeLocked ? TrainingCardState.Locked : state;
        var isUnlocking = state == TrainingCardState.Unlocking;
        _cardDisplay.BuyButtonText.Text = Utils.ToFigure(_cardInfo.Value);
        _cardDisplay.ShowLock(
            state == TrainingCardState.Unlocked, isUnlocking, state is not (TrainingCardState.Locked or TrainingCardState.TimeLocked), _cardInfo.IsForSale);
        if (_canBeTimeLocked && (isUnlocking || state == TrainingCardState.TimeLocked)) _cardDisplay.ShowTimeLock(_isTimeLocked, isUnlocking);
    }

    /// <summary>Keeps the card closed for so many seconds, and opens it then.</summary>
    public void SetTimeLock(float lockTimeRemaining)
    {
        if (!_canBeTimeLocked) return;
        // The page calls this at each refresh. Without the cancel, earlier countdowns would run on
        // beside the new one and write their own times.
        TimerX.Cancel(_timeRemainingTimerX);
        _isTimeLocked = lockTimeRemaining > 0;
        if (_isTimeLocked)
        {
            ShowTimeLeft(lockTimeRemaining);
            // The second callback gets the time passed since the start, hence the subtraction. At
            // the end SetTimeLock(0) takes the other branch and opens the card.
            _timeRemainingTimerX = TimerX.Register(lockTimeRemaining, () => SetTimeLock(0), passed => ShowTimeLeft(lockTimeRemaining - passed),
                useRealTime: true, autoDestroyOwner: this);
        }
        SetToggleState(_isTimeLocked ? TrainingCardState.TimeLocked : TrainingCardState.Unlocked);
    }

    /// <summary>Buys the skill's first mode, by which the skill opens.</summary>
    public void Buy()
    {
        switch (_cardInfo.State)
        {
            case TrainingCardState.UnlockAble:
                // The gold is compared anew, as the state dates from the last refresh. If either
                // test fails, the card stays UnlockAble and nothing is sent.
                if (UserRecord.TotalCoins >= _cardInfo.Value && !MobileMenuAction.CheckInternetRequirement()) RequestUnlock();
                break;
            case TrainingCardState.Unlocked:
                Refuse("Already unlocked, cannot be unlocked again!");
                break;
            case TrainingCardState.Unlocking:
                Refuse("Busy Unlocking, watering the money trees!");
                break;
            case TrainingCardState.Locked:
                Refuse("Cannot unlock, get rich or die trying!");
                break;
            // Of the defined states only TimeLocked gets here.
            default:
                throw new ArgumentOutOfRangeException(nameof(CardInfo), _cardInfo.State, $"{_trainingSkill} opens by itself.");
        }
    }

    protected override void OnDisabled()
    {
        // The page passes over a card that is Unlocking unless its skill is owned, so a card left
        // in that state could stay stuck. An answer that comes while the card is UnlockAble is
        // ignored by EndUnlocking.
        if (_cardInfo.State == TrainingCardState.Unlocking) SetToggleState(TrainingCardState.UnlockAble);
        TimerX.Cancel(_timeRemainingTimerX);
    }

    private void RequestUnlock()
    {
        // This must precede the request: EndUnlocking accepts an answer only in this state, even
        // one that comes at once. It also makes Buy refuse a second press.
        SetToggleState(TrainingCardState.Unlocking);
        var mode = new Utils.GameModeIndexPair(0, _trainingSkill) { SelectedDifficulty = Utils.Difficulties.Easy };
        PlayFabGameManager.Instance.RequestUnlockGameMode(mode, () => EndUnlocking(TrainingCardState.Unlocked), () => EndUnlocking(TrainingCardState.UnlockAble));
    }

    private void EndUnlocking(TrainingCardState state)
    {
        // By the time of the answer the card may be destroyed, disabled, or already opened by the
        // page, and then the answer must not change its state.
        if (this.IsAlive() && _cardInfo.State == TrainingCardState.Unlocking) SetToggleState(state);
    }

    private void Refuse(string reason) => Log.Error($"TrainingCard.Buy() >> {_cardDisplay.BannerText.Text} {reason}");

    private void ShowTimeLeft(float seconds)
    {
        // Minutes are cut, not rounded: 3725 seconds give 62, shown as 01 and 02, and the last 59
        // seconds show 00 and 00.
        var minutes = (int)(seconds / 60);
        // The timer reports far more often than the text changes, so the label is refreshed only
        // when the minute does.
        if (minutes == _shownMinutes) return;
        _shownMinutes = minutes;
        (Hours, Minutes) = ((minutes / 60).ToString("00", CultureInfo.CurrentCulture), (minutes % 60).ToString("00", CultureInfo.CurrentCulture));
        _cardDisplay.LocalizeMultiLangString.OrNone()?.RefreshString();
    }
}
