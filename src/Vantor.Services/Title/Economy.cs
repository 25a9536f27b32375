/*
 * Holds the game's prices and rewards, reads them from JSON and works out what each mode costs.
 * Parse fills the fields, then has Check test them, so an Economy that comes from it has passed
 * every rule below. TitleData then calls Describe once for each mode key and writes the remaining
 * values out for clients.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Services;

/// <summary>
/// What things cost and pay: the content of the title data file. A new one holds the game's own values, and so does
/// whatever a file leaves out.
/// </summary>
public sealed class Economy
{
    /// <summary>
    /// Also the number of upgrades, as levels start at 0: the last entry of UpgradeCosts pays for
    /// going from 9 to 10.
    /// </summary>
    public const int MaxWeaponLevel = 10;
    private const int MaxAmount = 1_000_000;

    /// <summary>
    /// The serializer sets these fields directly. A list or dictionary in the file replaces the
    /// default whole: one that gives Exceptions with a single entry loses the four built in.
    /// </summary>
    public int StartingGold = 500;

    /// <summary>What a mode costs that <see cref="Exceptions"/> don't name.</summary>
    public ModePrices UsualPrices = new();

    /// <summary>By a mode's short code, or by a skill word for all its modes.</summary>
    public Dictionary<string, ModePrices> Exceptions = new()
    {
        ["click-wall"] = ModePrices.Owned("Easy", "Medium", "Hard", "Custom"),
        ["flick-spheres"] = ModePrices.Owned("Easy", "Medium", "Hard"),
        ["track-sphere"] = ModePrices.Owned("Easy", "Medium", "Hard"),
        ["zombie"] = new() { Easy = 0, Medium = 0, Hard = 0, Custom = 0 },
    };

    /// <summary>Leaving level n costs entry n, counted from 0.</summary>
    public List<int> UpgradeCosts = [250, 500, 750, 1000, 1250, 1500, 1750, 2000, 2250, 2500];

    public int RerollCost = 50;
    public int DailyGold = 200;
    public ProgressiveFreeGoldTitleData TimedGold = new() { GoldValues = [111, 222, 333], WaitTimes = ["00:02:00", "00:02:00"] };

    /// <summary>
    /// Check wants each offer here exactly once, so a file that gives Rewards has to list them all,
    /// in any order.
    /// </summary>
    public List<AdReward> Rewards =
    [
        new() { Name = Offers.Session, Base = 25, Bonus = 50 },
        new() { Name = Offers.BattleWon, Base = 50, Bonus = 100 },
        new() { Name = Offers.BattleLost, Base = 10, Bonus = 25 },
        new() { Name = Offers.BattleDraw, Base = 25, Bonus = 50 },
        new() { Name = Offers.OpponentSurrendered, Base = 50, Bonus = 100 },
        new() { Name = Offers.InsufficientFunds },
        new() { Name = Offers.ProgressiveGold },
    ];

    /// <summary>Sessions from one interstitial to the next.</summary>
    public int InterstitialFrequency = 10;

    /// <exception cref="FormatException">The message tells the file's owner what is wrong.</exception>
    public static Economy Parse(string json)
    {
        try
        {
            // The JSON text null deserializes to null without an error, hence the throw.
            var economy = JsonSerializer.Deserialize(json, EconomyJson.Default.Economy) ?? throw new JsonException("It is empty.");
            economy.Check();
            return economy;
        }
        catch (JsonException e)
        {
            // Syntax errors, unknown members and broken rules all arrive here, as Require throws a
            // JsonException too. A short price list reads "The title data can't be read:
            // UpgradeCosts must be 10 prices."
            throw new FormatException($"The title data can't be read: {e.Message}", e);
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this, EconomyJson.Default.Economy);

    /// <summary>The prices of a mode, and what a new account has of it.</summary>
    /// <param name="key">Its short code.</param>
    public GameMode Describe(string key)
    {
        // Only the first hyphen splits: "a-b-c" gives the skill "a" and the mode "b-c".
        var words = key.Split('-', 2);
        // The full code wins over the skill word, and that over the usual prices. The first match
        // counts alone; prices are not merged.
        var prices = Exceptions.GetValueOrDefault(key) ?? Exceptions.GetValueOrDefault(words[0]) ?? UsualPrices;
        return new GameMode { Skill = words[0], Mode = words.Length > 1 ? words[1] : "", Versions = prices.ToVersions() };
    }

    private void Check()
    {
        Require(AreAmounts(StartingGold, RerollCost, DailyGold), "StartingGold, RerollCost and DailyGold");
        // UsualPrices joins the exceptions under its own name, to be held to the same rules.
        foreach (var (name, prices) in Exceptions.Append(new(nameof(UsualPrices), UsualPrices)))
        {
            // The serializer's null check doesn't reach into the values of a dictionary, so a null
            // entry is caught here, before the next line uses it.
            Require(prices is not null && AreAmounts(prices.Easy, prices.Medium, prices.Hard, prices.Custom), $"The prices of \"{name}\"");
            // The comparison is exact: "Easy" passes, "easy" doesn't.
            Require(prices!.Free.TrueForAll(free => prices.ToVersions().Exists(version => version.Name == free)), $"Free of \"{name}\"", "be names of difficulties");
        }
        Require(UpgradeCosts.Count == MaxWeaponLevel, nameof(UpgradeCosts), $"be {MaxWeaponLevel} prices");
        Require(AreAmounts([.. UpgradeCosts, .. TimedGold.GoldValues]), "UpgradeCosts and GoldValues");
        // TrueForAll holds for an empty list, so the count is tested as well.
        Require(TimedGold.WaitTimes.Count > 0 && TimedGold.WaitTimes.TrueForAll(IsWait), "WaitTimes", "be one or more times below a day, such as 00:02:00");
        // Sorting both sides makes the order free, yet a missing, doubled or unknown name fails. A
        // null reward fails here too, before the next line reads its amounts.
        Require(Rewards.Select(static reward => reward?.Name).Order().SequenceEqual(Offers.All.Order()), nameof(Rewards), $"name each of {string.Join(", ", Offers.All)} once");
        Require(Rewards.TrueForAll(static reward => AreAmounts(reward.Base, reward.Bonus)), nameof(Rewards));
        Require(InterstitialFrequency >= 1, nameof(InterstitialFrequency), "be 1 or more");
    }

    private static bool AreAmounts(params int[] amounts) => amounts.All(static amount => amount is >= 0 and <= MaxAmount);

    /// <summary>
    /// Zero passes. A bare "2" means two days to TimeSpan and is refused.
    /// </summary>
    private static bool IsWait(string text) =>
        TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var wait) && wait >= TimeSpan.Zero && wait < TimeSpan.FromDays(1);

    /// <summary>
    /// Without a rule of its own, the message states the range that AreAmounts tests.
    /// </summary>
    private static void Require(bool holds, string subject, string? rule = null)
    {
        if (!holds) throw new JsonException($"{subject} must {rule ?? $"lie between 0 and {MaxAmount}"}.");
    }
}

[JsonSourceGenerationOptions(
    GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true, WriteIndented = true,
    RespectNullableAnnotations = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true)]
[JsonSerializable(typeof(Economy))]
internal sealed partial class EconomyJson : JsonSerializerContext;
