/*
 * Supplies the light that places in the city share: Model starts a scenery model with sun, sky and
 * bounce, and AddAir gives the scene matching fog, sky and key light. A place fills the model with
 * its own shapes. BrokenRing stands apart from both and serves the hangar's floor too; each arc
 * takes 0.88 of a sixth of the circle, 52.8 degrees, which leaves gaps of 7.2.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Places;

/// <summary>A dim city under a night sky, far round whatever stands in its middle.</summary>
internal static class NightCity
{
    /// <summary>A model that takes the city's light.</summary>
    public static SceneryModel Model(string name, float? mirrorHeight = null) => new()
    {
        Name = name,
        MirrorHeight = mirrorHeight,
        Sun = new Sun(Vector3.Normalize(new(-0.10f, 0.60f, -0.78f)), new Vector3(0.95f, 0.90f, 0.95f), 0.05f),
        Sky = new SkyLight(new(0.21f, 0.235f, 0.385f), new(0.385f, 0.435f, 0.62f)),
        Bounce = new(0.14f, 0.16f, 0.26f),
    };

    /// <param name="change">Makes it another hour or weather.</param>
    public static void AddAir(
        SceneBuilder scene, float fogDensity = 0.02f, float lineHalfWidth = 0.012f, Action<SceneLighting>? change = null) => scene.Add<SceneLighting>("SceneLighting", air =>
    {
        air._hasSky = true;
        // Fog and horizon share one colour, so that distant things fade into the sky without an
        // edge. A change to one needs the same for the other.
        air._fog = air._horizon = new Color(0.258f, 0.282f, 0.384f);
        air._fogDensity = fogDensity;
        air._maxFog = 0.93f;
        air._fogBelow = new Color(0.126f, 0.140f, 0.216f);
        air._fogBelowSoon = 2.6f;
        air._sky = new Color(0.164f, 0.180f, 0.259f);
        air._zenith = new Color(0.091f, 0.099f, 0.152f);
        air._keyDirection = new Vector3(-0.5f, 0.75f, -0.45f);
        air._keyLight = new Vector3(1.25f, 1.20f, 1.18f);
        air._lightAbove = new Vector3(0.477f, 0.504f, 0.654f);
        air._lightBelow = new Vector3(0.156f, 0.163f, 0.231f);
        air._rimLight = new Vector3(0.355f, 0.382f, 0.498f);
        air._lines = new Color(0.109f, 0.126f, 0.191f);
        air._lineHalfWidth = lineHalfWidth;
        // Runs last, so that it can override any value above, those from the parameters included.
        change?.Invoke(air);
    });

    /// <summary>Six arcs of light that lie flat round a point.</summary>
    public static IEnumerable<LightLine> BrokenRing(Vector3 center, float radius, float halfWidth, Color color) =>
        Enumerable.Range(0, 6).Select(arc =>
            new LightLine(LightLine.Arc(center, radius, (arc + 0.06f) * MathF.Tau / 6, (arc + 0.94f) * MathF.Tau / 6, segments: 16), halfWidth, color));
}
