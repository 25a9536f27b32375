/*
 * Base for end conditions with a HUD entry, which holds the HUD lookup, the reached flag and the
 * subscriptions. A derived condition calls the base Initialize, adds its stat, updates it while
 * checking and reports through InvokeOnEndConditionReached.
 */
using Vantor.Records;
using Vantor.Session;

namespace Vantor.EndConditions;

/// <summary>A condition that can show its progress on the HUD. Without a HUD it counts all the same.</summary>
public abstract class HUDDisplayedEndCondition : IEndCondition
{
    [Authored] internal bool _showInHUD = true;
    [Authored] internal StatsUI.StatLocation _hudLocation;
    [Authored] internal string _hudKey = "";
    [Authored] internal string _displayName = "";

    public event Action? OnEndConditionReached;

    public bool EndConditionReached { get; private set; }

    /// <summary>
    /// Looked up once, in Initialize; AddStat and UpdateStat do nothing while it is null or no
    /// longer alive.
    /// </summary>
    protected StatsUI? StatsUI { get; private set; }

    private protected Subscriptions Subscriptions { get; } = new();

    public virtual void Initialize() => StatsUI = Hud.Find<StatsUI>(UIElementID.StatsUI);

    public virtual void StartChecking()
    {
    }

    public virtual void Dispose() => Subscriptions.End();

    protected void InvokeOnEndConditionReached()
    {
        // Set before the event, since EndConditionChecker counts these flags while handling it.
        // The subscriptions stay open, so a derived condition may report again.
        EndConditionReached = true;
        OnEndConditionReached?.Invoke();
    }

    protected void AddStat(float value, StatsUiSettings.StatistickType type)
    {
        if (!_showInHUD || !StatsUI.IsAlive()) return;
        StatsUI.AddStat(new StatsUiSettings(_displayName, _hudKey, value, 0, type, StatsUiSettings.ProcentileType.None), _hudLocation);
    }

    protected void UpdateStat(float value)
    {
        if (_showInHUD && StatsUI.IsAlive()) StatsUI.UpdateStat(_hudKey, value, instantUpdate: false);
    }
}
