using Vantor.Records;

namespace Vantor.Online;

/// <summary>
/// The player: name, gold, rating and what is unlocked. The backend has the last word; a copy of what it said is kept for
/// the next start.
/// </summary>
public sealed partial class MobileUserRecordScriptableObject : IAsset
{
    private const int randomRange = 1000000;
    internal const string UnsetName = "Unset-Guest";

    private readonly MobileGamePresetsScriptableObject _presetData;
    private TimeSpan _freeGoldTillReset;
    private int _freeCoinReward = 200;
    private TimeRewardClaim _dailyRewardClaim = new();
    private float _advertRewardsDailyResetTimeRemaining;
    private string _nickName = UnsetName;

    /// <param name="freeModes">What every player has; Clicking's first mode when there is nothing else to say.</param>
    public MobileUserRecordScriptableObject(MobileGamePresetsScriptableObject presets, List<Utils.GameModeIndexPair>? freeModes = null)
    {
        _presetData = presets;
        FreeGameModes = freeModes ?? [new Utils.GameModeIndexPair(0, Utils.TrainingSkills.Clicking)];
        PurchasedGameModes = [.. FreeGameModes];
    }

    public delegate void TotalCoinEvent(int total);
    public delegate void EloRankEvent(int rating);
    public delegate void RankPositionEvent(int position);
    public delegate void UserIDEvent(string name);
    public delegate void TimeSpanRemainingEvent(TimeSpan remaining);
    public delegate void CoinEvent(int amount);
    public delegate void TimeRewardClaimEvent(TimeRewardClaim calendar);
    public delegate void TimeRemainingEvent(float seconds);
    public delegate void GameModeEvent(List<Utils.GameModeIndexPair> modes);

    public event TotalCoinEvent? OnTotalCoinChange;
    public event EloRankEvent? OnEloRankUpdate;
    public event RankPositionEvent? OnRankPositionUpdate;
    public event UserIDEvent? OnUserIDChange;
    public event TimeSpanRemainingEvent? OnFreeGoldTillResetUpdate;
    public event CoinEvent? OnFreeGoldRewardUpdate;
    public event TimeRewardClaimEvent? OnDailyRewardClaimUpdate;
    public event TimeRemainingEvent? OnAdvertRewardsDailyResetTimeRemainingUpdate;
    public event GameModeEvent? OnPurchasedGameModesUpdate;

    /// <summary>Finished sessions.</summary>
    public int TrainingLevelsPlayed { get; set; }

    /// <summary>When the player first signed in, UTC.</summary>
    public DateTime FirstStartUpTime { get; private set; } = Time.UtcNow;

    /// <summary>Seconds after the first sign-in for which the time-locked mode stays closed.</summary>
    public float TimeLockedModeLockTime { get; init; }

    public int EloRank { get; private set; }

    /// <summary>On the leaderboard, from 1.</summary>
    public int RankPosition { get; private set; }

    public int TotalCoins { get; private set; }
    public int PreviousCoins { get; private set; }
    public List<Utils.GameModeIndexPair> FreeGameModes { get; }

    /// <summary>Everything that is unlocked, free modes included.</summary>
    public List<Utils.GameModeIndexPair> PurchasedGameModes { get; private set; }

    public List<WeaponPurchasedLevel> PurchasedWeaponPurchasedLevels { get; private set; } = [];

    /// <summary>Time until the daily gold can be taken again.</summary>
    public TimeSpan FreeGoldTillReset
    {
        get => _freeGoldTillReset;
        set
        {
            _freeGoldTillReset = value;
            OnFreeGoldTillResetUpdate?.Invoke(value);
        }
    }

    public int FreeGoldReward
    {
        get => _freeCoinReward;
        set
        {
            _freeCoinReward = value;
            OnFreeGoldRewardUpdate?.Invoke(value);
        }
    }

    public TimeRewardClaim DailyRewardClaim
    {
        get => _dailyRewardClaim;
        set
        {
            _dailyRewardClaim = value;
            OnDailyRewardClaimUpdate?.Invoke(value);
        }
    }

    /// <summary>Seconds until the day's claims start again; 0 while some remain.</summary>
    public float AdvertRewardsDailyResetTimeRemaining
    {
        get => _advertRewardsDailyResetTimeRemaining;
        set
        {
            _advertRewardsDailyResetTimeRemaining = value;
            OnAdvertRewardsDailyResetTimeRemainingUpdate?.Invoke(value);
        }
    }

    public string NickName
    {
        get => _nickName;
        set
        {
            _nickName = value;
            OnUserIDChange?.Invoke(value);
        }
    }

    public bool HasAllGameModesPurchased => ComparePurchaseListToPreset(PurchasedGameModes);
    public bool HasDefaultPurchaseList => ComparePurchaseLists(FreeGameModes, PurchasedGameModes);

    /// <summary>The same number for the same device, for a guest's name.</summary>
    public static int RandomIDNumber => (int)((uint)AuthenticationUtility.StableHash(AuthenticationUtility.GetUserID() ?? "") % randomRange);

