/*
 * Passes one statistic on as the score: Use starts the statistic's provider without a HUD entry of
 * its own, and each update from it sets Score to its value times the multiplier.
 */
namespace Vantor.Session;

/// <summary>The score is one statistic.</summary>
public sealed class StatisticBasedScoreProvider : ScoreProvider
{
    [Authored] internal BaseStatistic _statistic;
    private StatisticProvider? _statisticProvider;

    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        AddToStatsUI("Score", 0, _precision);
        _statisticProvider = Use(_statistic.CreateProvider(), OnStatisticChanged);
    }

    private void OnStatisticChanged()
    {
        Score = _statisticProvider!.GetValue() * _multiplier;
        UpdateScore();
    }
}
