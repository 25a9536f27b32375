using System.Globalization;
using System.Text;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>
/// Measures one figure of a session besides its score: a percentage, a count, a rate or seconds. The HUD shows it as
/// measured; score providers and the session's statistics get it times the multiplier.
/// </summary>
public abstract class StatisticProvider : IStatsProvider
{
    [Authored] internal bool _showInHUD;
    [Authored] internal string _displayName = "";
    [Authored] internal StatsUI.StatLocation _hudLocation;
    [Authored] internal int _precision;
    [Authored] internal float _multiplier = 1;
    private StatsUI? _statsUI;

    public event Action? OnUpdate;

    public abstract string Name { get; }
    public bool ShowInHUD => _showInHUD;
    public string StatisticHUDKey => Name;
    public string StatisticDisplayName => string.IsNullOrEmpty(_displayName) ? SplitWords(Name) : _displayName;

    /// <summary>The figure itself.</summary>
    protected abstract float Statistic { get; }

    protected StatsUI StatsUI => _statsUI.IsAlive() ? _statsUI : _statsUI = StatsUI.Require();

    private protected Subscriptions Subscriptions { get; } = new();

    public virtual string GetValueString() => ToText(GetValue());

    public virtual float GetValue() => Statistic * _multiplier;

    public abstract void Initialize(bool addToStatsUI);

    public virtual void Dispose() => Subscriptions.End();

    protected static string ToText(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    protected void InvokeOnUpdate() => OnUpdate?.Invoke();

    /// <summary>Tells listeners and the HUD that the figure may have changed.</summary>
    protected void UpdateHUD()
    {
        InvokeOnUpdate();
        if (_showInHUD) StatsUI.UpdateStat(Name, Statistic, instantUpdate: false);
    }

    /// <summary>Gives a shown statistic its place on the HUD.</summary>
    protected void AddToStatsUI(StatsUiSettings.StatistickType type, StatsUiSettings.ProcentileType percentile = StatsUiSettings.ProcentileType.None) =>
        AddToStatsUI(new StatsUiSettings(StatisticDisplayName, Name, 0, _precision, type, percentile));

    protected void AddToStatsUI(StatsUiSettings.StatistickType type, StatsUiSettings.TimeUnitType unit) =>
        AddToStatsUI(new StatsUiSettings(StatisticDisplayName, Name, 0, _precision, type, unit));

    protected void AddToStatsUI(StatsUiSettings settings)
    {
        if (_showInHUD) StatsUI.AddStat(settings, _hudLocation);
    }

    /// <summary>"avgKillTime" reads Avg Kill Time.</summary>
    private static string SplitWords(string name)
    {
        var words = new StringBuilder();
        foreach (var letter in name)
        {
            if (words.Length > 0 && char.IsUpper(letter) && !char.IsUpper(words[^1])) words.Append(' ');
            words.Append(words.Length == 0 ? char.ToUpperInvariant(letter) : letter);
        }
        return words.ToString();
    }
}
