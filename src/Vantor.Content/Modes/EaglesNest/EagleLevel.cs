using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Localization;
using Vantor.Modes;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>A stand high over a misty valley, and one ring that goes wherever the next person is.</summary>
internal sealed class EagleLevel : Level
{
    public static readonly Vector3 Nest = new(0, 30, 0);

    private static readonly Asset<CountdownUILookDownLocalizedStringHolder> _lookDown =
        new(() => new() { _lookDownShootToStart = PageBuilding.Text("countDown_lookDownShootToStart") });

    public override string Name => "S_Academy_Eagle";

    public override SceneryModel Place => CragValley.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, Nest, direction: Vector3.UnitZ);
        var (floor, spire) = (CragValley.Add(scene), scene.AddStand(Nest));
        var sampler = scene.Add<HollowSphereSpawnHelper>("Sampler", static s => (s.Transform.Position, s.SpawnInFOV) = (Nest, true));
        var places = scene.Add<GenericCompositeSpawnPositionHelper>("Places", static composite => composite.KeepInSight(radius: 1.2f));
        var arena = scene.Add<RingArena>("Arena", made =>
        {
            (made._spawnPositionHelper, made._levelFloor) = (sampler, floor);
            (made._useStaticEnvironment, made._showsRings, made._staticVerticalEnvironmentPillar) = (true, true, spire);
        });
        var ring = scene.AddRing();
        scene.AddSession<AcademyTrackingEagleGameController>(session =>
        {
            (session._humanoidPrefab, session._countdownlookDownLocalizedStrings) = (PersonTemplates.Strafing, _lookDown);
            (session._arena, session._compositeSpawnHelper, session._dynamicPlatform) = (arena, places, ring);
        });
    }
}
