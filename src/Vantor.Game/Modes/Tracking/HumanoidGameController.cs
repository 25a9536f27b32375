using Vantor.Agents;
using Vantor.Session;
using Vantor.Targets;
using HumanoidPool = Vantor.Foundation.GenericObjectPool.ObjectPool<Vantor.Agents.TrackingHumanoid>;

namespace Vantor.Modes;

/// <summary>Base of the modes whose targets are pooled, strafing people: it times how the player copes with their turns.</summary>
public abstract class HumanoidGameController : GameController
{
    [Authored] internal TrackingHumanoid _humanoidPrefab = null!;
    private readonly HashSet<TrackingHumanoid> _monitored = [];
    private HumanoidPool? _humanoidPool;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HumanoidPool.ReleasePool(_humanoidPool);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.Key(StatKeys.Accuracy).Value(_statsTracker.OverallAccuracy);
        json.Key(StatKeys.CriticalAccuracy).Value(_statsTracker.CriticalHitAccuracy);
    }

    protected void FillPool(int capacity) => _humanoidPool = HumanoidPool.GetPool(_humanoidPrefab, refillCount: 1, capacity);

    /// <summary>One that is not yet active.</summary>
    protected TrackingHumanoid TakeHumanoid(Vector3 position)
    {
        var humanoid = _humanoidPool!.Get(position);
        humanoid.Transform.Rotation = Quaternion.Identity;
        if (_monitored.Add(humanoid) && humanoid.TryGet<TargetTrackingMonitor>(out var monitor))
        {
            monitor.OnTrackingReacted.Add(OnReactToTrackingLost);
            monitor.OnTrackingResumed.Add(OnTrackingResumed);
        }
        return humanoid;
    }

    /// <summary>Notes how long it lived, and puts it away.</summary>
    protected void ReturnKilled(TrackingHumanoid humanoid)
    {
        _statsTracker.RegisterTime(StatKeys.AvgKillTime, humanoid.KillTimer.CurrentTime);
        _humanoidPool!.Return(humanoid);
    }

    protected void PointIndicatorAt(Component target) => Player.OrNone()?.View.TargetIndicator.OrNone()?.Target = target.Transform;

    protected void Show(string key, float? value, StatsUI.StatPosition position = StatsUI.StatPosition.Total) =>
        StatsUI.OrNone()?.UpdateStat(key, value, position);

    private void OnReactToTrackingLost(float seconds) => _statsTracker.RegisterTime(StatKeys.AvgReactionTime, seconds);

    private void OnTrackingResumed(float seconds) => _statsTracker.RegisterTime(StatKeys.AvgCorrectionTime, seconds);
}
