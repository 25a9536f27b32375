using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>A stand in the middle of a drum that is open to the night, with rings round it.</summary>
internal sealed class SwitchingLevel : Level
{
    private const float EyeHeight = 1.85f, WallHeight = 5.5f, FloorSize = 240;

    public static readonly Asset<Material> Wall = new(() => new Material(ShadingModel.Body, Color.Parse("#25293B")) { Name = "Drum", IsGround = true });

    private static readonly Asset<Material> _floorColor = new(() => new Material(ShadingModel.Body, Color.Parse("#151824")) { Name = "Drum's floor", IsGround = true });

    private static readonly Asset<Mesh> _floor = new(() =>
    {
        float[] cuts = [0, 70, .. Enumerable.Range(0, 11).Select(static i => 90 + i * 6f), 170, FloorSize];
        var floor = new MeshBuilder();
        floor.Of(Color.White, gloss: 0, tint: 1, lines: 0.4f)
            .AddSheet(new(-FloorSize / 2, 0, -FloorSize / 2), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY, 0.5f);
        return floor.Build("Drum's floor");
    });

    public override string Name => "S_Academy_Switching";

    /// <summary>All of the place but the wall and the rings, which follow from the level's distances.</summary>
    /// <returns>The floor.</returns>
    public static Transform AddPlace(SceneBuilder scene)
    {
        NightCity.AddAir(scene, fogDensity: 0.016f, lineHalfWidth: 0.009f);
        scene.AddStand(default);
        return scene.Add("Floor", static floor =>
        {
            floor.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (_floor, _floorColor));
            floor.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(FloorSize, 1, FloorSize));
        }).Transform;
    }

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        var floor = AddPlace(scene);
        var sampler = scene.Add<HollowSphereSpawnHelper>("Ring sampler", static s => s.Transform.Position = new(0, EyeHeight, 0));
        var arena = scene.Add<RingArena>("Arena", made =>
        {
            (made._spawnPositionHelper, made._levelFloor, made._floorClearance) = (sampler, floor, 8);
            (made._wallHeight, made._outerWallLayer) = (WallHeight, GameLayers.Scenery);
            made._wallLight = new Color(0.46f, 0.51f, 0.66f, 0.9f);
            (made._outerwallMaterial, made._outerWallSurface) = (Wall, SurfaceMaterials.Wall);
        });
        var rings = scene.Add<CompositeHollowSphereSpawnHelper>("Rings");
        var people = scene.Add<HollowSphereSpawnHelper>("People's sampler", static s =>
        {
            (s.RadialSegmentWeights, s.VerticalSegmentWeights) = ([1], [1]);
            s.UpperInnerAngleLimit = s.LowerInnerAngleLimit = s.UpperOuterAngleLimit = s.LowerOuterAngleLimit = 0;
            s.KeepInSight(radius: 0.6f);
        });
        scene.AddSession<AcademyTargetSwitchingGameController>(session =>
        {
            (session._humanoidPrefab, session._dynamicPlatform, session._targetSpawnSound) = (PersonTemplates.Strafing, RingTemplates.Narrow, Sounds.PersonAppears);
            (session._arena, session._compositeSpawnHelper, session._groupSpawnPositionHelper) = (arena, rings, people);
            session._skipStatsUiAnimations = true; // the score rises with every shot
        });
    }
}
