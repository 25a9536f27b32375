/*
 * Feeds the game modes level settings and scene parts that differ from their presets, and checks
 * that they still end, score and keep people on their feet. The changes go in through the setup
 * callback of Play, before the session runs, or straight into the scene's objects before the frame
 * that uses them. After that a strong simulated hand usually plays until a condition holds or the
 * time allowed is up, and the test reads the session.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Spawning;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

/// <summary>What the modes make of requests and scenes that no preset has.</summary>
public sealed class UnusualLevelTests
{
    [Theory]
    [InlineData("qp-flick-spheres-1")]
    [InlineData("a-flick-single-1")]
    [InlineData("a-click-wall-1")]
    [InlineData("mob-react-wall-1")]
    [InlineData("qp-track-strafe-1")]
    [InlineData("mob-sa-sky-m-1")]
    [InlineData("a-click-goalkeeper-1")]
    [InlineData("a-click-bounce-1")]
    [InlineData("a-click-figures-1")]
    public void A_level_whose_counts_are_all_zero_still_ends(string code)
    {
        using var play = new Play(code, setup: static request =>
        {
            var level = request.levelInfo;
            // Reflection finds the counts by the start of their names, so a public field added
            // later under such a name is zeroed too. It has to be of a type that takes an int, or
            // SetValue throws. The amount in one draw has a different name and is set separately
            // below.
            foreach (var count in level.GetType().GetFields().Where(static field => field.Name.StartsWith("numberOf", StringComparison.Ordinal)))
                count.SetValue(level, 0);
            (level.amountOfTargetsInOneDraw, level.useTargetBasedDuration) = (0, true);
        });
        var session = play.Session;

        play.Autoplay(Hand.Strong, atMost: 25);

        Assert.Equal(GameStatus.ENDED, session.Status);
    }

    [Theory]
    [InlineData("a-flick-single-1")]
    [InlineData("a-click-wall-1")]
    [InlineData("a-click-goalkeeper-1")]
    public void Providers_take_the_place_of_a_lesson_s_own_figures(string code)
    {
        using var play = new Play(code);
        var session = play.Session;
        var kills = new TotalKillsStatisticProvider();
        session.AddStatsProvider(kills);

        play.Autoplay(Hand.Strong, () => kills.GetValue() >= 2, atMost: 15);

        // Once a provider has been added, its name is the only key left beside the score; the
        // lesson's own figures are gone from the report.
        Assert.Equal([kills.Name], JsonNode.Parse(session.GetStatsAsJSONObject()).Keys.Except([StatKeys.Score]));
    }

    [Theory]
    [InlineData("a-flick-single-1")]
    [InlineData("Gallery flicking rings")]
    [InlineData("Gallery provided targets")]
    [InlineData("mob-track-eagle-h-1")]
    [InlineData("a-click-figures-1")]
    [InlineData("mob-sa-sky-m-1")]
    public void Targets_can_be_hit_where_their_range_follows_the_view(string code)
    {
        using var play = new Play(code, setup: static request => request.levelInfo.distanceSpawnType = request.levelInfo.fovSpawnType = SpawnTypes.Dynamic);
        var session = play.Session;

        play.Autoplay(Hand.Strong, () => session.Score > 0, atMost: 25);

        // A score above zero takes at least one hit, which shows that the targets appeared within
        // reach.
        Assert.True(session.Score > 0);
    }

    [Theory]
    [InlineData("mob-track-eagle-v-1", false, 30)]
    [InlineData("mob-track-eagle-v-1", true, 0)]
    [InlineData("a-ts-rings-1", true, 10)]
    public void People_keep_their_footing_and_can_be_shot_in_the_other_kinds_of_place(string code, bool isFixed, float samplerHeight)
    {
        using var play = new Play(code);
        var (arena, session) = (Scenes.Find<RingArena>()!, play.Session);
        // No player yet means that the arena has not been set up, so the changes below still take
        // effect in the next frame.
        Assert.Null(session.Player);
        (arena._useStaticEnvironment, arena._showsRings) = (isFixed, false);
        arena._spawnPositionHelper.Transform.Position = new(0, samplerHeight, 0);
        var ledge = arena._staticHorizontalEnvironmentPillar = new SceneObject("Ledge").Transform;
        ledge.Object.SetActive(false);
        // A box of size 1 centred half a unit below its object has its top at -0.5 + 0.5 = 0,
        // level with the object's own position. People placed at that position therefore stand on
        // the surface.
        foreach (var stand in (Transform[])[ledge, arena._staticVerticalEnvironmentPillar = new SceneObject("Stand").Transform])
            stand.Object.Add<BoxCollider>(static box => (box.Size, box.Center) = (Vector3.One, -Vector3.UnitY / 2));
        play.Frame();
        if (ledge.Object.ActiveSelf) session.Player!.Transform.Position = Vector3.Zero;

        play.Fire();
        play.Until(static () => Scenes.Find<TrackingHumanoid>() is not null);
        var person = Scenes.Find<TrackingHumanoid>()!;
        var height = person.Transform.Position.Y;
        play.Seconds(3);
        // Three seconds are enough for somebody without ground underfoot to drop well beyond 0.3.
        Assert.Equal(height, person.Transform.Position.Y, 0.3f);
        // The ledge was switched off above, so if it is active now the arena did it. That happens
        // only in the case with the sampler at height 0, not in the fixed one at height 10.
        Assert.Equal(samplerHeight == 0, ledge.Object.ActiveSelf);

        play.Autoplay(Hand.Strong, () => session.Score > 0, atMost: 12);
        Assert.True(session.Score > 0);
    }

    [Fact]
    public void A_miss_takes_away_the_wall_target_that_it_was_meant_for_where_the_level_says_so()
    {
        using var play = new Play("a-click-wall-1", setup: static request => request.levelInfo.targets[0].destroyOnMiss = true);
        var wall = (AcademyFlickingOneWallGameController)play.Session;
        play.Fire();
        play.Until(() => wall.ActiveTargets.Count == 3);
        // Turns the view far off the wall, so that the next shot is a sure miss; the two frames
        // let the turn take effect.
        play.Input.MoveMouse(new(0, 3000));
        play.Frames(2);

        play.Fire();

        Assert.Equal((2, 0), (wall.ActiveTargets.Count, wall.Score));
        // The target taken away is replaced within a second, so a miss does not leave the wall
        // short.
        play.Until(() => wall.ActiveTargets.Count == 3, atMost: 1);
    }
}
