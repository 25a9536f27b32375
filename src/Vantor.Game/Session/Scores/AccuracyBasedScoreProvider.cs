/*
 * Joins the score of one inner provider and the value of one statistic into a single score.
 * Initialize creates both inputs and starts them through Use, which hooks OnInputChanged to each.
 * When either reports a change, the mean is worked out afresh from both current values and
 * UpdateScore passes it on.
 */
namespace Vantor.Session;

/// <summary>The geometric mean of a score and a statistic, so that neither speed nor care wins alone.</summary>
public sealed class AccuracyBasedScoreProvider : ScoreProvider
{
    [Authored] internal BaseScoreSystem _scoreSystem;
    [Authored] internal float _scoreMultiplier = 1;
    [Authored] internal BaseStatistic _statistic;
    [Authored] internal float _statisticMultiplier = 1;
    private ScoreProvider? _scoreProvider;
    private StatisticProvider? _statisticProvider;

    public enum BaseScoreSystem
    {
        Kills,
        Damage,
        Target,
        TimeToKill,
        Statistic,
    }

    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        AddToStatsUI("Score", 0, _precision);
        // Both fields are filled before either input is started, because OnInputChanged reads both
        // and may be called as soon as the first one runs.
        _scoreProvider = GetScoreSystem(_scoreSystem);
        _statisticProvider = _statistic.CreateProvider();
        Use(_scoreProvider, OnInputChanged);
        Use(_statisticProvider, OnInputChanged);
    }

    private static ScoreProvider GetScoreSystem(BaseScoreSystem system) => system switch
    {
        BaseScoreSystem.Kills => new KillBasedScoreProvider(),
        BaseScoreSystem.Damage => new DamageBasedScoreProvider(),
        BaseScoreSystem.Target => new TargetBasedScoreProvider(),
        BaseScoreSystem.TimeToKill => new TimeToKillBasedScoreProvider(),
        BaseScoreSystem.Statistic => new StatisticBasedScoreProvider(),
        _ => throw new ArgumentOutOfRangeException(nameof(system), system, null),
    };

    private void OnInputChanged()
    {
        // With all multipliers at 1, a score of 100 and a statistic of 64 give sqrt(6400) = 80; a
        // zero on either side makes the result 0.
        Score = MathF.Sqrt(_scoreProvider!.Score * _scoreMultiplier * _statisticProvider!.GetValue() * _statisticMultiplier) * _multiplier;
        UpdateScore();
    }
}
