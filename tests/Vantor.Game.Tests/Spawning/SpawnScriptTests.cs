/*
 * Checks the scripts of spawn actions: when each action spawns, waits, repeats and hands on to the
 * next. Yard runs the scene in simulated time and records the moment of each spawn, so most tests
 * compare a list of times with one worked out by hand. The small factories at the end keep the
 * scripts readable, and the room given to the points is kept large where the limit must not
 * interfere.
 */
using Vantor.Engine;
using Vantor.Player;
using static Vantor.Game.Spawner.SpawnActions;
using static Vantor.Game.Spawner.SpawnActions.SpawnerControlBase;
using static Vantor.Game.Spawner.Tests.Yard;

namespace Vantor.Game.Spawner.Tests;

public sealed class SpawnScriptTests
{
    /// <summary>
    /// Traced for "nested repeats begin afresh": the inner repeat spawns at 0 and 1 and ends at 2,
    /// the rest lasts until 2.5, and the inner one must start its count again to spawn at 2.5 and
    /// 3.5. In "a timed repeat runs again" the second rest is cut at 1.5, where the next pass
    /// begins. In "empty repeats hand on" a repeat of 0 seconds does not run its action even once,
    /// so only the last one spawns.
    /// </summary>
    private static readonly Dictionary<string, (Func<ISpawnAction[]> Script, double[] Times)> _scripts = new()
    {
        ["repeat of three"] = (() => [Times(3, One(), Rest(1)), Rest(0.5f), One()], [0, 1, 2, 3.5]),
        ["nested repeats begin afresh"] = (() => [Times(2, Times(2, One(), Rest(1)), Rest(0.5f))], [0, 1, 2.5, 3.5]),
        ["an amount is ensured in each pass"] = (() => [Times(2, new EnsureAmount { _amount = 1, _delayBefore = 1, _delayAfter = 0.5f })], [1, 2.5]),
        ["time ends a repeat in the middle"] = (() => [Seconds(1.5f, new EnsureAmount { _amount = 9, _delayBefore = 1 }), One()], [1, 1.5]),
        ["a timed repeat runs again"] = (() => [Times(2, Seconds(1.5f, One(), Rest(1)))], [0, 1, 1.5, 2.5]),
        ["empty repeats hand on"] = (() => [Times(3), Seconds(5), new SpawnActions.RepeatForever(), Seconds(0, One()), One()], [0]),
        ["only what is missing"] = (() => [One(), new InstantSpawnMaxAmount { _maxAmount = 2 }, new FillToAmount { _amount = 3, _delayBefore = 1 }], [0, 0, 1]),
    };

    public static TheoryData<string> Scripts => [.. _scripts.Keys];

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Scripts_spawn_on_time(string name)
    {
        using var yard = Running(room: 20, _scripts[name].Script());
        yard.Seconds(6);
        Assert.Equal(_scripts[name].Times, yard.SpawnTimes);
    }

    [Fact]
    public void A_repeat_that_never_waits_makes_one_pass_a_frame()
    {
        using var yard = Running(room: 100, new SpawnActions.RepeatForever { _spawnActions = [One(), Rest(0)] });
        yard.Frames(9);
        // One pass runs at the start and one in each of the 9 frames. Without that limit the
        // repeat would never give the frame back.
        Assert.Equal(10, yard.Spawner.TotalActiveSpawns);
    }

    [Fact]
    public void Waits_end_with_the_kills_that_they_wait_for()
    {
        using var yard = Running(room: 5, new FillToMax(), new WaitAmountKilled { _amountKilledToWaitFor = 2 }, One(), new WaitAllKilled(), One());
        yard.Seconds(1);

        // Five are out at first. One kill leaves 4; the second ends the wait for two, and its
        // replacement makes 4 again; three more leave 1; the last kill empties the yard, which
        // ends the wait for all and brings one new object.
        int[] kills = [1, 1, 3, 1];
        Assert.Equal([4, 4, 1, 1], kills.Select(count =>
        {
            yard.Kill(count);
            yard.Seconds(1);
            return yard.Spawner.TotalActiveSpawns;
        }));
    }

