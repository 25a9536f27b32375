/*
 * Builds a range where a Spawner works through a list of actions and brings balls to three rows of
 * points. Build first gives the spawner object its instance data, its actions and its location
 * manager, and only then the rows, because each row registers itself with that manager. The rows
 * pass on the same pattern: a row is a location in the spawner's manager and has a manager of its
 * own for its points. A session with a time limit and a separate SimpleTargetSpawner complete the
 * scene.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Game.SpawnSystem;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Scripts.Controllers;
using Vantor.Session;
using SimpleTargetSpawner = Vantor.Spawning.SimpleTargetSpawner;

namespace Vantor.Gallery;

/// <summary>The same for the earlier spawner and the other controller. The last action lasts for the session's time limit.</summary>
internal sealed class EarlierSpawnerLevel : Level
{
    private static readonly Asset<RequestParametersPreset[]> _presets = new(() => SpawnerLevel.Presets("Earlier spawner", "Gallery earlier spawner"));

    public override string Name => "Gallery earlier spawner";

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, _presets, feet: default, direction: Vector3.UnitZ);
        RangeHall.Add(scene);
        scene.Add("Spawner", spawner =>
        {
            spawner.Transform.Position = new Vector3(-2, 4.6f, 12);
            spawner.Add<Spawner>(s => s._prefillPoolAmount = 6);
            spawner.Add<SpawnInstanceData>(data => data._spawnInstance = new SpawnInstanceSceneObject { _source = PooledBalls.Earlier.Value.Transform });
            spawner.Add<SpawnActionManager>(manager => manager._spawnActions = Script());
            // Has to be on the object before the first AddRow, which looks it up. The weights 3, 1
            // and 2 give the rows a half, a sixth and a third of the picks while all three are
            // open; with the rifle's row closed the other two share them 3 to 1.
            spawner.Add<SpawnLocationManager>(manager => manager._spawnOrder = SpawnLocationManager.SpawnOrder.WeightedRandom);
            AddRow(spawner, new(0, 1.2f, 11), weight: 3);
            AddRow(spawner, new(0, 3, 18), weight: 1);
            // The checker goes on the row's object, not on its points, so it opens or closes the
            // row as a whole. It matches by weapon code, taken from the same record that the
            // presets use.
            AddRow(spawner, new(0, 3.6f, 13), weight: 2).Add<WeaponBasedSpawnLocationActivationChecker>(checker =>
                checker._weaponSets = [new WeaponSet { _weaponNames = [WeaponRecords.Rifle().code] }]);
        });

        var session = scene.AddSession<FundamentalAcademyGameController>(session =>
        {
            session._gameModeSubTitleOverride = "Hit what comes. The rifle opens a third row; the small sphere at the left always returns.";
            session._scoreProvider = new AccuracyBasedScoreProvider { _multiplier = 100 };
            session._statsProviders = [new AverageAccuracyStatisticProvider { _showInHUD = true, _hudLocation = StatsUI.StatLocation.RightCenter }];
        });
        // The limit is the one shared constant, 45; the last Repeat in the script runs on the
        // level's timer instead of a count of its own.
        session.Object.Add<ConditionChecker>(checker => checker._conditions = [new TimerEndCondition { _time = SpawnerLevel.Seconds }]);
        scene.Add<SimpleTargetSpawner>("Simple spawner", simple => (simple._template, simple.Transform.Position) = (PooledBalls.Plain, new Vector3(-5.5f, 1.6f, 7)));
    }

    /// <summary>
    /// The actions run from top to bottom, and a Repeat holds a list of its own. The RepeatForever
    /// has no end by itself: the SpawnOverTime after it is reached because the five-second Repeat
    /// around it runs out. RepeatLevelTimer stands last, since it takes up what is left of the
    /// session.
    /// </summary>
    private static List<SpawnAction> Script() =>
    [
        new InstantSpawn { _amount = 3, _singleGroup = true },
        new WaitForCondition { _waitCondition = new AmountKilled { _amount = 2 } },
        new InstantSpawnMaxAmount { _maxAmount = 3 },
        AllKilled(),
        Repeat(new RepeatTimes { _amount = 2 },
            new EnsureAmount { _amount = 2, _delayBefore = 0.3f }, AllKilled(), new Delay { _delayProvider = new RandomDelayProvider { _delayRange = new(0.3f, 0.8f) } }),
        Repeat(new RepeatSeconds { _seconds = 5 },
            Repeat(new RepeatForever(), new Spawn { _maxAmount = 1 }, new FillToAmount { _amount = 2 }, AllKilled())),
        new SpawnOverTime { _amount = 3, _delayBetween = 0.1f },
        Repeat(new RepeatLevelTimer(), new FillToMax(), AllKilled(), new Delay { _delayProvider = new ConstantDelayProvider { _delay = 0.5f } }),
    ];

    private static WaitForCondition AllKilled() => new() { _waitCondition = new AllKilled() };

    private static Repeat Repeat(RepeatProvider provider, params SpawnAction[] actions) => new() { _repeatProvider = provider, _spawnActions = [.. actions] };

    /// <summary>
    /// Four points of room 1 stand in a row of room 3, so one point stays free even when the row is
    /// full. For the first row, middle (0, 1.2, 11) puts the points at height 1.5 and at X -3, -1,
    /// 1 and 3.
    /// </summary>
    private static SceneObject AddRow(SceneObject spawner, Vector3 middle, float weight)
    {
        var row = Add<SpawnLocationGroup>(spawner, middle, room: 3, weight);
        // The points are registered here, so this must come before the loop.
        row.Add<SpawnLocationManager>();
        foreach (var x in (float[])[-3, -1, 1, 3]) Add<SpawnLocationPoint>(row, middle + new Vector3(x, 0.3f, 0), room: 1, weight: 1);
        return row;
    }

    private static SceneObject Add<T>(SceneObject parent, Vector3 place, int room, float weight) where T : SpawnLocationBase, new()
    {
        var location = parent.Child("Location").Add<T>(l => (l._maxActiveSpawns, l.WeightValue) = (room, weight));
        // The place is in world space, so the spawner's own position, (-2, 4.6, 12), doesn't shift
        // the rows. The half turn makes a location face back along Z to the player at the origin.
        location.Transform.SetPositionAndRotation(place, Rotation.Euler(0, 180, 0));
        // The parent must already have a manager; without one this fails on null.
        parent.Get<SpawnLocationManager>()!._spawnLocations.Add(new(location));
        return location.Object;
    }
}
