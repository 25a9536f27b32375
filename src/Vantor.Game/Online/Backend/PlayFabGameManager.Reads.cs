/*
 * Fetches player and title values one at a time, outside the full refresh that a login brings.
 * Each request pairs a backend call with the Update or Change method that takes its answer, and
 * most go through Ask, which stores the answer before it calls back. Setting a name goes straight
 * to BackendClient, because Ask drops the error that its caller needs.
 */
using Vantor.Services;

namespace Vantor.Online;

// Single values, read anew.
public sealed partial class PlayFabGameManager
{
    /// <summary>The backend's time, UTC.</summary>
    public static void RequestServerTime(Action<DateTime>? onSuccess, Action? onError = null) => Ask(BackendCalls.Time(), onSuccess, null, onError);

    /// <summary>The time until the backend's midnight.</summary>
    public static void RequestTimeUntilReset(Action<TimeSpan>? onSuccess, Action? onError = null) =>
        RequestServerTime(time => onSuccess?.Invoke(time.GetTimeUntilMidnight()), onError);

    /// <summary>
    /// UpdateAll sends further requests of its own, such as the one for the ranking, and onSuccess
    /// doesn't wait for their answers.
    /// </summary>
    public void RequestGetAllData(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.PlayerInfo(PlayFabAuthService.InfoRequestParams), UpdateAll, onSuccess, onError);

    public void RequestGetDisplayName(Action? onSuccess = null, Action? onError = null) => Ask(BackendCalls.PlayerInfo(PayloadParts.Profile), payload =>
    {
        // Without a profile the stored name stays, and onSuccess still runs.
        if (payload.Profile is { } profile) ChangeDisplayName(profile.DisplayName);
    }, onSuccess, onError);

    /// <param name="onError">Its code tells a name that is taken from one that is not allowed.</param>
    public void RequestUpdateDisplayName(string name, Action<string>? onSuccess = null, Action<BackendError>? onError = null) =>
        BackendClient.Send(BackendCalls.SetDisplayName(name), ChangeDisplayName + onSuccess, onError);

    /// <summary>
    /// A payload without currencies counts as an empty table: no gold is found in it, so the stored
    /// balance stays rather than falling to 0.
    /// </summary>
    public void RequestGetGoldBalance(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.PlayerInfo(PayloadParts.Currency), payload => UpdateGoldBalance(payload.Currency ?? []), onSuccess, onError);

    public void RequestGetUnlockedGameModes(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.ReadOnlyData(DataKeys.UnlockedModes), UpdateUnlockedGameModes, onSuccess, onError);

    public void RequestGetWeaponData(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.ReadOnlyData(DataKeys.Weapons), UpdateWeaponData, onSuccess, onError);

    /// <summary>
    /// A missing or non-integer value keeps the cost already in the record.
    /// </summary>
    public void RequestGetBattleModeRerollCost(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.TitleData(DataKeys.RerollCost), UpdateBattleModeRerollCost, onSuccess, onError);

    public void RequestGetInterstitialAdFrequency(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.TitleData(DataKeys.InterstitialFrequency), UpdateInterstitialAdTriggerAmount, onSuccess, onError);

    /// <summary>
    /// Success means that an answer came, not that it held a usable value.
    /// </summary>
    private static void Ask<T>(BackendCall<T> call, Action<T>? take, Action? onSuccess, Action? onError) => BackendClient.Send(call, answer =>
    {
        // Must come before onSuccess, whose callers expect to find the new value in the records.
        take?.Invoke(answer);
        onSuccess?.Invoke();
    }, _ => onError?.Invoke());
}
