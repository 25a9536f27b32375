/*
 * Plays the skyfall lessons in a simulated scene and checks reaction scoring, falls, platform
 * motion, the silent rifle and the layout of texts and platforms. Where a test steps through a
 * running round itself, Begin changes the level, waits a second, fires the starting shot and makes
 * sure that the target is no longer paused. Tests that look at the scene before the start build a
 * Play directly. Lesson, Target and Feet store nothing: they search the current scene on each use,
 * so a Play must exist before they are read.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class SkyfallTests
{
    private const string Footwork = "mob-sa-sky-mom-1";

    private static AcademyStrafeSkyfallGameController Lesson => Scenes.Find<AcademyStrafeSkyfallGameController>()!;
    private static BridgeAgent Target => Lesson.ActiveTarget!;
    private static Transform Feet => Lesson.Player!.Transform;

    [Theory]
    [InlineData(0.1f, 0.25f)]
    [InlineData(0.45f, 0.45f)]
    public void The_time_to_answer_a_turn_is_read_back_and_scores(float reaction, float counted)
    {
        var stats = Trial.Play(Footwork, new Hand(reaction, 0)).Stats;

        Assert.Equal(reaction, stats.avgMovementReactionTime, 1 / 60f);
        // Turns the score back into a time: a full 30,000 gives 0.25 s, and 25,200 gives 1.5 -
        // 1.25 * 0.84 = 0.45 s. Answers quicker than 0.25 s earn nothing extra, so a reaction of
        // 0.1 s counts as 0.25.
        Assert.InRange(1.5 - 1.25 * stats.score / (3 * 10_000), counted - 0.001, counted + 0.04); // the score waits for the feet
    }

    [Fact]
    public void A_key_that_is_held_through_a_turn_is_no_answer()
    {
        using var play = Begin(Footwork, static level => level.objectDimensionX = 28);
        play.Until(static () => Target.Heading != Vector3.Zero);

        // The very key that the next turn will ask for.
        play.Input.SetKey(Target.Heading.X > 0 ? Key.A : Key.D, true);
        play.Until(static () => Target.MoveCorrected || Target.Paused);

        // In the scoring formula of the test above, 1.5 s is the time that earns zero points.
        Assert.Equal(1.5f, Target.LastCorrectionTime);
    }

    [Fact]
    public void A_fall_costs_points_when_the_round_ends_and_the_same_round_goes_on()
    {
        using var play = Begin(Footwork, static level => level.numberOfDraws = 1);
        play.Seconds(1);
        Feet.Position -= Vector3.UnitY * 5;
        play.Frames(2);
        // Read after the fall has had two frames to register. The shot that follows must not set
        // this clock going again.
        var lived = Target.KillTimer.CurrentTime;
        play.Fire();

        play.Until(static () => Lesson.IsWaitingForShot, atMost: 3);
        play.Seconds(1);
        Assert.Equal(lived, Target.KillTimer.CurrentTime);
        // The player is put back opposite the target: a target at (2, 0, 8) asks for feet at (-2,
        // 0, -8).
        Assert.Equal(0, Vector3.Distance(Feet.Position, Target.Transform.Position * new Vector3(-1, 1, -1)), 0.05);

        play.Autoplay(Hand.Strong, static () => Lesson.Status == GameStatus.ENDED, atMost: 25);
        // The one round earns its full 10,000, and the fall takes 5,000 off.
        Assert.Equal(10_000 - 5000, Lesson.Score);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void A_fallen_target_adds_a_round_and_a_fall_between_rounds_takes_none(bool targetFalls, int rounds)
    {
        using var play = Begin("mob-sa-sky-m-1", static level => level.numberOfDraws = 2);
        var played = 0;
        // One subscription covers the whole session because the same agent serves every round, as
        // the last assertion confirms. A fallen target uses up none of the two draws, giving 1 + 2
        // = 3 deaths; a killed one does, giving 1 + 1 = 2.
        Target.OnHumanoidDeath.Add(() => played++);
        if (targetFalls) Target.Transform.Position -= Vector3.UnitY * 5;
        else
        {
            Target.KillTarget();
            Feet.Position -= Vector3.UnitY * 5;
        }

        play.Autoplay(Hand.Strong, static () => Lesson.Status == GameStatus.ENDED, atMost: 40);

        Assert.Equal(rounds, played);
        Assert.Single(Scenes.FindAll<BridgeAgent>(includeInactive: true));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_platform_glides_through_every_switch_and_keeps_off_the_walls(uint seed)
    {
        // A player whom the platform carries never falls, so the rounds run without a break.
        using var play = Begin("mob-sa-sky-mom-3", static level => (level.lockPlayer, level.timeAlive) = (true, 90_000), seed);
        var bridge = Lesson.Bridge;
        var (last, modes) = (bridge.PlayerPlatformPosition, new HashSet<BridgeMode>());

        for (var frame = 0; frame < 85 * 60; frame++)
        {
            play.Frame();
            var place = bridge.PlayerPlatformPosition;
            // At 60 frames a second this allows 6.5 units a second, about 0.108 a frame, so a jump
            // at a switch of mode would show.
            Assert.InRange(Vector3.Distance(last, place), 0, 6.5f / 60);
            // Measured to the platform's edge: one that is 8 wide may have its centre at most 16
            // from the middle.
            Assert.InRange(MathF.Abs(place.X), 0, 20 - bridge.BridgeDimensions.X / 2);
            Assert.Equal(0, bridge.PlayerCentered, 0.15);
            last = place;
            modes.Add(bridge.BridgeMode);
        }

        // Both modes must have turned up, or the run would say nothing about switching.
        Assert.Equal([BridgeMode.MIRROR, BridgeMode.ANTIMIRROR], modes.Order());
    }

    [Fact]
    public void In_footwork_the_rifle_fires_nothing()
    {
        using var play = Begin(Footwork);
        var shots = 0;
        // Subscribed after Begin, so the starting shot is not counted.
        Lesson.Player!.GunSelection.ActiveWeapon!.OnFire.Add(_ => shots++);

        play.Input.SetKey(Key.Mouse0, true);
        play.Seconds(3);

        Assert.Equal(0, shots);
    }

    [Fact]
    public void The_way_to_move_stands_clear_of_the_call_to_start_in_a_window_of_4_to_3()
    {
        using var play = new Play(Footwork);
        Screen.Resize(800, 600);
        play.Seconds(1);
        Assert.False(Place("Move with it").Overlaps(Place("Shoot to start")));

        Rect Place(string text) => play.Run.Interface.FindByText(text)!.Get<LayoutRect>()!.ScreenRect;
    }

    [Fact]
    public void Authored_platforms_are_scaled_to_size_and_stand_on_their_rails()
    {
        using var play = new Play(Footwork);
        play.Seconds(1);
        var bridge = Lesson.Bridge;
        bridge._useStaticMeshBridge = true;
        bridge._bridgeCenterObject = bridge._bridgeLeftObject = bridge._bridgeRightObject = Template.Make("Part", static _ => { });
        (bridge._targetRail, bridge._playerRail) = (new SceneObject().Transform, new SceneObject().Transform);

        bridge.BuildBridge(new(0, 0, 8), new(7.5f, 1, 8));
        Assert.Equal((new Vector3(0.5f, 1, 2), 2), (bridge.PlayerPlatform!.LocalScale, bridge.PlayerPlatform.ChildCount));
        // The centre was given at z 8 and the player's rail lies at z -8, on the side opposite the
        // target.
        Assert.Equal(new Vector3(0, -1, -8), bridge._playerRail.Position);

        bridge.ResetBridge(Vector3.One);
        Assert.Equal((false, true), (bridge._targetRail.Object.ActiveSelf, bridge._playerRail.Object.ActiveSelf));
    }

    private static Play Begin(string code, Action<SingletonParameters.LevelInfo>? change = null, uint seed = 7)
    {
        var play = new Play(code, seed, request => change?.Invoke(request.levelInfo));
        play.Seconds(1);
        play.Fire();
        Assert.False(Target.Paused);
        return play;
    }
}
