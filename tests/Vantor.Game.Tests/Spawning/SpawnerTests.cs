/*
 * Tests the spawner of the Spawner namespace together with its locations, groups, pool and
 * descriptions. Each test builds a scene through Yard, spawns by direct calls or by a script, and
 * checks counts, positions or events. Counts are kept on the point, on the group and for all
 * spawners together, and many tests make sure that these agree after a failure, a release or the
 * loss of the scene. The order of locations is tested through Ordered and Draws, which pick places
 * without spawning anything.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Spawning;
using static Vantor.Game.Spawner.SpawnLocationManager;
using static Vantor.Game.Spawner.Tests.Yard;

namespace Vantor.Game.Spawner.Tests;

public sealed class SpawnerTests
{
    [Fact]
    public void At_its_limit_it_pauses_until_a_release_whose_object_comes_back_healed()
    {
        using var yard = Running(room: 2);
        var events = "";
        Bus.Listen<int>(EventNames.ON_OBJECT_RELEASED, _ => events += "released ");
        Bus.Listen<int>(EventNames.ON_ALL_OBJECTS_RELEASED, _ => events += "all");
        var spawner = yard.Spawner;

        // The third call is refused because two fill the room, and that refusal also leaves the
        // spawner paused.
        Assert.Equal([true, true, false], [spawner.Spawn(), spawner.Spawn(), spawner.Spawn()]);
        Assert.True(spawner.IsPaused);
        var first = spawner.SpawnedObjects[0];
        yard.Kill(2);

        Assert.Equal(("released released all", false, false), (events, spawner.IsPaused, first.ActiveSelf));
        Assert.True(spawner.Spawn());
        // The pool hands the first object out again, so this is the very one that was killed. It
        // has to be alive again, or it would come back dead.
        Assert.Same(first, spawner.SpawnedObjects[0]);
        Assert.True(first.Get<Damageable>()!.IsAlive);
    }

    [Theory]
    [InlineData("no description")]
    [InlineData("no pool")]
    [InlineData("points full")]
    public void A_spawn_that_fails_leaves_no_count_behind(string fault)
    {
        using var yard = new Yard(scene => AddSpawner(scene, root => AddGroup(root, room: 3, points: 2)));
        if (fault == "no description") yard.Spawner.SpawnInstanceData._spawnInstance = null;
        if (fault == "no pool") PoolingSystem.ClearAll();
        // Two objects fill both points while the group still has room for a third, so the failure
        // comes from the points and not from the group.
        var taken = fault == "points full" ? 2 : 0;
        for (var i = 0; i < taken; i++) yard.Spawner.Spawn();

        Assert.False(yard.Spawner.Spawn());

        // A failed spawn must leave the group, the points and the total at the number of real
        // objects. A count raised before the failure and not taken back would block that room for
        // good.
        Assert.Equal(taken, Scenes.Find<SpawnLocationGroup>()!.CurrentActiveSpawns);
        Assert.Equal(taken, yard.Points.Sum(point => point.CurrentActiveSpawns));
        Assert.Equal(taken, Spawner.AllTotalActiveSpawns);
    }

    [Fact]
    public void Every_way_of_spawning_counts_what_its_release_takes_back()
    {
        using var yard = new Yard(scene => AddSpawner(scene, root => AddGroup(root, room: 9, points: 1)));
        var (spawner, group, point) = (yard.Spawner, Scenes.Find<SpawnLocationGroup>()!, yard.Points[0]);

        // These calls add 1, 1, 1, 1 and 2, which makes 6. The last one asks for 4 where the group
        // has room for only 3 more, and it spawns none of them rather than a part.
        spawner.Spawn();
        spawner.Spawn(); // the only point is taken though it is full
        spawner.Spawn(group);
        spawner.Spawn(point);
        spawner.SpawnSingleGroup(2);
        spawner.SpawnSingleGroup(4); // no group has room for these

        Assert.Equal((6, 6), (group.CurrentActiveSpawns, point.CurrentActiveSpawns));
        yard.Kill(6);
        Assert.Equal((0, 0), (group.CurrentActiveSpawns, point.CurrentActiveSpawns));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_goes_with_the_session_or_the_scene_leaves_the_count_of_all(bool bySession)
    {
        using var yard = Running(room: 5, new SpawnActions.InstantSpawn { _amount = 3 });
        // Copies the list, since the objects are still needed for the last check after the
        // spawner's own list may have changed or gone.
        SceneObject[] objects = [.. yard.Spawner.SpawnedObjects];
        var releases = 0;
        Bus.Listen<int>(EventNames.ON_OBJECT_RELEASED, _ => releases++);
        // The last kill ends the session before the target asks for its release.
        Bus.Listen<SceneObject>(EventNames.ON_TARGET_DEATH, _ => Bus.Send(EventNames.ON_END_CONDITION, true));

        if (bySession) yard.Kill();
        else yard.Load("Empty");
        yard.Frame();

        // The objects are destroyed and not released, so no release is heard. The total is static
        // and outlives the scene, so it has to go down on this path as well.
        Assert.Equal((0, 0), (Spawner.AllTotalActiveSpawns, releases));
        Assert.All(objects, item => Assert.True(item.IsDestroyed));
    }

    [Fact]
    public void A_location_that_comes_on_ends_a_pause_for_room_but_no_other()
    {
        // The switch sits on the group's only point and is off until it is set, so the spawner
        // begins with no room at all.
        using var yard = new Yard(scene => AddSpawner(scene, root => AddGroup(root, room: 2, points: 1).Transform[0].Object.Add<Switch>()));
        var (spawner, lever) = (yard.Spawner, Scenes.Find<Switch>()!);
        Assert.False(spawner.Spawn());
        Assert.Equal((0, true), (spawner.TotalAllowedActiveSpawns, spawner.IsPaused));

        lever.IsActive = true;
        Assert.Equal((2, false), (spawner.TotalAllowedActiveSpawns, spawner.IsPaused));

        // This pause was asked for and not caused by lack of room. Switching the location on once
        // more must not lift it.
        spawner.PauseSpawning();
        Assert.False(spawner.Spawn());
        lever.IsActive = true;
        Assert.True(spawner.IsPaused);
    }

    [Fact]
    public void A_group_that_is_switched_off_adds_nothing_to_the_limit()
    {
        using var yard = new Yard(scene => AddSpawner(scene, root =>
        {
            AddGroup(root, room: 2, points: 2);
            AddGroup(root, room: 4, points: 2).Object.Add<Switch>();
        }));
        // Only the first group's room of 2 counts while the switch of the second is off; switched
        // on, that group adds its 4. The limit follows the rooms of the groups.
        Assert.Equal(2, yard.Spawner.TotalAllowedActiveSpawns);
        Scenes.Find<Switch>()!.IsActive = true;
        Assert.Equal(6, yard.Spawner.TotalAllowedActiveSpawns);
    }

    [Fact]
    public void A_location_that_goes_by_the_weapon_is_off_while_there_is_none()
    {
        using var yard = new Yard(scene => AddSpawner(scene, root => AddPoint(root).Object.Add<WeaponBasedSpawnLocationActivationChecker>()));
        // The frames give the checker time to run, and it must still keep the only point off, so
        // there is neither room nor a spawn.
        yard.Frames(3);
        Assert.Equal((0, false), (yard.Spawner.TotalAllowedActiveSpawns, yard.Spawner.Spawn()));
    }

    /// <summary>
    /// PingPong turns at an end without repeating it (3, 2), while PingPongFull gives each end
    /// twice (3, 3 and 0, 0). The single point is the edge case in which turning must not step
    /// outside the list.
    /// </summary>
    [Theory]
    [InlineData(SpawnOrder.Sequential, 3, "0120120120")]
    [InlineData(SpawnOrder.PingPong, 4, "0123210123")]
    [InlineData(SpawnOrder.PingPong, 1, "0000000000")]
    [InlineData(SpawnOrder.PingPongFull, 4, "0123321001")]
    public void Orders_go_through_the_points(SpawnOrder order, int points, string expected)
    {
        using var yard = Ordered(order, points);
        Assert.Equal(expected, Draws(10));
    }

    [Fact]
    public void A_list_that_shrinks_under_the_cursor_begins_again()
    {
        using var yard = Ordered(SpawnOrder.PingPongFull, 4);
        // Draws 0, 1 and 2, which leaves the cursor at the fourth point. The next line switches
        // off the last two, so the cursor lies beyond the list and the order starts again from 0,
        // going up.
        Draws(3);
        foreach (var lever in Scenes.FindAll<Switch>()[2..]) lever.IsActive = false;
        Assert.Equal("01100", Draws(5));
    }

    [Fact]
    public void The_weighted_order_goes_by_the_weights_of_the_entries()
    {
        using var yard = Ordered(SpawnOrder.WeightedRandom, 2);
        var manager = Scenes.Find<SpawnLocationManager>()!;
        manager._spawnLocations[1].WeightValue = 3;
        // The weight was changed when the scene already stood, so the list of active locations is
        // renewed before the draws.
        manager.UpdateActiveSpawnLocations();
        // Weight 3 against 1 gives 1500 of 2000 on average. The standard deviation is about 19, so
        // a margin of 80 on either side makes a failure by chance very unlikely.
        Assert.InRange(Draws(2000).Count(digit => digit == '1'), 1420, 1580);
    }

    [Fact]
    public void Nothing_appears_where_the_last_object_went_unless_that_is_allowed()
    {
        using var yard = Ordered(SpawnOrder.UniformRandom, 2);
        Scenes.Find<SpawnLocationManager>()!._allowRepeatedPicks = false;
        // A starting value that differs from the x of both points, so the first comparison holds.
        // The points are told apart by x alone.
        var last = -1f;
        for (var i = 0; i < 20; i++)
        {
            yard.Spawner.Spawn();
            var x = yard.Spawner.SpawnedObjects[0].Transform.Position.X;
            Assert.NotEqual(last, x);
            last = x;
            // Frees the point again, so both are open at the next pick and only the rule against
            // repeats can keep the last one out. With free picks, 20 rounds would hardly ever
            // pass.
            yard.Kill();
        }
    }

    [Theory]
    [InlineData(5, 10, true)]
    [InlineData(50, 10, false)] // no place is so far off, and the tries have no limit
    public void Places_keep_their_distance_where_they_can(float least, float reach, bool canKeep)
    {
        using var yard = new Yard(scene => AddSpawner(scene, root =>
        {
            var point = AddPoint(root, room: 2);
            (point._useMinDistance, point._minDistance, point._useLimitedDistanceChecks) = (true, least, false);
            // The places span 2 * reach = 20 along x, so no two are more than 20 apart. A distance
            // of 5 can be kept, one of 50 cannot.
            point._spawnPositionHelper = root.Add<CellSpawnPositionHelper>(cells => cells._size = new Vector3(2 * reach, 0, 0));
        }));
        yard.Spawner.Spawn();
        var first = yard.Spawner.SpawnedObjects[0].Transform.Position;
        // Asks for places without spawning, so the first object remains the only one to keep away
        // from. In the second row the call must still return, with a place that is too near.
        for (var i = 0; i < 20; i++) Assert.Equal(canKeep, Vector3.Distance(first, yard.Points[0].GetPosition()) >= least);
    }

    [Fact]
    public void Buckets_run_dry_and_the_sounds_of_all_their_descriptions_share_the_volume_in_the_same_frame()
    {
        using var yard = new Yard(scene => AddSpawner(scene, root =>
        {
            AddPoint(root, room: 9);
            var data = root.Get<SpawnInstanceData>()!;
            (data._useInstanceList, data._spawnInstances) = (true, [Bucket(1), Bucket(4)]);
        }));

        // The buckets hold 1 + 4 = 5, so two of the seven tries fail although the point has room
        // for 9. No frame passes between the tries, so the five sounds fall into the same one.
        Assert.Equal(5, Enumerable.Range(0, 7).Count(_ => yard.Spawner.Spawn()));
        yard.Frame();

        // Sorted, because the order in which the sources are found does not matter: one plays at
        // full volume and four at a quarter.
        Assert.Equal([0.25f, 0.25f, 0.25f, 0.25f, 1], Scenes.FindAll<AudioSource>().Select(source => source.Volume).Order());

        static SpawnInstanceData.SpawnInstanceBucket Bucket(int size) => new()
        {
            _useBucketSize = true,
            _bucketSize = size,
            _spawnInstance = new SpawnInstanceSceneObject { _source = Ball.Value.Transform, _spawnSound = Silence() },
        };
    }

    [Fact]
    public void A_life_time_counts_anew_in_each_life()
    {
        using var yard = Running(room: 1, new SpawnActions.EnsureAmount { _amount = 3, _delayBefore = 0.5f });
        // The script is already running, but its first spawn waits half a second, so the
        // description can still be changed in time.
        var description = (SpawnInstanceSceneObject)yard.Spawner.SpawnInstanceData._spawnInstance!;
        (description._autoKill, description._autoKillTime) = (true, 2);

        yard.Seconds(4);

        // The first life runs from 0.5 to 2.5 and the second begins at 3 after another half
        // second. At 4 it has lasted 1 second; a timer that was not set back would show more.
        Assert.Equal(2, yard.SpawnTimes.Count);
        var life = yard.Spawner.SpawnedObjects[0].Get<LifeTimer>()!;
        Assert.Equal(2, life.MaxTime);
        Assert.Equal(1, life.TimeAlive, 0.1);
    }

    [Fact]
    public void A_place_overrides_an_agents_variables_for_one_life_and_a_point_has_the_last_word()
    {
        using var yard = new Yard(scene => AddSpawner(scene, root =>
        {
            root.Get<SpawnInstanceData>()!._spawnInstance = new SpawnInstanceSceneObject { _source = Agent().Transform };
            var group = AddGroup(root, room: 1, points: 2);
            Override(group.Object, 5);
            Override(group.Transform[1].Object, 8);
            AddPoint(root);
        }));

        // Point 0 takes the group's 5, point 1 replaces it with its own 8, and point 2 lies
        // outside the group and must show the agent's own 3 and 2 again. Going back to point 0
        // shows that the group's values return.
        Assert.Equal([(5, 5), (8, 8), (3, 2), (5, 5)], ((int[])[0, 1, 2, 0]).Select(Live));

        (float Speed, float Reach) Live(int point)
        {
            yard.Spawner.Spawn(yard.Points[point]);
            var agent = yard.Spawner.SpawnedObjects[0];
            // Released at once, so the next call finds the spawner's list empty and its new agent
            // at index 0.
            agent.Get<Spawnable>()!.RequestRelease();
            var variables = agent.Get<GraphOwner>()!.Variables;
            Assert.Null(variables.Find("Unknown"));
            return (variables.Get<float>("Speed"), variables.Get<float>("Reach"));
        }

        // Speed comes from the agent's own blackboard and Reach is declared by its graph, so an
        // override has to reach variables of both origins.
        static SceneObject Agent() => Template.Make("Agent", agent =>
        {
            agent.Add<Spawnable>();
            agent.Add<Blackboard>().Set("Speed", 3f);
            agent.Add<GraphOwner>().Graph = new BehaviourGraph("Rest", v => Tree.Delay(v.Declare("Reach", 2f)));
        });

        // Sets one value under three names. Unknown exists on no agent, and the override must pass
        // over it without creating it there.
        static void Override(SceneObject place, float value)
        {
            var values = place.Add<Blackboard>();
            foreach (var name in (string[])["Speed", "Reach", "Unknown"]) values.Set(name, value);
            place.Add<OverrideBlackboardSpawnAction>();
            place.Add<SpawnActionProvider>();
        }
    }

    /// <summary>
    /// Without a blackboard beside the action there are no values to hand over; with one, the ball
    /// has no GraphOwner to receive them. Either way two errors are expected, one naming the object
    /// and one giving the reason, and the spawn still succeeds.
    /// </summary>
    [Theory]
    [InlineData(false, "Missing Blackboard component!")]
    [InlineData(true, "GraphOwner can't be null!")]
    public void An_override_that_fails_is_logged_and_the_object_still_counts(bool hasBlackboard, string reason)
    {
        using var yard = new Yard(scene => AddSpawner(scene, root =>
        {
            AddPoint(root);
            if (hasBlackboard) root.Add<Blackboard>();
            root.Add<OverrideBlackboardSpawnAction>();
            root.Add<SpawnActionProvider>();
        }));

        Assert.True(yard.Spawner.Spawn());

        Assert.Equal(1, Spawner.AllTotalActiveSpawns);
        yard.ExpectError("Blackboard override spawn action failed for 'Ball");
        yard.ExpectError(reason);
    }

    [Fact]
    public void A_preview_replaces_the_former_one_and_is_gone_when_the_game_runs()
    {
        var shown = new List<string>();
        using var yard = new Yard(scene => AddSpawner(scene, root =>
        {
            var preview = AddPoint(root).Object.Add<SpawnInstancePreview>();
            preview.UpdatePreview(show: true);
            preview.UpdatePreview(show: true);
            // Gathered while the scene is being built, because the preview is gone once the game
            // runs.
            shown.AddRange(preview.Transform.Select(child => child.Object.Tag));
        }));

        Assert.Equal(["EditorOnly"], shown);
        Assert.Null(Scenes.Find<EditModeOnly>(includeInactive: true));
    }

    [Fact]
    public void The_simple_spawner_keeps_one_target_up_with_two_copies()
    {
        using var yard = new Yard(scene => scene.Add<SimpleTargetSpawner>("Simple", simple =>
            simple._template = Template.Make<Health>("Target", static (item, _) => item.Add<Damageable>())));
        Assert.Null(Scenes.Find<Health>());
        yard.Seconds(1.1);

        // No frame passes between the kills, so each must bring up the next target at once for
        // Single to find exactly one alive. Five kills on two copies also show that they are used
        // in turn.
        for (var i = 0; i < 5; i++) Assert.Single(Scenes.FindAll<Damageable>(), target => target.IsAlive).Kill();

        Assert.Equal(2, Scenes.FindAll<Health>(includeInactive: true).Count);
    }

    private static AudioClip Silence() => new("Silence", new float[4800]);

    /// <summary>
    /// Writes each pick as the location's index among its siblings, one digit a pick, so it suits
    /// up to ten points. Nothing is spawned, so the points do not fill up and change the order.
    /// </summary>
    private static string Draws(int count) =>
        string.Concat(Enumerable.Range(0, count).Select(_ => Scenes.Find<SpawnLocationManager>()!.SelectLocation().Transform.SiblingIndex));

    /// <summary>
    /// Puts a switch on every point and turns it on, so that a test can later take single points
    /// out of the order.
    /// </summary>
    private static Yard Ordered(SpawnOrder order, int points) => new(scene => AddSpawner(scene, root =>
    {
        root.Get<SpawnLocationManager>()!._spawnOrder = order;
        for (var i = 0; i < points; i++) AddPoint(root).Object.Add<Switch>().IsActive = true;
    }));
}
