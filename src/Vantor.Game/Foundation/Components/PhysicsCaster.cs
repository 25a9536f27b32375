namespace Vantor.Foundation;

/// <summary>Feels ahead for whoever moves its object.</summary>
public abstract class PhysicsCaster : Component
{
    public abstract bool Cast(Vector3 direction, float distance, int layerMask, out RayHit hit);
}

/// <summary>Feels with a sphere that grows with the object; the distance does not.</summary>
public sealed class SphereCaster : PhysicsCaster
{
    [Authored] internal float _radius;
    [Authored] internal Vector3 _offset;

    private float Size => Transform.Scale.ToScalar(Scale.ScaleAxis.XYZMax);

    private Vector3 Origin => Transform.Position + _offset * Size;

    public override bool Cast(Vector3 direction, float distance, int layerMask, out RayHit hit) =>
        Physics.SphereCast(Origin, _radius * Size, direction, out hit, distance, layerMask);

    protected override void OnDrawGizmosSelected() => Gizmos.DrawWireSphere(Origin, _radius * Size);
}
