using Vantor.Damage;
using Vantor.Session;
using Vantor.Targets;

namespace Vantor.EndConditions;

/// <summary>Reached when a key goes down.</summary>
public sealed class ButtonPressedCondition : IEndCondition
{
    [Authored] internal Key _key = Key.X;
    private readonly Subscriptions _subscriptions = new();

    public event Action? OnEndConditionReached;

    public bool EndConditionReached { get; private set; }

    public void Initialize()
    {
    }

    public void StartChecking() => _subscriptions.EveryFrame(() =>
    {
        if (!Keyboard.WentDown(_key)) return;
        EndConditionReached = true;
        OnEndConditionReached?.Invoke();
    });

    public void Dispose() => _subscriptions.End();
}

/// <summary>A condition that can show its progress on the HUD. Without a HUD it counts all the same.</summary>
public abstract class HUDDisplayedEndCondition : IEndCondition
{
    [Authored] internal bool _showInHUD = true;
    [Authored] internal StatsUI.StatLocation _hudLocation;
    [Authored] internal string _hudKey = "";
    [Authored] internal string _displayName = "";

    public event Action? OnEndConditionReached;

    public bool EndConditionReached { get; private set; }

    protected StatsUI? StatsUI { get; private set; }

    private protected Subscriptions Subscriptions { get; } = new();

    public virtual void Initialize() => StatsUI = Hud.Find<StatsUI>(UIElementID.StatsUI);

    public virtual void StartChecking()
    {
    }

    public virtual void Dispose() => Subscriptions.End();

    protected void InvokeOnEndConditionReached()
    {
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

/// <summary>Reached by enough kills; every further kill reports it again.</summary>
public sealed class KillCountEndCondition : HUDDisplayedEndCondition
{
    [Authored] internal int _targetKillCount = 20;
    private int _killCount;

    public override void Initialize()
    {
        base.Initialize();
        AddStat(_targetKillCount, StatsUiSettings.StatistickType.Default);
    }

    public override void StartChecking() => Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);

    private void OnHit(DamageInfo hit)
    {
        if (!hit.IsLethal || hit.Target.IsPlayer()) return;
        _killCount++;
        UpdateStat(_targetKillCount - _killCount);
        if (_killCount >= _targetKillCount) InvokeOnEndConditionReached();
    }
}

/// <summary>Reached when the time is up.</summary>
public sealed class TimerEndCondition : HUDDisplayedEndCondition
{
    [Authored] internal float _time = 60;

    public override void Initialize()
    {
        base.Initialize();
        AddStat(_time, StatsUiSettings.StatistickType.Time);
    }

    public override void StartChecking()
    {
        // A clock says 1 for the whole last second, and 0 when it is over.
        var timer = TimerX.Register(_time, InvokeOnEndConditionReached, elapsed => UpdateStat(MathF.Ceiling(MathF.Max(0, _time - elapsed))));
        Subscriptions.AtEnd(timer.Cancel);
    }
}
