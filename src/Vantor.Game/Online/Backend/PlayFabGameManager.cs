using System.Globalization;
using Vantor.Records;
using Vantor.Services;
using static Vantor.Online.MobileUserRecordScriptableObject;

namespace Vantor.Online;

/// <summary>
/// The client for all that the player owns. The backend has the last word: each of its answers goes into the player's and the
/// price record before anybody is called back. Every request ends in its success or its error callback.
/// </summary>
public sealed partial class PlayFabGameManager : SingletonMono<PlayFabGameManager>
{
    public const string AD_PLACEMENTS_APP_ID = "qorvMobile";
    public const string STATISTIC_NAME = DataKeys.Rating;

    private static readonly PerRun<Action?> _onInitialized = new(() => null);

    [Authored] internal MobileGamePresetsScriptableObject _mobileGamePresets = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _mobileExpenseRecord = null!;
    [Authored] internal MobileUserRecordScriptableObject _mobileUserRecord = null!;

    /// <summary>Raised whenever a login has filled the records.</summary>
    public static event Action? OnInitialized
    {
        add => _onInitialized.Value += value;
        remove => _onInitialized.Value -= value;
    }

    /// <summary><see cref="OnInitialized"/> has been raised. In a run that began with a level, that was before the menu could listen.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Raised when prices and weapon levels have been read anew, for whoever keeps a copy of them.</summary>
    public Signal ExpenseDataUpdated { get; } = new();

    protected override bool DontDestroyOnLoadSetting => true;

    public void OnLoginSuccess(LoginResult login)
    {
        if (login.Payload is { } payload) UpdateAll(payload);
        IsInitialized = true;
        _onInitialized.Value?.Invoke();
    }

    /// <summary>Takes over what the payload holds; for what it lacks or has wrong, the records stay as they are.</summary>
    public void UpdateAll(PlayerPayload payload)
    {
        // A run that began with a level has had no menu to load them.
        if (!_mobileUserRecord.IsLoaded)
        {
            _mobileExpenseRecord.LoadLocalData();
            _mobileUserRecord.LoadLocalData();
        }
        BackendClient.HasMissedAnswer = false;
        var (title, own) = (payload.TitleData ?? [], payload.ReadOnlyData ?? []);
        if (payload.Profile is not null) UpdateDisplayName(payload.Profile);
        UpdateGoldBalance(payload.Currency ?? []);
        UpdateGameModeUnlockCostData(title);
        UpdateUnlockedGameModes(own);
        UpdateWeaponData(own);
        UpdateWeaponUpgradeCostData(title);
        UpdateBattleModeRanking(payload.Profile?.Statistics ?? []);
        UpdateBattleModeRerollCost(title);
        ExpenseDataUpdated.Raise();
        UpdateAdRewardData(title);
        UpdateInterstitialAdTriggerAmount(title);
        UpdateProgressiveFreeGoldTitleData(title);
        UpdateProgressiveFreeGoldUserData(own);
        RequestCheckProgressiveGoldStatus();
        RequestGetBattleModeRanking();
        SaveMobileData();
    }

    public void SaveMobileData()
    {
        _mobileUserRecord.SaveLocalData();
        _mobileExpenseRecord.SaveLocalData();
    }

    /// <summary>Only here; the backend is not asked.</summary>
    public void ChangeDisplayName(string name) => _mobileUserRecord.ChangeUserID(name);

    /// <summary>An account without a name gets the one that the player has had so far, or else a guest's.</summary>
    public void UpdateDisplayName(PlayerProfile profile)
    {
        var guest = FormattableString.Invariant($"Guest#{AuthenticationUtility.StableHash(profile.PlayerId)}");
        if (profile.DisplayName.Length > 0) ChangeDisplayName(profile.DisplayName);
        else if (_mobileUserRecord.NickName is "" or UnsetName) RequestUpdateDisplayName(guest);
        else RequestUpdateDisplayName(_mobileUserRecord.NickName, onError: _ => RequestUpdateDisplayName(guest));
    }

    public void UpdateGoldBalance(IReadOnlyDictionary<string, int> currencies)
    {
        if (currencies.TryGetValue(DataKeys.Gold, out var gold)) TakeGold(gold);
    }

    public void UpdateGoldBalance(GoldBalance reply) => TakeGold(reply.Balance);

    public void UpdateGameModeUnlockCostData(IReadOnlyDictionary<string, string> titleData)
    {
        if (Read<List<GameMode>>(titleData, DataKeys.ModePrices) is { } modes) _mobileExpenseRecord.ModePrices = modes.ToPrices();
    }

