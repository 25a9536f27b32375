/*
 * Computes light and occlusion for each vertex by casting rays through a TriangleBvh. Light adds
 * up what comes from the surroundings, the lamps and the sun, brings it to screen range with the
 * tone curve and saturation, and puts the shine of lines on top. AmbientOcclusion stands apart and
 * needs only a mesh. Both turn one fixed set of directions to each normal instead of using random
 * ones. BakeCache stores the results by a hash of their inputs, so a changed formula or constant
 * here also needs a higher Edition there.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Bakes vertex lighting and ambient occlusion of static geometry by ray tracing, on all cores.</summary>
internal static class LightBaker
{
    private const int Rays = 96;
    private const int SunRays = 12;
    /// <summary>
    /// Length of the sun's shadow rays: what stands farther away casts no shadow.
    /// </summary>
    private const float FarAway = 300;

    /// <summary>
    /// The colours of one part of a scenery as they will be on the screen, tone mapping included; only fog is missing.
    /// </summary>
    /// <param name="lift">Light is measured so far above each vertex, for grass that stands in the ground.</param>
    public static Vector3[] Light(SceneryModel model, MeshBuilder part, TriangleBvh bvh, IReadOnlyList<MeshVertex> standing, float lift = 0)
    {
        var colors = new Vector3[part.VertexCount];
        var directions = Hemisphere(Rays);
        // Each iteration writes only its own element, so no lock is needed, but model and geometry
        // must not change meanwhile.
        Parallel.For(0, colors.Length, i =>
        {
            var vertex = part.Vertices[i];
            vertex = vertex with { Position = vertex.Position + new Vector3(0, lift, 0) };
            var surface = Linear(vertex.Finish.Color);
            var light = vertex.Finish.Glow > 0
                ? new Vector3(vertex.Finish.Glow * 4)
                : Around(model, bvh, standing, vertex, directions) + FromLamps(model, bvh, vertex) + FromSun(model, bvh, vertex, directions);
            // Lines are added after the tone curve, so their sum can exceed 1; BakeCache clamps it
            // when it stores the colour.
            colors[i] = Fade(ToneCurve(surface * light), model.Saturation) + FromLines(model, vertex);
        });
        return colors;
    }

    /// <summary>The glowing finish that <see cref="Light"/> turns into a colour.</summary>
    public static Finish Showing(Color color, float saturation)
    {
        // Undoes the steps of Light in reverse order, so saturation must not be 0. For a shown
        // 0.5, Surface takes log2(0.75) = -0.415, divides by -1.9 and by the glow factor 4 to get
        // 0.055, and its root 0.234 is the finish. The floor of 1e-4 keeps the logarithm finite
        // for channels of 1 and above.
        var toned = Fade(new(color.R, color.G, color.B), 1 / saturation);
        return new(new Color(Surface(toned.X), Surface(toned.Y), Surface(toned.Z)), Glow: 1);

        static float Surface(float shown) => MathF.Sqrt(MathF.Log2(MathF.Max(1 - shown * shown, 1e-4f)) / -1.9f / 4);
    }

    /// <summary>The ambient occlusion of each vertex of a mesh, from 0 (enclosed) to 1 (open).</summary>
    public static float[] AmbientOcclusion(Vector3[] vertices, Vector3[] normals, int[] indices, float reach)
    {
        var bvh = new TriangleBvh(vertices, indices);
        var directions = Hemisphere(64);
        var ambientOcclusion = new float[vertices.Length];
        Parallel.For(0, ambientOcclusion.Length, i =>
        {
            var (position, normal) = (vertices[i], normals[i]);
            var shade = 0f;
            foreach (var direction in directions)
            {
                var way = Turn(direction, normal);
                // The start is moved off the surface so that the ray does not hit its own
                // triangle; the offsets scale with reach to suit meshes of any size.
                if (bvh.Cast(position + normal * reach * 0.004f + way * reach * 0.002f, way, reach, out var distance, out _))
                    shade += 1 - MathF.Sqrt(distance / reach);
            }
            ambientOcclusion[i] = MathF.Pow(1 - shade / directions.Length, 1.2f);
        });
        return ambientOcclusion;
    }

    /// <summary>Indirect light, from the sky and from surfaces all round.</summary>
    private static Vector3 Around(SceneryModel model, TriangleBvh bvh, IReadOnlyList<MeshVertex> standing, in MeshVertex vertex, Vector3[] directions)
    {
        var sum = Vector3.Zero;
        var origin = vertex.Position + vertex.Normal * 0.01f;
        foreach (var direction in directions)
        {
            var way = Turn(direction, vertex.Normal);
            // The index that Cast gives is looked up in standing, so that list must hold the
            // vertices the bvh was built from, in the same order.
            if (!bvh.Cast(origin, way, 200, out var distance, out var met)) sum += SkyIn(model, way);
            else if (standing[met].Finish.Glow <= 0)
                sum += Linear(standing[met].Finish.Color) * model.Bounce * (1 - MathF.Exp(-distance * 1.2f));
        }
        // A plain mean will do, because the directions are already cosine-weighted.
        return sum / directions.Length;
    }

    private static Vector3 SkyIn(SceneryModel model, Vector3 way)
    {
        if (model.Sky is not { } sky) return Vector3.Zero;
        // Only the horizon colour shows below a Y of about -0.08, only the zenith colour above
        // about 0.69.
        var light = Vector3.Lerp(sky.Horizon, sky.Zenith, Maths.Clamp01(way.Y * 1.3f + 0.1f));
        if (model.Sun is not { } sun) return light;
        var towards = MathF.Max(0, Vector3.Dot(way, sun.Direction));
        return light + sky.Glow * (towards * towards * towards);
    }

    private static Vector3 FromLamps(SceneryModel model, TriangleBvh bvh, in MeshVertex vertex)
    {
        var sum = Vector3.Zero;
        var origin = vertex.Position + vertex.Normal * 0.01f;
        foreach (var lamp in model.Lamps)
        {
            var facing = Vector3.Normalize(lamp.Facing);
            // The share of the lamp's area that one sample point stands for: half sides of 1 and
            // 0.5 with 4 by 2 points give 0.25.
            var area = 4 * lamp.HalfLength.Length() * lamp.HalfWidth.Length() / (lamp.PointsLong * lamp.PointsWide);
            for (var l = 0; l < lamp.PointsLong; l++)
                for (var w = 0; w < lamp.PointsWide; w++)
                {
                    var point = lamp.Center + lamp.HalfLength * ((l + 0.5f) / lamp.PointsLong * 2 - 1)
                        + lamp.HalfWidth * ((w + 0.5f) / lamp.PointsWide * 2 - 1);
                    var way = point - origin;
                    var square = way.LengthSquared();
                    var distance = MathF.Sqrt(square);
                    way /= distance;
                    var (arriving, leaving) = (Vector3.Dot(way, vertex.Normal), -Vector3.Dot(way, facing));
                    // The cheap facing tests come before the ray, which stops 0.06 short so that
                    // geometry at the lamp itself does not block it.
                    if (arriving <= 0 || leaving <= 0 || bvh.IsBlocked(origin, way, distance - 0.06f)) continue;
                    // The added share of the area keeps the value bounded when a vertex lies very
                    // close to a point.
                    sum += lamp.Light * (arriving * leaving * area / (MathF.PI * (square + area * 0.15f)));
                }
        }
        return sum;
    }

    private static Vector3 FromSun(SceneryModel model, TriangleBvh bvh, in MeshVertex vertex, Vector3[] directions)
    {
        if (model.Sun is not { } sun) return Vector3.Zero;
        var facing = Vector3.Dot(vertex.Normal, sun.Direction);
        if (facing <= 0) return Vector3.Zero;
        var open = 0;
        for (var i = 0; i < SunRays; i++)
        {
            // Takes every eighth of the 96 directions. Their z runs from about 1 down to 0.28, so
            // subtracting 0.6 scatters the offsets to both sides of the sun's direction; a
            // softness of 0 makes all rays equal and the shadow hard.
            var aside = directions[i * directions.Length / SunRays] - new Vector3(0, 0, 0.6f);
            var way = Vector3.Normalize(sun.Direction + aside * sun.Softness);
            if (!bvh.IsBlocked(vertex.Position + vertex.Normal * 0.01f, way, FarAway)) open++;
        }
        return sun.Light * (facing * open / SunRays);
    }

    /// <summary>The shine of light lines on what is right beside them, on surfaces that can see them.</summary>
    private static Vector3 FromLines(SceneryModel model, in MeshVertex vertex)
    {
        var sum = Vector3.Zero;
        foreach (var line in model.Lines)
        {
            if (line.Wash == default) continue;
            // Farther than any real point, so a line with fewer than two points adds nothing.
            var nearest = new Vector3(float.MaxValue);
            for (var i = 0; i + 1 < line.Points.Length; i++)
            {
                var along = line.Points[i + 1] - line.Points[i];
                var share = Maths.Clamp01(Vector3.Dot(vertex.Position - line.Points[i], along) / along.LengthSquared());
                var way = line.Points[i] + along * share - vertex.Position;
                if (way.LengthSquared() < nearest.LengthSquared()) nearest = way;
            }
            // Drops lines behind the surface, with a tolerance for those lying in its plane. No
            // ray is cast, so objects in between do not block the shine.
            if (Vector3.Dot(nearest, vertex.Normal) < -0.001f) continue;
            sum += new Vector3(line.Wash.R, line.Wash.G, line.Wash.B) * MathF.Exp(-nearest.Length() / line.Reach);
        }
        return sum;
    }

    /// <summary>Cosine-weighted directions over the hemisphere round z.</summary>
    private static Vector3[] Hemisphere(int count)
    {
        const float goldenAngle = 2.39996323f;
        var directions = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var share = (i + 0.5f) / count;
            var (sine, cosine) = MathF.SinCos(i * goldenAngle);
            // The root of share spreads the points evenly over a disc, and z lifts them onto the
            // unit sphere. They run from the pole to the rim, which FromSun relies on when it
            // picks at even steps.
            directions[i] = new Vector3(MathF.Sqrt(share) * cosine, MathF.Sqrt(share) * sine, MathF.Sqrt(1 - share));
        }
        return directions;
    }

    private static Vector3 Turn(Vector3 direction, Vector3 normal)
    {
        // The helper axis changes for normals close to Y, where the cross product would shrink
        // towards zero. The normal must have unit length, or the result is stretched.
        var x = Vector3.Normalize(Vector3.Cross(MathF.Abs(normal.Y) < 0.95f ? Vector3.UnitY : Vector3.UnitX, normal));
        return x * direction.X + Vector3.Cross(normal, x) * direction.Y + normal * direction.Z;
    }

    /// <summary>
    /// Squaring approximates the step from display to linear values; the root in Curve leads back.
    /// </summary>
    private static Vector3 Linear(Color color) => new(color.R * color.R, color.G * color.G, color.B * color.B);

    private static Vector3 ToneCurve(Vector3 light) => new(Curve(light.X), Curve(light.Y), Curve(light.Z));

    private static float Curve(float light) => MathF.Sqrt(1 - MathF.Pow(2, -1.9f * MathF.Max(light, 0)));

    private static Vector3 Fade(Vector3 color, float saturation)
    {
        // The weights add up to 1, so grey stays the same at any saturation and Showing can invert
        // this with the reciprocal, except where the clamp to zero has cut a channel.
        var grey = new Vector3(0.30f * color.X + 0.59f * color.Y + 0.11f * color.Z);
        return Vector3.Max(grey + (color - grey) * saturation, Vector3.Zero);
    }
}
