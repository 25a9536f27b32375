/*
 * Builds a range with a main spawner and two side spawners, all steered by one list of actions.
 * The parts are made in the order in which they need each other: the marker and the sides go into
 * the script, the script into the main spawner, and the places onto the main spawner's object.
 * Each place registers with the SpawnLocationManager of its parent, so a manager must exist before
 * its places. At run time the main spawner works through the script, which waits for the marker
 * first and later starts, pauses, resumes and stops the sides. Presets and Seconds also serve
 * other gallery levels.
 */
using System.Numerics;
using Vantor.Content;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Content.Weapons;
using Vantor.DevTools;
using Vantor.EndConditions;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Spawner;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Session;
using static Vantor.Game.Spawner.SpawnActions;
using static Vantor.Game.Spawner.SpawnActions.SpawnerControlBase;
using static Vantor.Game.Spawner.SpawnLocationManager;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Gallery;

/// <summary>
/// A session run by one script that has every spawn action. Targets come in a near row and, less often, in a far box; with the
/// rifle in hand also in a high row that sways. For a while a spawner at one side joins in with targets that time out.
/// </summary>
internal sealed class SpawnerLevel : Level
{
    /// <summary>
    /// Both the session's time limit and the duration given to the single spawner control actions,
    /// so the two change together.
    /// </summary>
    public const float Seconds = 45;

    private static readonly Asset<RequestParametersPreset[]> _presets = new(() => Presets("Spawner", "Gallery spawner"));

    public override string Name => "Gallery spawner";