    public void UpdateUnlockedGameModes(IReadOnlyDictionary<string, UserDataRecord> readOnlyData)
    {
        if (readOnlyData.TryGetValue(DataKeys.UnlockedModes, out var record) && !TryTakeUnlockedModes(record.Value)) RequestConvertUnlockedGameModesData();
    }

    public void UpdateWeaponData(IReadOnlyDictionary<string, UserDataRecord> readOnlyData)
    {
        if (Read<Dictionary<string, int>>(readOnlyData, DataKeys.Weapons) is not { } levels) return;
        Replace(_mobileUserRecord.PurchasedWeaponPurchasedLevels, levels.Select(static weapon => new WeaponPurchasedLevel { GameModeCode = weapon.Key, Level = weapon.Value }));
    }

    public void UpdateWeaponUpgradeCostData(IReadOnlyDictionary<string, string> titleData)
    {
        if (Read<List<WeaponUpgradeCost>>(titleData, DataKeys.UpgradeCosts) is not { } weapons) return;
        var modes = _mobileGamePresets.GetPairsByCode();
        _mobileExpenseRecord.WeaponExchanges.Clear();
        foreach (var weapon in weapons)
            if (modes.TryGetValue(weapon.LevelName, out var mode)) _mobileExpenseRecord.WeaponExchanges.Add(new() { GameMode = mode, Values = weapon.UpgradeCosts });
    }

    public void UpdateBattleModeRanking(List<PlayerStatistic> statistics)
    {
        if (statistics.Find(static statistic => statistic.Name == STATISTIC_NAME) is { } rating) _mobileUserRecord.UpdateTotalEloRank(rating.Value);
    }

    public void UpdateBattleModeRerollCost(IReadOnlyDictionary<string, string> titleData) =>
        _mobileExpenseRecord.BattleModeRerollCost = ReadNumber(titleData, DataKeys.RerollCost) ?? _mobileExpenseRecord.BattleModeRerollCost;

    /// <summary>Takes the rewards up to the first of an unknown kind.</summary>
    public void UpdateAdRewardData(IReadOnlyDictionary<string, string> titleData)
    {
        if (Read<List<AdReward>>(titleData, DataKeys.AdRewards) is not { Count: > 0 } rewards) return;
        var offers = new List<AdvertPlacementData>();
        foreach (var reward in rewards)
        {
            if (!reward.Name.All(char.IsAsciiLetter) || !Enum.TryParse<AdvertMenuType>(reward.Name, ignoreCase: true, out var kind)) break;
            offers.Add(new AdvertPlacementData(kind, reward.Base, reward.Bonus));
        }
        _mobileExpenseRecord.AdvertRewards = offers;
    }

    public void UpdateInterstitialAdTriggerAmount(IReadOnlyDictionary<string, string> titleData)
    {
        if (ReadNumber(titleData, DataKeys.InterstitialFrequency) is { } frequency) PlayFabAdsManager.Instance.SetInterstitialAdFrequency(frequency);
    }

    protected override void InternalInitialize() => PlayFabAuthService.OnLoginSuccess += OnLoginSuccess;

    protected override void InternalOnDestroy()
    {
        PlayFabAuthService.OnLoginSuccess -= OnLoginSuccess;
        if (_mobileUserRecord.IsLoaded) SaveMobileData();
    }

    private void TakeGold(int balance)
    {
        if (balance != _mobileUserRecord.TotalCoins) Report.Tell("GOLD", ("balance", balance), ("change", balance - _mobileUserRecord.TotalCoins));
        _mobileUserRecord.UpdateTotalCoins(balance);
    }

    private bool TryTakeUnlockedModes(string text)
    {
        if (!Wire.TryRead<List<GameMode>>(text, out var modes)) return false;
        Replace(_mobileUserRecord.PurchasedGameModes, modes.ToUnlockedPairs(_mobileGamePresets));
        _mobileUserRecord.PurchasedGameModesUpdated();
        return true;
    }

    /// <summary>The old items go only when all new ones are there.</summary>
    private static void Replace<T>(List<T> list, IEnumerable<T> items)
    {
        T[] fresh = [.. items];
        list.Clear();
        list.AddRange(fresh);
    }

    private static T? Read<T>(IReadOnlyDictionary<string, string> titleData, string key) where T : class =>
        Wire.TryRead<T>(titleData.GetValueOrDefault(key), out var value) ? value : null;

    private static T? Read<T>(IReadOnlyDictionary<string, UserDataRecord> readOnlyData, string key) where T : class =>
        Wire.TryRead<T>(readOnlyData.GetValueOrDefault(key)?.Value, out var value) ? value : null;

    private static int? ReadNumber(IReadOnlyDictionary<string, string> titleData, string key) =>
        int.TryParse(titleData.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number) ? number : null;
}
