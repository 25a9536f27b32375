/*
 * Builds scores out of other providers instead of listening to game events directly. Each class
 * first calls the base Initialize, then adds its HUD entry, creates its inputs and starts them
 * through Use. From then on an input's update runs the class's callback, which computes Score from
 * the current values and calls UpdateScore to tell listeners and the HUD. The inputs show nothing
 * themselves and are disposed together with the score.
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
        // Comes after the base call, which records whether this score has a HUD entry; before it,
        // nothing would be added.
        AddToStatsUI("Score", 0, _precision);
        _statisticProvider = Use(_statistic.CreateProvider(), OnStatisticChanged);
    }

    private void OnStatisticChanged()
    {
        // Replaces the score instead of adding to it, so it falls when the statistic falls.
        Score = _statisticProvider!.GetValue() * _multiplier;
        UpdateScore();
    }
}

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
        // The inputs are stored before either is started, so the callback finds both even if the
        // first reports at once.
        _scoreProvider = GetScoreSystem(_scoreSystem);
        _statisticProvider = _statistic.CreateProvider();
        Use(_scoreProvider, OnInputChanged);
        Use(_statisticProvider, OnInputChanged);
    }

    /// <summary>
    /// The inner score is made in code and keeps its default multiplier of 1; _scoreMultiplier is
    /// what weighs it.
    /// </summary>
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
        // A score of 50 and a statistic of 80 with a _statisticMultiplier of 0.5 give sqrt(50 *
        // 40), about 44.7.
        Score = MathF.Sqrt(_scoreProvider!.Score * _scoreMultiplier * _statisticProvider!.GetValue() * _statisticMultiplier) * _multiplier;
        UpdateScore();
    }
}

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
        // Choosing the same statistic twice still makes two providers, each with its own counts
        // and subscriptions.
        _statisticAProvider = _statisticA.CreateProvider();
        _statisticBProvider = _statisticB.CreateProvider();
        Use(_statisticAProvider, OnInputChanged);
        Use(_statisticBProvider, OnInputChanged);
    }

    private void OnInputChanged()
    {
        // The input multipliers are under the root: raising one from 1 to 4 only doubles the
        // score, while _multiplier at 4 makes it four times as large.
        Score = MathF.Sqrt(_statisticAProvider!.GetValue() * _statisticAMultiplier * _statisticBProvider!.GetValue() * _statisticBMultiplier) * _multiplier;
        UpdateScore();
    }
}
