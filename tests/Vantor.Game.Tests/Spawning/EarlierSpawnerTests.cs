/*
 * Tests the spawner of the SpawnSystem namespace, whose count of active objects is static and
 * shared by all its instances. The Add helper builds a spawner with its description, script and
 * points inside a Yard, which plays the scene forward in simulated time. Tests start it through
 * the bus or by a direct call, then read Spawner.TotalActiveSpawns or look for the balls by their
 * KillOnClick component, which is also the means to kill them.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Yard = Vantor.Game.Spawner.Tests.Yard;

namespace Vantor.Game.SpawnSystem.Tests;

public sealed class EarlierSpawnerTests
{
    private static readonly Asset<SceneObject> _ball = new(() => Template.Make("Ball", ball =>
    {
        ball.Add<SphereCollider>();
        ball.Add<KillOnClick>();
    }));

    /// <summary>How many are out a quarter into each of the first five seconds.</summary>
    private static readonly Dictionary<string, (Func<SpawnAction[]> Script, string Counts)> _scripts = new()
    {
        ["times"] = (() => [Repeat(new RepeatTimes { _amount = 3 }, One(), Rest(1)), Rest(1), One()], "12334"),
        ["seconds cut a loop short"] = (() => [Repeat(new RepeatSeconds { _seconds = 2.5f }, new FillToMax { _delayBefore = 1 }), One()], "01233"),
        ["the level's time lets a pass end"] = (() => [Repeat(new RepeatLevelTimer(), One(), Rest(2)), One()], "11223"),
        ["an amount in each pass"] = (() => [Repeat(new RepeatTimes { _amount = 2 }, new EnsureAmount { _amount = 2 }, Rest(2))], "22444"),
        ["empty ones hand on"] = (() => [Repeat(new RepeatForever()), new WaitForCondition(), new Spawn { _maxAmount = 2 }, new SpawnOverTime { _amount = 4, _delayBetween = 1 }], "23444"),
        ["never waiting"] = (() => [Repeat(new RepeatForever(), One())], "99999"),
    };

    public static TheoryData<string> Scripts => [.. _scripts.Keys];

    /// <summary>
    /// Looks the spawner up anew at each use, so it follows the scene that is loaded. Where there
    /// are two, it is the one added first.
    /// </summary>
    private static Spawner First => Scenes.Find<Spawner>()!;

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Scripts_spawn_on_time(string name)
    {
        using var yard = new Yard(scene => Add(scene, points: 1, room: 9, _scripts[name].Script()));
        // The limit is sent before the cooldown ends, because the end of the cooldown sets the
        // script going and RepeatLevelTimer needs the limit by then.
        Bus.Send(EventNames.TIME_LIMIT_SET, 2.5f);
        Bus.Send(EventNames.ON_END_START_COOLDOWN, true);
        // Moves the samples a quarter past each second, clear of the spawns that fall on the whole
        // and half seconds.
        yard.Seconds(0.25);

        Assert.Equal(_scripts[name].Counts, string.Concat(Enumerable.Range(0, 5).Select(_ =>
        {
            var count = Spawner.TotalActiveSpawns;
            yard.Seconds(1);
            return count;
        })));
    }

    [Fact]
    public void A_stop_ends_only_the_current_action_and_only_once()
    {
        using var yard = new Yard(scene => Add(scene, 1, 9, Repeat(new RepeatSeconds { _seconds = 2 }, Rest(1), One()), One(), Rest(5), One()));
        First.StartSpawning();
        // The stop breaks off the timed repeat and the script goes on to the next action, which
        // spawns one ball. If it also cut the rest of 5 seconds there would be two, and if it
        // ended the whole script there would be none.
        First.StopSpawning();
        yard.Seconds(4);
        Assert.Equal(1, Spawner.TotalActiveSpawns);
    }

    [Fact]
    public void All_spawners_share_one_count_which_the_next_scene_does_not_inherit()
    {
        using var yard = new Yard(scene =>
        {
            Add(scene, points: 1, room: 3, new InstantSpawn { _amount = 3 });
            Add(scene, points: 1, room: 3);
        });
        First.StartSpawning();
        var second = Scenes.FindAll<Spawner>()[1];
        // The second spawner has spawned nothing and has room for 3, yet it is refused, because
        // the first one's three balls fill the shared count. One kill makes room for it.
        Assert.False(second.Spawn());
        Scenes.Find<KillOnClick>()!.Kill();
        Assert.True(second.Spawn());
        yard.Load("Empty");
        Assert.Equal(0, Spawner.TotalActiveSpawns);
    }

    [Fact]
    public void The_sequential_order_waits_for_a_full_location()
    {
        using var yard = new Yard(scene => Add(scene, points: 2, room: 1).Get<SpawnLocationManager>()!._spawnOrder = SpawnLocationManager.SpawnOrder.Sequential);
        First.Spawn();
        First.Spawn();
        // Frees the second point, which lies at x = 1; the ball sits 0.05 above it. The sequence
        // is back at the first point, which is still full, so the next spawn fails instead of
        // skipping ahead to the free one.
        Scenes.FindAll<KillOnClick>().Single(ball => ball.Transform.Position == new Vector3(1, 0.05f, 5)).Kill();
        Assert.False(First.Spawn());
    }

    [Fact]
    public void An_object_that_a_full_pool_takes_back_is_counted_once()
    {
        using var yard = new Yard(scene => Add(scene, points: 2, room: 2)._resizablePool = false);
        First.Spawn();
        First.Spawn();
        // Two spawns leave just one ball, since the fixed pool took the first back for the second.
        // That taking back must lower the count as well, or one would remain after this kill.
        Assert.Single(Scenes.FindAll<KillOnClick>()).Kill();
        Assert.Equal(0, Spawner.TotalActiveSpawns);
        Assert.All(Scenes.FindAll<SpawnLocationPoint>(), point => Assert.Equal(0, point.CurrentActiveSpawns));
    }

    [Theory]
    [InlineData(640, 0)]
    [InlineData(900, 1)]
    public void A_click_releases_what_it_begins_and_ends_on(int pressedAt, int left)
    {
        using var yard = new Yard(scene =>
        {
            scene.Add<Camera>("Eye").Object.Tag = Camera.MainTag;
            Add(scene, points: 1, room: 1);
        });
        First.Spawn();
        // A frame follows the press and another the release, so the game sees them as two states.
        // The ball is under x = 640: a press at 900 misses it, and letting go over it is then not
        // enough.
        foreach (var (x, isDown) in new[] { (pressedAt, true), (640, false) })
        {
            yard.Input.PlaceMouse(new Vector2(x, 360));
            yard.Input.Set(Key.Mouse0, isDown, gamepad: 0);
            yard.Frame();
        }
        Assert.Equal(left, Spawner.TotalActiveSpawns);
    }

    /// <summary>
    /// Builds a spawner with points in a row at x = 0, 1, 2 and so on, each with the same room. The
    /// Spawner goes on last, when the components and points it works with are already in place.
    /// </summary>
    private static Spawner Add(SceneBuilder scene, int points, int room, params SpawnAction[] script)
    {
        var root = scene.Add("Spawner");
        root.Add<SpawnInstanceData>(data => data._spawnInstance = new SpawnInstanceSceneObject { _source = _ball.Value.Transform });
        root.Add<SpawnActionManager>(manager => manager._spawnActions = [.. script]);
        var locations = root.Add<SpawnLocationManager>();
        for (var i = 0; i < points; i++)
        {
            var point = root.Child("Point").Add<SpawnLocationPoint>(p => p._maxActiveSpawns = room);
            point.Transform.Position = new Vector3(i, 0, 5);
            locations._spawnLocations.Add(new(point));
        }
        return root.Add<Spawner>();
    }

    private static InstantSpawn One() => new() { _amount = 1 };

    private static Delay Rest(float seconds) => new() { _delayProvider = new ConstantDelayProvider { _delay = seconds } };

    private static Repeat Repeat(RepeatProvider provider, params SpawnAction[] actions) => new() { _repeatProvider = provider, _spawnActions = [.. actions] };
}