    [Fact]
    public void A_stop_is_for_good_even_after_two_starts()
    {
        using var yard = Running(room: 20, new SpawnActions.RepeatForever { _spawnActions = [Rest(1), One()] }, new SpawnActions.RepeatForever { _spawnActions = [Rest(1.5f), One()] }, One());
        // The script already runs, and this second start sets the next action going beside the
        // first: 1 and 2 come from the first repeat and 1.5 from the second. The stop at 2.2 comes
        // before either is due again at 3, and the start after it must bring nothing.
        yard.Spawner.StartSpawning();
        yard.Spawner.StopSpawning(delay: 2.2f);
        yard.Seconds(3);
        yard.Spawner.StartSpawning();
        yard.Seconds(3);
        Assert.Equal([1, 1.5, 2], yard.SpawnTimes);
    }

    [Fact]
    public void One_script_starts_pauses_and_stops_another()
    {
        using var yard = new Yard(scene =>
        {
            var other = AddSpawner(scene, root => AddPoint(root, room: 20), new SpawnActions.RepeatForever { _spawnActions = [One(), Rest(1)] });
            // The three delays count from the same start and not one after another. The other
            // spawner starts at 1 and spawns at 1 and 2; the pause from 2.5 to 5.5 holds its rest
            // halfway, so it goes on at 6 and 7, and the stop at 7.5 comes before 8.
            AddSpawner(scene, _ => { },
                new SpawnerControlActionMulti { _spawners = [other], _delay = 1 },
                new SpawnerControlAction { _spawner = other, _controlType = SpawnerControlType.Pause, _delay = 2.5f, _duration = 3 },
                new SpawnerControlAction { _spawner = other, _controlType = SpawnerControlType.Stop, _delay = 7.5f });
        });
        // The controlling spawner was added second, hence the index. The other one is left for the
        // script to start.
        Scenes.FindAll<Spawner>()[1].StartSpawning();
        yard.Seconds(10);
        Assert.Equal([1, 2, 6, 7], yard.SpawnTimes);
    }

    [Fact]
    public void A_look_must_last_and_one_that_was_cut_short_does_not_count_for_the_next_wait()
    {
        using var yard = new Yard(scene =>
        {
            var look = new WaitHoover { _lookAtDetector = scene.Add<LookAtDetector>("Marker"), _hooverTime = 1.5f };
            AddSpawner(scene, root => AddPoint(root), Times(2, Seconds(5, look, One())));
        });
        var marker = Scenes.Find<LookAtDetector>()!;
        yard.Spawner.StartSpawning();

        marker.OnLookAtEnter.Raise();
        yard.Seconds(1);
        marker.OnLookAtExit.Raise();
        yard.Seconds(3);
        // This look begins at 4 and the first pass ends at 5. If it were carried over, the object
        // would come at 5.5; the new look at 7 has to last its own 1.5 seconds, which gives 8.5,
        // still within the second pass.
        marker.OnLookAtEnter.Raise(); // the first pass ends a second into this look
        yard.Seconds(3);
        marker.OnLookAtEnter.Raise();
        yard.Seconds(4);

        Assert.Equal([8.5], yard.SpawnTimes);
        Assert.False(marker.Object.ActiveSelf);
    }

    private static InstantSpawn One() => new() { _amount = 1 };

    private static Delay Rest(float seconds) => new() { _delay = seconds };

    private static RepeatXTimes Times(int times, params ISpawnAction[] actions) => new() { _repeatAmount = times, _spawnActions = [.. actions] };

    private static RepeatXSeconds Seconds(float seconds, params ISpawnAction[] actions) => new() { _repeatSeconds = seconds, _spawnActions = [.. actions] };
}
