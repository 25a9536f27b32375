/*
 * Asks the backend for the daily and the progressive gifts and copies the answers into the user
 * record. A claim goes through RunForBalance, which updates the gold, and then the gift's own data
 * is read again so that its wait follows. Title data supplies the amounts and wait times,
 * read-only data what this player has already taken.
 */
using Vantor.Services;

namespace Vantor.Online;

// The daily gift and the timed ones. Their waits go by the backend's clock, so they reach the record one answer later than
// the read that asked for them, through its events.
public sealed partial class PlayFabGameManager
{
    /// <summary>A refusal ends in success too, with nothing paid.</summary>
    public void RequestDailyFreeGold(Action? onSuccess = null, Action? onError = null) =>
        RunForBalance(CloudFunctions.AddDailyGold, null, _ => RequestGetDailyFreeGoldUserData(onSuccess, onError), _ => onSuccess?.Invoke(), onError);

    /// <summary>
    /// Unlike the daily gift, a reply that is no balance ends in onError here.
    /// </summary>
    public void RequestRewardProgressiveGold(Action? onSuccess = null, Action? onError = null) =>
        RunForBalance(CloudFunctions.RewardProgressiveGold, null, _ => RequestGetProgressiveFreeGoldData(onSuccess, onError), _ => onError?.Invoke(), onError);

    /// <summary>On a new day the timed gifts start again.</summary>
    public void RequestCheckProgressiveGoldStatus(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.RunFunction(CloudFunctions.CheckProgressiveGold), _ => RequestGetProgressiveFreeGoldData(onSuccess, onError), null, onError);

    public void RequestGetDailyFreeGoldTitleData(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.TitleData(DataKeys.DailyGold), UpdateDailyFreeGoldTitleData, onSuccess, onError);

    public void RequestGetDailyFreeGoldUserData(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.ReadOnlyData(DataKeys.DailyGold), UpdateDailyFreeGoldUserData, onSuccess, onError);

    public void RequestGetProgressiveFreeGoldData(Action? onSuccess = null, Action? onError = null)
    {
        // Sent first because answers come in the order of their calls, and the second handler
        // works out the wait from the calendar that this one fills. The caller's callbacks hang on
        // the second call alone.
        Ask(BackendCalls.TitleData(DataKeys.ProgressiveGold), UpdateProgressiveFreeGoldTitleData, null, null);
        Ask(BackendCalls.ReadOnlyData(DataKeys.ProgressiveGold), UpdateProgressiveFreeGoldUserData, onSuccess, onError);
    }

    public void UpdateDailyFreeGoldTitleData(IReadOnlyDictionary<string, string> titleData)
    {
        // A missing or unreadable number leaves the last known reward in place.
        if (ReadNumber(titleData, DataKeys.DailyGold) is { } gold) _mobileUserRecord.FreeGoldReward = gold;
    }

    public void UpdateDailyFreeGoldUserData(IReadOnlyDictionary<string, UserDataRecord> readOnlyData)
    {
        // No stored claim means the gift is free at once, without asking for the time. A claim
        // dated today closes it until midnight; one from yesterday lies before now.Date and gives
        // a wait of zero.
        if (Read<DailyFreeGoldUserData>(readOnlyData, DataKeys.DailyGold) is not { } gift) _mobileUserRecord.FreeGoldTillReset = TimeSpan.Zero;
        else RequestServerTime(now => _mobileUserRecord.FreeGoldTillReset = gift.GetDateTime(now) >= now.Date ? now.GetTimeUntilMidnight() : TimeSpan.Zero);
    }

    public void UpdateProgressiveFreeGoldTitleData(IReadOnlyDictionary<string, string> titleData)
    {
        if (Read<ProgressiveFreeGoldTitleData>(titleData, DataKeys.ProgressiveGold) is not { } gifts) return;
        var calendar = _mobileUserRecord.DailyRewardClaim;
        (calendar.GoldValues, calendar.TimeBetweenClaims) = (gifts.GoldValues, gifts.GetWaitTimes());
        _mobileUserRecord.DailyRewardClaim = calendar;
    }

    public void UpdateProgressiveFreeGoldUserData(IReadOnlyDictionary<string, UserDataRecord> readOnlyData)
    {
        // Without a readable record of claims the calendar stays as it was.
        if (Read<ProgressiveFreeGoldUserData>(readOnlyData, DataKeys.ProgressiveGold) is not { } taken) return;
        RequestServerTime(now =>
        {
            var calendar = _mobileUserRecord.DailyRewardClaim;
            calendar.ClaimsRemaining = calendar.TotalAllowedClaims - taken.AmountClaimed;
            var isUsedUp = calendar.ClaimsRemaining <= 0;
            // With claims left, the time since the last one is taken off the next wait: 30
            // minutes, claimed 10 minutes ago, leaves 20. Claimed 40 minutes ago it would be -10,
            // which the next line raises to zero. With none left, the wait runs to midnight.
            var wait = isUsedUp ? now.GetTimeUntilMidnight() : calendar.GetNextWaitTime() - (now - taken.GetDateLastClaimed(now));
            calendar.TimeUntilNextClaim = wait > TimeSpan.Zero ? wait : TimeSpan.Zero;
            _mobileUserRecord.DailyRewardClaim = calendar;
            // Counts down to the reset only when the claims are used up; 0 means that some remain.
            _mobileUserRecord.AdvertRewardsDailyResetTimeRemaining = isUsedUp ? (float)wait.TotalSeconds : 0;
        });
    }
}
