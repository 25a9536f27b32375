/*
 * Counts the player's hits and misses twice: in one total, which is the statistic, and in an entry
 * for the target last reported by the ActiveTargetDetector. Target changes choose the entry, hit
 * and miss events add to it, and both then refresh the HUD. Without a detector the total still
 * counts, but there are no entries per target and no HUD entry.
 */
using Vantor.Damage;
using Vantor.Records;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>The player's hits in percent of the player's shots, over all and for the target last aimed at.</summary>
public sealed class AverageAccuracyStatisticProvider : StatisticProvider
{
    private readonly AccuracyInfo _totalAccuracyInfo = new();
    private readonly Dictionary<ActiveTargetDetector.TargetInfo, AccuracyInfo> _targetInfos = [];
    private readonly List<ISpawner> _spawners = [];
    /// <summary>
    /// Key of the entry that shots are added to; while it is null they count in the total only.
    /// </summary>
    private ActiveTargetDetector.TargetInfo? _latestTargetInfo;

    public override string Name => StatKeys.Accuracy;
    public float TotalAccuracy => _totalAccuracyInfo.Accuracy;
    public float? LatestAccuracy => LatestInfo?.Accuracy;
    protected override float Statistic => TotalAccuracy;

    private AccuracyInfo? LatestInfo => _latestTargetInfo is null ? null : _targetInfos.GetValueOrDefault(_latestTargetInfo);

    public override void Initialize(bool addToStatsUI)
    {
        // Listening starts before the search for the detector, so the early return below leaves
        // the total working.
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        Subscriptions.Listen<MissInfo>(EventNames.ON_MISS, OnMiss);
        var detector = Scenes.Find<ActiveTargetDetector>();
        if (!detector.IsAlive())
        {
            Log.Error("AverageAccuracyStatisticProvider couldn't find ActiveTargetDetector!");
            return;
        }

        detector.OnTargetChanged.Add(DetectorOnTargetChanged);
        // Takes the handler off again when the subscriptions end, so the detector doesn't go on
        // calling a finished provider.
        Subscriptions.AtEnd(() => detector.OnTargetChanged.Remove(DetectorOnTargetChanged));
        if (!ShowInHUD) return;
        AddToStatsUI(StatsUiSettings.StatistickType.Procentile);
        Scenes.FindAll(_spawners);
    }

    private void DetectorOnTargetChanged(ActiveTargetDetector.TargetInfo? target)
    {
        _latestTargetInfo = target;
        // TryAdd leaves an existing entry alone, so a target that is aimed at again goes on from
        // its earlier counts.
        if (target is not null) _targetInfos.TryAdd(target, new AccuracyInfo());
    }

    private void OnHit(DamageInfo hit)
    {
        // The source is tested first, so a hit by the player counts whatever its damage is.
        if (hit.Source.IsPlayer())
        {
            _totalAccuracyInfo.AddShotHit();
            LatestInfo?.AddShotHit();
        }
        else if (hit.Damage < 0)
        {
            _latestTargetInfo = null; // it went by itself
        }
        else
        {
            // Hits by others with damage of 0 or more change no count, so the HUD needs no
            // refresh.
            return;
        }
        UpdateHUD();
    }

    private void OnMiss(MissInfo miss)
    {
        if (!miss.Source.IsPlayer() || IsNothingUp()) return;
        _totalAccuracyInfo.AddShotMissed();
        LatestInfo?.AddShotMissed();
        UpdateHUD();
    }

    /// <summary>In a scene with spawners, shots while no target is up are no misses.</summary>
    private bool IsNothingUp()
    {
        // One living spawner with an active spawn is enough to make a miss count.
        foreach (var spawner in _spawners)
            if (spawner.IsAlive() && spawner.TotalActiveSpawns > 0) return false;
        // An empty list gives false, so without known spawners every miss by the player counts.
        return _spawners.Count > 0;
    }

    public sealed class AccuracyInfo
    {
        private int _shotsHit;
        private int _shotsMissed;

        public int TotalShotsFired => _shotsHit + _shotsMissed;
        /// <summary>
        /// The cast keeps the division from being one of integers: 3 hits and 1 miss give 75, where
        /// 3 / 4 would be cut to 0. Before the first shot it is 0.
        /// </summary>
        public float Accuracy => TotalShotsFired < 1 ? 0 : (float)_shotsHit / TotalShotsFired * 100;

        public void AddShotHit() => _shotsHit++;

        public void AddShotMissed() => _shotsMissed++;
    }
}
