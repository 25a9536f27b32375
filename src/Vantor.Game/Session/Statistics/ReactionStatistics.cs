using Vantor.Player;
using Vantor.Targets;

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

/// <summary>From a spawn to the first movement of the view.</summary>
public sealed class ReactionTimeStatisticProvider : SpawnTimedStatisticProvider
{
    [Authored] internal float _reactionTolerance = 0.3f; // of the input's strength

    public override string Name => StatKeys.AvgReactionTime;

    protected override bool HasReacted()
    {
        var input = InputMaster.Instance;
        return input.GetInputDirection(input.GetLookSource()).Length() > _reactionTolerance;
    }
}

/// <summary>From a spawn until the view rests on a target of the active one's kind.</summary>
public sealed class TimeToTargetStatisticProvider : SpawnTimedStatisticProvider
{
    private ActiveTargetDetector? _activeTargetDetector;
    private Transform? _cameraTransform;

    public override string Name => StatKeys.AvgTimeToTarget;

    public override void Initialize(bool addToStatsUI)
    {
        if (!Camera.Main.IsAlive()) throw new InvalidOperationException($"Couldn't find main camera, {GetType().Name}");
        _cameraTransform = Camera.Main.Transform;
        _activeTargetDetector = Scenes.Find<ActiveTargetDetector>();
        base.Initialize(addToStatsUI);
    }

    protected override bool HasReacted()
    {
        if (!_activeTargetDetector.IsAlive() || !_cameraTransform.IsAlive() || _activeTargetDetector.CurrentTarget is not { } target) return false;
        return Physics.Raycast(_cameraTransform.Position, _cameraTransform.Forward, out _, float.MaxValue, 1 << target.Owner.Object.Layer);
    }
}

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