    public void ResetToDefault()
    {
        NickName = UnsetName;
        CallTotalCoinEvent();
    }

    public void CallTotalCoinEvent() => OnTotalCoinChange?.Invoke(TotalCoins);

    public void CallEloRankEvent() => OnEloRankUpdate?.Invoke(EloRank);

    /// <summary>Takes over a balance.</summary>
    public void UpdateTotalCoins(int total)
    {
        if (total < 0) Log.Error("OVERSPENDING THE AMOUNT OF COINS YOU SHOULD BE ALLOWED TO.");
        PreviousCoins = TotalCoins;
        TotalCoins = Math.Max(total, 0);
        SaveGoldToLocalData();
        CallTotalCoinEvent();
    }

    public void ModifyTotalCoins(int change) => UpdateTotalCoins(TotalCoins + change);

    public void UpdateTotalEloRank(int total)
    {
        EloRank = Math.Max(total, 0);
        SaveRankToLocalData();
        CallEloRankEvent();
    }

    public void ModifyEloRank(int change) => UpdateTotalEloRank(EloRank + change);

    public void UpdateTotalRankPosition(int total)
    {
        RankPosition = Math.Max(total, 0);
        SaveRankPositionToLocalData();
        OnRankPositionUpdate?.Invoke(RankPosition);
    }

    public void ModifyRankPosition(int change)
    {
        if (RankPosition + change < 0) Log.Error("Feels bad man...");
        UpdateTotalRankPosition(RankPosition + change);
    }

    public void ChangeUserID(string userID)
    {
        NickName = userID;
        SaveNickName();
    }

    /// <summary>Each mode is listed once.</summary>
    public void AddPurchasedGameMode(Utils.GameModeIndexPair mode)
    {
        if (PurchasedGameModes.Contains(mode))
            Log.Error($"GameModeIndexPair: Skill: {mode.Skill}, ModeIdex: {mode.ModeIndex} already in list!");
        else
            PurchasedGameModes.Add(mode);
    }

    public void PurchasedGameModesUpdated() => OnPurchasedGameModesUpdate?.Invoke(PurchasedGameModes);

    public void UpdateWeaponLevel(int index, int level) => PurchasedWeaponPurchasedLevels[index].Level = level;

    public void UpdateWeaponLevel(int index) => PurchasedWeaponPurchasedLevels[index].Level++;

    public void UpdateWeaponLevel(WeaponPurchasedLevel weapon)
    {
        var present = PurchasedWeaponPurchasedLevels.Find(other => other.GameModeCode == weapon.GameModeCode);
        if (present is not null) present.Level = weapon.Level;
    }

    public List<Utils.TrainingSkills> GetAllAvailableTrainingSkills() => [.. PurchasedGameModes.Select(mode => mode.Skill).Distinct()];

    public List<int> GetAllAvailableModeFromSkill(Utils.TrainingSkills skill) =>
        [.. PurchasedGameModes.Where(mode => mode.Skill == skill).Select(mode => mode.ModeIndex).Distinct()];

    /// <summary>Which difficulties of a skill's unlocked modes are unlocked.</summary>
    public Dictionary<int, Utils.GameModeUnlockedDictionary> GetAllModeLockDictionaryFromSkill(Utils.TrainingSkills skill) =>
        PurchasedGameModes.Where(mode => mode.Skill == skill).ToDictionary(mode => mode.ModeIndex, mode => mode.AvailableDifficulties);

    /// <summary>Whether the list holds every mode: whole ones, but for survival, of which one difficulty will do.</summary>
    public bool ComparePurchaseListToPreset(List<Utils.GameModeIndexPair> list) => Enum.GetValues<Utils.TrainingSkills>().All(skill =>
    {
        var isWhole = skill != Utils.TrainingSkills.Survival;
        var count = list.Count(mode => mode.Skill == skill && (isWhole ? !mode.AvailableDifficulties.ContainsValue(false) : mode.AvailableDifficulties.ContainsValue(true)));
        return count == _presetData.GetPresetLevelDataArray(skill)!.Length;
    });

    /// <summary>Whether each mode of the second list has the same difficulties unlocked as the first mode of its skill in the first list.</summary>
    public bool ComparePurchaseLists(List<Utils.GameModeIndexPair> list1, List<Utils.GameModeIndexPair> list2) => list2.TrueForAll(mode =>
    {
        if (list1.Find(other => other.Skill == mode.Skill) is not { } counterpart) return false;
        for (var difficulty = Utils.Difficulties.Easy; (int)difficulty < mode.AvailableDifficulties.Count; difficulty++)
        {
            if (!counterpart.AvailableDifficulties.TryGetValue(difficulty, out var isUnlocked)) return false;
            if (mode.AvailableDifficulties.GetValueOrDefault(difficulty) != isUnlocked) return false;
        }
        return true;
    });

    /// <summary>How far a battle weapon has been upgraded; 1 is where all begin.</summary>
    public sealed class WeaponPurchasedLevel
    {
        public string GameModeCode = "";
        public int Level = 1;
    }
}
