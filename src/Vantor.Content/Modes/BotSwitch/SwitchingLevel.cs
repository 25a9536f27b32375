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
    private const float EyeHeight = 1.85f, FloorSize = 240;

    public override string Name => "S_Academy_Switching";

    public override SceneryModel Place => Drum.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        Drum.Add(scene);
        scene.AddStand(default);
        // The arena fits the solid floor and wall to the level's distances, and the drum is made to those.
        var floor = scene.Add("Floor", static floor => floor.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(FloorSize, 1, FloorSize))).Transform;
        var sampler = scene.Add<HollowSphereSpawnHelper>("Ring sampler", static s => s.Transform.Position = new(0, EyeHeight, 0));
        var arena = scene.Add<RingArena>("Arena", made =>
        {
            (made._spawnPositionHelper, made._levelFloor, made._floorClearance) = (sampler, floor, 8);
            (made._wallHeight, made._outerWallLayer, made._outerWallSurface) = (Drum.Crown - EyeHeight, GameLayers.Scenery, SurfaceMaterials.Wall);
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
