namespace Vantor.Online;

// What the backend charges and pays. Field names are those of its data and of the stored copies.

/// <summary>The prices of one mode under the backend's name for it: skill and mode joined by a hyphen.</summary>
public sealed class CurrencyExchange
{
    public string Name = "";
    public Utils.GameModeCostDictionary Values = GameModeExchange.Free();
}

/// <summary>The prices of one mode.</summary>
public sealed class GameModeExchange
{
    public Utils.GameModeIndexPair GameMode = new();
    public Utils.GameModeCostDictionary Values = Free();

    internal static Utils.GameModeCostDictionary Free() => new()
    {
        [Utils.Difficulties.Easy] = 0,
        [Utils.Difficulties.Medium] = 0,
        [Utils.Difficulties.Hard] = 0,
        [Utils.Difficulties.Custom] = 0,
    };
}

/// <summary>What it costs to begin with a skill.</summary>
public sealed class SkillExchange
{
    public Utils.TrainingSkills Skill;
    public int Value;
}

/// <summary>What each upgrade of a battle weapon costs.</summary>
public struct WeaponExchange()
{
    public Utils.GameModeIndexPair GameMode = new();
    public List<int> Values = [];
}

/// <summary>An advert unit for players, and the one that shows test adverts.</summary>
public sealed class AdUnitId
{
    public string Id = "";
    public string TestId = "";
}

public enum AdvertMenuType
{
    StandardEndGame,
    BattleWon,
    BattleLost,
    BattleDraw,
    BattleOpponentSurrendered,
    InsufficientFunds,
    ProgressiveFreeGold,
    None,
}

/// <summary>What the backend is to grant for an offer.</summary>
public enum AdRewardType
{
    Base,
    Bonus,
    Both,
}

/// <summary>One offer: gold that is granted anyway, and gold for watching an advert.</summary>
public sealed class AdvertPlacementData
{
    public AdvertMenuType AdvertType;
    public int BaseReward; // of insufficient funds: the price that can't be paid
    public int AdvertReward;
    public int MissingAmount;

    public AdvertPlacementData()
    {
    }

    public AdvertPlacementData(AdvertMenuType type, int baseReward, int advertReward)
    {
        AdvertType = type;
        BaseReward = baseReward;
        AdvertReward = advertReward;
    }
}
