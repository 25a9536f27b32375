/*
 * Plays the sessions in which targets appear on one wall and checks timing, placing, hit
 * statistics, scoring and the wall's fit to the view. Wall finds the controller in the running
 * scene, and Figures parses its statistics anew at each read, so both show the state of that
 * moment. Tests that depend on exact times fire and wait by hand, and the others leave the play to
 * a Hand of known reaction and error. The last two use gallery scenes that bring their own
 * targets, level or wall.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using static Vantor.Agents.WallAgent;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class OneWallTests
{
    private static AcademyFlickingOneWallGameController Wall => Scenes.Find<AcademyFlickingOneWallGameController>()!;

    private static JsonNode Figures => JsonNode.Parse(Wall.GetStatsAsJSONObject());

    [Fact]
    public void The_minute_begins_with_the_first_wave_and_nothing_counts_outside_it()
    {
        using var play = new Play("a-click-wall-1", setup: static request => request.levelInfo.trainingTime = 5);
        play.Fire();
        play.Seconds(1);
        // A shot between the start and the first wave. It hits nothing, yet accuracy must still be
        // 100 at the end.
        play.Fire();
        play.Until(static () => Wall.ActiveTargets.Count == 3);
        var begun = Time.Now;

        play.Aim();
        play.Fire();
        // Just past the 5 seconds, while targets are still up. The miss that follows falls outside
        // the time and must not lower the accuracy.
        play.Until(() => Time.Now - begun > 5.05);
        Assert.Equal(3, Wall.ActiveTargets.Count);
        play.Input.MoveMouse(new(0, -900));
        play.Fire();
        play.Until(() => play.Session.Status == GameStatus.ENDED, atMost: 0.5);

        Assert.Equal((100, 100, 0), (Wall.Score, Figures[StatKeys.Accuracy].AsFloat, Wall.ActiveTargets.Count));
    }

    [Theory]
    [InlineData("a-click-wall-3")]
    [InlineData("a-click-tiles-1")]
    [InlineData("a-click-tiles-3")]
    [InlineData("a-track-wall-3")]
    public void Targets_keep_to_the_field_and_out_of_each_other(string code)
    {
        using var play = new Play(code);
        var (size, most) = (SingletonParameters.Level.targets[0].sphereSizeInput, SingletonParameters.Level.amountOfTargetsInOneDraw);

        play.Autoplay(Hand.Weak, () =>
        {
            var places = Wall.ActiveTargets.Select(static target => (target.Transform.Position - WallHall.Middle).AsVector2()).ToArray();
            Assert.InRange(places.Length, 0, most);
            for (var i = 0; i < places.Length; i++)
            {
                // A place equals its clamped self only if it lies within the field, which is
                // centred on the middle of the wall.
                Assert.Equal(places[i], Vector2.Clamp(places[i], -WallHall.Field / 2, WallHall.Field / 2));
                // Comparing with earlier places only takes each pair once and never a target with
                // itself. Middles must be at least 0.7 of the size apart.
                Assert.All(places[..i], other => Assert.InRange(Vector2.Distance(other, places[i]), 0.7f * size, 20));
            }
            // The condition is used as a probe: returning false lets the play go on to its end.
            return false;
        });
    }

    /// <summary>
    /// The hand has no random error, so its misses all fall to one side: 4 degrees too far count
    /// only as overshoots, 4 too short only as undershoots.
    /// </summary>
    [Theory]
    [InlineData(4, 50, 0)]
    [InlineData(-4, 0, 50)]
    public void Every_miss_counts_and_is_judged_by_its_own_flick(float degrees, float overshoots, float undershoots)
    {
        using var play = new Play("a-flick-wall-2", setup: static request =>
        {
            var level = request.levelInfo;
            (level.useTargetBasedDuration, level.numberOfDraws, level.timeAlive) = (true, 6, 5000);
            level.targets[0].maxHorizontalSpawnMargin = level.targets[0].maxVerticalSpawnMargin = 30;
        });

        play.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees });

        Assert.Equal((overshoots, undershoots), (Figures[StatKeys.OvershootPercentage].AsFloat, Figures[StatKeys.UndershootPercentage].AsFloat));
    }

    [Fact]
    public void A_disk_is_worth_the_life_it_had_left_and_nothing_once_that_is_over()
    {
        using var play = new Play("a-flick-wall-1", setup: static request => (request.levelInfo.useTargetBasedDuration, request.levelInfo.numberOfDraws) = (true, 2));
        play.Fire();
        play.Until(static () => Wall.ActiveTargets.Count == 1);
        var shown = Time.Now;
        // Aiming comes before the wait, so that the shot itself falls at 0.9 seconds of the disk's
        // life.
        play.Aim();
        play.Until(() => Time.Now - shown >= 0.9);
        play.Fire();

        play.Until(() => play.Session.Status == GameStatus.ENDED, atMost: 4);

        // All points come from the first disk. The second is left to run out and adds nothing.
        Assert.Equal(600, Wall.Score, 40.0);
    }

    [Fact]
    public void A_shot_before_the_target_puts_it_off_for_the_penalty_and_a_whole_new_wait()
    {
        // Equal limits fix the wait at 2.5 seconds. The shot at 3.2 is still too early, so the
        // wait does not begin with the shot that starts the session.
        using var play = new Play("mob-react-wall-1", setup: static request => request.levelInfo.minSpawnTime = request.levelInfo.maxSpawnTime = 2500);
        play.Fire();
        play.Seconds(3.2);

        play.Fire();
        var early = Time.Now;
        Assert.NotNull(play.Interface.FindPlace("Too early! Wait for the target"));
        play.Until(static () => Wall.ActiveTargets.Count == 1);

        // A penalty of 1.5 seconds and a full new wait of 2.5 make 4.
        Assert.Equal(4, Time.Now - early, 0.1);
        Assert.Null(play.Interface.FindPlace("Too early! Wait for the target"));
    }

    [Theory]
    [InlineData(183, 60)]
    [InlineData(400, 60)]
    [InlineData(250, 240)]
    public void The_reaction_score_is_the_hand_s_own_time(int milliseconds, int framesPerSecond)
    {
        var trial = Trial.Play("mob-react-wall-1", new Hand(milliseconds / 1000f, Error: 0), framesPerSecond: framesPerSecond);

        // The score is a time in milliseconds and may be off by one frame: 16.7 at 60 frames per
        // second, 4.2 at 240.
        Assert.Equal(milliseconds, trial.Stats.score, 1000.0 / framesPerSecond);
        Assert.Equal((trial.Stats.score, 15), ((int)trial.Posted[^1][StatKeys.Score].AsFloat, trial.Kills));
    }

    [Theory]
    [InlineData("Gallery provided targets", 60, 3)]
    [InlineData("Gallery provided waves", 0, 4)]
    [InlineData("Gallery provided level", 20, 6)]
    public void A_scene_plays_what_it_provides_on_a_wall_that_fits_the_view(string scene, float seconds, int atOnce)
    {
        using var play = new Play(scene);
        play.Fire();
        play.Until(() => Wall.ActiveTargets.Count == atOnce);
        var begun = Time.Now;
        var (wall, eye) = (Wall._wall, Camera.Main!);
        // Setting Z to -1 before halving gives the corner of the front face, 0.5 nearer than the
        // wall's middle. At 0.9 of the screen both ways it leaves a margin of a tenth.
        var corner = eye.WorldToScreen(wall.Position + wall.LocalScale with { Z = -1 } / 2).AsVector2() / eye.PixelSize;
        Assert.Equal(0, Vector2.Distance(corner, new(0.9f)), 0.01);
        Assert.DoesNotContain(Wall.ActiveTargets, static target => target.WallAgentBodyType == WallAgentType.Sphere);

        play.Autoplay(Hand.Usual);

        Assert.Equal("qp-click-provided-1", SingletonParameters.Level.game_mode);
        // Zero seconds marks the scene that is judged by its score and not by the clock.
        if (seconds > 0) Assert.Equal(seconds, Time.Now - begun, 1.0);
        else Assert.Equal(1200, Wall.Score);
    }

    [Fact]
    public void A_skinned_wall_takes_the_place_of_the_plain_one()
    {
        using var play = new Play("Gallery provided level");
        var skinned = new SceneObject("Skinned wall").Add<SkinnedWallScaler>();
        Transform Bone() => skinned.Object.Child("Bone").Transform;
        skinned._scaleBones = new() { _root = Bone(), _topLeft = Bone(), _topRight = Bone(), _bottomLeft = Bone(), _bottomRight = Bone() };
        (Wall._useSkinnedWallScaler, Wall._skinnedWallScaler, skinned.Transform.LocalScale) = (true, skinned, new(16, 9, 1));

        play.Autoplay(Hand.Usual, static () => Wall.Score >= 500);

        var eye = Camera.Main!.Transform.Position;
        // The height seen at the wall's front by a view of 60 degrees, half of which is 30, from
        // an eye at Z 0. At a distance of 10 it is 11.55, of which the wall takes 0.8, or 9.24.
        var seenHeight = 2 * MathF.Tan(30 * Maths.DegreesToRadians) * (skinned.Transform.Position.Z - 0.5f);
        Assert.False(Wall._wall.Object.ActiveSelf);
        Assert.Equal(0.8f * seenHeight, skinned.Size.Y, 0.01);
        Assert.Equal(eye.Y, skinned.Transform.Position.Y, 0.05);
    }
}
