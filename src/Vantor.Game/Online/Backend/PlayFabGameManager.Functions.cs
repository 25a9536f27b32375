using Vantor.Services;

namespace Vantor.Online;

// What changes the player's gold and unlocks. It all happens at the backend, which answers with the new balance.
public sealed partial class PlayFabGameManager
{
    /// <param name="argument">A JSON object, or none.</param>
    public static void ExecuteCloudScript(
        string function, string? argument, Action<FunctionResult>? onSuccess, Action<BackendError>? onError, bool generateStreamEvent = false) =>
        BackendClient.Send(BackendCalls.RunFunction(function, argument, generateStreamEvent), onSuccess, onError);

    /// <summary>Spends gold. The backend gives none for the asking, so an amount above 0 ends in the error.</summary>
    public void RequestGoldChange(int amount, Action<GoldBalance>? onSuccess = null, Action? onError = null)
    {
        if (amount == 0)
        {
            onSuccess?.Invoke(new GoldBalance(PlayFabAuthService.PlayFabId, DataKeys.Gold, 0, 0));
            return;
        }
        var argument = new JsonWriter().Object().Key("Value").Value(Math.Abs((long)amount)).End().ToString();
        RunForBalance(amount > 0 ? CloudFunctions.AddGold : CloudFunctions.SubtractGold, argument, onSuccess, _ => onError?.Invoke(), onError);
    }

    /// <summary>Buys a mode at its selected difficulty, or at the easiest. What is owned already costs nothing.</summary>
    public void RequestUnlockGameMode(Utils.GameModeIndexPair mode, Action? onSuccess = null, Action? onError = null)
    {
        var words = _mobileGamePresets.GetGameCodeFromGameIndexPair(mode).Split('-', 2);
        var version = (mode.SelectedDifficulty ?? Utils.Difficulties.Easy).ToString().ToLowerInvariant();
        var argument = Argument(("skill", words[0]), ("mode", words.ElementAtOrDefault(1) ?? ""), ("version", version));
        RunForBalance(CloudFunctions.UnlockGameMode, argument, _ => Finish(), reply =>
        {
            // The record may not know of an earlier purchase whose answer was lost.
            if (bool.TryParse(reply, out var isOwned) && isOwned) Finish();
            else onError?.Invoke();
        }, onError);

        void Finish()
        {
            PlayFabEventManager.Instance.WriteEventPlayerChangedGoldBalance(GoldChangeEventType.TrainingModeUnlocked);
            RequestGetUnlockedGameModes(SaveMobileData + onSuccess, onError);
        }
    }

    /// <summary>Has the backend put its list of unlocked modes into the present form.</summary>
    public void RequestConvertUnlockedGameModesData() => ExecuteCloudScript(CloudFunctions.ConvertGameModeData, null, result =>
    {
        if (!TryTakeUnlockedModes(result.ToString())) Log.Error("The backend's list of unlocked modes can't be read.");
    }, static error => BackendClient.LogFailure(error, $"The list of unlocked modes was not converted: {error.Report()}"));

    /// <summary>Tells how a battle looked from here, and reads the rating that the referee has given.</summary>
    /// <param name="baseRating">Before the battle; the backend knows it and is not told.</param>
    public void RequestUpdateBattleModeRanking(BattleResult result, int baseRating, int change, Action? onSuccess = null, Action? onError = null)
    {
        var hasFailed = false;
        ExecuteCloudScript(CloudFunctions.UpdateBattleData, Argument(("battleResult", result.ToString())), null, Fail);
        ExecuteCloudScript(CloudFunctions.SetStatistics, new JsonWriter().Object().Key("change").Value(change).End().ToString(), _ =>
        {
            if (!hasFailed) RequestGetBattleModeRanking(onSuccess, onError);
        }, Fail);

        void Fail(BackendError _)
        {
            if (hasFailed) return;
            hasFailed = true;
            onError?.Invoke();
        }
    }

    /// <summary>A refusal ends in success too, with nothing changed: the caller shows what the records hold.</summary>
    public void RequestUpgradeWeapon(IBattleWeapon weapon, Action? onSuccess = null, Action? onError = null) =>
        RunForBalance(CloudFunctions.UpgradeWeapon, Argument(("gameMode", weapon.GameModeCode)), _ => RequestGetWeaponData(() =>
        {
            SaveMobileData();
            ExpenseDataUpdated.Raise();
            PlayFabEventManager.Instance.WriteEventPlayerUpgradedWeapon(weapon);
            onSuccess?.Invoke();
        }, onError), _ => onSuccess?.Invoke(), onError);

    /// <summary>Each part is paid once for a finished session or battle, the bonus no sooner than five seconds after it.</summary>
    public void RequestApplyAdReward(AdvertMenuType offer, AdRewardType reward, Action? onSuccess = null, Action? onError = null) => RunForBalance(
        CloudFunctions.ApplyAdReward, Argument(("id", offer.ToString().ToCamelCase()), ("rewardType", reward.ToString().ToLowerInvariant())),
        _ => onSuccess?.Invoke(), _ => onError?.Invoke(), onError);

    public void RequestUpdateRegistrationEventSent(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.RunFunction(CloudFunctions.SetRegistrationEventSent), static _ => { }, onSuccess, onError);

    public void RequestGetAdPlacements(string? placementId, Action<FunctionResult>? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.AdPlacements(AD_PLACEMENTS_APP_ID, placementId ?? ""), onSuccess, null, onError);

    public void RequestReportAdActivity(string? placementId, AdActivity activity, Action<FunctionResult>? onSuccess = null, Action? onError = null)
    {
        if (placementId.IsNullOrEmpty()) onError?.Invoke();
        else Ask(BackendCalls.ReportAdActivity(placementId, activity), onSuccess, null, onError);
    }

    public void RequestRewardAdActivity(string? placementId, string? rewardId, Action<FunctionResult>? onSuccess = null, Action? onError = null)
    {
        if (placementId.IsNullOrEmpty() || rewardId.IsNullOrEmpty()) onError?.Invoke();
        else Ask(BackendCalls.RewardAdActivity(placementId, rewardId), onSuccess, null, onError);
    }

    /// <param name="onBalance">Called when the record has taken the balance.</param>
    /// <param name="onOtherReply">Gets the text of a reply that is no balance.</param>
    private void RunForBalance(string function, string? argument, Action<GoldBalance>? onBalance, Action<string> onOtherReply, Action? onError) =>
        ExecuteCloudScript(function, argument, result =>
        {
            if (!Wire.TryRead<GoldBalance>(result.ToString(), out var balance))
            {
                onOtherReply(result.ToString());
                return;
            }
            UpdateGoldBalance(balance);
            onBalance?.Invoke(balance);
        }, _ =>
        {
            AccountTrouble.Tell();
            onError?.Invoke();
        });

    private static string Argument(params ReadOnlySpan<(string Key, string Value)> members)
    {
        var json = new JsonWriter().Object();
        foreach (var (key, value) in members) json.Key(key).Value(value);
        return json.End().ToString();
    }
}
