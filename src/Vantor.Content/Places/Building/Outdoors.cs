using System.Numerics;
using Vantor.Engine;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A sky over level ground. The haze is painted into what stands there, so that it can lie low and leave the tops clear.</summary>
/// <param name="Level">Height of the ground.</param>
/// <param name="Ground">Its colour close by.</param>
/// <param name="Sight">From so far on, most of that is lost in the haze.</param>
internal sealed record Outdoors(SkyMaterial Sky, Vector3 Eye, float Level, Color Ground, float Sight)
{
    /// <summary>Where the ground ends and clouds hang, within what a camera sees.</summary>
    public const float Farthest = 330;

    /// <summary>Of the ground, as of the sky's dome.</summary>
    public const int Sides = 40;

    /// <summary>How soon the haze under the horizon takes the colour of the ground.</summary>
    private const float Sinking = 3;

    /// <param name="lineHalfWidth">Of the ground's grid, in squares.</param>
    public void AddAir(SceneBuilder scene, float lineHalfWidth = 0.009f) => NightCity.AddAir(scene, fogDensity: 0.5f / Sight, lineHalfWidth, air =>
        (air.Sky, air._maxFog, air._fogBelow, air._fogBelowSoon) = (Sky, 0, Ground, Sinking));

    /// <summary>The colour of the sky behind a point, as the shader of the dome has it.</summary>
    public Color SkyBehind(Vector3 place)
    {
        var way = Vector3.Normalize(place - Eye);
        var up = MathF.Max(way.Y, 0);
        var color = Color.Lerp(Color.Lerp(Color.Lerp(Sky.Horizon, Sky.Middle, up * 4.5f), Ground, -way.Y * Sinking), Sky.Zenith, up * 1.6f);
        var sun = MathF.Pow(MathF.Max(Vector3.Dot(way, Sky.SunDirection), 0), 4);
        var glow = Sky.SunGlow * ((sun * sun * 0.5f + sun * 0.2f) * (1 - up));
        return new(color.R + glow.R, color.G + glow.G, color.B + glow.B);
    }

    /// <summary>The colour of the ground behind a point, or of the sky.</summary>
    public Color Behind(Vector3 place) =>
        place.Y < Eye.Y ? Hazed(Ground, Eye + (place - Eye) * ((Eye.Y - Level) / (Eye.Y - place.Y))) : SkyBehind(place);

    /// <summary>What a colour on the ground looks like from afar.</summary>
    public Color Hazed(Color color, Vector3 place) => Color.Lerp(SkyBehind(place), color, Clearness(place));

    /// <summary>How much is left of something on the ground, 0 to 1.</summary>
    public float Clearness(Vector3 place) => Falloff((place with { Y = 0 }).Length(), Sight);

    /// <summary>The ground from a circle on, until it is one with the sky.</summary>
    public void AddPlain(Paintwork paint, float from)
    {
        float[] radii = [from, .. ((float[])[0.3f, 0.55f, 0.85f, 1.2f, 1.7f]).Select(share => share * Sight).Where(radius => radius > from && radius < Farthest), Farthest];
        paint.AddSurface(Steps(Sides), radii, (turn, radius) => (Around(turn, radius, Level), Hazed(Ground, Around(turn, radius, Level))));
    }

    /// <summary>A round court with a grid, which fades into the plain at the last of its radii.</summary>
    /// <param name="color">By the distance from the middle.</param>
    public void AddCourt(Paintwork paint, float[] radii, float square, float lines, Func<float, Color> color)
    {
        paint.AddFloor(Steps(Sides), radii, square, (turn, radius) =>
        {
            var place = Around(turn, radius, Level);
            return radius < radii[^1] ? (place, Hazed(color(radius), place), lines * Clearness(place)) : (place, Hazed(Ground, place), 0);
        });
        AddPlain(paint, radii[^1]);
    }
}
