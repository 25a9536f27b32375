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
    [Authored] internal DynamicCapsule? _dynamicCapsule;
    [Authored] internal Transform? _headTransform;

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

/// <summary>How far a target reaches from its centre.</summary>
public sealed record TargetSixPointShape(
    Vector3 Top, Vector3 Bottom, Vector3 Left, Vector3 Right, Vector3 Front, Vector3 Back, Vector3 CenterOffset = default)
{
    public TargetSixPointShape(float radius) : this(radius * 2, radius, default)
    {
    }

    public TargetSixPointShape(float height, float radius, Vector3 centerOffset) : this(
        new(0, height / 2, 0), new(0, -height / 2, 0), new(-radius, 0, 0), new(radius, 0, 0), new(0, 0, radius), new(0, 0, -radius), centerOffset)
    {
    }

    public TargetSixPointShape(Vector3 top, Vector3 bottom, float radius) : this(
        top, bottom, new(-radius, 0, 0), new(radius, 0, 0), new(0, 0, radius), new(0, 0, -radius))
    {
    }

    /// <summary>Distance of the nearest of its points, or of their middle, from a plane.</summary>
    public float DistanceToPlane(Transform target, Vector3 center, Vector3 normal)
    {
        var middle = (Top + Bottom + Left + Right + Front + Back) / 6;
        var nearest = float.MaxValue;
        foreach (var point in (ReadOnlySpan<Vector3>)[Top, Bottom, Left, Right, Front, Back, middle])
        {
            var place = target.Position + Vector3.Transform(point + CenterOffset, target.Rotation);
            nearest = Math.Min(nearest, Math.Abs(Vector3.Dot(place - center, normal)));
        }
        return nearest;
    }
}
