/*
 * Lets an author name a statistic by an enum value, which CreateProvider turns into the provider
 * that measures it. The composite scores call it while they initialise and then start the result
 * through Use.
 */
namespace Vantor.Session;

/// <summary>The statistics a score can be made from.</summary>
public enum BaseStatistic
{
    /// <summary>
    /// As the first member this has the value 0, so a BaseStatistic field that nobody sets means
    /// Accuracy.
    /// </summary>
    Accuracy,
    CriticalAccuracy,
    FirstShotAccuracy,
    FirstShotOvershoot,
    FirstShotUndershoot,
    Overshoot,
    Undershoot,
    TimeToKill,
    DamagePerSecond,
    DamageTaken,
    KillsPerSecond,
    KillRatio,
    TotalKills,
    ReactionTime,
    TimeToTarget,
    TrackReactivityTime,
}

/// <summary>
/// Holds the one mapping from enum to provider; a new member of BaseStatistic needs an arm here as
/// well.
/// </summary>
internal static class BaseStatistics
{
    /// <summary>
    /// Each call makes a new provider that hasn't been initialised, so two scores built on the same
    /// statistic count separately and the caller has to start and dispose its own. A value without
    /// an arm throws.
    /// </summary>
    public static StatisticProvider CreateProvider(this BaseStatistic statistic) => statistic switch
    {
        BaseStatistic.Accuracy => new AverageAccuracyStatisticProvider(),
        BaseStatistic.CriticalAccuracy => new AverageCriticalAccuracyStatisticProvider(),
        BaseStatistic.FirstShotAccuracy => new FirstShotAccuracyStatisticProvider(),
        BaseStatistic.FirstShotOvershoot => new FirstShotOvershootStatisticProvider(),
        BaseStatistic.FirstShotUndershoot => new FirstShotUndershootStatisticProvider(),
        BaseStatistic.Overshoot => new OverShootStatisticProvider(),
        BaseStatistic.Undershoot => new UnderShootStatisticProvider(),
        BaseStatistic.TimeToKill => new AverageTimeToKillStatisticProvider(),
        BaseStatistic.DamagePerSecond => new DamagePerSecondStatisticProvider(),
        BaseStatistic.DamageTaken => new DamageTakenStatisticProvider(),
        BaseStatistic.KillsPerSecond => new KillPerSecondStatisticProvider(),
        BaseStatistic.KillRatio => new KillRatioStatisticProvider(),
        BaseStatistic.TotalKills => new TotalKillsStatisticProvider(),
        BaseStatistic.ReactionTime => new ReactionTimeStatisticProvider(),
        BaseStatistic.TimeToTarget => new TimeToTargetStatisticProvider(),
        BaseStatistic.TrackReactivityTime => new TrackReactivityTimeStatisticProvider(),
        _ => throw new ArgumentOutOfRangeException(nameof(statistic), statistic, null),
    };
}
