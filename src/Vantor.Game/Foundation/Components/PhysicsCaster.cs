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

    public override bool Cast(Vector3 direction, float distance, int layerMask, out RayHit hit)
    {
        var scale = Transform.Scale.ToScalar(Scale.ScaleAxis.XYZMax);
        return Physics.SphereCast(Transform.Position + _offset * scale, _radius * scale, direction, out hit, distance, layerMask);
    }
}
