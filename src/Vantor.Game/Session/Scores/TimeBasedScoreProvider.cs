/*
 * Drives the score from a timer that session events start and stop. The announced limit is stored
 * first, the end of the start countdown then registers the timer, and every timer update rewrites
 * Score until the end condition cancels it.
 */
namespace Vantor.Session;

/// <summary>The score is time: what has passed since the countdown, or what is left of the announced limit.</summary>
public sealed class TimeBasedScoreProvider : ScoreProvider
{
    [Authored] internal TimeType _timeType;
    private float _time;
    private TimerX? _timer;

    public enum TimeType
    {
        Elapsed,
        Remaining,
    }

    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        Subscriptions.Listen<float>(EventNames.TIME_LIMIT_SET, OnTimeLimitSet);
        Subscriptions.Listen<bool>(EventNames.ON_END_START_COOLDOWN, OnStartCooldownEnded);
        Subscriptions.Listen<bool>(EventNames.ON_END_CONDITION, OnEndCondition);
        // Also cancels the timer when the provider is disposed before any end condition, so that
        // no update reaches it afterwards.
        Subscriptions.AtEnd(() => TimerX.Cancel(_timer));
    }

    private void OnTimeLimitSet(float limit)
    {
        _time = limit;
        if (_timeType == TimeType.Remaining) Score = limit;
        // The HUD entry waits for this event because its start value is the limit when counting
        // down; when counting up, Score is still 0 here.
        AddToStatsUI("Score", Score, _precision);
    }

    private void OnStartCooldownEnded(bool _)
    {
        // Counting up has no end of its own, so only a cancel stops it. Counting down uses the
        // stored limit, which must have been announced by now.
        var duration = _timeType == TimeType.Elapsed ? float.PositiveInfinity : _time;
        _timer = TimerX.Register(duration, Dispose, OnTimerUpdate);
    }

    private void OnEndCondition(bool _) => TimerX.Cancel(_timer);

    private void OnTimerUpdate(float _)
    {
        var seconds = _timeType switch
        {
            TimeType.Elapsed => _timer!.TimeElapsed,
            TimeType.Remaining => _timer!.TimeRemaining,
            _ => throw new ArgumentOutOfRangeException(nameof(_timeType), _timeType, null),
        };
        Score = seconds * _multiplier;
        UpdateScore();
    }
}
