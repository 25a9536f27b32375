using System.Numerics;

namespace Vantor.Engine;

/// <summary>An area light for scenery: a flat rectangle that shines to one side.</summary>
/// <param name="HalfLength">Half of its length, as a direction.</param>
/// <param name="HalfWidth">Half of its width, as a direction.</param>
/// <param name="Facing">Where it shines to.</param>
/// <param name="Light">Strength of red, green and blue.</param>
/// <param name="PointsLong">How many samples are taken along its length; more give softer shadows.</param>
/// <param name="PointsWide">The same across it.</param>
public readonly record struct Lamp(
    Vector3 Center, Vector3 HalfLength, Vector3 HalfWidth, Vector3 Facing, Vector3 Light, int PointsLong, int PointsWide = 1);

/// <summary>A directional light, with the direction towards it.</summary>
/// <param name="Softness">Half the width of the sun as seen from below: 0.03 gives clear shadows, 0.05 soft ones.</param>
public readonly record struct Sun(Vector3 Direction, Vector3 Light, float Softness = 0.04f);

/// <summary>Light that comes from the open sky.</summary>
/// <param name="Glow">Added round the sun.</param>
public readonly record struct SkyLight(Vector3 Horizon, Vector3 Zenith, Vector3 Glow = default);

/// <summary>A thin light that also brightens what is near it.</summary>
/// <param name="Points">Corners of the line, in order.</param>
/// <param name="HalfWidth">Half its width in metres.</param>
/// <param name="Color">Colour of the line.</param>
/// <param name="Wash">Brightness added right beside it.</param>
/// <param name="Reach">Distance over which that fades.</param>
public sealed record LightLine(Vector3[] Points, float HalfWidth, Color Color, Color Wash = default, float Reach = 0.3f)
{
    /// <summary>A ring lying flat round the middle of the world, or round a point.</summary>
    public static Vector3[] Circle(Vector3 center, float radius, int segments = 96) => Arc(center, radius, 0, MathF.Tau, segments);

    /// <summary>A piece of such a ring, between two angles from x towards z in radians.</summary>
    public static Vector3[] Arc(Vector3 center, float radius, float from, float to, int segments = 24)
    {
        var points = new Vector3[segments + 1];
        for (var i = 0; i <= segments; i++)
        {
            var (sine, cosine) = MathF.SinCos(Maths.Lerp(from, to, i / (float)segments));
            points[i] = center + new Vector3(cosine * radius, 0, sine * radius);
        }
        return points;
    }
}

/// <summary>Long lamps in a ceiling that the floor mirrors softly: one on each side of the middle.</summary>
/// <param name="Height">Height of the ceiling.</param>
/// <param name="FromMiddle">Distance of each lamp from the middle of the room.</param>
/// <param name="HalfWidth">Half a lamp's width.</param>
/// <param name="Color">Colour of the lamps themselves.</param>
/// <param name="Mirrored">Brightness of their image in the floor.</param>
public readonly record struct CeilingLamps(float Height, float FromMiddle, float HalfWidth, Color Color, Color Mirrored);

/// <summary>
/// Static geometry, a room or a landscape, with its lights. The light is baked once for every vertex, on all
/// cores, and kept in a file, so that drawing it costs next to nothing.
/// </summary>
public sealed class SceneryModel : IAsset
{
    public string Name { get; init; } = "Scenery";

    /// <summary>Ground that mirrors the ceiling's lamps.</summary>
    public MeshBuilder Floor { get; } = new();

    /// <summary>Everything else that stands round the player.</summary>
    public MeshBuilder Walls { get; } = new();

    /// <summary>The surface with the long lamps in it.</summary>
    public MeshBuilder Ceiling { get; } = new();

    /// <summary>Small things that take light but cast no shadow: grass, window frames.</summary>
    public MeshBuilder Details { get; } = new();

    public List<Lamp> Lamps { get; } = [];
    public List<LightLine> Lines { get; } = [];
    public List<Occluder> Occluders { get; } = [];
    public Sun? Sun { get; set; }
    public SkyLight? Sky { get; set; }
    public CeilingLamps? CeilingLamps { get; set; }

    /// <summary>Its silhouettes and creases are antialiased one by one, at the price of a line for each that is in view.</summary>
    public bool SmoothEdges { get; init; }

    /// <summary>Height of the floor in which bright things show, or none.</summary>
    public float? MirrorHeight { get; set; }

    /// <summary>Light that comes back from surfaces.</summary>
    public Vector3 Bounce { get; set; } = new(0.15f, 0.17f, 0.26f);

    /// <summary>How much of the colour stays; the rest turns grey.</summary>
    public float Saturation { get; set; } = 0.68f;

    /// <summary>A finish that takes no light, and is seen in just this colour.</summary>
    public Finish Showing(Color color) => LightBaker.Showing(color, Saturation);

    /// <summary>Its light, once somebody has asked for it.</summary>
    internal Task<BakedLight>? Light { get; set; }

    /// <summary>Its GPU resources.</summary>
    internal object? Uploaded { get; set; }
}
