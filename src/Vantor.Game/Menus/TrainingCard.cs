using System.Globalization;
using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The card of one skill: open, locked for gold or for a time, or being unlocked.</summary>
public sealed class TrainingCard : Component
{
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal Utils.TrainingSkills _trainingSkill;

    /// <summary>Stays closed for some time after the first sign-in.</summary>
    [Authored] internal bool _canBeTimeLocked;

    [Authored] internal Button _cardButton = null!;
    [Authored] internal Image _background = null!;
    [Authored] internal Button _buyButton = null!;
    [Authored] internal Label _buyButtonText = null!;
    [Authored] internal SceneObject _lockIcon = null!;
    [Authored] internal SceneObject _loadingIcon = null!;
    [Authored] internal SceneObject _timeLockedInfo = null!;

    /// <summary>Names the hours and minutes left.</summary>
    [Authored] internal LocalizeMultiLangStringEvent _timeLockedText = null!;

    private const float DimmedOpacity = 0.36f;

    private TrainingCardState _state = TrainingCardState.Locked;
    private TimerX? _timeRemainingTimerX;

    public enum TrainingCardState
    {
        Unlocked,
        Unlocking,
        UnlockAble,
        Locked,
        TimeLocked,
    }

    public Utils.TrainingSkills TrainingSkill => _trainingSkill;
    public bool CanBeTimeLocked => _canBeTimeLocked;

    /// <summary>What the skill costs.</summary>
    public int Value { get; set; } = 20000;

    public TrainingCardState State => _state;

    /// <summary>Time left until the card opens, for its text.</summary>
    public string Hours { get; private set; } = "00";

    public string Minutes { get; private set; } = "00";

    public void SetToggleState(TrainingCardState state)
    {
        _state = state == TrainingCardState.TimeLocked && !_canBeTimeLocked ? TrainingCardState.Locked : state;
        var (isOpen, isWaiting) = (_state == TrainingCardState.Unlocked, _state == TrainingCardState.TimeLocked);
        _background.Rect.Opacity = isOpen ? 1 : DimmedOpacity;
        _cardButton.Interactable = isOpen || _state == TrainingCardState.UnlockAble;
        _lockIcon.SetActive(_state is TrainingCardState.Locked or TrainingCardState.UnlockAble);
        _loadingIcon.SetActive(_state == TrainingCardState.Unlocking);
        _timeLockedInfo.SetActive(isWaiting);
        _buyButton.Object.SetActive(!isOpen && !isWaiting);
        _buyButton.Interactable = _state == TrainingCardState.UnlockAble;
        _buyButtonText.Text = Utils.ToFigure(Value);
    }

    /// <summary>Keeps the card closed for so many seconds, and opens it then.</summary>
    public void SetTimeLock(float lockTimeRemaining)
    {
        if (!_canBeTimeLocked) return;
        TimerX.Cancel(_timeRemainingTimerX);
        if (lockTimeRemaining <= 0)
        {
            SetToggleState(TrainingCardState.Unlocked);
            return;
        }
        ShowTimeLeft(lockTimeRemaining);
        _timeRemainingTimerX = TimerX.Register(lockTimeRemaining, () => SetTimeLock(0), passed => ShowTimeLeft(lockTimeRemaining - passed),
            useRealTime: true, autoDestroyOwner: this);
        SetToggleState(TrainingCardState.TimeLocked);
    }

    /// <summary>Buys the skill's first mode, by which the skill opens.</summary>
    public void Buy()
    {
        switch (_state)
        {
            case TrainingCardState.UnlockAble:
                if (UserRecord.TotalCoins >= Value && !MobileMenuAction.CheckInternetRequirement()) RequestUnlock();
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
            default:
                throw new InvalidOperationException($"{_trainingSkill} opens by itself.");
        }
    }

    protected override void OnDisabled()
    {
        if (_state == TrainingCardState.Unlocking) SetToggleState(TrainingCardState.UnlockAble);
        TimerX.Cancel(_timeRemainingTimerX);
    }

    private void RequestUnlock()
    {
        SetToggleState(TrainingCardState.Unlocking);
        var mode = new Utils.GameModeIndexPair(0, _trainingSkill) { SelectedDifficulty = Utils.Difficulties.Easy };
        PlayFabGameManager.Instance.RequestUnlockGameMode(mode, () => EndUnlocking(TrainingCardState.Unlocked), () => EndUnlocking(TrainingCardState.UnlockAble));
    }

    private void EndUnlocking(TrainingCardState state)
    {
        if (this.IsAlive() && _state == TrainingCardState.Unlocking) SetToggleState(state);
    }

    private void Refuse(string reason) => Log.Warning($"TrainingCard.Buy() >> {_trainingSkill} {reason}");

    private void ShowTimeLeft(float seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        var (hours, minutes) = (((int)left.TotalHours).ToString("00", CultureInfo.CurrentCulture), left.Minutes.ToString("00", CultureInfo.CurrentCulture));
        if (hours == Hours && minutes == Minutes) return;
        (Hours, Minutes) = (hours, minutes);
        _timeLockedText.RefreshString();
    }
}
