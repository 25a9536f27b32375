using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>Spheres appear in draws around a player who stands on a tower.</summary>
internal sealed class FlickingLevel : Level
{
    public override string Name => "S_Flicking";

    public override SceneryModel Place => SphereTower.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        SphereTower.Add(scene);
        AddPlay(scene);
    }

    /// <summary>The session and what it needs, without the place.</summary>
    public static void AddPlay(SceneBuilder scene)
    {
        var sampler = scene.Add<FOVSpawnHelper>("Sampler", s =>
        {
            s._targetBlockerMask = GameLayers.SolidMask | Layers.Mask(GameLayers.TargetBlocker);
            s.KeepInSight();
        });
        scene.AddSession<FlickGameController>(session =>
        {
            session._targetPrefab = TargetTemplates.TimedSphere;
            session._spawnPositionHelper = sampler;
        });
        scene.Add<SpheresGuide>("Guide");
    }
}
