/*
 * End conditions for an EndConditionChecker: a key press, a number of kills and a time limit.
 * Initialize shows the opening value where there is one, StartChecking begins listening or timing,
 * and Dispose ends both. Being reached does not end the subscriptions, so the key and kill
 * conditions go on reporting until they are disposed of.
 */
using Vantor.Damage;
using Vantor.Records;
using Vantor.Session;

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

/// <summary>Reached by enough kills; every further kill reports it again.</summary>
public sealed class KillCountEndCondition : HUDDisplayedEndCondition
{
    [Authored] internal int _targetKillCount = 20;
    private int _killCount;

    public override void Initialize()
    {
        // The base looks up the HUD, so it has to run before AddStat, which shows nothing without
        // it.
        base.Initialize();
        AddStat(_targetKillCount, StatsUiSettings.StatistickType.Default);
    }

    public override void StartChecking() => Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);

    private void OnHit(DamageInfo hit)
    {
        // The player's own death is a lethal hit too, but is no kill.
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

    /// <summary>
    /// Time left is held at 0 or above before rounding up: at 59.2 of 60 seconds it shows 1, at
    /// 60.1 it shows 0.
    /// </summary>
    public override void StartChecking()
    {
        // A clock says 1 for the whole last second, and 0 when it is over.
        var timer = TimerX.Register(_time, InvokeOnEndConditionReached, elapsed => UpdateStat(MathF.Ceiling(MathF.Max(0, _time - elapsed))));
        // Ties the timer to the subscriptions, so disposing of the condition early also cancels
        // it.
        Subscriptions.AtEnd(timer.Cancel);
    }
}
