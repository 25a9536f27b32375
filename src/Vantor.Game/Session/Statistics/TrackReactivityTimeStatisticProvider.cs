using Vantor.Records;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>How fast the player notices that a tracked target has turned, plus how long it takes to be back on it.</summary>
public sealed class TrackReactivityTimeStatisticProvider : StatisticProvider
{
    public const string AVG_REACTION_TIME = StatKeys.AvgReactionTime;
    public const string AVG_CORRECTION_TIME = StatKeys.AvgCorrectionTime;

    [Authored] internal StatsUiSettings.TimeUnitType _timeUnitType = StatsUiSettings.TimeUnitType.Millieseconds;
    private readonly StatsTracker _statsTracker = new();
    private readonly HashSet<TargetTrackingMonitor> _monitors = [];
    private ActiveTargetDetector? _activeTargetDetector;

    public override string Name => StatKeys.AvgTrackReactivityTime;
    protected override float Statistic => _statsTracker.GetAverageTimeFor(AVG_REACTION_TIME) + _statsTracker.GetAverageTimeFor(AVG_CORRECTION_TIME);

    public override void Initialize(bool addToStatsUI)
    {
        _activeTargetDetector = Scenes.Find<ActiveTargetDetector>();
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_SPAWNED, OnSpawn);
        AddToStatsUI(StatsUiSettings.StatistickType.Time, _timeUnitType);
    }

    // By the end of the frame the new target has registered itself.
    private void OnSpawn(int _) => _activeTargetDetector.OrNone()?.InvokeEndOfFrame(SubscribeLatestTarget);

    private void SubscribeLatestTarget()
    {
        var targets = _activeTargetDetector!.Targets;
        // A pooled target comes back with the same monitor.
        if (targets.Count == 0 || targets[^1].Owner.Get<TargetTrackingMonitor>() is not { } monitor || !_monitors.Add(monitor)) return;
        monitor.OnTrackingReacted.Add(OnReactToTrackingLost);
        monitor.OnTrackingResumed.Add(OnTrackingResumed);
        Subscriptions.AtEnd(() =>
        {
            monitor.OnTrackingReacted.Remove(OnReactToTrackingLost);
            monitor.OnTrackingResumed.Remove(OnTrackingResumed);
        });
    }

    private void OnReactToTrackingLost(float seconds) => Register(AVG_REACTION_TIME, seconds);

    private void OnTrackingResumed(float seconds) => Register(AVG_CORRECTION_TIME, seconds);

    private void Register(string tag, float seconds)
    {
        _statsTracker.RegisterTime(tag, seconds);
        UpdateHUD();
    }
}
