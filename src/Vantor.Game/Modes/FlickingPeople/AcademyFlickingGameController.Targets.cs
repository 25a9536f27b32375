/*
 * Chooses where each person appears, prepares what is underfoot and brings the person into play.
 * InitializeSpawning runs once, for the pool, the position samplers and, unless the scene has its
 * own, the floor and wall. Each round then runs SpawnNextTargetBetweenSeconds: it waits at the
 * mark, draws a position, places the platform, prepares the person and, a frame later, calls
 * ShowTarget, which starts the measuring. The end of the round removes the platform and begins the
 * next wait. The platform that follows is used if it is alive, else the circular one.
 */
using Vantor.Agents;
using Vantor.Game.Components;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Spawning;
using static Vantor.Foundation.GenericObjectPool;
using SpawnInstanceData = Vantor.Game.Spawner.SpawnInstanceData;

namespace Vantor.Modes;

// Where the people appear, and what they stand on.
public sealed partial class AcademyFlickingGameController
{
    /// <summary>How far the outer wall stands behind the farthest target, and how high it rises over the level's centre.</summary>
    private const float WallClearance = 2, WallTop = 5;

    [Authored] internal ScreenspaceSpawnPositionHelper _primarySpawnPositionHelper = null!;
    [Authored] internal CompositeScreenSpaceSpawnPositionHelper _compositeSpawnHelper = null!;
    [Authored] internal FlickingHumanoid _humanoidPrefab = null!;
    [Authored] internal DynamicCirclePlatform? _dynamicPlatform; // used where there is none that follows
    [Authored] internal AnchoredFollow? _followPlaform;
    /// <summary>
    /// Added to the height of the person's position: someone placed at 1.7 gets a platform at 0.
    /// </summary>
    [Authored] internal float _platformOffsetY = -1.7f;
    [Authored] internal bool _useStaticEnvironment; // the scene has its own floor and wall
    [Authored] internal float _minSpawnRadius = 10, _maxSpawnRadius = 90; // of a ring there
    [Authored] internal SceneObject? _floor;
    [Authored] internal int _outerWallLayer = GameLayers.Scenery;
    [Authored] internal string _outerWallTag = Tags.Wall;
    [Authored] internal Material? _outerwallMaterial;
    private readonly WeightedIndexDistributor _targetDistributor = new();
    /// <summary>
    /// Stays null unless the level's distance type is Combined.
    /// </summary>
    private ScreenspaceSpawnPositionHelper? _secondarySpawnPositionHelper;
    private ObjectPool<FlickingHumanoid> _humanoidPool = null!;
    private SpawnInstanceData? _spawnInstanceData;
    private FlickingHumanoid? _activeTarget; // of this round or the last
    /// <summary>
    /// OnShotMiss files a miss under this name.
    /// </summary>
    private string _currentSegmentName = "";

    private void InitializeSpawning()
    {
        // Optional; without it ShowTarget plays no sound.
        _spawnInstanceData = Get<SpawnInstanceData>();
        // Only one person is out at a time. OnTargetDeath gives it back, and OnDestroyed releases
        // the pool.
        _humanoidPool = ObjectPool<FlickingHumanoid>.GetPool(_humanoidPrefab, refillCount: 1, startingCapacity: 1)!;
        // Filled for as many rounds as the level draws, since PrepareTarget pops one for each
        // person.
        _targetDistributor.FillWithTargets(Draws);
        RemovePlatform();
        if (!_useStaticEnvironment) BuildFloorAndWall();

        // A sampler is set to one distance type, so Combined needs two: the existing one takes the
        // hip type, and a second on the same object the scope type.
        var isCombined = Level.distanceSpawnType == SpawnTypes.Combined;
        _compositeSpawnHelper.RemoveAllHelpers();
        _compositeSpawnHelper.AddHelper(Configure(_primarySpawnPositionHelper, isCombined ? SpawnTypes.Hip : Level.distanceSpawnType), 1);
        if (!isCombined) return;
        _secondarySpawnPositionHelper = _primarySpawnPositionHelper.Object.Add<ScreenspaceSpawnPositionHelper>();
        _compositeSpawnHelper.AddHelper(Configure(_secondarySpawnPositionHelper, SpawnTypes.Scope), 1);
    }

    private ScreenspaceSpawnPositionHelper Configure(ScreenspaceSpawnPositionHelper sampler, string distanceSpawnType)
    {
        sampler.SetParametersWithSpawnType(new(SingletonParameters.Instance.Parameters, Player), distanceSpawnType, Level.fovSpawnType);
        return sampler;
    }

