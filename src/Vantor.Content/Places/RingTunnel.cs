/*
 * Draws twelve rings, each of six separate pieces, above a floor, with a sun, a sky and fog. Add
 * places the scenery and its lighting, and adds no solids. Build lays the floor, then moves the
 * wall builder's Place to each ring in turn, while AddArc shapes the pieces around the origin.
 * Middle fixes where the rings stand and is open to other code that needs to place something among
 * them.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Places;

/// <summary>Broken rings, one behind the other over a dark floor, and a target in their midst. Nobody plays here: it is looked at.</summary>
internal static class RingTunnel
{
    private const float Inner = 2.02f, Outer = 2.12f, Depth = 0.27f, Spacing = 2.7f;
    private const int Rings = 12, Pieces = 6;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static void Add(SceneBuilder scene)
    {
        scene.Add<Scenery>("Tunnel", s => s._model = _model);
        scene.Add<SceneLighting>("SceneLighting", air =>
        {
            air._hasSky = true;
            // Fog and horizon share one colour, so that far things fade into the edge of the sky.
            air._fog = air._horizon = new Color(0.135f, 0.150f, 0.245f);
            air._fogDensity = 0.026f;
            air._maxFog = 0.97f;
            air._sky = new Color(0.098f, 0.110f, 0.190f);
            air._zenith = new Color(0.070f, 0.082f, 0.150f);
            air._lines = new Color(0.060f, 0.068f, 0.105f);
        });
    }

    /// <summary>Middle of a ring. They stand askew, one a little further to the left than the one before.</summary>
    public static Vector3 Middle(float ring) => new(1.78f + ring * 0.14f, 2.02f + ring * 0.15f, 5.3f + ring * Spacing);

    private static SceneryModel Build()
    {
        var model = new SceneryModel
        {
            Name = "Ring tunnel",
            Sun = new Sun(Vector3.Normalize(new(-0.55f, 0.62f, -0.50f)), new Vector3(0.80f, 0.78f, 0.90f), 0.05f),
            Sky = new SkyLight(new(0.13f, 0.145f, 0.26f), new(0.26f, 0.29f, 0.46f)),
            Bounce = new(0.10f, 0.11f, 0.19f),
        };
        model.Floor.Of(Color.Parse("#343B62"), lines: 0.6f).AddSheet(new(-34, 0, -4), Vector3.UnitX, Vector3.UnitZ,
            MeshBuilder.Cuts(80, 0.8f), MeshBuilder.Cuts(70, 0.8f), Vector3.UnitY, 0.5f);
        model.Walls.Of(Color.Parse("#525C94"));
        for (var ring = 0; ring < Rings; ring++)
        {
            // Applied from left to right: the ring spins about its own axis, is turned askew, and
            // only then moved. Moved first, it would swing around the origin. The spin changes by
            // 0.31 from ring to ring, so the gaps do not line up.
            model.Walls.Place = Matrix4x4.CreateRotationZ(0.52f - ring * 0.31f) * Matrix4x4.CreateRotationY(-0.56f) * Matrix4x4.CreateTranslation(Middle(ring));
            for (var piece = 0; piece < Pieces; piece++)
                AddArc(model.Walls, MathF.Tau * piece / Pieces + 0.075f, MathF.Tau * (piece + 1) / Pieces - 0.075f);
        }
        // Place stays set on the builder, so without this anything added to the walls later would
        // land at the last ring.
        model.Walls.Place = Matrix4x4.Identity;
        return model;
    }

    /// <summary>A piece of a ring: a band with cut edges, closed at both ends.</summary>
    private static void AddArc(MeshBuilder mesh, float from, float to)
    {
        const int steps = 14;
        const float bevel = 0.018f;
        // The four sides of the band, each by its direction and its two edges as (away from the middle, along the tunnel).
        (Vector2 Normal, Vector2 Start, Vector2 End)[] sides =
        [
            (new(1, 0), new(Outer, -Depth / 2 + bevel), new(Outer, Depth / 2 - bevel)),
            (new(0, 1), new(Outer - bevel, Depth / 2), new(Inner + bevel, Depth / 2)),
            (new(-1, 0), new(Inner, Depth / 2 - bevel), new(Inner, -Depth / 2 + bevel)),
            (new(0, -1), new(Inner + bevel, -Depth / 2), new(Outer - bevel, -Depth / 2)),
        ];
        // The builder is shared with earlier pieces, so indices count from here. The loop must add
        // its eight vertices a step with nothing in between, or At points to the wrong ones.
        var first = mesh.VertexCount;
        for (var step = 0; step <= steps; step++)
        {
            var (sine, cosine) = MathF.SinCos(Maths.Lerp(from, to, step / (float)steps));
            foreach (var (normal, start, end) in sides)
            {
                mesh.AddVertex(Turn(start), Turn(normal));
                mesh.AddVertex(Turn(end), Turn(normal));
            }

            Vector3 Turn(Vector2 point) => new(cosine * point.X, sine * point.X, point.Y);
        }
        for (var step = 0; step < steps; step++)
            for (var edge = 0; edge < 8; edge++)
                mesh.AddQuad(At(step, edge), At(step, edge + 1), At(step + 1, edge + 1), At(step + 1, edge));
        AddEnd(from, -1);
        AddEnd(to, 1);

        int At(int step, int edge) => first + step * 8 + edge % 8;

        void AddEnd(float angle, int side)
        {
            var (sine, cosine) = MathF.SinCos(angle);
            var out_ = new Vector3(cosine, sine, 0);
            // Points along the ring; side turns it away from the piece, backwards at the start and
            // forwards at the end. The ends get vertices of their own, so they do not share the
            // band's normals.
            var normal = new Vector3(-sine, cosine, 0) * side;
            var half = new Vector3(0, 0, Depth / 2);
            mesh.AddQuad(mesh.AddVertex(out_ * Inner - half, normal), mesh.AddVertex(out_ * Outer - half, normal),
                mesh.AddVertex(out_ * Outer + half, normal), mesh.AddVertex(out_ * Inner + half, normal));
        }
    }
}
