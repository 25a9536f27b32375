using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>
/// The statistics of a running session in four cells. A statistic is registered once, by its key, in one of them; values
/// are then pushed by key. Changes of the left centre cell are animated, so it takes only the newest value of a frame.
/// </summary>
public sealed class StatsUI : Component
{
    public const bool USE_HUD_V2 = true;

    [Authored] internal List<Transform> _deprecatedComponents = []; // of the earlier layout
    [Authored] internal Transform? _displayV2Parent; // root of the earlier layout
    [Authored] internal Transform? _displayV3Parent; // root of the four cells
    [Authored] internal StatsHolderController _mainCenterStat = null!;
    [Authored] internal StatsHolderController _leftCenterStat = null!;
    [Authored] internal StatsHolderController _rightCenterStat = null!;
    [Authored] internal StatsHolderController _leftSideStat = null!;
    [Authored] internal LayoutRect? _panel;
    [Authored] internal float _opacityBeforeReveal = 1;
    [Authored] internal float _revealTime = 0.16f;
    private readonly HashSet<string> _registeredStats = [];
    private readonly bool[] _isUsed = new bool[(int)StatLocation.LeftSide + 1];
    private QueueStat? _queued;
    private float _revealed; // 0 to 1
    private bool _isRevealed;
    private bool _hasEnded;
    private int _viewState;

    public enum StatLocation
    {
        MainCenter,
        LeftCenter,
        RightCenter,
        LeftSide,
    }

    /// <summary>The places of the earlier layout.</summary>
    public enum StatPosition
    {
        Total,
        Center,
        Latest,
        Both,
    }

    /// <summary>Shows new values at once.</summary>
    public bool SkipUiAnimations { get; set; }

    public StatsHolderController MainCenterStat => _mainCenterStat;
    public StatsHolderController LeftCenterStat => _leftCenterStat;
    public StatsHolderController RightCenterStat => _rightCenterStat;
    public StatsHolderController LeftSideStat => _leftSideStat;

    /// <summary>The scene's panel, for those who can't do without one.</summary>
    internal static StatsUI Require() => Hud.Find<StatsUI>(UIElementID.StatsUI)
        ?? throw new InvalidOperationException("There is no StatsUI in the scene.");

    /// <summary>Changes over to the four cells, all empty.</summary>
    public void Initialize()
    {
        if (_displayV2Parent.IsAlive()) _displayV2Parent.Object.SetActive(false);
        if (_displayV3Parent.IsAlive()) _displayV3Parent.Object.SetActive(true);
        ClearAllStats();
    }

    public void RemoveHudComponents() => EarlierLayout.Remove(_deprecatedComponents);

    /// <summary>Gives the statistic a cell. The first registration of a key stands; an assessment has no left side.</summary>
    public void AddStat(StatsUiSettings settings, StatLocation position)
    {
        if (_registeredStats.Contains(settings.VariableKey)) return;
        if (position == StatLocation.LeftSide && SingletonParameters.Level.game_mode.StartsWith("as-", StringComparison.OrdinalIgnoreCase)) return;

        var cell = CellAt(position);
        _isUsed[(int)position] = true;
        ApplyVisibility(position);
        cell.UpdateStat(settings);
        _registeredStats.Add(settings.VariableKey);
    }

    /// <summary>The earlier layout's places have no cells: what is registered for them does not show.</summary>
    public void AddStat(StatsUiSettings settings, StatPosition position)
    {
    }

    /// <summary>Pushes a value by a place of the earlier layout. Totals show; the latest change has no cell of its own.</summary>
    public void UpdateStat(string key, float? value, StatPosition position, int scoreSign = 0)
    {
        if (position != StatPosition.Latest) UpdateStat(key, value, instantUpdate: false);
    }

