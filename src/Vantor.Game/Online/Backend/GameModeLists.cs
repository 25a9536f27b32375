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
        var unlocked = new List<Utils.GameModeIndexPair>();
        foreach (var mode in modes)
        {
            if (!mode.Versions.Exists(static version => version.Unlocked) || presets.FindPair(mode.GetKey()) is not { } pair || unlocked.Contains(pair)) continue;
            foreach (var version in mode.Versions) pair.AvailableDifficulties[DifficultyOf(version)] = version.Unlocked;
            unlocked.Add(pair);
        }
        return unlocked;
    }

    /// <summary>By the whole short code: "track-sphere" is not "track-sphere-2d", and an unknown one is no mode at all.</summary>
    internal static Utils.GameModeIndexPair? FindPair(this MobileGamePresetsScriptableObject presets, string code) =>
        presets.ShortCodes.FirstOrDefault(mode => mode.Code == code).Mode;

    internal static T? FindNamed<T>(string name) where T : struct, Enum =>
        Enum.GetValues<T>().Cast<T?>().FirstOrDefault(value => name.Equals(value.ToString(), StringComparison.OrdinalIgnoreCase));

    private static Utils.Difficulties DifficultyOf(GameModeVersion version) => FindNamed<Utils.Difficulties>(version.Name) ?? Utils.Difficulties.Easy;
}
