using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;

namespace Vantor.Content.Places;

/// <summary>The rings that lessons put under their people, at any distance and height.</summary>
internal static class RingTemplates
{
    /// <summary>Down to any floor that a lesson has.</summary>
    private const float PillarLength = 60;

    private static readonly Asset<Material> _deck = new(() => new Material(ShadingModel.Body, Color.Parse("#363D60")) { Name = "Ring" });
    private static readonly Asset<Material> _stone = new(() => new Material(ShadingModel.Body, Color.Parse("#303654")) { Name = "Ring pillar" });

    // Slender, and no obstacle to shots: people on other rings pass behind it.
    private static readonly Asset<SceneObject> _pillar = new(() => Template.Make("Ring pillar", static pillar =>
    {
        var column = new MeshBuilder();
        column.Of(Color.White, gloss: 0, tint: 1).AddLatheUpright(default, [new(0.14f, -PillarLength), new(0.14f, -0.9f), new(0.2f, -0.35f), new(0.5f, 0)], 12);
        pillar.Add<MeshRenderer>(renderer => renderer.Mesh = column.Build("Ring pillar"));
    }));

    /// <summary>Four metres wide, on pillars; to be copied.</summary>
    public static readonly Asset<DynamicCirclePlatform> OnPillars = Make(usePillars: true);

    /// <summary>The same with nothing below it, where rings lie over one another.</summary>
    public static readonly Asset<DynamicCirclePlatform> Floating = Make(usePillars: false);

    /// <summary>The one ring of a scene.</summary>
    public static DynamicCirclePlatform AddRing(this SceneBuilder scene, bool usePillars = true) =>
        scene.Add<DynamicCirclePlatform>("Ring platform", ring => SetUp(ring, usePillars));

    private static Asset<DynamicCirclePlatform> Make(bool usePillars) =>
        new(() => Template.Make<DynamicCirclePlatform>("Ring platform", (_, ring) => SetUp(ring, usePillars)));

    private static void SetUp(DynamicCirclePlatform ring, bool usePillars)
    {
        (ring._platformLayer, ring._wallLayer, ring._surface) = (GameLayers.Floor, GameLayers.TargetBlocker, SurfaceMaterials.Floor);
        (ring._platformMaterial, ring._edgeLight) = (_deck, new Color(0.50f, 0.55f, 0.70f, 0.9f));
        (ring._usePillars, ring._pillarPrefab, ring._pillarMaterial) = (usePillars, _pillar, _stone);
    }
}
