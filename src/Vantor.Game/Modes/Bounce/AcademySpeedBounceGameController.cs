using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Modes;

/// <summary>
/// Balls bounce round the player in a ring, a few at a time, and all must be shot. The score starts as the time allowed for
/// them, and runs down until the last is gone.
/// </summary>
public sealed class AcademySpeedBounceGameController : ModeController
{
    private const string DefaultPreset = "default";
    private const float EndDelay = 1;

    // Where balls appear in a scene that brings its own ring, in metres and degrees.
    private const float NearestSpawn = 3, FarthestSpawn = 15, SpawnAngle = 160;

    // A ring that is built here: how far beyond the balls' places, and how high it is seen and then goes on unseen.
    private const float WallMargin = 2, VisibleWallHeight = 5, InvisibleWallHeight = 30;

    [Authored] internal AimPositionTracker _aimPositionTracker = null!;
    [Authored] internal bool _useStaticEnvironment = true;
    [Authored] internal Transform _levelCenter = null!;
    [Authored] internal int _outerWallLayer;
    [Authored] internal string _outerWallTag = Tags.Wall;
    [Authored] internal Material? _outerwallMaterial;
    [Authored] internal GenericCompositeSpawnPositionHelper _compositeSpawnPositionHelper = null!;
    [Authored] internal TrapezoidalDiscSpawnHelper _spawnPositionHelper = null!; // one of the composite's
    [Authored] internal List<NamedTargetList> _targetPresets = [];

    private readonly List<Target> _targetPrefabs = [];
    private readonly List<Target> _activeTargets = [];
    private readonly Timer _gameTimer = new();
    private readonly WeightedIndexDistributor _indexDistributor = new();
    private int _targetsSpawned;
    private int _targetsToSpawn;

    public IReadOnlyList<Target> ActiveTargets => _activeTargets;

    public int TargetsRemaining => _targetsToSpawn - _targetsSpawned + _activeTargets.Count;

    /// <summary>The ball nearest to where the player looks.</summary>
    public Target? ClosestTarget => _activeTargets.Count == 0 ? null : Utils.GetClosestTargetToViewDirection(_activeTargets, Eye.Transform);

    /// <summary>In the order of a preset's templates.</summary>
    private static float[] CountsOf(SingletonParameters.LevelInfo level) =>
    [
        level.numberOfTargetsBlue, level.numberOfTargetsGreen, level.numberOfTargetsYellow,
        level.numberOfTargetsOrange, level.numberOfTargetsRed, level.numberOfTargetsMagenta,
    ];

    protected override void OnStarted()
    {
        base.OnStarted();
        if ((FindPreset(GameModeUtility.GetGameModeName(Level.game_mode)) ?? FindPreset(DefaultPreset)) is not { } preset)
        {
            Enabled = false;
            return;
        }
        _targetPrefabs.AddRange(preset.Object);
        Player!.MovementController.IsLocked = Level.lockPlayer;
        Player.View.TargetBlockerEnabled = true;
        SetupSpawnHelpers();
        SetupEnvironment();
        StartAtFirstShot();
        CalculateTargetToSpawn();
        InitializeStats();
    }

    protected override void OnUpdate()
    {
        if (Status == GameStatus.ENDED || !_gameTimer.Active) return;
        _gameTimer.Tick(Time.Delta);
        UpdateScore();
    }

    protected override void StartGame()
    {
        base.StartGame();
        ListenToShots(OnTargetHit, _ => OnTargetMiss());
        _compositeSpawnPositionHelper.UseWeightDistribution = true;
        _compositeSpawnPositionHelper.UpdateWeightDistribution(_targetsToSpawn);
        _indexDistributor.DistributeWeights(_targetsToSpawn, CountsOf(Level));
        StartCountdown(CountdownInSeconds);
        StartStep(SpawnTargetsContinuous(CountdownInSeconds, _targetsToSpawn, TargetsAtOnce));
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.WriteShots(_statsTracker);
    }

