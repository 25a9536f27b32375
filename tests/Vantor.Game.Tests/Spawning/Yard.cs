/*
 * Builds a game run whose scene holds a spawner, and notes when balls appear. The constructor
 * hands the run two levels, listens for spawns, loads the first level and lets one frame pass
 * before it takes the zero of its clock. The static helpers put the spawner and its locations
 * together inside the build callback, so the scene is complete before a test calls StartSpawning.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Foundation.Tests;

namespace Vantor.Game.Spawner.Tests;

/// <summary>A scene for spawners, and a record of when they spawn.</summary>
internal sealed class Yard : TestRun
{
    /// <summary>
    /// Death is bound to a release request, so Kill below ends in the ball being handed back and
    /// not just in a dead ball.
    /// </summary>
    public static readonly Asset<SceneObject> Ball = new(() => Template.Make("Ball", ball =>
        ball.Add<Damageable>().Death.Bind(ball.Add<Spawnable>(), static s => s.RequestRelease())));

    private readonly double _start;

    public Yard(Action<SceneBuilder> build) : base(new RunOptions
    {
        Game = new GameDefinition { Levels = [new TestLevel("Yard", build), new TestLevel("Empty")], Setup = SetUp },
    })
    {
        // Reads _start when a ball spawns, not when the handler is added, so times count from the
        // end of the first frame.
        Bus.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => SpawnTimes.Add(Math.Round(Time.Now - _start, 1)));
        Load("Yard");
        Frame();
        _start = Time.Now;
    }

    /// <summary>In tenths of a second since the scene was ready.</summary>
    public List<double> SpawnTimes { get; } = [];

    public Spawner Spawner => Scenes.Find<Spawner>()!;
    public List<SpawnLocationPoint> Points => Scenes.FindAll<SpawnLocationPoint>();

    /// <summary>One spawner with one roomy point, and its script begun.</summary>
    public static Yard Running(int room, params ISpawnAction[] script)
    {
        var yard = new Yard(scene => AddSpawner(scene, root => AddPoint(root, room), script));
        yard.Spawner.StartSpawning();
        return yard;
    }

    public static Spawner AddSpawner(SceneBuilder scene, Action<SceneObject> build, params ISpawnAction[] script)
    {
        var root = scene.Add("Spawner");
        root.Add<SpawnInstanceData>(data => data._spawnInstance = new SpawnInstanceSceneObject { _source = Ball.Value.Transform });
        root.Add<SpawnActionManager>(manager => manager._spawnActions = [.. script]);
        // Has to come before build, because AddLocation looks this manager up on the parent and
        // adds to its list.
        root.Add<SpawnLocationManager>();
        build(root);
        return root.Add<Spawner>();
    }

    public static SpawnLocationPoint AddPoint(SceneObject parent, int room = 1) => AddLocation<SpawnLocationPoint>(parent, room);

    public static SpawnLocationGroup AddGroup(SceneObject parent, int room, int points)
    {
        var group = AddLocation<SpawnLocationGroup>(parent, room);
        group.Object.Add<SpawnLocationManager>();
        // These points register with the group's own manager, added just above, and hold one ball
        // each, while room limits the group.
        for (var i = 0; i < points; i++) AddPoint(group.Object);
        return group;
    }

    public void Kill(int count = 1)
    {
        // Index 0 is taken on each turn, so killing several balls relies on a dead one leaving the
        // list at once.
        for (var i = 0; i < count; i++) Spawner.SpawnedObjects[0].Get<Damageable>()!.Kill();
    }

    private static void SetUp()
    {
        MonoHook.StaticInitialize();
        Spawner.StaticSpawnerInitialize();
    }

    /// <summary>Its x is its number among its siblings.</summary>
    private static T AddLocation<T>(SceneObject parent, int room) where T : SpawnLocationBase, new()
    {
        var location = parent.Child("Location").Add<T>(l => l._maxActiveSpawns = room);
        location.Transform.LocalPosition = Vector3.UnitX * location.Transform.SiblingIndex;
        parent.Get<SpawnLocationManager>()!._spawnLocations.Add(new(location));
        return location;
    }
}

internal sealed class Switch : Component, ISpawnLocationActivationChecker
{
    public event Action? OnActivationChanged;

    public bool IsActive
    {
        get;
        set
        {
            // Stored before the event is raised, so a handler that reads IsActive sees the new
            // value.
            field = value;
            OnActivationChanged?.Invoke();
        }
    }
}
