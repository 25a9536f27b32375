using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;

namespace Vantor.Content.Places;

/// <summary>The rings that lessons put under their people, at any distance and height.</summary>
internal static class RingTemplates
{
    /// <summary>Down to any floor that a lesson has.</summary>
    private const float PillarLength = 60;
    private const float StandRadius = 0.55f;

    private static readonly Color _edgeLight = new(0.40f, 0.45f, 0.61f), _lowerEdgeLight = new(0.17f, 0.19f, 0.29f);

    private static readonly Asset<Material> _deck = new(() => new Material(ShadingModel.Body, Color.Parse("#2A3045")) { Name = "Ring", IsGround = true });
    private static readonly Asset<Material> _stone = new(() => new Material(ShadingModel.Flat, Color.Parse("#2A3050")) { Name = "Ring pillar" });

    private static readonly Asset<Mesh> _stand = new(() =>
    {
        var column = new MeshBuilder();
        column.Of(Color.White, gloss: 0, tint: 1).AddLatheUpright(default, [new(0.4f, -PillarLength), new(0.4f, -1), new(StandRadius, -0.1f), new(StandRadius, 0), new(0, 0)], 48);
        return column.Build("Stand");
    });

    // Slender, and no obstacle to shots: people on other rings pass behind it.
    private static readonly Asset<SceneObject> _pillar = new(() => Template.Make("Ring pillar", static pillar =>
    {
        var column = new MeshBuilder();
        column.Of(Color.White, gloss: 0, tint: 1).AddLatheUpright(default, [new(0.14f, -PillarLength), new(0.14f, -0.9f), new(0.2f, -0.35f), new(0.4f, 0)], 14);
        var mesh = column.Build("Ring pillar");
        // Its light is painted on, from the left: lit as a body it would get a bright rim, and as ground no smooth outline.
        mesh.Finishes = [.. mesh.Normals.Select(static normal => new Finish(Color.Lerp(Color.Black, Color.White, 0.8f - 0.16f * normal.X - 0.12f * normal.Z), Tint: 1))];
        pillar.Add<MeshRenderer>(renderer => renderer.Mesh = mesh);
    }));

    /// <summary>Four metres wide, on pillars; to be copied.</summary>
    public static readonly Asset<DynamicCirclePlatform> OnPillars = Make(depth: 4);

    /// <summary>Three metres wide, on pillars, so that several fit round one another.</summary>
    public static readonly Asset<DynamicCirclePlatform> Narrow = Make(depth: 3);

    /// <summary>For a picture: a ring that is there from the start.</summary>
    public static void AddRingAt(this SceneBuilder scene, Vector3 center, float radius) => scene.Add<DynamicCirclePlatform>("Ring platform", ring =>
    {
        SetUp(ring, usePillars: true);
        (ring._position, ring._radius, ring._depth) = (center, radius, 3);
        ring.Object.Add<StandingRing>();
    });

    /// <summary>A column for the player to stand on, narrow enough to look steeply down from. A lesson may move it.</summary>
    public static Transform AddStand(this SceneBuilder scene, Vector3 top) => scene.Add("Stand", stand =>
    {
        stand.Transform.Position = top;
        stand.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (_stand, _deck));
        stand.Add<Line>(static rim =>
        {
            rim.SetPoints(LightLine.Circle(new(0, 0.006f, 0), StandRadius, segments: 64));
            (rim.StartColor, rim.EndColor, rim.StartWidth, rim.EndWidth) = (_edgeLight, _edgeLight, 0.012f, 0.012f);
        });
        stand.Child("Top", static solid =>
        {
            (solid.Layer, solid.Transform.LocalPosition) = (GameLayers.Floor, new(0, -0.5f, 0));
            solid.Add<CylinderCollider>(static c => c.Radius = StandRadius);
        });
    }).Transform;

    /// <summary>The one ring of a scene.</summary>
    public static DynamicCirclePlatform AddRing(this SceneBuilder scene, bool usePillars = true) =>
        scene.Add<DynamicCirclePlatform>("Ring platform", ring => SetUp(ring, usePillars));

    private static Asset<DynamicCirclePlatform> Make(float depth) => new(() => Template.Make<DynamicCirclePlatform>("Ring platform", (_, ring) =>
    {
        SetUp(ring, usePillars: true);
        ring._depth = depth;
    }));

    private static void SetUp(DynamicCirclePlatform ring, bool usePillars)
    {
        (ring._platformLayer, ring._wallLayer) = (GameLayers.Floor, GameLayers.TargetBlocker);
        (ring._platformMaterial, ring._edgeLight, ring._lowerEdgeLight) = (_deck, _edgeLight, _lowerEdgeLight);
        (ring._usePillars, ring._pillarPrefab, ring._pillarMaterial) = (usePillars, _pillar, _stone);
    }

    private sealed class StandingRing : Component
    {
        protected override void OnStarted() => Get<DynamicCirclePlatform>()!.GeneratePlatform();
    }
}
