using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Spawning;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class BounceballTests
{
    private static AcademySpeedBounceGameController Lesson => Scenes.Find<AcademySpeedBounceGameController>()!;

    [Fact]
    public void The_score_runs_down_from_the_end_of_the_countdown_to_the_last_ball()
    {
        using var play = new Play("a-click-bounce-1", setup: static request => Balls(request.levelInfo, green: 5, blue: 3));
        play.Fire();
        play.Seconds(2.9);
        Assert.Equal(28000, Lesson.Score);
        play.Seconds(12.6);
        Assert.Equal(15500, Lesson.Score, 40.0);

        var colors = new Dictionary<Component, Color>();
        play.Autoplay(Hand.Strong, () =>
        {
            Assert.InRange(Lesson.ActiveTargets.Count, 0, 3);
            foreach (var ball in Lesson.ActiveTargets) colors[ball] = ball.EditorColor;
            return Lesson.TargetsRemaining == 0;
        });
        var score = Lesson.Score;
        play.Until(static () => Lesson.Status == GameStatus.ENDED, atMost: 1.1);

        Assert.Equal(score, Lesson.Score);
        Assert.Equal((5, 3), (colors.Values.Count(BallColors.Green.Equals), colors.Values.Count(BallColors.Blue.Equals)));
    }

    [Fact]
    public void Balls_that_nobody_shoots_stay_in_the_ring_and_keep_bouncing()
    {
        using var play = new Play("a-click-bounce-3", setup: static request => request.levelInfo.amountOfTargetsInOneDraw = 12);
        play.Fire();
        play.Seconds(60);

        var highest = Lesson.ActiveTargets.ToDictionary(static ball => ball, static _ => 0f);
        for (var frame = 0; frame < 240; frame++)
        {
            play.Frame();
            foreach (var ball in Lesson.ActiveTargets)
            {
                Assert.InRange(ball.Transform.Position.Flattened().Length(), 0, 17);
                highest[ball] = MathF.Max(highest[ball], ball.Transform.Position.Y);
            }
        }
        Assert.All(highest.Values, static height => Assert.InRange(height, 2, 12));
        Assert.InRange(Lesson.Player!.Transform.Position.Length(), 0, 0.05f);
    }

    [Fact]
    public void Neither_weights_for_more_rings_nor_refused_places_keep_a_ball_away()
    {
        using var play = new Play("Own ring", setup: static request => Balls(request.levelInfo, green: 6, blue: 0), ownLevels: new OwnRing(static lesson =>
        {
            lesson._spawnPositionHelper.RadialSegmentWeights = [1, 5, 5];
            lesson._compositeSpawnPositionHelper.Get<FreeSpaceValidator>()!._radius = 12;
        }));

        play.Autoplay(Hand.Strong, atMost: 30);

        Assert.Equal(0, Lesson.TargetsRemaining);
    }

    [Theory]
    [InlineData(SpawnTypes.Hip, 20, 1)]
    [InlineData(SpawnTypes.Combined, 23.9f, 2)]
    public void A_scene_without_a_ring_gets_one_beyond_the_farthest_ball(string spawnType, float radius, int samplers)
    {
        using var play = new Play("Own ring", setup: request => request.levelInfo.distanceSpawnType = spawnType,
            ownLevels: new OwnRing(static lesson => lesson._useStaticEnvironment = false));
        play.Frame();

        foreach (var height in (float[])[4, 34])
        {
            Assert.True(Physics.Raycast(new(0, height, 0), Vector3.UnitX, out var wall, 100, GameLayers.SolidMask));
            Assert.Equal(radius - 1, wall.Distance, 0.1f);
        }
        Assert.Equal(samplers, Lesson._compositeSpawnPositionHelper.Helpers.Count);
        Assert.All(Scenes.FindAll<TrapezoidalDiscSpawnHelper>(), static disc => Assert.Equal((4, 2), (disc.SegmentRadii.Count, disc.OuterHeight)));
    }

    [Theory]
    [InlineData("Click-Bounce", GameStatus.STARTED)]
    [InlineData("another", GameStatus.NOT_STARTED)]
    public void It_needs_balls_under_its_own_name_or_the_default(string preset, GameStatus status)
    {
        using var play = new Play("Own ring", ownLevels: new OwnRing(lesson => lesson._targetPresets[0].Name = preset));
        var lesson = Lesson;

        play.Fire();

        Assert.Equal(status, lesson.Status);
    }

    private static void Balls(SingletonParameters.LevelInfo level, int green, int blue) =>
        (level.numberOfTargetsGreen, level.numberOfTargetsBlue, level.numberOfTargetsYellow, level.numberOfTargetsOrange, level.numberOfTargetsRed) = (green, blue, 0, 0, 0);

    private sealed class OwnRing(Action<AcademySpeedBounceGameController> setup) : Level
    {
        public override string Name => "Own ring";

        protected override void Build(SceneBuilder scene)
        {
            foreach (var preset in Bounceball.Mode.Presets) preset.Parameters.levelInfo.scene = Name;
            LevelBasics.Add(scene, Bounceball.Mode.Presets, feet: default, direction: Vector3.UnitZ);
            scene.Add("Ground", static ground => ground.AddSolid("Floor", GameLayers.Floor, new(0, -0.5f, 0), new(400, 1, 400)));
            setup(BounceballLevel.AddPlay(scene));
        }
    }
}
