using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>Flat targets for walls, 2 across, facing back along z. A dark groove parts the middle from the rim.</summary>
internal static class TargetShapes
{
    private static readonly Finish _face = new(Color.White, Gloss: 0.15f, Tint: 1);
    private static readonly Finish _groove = new(Color.Parse("#22263E"), Gloss: 0.3f);

    public static readonly Asset<Mesh> Disc = new(() =>
    {
        var disc = new MeshBuilder { Place = Matrix4x4.CreateRotationY(MathF.PI) };
        var rim = Enumerable.Range(0, 6).Select(i =>
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * (5 - i) / 5);
            return new Vector2(0.90f + 0.10f * sine, 0.04f + 0.10f * cosine);
        });
        disc.Of(_face).AddLathe([new(1, -0.02f), .. rim, new(0.60f, 0.150f), new(0.595f, 0.135f)], 48);
        disc.Of(_groove).AddLathe([new(0.60f, 0.134f), new(0.44f, 0.134f)], 40);
        disc.Of(_face).AddLathe(
            [new(0.445f, 0.130f), new(0.44f, 0.160f), new(0.42f, 0.172f), new(0.3f, 0.180f), new(0.15f, 0.186f), new(0, 0.188f)], 36);
        return disc.Build("Disc");
    });

    public static readonly Asset<Mesh> Tile = new(() =>
    {
        var tile = new MeshBuilder();
        tile.Of(_face).AddSection(Rounded(Square(0.94f), 0.30f, 6), -0.14f, 0.06f, 0.07f);
        tile.Of(_groove).AddSection(Rounded(Square(0.56f), 0.18f, 5), -0.146f, -0.10f, 0.004f);
        tile.Of(_face).AddSection(Rounded(Square(0.42f), 0.13f, 5), -0.185f, -0.10f, 0.03f);
        return tile.Build("Tile");
    });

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

    private static Vector2[] Square(float half) => [new(-half, -half), new(half, -half), new(half, half), new(-half, half)];

    private static Asset<Mesh> Solid(Vector2[] outline) => new(() =>
    {
        var solid = new MeshBuilder();
        solid.AddSection(outline, -0.15f, 0.04f, 0.004f);
        return solid.Build("Target's solid");
    });
}
