/*
 * Runs a timer that kills lengthen, and is met when it runs out. The hit listener begins in
 * Initialize, the timer only in StartCondition.
 */
using Vantor.Damage;
using Vantor.Records;

namespace Vantor.Session;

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
        // Duration is read at each tick because it grows: at 50 seconds, 60 leaves 10, and one
        // kill's bonus of 1 makes it 11.
        _timer = TimerX.Register(_time, InvokeOnConditionMet, elapsed => UpdateTimeLeft(_timer!.Duration - elapsed));
        Subscriptions.AtEnd(_timer.Cancel);
    }

    private void OnHit(DamageInfo hit)
    {
        // Before the timer starts a kill adds nothing.
        if (KillBasedScoreProvider.IsKill(hit)) _timer?.ModifyDuration(_bonusTimePerKill);
    }
}
