/*
 * Checks components that act on the player or follow them: speed debuffs, view offsets, automatic
 * kills, the third-person body, gyroscope cameras and objects that track the player. Each test
 * starts a Walk, hangs the component on a scene object, feeds input, runs for some frames and
 * reads the effect. Settings such as SingletonParameters and Preferences are static, and tests
 * write them after the Walk has been made. Tests that name two levels run once in first person and
 * once in third.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.Components;
using Vantor.Parameters;
using Vantor.Targets;
using Vantor.Weapons;

namespace Vantor.Player.Tests;

/// <summary>What levels hang on the player, or steer by the player.</summary>
public sealed class PlayerModifierTests
{
    [Fact]
    public void A_debuff_slows_the_walk_for_its_time_and_no_longer()
    {
        using var walk = new Walk();
        var movement = walk.Player.MovementController;
        // One provider goes both to the movement, which asks it for a factor, and to the test,
        // which triggers it.
        var debuff = movement._speedModifierProvider = movement.Object.Add<TriggerBasedMovementSpeedModifierProvider>(d => d._isActive = true);
        walk.Input.SetKey(Key.W, true);
        walk.Seconds(0.4);
        var speed = movement.GroundSpeed;
        debuff.TriggerDebuff();
        walk.Seconds(0.4);
        // Still at 0.7 of the speed after 0.4 s and back to full by 0.9 s, so the debuff has to
        // end between the two.
        Assert.Equal(0.7f * speed, movement.GroundSpeed, 0.01f);
        walk.Seconds(0.5);
        Assert.Equal(speed, movement.GroundSpeed, 0.01f);
    }

    [Fact]
    public void An_offset_provider_kicks_the_view_once_a_frame_until_it_is_removed()
    {
        using var walk = new Walk();
        var (camera, kick) = (walk.Player.View.CameraController, new Kick());
        var before = walk.Eye.Transform.EulerAngles;
        // A provider already present is refused. Otherwise each frame would kick twice and the
        // view would end at 10 and 20 degrees.
        Assert.Equal((true, false), (camera.AddOffsetProvider(kick), camera.AddOffsetProvider(kick)));
        walk.Frames(5);
        camera.RemoveOffsetProvider(kick);
        walk.Frames(5);
        var after = walk.Eye.Transform.EulerAngles;
        // Five frames of (1, 2) lower yaw by 5 and pitch by 10; the five frames after removal add
        // nothing. DeltaAngle is needed because Euler angles wrap: from 0 to 350 is -10, not 350.
        Assert.Equal((-5, -10), (MathF.Round(Maths.DeltaAngle(before.Y, after.Y), 2), MathF.Round(Maths.DeltaAngle(before.X, after.X), 2)));
    }

    [Theory]
    [InlineData("Gallery walk")]
    [InlineData("Gallery walk/third")]
    public void A_miss_kills_the_target_that_the_player_goes_for(string level)
    {
        using var walk = new Walk(level: level);
        walk.Press(Key.Mouse0); // the silent one
        // A level may bring its own detector; a second one is added only if there is none.
        var detector = Scenes.Find<ActiveTargetDetector>() ?? new SceneObject("Detector").Add<ActiveTargetDetector>();
        // Turns the view far down, away from the level's own targets, so that the new one is what
        // the player goes for.
        walk.Input.MoveMouse(new(0, -900));
        walk.Seconds(0.5);
        // It gets no collider, so the shot passes through and counts as a miss, which is what
        // makes AutoKillOnMiss act.
        var target = new SceneObject("Root").Child("Target", item =>
        {
            item.Transform.Position = walk.Eye.Transform.Position + walk.Eye.Transform.Forward;
            item.Add<Damageable>();
            item.Add<ActiveTargetDetectorTarget>(self => self._transforms = [item.Transform]);
            item.Add<AutoKillOnMiss>();
        });
        walk.Until(() => detector.CurrentTarget?.Owner.Object == target);
        walk.Press(Key.Mouse0);
        Assert.False(target.Get<Damageable>()!.IsAlive);
    }

    [Fact]
    public void The_body_kicks_with_a_shot_and_fetches_a_magazine()
    {
        using var walk = new Walk(level: "Gallery walk/third");
        SingletonParameters.Level.withAmmo = true;
        // The cast holds only in the third-person level; the first-person view has no such body.
        var arms = ((ThirdPersonPlayerView)walk.Player.View)._aimIk;
        var (raised, grip) = (arms.Raised, arms.LeftGrip);
        walk.Press(Key.Mouse0);
        Assert.True(arms.Raised.Z < raised.Z - 0.02f);
        walk.Gun.CurrentAmmo = 1;
        walk.Gun.Reload();
        // The left hand leaves the gun on its way to the magazine. After three more seconds both
        // poses must match the first ones exactly, so nothing may build up from one reload to the
        // next.
        walk.Until(() => Vector3.Distance(arms.LeftGrip, grip) > 0.25f, atMost: 2);
        walk.Seconds(3);
        Assert.Equal((raised, grip), (arms.Raised, arms.LeftGrip));
    }

    [Fact]
    public void A_panning_camera_follows_a_tilt_and_keeps_its_turn_when_it_never_ran()
    {
        using var walk = new Walk();
        walk.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
        var view = new SceneObject("View");
        view.Transform.EulerAngles = new(0, 10, 0);
        var panning = view.Add<GyroPanningCameraController>(camera => camera._allowAccelerationInput = true);
        // Switched off before it has run a frame; it must not write back a turn that it never took
        // over from the view.
        panning.Enabled = false;
        Assert.Equal(10, view.Transform.EulerAngles.Y, 0.01f);

        panning.Enabled = true;
        foreach (var lean in (float[])[0.3f, 0.3005f, 0.1f])
        {
            walk.Input.AccelerateGamepad(1, new(lean, 1, 0));
            walk.Frames(2);
        }
        // The first reading, 0.3, only sets the base. The step to 0.3005 is too small to turn
        // anything but moves the base, so the drop to 0.1 is 0.2005, which at 10 degrees a unit
        // gives 10 + 2.005. Counting the small step would give 12.
        Assert.Equal(12.005f, view.Transform.EulerAngles.Y, 0.002f);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0.02f)]
    public void A_resting_gyroscope_drifts_only_when_it_is_read_raw(bool isUnbiased, float drift)
    {
        using var walk = new Walk();
        walk.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: true);
        GyroManager.Instance.UseUnBiased = isUnbiased;
        for (var frame = 0; frame < 60; frame++)
        {
            // A constant rate for a second looks like a sensor's bias. Unbiased reading takes it
            // out; raw reading passes it on, with the pad's X rate appearing as Y.
            walk.Input.TurnGamepad(1, new(0.02f, 0, 0), 1 / 60f);
            walk.Frame();
        }
        Assert.Equal(drift, GyroManager.Instance.GetGyroDirection().Y, 1e-4f);
    }

    [Fact]
    public void The_first_keys_are_read_by_name_and_fall_back_when_they_mean_nothing()
    {
        using var walk = new Walk();
        // Stored before GameManager is added, which reads the names.
        Preferences.SetText("Button_Forward", "I");
        Preferences.SetText("Button_Right", "9999");
        new SceneObject("Keys").Add<GameManager>();
        var mover = new SceneObject("Mover").Add<Controller>();
        walk.Press(Key.I);
        walk.Press(Key.D);
        walk.Press(Key.W);
        Assert.Equal(new Vector3(0.5f, 0, 0.5f), mover.Transform.Position);
    }

    [Theory]
    [InlineData("Gallery walk")]
    [InlineData("Gallery walk/third")]
    public void Things_of_the_level_find_the_player(string level)
    {
        using var walk = new Walk(level: level);
        (SingletonParameters.Level.withAmmo, SingletonParameters.Level.bulletRegenPerKill) = (true, 2);
        var ceiling = new SceneObject("Ceiling").Add<InvisibleCeiling>().Transform;
        var lamp = new SceneObject("Lamp").Add<AttachToPlayer>(attach => attach._positionLockAxis = AttachToPlayer.Axis.Y).Transform;
        var accuracy = new SceneObject("Accuracy").Add<PlayerMovementAccuracyProvider>();
        walk.Gun.CurrentAmmo = 1;
        new SceneObject("Kill").Add<EffectTrigger>(trigger => trigger._effects = [new ModifyAmmoEffect()]).Trigger();
        // One round plus two for the kill makes three. Accuracy is 0.8 at rest and falls to 0.2 in
        // the running jump below.
        Assert.Equal((3, 0.8f), (walk.Gun.CurrentAmmo, accuracy.GetAccuracy()));

        walk.Input.SetKey(Key.W, true);
        walk.Press(Key.Space);
        walk.Seconds(0.2);
        Assert.Equal(0.2f, accuracy.GetAccuracy());
        Assert.InRange(ceiling.Position.Y, 0.2f, 2);
        // With Y locked the lamp stays at height 0 and follows only across the floor, so the
        // player's height is removed before comparing.
        Assert.InRange(Vector3.Distance(walk.Player.GunOwner.AimOrigin.Position with { Y = 0 }, lamp.Position), 0, 0.15f);
    }

    private sealed class Kick : ICameraOffsetProvider
    {
        /// <summary>
        /// The same offset at every read, so the view's total turn tells how many times it was
        /// asked.
        /// </summary>
        public Vector2? Offset => new Vector2(1, 2);
    }
}
