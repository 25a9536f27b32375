using System.Globalization;

namespace Vantor.Services;

/// <summary>What is the same for every player: the economy, applied to the game's modes.</summary>
public sealed class TitleData
{
    private readonly Dictionary<string, GameMode> _modesByKey;

    /// <param name="economy">Not to be changed afterwards.</param>
    /// <param name="modeKeys">The short code of every mode, in the order of the presets.</param>
    public TitleData(Economy economy, IEnumerable<string> modeKeys)
    {
        Economy = economy;
        List<GameMode> modes = [.. modeKeys.Select(economy.Describe)];
        Modes = modes;
        _modesByKey = modes.ToDictionary(static mode => mode.GetKey());
        Values = new Dictionary<string, string>
        {
            [DataKeys.ModePrices] = Wire.Write(modes),
            [DataKeys.UpgradeCosts] = Wire.Write(modes.ConvertAll(mode => new WeaponUpgradeCost { LevelName = mode.GetKey(), UpgradeCosts = economy.UpgradeCosts })),
            [DataKeys.RerollCost] = economy.RerollCost.ToString(CultureInfo.InvariantCulture),
            [DataKeys.AdRewards] = Wire.Write(economy.Rewards),
            [DataKeys.InterstitialFrequency] = economy.InterstitialFrequency.ToString(CultureInfo.InvariantCulture),
            [DataKeys.ProgressiveGold] = Wire.Write(economy.TimedGold),
            [DataKeys.DailyGold] = economy.DailyGold.ToString(CultureInfo.InvariantCulture),
        };
    }

    public Economy Economy { get; }
    public IReadOnlyList<GameMode> Modes { get; }

    /// <summary>As clients read it.</summary>
    public IReadOnlyDictionary<string, string> Values { get; }

    public GameMode? FindMode(string? key) => _modesByKey.GetValueOrDefault(key ?? "");
}
