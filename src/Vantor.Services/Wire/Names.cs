/*
 * Holds the strings that address stored values, backend functions and kinds of offer. Callers use
 * the constants, but it is the text behind them that has to agree with stored data and with the
 * other end of a call. A constant's name may therefore change freely, its text only together with
 * whatever already uses it.
 */
namespace Vantor.Services;

/// <summary>The keys of what the backend stores.</summary>
public static class DataKeys
{
    public const string Gold = "GD";
    /// <summary>
    /// The text says ranking where the constant says rating; data is found by the text.
    /// </summary>
    public const string Rating = "battleModeRanking";

    // Title data
    public const string ModePrices = "gameModeData";
    public const string UpgradeCosts = "weaponUpgradeCosts";
    public const string RerollCost = "battleModeRerollCost";
    public const string AdRewards = "adRewards";
    public const string InterstitialFrequency = "interstitialAdFrequency";

    // Read-only data
    public const string UnlockedModes = "unlockedGameModes";
    public const string Weapons = "weaponData";
    public const string RegistrationEventSent = "registrationEventSent";

    // Both
    public const string ProgressiveGold = "freeGoldProgressive";
    /// <summary>
    /// Title data and read-only data both use this key, so the key alone does not tell which of the
    /// two is meant.
    /// </summary>
    public const string DailyGold = "freeGoldDaily";
}

/// <summary>The names of the backend's functions.</summary>
public static class CloudFunctions
{
    /// <summary>
    /// The V2 belongs to the name that is called, though the constant leaves it out.
    /// </summary>
    public const string UnlockGameMode = "tryUnlockGameModeV2";
    public const string UpgradeWeapon = "tryUpgradeWeapon";
    public const string AddGold = "addGold";
    public const string SubtractGold = "subtractGold";
    public const string ApplyAdReward = "applyAdRewardV2";
    public const string AddDailyGold = "addDailyFreeGold";
    public const string RewardProgressiveGold = "rewardProgressiveGold";
    public const string CheckProgressiveGold = "checkProgressiveGoldStatus";
    public const string UpdateBattleData = "updateBattleModeData";
    public const string SetStatistics = "setPlayerStatisticsV2";
    public const string SetRegistrationEventSent = "setRegistrationEventSent";
    public const string ConvertGameModeData = "convertOldToNewGameModeData";
}

/// <summary>The kinds of offer, as title data and <see cref="CloudFunctions.ApplyAdReward"/> name them.</summary>
public static class Offers
{
    public const string Session = "standardEndGame";
    public const string BattleWon = "battleWon";
    public const string BattleLost = "battleLost";
    public const string BattleDraw = "battleDraw";
    public const string OpponentSurrendered = "battleOpponentSurrendered";
    public const string InsufficientFunds = "insufficientFunds";
    /// <summary>
    /// Not the text of DataKeys.ProgressiveGold, which is "freeGoldProgressive"; the two can't
    /// stand in for each other.
    /// </summary>
    public const string ProgressiveGold = "progressiveFreeGold";

    /// <summary>
    /// Filled by hand, so a new offer has to be added here as well, or code that goes through this
    /// list passes it over.
    /// </summary>
    public static IReadOnlyList<string> All { get; } = [Session, BattleWon, BattleLost, BattleDraw, OpponentSurrendered, InsufficientFunds, ProgressiveGold];
}
