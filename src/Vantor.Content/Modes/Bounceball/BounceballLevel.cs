using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Content.Modes;

/// <summary>The player stands in the middle of a ring of bouncing balls.</summary>
internal sealed class BounceballLevel : Level
{
    /// <summary>From one colour to the next they get smaller, quicker and more wayward.</summary>
    private static readonly Asset<Target>[] _balls =
    [
        Ball(BallColors.Blue, size: 1.25f, speed: (2, 3), turn: 10),
        Ball(BallColors.Green, size: 1.05f, speed: (2.5f, 3.5f), turn: 15),
        Ball(BallColors.Yellow, size: 0.85f, speed: (3, 4.5f), turn: 20),
        Ball(BallColors.Orange, size: 0.7f, speed: (3.5f, 5), turn: 30),
        Ball(BallColors.Red, size: 0.55f, speed: (4, 6), turn: 35),
        Ball(BallColors.Magenta, size: 0.45f, speed: (5, 7), turn: 45),
    ];

    public override string Name => "S_Academy_Bounce";

    public override SceneryModel Place => BounceRing.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        BounceRing.Add(scene);
        var lesson = AddPlay(scene);
        scene.Add<ClosestBallPointer>("Ball pointer", pointer => pointer._session = lesson);
    }

    /// <summary>The session and what it needs, without the place.</summary>
    public static AcademySpeedBounceGameController AddPlay(SceneBuilder scene)
    {
        var disc = scene.Add<TrapezoidalDiscSpawnHelper>("Sampler", static sampler =>
        {
            sampler.Transform.Position = new(0, 3.5f, 0);
            (sampler.InnerHeight, sampler.OuterHeight, sampler.VerticalSegmentWeights) = (1, 2, [1]);
        });
        var composite = scene.Add<GenericCompositeSpawnPositionHelper>("Samplers", samplers =>
        {
            samplers.AddHelper(disc, 1);
            samplers.KeepInSight(radius: 0.55f).KeepApart(radius: 1);
            samplers.PositionValidators.Add(samplers.Object.Add<DistanceValidator>(static v => v._leastDistance = 7)); // nearer, a ball fills the view
        });
        var aim = scene.AddShotTracker();
        return scene.AddSession<AcademySpeedBounceGameController>(session =>
        {
            (session._compositeSpawnPositionHelper, session._spawnPositionHelper, session._aimPositionTracker) = (composite, disc, aim);
            (session._levelCenter, session._outerWallLayer) = (session.Transform, GameLayers.Scenery);
            session._targetPresets = [new([.. _balls.Select(static ball => ball.Value)], "default")];
            session._scoreBaseTime = 3.5f; // for each ball: more than a beginner needs, so that the seconds saved are the score
            session._skipStatsUiAnimations = true; // the score falls in every frame
        });
    }

    /// <param name="speed">Over the floor, in metres a second.</param>
    /// <param name="turn">The most degrees by which a bounce may go astray.</param>
    private static Asset<Target> Ball(Color color, float size, (float Least, float Most) speed, float turn) => new(() =>
        Template.Make<Target>("Bouncing ball", (item, target) =>
        {
            item.AddSphere(target);
            item.Transform.LocalScale = new(size);
            (target._color, target._health) = (color, item.Add<Health>());
            item.Get<SphereCollider>()!.Surface = SurfaceMaterials.Rubber;
            item.Add<Streak>(streak => (streak.Source, streak.Seconds) = (target._renderer, 0.15f));
            item.Add<Body>();
            item.Add<BouncyObject>(bounce =>
            {
                (bounce._floorTag, bounce._maxBounceAngle, bounce._directionChangeChance) = (Tags.Floor, turn, 50);
                (bounce._minLateralSpeed, bounce._maxLateralSpeed) = speed;
                // Always well above the eye, so that none stays behind the weapon.
                (bounce._minVerticalVelocity, bounce._maxVerticalVelocity, bounce._maxVerticalVelocityChangePercentage) = (7, 9.5f, 20);
                (bounce._upwardVelocityChangeChance, bounce._downwardVelocityChangeChance) = (50, 50);
            });
        }));
}
