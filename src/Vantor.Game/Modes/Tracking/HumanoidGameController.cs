/*
 * Lends people out of a pool to the modes built on it and takes back the killed. A derived mode
 * calls FillPool before its first TakeHumanoid, brings the person to life itself, and hands it to
 * ReturnKilled after its death. The pool is released when the mode is destroyed.
 */
using Vantor.Agents;
using Vantor.Session;
using Vantor.Targets;
using HumanoidPool = Vantor.Foundation.GenericObjectPool.ObjectPool<Vantor.Agents.TrackingHumanoid>;

namespace Vantor.Modes;

/// <summary>Base of the modes whose targets are pooled, strafing people.</summary>
public abstract class HumanoidGameController : ModeController
{
    [Authored] internal TrackingHumanoid _humanoidPrefab = null!;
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
        json.WriteAccuracy(_statsTracker, withCritical: true);
    }

    protected void FillPool(int capacity) => _humanoidPool = HumanoidPool.GetPool(_humanoidPrefab, refillCount: 1, capacity);

    /// <summary>One that is not yet active.</summary>
    protected TrackingHumanoid TakeHumanoid(Vector3 position)
    {
        var humanoid = _humanoidPool!.Get(position);
        // A pooled person may still face the way it did in its last life.
        humanoid.Transform.Rotation = Quaternion.Identity;
        MonitorTracking(humanoid);
        return humanoid;
    }

    /// <summary>Notes how long it lived, and puts it away.</summary>
    protected void ReturnKilled(TrackingHumanoid humanoid)
    {
        // The timer is read before the return, since a pooled person can be handed out again.
        _statsTracker.RegisterTime(StatKeys.AvgKillTime, humanoid.KillTimer.CurrentTime);
        _humanoidPool!.Return(humanoid);
    }

    /// <summary>
    /// Does nothing when the player or the indicator is missing.
    /// </summary>
    protected void PointIndicatorAt(Component target) => Player.OrNone()?.View.TargetIndicator.OrNone()?.Target = target.Transform;
}
