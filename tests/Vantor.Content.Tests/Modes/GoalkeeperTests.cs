/*
 * Plays goalkeeper sessions and checks which balls come, where they start, what saves and goals do
 * to the score, and how a scene's own provider replaces the level's numbers. Lesson and Flying
 * read the running scene, so they need a living Play. Start gives a small session with a chosen
 * number of balls and fires the shot that begins it. Save damages a ball directly, which lets a
 * test stop several in one frame without aiming. OwnPitch builds a scene whose provider is filled
 * in by the test.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Spawning;
using Vantor.Targets;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class GoalkeeperTests
{
    private static AcademyGoalKeeperGameController Lesson => Scenes.Find<AcademyGoalKeeperGameController>()!;

    /// <summary>
    /// Disabled balls that are still in the list are left out. The result is a new array, so a loop
    /// over it is not disturbed when a save changes the active targets.
    /// </summary>
    private static GoalTarget[] Flying => [.. Lesson.ActiveTargets.Where(static ball => ball.IsActiveAndEnabled)];

    [Fact]
    public void Every_ball_that_is_let_through_ends_in_the_net_on_its_side_and_leaves_the_keeper_standing()
    {
        using var play = new Play("a-click-goalkeeper-3");
        var (balls, colors, blows) = (new HashSet<GoalTarget>(), new List<Color>(), new List<float>());
        var sides = new List<float>();
        // Each blow to the keeper is noted by its X, to be paired later, in order, with the goal
        // that the ball reached.
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, blow => blows.Add(blow.HitPosition.X));

        play.Fire();
        play.Until(() =>
        {
            Assert.InRange(Lesson.ActiveTargets.Count, 0, 6);
            // HashSet.Add is true only the first time, so a ball that flies through many frames is
            // counted and listened to once.
            foreach (var ball in Flying.Where(balls.Add))
            {
                colors.Add(ball.EditorColor);
                ball.OnTargetReached.Add(goal => sides.Add(goal.Transform.Position.X));
            }
            return Lesson.Status == GameStatus.ENDED;
        }, atMost: 120);

        // The six colours add up to 100 balls. The numbers are sorted because the order in which
        // colours first appear does not matter.
        Assert.Equal([10, 14, 18, 18, 20, 20], colors.CountBy(static color => color).Select(static kind => kind.Value).Order());
        Assert.Equal(sides, blows, static (side, blow) => MathF.Abs(side - blow) < 0.01f);
        Assert.Equal(0, Lesson.Score);
        Assert.InRange(Lesson.Player!.Transform.Position.Length(), 0, 0.05f);
    }

    [Fact]
    public void No_ball_starts_behind_the_weapon_or_the_HUD_of_a_player_who_turns_in_a_narrow_view()
    {
        using var play = new Play("a-click-goalkeeper-3", setup: static request => request.gameInfo.fov = 40);
        var sight = Scenes.Find<ScreenPositionValidator>()!;
        var (balls, covered) = (new HashSet<GoalTarget>(), 0);
        // The place is judged at the moment of the spawn, since the ball moves on afterwards. The
        // same count that finds covered balls also fills the set, so a total of 100 shows that no
        // ball escaped the check.
        Bus.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => covered += Flying.Where(balls.Add).Count(ball => !sight.IsPositionValid(ball.Transform.Position)));

        play.Autoplay(Hand.Usual);

        Assert.Equal((100, 0), (balls.Count, covered));
    }

    [Fact]
    public void Two_saves_in_one_frame_with_one_ball_to_come_bring_one()
    {
        using var play = Start(atOnce: 2, balls: 3);
        play.Until(static () => Flying.Length == 2);

        // No frame passes between the two saves, so both ask for a successor while only one ball
        // is left to come.
        foreach (var ball in Flying) Save(ball);
        play.Seconds(1);

        // TargetsRemaining still counts the ball in flight: 3 balls less 2 saves leave 1, although
        // none is waiting any more.
        Assert.Equal((1, 1), (Flying.Length, Lesson.TargetsRemaining));
    }

    /// <summary>
    /// Both obstacles are made at once: the draws use up the sampler's indices, and a collider
    /// within the widened radius of 200 makes the places count as crowded. The ball must come
    /// within a second of the collider's removal.
    /// </summary>
    [Fact]
    public void A_sampler_without_a_place_or_with_empty_bags_only_delays_the_ball()
    {
        using var play = Start(atOnce: 1, balls: 2);
        var sampler = Scenes.Find<TrapezoidalDiscSpawnHelper>()!;
        var crowding = sampler.Get<FreeSpaceValidator>()!;
        while (sampler.DistributedIndexCount > 0) sampler.GetSpawnPosition();
        var obstacle = new SceneObject("Obstacle") { Layer = GameLayers.Target };
        obstacle.Transform.Position = new(0, 0, -50);
        obstacle.Add<SphereCollider>();
        crowding._radius = 200;

        play.Seconds(5);
        Assert.Empty(Lesson.ActiveTargets);
        obstacle.Destroy();
        play.Until(static () => Flying.Length == 1, atMost: 1);
    }

    [Theory]
    [InlineData(true, 2000)]
    [InlineData(false, 0)]
    public void A_scenes_provider_sets_the_balls_and_what_a_goal_costs(bool hasPenalties, int cost)
    {
        using var play = new Play("Own pitch", ownLevels: new OwnPitch(provider =>
            (provider._numberOfTargetsGreen, provider._numberOfTargetsRed, provider._sizeOfTargetsRed, provider._applyScorePenalties) = (0, 3, 1.5f, hasPenalties)));
        play.Fire();
        play.Until(static () => Flying.Length == 3);
        Assert.All(Flying, static ball => Assert.Equal(new Vector3(1.5f), ball.Transform.LocalScale));

        // Two of the three are saved early, for nearly 2000 each, and the third is let through.
        // With penalties that goal costs 2000, without them nothing.
        foreach (var ball in Flying[..2]) Save(ball);
        var saved = Lesson.Score;
        play.Until(static () => Lesson.Status == GameStatus.ENDED);

        Assert.InRange(saved, 3900, 4000);
        Assert.Equal(saved - cost, Lesson.Score);
    }

    [Fact]
    public void A_providers_whole_level_keeps_the_code_that_was_asked_for()
    {
        var own = new SingletonParameters.LevelInfo { numberOfTargetsGreen = 1 };
        using var play = new Play("Own pitch", ownLevels: new OwnPitch(provider => (provider._useFullLevelInfo, provider._levelParameters) = (true, own)));
        // The provider's level is in force only once a frame has run.
        play.Frame();

        Assert.Same(own, SingletonParameters.Level);
        Assert.StartsWith("a-click-goalkeeper", own.game_mode);
        // Only the green number is set here, so the other 25 balls come from what a new LevelInfo
        // holds by itself.
        Assert.Equal(26, Lesson.TargetsRemaining);
    }

    /// <summary>
    /// All four balls are in the air and none is left to come, so no spawn falls into the measured
    /// frames. The 0.6 seconds before let the launch pass.
    /// </summary>
    [Fact]
    public void Balls_in_flight_leave_no_garbage()
    {
        using var play = Start(atOnce: 4, balls: 4);
        play.Until(static () => Flying.Length == 4);
        play.Seconds(0.6);

        Assert.Equal(0, Garbage.Of(() => play.Frames(15)));
    }

    private static Play Start(int atOnce, int balls)
    {
        // Blue is set to 0 so that the green number alone decides how many balls come.
        var play = new Play("a-click-goalkeeper-1", setup: request =>
            (request.levelInfo.amountOfTargetsInOneDraw, request.levelInfo.numberOfTargetsGreen, request.levelInfo.numberOfTargetsBlue) = (atOnce, balls, 0));
        play.Fire();
        return play;
    }

    private static void Save(GoalTarget ball) => ball.Damage(new(100, ball.Transform, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));

    private sealed class OwnPitch(Action<GoalkeeperParametersProvider> setup) : Level
    {
        public override string Name => "Own pitch";

        protected override void Build(SceneBuilder scene)
        {
            LevelBasics.Add(scene, Goalkeeper.Mode.Presets, feet: default, direction: Vector3.UnitZ);
            NightPitch.Add(scene);
            GoalkeeperLevel.AddPlay(scene);
            scene.Add("Provider", setup);
        }
    }
}
