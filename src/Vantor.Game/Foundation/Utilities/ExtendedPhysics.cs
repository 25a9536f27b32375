namespace Vantor.Foundation;

/// <summary>
/// Sphere casts for things that may be scaled: radius and reach follow the scale, reduced to one number.
/// </summary>
public static class ExtendedPhysics
{
    public static bool ScaledSphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, float maxDistance, int layerMask,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0)
    {
        var factor = scale.ToScalar();
        return Physics.SphereCast(origin, radius * factor, direction, out hit, unscaledExtraDistance + factor * maxDistance, layerMask);
    }

    public static bool ScaledSphereCast(Ray ray, float radius, out RayHit hit, float maxDistance, int layerMask,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray.Origin, radius, ray.Direction, out hit, maxDistance, layerMask, scale, unscaledExtraDistance);
}
