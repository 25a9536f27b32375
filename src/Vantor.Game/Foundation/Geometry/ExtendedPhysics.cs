/*
 * Runs sphere casts whose radius and reach are multiplied by one number taken from a scale
 * conversion. Calls with a distance end in the first overload, which does the scaling and calls
 * Physics.SphereCast: those with a Ray unpack it, those without a hit discard it, and those
 * without a mask or trigger choice fill in a default on the way. Calls without a distance end in a
 * shorter overload that scales just the radius. No state is kept between calls.
 */
namespace Vantor.Foundation;

/// <summary>
/// Sphere casts for things that may be scaled: radius and reach follow the scale, reduced to one number. Without a distance
/// they reach for ever, without a mask they meet what rays meet, and triggers count unless that is ruled out.
/// </summary>
public static class ExtendedPhysics
{
    /// <summary>
    /// The extra distance is added after scaling, so it stays the same at every scale. With a
    /// factor of 2, a radius of 0.5, a maximum distance of 3 and an extra 0.1, a sphere of radius 1
    /// is cast over 6.1.
    /// </summary>
    public static bool ScaledSphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, float maxDistance, int layerMask,
        bool triggers, Scale.ScalarConversion scale, float unscaledExtraDistance = 0)
    {
        // Read once, so that radius and distance are scaled by the same number.
        var factor = scale.ToScalar();
        return Physics.SphereCast(origin, radius * factor, direction, out hit, unscaledExtraDistance + factor * maxDistance, layerMask, triggers);
    }

    public static bool ScaledSphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, float maxDistance, int layerMask,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(origin, radius, direction, out hit, maxDistance, layerMask, triggers: true, scale, unscaledExtraDistance);

    /// <summary>
    /// Supplies the mask and leaves the triggers to the next overload; the Ray versions without a
    /// mask come through here too.
    /// </summary>
    public static bool ScaledSphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, float maxDistance,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(origin, radius, direction, out hit, maxDistance, Layers.AllButIgnoreRays, scale, unscaledExtraDistance);

    /// <summary>
    /// There is no distance to scale or extend, so reach, mask and triggers are left to the
    /// defaults of Physics.SphereCast. A changed default in the overloads above does not reach this
    /// one.
    /// </summary>
    public static bool ScaledSphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, Scale.ScalarConversion scale) =>
        Physics.SphereCast(origin, radius * scale.ToScalar(), direction, out hit);

    public static bool ScaledSphereCast(Ray ray, float radius, out RayHit hit, float maxDistance, int layerMask, bool triggers,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray.Origin, radius, ray.Direction, out hit, maxDistance, layerMask, triggers, scale, unscaledExtraDistance);

    public static bool ScaledSphereCast(Ray ray, float radius, out RayHit hit, float maxDistance, int layerMask,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray.Origin, radius, ray.Direction, out hit, maxDistance, layerMask, scale, unscaledExtraDistance);

    public static bool ScaledSphereCast(Ray ray, float radius, out RayHit hit, float maxDistance,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray.Origin, radius, ray.Direction, out hit, maxDistance, scale, unscaledExtraDistance);

    public static bool ScaledSphereCast(Ray ray, float radius, out RayHit hit, Scale.ScalarConversion scale) =>
        ScaledSphereCast(ray.Origin, radius, ray.Direction, out hit, scale);

    public static bool ScaledSphereCast(Ray ray, float radius, float maxDistance, int layerMask, bool triggers,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray, radius, out _, maxDistance, layerMask, triggers, scale, unscaledExtraDistance);

    public static bool ScaledSphereCast(Ray ray, float radius, float maxDistance, int layerMask,
        Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray, radius, out _, maxDistance, layerMask, scale, unscaledExtraDistance);

    public static bool ScaledSphereCast(Ray ray, float radius, float maxDistance, Scale.ScalarConversion scale, float unscaledExtraDistance = 0) =>
        ScaledSphereCast(ray, radius, out _, maxDistance, scale, unscaledExtraDistance);

    public static bool ScaledSphereCast(Ray ray, float radius, Scale.ScalarConversion scale) => ScaledSphereCast(ray, radius, out _, scale);
}