    private NamedTargetList? FindPreset(string? name) => _targetPresets.Find(preset => preset.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    private void CalculateTargetToSpawn()
    {
        _targetsToSpawn = (int)CountsOf(Level).Sum();
        ScoreBaseTime *= _targetsToSpawn;
    }

    private void InitializeStats()
    {
        UpdateScore();
        StatsUI.AddNumber("Targets Remaining", StatKeys.TargetsRemaining, TargetsRemaining, StatsUI.StatLocation.MainCenter);
        StatsUI.AddScore(Score);
        StatsUI.AddAccuracy();
    }

    private void UpdateScore() => Score = Utils.CalculateScoreFromKillTime(_gameTimer.CurrentTime, ScoreBaseTime);

    private void SetupSpawnHelpers()
    {
        var primary = _spawnPositionHelper;
        if (_useStaticEnvironment)
        {
            (primary.SegmentRadii, primary.AngleLimit, primary.LimitAngle) = ([NearestSpawn, FarthestSpawn], SpawnAngle, true);
            primary.ValidateSegments();
            return;
        }

        var spawnType = Level.distanceSpawnType;
        SetSpawnPositionParameters(primary, spawnType == SpawnTypes.Combined ? SpawnTypes.Hip : spawnType);
        if (spawnType != SpawnTypes.Combined) return;
        var secondary = primary.Object.Add<TrapezoidalDiscSpawnHelper>();
        SetSpawnPositionParameters(secondary, SpawnTypes.Scope);
        (secondary.InnerHeight, secondary.OuterHeight) = (primary.InnerHeight, primary.OuterHeight);
        (secondary.AngleLimit, secondary.LimitAngle) = (primary.AngleLimit, primary.LimitAngle);
        _compositeSpawnPositionHelper.AddHelper(secondary, 1);
    }

    /// <summary>Takes the level's three ranges; the heights stay the scene's.</summary>
    private void SetSpawnPositionParameters(TrapezoidalDiscSpawnHelper sampler, string distanceSpawnType)
    {
        var heights = (sampler.InnerHeight, sampler.OuterHeight);
        sampler.SetParametersWithSpawnType(new(SingletonParameters.Instance.Parameters, Player), distanceSpawnType, Level.fovSpawnType);
        (sampler.InnerHeight, sampler.OuterHeight) = heights;
    }

    private void SetupEnvironment()
    {
        if (_useStaticEnvironment) return;
        var radius = ModeSpawning.FarthestDistance(Player) + WallMargin;
        var foot = _levelCenter.Position;
        OuterWall.Create("Outer wall", foot, radius, VisibleWallHeight, _outerWallLayer, _outerwallMaterial).Tag = _outerWallTag;
        OuterWall.Create("Invisible wall", foot + new Vector3(0, VisibleWallHeight, 0), radius, InvisibleWallHeight, _outerWallLayer);
    }

    private IEnumerator<Wait> SpawnTargetsContinuous(float delay, int total, int concurrent)
    {
        yield return Wait.Seconds(delay);
        _gameTimer.Start();
        UpdateScore();
        EndIfAllShot();
        while (_targetsSpawned < total)
        {
            if (_activeTargets.Count < concurrent && _compositeSpawnPositionHelper.DrawFromBags(total) is { } position) Spawn(position);
            yield return Wait.Frame;
        }
    }

    private void Spawn(Vector3 position)
    {
        var target = _targetPrefabs[_indexDistributor.Pop()].Copy(position, Quaternion.Identity);
        target.OnDeath.Add(() => OnTargetDeath(target));
        _activeTargets.Add(target);
        _targetsSpawned++;
    }

    private void OnTargetDeath(Target target)
    {
        _activeTargets.Remove(target);
        StatsUI.Show(StatKeys.TargetsRemaining, TargetsRemaining);
        EndIfAllShot();
    }

    private void EndIfAllShot()
    {
        if (TargetsRemaining > 0) return;
        _gameTimer.Pause();
        StartStep(EndGameAfterSeconds(EndDelay));
    }

    private void OnTargetHit(DamageInfo hit)
    {
        _statsTracker.CountHit(_aimPositionTracker);
        StatsUI.ShowAccuracy(_statsTracker);
    }

    private void OnTargetMiss()
    {
        _statsTracker.CountMiss(_aimPositionTracker, ClosestTarget);
        StatsUI.ShowAccuracy(_statsTracker);
    }

    /// <summary>The templates for the mode of that name: blue, green, yellow, orange, red, magenta.</summary>
    public sealed class NamedTargetList(List<Target> templates, string name) : NamedObject<List<Target>>(templates, name);
}