    private void BuildFloorAndWall()
    {
        // With the farthest target at 50 and a depth of 3, the wall stands at 52 and is 8 high
        // from its foot, which lies 3 below the level's centre.
        var distance = ModeSpawning.FarthestDistance(Player);
        var depth = GetFloorDepthFromMaxDistance(distance);
        var foot = _levelCenter.Position - Vector3.UnitY * depth;
        if (_floor.IsAlive()) _floor.Transform.Position = _floor.Transform.Position with { Y = foot.Y };
        OuterWall.Create("Outer wall", foot, distance + WallClearance, depth + WallTop, _outerWallLayer, _outerwallMaterial).Tag = _outerWallTag;
    }

    /// <summary>How far below the eye the lowest line on which targets appear lies at that distance.</summary>
    private float GetFloorDepthFromMaxDistance(float distance)
    {
        // The eye is levelled only to cast the ray and is turned back at once, so its rotation
        // must be read before that.
        var (eye, rotation, forward) = (Eye.Transform, Eye.Transform.Rotation, Eye.Transform.Forward);
        eye.Forward = forward.Flattened();
        // A margin of 25 sends the ray through the middle column at a quarter of the screen's
        // height.
        var lowest = Eye.ScreenToRay((Eye.PixelSize - Vector2.One) * new Vector2(0.5f, Level.minHorizontalSpawnMargin / 100));
        eye.Rotation = rotation;
        // An angle of 10 degrees at a distance of 50 gives a depth of about 8.8.
        return MathF.Tan(Maths.Angle(forward, lowest.Direction) * Maths.DegreesToRadians) * distance;
    }

    private IEnumerator<Wait> StartNextRoundAfterSeconds(float seconds)
    {
        yield return Wait.Seconds(seconds);
        // The mark must be up before the next step starts, because that step waits for it to be
        // looked at or shot.
        ShowLookAtTarget();
        StartStep(SpawnNextTargetBetweenSeconds(ShortestWait, LongestWait));
    }

    /// <summary>
    /// The limits are for the time at the mark, not for the whole delay: WaitAtSphere starts over
    /// in full while its condition is not met.
    /// </summary>
    private IEnumerator<Wait> SpawnNextTargetBetweenSeconds(float min, float max)
    {
        yield return Wait.For(WaitAtSphere(GameRandom.Range(min, max)));

        var fov = Utils.ERIUtility.GetPlayerFOVFromSpawnMode(Player, Level.fovSpawnType);
        // The other types keep what InitializeSpawning gave them; this one is set again from the
        // player each round.
        if (Level.distanceSpawnType == SpawnTypes.Dynamic) Configure(_primarySpawnPositionHelper, SpawnTypes.Dynamic);
        Vector3? drawn;
        Vector2 onScreen;
        // An empty draw is repeated a frame later for as long as it takes.
        do
        {
            drawn = _compositeSpawnHelper.GetSpawnPosition(out onScreen, fov);
            yield return Wait.Frame;
        }
        while (drawn is null);

        var position = _useStaticEnvironment && !_followPlaform.IsAlive() ? GetClampedTargetPosition(drawn.Value) : drawn.Value;
        // Turns 0 to 1 across the screen into -1 to 1 about the middle: (0.75, 0.5) becomes (0.5,
        // 0), which is named Right.
        var fromMiddle = onScreen * 2 - Vector2.One;
        // The exact middle has no name and keeps that of the round before.
        _currentSegmentName = SegmentName(fromMiddle) ?? _currentSegmentName;
        if (_followPlaform.IsAlive())
        {
            // The platform goes ahead of the person, with a physics step and a frame for the move
            // to take effect.
            _followPlaform.SetPlatformPosition(position + Vector3.UnitY * _platformOffsetY);
            yield return Wait.FixedStep;
            yield return Wait.Frame;
        }
        else PrepareRing(_dynamicPlatform!, position);

        PrepareTarget(position, fromMiddle.X);
        yield return Wait.Frame;
        ShowTarget();
    }

    /// <summary>Moves a place along the line of sight to within the radii.</summary>
    private Vector3 GetClampedTargetPosition(Vector3 position)
    {
        var eye = Eye.Transform.Position;
        // Measured level, but the whole offset is scaled, so the place keeps its spot on the
        // screen. With limits of 10 and 90, a radius of 5 doubles the offset and one of 120 takes
        // it to three quarters.
        var radius = (position - eye).Flattened().Length();
        return eye + (position - eye) * (Math.Clamp(radius, _minSpawnRadius, _maxSpawnRadius) / radius);
    }

