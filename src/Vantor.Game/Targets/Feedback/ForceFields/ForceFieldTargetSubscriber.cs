namespace Vantor.Targets;

/// <summary>Registers a round target with every force field of the scene.</summary>
public class ForceFieldTargetSubscriber : Component
{
    private readonly List<ForceFieldManager> _forceFieldManagers = [];

    protected override void OnEnabled() => SubscribeToAll();

    // Fields that woke after the target are only there by now.
    protected override void OnStarted() => SubscribeToAll();

    protected override void OnDisabled()
    {
        foreach (var manager in _forceFieldManagers)
            if (manager.IsAlive()) manager.UnSubscribe(Transform);
    }

    protected virtual TargetSixPointShape? GetShape() => new(Transform.Scale.X / 2);

    private void SubscribeToAll()
    {
        _forceFieldManagers.Clear();
        Scenes.FindAll(_forceFieldManagers);
        if (_forceFieldManagers.Count == 0 || GetShape() is not { } shape) return;
        foreach (var manager in _forceFieldManagers) manager.Subscribe(Transform, shape);
    }
}

/// <summary>Registers a target with a capsule for a body.</summary>
public sealed class ForceFieldTargetSubscriberDynamicCapsule : ForceFieldTargetSubscriber
{
    [Authored] internal DynamicCapsule? _dynamicCapsule; // none: the one beside it
    [Authored] internal Transform? _headTransform;

    protected override void Validate() => _dynamicCapsule = _dynamicCapsule.OrNone() ?? Get<DynamicCapsule>();

    protected override TargetSixPointShape? GetShape()
    {
        if (!_dynamicCapsule.IsAlive()) return null;
        var center = _dynamicCapsule.Center;
        if (!_headTransform.IsAlive()) return new TargetSixPointShape(_dynamicCapsule.Height, _dynamicCapsule.Radius, center);
        var shape = new TargetSixPointShape(_dynamicCapsule.Height + _headTransform.LocalScale.Y, _dynamicCapsule.Radius, center);
        // The head widens the shape upward only.
        return shape with { Bottom = shape.Bottom + center * 2 };
    }
}
