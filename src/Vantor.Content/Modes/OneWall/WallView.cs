using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Models;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Content.Views;
using Vantor.Engine;
using static Vantor.Agents.WallAgent;

namespace Vantor.Content.Modes;

/// <summary>The targets of one of the wall's modes. In each variant one more of them has been hit and has come back elsewhere.</summary>
/// <param name="places">From the middle of the wall.</param>
internal sealed class WallView(string mode, WallAgentType shape, float size, params Vector2[] places) : Level
{
    public static readonly string[] Clip = ["1", "2"];

    private static readonly Vector2[] _comebacks = [new(-2.5f, 1.3f), new(-1.6f, -1.2f)];
    private static readonly Asset<Material> _shade = new(() => new Material(ShadingModel.Flat, new Color(0, 0, 0.01f, 0.5f)) { Name = "Shade" });

    public override string Name => $"View {mode}";

    /// <summary>From the target to where it came from.</summary>
    public Vector2? Trail { get; init; }

    /// <summary>It has appeared this instant.</summary>
    public bool HasRays { get; init; }

    protected override void Build(SceneBuilder scene)
    {
        WallHall.Add(scene);
        var shown = places.ToArray();
        var hits = Array.IndexOf(Clip, scene.Variant) + 1;
        for (var hit = 0; hit < hits; hit++) shown[hit % shown.Length] = _comebacks[hit];
        foreach (var place in shown) AddTarget(scene, OnWall(place));
        if (Trail is { } trail) AddTrail(scene, trail);
        if (HasRays) AddRays(scene);
        scene.AddEye(WallHall.Middle + new Vector3(-3.2f, -0.6f, -6.6f), new(0.6f, 0.08f, 1), fieldOfView: 60);
    }

    private Vector3 OnWall(Vector2 place) => WallHall.Middle + new Vector3(place, -0.1f - size * 0.9f); // or the wall would cut their halos

    private void AddTarget(SceneBuilder scene, Vector3 position) => scene.Add("Target", target =>
    {
        (target.Transform.Position, target.Transform.LocalScale) = (position, new Vector3(size / 2));
        Renderer looks = shape == WallAgentType.Sphere
            ? target.Add<BallRenderer>(static ball => (ball.Radius, ball.Material) = (1, TargetParts.Glowing))
            : target.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (shape == WallAgentType.Tiles ? TargetShapes.Tile : TargetShapes.Disc, TargetParts.Glowing));
        var halo = target.Child("Halo");
        halo.Transform.LocalPosition = new Vector3(0, 0, 0.45f);
        halo.Add<Glow>(glow => (glow.Radius, glow.Reach, glow.Strength, glow.Source) = (1, 2.1f, 0.6f, looks));
        target.AddWallShade(_shade, behind: 0.6f, isRound: shape != WallAgentType.Tiles);
    });

    private void AddTrail(SceneBuilder scene, Vector2 trail) => scene.AddStroke(0.07f, Palette.Target, startOpacity: 0,
        [.. Enumerable.Range(0, 22).Select(i => OnWall(places[0] + trail * (1 - i / 26f) + new Vector2(0, 0.9f * MathF.Sin(i / 26f * MathF.Tau))))]);

    private void AddRays(SceneBuilder scene)
    {
        for (var ray = 0; ray < 8; ray++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (ray + 0.5f) / 8);
            var way = new Vector2(cosine, sine) * size;
            scene.AddStroke(0.08f, Palette.Target, startOpacity: 0.3f, [OnWall(places[0] + way * 0.92f), OnWall(places[0] + way * 0.66f)]);
        }
    }
}
