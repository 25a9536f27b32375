using Vantor.Records;

namespace Vantor.Session;

/// <summary>One thing a <see cref="ConditionChecker"/> waits for. Meeting it shuts it down, and so it is met at most once.</summary>
public abstract class ConditionBase
{
    public event Action? OnConditionMet;

    public bool ConditionMet { get; private set; }
    public bool HasStarted { get; private set; }

    private protected Subscriptions Subscriptions { get; } = new();

    public virtual void Initialize()
    {
    }

    public virtual void Shutdown() => Subscriptions.End();

    public void StartChecking()
    {
        HasStarted = true;
        StartCondition();
    }

    /// <summary>Also ends what <see cref="Initialize"/> began, of a condition that never started.</summary>
    public void StopChecking() => Shutdown();

    protected abstract void StartCondition();

    protected void InvokeOnConditionMet()
    {
        ConditionMet = true;
        Shutdown();
        OnConditionMet?.Invoke();
    }
}

/// <summary>A condition that can show its progress on the HUD. Without a HUD it counts all the same.</summary>
public abstract class HUDDisplayedCondition : ConditionBase
{
    [Authored] internal bool _showInHUD = true;
    [Authored] internal StatsUI.StatLocation _hudLocation;
    [Authored] internal int _precision;
    private StatsUI? _statsUI;

    public abstract string HUDKey { get; }
    public abstract string DisplayName { get; }

    private StatsUI? StatsUI => _statsUI.IsAlive() ? _statsUI : _statsUI = Hud.Find<StatsUI>(UIElementID.StatsUI);

    protected void AddStat(float value, StatsUiSettings.StatistickType type)
    {
        if (!_showInHUD || StatsUI is not { } hud) return;
        hud.AddStat(new StatsUiSettings(DisplayName, HUDKey, value, _precision, type, StatsUiSettings.ProcentileType.None), _hudLocation);
    }

    protected void UpdateStat(float value)
    {
        if (_showInHUD && StatsUI is { } hud) hud.UpdateStat(HUDKey, value, instantUpdate: false);
    }

    /// <summary>A clock without decimals says 1 for the whole last second, and 0 when it is over.</summary>
    protected void UpdateTimeLeft(float seconds) => UpdateStat(_precision > 0 ? seconds : MathF.Ceiling(seconds));
}
