/*
 * Checks movement under physics and scripts: launch pads, a platform held near an anchor, a
 * bouncing ball, and targets that cross paths. Each test builds its objects on a new stage, sets
 * positions or velocities, and steps frames before it reads the result. The expected values follow
 * from the settings given to the components, or from a second body that moves undisturbed.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Game.Components;

namespace Vantor.Targets.Tests;

public sealed class MotionTests
{
    /// <summary>
    /// With the delay of 1.5 seconds, visits fall at seconds 0 to 2 on the first pad and 3 to 5 on
    /// the second. The launch at 0 blocks 1, the one at 2 blocks 3, and the one at 4 blocks 5,
    /// hence 2 and 1. The block therefore travels with the body, as it does for "once", while "once
    /// here" counts per pad.
    /// </summary>
    [Theory]
    [InlineData("", 3, 3)]
    [InlineData("once", 1, 0)]
    [InlineData("once here", 1, 1)]
    [InlineData("later", 2, 1)]
    public void Jump_pads_launch_a_body_as_often_as_they_may(string rule, int byFirst, int bySecond)
    {
        using var stage = new Stage();
        var pads = new ImpulseTrigger[2];
        for (var i = 0; i < pads.Length; i++)
            pads[i] = new SceneObject("Root").Child("Pad", pad =>
            {
                pad.Transform.Position = new(i * 10, 0, 0);
                pad.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(2, 1, 2), true));
                pad.Add<ImpulseTrigger>(trigger =>
                {
                    (trigger._impulse, trigger._enableLayerWhiteList) = (12, false);
                    trigger._applySingleImpulseMarker = rule == "once";
                    trigger._applyIgnoreThisImpulseMarker = rule == "once here";
                    (trigger._applyDelayImpulseNextMarker, trigger._delayNextImpulseTime) = (rule == "later", 1.5f);
                });
            }).Get<ImpulseTrigger>()!;
        var body = new SceneObject("Root").Child("Ball", ball =>
        {
            ball.Transform.Position = new(0, 5, 0);
            ball.Add<SphereCollider>();
            ball.Add<Body>(b => (b.Mass, b.UsesGravity) = (2, false));
        }).Get<Body>()!;

        // Three visits to each pad, a second apart.
        int[] launches = [0, 0];
        for (var pad = 0; pad < 2; pad++)
            for (var visit = 0; visit < 3; visit++)
            {
                // Lifted clear of the trigger for a few frames, so that the next move down counts
                // as a new entry.
                body.Transform.Position = new(pad * 10, 5, 0);
                stage.Frames(3);
                body.Velocity = new(0, -3, 0);
                body.Transform.Position = new(pad * 10, 0.5f, 0);
                stage.Frames(3);
                if (body.Velocity.Y > 0) launches[pad]++;
                // An impulse of 12 on a mass of 2 gives 6. The ball came in at -3, so the launch
                // replaces the falling speed; adding to it would give 3.
                if (body.Velocity.Y > 0) Assert.Equal(6, body.Velocity.Y, 0.01f);
                body.Velocity = default;
                stage.Frames(54);
            }
        Assert.Equal([byFirst, bySecond], launches);
    }

    /// <summary>
    /// The target and its offset give (10, 7, 0). Flat, the platform keeps that height and stands 3
    /// from the anchor sideways. Otherwise it goes 3 along the direction (10, 7, 0), which is
    /// (2.458, 1.72, 0), on top of the height of 7.
    /// </summary>
    [Theory]
    [InlineData(true, 3, 7, 0)]
    [InlineData(false, 2.458, 8.72, 0)]
    public void A_platform_keeps_its_distance_from_the_anchor(bool isFlat, float x, float y, float z)
    {
        using var stage = new Stage();
        var follow = new SceneObject("Platform").Add<AnchoredFollow>();
        var (target, anchor) = (new SceneObject("Target").Transform, new SceneObject("Anchor").Transform);
        target.Position = new(10, 2, 0);

        follow.SetAnchoredFollow(target, new(0, 5, 0), anchor, 3, autoUpdate: true, smoothFollow: false, isFlat);
        Assert.True(Vector3.Distance(new(x, y, z), follow.Transform.Position) < 0.01f, follow.Transform.Position.ToString());

        // No second call is made, so the platform has to follow by itself within one frame.
        target.Position = new(0, 2, -10);
        stage.Frames(1);
        Assert.Equal(0, follow.Transform.Position.X, 0.001f);
        follow.ClearAll();
        stage.Frames(1);
        // Clearing brings the platform back to the origin and does not leave it where it last
        // stood.
        Assert.Equal(default, follow.Transform.Position);
    }

    [Fact]
    public void A_bouncing_ball_keeps_to_its_speeds_and_ends_with_its_last_bounce()
    {
        using var stage = new Stage();
        new SceneObject("Root").Child("Floor", floor =>
        {
            floor.Tag = Tags.Floor;
            // Half a unit down with a thickness of 1, so the floor's top lies at y = 0.
            floor.Transform.Position = new(0, -0.5f, 0);
            floor.Add<BoxCollider>(box => box.Size = new(400, 1, 400));
        });
        var ball = new SceneObject("Root").Child("Ball", item =>
        {
            item.Transform.Position = new(0, 2, 0);
            item.Add<SphereCollider>(c => c.Surface = new SurfaceMaterial { Bounciness = 1 });
            item.Add<Body>();
            item.Add<Damageable>();
            item.Add<KillAfterBounces>(bounces => (bounces._floorTag, bounces._maxBounceCount) = (Tags.Floor, 4));
            item.Add<BouncyObject>(b =>
            {
                b._floorTag = Tags.Floor;
                (b._minLateralSpeed, b._maxLateralSpeed) = (2, 4);
                (b._minVerticalVelocity, b._maxVerticalVelocity) = (5, 7);
                (b._directionChangeChance, b._minBounceAngle, b._maxBounceAngle) = (100, 10, 60);
            });
        });
        var body = ball.Get<Body>()!;
        // Starts as falling because the ball is dropped, so the first turn upwards is counted too.
        var (bounces, wasFalling) = (0, true);
        // The frame limit ends the loop even if the ball never dies, and the count below then
        // fails.
        for (var frame = 0; frame < 600 && ball.Get<Damageable>()!.IsAlive; frame++)
        {
            stage.Frames(1);
            if (wasFalling && body.Velocity.Y > 0)
            {
                bounces++;
                Assert.InRange(body.Velocity.Flattened().Length(), 1.99f, 4.01f);
                // The lower bound sits under the minimum of 5, since the speed is read after the
                // frame, when gravity may already have slowed the ball.
                Assert.InRange(body.Velocity.Y, 4.5f, 7.01f);
            }
            wasFalling = body.Velocity.Y < 0;
        }
        Assert.Equal(4, bounces);
    }

    [Fact]
    public void Targets_pass_through_each_other_as_if_alone()
    {
        using var stage = new Stage();
        // Left and right start 4 units apart and close at 6 per second, so they meet well within
        // the two seconds. The third flies the left one's course 10 units aside, where nothing is
        // in its way.
        var left = AddTarget(-2, 3);
        var right = AddTarget(2, -3);
        var alone = AddTarget(-2, 3, aside: 10);
        stage.Seconds(2);
        // Comparing with the lone body avoids a computed position, so whatever else slows a body
        // does not matter here.
        Assert.Equal(alone.Transform.Position.X, left.Transform.Position.X, 0.01f);
        Assert.Equal(-alone.Transform.Position.X, right.Transform.Position.X, 0.01f);

        static Body AddTarget(float x, float speed, float aside = 0)
        {
            var body = new SceneObject("Root").Child("Target", item =>
            {
                item.Transform.Position = new(x, 0, aside);
                var collider = item.Add<SphereCollider>();
                var body = item.Add<Body>(b => b.UsesGravity = false);
                // The mask has one bit set, that of the target's own layer, so targets on the same
                // layer ignore each other.
                item.Add<TargetOnTargetCollisionIgnore>(ignore =>
                    (ignore._rigidbody, ignore._collider, ignore._targetLayers) = (body, collider, 1 << item.Layer));
            }).Get<Body>()!;
            body.Velocity = new(speed, 0, 0);
            return body;
        }
    }
}
