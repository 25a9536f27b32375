using Vantor.Records;

namespace Vantor.Session;

/// <summary>Base of the statistics that time the player from the last spawn on. A spawn before the player was done starts anew.</summary>
public abstract class SpawnTimedStatisticProvider : StatisticProvider
{
    [Authored] internal StatsUiSettings.TimeUnitType _timeUnitType = StatsUiSettings.TimeUnitType.Millieseconds;
    private float _sumOfReactions;
    private int _reactionCount;
    private double? _spawnTime;

    /// <summary>Seconds.</summary>
    public float LatestReaction { get; private set; }

    protected override float Statistic => _reactionCount == 0 ? 0 : _sumOfReactions / _reactionCount;

    public override void Initialize(bool addToStatsUI)
    {
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => _spawnTime = Time.Now);
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_RELEASED, _ => UpdateHUD());
        Subscriptions.EveryFrame(OnTick);
        AddToStatsUI(StatsUiSettings.StatistickType.Time, _timeUnitType);
    }

    /// <summary>Asked in every frame from a spawn until the answer is yes.</summary>
    protected abstract bool HasReacted();

    private void OnTick()
    {
        if (_spawnTime is not { } spawned || !HasReacted()) return;
        _spawnTime = null;
        LatestReaction = (float)(Time.Now - spawned);
        _sumOfReactions += LatestReaction;
        _reactionCount++;
        UpdateHUD();
    }
}
