using Vantor.Online;

namespace Vantor.Frontend;

/// <summary>What is done once the backend has filled the player's record: the time lock of Survival, and the reminders.</summary>
public sealed class MobileStartUpSetup : Component
{
    private const int DaysUntilReminder = 3;

    /// <summary>A first sign-in after which every time lock has run out.</summary>
    private static readonly DateTime _longAgo = new(2015, 10, 21, 7, 28, 0, DateTimeKind.Utc);

    [Authored] internal MobileUserRecordScriptableObject _userRecordData = null!;
    [Authored] internal MobileMainMenuController _mobileMainMenuController = null!;

    // Each is raised with the local time at which its notification is due.
    [Authored] internal Signal<DateTime> _zombieUnlocked = new(), _freeGoldReminder = new(), _threeDayReminder = new();

    private bool _isInitialized;
    private Step? _timeLock;

    private static DateTime Now => NotificationService.Now;

    // Any other mode in the first place has a price, which the backend would take.
    private bool LacksSurvival => !_userRecordData.GetAllAvailableTrainingSkills().Contains(Utils.TrainingSkills.Survival)
        && _mobileMainMenuController._mobilePresetsData.FunLevels is [var first, ..] && first.GameCode.Contains("zombie", StringComparison.Ordinal);

    public void OnInitialized()
    {
        Unsubscribe();
        _isInitialized = true;
        OnFirstStartUp();
    }

    public void OnFirstStartUp()
    {
        if (!_isInitialized) return;
        // Who has bought anything waits for nothing.
        if (!_userRecordData.HasDefaultPurchaseList) _userRecordData.TryFirstSignInTimeOverride(_longAgo);
        else if (_userRecordData.SetFirstSignInTime(Time.UtcNow)) _zombieUnlocked.Raise(Now.AddSeconds(_userRecordData.TimeLockedModeLockTime));
        AwaitTimeLock();
        OnFreeGoldReminder();
        OnThreeDayReminder();
    }

    public void OnUnlockZombie() => PlayFabGameManager.Instance.RequestUnlockGameMode(
        new Utils.GameModeIndexPair(0, Utils.TrainingSkills.Survival) { SelectedDifficulty = Utils.Difficulties.Easy }, null, null);

    /// <summary>While gifts are left there is nothing to wait for.</summary>
    public void OnFreeGoldReminder()
    {
        if (_userRecordData.AdvertRewardsDailyResetTimeRemaining is > 0 and var wait) _freeGoldReminder.Raise(Now.AddSeconds(wait));
    }

    private void OnThreeDayReminder() => _threeDayReminder.Raise(Now.AddDays(DaysUntilReminder));

    protected override void OnCreated()
    {
        // In a run that began with a level, the backend may have answered before there was a menu.
        _isInitialized = PlayFabGameManager.Instance.IsInitialized;
        _mobileMainMenuController.FirstStartUp.Add(OnFirstStartUp);
        // The wait goes by the backend's clock and comes after the login, or with the day's last gift.
        _userRecordData.OnAdvertRewardsDailyResetTimeRemainingUpdate += OnResetTimeChanged;
        if (_isInitialized)
        {
            AwaitTimeLock();
            OnThreeDayReminder(); // the days count from the last session
        }
        else PlayFabGameManager.OnInitialized += OnInitialized;
    }

    protected override void OnDestroyed()
    {
        Unsubscribe();
        _userRecordData.OnAdvertRewardsDailyResetTimeRemainingUpdate -= OnResetTimeChanged;
    }

    private void OnResetTimeChanged(float seconds) => OnFreeGoldReminder();

    private void Unsubscribe()
    {
        PlayFabGameManager.OnInitialized -= OnInitialized;
        _mobileMainMenuController.FirstStartUp.Remove(OnFirstStartUp);
    }

    /// <summary>Has the backend open the first mode of Survival when its time has come.</summary>
    private void AwaitTimeLock()
    {
        _timeLock?.Stop();
        if (LacksSurvival) _timeLock = this.InvokeDelayed(OnUnlockZombie, _userRecordData.GetTimeLockedModeTimeRemaining(), realtime: true);
    }
}
