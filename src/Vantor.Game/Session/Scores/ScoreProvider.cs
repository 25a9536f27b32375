using System.Globalization;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Works out the score of one session. A mode's author picks a kind in place of scoring code.</summary>
public abstract class ScoreProvider : IStatsProvider
{
    [Authored] internal int _precision;
    [Authored] internal float _multiplier = 1;
    private bool _ownsHudEntry;
    private bool _isForfeited;

    public event Action? OnUpdate;

    public string Name => StatKeys.Score;
    public StatsUI? StatsUI { get; set; }

    public float Score
    {
        get => _isForfeited ? 1 : field;
        protected set;
    }

    /// <summary>As it is posted, and so as the results show it with or without a connection.</summary>
    internal float WholeScore => MathF.Round(Score);

    private protected Subscriptions Subscriptions { get; } = new();

    public string GetValueString() => ((long)WholeScore).ToString(CultureInfo.InvariantCulture);

    public virtual void Initialize(bool addToStatsUI)
    {
        StatsUI = StatsUI.Require();
        _ownsHudEntry = addToStatsUI;
    }

    public virtual void Dispose() => Subscriptions.End();

    /// <summary>A cheat code was used: the score is 1 from now on.</summary>
    internal void Forfeit()
    {
        _isForfeited = true;
        UpdateScore();
    }

    protected void InvokeHUDUpdate() => OnUpdate?.Invoke();

    /// <summary>Tells listeners and the HUD of the new score.</summary>
    protected void UpdateScore()
    {
        InvokeHUDUpdate();
        if (_ownsHudEntry) StatsUI!.UpdateStat(Name, Score, instantUpdate: false);
    }

    protected void AddToStatsUI(string title, float startValue, int precision, StatsUiSettings.StatistickType type = StatsUiSettings.StatistickType.Default)
    {
        if (!_ownsHudEntry) return;
        var settings = new StatsUiSettings(title, Name, startValue, precision, type, StatsUiSettings.ProcentileType.None);
        StatsUI!.AddStat(settings, StatsUI.StatLocation.LeftCenter);
    }

    /// <summary>Starts a provider this score is made from; it lives as long as the score does and shows nothing itself.</summary>
    private protected T Use<T>(T inner, Action onUpdate) where T : IStatsProvider
    {
        inner.OnUpdate += onUpdate;
        Subscriptions.AtEnd(() =>
        {
            inner.OnUpdate -= onUpdate;
            inner.Dispose();
        });
        inner.Initialize(addToStatsUI: false);
        return inner;
    }
}