    private static string? SegmentName(Vector2 fromMiddle) => (MathF.Sign(fromMiddle.Y), MathF.Sign(fromMiddle.X)) switch
    {
        (1, 1) => "Top right",
        (1, -1) => "Top left",
        (1, _) => "Top",
        (-1, 1) => "Bottom right",
        (-1, -1) => "Bottom left",
        (-1, _) => "Bottom",
        (_, 1) => "Right",
        (_, -1) => "Left",
        _ => null,
    };

    private void PrepareRing(DynamicCirclePlatform ring, Vector3 position)
    {
        ring.Position = _levelCenter.Position with { Y = position.Y + _platformOffsetY };
        ring.Radius = (position - Player!.Transform.Position).Flattened().Length();
        // Stays off until ShowTarget turns it on together with the person.
        ring.Toggle(false);
    }

    /// <param name="side">Of the view; its main direction is towards the middle.</param>
    private void PrepareTarget(Vector3 position, float side)
    {
        // Assigned first, because TargetRadius below reads it.
        var target = _activeTarget = _humanoidPool.Get(position);
        (target.Object.Name, target.Transform.Rotation) = ($"Flick_Target_{_roundsCompleted}", Quaternion.Identity);
        _followPlaform.OrNone()?.SetAnchoredFollow(
            target.Transform, Vector3.UnitY * _platformOffsetY, _levelCenter, TargetRadius, autoUpdate: true, smoothFollow: false, flattenedDistance: true);
        target.Init(_targetDistributor.PopTarget());
        // The pooled person returns in later rounds and must not gather a handler for each.
        target.OnAgentDeath.AddOnce(OnTargetDeath);

        // A person at -0.4, left of the middle, gets +X and one at 0.3 gets -X; exactly in the
        // middle, chance decides.
        var inwards = (side == 0 ? GameRandom.Value < 0.5f : side < 0) ? Vector3.UnitX : -Vector3.UnitX;
        target.SetBlackboardValue("Player", Player!.Transform);
        target.SetBlackboardValue("Main Run Direction", inwards);
        target.SetBlackboardValue("Secondary Run Direction", -inwards);
    }

    /// <summary>
    /// The platform is on before the person is reset, and the clocks start last, so that
    /// preparation does not count as reaction time. Hiding the mark also clears the shot at it, so
    /// the next round needs a new one.
    /// </summary>
    private void ShowTarget()
    {
        _spawnInstanceData.OrNone()?.PlaySpawnSound(_activeTarget!.Transform.Position);
        if (!_followPlaform.IsAlive())
        {
            _dynamicPlatform!.Toggle(true);
            if (_useStaticEnvironment) _dynamicPlatform.Visible = false;
        }
        else ShowPlatform(true);
        _activeTarget!.Reset();
        HideLookatTarget();
        StartMeasuring();
        this.InvokeEndOfFrame(static () => Bus.Send(EventNames.ON_OBJECT_SPAWNED, 0));
    }

    /// <summary>
    /// Needs a target, and is read again every frame while one is out, as the person moves.
    /// </summary>
    private float TargetRadius => (_activeTarget!.Transform.Position - _levelCenter.Position).Flattened().Length();

    /// <summary>The target runs straight, and would leave a platform that kept to one circle.</summary>
    private void KeepPlatformUnderTarget() => _followPlaform.OrNone()?.SetAnchor(_levelCenter, TargetRadius);

    /// <summary>It is in place some frames before its target, and must not give that away.</summary>
    private void ShowPlatform(bool isShown)
    {
        // Only the renderer is switched, not the object. Callers check first that the platform is
        // alive.
        if (_followPlaform!.TryGet<Renderer>(out var looks)) looks.Enabled = isShown;
    }

    /// <summary>
    /// Runs once at the start and again after each round; without a live follower there must be a
    /// circular platform.
    /// </summary>
    private void RemovePlatform()
    {
        if (!_followPlaform.IsAlive())
        {
            _dynamicPlatform!.Toggle(false);
            return;
        }
        _followPlaform.ClearAll();
        ShowPlatform(false);
    }

    private void OnTargetDeath()
    {
        // The field is not cleared, since OnShotHit still reads the person's place and state after
        // a lethal hit.
        _humanoidPool.Return(_activeTarget!);
        Bus.Send(EventNames.ON_OBJECT_RELEASED, 0);
        // With one person out at a time, each release is also the release of all.
        Bus.Send(EventNames.ON_ALL_OBJECTS_RELEASED, 0);
    }
}
