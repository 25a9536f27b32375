using Vantor.Records;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Session;

/// <summary>Lists a session's statistics beside their names: those that the mode has chosen, the first seven of them.</summary>
public sealed class StatsPanelContainer : Component
{
    private const int MaxStats = 7, FewStats = 4;

    [Authored] internal StatsHolder _statsHolderTemplate = null!; // switched off, below the widget that the others go to
    [Authored] internal StatsHolder? _largeTemplate; // beside it, for modes with few statistics
    [Authored] internal float _maxHeight = float.PositiveInfinity; // of all cells; they are made lower to fit
    [Authored] internal Widget? _comparisonTitle;
    [Authored] internal Widget? _figuresTitle;
    [Authored] internal float _comparisonWidth; // without a comparison, the figures and their title move over by it
    private readonly List<StatsHolder> _statsHolders = [];
    private bool _isWaiting;
    private bool _isHidden;
    private bool _hasValue;
    private bool _hasFew;

    /// <summary>The cells in use.</summary>
    public IReadOnlyList<StatsHolder> StatsHolders => _statsHolders;

    public bool IsWaiting
    {
        get => _isWaiting;
        set
        {
            _isWaiting = value;
            foreach (var holder in _statsHolders) (holder.IsWaiting, holder.HasValue) = (value, !value);
        }
    }

    public bool IsHidden
    {
        get => _isHidden;
        set
        {
            _isHidden = value;
            foreach (var holder in _statsHolders) (holder.UseOverrideIcon, holder.HasValue) = (true, !value);
        }
    }

    public bool HasValue
    {
        get => _hasValue;
        set
        {
            _hasValue = value;
            AllowCurrentValue(value);
        }
    }

    public void AllowCurrentValue(bool isAllowed)
    {
        foreach (var holder in _statsHolders) holder.HasValue = isAllowed;
    }

    /// <summary>Shows the statistics of a session.</summary>
    /// <param name="presets">What the mode says of each statistic, in their fixed order.</param>
    /// <param name="best">The player's best session before it, to compare with.</param>
    public void SetUserStats(MobileUserStats stats, IReadOnlyList<StatsUiSettings> presets, MobileUserStats? best = null)
    {
        InitializeStatsPanel();
        _hasFew = presets.Count(static preset => preset.UseStats) <= FewStats;
        foreach (var preset in presets)
            if (preset.UseStats) SetStats(stats.ValueOf(preset.VariableKey), preset);

        foreach (var holder in _statsHolders)
            if (holder.Get<LayoutRect>() is { } cell && cell.ExtraSize.Y * _statsHolders.Count > _maxHeight) cell.Height = MathF.Floor(_maxHeight / _statsHolders.Count);

        HasValue = stats.score > 0;
        ShowComparisonColumn(HasValue && best is not null);
        var shown = 0;
        for (var i = 0; i < presets.Count && shown < _statsHolders.Count; i++)
            if (presets[i].UseStats) _statsHolders[shown++].Compare(best?.ValueOf(presets[i].VariableKey));
    }

    /// <summary>Empties the list.</summary>
    public void InitializeStatsPanel()
    {
        foreach (var holder in _statsHolders)
        {
            holder.Object.SetActive(false); // it stays until the frame ends
            holder.Object.Destroy();
        }
        _statsHolders.Clear();
    }

    /// <summary>Adds a cell for one statistic, if the mode uses it and there is room.</summary>
    public void SetStats(float value, StatsUiSettings preset)
    {
        if (preset.UseStats && _statsHolders.Count < MaxStats) AddCell(preset.Copy(), value);
    }

    private void ShowComparisonColumn(bool isShown)
    {
        if (!_comparisonTitle.IsAlive()) return;
        _comparisonTitle.Object.SetActive(isShown);
        var shift = new Vector2(isShown ? 0 : _comparisonWidth, 0);
        _figuresTitle.OrNone()?.Rect.Offset = shift;
        foreach (var holder in _statsHolders) holder._figure.OrNone()?.Rect.Offset = shift;
    }

    private void AddCell(StatsUiSettings settings, float value)
    {
        var template = _hasFew && _largeTemplate.IsAlive() ? _largeTemplate : _statsHolderTemplate;
        var holder = template.Copy(template.Object.Parent);
        settings.UseOverrideIcon = true;
        holder.Settings = settings;
        holder.Value = value;
        holder.Object.SetActive(true);
        _statsHolders.Add(holder);
    }
}
