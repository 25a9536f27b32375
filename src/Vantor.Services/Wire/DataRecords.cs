using System.Globalization;

namespace Vantor.Services;

// The values of title data and read-only data.

/// <summary>A mode with what its difficulties cost, or with which of them are unlocked.</summary>
public sealed class GameMode
{
    public string Skill = "";
    public string Mode = "";
    public List<GameModeVersion> Versions = [];

    /// <summary>The game code without type and variant: "flick-spheres".</summary>
    public string GetKey() => Mode.Length == 0 ? Skill : $"{Skill}-{Mode}";
}

public sealed class GameModeVersion
{
    public string Name = "";
    public bool Unlocked;
    public int Cost;
}

public sealed class WeaponUpgradeCost
{
    public string LevelName = "";
    public List<int> UpgradeCosts = [];
}

/// <summary>The gold of one kind of offer: without the advert, and for watching it.</summary>
public sealed class AdReward
{
    public string Name = "";
    public int Base;
    public int Bonus;
}

/// <summary>The timed gifts of a day, and the wait after each.</summary>
public sealed class ProgressiveFreeGoldTitleData
{
    public List<int> GoldValues = [];
    public List<string> WaitTimes = [];

    public List<TimeSpan> GetWaitTimes() =>
        WaitTimes.ConvertAll(static text => TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var wait) ? wait : TimeSpan.Zero);
}

public sealed class ProgressiveFreeGoldUserData
{
    public int AmountClaimed;
    public string DateLastClaimed = "";

    /// <param name="now">What a text that is no date counts as.</param>
    public DateTime GetDateLastClaimed(DateTime now) => Wire.ReadTime(DateLastClaimed) ?? now;
}

public sealed class DailyFreeGoldUserData
{
    public string DateTimeReceived = "";

    /// <param name="now">What a text that is no date counts as.</param>
    public DateTime GetDateTime(DateTime now) => Wire.ReadTime(DateTimeReceived) ?? now;
}

/// <summary>What a profile holds in place of an avatar's address.</summary>
public sealed class AvatarUrlData
{
    public int BattlesPlayed;
    public int BattlesWon;
}
