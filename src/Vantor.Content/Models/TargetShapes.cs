using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>Flat targets for walls, 2 across, facing back along z. A dark groove parts the middle from the rim.</summary>
internal static class TargetShapes
{
    private static readonly Finish _face = new(Color.White, Gloss: 0.15f, Tint: 1);
    private static readonly Finish _groove = new(Color.Parse("#22263E"), Gloss: 0.15f);

    public static readonly Asset<Mesh> Disc = new(() => Plate("Disc", half: 1, corner: 1, grooveHalf: 0.52f, grooveCorner: 0.52f, steps: 10));
    public static readonly Asset<Mesh> Tile = new(() => Plate("Tile", half: 0.94f, corner: 0.30f, grooveHalf: 0.49f, grooveCorner: 0.17f, steps: 4));

    /// <summary>The same outlines in few triangles, to be hit.</summary>
    public static readonly Asset<Mesh> TileSolid = Solid(Rounded(Square(0.94f), 0.30f, 4));
    public static readonly Asset<Mesh> DiscSolid = Solid([.. Enumerable.Range(0, 32).Select(static i => new Vector2(MathF.Cos(i * MathF.Tau / 32), MathF.Sin(i * MathF.Tau / 32)))]);

    /// <summary>Shade that a target throws on the wall behind it, a little down and to the right.</summary>
    public static void AddWallShade(this SceneObject target, Material material, float behind, bool isRound) => target.Child("Shade", shade =>
    {
        var size = (isRound ? 1.42f : 1.28f) * 2.24f;
        shade.Transform.LocalPosition = new Vector3(0.16f, -0.30f, behind);
        shade.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        shade.Transform.LocalScale = new Vector3(size, 1, size);
        shade.Add<Decal>(d => (d.Material, d.Core) = (material, isRound ? default : new Vector2(0.5f)));
    });

    /// <summary>
    /// A square with round corners, or all corner. Neither edge shows steps: the rim is round, so that it fades out like any round
    /// body, and the groove is only a colour, which runs into the face's over about a pixel.
    /// </summary>
    /// <param name="steps">In each corner.</param>
    private static Mesh Plate(string name, float half, float corner, float grooveHalf, float grooveCorner, int steps)
    {
        const float rim = 0.15f, groove = 0.045f, blend = 0.05f;
        var plate = new MeshBuilder();
        var count = 4 * (steps + 1);
        foreach (var degrees in (ReadOnlySpan<float>)[135, 112, 90, 68, 45, 22, 0])
        {
            var (sine, cosine) = MathF.SinCos(degrees * Maths.DegreesToRadians);
            AddOutline(_face, half - corner, corner - rim * (1 - sine), sine, -cosine);
        }
        foreach (var (finish, outwards) in (ReadOnlySpan<(Finish, float)>)[(_face, groove + blend), (_groove, groove), (_groove, -groove), (_face, -groove - blend)])
            AddOutline(finish, grooveHalf - grooveCorner, grooveCorner + outwards, 0, -1);
        AddOutline(_face, 0, 0, 0, -1);
        return plate.Build(name);

        void AddOutline(Finish finish, float straight, float radius, float outwards, float back)
        {
            var first = plate.VertexCount;
            for (var i = 0; i < count; i++)
            {
                var quarter = i / (steps + 1);
                var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * (i - quarter) / steps);
                var pivot = new Vector2(quarter is 0 or 3 ? straight : -straight, quarter < 2 ? straight : -straight);
                plate.Of(finish).AddVertex(new(pivot + new Vector2(cosine, sine) * radius, back * rim), new(cosine * outwards, sine * outwards, back));
            }
            for (var i = 0; first > 0 && i < count; i++) plate.AddQuad(first + i, first + (i + 1) % count, first - count + (i + 1) % count, first - count + i);
        }
    }

    private static Vector2[] Square(float half) => [new(-half, -half), new(half, -half), new(half, half), new(-half, half)];

    private static Asset<Mesh> Solid(Vector2[] outline) => new(() =>
    {
        var solid = new MeshBuilder();
        solid.AddSection(outline, -0.15f, 0.04f, 0.004f);
        return solid.Build("Target's solid");
    });
}