    /// <summary>
    /// Wraps one set of parameters in an array, with only the name and the scene left to the
    /// caller. The rifle has to be among the weapons, since the rows that open for it go by its
    /// code.
    /// </summary>
    public static RequestParametersPreset[] Presets(string name, string scene) =>
    [
        new RequestParametersPreset
        {
            Parameters = new RequestParameters
            {
                weapons = [WeaponRecords.Pistol(), WeaponRecords.Rifle()],
                levelInfo = new LevelInfo { game_mode = "qp-click-practice-1", name = name, scene = scene, lockPlayer = true, bulletRegenPerKill = 1 },
            },
        },
    ];

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, _presets, feet: default, direction: Vector3.UnitZ);
        RangeHall.Add(scene);
        var marker = AddMarker(scene);
        var root = scene.Add<SpawnerRoot>("Spawners").Object;
        Spawner[] sides = [AddSide(root, -1), AddSide(root, 1)];
        var main = AddSpawner(root, "Main", SpawnOrder.WeightedRandom, Script(marker, sides));
        AddPlaces(main.Object);
        // Only the main spawner is listed here; the sides are left out because the script starts
        // them.
        root.Add<SpawnSystemManager>().Spawners.Add(main);
        // Needs the collider that AddMarker puts on the marker.
        scene.Add<MarkerGuide>("Guide", guide => guide._marker = marker.Get<Collider>()!);

        var session = scene.AddSession<ValorantAcademyGameController>(session =>
        {
            session._gameModeSubTitleOverride = "Rest the crosshair on the blue sphere, then hit what comes. The rifle opens a third row.";
            session._scoreProvider = new AccuracyBasedScoreProvider { _multiplier = 100 };
            session._statsProviders =
            [
                new AverageAccuracyStatisticProvider { _showInHUD = true, _hudLocation = StatsUI.StatLocation.RightCenter },
                new KillRatioStatisticProvider(),
            ];
        });
        session.Object.Add<EndConditionChecker>(end => end._endConditions =
        [
            new TimerEndCondition { _time = Seconds, _hudKey = StatKeys.TimeRemaining, _displayName = "Time left" },
        ]);
    }

    /// <summary>
    /// The hover of half a second comes first, so no target appears until the player has found the
    /// marker. Then three come, and killing two lets the next action top them up. The sides run
    /// from the Start to the Stop: they go on through the repeated waves, pause for the five
    /// seconds of refilling, and get two more seconds after the Resume. RepeatForever must stay
    /// last, as nothing after it would be reached. Its wait checks the global amount.
    /// </summary>
    private static List<ISpawnAction> Script(LookAtDetector marker, Spawner[] sides) =>
    [
        new WaitHoover { _lookAtDetector = marker, _hooverTime = 0.5f },
        new InstantSpawn { _amount = 3, _singleGroup = true },
        new WaitAmountKilled { _amountKilledToWaitFor = 2 },
        new InstantSpawnMaxAmount { _maxAmount = 3 },
        new WaitAllKilled(),
        new SpawnerControlActionMulti { _spawners = [.. sides], _controlType = SpawnerControlType.Start },
        new RepeatXTimes
        {
            _repeatAmount = 2,
            _spawnActions = [new EnsureAmount { _amount = 3, _delayBefore = 0.3f }, new WaitAllKilled(), new DelayVariableRange { _delayRange = new(0.4f, 0.9f) }],
        },
        .. Tell(sides, SpawnerControlType.Pause),
        new RepeatXSeconds { _repeatSeconds = 5, _spawnActions = [new FillToAmount { _amount = 2 }, new WaitAmountKilled { _amountKilledToWaitFor = 1 }] },
        .. Tell(sides, SpawnerControlType.Resume),
        new Delay { _delay = 2 },
        .. Tell(sides, SpawnerControlType.Stop),
        new SpawnActions.RepeatForever
        {
            _spawnActions = [new FillToMax { _delayAfter = 0.05f }, new WaitAllKilled { _spawnAmountCheckMode = SpawnAmountCheckMode.GlobalAmount }],
        },
    ];

    /// <summary>
    /// Yields one action for each spawner, left side first. The spread in Script reads the sequence
    /// once, so the actions are made when the list is.
    /// </summary>
    private static IEnumerable<ISpawnAction> Tell(Spawner[] spawners, SpawnerControlType order) =>
        spawners.Select(spawner => new SpawnerControlAction { _spawner = spawner, _controlType = order, _duration = Seconds });

    private static void AddPlaces(SceneObject spawner)
    {
        spawner.Add<SpawnInstanceData>(data =>
        {
            data._useInstanceList = true;
            data._spawnInstances = [new() { _spawnInstance = Ball(PooledBalls.Small) }, new() { _spawnInstance = Ball(PooledBalls.Large), _useBucketSize = true, _bucketSize = 8 }];
        });

        // Places here are local to the parent. With the spawner at the origin, 0.8 and the points'
        // 0.7 make a height of 1.5. The row takes three targets at most on its four points.
        var near = AddGroup(spawner, "Near row", new(0, 0.8f, 11), room: 3, weight: 3, SpawnOrder.PingPong);
        foreach (var x in (float[])[-3, -1.2f, 1.2f, 3]) Add<SpawnLocationPoint>(near, "Point", new(x, 0.7f, 0), room: 1);
        near.Get<SpawnLocationManager>()!._allowRepeatedPicks = false;

        // A single location with room for two: the helper draws the place from a box 10 by 1 by 3
        // around it, and the minimum distance of 2 keeps the pair apart. It has the default
        // weight, 1, against 3 and 2 for the rows, hence a sixth of the picks with the rifle and a
        // quarter without.
        var far = Add<SpawnLocationPoint>(spawner, "Far box", new(0, 3.3f, 22), room: 2);
        (far._useMinDistance, far._minDistance) = (true, 2);
        far._spawnPositionHelper = far.Object.Add<CellSpawnPositionHelper>(box => box._size = new Vector3(10, 1, 3));

        var high = AddGroup(spawner, "High row", new(0, 4.5f, 13), room: 2, weight: 2, SpawnOrder.SequentialWithRandomStart);
        foreach (var x in (float[])[-2.5f, 2.5f]) Add<SpawnLocationPoint>(high, "Point", new(x, -0.6f, 0), room: 1);
        high.Add<WeaponBasedSpawnLocationActivationChecker>(checker => checker._weaponSets = [new WeaponSet { _weaponNames = [WeaponRecords.Rifle().code] }]);
        // Replaces the ball's own reach of 0, through the override action added next. The points
        // are at X -2.5 and 2.5, so a sway of 1.2 comes no nearer to the middle than 1.3 and the
        // two balls don't meet.
        high.Add<Blackboard>().Set(PooledBalls.Reach, 1.2f);
        high.Add<OverrideBlackboardSpawnAction>();
        high.Add<SpawnActionProvider>();
    }

    /// <summary>
    /// The side is -1 or 1 and mirrors the place to X -5 or 5. The script keeps one ball there, a
    /// second after the last has gone.
    /// </summary>
    private static Spawner AddSide(SceneObject root, int side)
    {
        var spawner = AddSpawner(root, "Side", SpawnOrder.Sequential, [new SpawnActions.RepeatForever { _spawnActions = [new EnsureAmount { _amount = 1, _delayBefore = 1 }] }]);
        // Ball returns a new object each time, so the time-out set here, 1.5 seconds, applies to
        // this side only and not to the small balls of the main spawner.
        var ball = Ball(PooledBalls.Small);
        (ball._autoKill, ball._autoKillTime, ball._killOnMiss) = (true, 1.5f, true);
        spawner.Object.Add<SpawnInstanceData>(data => data._spawnInstance = ball);
        Add<SpawnLocationPoint>(spawner.Object, "Point", new(side * 5, 2.4f, 9), room: 1);
        return spawner;
    }

    private static SpawnInstanceSceneObject Ball(SceneObject template) =>
        new() { _source = template.Transform, _spawnSound = Sounds.Tick, _audioClipSettings = { Volume = 0.4f } };

    private static Spawner AddSpawner(SceneObject root, string name, SpawnOrder order, List<ISpawnAction> script)
    {
        var item = root.Child(name);
        // Comes before any place is added to this spawner, as Add looks for it.
        item.Add<SpawnLocationManager>(manager => manager._spawnOrder = order);
        item.Add<SpawnActionManager>(manager => manager._spawnActions = script);
        // Spawners don't start by themselves after the cooldown, which leaves the sides waiting
        // for the script.
        return item.Add<Spawner>(spawner => spawner._startAfterStartCooldown = false);
    }

    /// <summary>
    /// A group plays two parts: it is a location in its parent's manager, and it has a manager of
    /// its own, with its own order, for the points put under it.
    /// </summary>
    private static SceneObject AddGroup(SceneObject spawner, string name, Vector3 place, int room, float weight, SpawnOrder order) =>
        Add<SpawnLocationGroup>(spawner, name, place, room, weight).Object.Add<SpawnLocationManager>(manager => manager._spawnOrder = order).Object;

    private static T Add<T>(SceneObject parent, string name, Vector3 place, int room, float weight = 1) where T : SpawnLocationBase, new()
    {
        var location = parent.Child(name).Add<T>(l => (l._maxActiveSpawns, l.WeightValue) = (room, weight));
        // Points are turned to face the player. Groups are not: a half turn on a group would swap
        // the sides of its points and turn their facing round again.
        location.Transform.SetLocal(place, location is SpawnLocationPoint ? Rotation.Euler(0, 180, 0) : Quaternion.Identity, Vector3.One);
        // Throws if the parent has no manager yet.
        parent.Get<SpawnLocationManager>()!._spawnLocations.Add(new(location));
        return location;
    }

    private static LookAtDetector AddMarker(SceneBuilder scene)
    {
        var marker = scene.Add("Marker");
        marker.Transform.Position = new Vector3(0, 2.6f, 12);
        // The detector's mask holds just this layer, so the marker has to be on it to be seen.
        marker.Layer = GameLayers.Target;
        marker.Add<SphereCollider>();
        marker.Add<BallRenderer>(ball => ball.Material = TargetParts.Shielded);
        // The marker starts hidden, and the guide looks at it only while it is active.
        marker.SetActive(false);
        return marker.Add<LookAtDetector>(detector => detector._layerMask = Layers.Mask(GameLayers.Target));
    }

    private sealed class MarkerGuide : Guide
    {
        [Authored] internal Collider _marker = null!;

        /// <summary>
        /// Looks at the marker for as long as it is shown, then falls back to the usual guide,
        /// which goes for the targets.
        /// </summary>
        protected override void Play(Cues cues)
        {
            if (_marker.IsActiveAndEnabled) cues.LookAt(_marker);
            else base.Play(cues);
        }
    }
}
