/*
 * Assembles the court, the ball and the session that tracks it. The out-of-bounds warning and the
 * ball are made before the session, which keeps references to both, and the guide comes last with
 * the ball's collider to look at. TrackMouseOver sits on the ball itself, with sounds and colours
 * for the crosshair's arriving and leaving.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Content.Player;
using Vantor.Content.Targets;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;

namespace Vantor.Content.Modes;

/// <summary>One ball roams over an open court, in which the player may walk.</summary>
internal sealed class IronBallLevel : Level
{
    public override string Name => "S_Tracking_Sphere";

    public override SceneryModel Place => DuskCourt.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        DuskCourt.Add(scene);
        scene.AddTrainingGround(default, new Vector2(DuskCourt.Size));
        var watch = scene.AddOutOfBoundsWarning();
        var ball = scene.Add("PF_TargetSphere", static sphere =>
        {
            // From the origin, looking along Z, this is about 27 degrees to the side, since 10 /
            // 20 is the tangent.
            sphere.Transform.Position = new(10, 4, 20); // in view, but not under the crosshair
            sphere.AddBall();
            sphere.Add<AudioSource>(static source => source.SpatialBlend = 0).Through(AudioMixerType.Hits);
            sphere.Add<TrackMouseOver>(static tracker =>
            {
                (tracker._sounds, tracker._targetMask) = ([Sounds.CrosshairArrives, Sounds.CrosshairLeaves], Layers.Mask(GameLayers.Target));
                (tracker._hoveredColor, tracker._lostColor) = (IronBall.Held, IronBall.Lost);
            });
        });
        scene.AddSession<SphereTrackingGameController>(session =>
        {
            (session.DeadZoneHolder, session._targetSphere) = (watch.Object, ball);
            session._findTheSphere = PageBuilding.Text(IronBall.FindTheBall);
            session._skipStatsUiAnimations = true; // the score rises in every frame
        });
        // The guide looks at a collider, so the ball must already carry one.
        scene.Add<IronBallGuide>("Guide", guide => guide._ball = ball.Get<Collider>()!);
    }
}
