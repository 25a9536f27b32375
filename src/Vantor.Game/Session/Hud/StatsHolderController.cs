/*
 * Hands calls and reads to one StatsHolderView and keeps no copy, so key, title and value follow
 * whichever settings that view was last given.
 */
using Vantor.Records;

namespace Vantor.Session;

/// <summary>A cell of the HUD, as its panel and the battle's HUD talk to it.</summary>
public sealed class StatsHolderController : Component
{
    [Authored] internal StatsHolderView _statsSettings = null!;

    public StatsUiSettings StatSettings => _statsSettings.StatsSettings;
    /// <summary>
    /// Lags behind a pushed value while the view still animates its change, and is -1 once a
    /// missing value is applied.
    /// </summary>
    public float Value => StatSettings.Value;
    public string Key => StatSettings.VariableKey;
    public string Title => StatSettings.Title;
    public LocalizedString? StringRef => StatSettings.StringRef;

    public void UpdateStat(float? value, bool instantUpdate, bool updateView) => _statsSettings.UpdateStat(value, instantUpdate, updateView);

    public void UpdateStat(StatsUiSettings settings) => _statsSettings.InitializeSettings(settings);

    protected override void Validate() => _statsSettings = StatsHolderView.For(this, _statsSettings);
}
