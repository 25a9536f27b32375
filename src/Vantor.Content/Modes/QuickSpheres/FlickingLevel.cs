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
    /// <summary>Behind the pistol, the rounds and the score, for spheres of the smallest size.</summary>
    private static readonly Rect[] _covered =
    [
        Rect.FromEdges(left: 0.19f, bottom: -0.5f, right: 0.52f, top: -0.15f),
        Rect.FromEdges(left: 0.55f, bottom: -0.5f, right: 0.89f, top: -0.32f),
        Rect.FromEdges(left: -0.34f, bottom: 0.36f, right: 0.34f, top: 0.5f),
    ];

    public override string Name => "S_Flicking";

    public override SceneryModel Place => SphereTower.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        SphereTower.Add(scene);
        var sampler = scene.Add<FOVSpawnHelper>("Sampler", s =>
        {
            s._targetBlockerMask = GameLayers.SolidMask | Layers.Mask(GameLayers.TargetBlocker);
            s._positionValidators = [s.Object.Add<ScreenPositionValidator>(v => v._covered = _covered)];
        });
        scene.AddSession<FlickGameController>(session =>
        {
            session._targetPrefab = TargetTemplates.TimedSphere;
            session._spawnPositionHelper = sampler;
        });
    }
}