    /// <summary>Pushes a value; none clears the number.</summary>
    /// <param name="instantUpdate">Don't wait for the newest value of the frame.</param>
    public void UpdateStat(string key, float? value, bool instantUpdate)
    {
        if (!_registeredStats.Contains(key)) return;
        if (_hasEnded)
            SendToCell(key, value, isInstant: true);
        else if (instantUpdate)
            SendToCell(key, value, SkipUiAnimations);
        else if (IsShownAt(StatLocation.LeftCenter, key))
            _queued = new QueueStat(key, value);
        else
            SendToCell(key, value, isInstant: true);
    }

    /// <summary>Empties and hides the statistic's cell; its key stays taken.</summary>
    public void RemoveStat(string key)
    {
        for (var position = StatLocation.MainCenter; position <= StatLocation.LeftSide; position++)
            if (IsShownAt(position, key)) Clear(position);
    }

    public void ClearAllStats()
    {
        for (var position = StatLocation.MainCenter; position <= StatLocation.LeftSide; position++) Clear(position);
        _registeredStats.Clear();
        _hasEnded = false;
        _queued = null;
    }

    /// <summary>Brings the panel forward: play is about to begin.</summary>
    public void Reveal() => _isRevealed = true;

    protected override void OnCreated()
    {
        Bus.Listen<int>(EventNames.ON_BEFORE_GAME_START, this, _ => Reveal());
        Bus.Listen<int>(EventNames.ON_END_GAME, this, _ => OnEndGame());
        ShowRevealed(0);
    }

    protected override void OnEnabled()
    {
        if (!_isRevealed) return;
        ShowRevealed(1);
        SendQueued(isInstant: true);
    }

    protected override void OnUpdate()
    {
        SendQueued(SkipUiAnimations);
        if (_isRevealed && _revealed < 1) ShowRevealed(MathF.Min(1, _revealed + Time.Delta / _revealTime));
        var viewState = SettingsUtils.HUDVisibilityState;
        if (viewState == _viewState) return;
        _viewState = viewState;
        for (var position = StatLocation.MainCenter; position <= StatLocation.LeftSide; position++) ApplyVisibility(position);
    }

    // Time may stand still from here on, and an animation with it.
    private void OnEndGame()
    {
        _hasEnded = true;
        SendQueued(isInstant: true);
    }

    private void ShowRevealed(float revealed)
    {
        _revealed = revealed;
        if (_panel.IsAlive()) _panel.Opacity = Maths.Lerp(_opacityBeforeReveal, 1, revealed);
    }

    private StatsHolderController CellAt(StatLocation position) => position switch
    {
        StatLocation.MainCenter => _mainCenterStat,
        StatLocation.LeftCenter => _leftCenterStat,
        StatLocation.RightCenter => _rightCenterStat,
        StatLocation.LeftSide => _leftSideStat,
        _ => throw new ArgumentOutOfRangeException(nameof(position), position, null),
    };

    private bool IsShownAt(StatLocation position, string key) => _isUsed[(int)position] && CellAt(position).Key == key;

    /// <summary>The player may have reduced the HUD to its main figure.</summary>
    private void ApplyVisibility(StatLocation position)
    {
        var isWanted = position == StatLocation.MainCenter || _viewState is not (1 or 2);
        CellAt(position).Object.SetActive(isWanted && _isUsed[(int)position]);
    }

    private void Clear(StatLocation position)
    {
        CellAt(position).UpdateStat(null, instantUpdate: true, updateView: false);
        _isUsed[(int)position] = false;
        ApplyVisibility(position);
    }

    private void SendQueued(bool isInstant)
    {
        if (_queued is not { } queued) return;
        _queued = null;
        SendToCell(queued.Key, queued.Value, isInstant);
    }

    private void SendToCell(string key, float? value, bool isInstant)
    {
        for (var position = StatLocation.MainCenter; position <= StatLocation.LeftSide; position++)
        {
            if (!IsShownAt(position, key)) continue;
            CellAt(position).UpdateStat(value, isInstant, updateView: false);
            return;
        }
    }

    public readonly record struct QueueStat(string Key, float? Value);
}
