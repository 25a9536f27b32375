/*
 * Tests a mode in which groups of people walk on rings around the player: when and where they
 * appear, how they move, and how the first shot at each is judged. Start changes the level, fires
 * the shot that begins the session and waits until the first groups stand; tests that need another
 * level or another first view create the Play themselves. People and Rings search the scene anew
 * on each use, so they show the state at that moment. The judging tests let a Hand with a chosen
 * overshoot play the session and then read the shared end statistics.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Records;
using Vantor.Spawning;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Tests;

public sealed class BotSwitchTests
{
    private static List<TrackingHumanoid> People => [.. Scenes.FindAll<TrackingHumanoid>()];
    /// <summary>
    /// Disabled rings are left out, so the count tells how many are in use.
    /// </summary>
    private static List<DynamicCirclePlatform> Rings => [.. Scenes.FindAll<DynamicCirclePlatform>().Where(static ring => ring.Enabled)];

    [Fact]
    public void A_group_comes_back_on_a_free_ring_only_when_its_last_has_fallen()
    {
        // Equal limits fix the group size at two, so three rings hold six people.
        using var play = Start(static level => level.minAmountOfTargetsInOneDraw = level.maxAmountOfTargetsInOneDraw = 2);

        for (var round = 0; round < 12; round++)
        {
            var radii = Rings.Select(static ring => ring.Radius).Order().ToList();
            Assert.Equal((3, 6), (radii.Count, People.Count));
            Assert.All(radii.Zip(radii[1..]), static pair => Assert.True(pair.Second - pair.First >= 4));
            // Members are recognised by their distance from the centre. Rings are at least 4 apart
            // and the margin is 1.5, so nobody can be taken for a member of two rings.
            var group = People.Where(person => MathF.Abs(person.Transform.Position.Flattened().Length() - radii[round % 3]) < 1.5f).ToList();

            group[0].Kill();
            // One death alone brings no replacement, however long the wait: the ring and the
            // survivor are still there after 0.6 s.
            play.Seconds(0.6);
            Assert.Equal((3, 5), (Rings.Count, People.Count));
            group[1].Kill();
            // Checked 0.4 s after the second death, when the ring has gone but no new group has
            // come. At 0.7 s the group is back, which the counts at the top of the next round
            // confirm.
            play.Seconds(0.4);
            Assert.Equal((2, 4), (Rings.Count, People.Count));
            play.Seconds(0.3);
        }
    }

    [Theory]
    [InlineData(SpawnTypes.Hip)]
    [InlineData(SpawnTypes.Combined)]
    [InlineData(SpawnTypes.Dynamic)]
    public void The_alternate_mode_replaces_each_death(string distanceType)
    {
        using var play = Start(level => (level.useAltSpawnMode, level.amountOfTargetsInOneDraw, level.numberOfDraws, level.distanceSpawnType) = (true, 5, 2, distanceType));

        for (var round = 0; round < 10; round++)
        {
            Assert.Equal(5, People.Count);
            People[0].Kill();
            // The list is fetched again here, and with five people its last entry is not the one
            // killed above.
            People[^1].Kill();
            play.Seconds(0.7);
        }
    }

    [Fact]
    public void People_appear_apart_and_within_the_window_of_the_first_facing()
    {
        using var play = new Play("a-ts-rings-2", setup: static request =>
        {
            // The window is given with its ends swapped, 70 to 10, and must still work as 10 to
            // 70. The people stand still, so the angles measured later are those at which they
            // appeared.
            var level = request.levelInfo;
            (level.minAmountOfTargetsInOneDraw, level.maxAmountOfTargetsInOneDraw, level.minTargetAngle) = (2, 2, 5);
            (level.angleRanges, level.targets) = ([new() { minAngle = 70, maxAngle = 10 }], [new() { targetMoveSpeed = 0 }]);
        });
        // The view is turned before the session starts, yet the angles below are measured from
        // world +Z: the window must not follow the player's present view.
        play.Input.MoveMouse(new(-700, 0));
        play.Fire();
        play.Seconds(3.3);

        var angles = People.Select(static person => Maths.SignedAngle(Vector3.UnitZ, person.Transform.Position.Flattened(), Vector3.UnitY)).Order().ToList();
        Assert.Equal(6, angles.Count);
        Assert.All(angles, static angle => Assert.InRange(angle, 10, 70));
        Assert.All(angles.Zip(angles[1..]), static pair => Assert.True(pair.Second - pair.First > 5));
    }

    /// <summary>
    /// An offset must be more than 5 from each taken angle. With 2 taken, -3 is exactly 5 away and
    /// fails, so -4 wins over the farther 8; if the range starts at -1, only 8 is left. With -1 and
    /// 7 taken in -2 to 8 nothing is clear, so the middle of the gap, 3, is used.
    /// </summary>
    [Theory]
    [InlineData(new float[0], -20, 20, 0)]
    [InlineData(new[] { 2f }, -20, 20, -4)]
    [InlineData(new[] { 2f }, -1, 20, 8)]
    [InlineData(new[] { -1f, 7 }, -2, 8, 3)]
    public void Spacing_turns_as_little_as_clears_the_others_or_else_to_the_widest_gap(float[] taken, float lowest, float highest, int offset) =>
        Assert.Equal(offset, AngularSpacing.FindOffset(taken, lowest, highest, room: 5));

    [Fact]
    public void People_who_meet_on_a_ring_do_not_get_stuck()
    {
        // Three people on each ring share a window of only 30 degrees, so they are bound to meet.
        using var play = Start(static level =>
            (level.minAmountOfTargetsInOneDraw, level.maxAmountOfTargetsInOneDraw, level.angleRanges) = (3, 3, [new() { minAngle = -15, maxAngle = 15 }]));
        // Fetched once, so that the same people are followed by index through all the periods.
        var people = People;

        for (var period = 0; period < 8; period++)
        {
            var starts = people.Select(static person => person.Transform.Position).ToList();
            var reach = new float[people.Count];
            for (var step = 0; step < 20; step++)
            {
                play.Seconds(0.2);
                // The farthest distance from the start of the period is kept, so a person who
                // walks off and comes back still counts as moving.
                for (var i = 0; i < reach.Length; i++) reach[i] = MathF.Max(reach[i], Vector3.Distance(starts[i], people[i].Transform.Position));
            }
            Assert.All(reach, static metres => Assert.True(metres > 0.5f, $"One got no further than {metres} m in four seconds."));
        }
    }

    [Theory]
    [InlineData(3, 100, 0)]
    [InlineData(-3, 0, 100)]
    public void A_hand_whose_first_shots_go_too_far_or_fall_short_is_told_so(float degrees, float overshoots, float undershoots)
    {
        using var play = new Play("a-ts-rings-1", setup: static request =>
        {
            var level = request.levelInfo;
            request.weapons = [Weapons.WeaponRecords.Pistol()];
            (level.numberOfDraws, level.minAmountOfTargetsInOneDraw, level.maxAmountOfTargetsInOneDraw) = (1, 1, 1);
            (level.trainingTime, level.minTargetAngle, level.targets) = (15, 20, [new() { targetHP = 70, targetMoveSpeed = 0 }]);
            level.minERIMediumRangeWeight = level.maxERIMediumRangeWeight = level.minERICloseRangeWeight = level.maxERICloseRangeWeight = 0;
        });
        play.Input.MoveMouse(new(600, 0));

        // With no error each first shot misses by the same 3 degrees, so the shares are exactly 0
        // and 100. No stop condition is given, so the run lasts until the session ends.
        play.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees });

        var stats = MobileScriptableObjectHolder.Instance!.EndStats;
        Assert.Equal((0, overshoots, undershoots), (stats.firstShotAccuracy, stats.firstShotOvershootPercentage, stats.firstShotUndershootPercentage));
        // The score must be a whole number of 70s, the targets' health, and above zero: first
        // shots miss, but the hand corrects and still finishes targets.
        Assert.Equal((0, true), (stats.score % 70, stats.score > 0));
    }

    /// <summary>
    /// FollowThrough keeps the trigger held for a time after a kill. Those late rounds may land
    /// anywhere near the next person, but each row must give the same result as a hand that lets go
    /// at once, as the two rows for -3 show.
    /// </summary>
    [Theory]
    [InlineData(0, 0.19f, 100, 0, 0)]
    [InlineData(0, 0.4f, 100, 0, 0)]
    [InlineData(3, 0.4f, 0, 100, 0)]
    [InlineData(-3, 0, 0, 0, 100)]
    [InlineData(-3, 0.4f, 0, 0, 100)]
    public void Rounds_that_follow_a_kill_are_no_first_shots_at_the_next(float degrees, float followThrough, float hits, float overshoots, float undershoots)
    {
        using var play = Start(static level =>
        {
            (level.numberOfDraws, level.minAmountOfTargetsInOneDraw, level.maxAmountOfTargetsInOneDraw) = (1, 2, 2);
            (level.trainingTime, level.minTargetAngle, level.targets) = (20, 20, [new() { targetMoveSpeed = 0 }]);
            level.minERIMediumRangeWeight = level.maxERIMediumRangeWeight = level.minERICloseRangeWeight = level.maxERICloseRangeWeight = 0;
        });

        play.Autoplay(new Hand(0.25f, Error: 0) { Overshoot = degrees, FollowThrough = followThrough });

        var stats = MobileScriptableObjectHolder.Instance!.EndStats;
        Assert.Equal((hits, overshoots, undershoots), (stats.firstShotAccuracy, stats.firstShotOvershootPercentage, stats.firstShotUndershootPercentage));
    }

    /// <summary>
    /// A hand that fires without pause cannot be judged exactly, so each expected share is the
    /// lower end of a band 20 wide: the last row allows 15 to 35 for hits and 60 to 80 for
    /// undershoots.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 75, 0)]
    [InlineData(2, 0, 75, 0)]
    [InlineData(2, -2, 15, 60)]
    public void A_hand_that_never_lets_go_is_judged_where_it_arrives(float slowness, float degrees, float hits, float undershoots)
    {
        using var play = new Play("a-ts-rings-1");

        play.Autoplay(Hand.Usual with { Slowness = slowness, Overshoot = degrees, FollowThrough = float.PositiveInfinity });

        var stats = MobileScriptableObjectHolder.Instance!.EndStats;
        Assert.InRange(stats.firstShotAccuracy, hits, hits + 20);
        Assert.InRange(stats.firstShotUndershootPercentage, undershoots, undershoots + 20);
    }

    [Fact]
    public void Every_first_shot_is_a_hit_an_overshoot_or_an_undershoot()
    {
        using var play = Start(static level => level.trainingTime = 20);

        play.Autoplay(Hand.Usual);

        var stats = MobileScriptableObjectHolder.Instance!.EndStats;
        Assert.InRange(stats.firstShotAccuracy, 30, 95);
        // The three shares must cover all first shots, with a small tolerance for floating-point
        // sums.
        Assert.Equal(100, stats.firstShotAccuracy + stats.firstShotOvershootPercentage + stats.firstShotUndershootPercentage, 0.01f);
    }

    [Fact]
    public void Nothing_appears_after_the_end_and_a_session_without_a_shot_posts_zeros()
    {
        using var play = Start(static level => level.trainingTime = 30);
        // People is a separate list, so the killings cannot disturb the loop. The session ends
        // right after them, while the replacements are still due.
        foreach (var person in People) person.Kill();

        play.Session.EndGame(true);
        play.Seconds(0.7);

        Assert.Equal((0, 0), (People.Count, Rings.Count));
        var posted = play.Posts[^1]["playData"]["statistics"];
        // The shot that began the session in Start must leave no trace: each posted statistic is
        // written as a plain 0.
        Assert.All(posted.Keys, key => Assert.Equal("0", posted[key].Write()));
    }

    [Fact]
    public void The_generated_wall_stands_on_the_floor()
    {
        using var play = new Play("a-ts-rings-1");
        play.Frames(2);
        var floor = Scenes.Find<RingArena>()!._levelFloor.Position;

        Assert.True(floor.Y < 0);
        // One ray runs just above the floor and one at height 3. Both must meet scenery, so a wall
        // that hovers above the floor would let the lower ray through.
        Assert.All([floor.Y + 0.05f, 3], static height =>
            Assert.True(Physics.Raycast(new(0, height, 0), Vector3.UnitX, out _, 40, Layers.Mask(GameLayers.Scenery))));
    }

    /// <summary>Medium, just after the first groups have appeared.</summary>
    [Fact]
    public void Shots_end_where_the_drum_is_drawn()
    {
        using var play = Start(static _ => { });

        // A level ray from the axis just under the crown measures the radius. The ray straight
        // down starts at height 0, so its length negated is the floor's height.
        Assert.True(Physics.Raycast(new(0, Drum.Crown - 0.1f, 0), Vector3.UnitZ, out var wall, 40, GameLayers.SolidMask));
        Assert.True(Physics.Raycast(new(3, 0, 0), -Vector3.UnitY, out var floor, 40, GameLayers.SolidMask));
        Assert.Equal(Drum.Radius, wall.Distance, 0.05f);
        Assert.Equal(Drum.Floor, -floor.Distance, 0.05f);
    }

    private static Play Start(Action<LevelInfo> change)
    {
        var play = new Play("a-ts-rings-2", setup: request => change(request.levelInfo));
        play.Fire();
        // Long enough for the first groups to have appeared, which the callers rely on when they
        // read People at once.
        play.Seconds(3.3);
        return play;
    }
}
