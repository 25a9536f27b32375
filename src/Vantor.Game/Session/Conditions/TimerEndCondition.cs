/*
 * Announces a fixed time limit on the bus and the HUD, then is met when a timer of that length
 * ends.
 */
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Modes;

/// <summary>Met when the time is up, which scores may go by.</summary>
public sealed class TimerEndCondition : HUDDisplayedCondition
{
    [Authored] internal float _time = 60;

    public override string HUDKey => StatKeys.TimerEnd;
    public override string DisplayName => "Timer End";

    public override void Initialize()
    {
        AddStat(_time, StatsUiSettings.StatistickType.Time);
        Bus.Send(EventNames.TIME_LIMIT_SET, _time);
    }

    protected override void StartCondition()
    {
        var timer = TimerX.Register(_time, InvokeOnConditionMet, elapsed => UpdateTimeLeft(_time - elapsed));
        // Stopping the condition early cancels the timer, so it can't be met afterwards.
        Subscriptions.AtEnd(timer.Cancel);
    }
}
