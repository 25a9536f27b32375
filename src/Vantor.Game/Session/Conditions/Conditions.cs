/*
 * Four conditions for a ConditionChecker, waiting for a key, for dead targets, for kills by the
 * surroundings or for a timer. The counting ones put their opening value on the HUD in Initialize,
 * and the two survival ones listen for hits from then on; StartCondition begins the rest once play
 * starts. All listeners and the timer are tied to Subscriptions, so the Shutdown within
 * InvokeOnConditionMet stops the counting the moment a condition is met.
 */
using Vantor.Damage;
using Vantor.Game;

namespace Vantor.Session;

/// <summary>Met when a key goes down.</summary>
public sealed class KeyPressedCondition : ConditionBase
{
    [Authored] internal Key _key = Key.X;

    protected override void StartCondition() => Subscriptions.EveryFrame(() =>
    {
        if (Keyboard.WentDown(_key)) InvokeOnConditionMet();
    });
}

/// <summary>Met when enough targets have died, or enough rounds of them.</summary>
public sealed class KillCountCondition : HUDDisplayedCondition
{
    [Authored] internal int _targetKillCount;
    [Authored] internal bool _includeAutoKilled; // count targets that went by themselves
    [Authored] internal bool _countPerSession; // count only when all that was out is gone
    private int _killCount;

    public override string HUDKey => StatKeys.KillCount;
    public override string DisplayName => "Kill Count";

    public override void Initialize() => AddStat(_targetKillCount, StatsUiSettings.StatistickType.Default);

    protected override void StartCondition()
    {
        if (_countPerSession) Subscriptions.Listen<int>(EventNames.ON_ALL_OBJECTS_RELEASED, _ => Count());
        else Subscriptions.Listen<SceneObject>(EventNames.ON_TARGET_DEATH, OnTargetDeath);
    }

    private void OnTargetDeath(SceneObject target)
    {
        // What decides is whether the target carries the component, not what killed it: a target
        // with AutoKillAfterSeconds counts only if _includeAutoKilled is set.
        if (_includeAutoKilled || !target.TryGet<AutoKillAfterSeconds>(out _)) Count();
    }

    private void Count()
    {
        // The HUD shows what is left: with a target of 3 the first count shows 2, and the third
        // shows 0 and meets the condition.
        UpdateStat(_targetKillCount - ++_killCount);
        if (_killCount >= _targetKillCount) InvokeOnConditionMet();
    }
}

/// <summary>Met when the surroundings have killed enough.</summary>
public sealed class SurvivalKillCountCondition : HUDDisplayedCondition
{
    [Authored] internal int _targetCount;

    public override string HUDKey => StatKeys.SurvivalKillCount;
    public override string DisplayName => "Survival Kill Count";

    public override void Initialize()
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddStat(_targetCount, StatsUiSettings.StatistickType.Default);
    }

    // It counts from its set-up on.
    protected override void StartCondition()
    {
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.IsLethal || hit.EffectType != DamageInfo.DamageEffectType.ENVIRONMENT) return;
        // The authored target is itself the counter, so it holds what is still missing: 2 becomes
        // 1, then 0, which meets the condition.
        UpdateStat(--_targetCount);
        if (_targetCount < 1) InvokeOnConditionMet();
    }
}

/// <summary>Met when the time is up, of which every kill brings more.</summary>
public sealed class SurvivalTimerEndCondition : HUDDisplayedCondition
{
    [Authored] internal float _time = 60;
    [Authored] internal float _bonusTimePerKill = 1; // seconds
    private TimerX? _timer;

    public override string HUDKey => StatKeys.SurvivalTimerEnd;
    public override string DisplayName => "Survival Timer End";

    public override void Initialize()
    {
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddStat(_time, StatsUiSettings.StatistickType.Time);
        Bus.Send(EventNames.TIME_LIMIT_SET, _time);
    }

    protected override void StartCondition()
    {
        // Reads Duration from the timer at each tick because kills lengthen it: at 59.2 of 60
        // seconds it shows 1, after a bonus second 2.
        _timer = TimerX.Register(_time, InvokeOnConditionMet, elapsed => UpdateStat(MathF.Ceiling(_timer!.Duration - elapsed)));
        Subscriptions.AtEnd(_timer.Cancel);
    }

    private void OnHit(DamageInfo hit)
    {
        // The timer exists only from StartCondition on, so a kill before that adds no time.
        if (KillBasedScoreProvider.IsKill(hit)) _timer?.ModifyDuration(_bonusTimePerKill);
    }
}
