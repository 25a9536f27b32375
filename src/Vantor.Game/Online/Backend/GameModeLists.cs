using Vantor.Records;
using Vantor.Services;

namespace Vantor.Online;

/// <summary>Turns the backend's lists of modes into those of the records.</summary>
public static class GameModeLists
{
    /// <summary>Of a difficulty that is named twice, the last price holds.</summary>
    public static List<CurrencyExchange> ToPrices(this IEnumerable<GameMode> modes) =>
    [
        .. modes.Select(static mode =>
        {
            var price = new CurrencyExchange { Name = mode.GetKey(), Values = [] };
            foreach (var version in mode.Versions) price.Values[DifficultyOf(version)] = version.Cost;
            return price;
        }),
    ];

    /// <summary>The modes that the presets know and of which something is unlocked, each once.</summary>
    public static List<Utils.GameModeIndexPair> ToUnlockedPairs(this IEnumerable<GameMode> modes, MobileGamePresetsScriptableObject presets)
    {
        // By the whole short code: "track-sphere" is not "track-sphere-2d", and an unknown one is no mode at all.
        var pairs = presets.GetPairsByCode();
        var unlocked = new List<Utils.GameModeIndexPair>();
        foreach (var mode in modes)
        {
            if (!mode.Versions.Exists(static version => version.Unlocked) || !pairs.Remove(mode.GetKey(), out var pair)) continue;
            foreach (var version in mode.Versions) pair.AvailableDifficulties[DifficultyOf(version)] = version.Unlocked;
            unlocked.Add(pair);
        }
        return unlocked;
    }

    private static Utils.Difficulties DifficultyOf(GameModeVersion version) => version.Name.ToUpperInvariant() switch
    {
        "MEDIUM" => Utils.Difficulties.Medium,
        "HARD" => Utils.Difficulties.Hard,
        "CUSTOM" => Utils.Difficulties.Custom,
        _ => Utils.Difficulties.Easy,
    };
}
