using Vantor.Targets;

namespace Vantor.Session;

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
