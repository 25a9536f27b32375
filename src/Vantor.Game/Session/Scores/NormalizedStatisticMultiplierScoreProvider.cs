/*
 * Makes a score from two statistics that are started as hidden inputs and end with it. A change in
 * either one runs OnInputChanged, which reads both again.
 */
using Vantor.Records;

namespace Vantor.Session;

/// <summary>The geometric mean of two statistics.</summary>
public sealed class NormalizedStatisticMultiplierScoreProvider : ScoreProvider
{
    [Authored] internal BaseStatistic _statisticA;
    [Authored] internal float _statisticAMultiplier = 1;
    [Authored] internal BaseStatistic _statisticB;
    [Authored] internal float _statisticBMultiplier = 1;
    [Authored] internal StatsUiSettings.StatistickType _statisticType;
    private StatisticProvider? _statisticAProvider;
    private StatisticProvider? _statisticBProvider;

    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        AddToStatsUI("Score", 0, _precision, _statisticType);
        // Both providers must exist before the first Use, since the shared callback reads the two
        // of them.
        _statisticAProvider = _statisticA.CreateProvider();
        _statisticBProvider = _statisticB.CreateProvider();
        Use(_statisticAProvider, OnInputChanged);
        Use(_statisticBProvider, OnInputChanged);
    }

    private void OnInputChanged()
    {
        // Values of 90 and 20 with B's multiplier at 2 give sqrt(90 * 40) = 60. _multiplier acts
        // after the root, so doubling it doubles the score.
        Score = MathF.Sqrt(_statisticAProvider!.GetValue() * _statisticAMultiplier * _statisticBProvider!.GetValue() * _statisticBMultiplier) * _multiplier;
        UpdateScore();
    }
}
