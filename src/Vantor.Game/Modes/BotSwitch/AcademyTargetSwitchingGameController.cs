using Vantor.Agents;
using Vantor.Damage;
using Vantor.Spawning;
using Vantor.Targets;
using static Vantor.Session.StatsUI;

namespace Vantor.Modes;

/// <summary>
/// Groups of people circle the player, each on a ring of its own, for a fixed time. Every point of damage is a point of score,
/// and the first shot after each switch of target is judged.
/// </summary>
public sealed partial class AcademyTargetSwitchingGameController : HumanoidGameController
{
    public const int MAX_GROUPS = 100;

    private const float SwitchDelay = 0.1f, AimDistance = 10, DpsSmoothing = 0.8f;

    /// <summary>Seconds after a kill in which a miss may be no shot at the next: nobody lets go of the trigger at once, and some never do.</summary>
    private const float FollowThrough = 1;

    /// <summary>A view that turns at more than this share of its fastest since the kill is still on its way to somebody.</summary>
    private const float Sweeping = 0.33f;

    /// <summary>Seconds over which a turn is measured, at least: a mouse may report less often than the screen draws.</summary>
    private const float ShortestLook = 0.016f;

    /// <summary>Seconds. Making a ring solid takes a while, and three in one frame would be felt.</summary>
    private const float FirstRingsApart = 0.05f;

    [Authored] internal RingArena _arena = null!;
    [Authored] internal CompositeHollowSphereSpawnHelper _compositeSpawnHelper = null!;

    /// <summary>Copied for each group.</summary>
    [Authored] internal DynamicCirclePlatform _dynamicPlatform = null!;

    private readonly List<Group> _groups = [];

    /// <summary>Those that are out, and those that are reserved and not yet active.</summary>
    private readonly List<TrackingHumanoid> _activeTargets = [];
    private ActiveTargetDetector _targetDetector = null!;
    private MonoTimer _gameTimer = null!, _dpsTimer = null!;
    private int _numberOfGroups;
    private float _lastScore, _lastDPS;
    private double _lastKillTime = double.NegativeInfinity;
    private bool _firstShot, _isEnding;
    private bool _isHeldSinceKill; // the trigger
    private Vector3 _flickStartPoint, _forwardAtKill, _lastForward;
    private double _lastLookTime;
    private float _turn, _fastestTurn; // degrees a second: the latest, and the most since the kill

    private bool IsRunning => Status == GameStatus.STARTED && !_isEnding;

    public override void EndGame(bool postScore)
    {
        _isEnding = true;
        for (var i = _activeTargets.Count - 1; i >= 0; i--)
            if (_activeTargets[i].Object.ActiveSelf) _activeTargets[i].Kill(isMiss: true, isCrit: false);
        foreach (var group in _groups) group.Ring.Enabled = false;
        base.EndGame(postScore);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _numberOfGroups = Math.Min(Draws, MAX_GROUPS);
        _targetDetector = Object.Add<ActiveTargetDetector>(static detector => detector.SwitchDelay = SwitchDelay);
        _targetDetector.OnTargetChanged.Add(OnSwitchTarget);
        CreateTimers();
        FillPool(Math.Max(_numberOfGroups * Level.maxAmountOfTargetsInOneDraw, Level.amountOfTargetsInOneDraw + 1));
        StartAtFirstShot();
        Player!.MovementController.IsLocked = true;
        _fixedSpawnForward = Facing;
        SetupLevel();
        InitializeStats();
    }

    protected override void OnUpdate()
    {
        var seconds = (float)(Time.Now - _lastLookTime);
        if (seconds < ShortestLook) return;
        var forward = Eye.Transform.Forward;
        _turn = Maths.Angle(_lastForward, forward) / seconds;
        _fastestTurn = MathF.Max(_fastestTurn, _turn);
        (_lastLookTime, _lastForward) = (Time.Now, forward);
    }

    protected override void StartGame()
    {
        base.StartGame();
        ListenToShots(OnTargetHit, OnTargetMiss);
        Bus.Listen<int>(EventNames.WEAPON_TRIGGERD, this, _ => _isHeldSinceKill = false);
        var shares = Level.useAltSpawnMode ? MathUtility.DistributeAcrossArray(Level.amountOfTargetsInOneDraw, _numberOfGroups) : null;
        for (var group = 0; group < _numberOfGroups; group++)
            StartStep(SpawnTargetsInGroup(shares?[group] ?? DrawGroupSize(), group, CountdownInSeconds + group * FirstRingsApart));
        this.InvokeDelayed(() =>
        {
            _gameTimer.Activate();
            _dpsTimer.Activate();
        }, CountdownInSeconds);
        StartCountdown(CountdownInSeconds);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        WriteFirstShotMisses(json);
        json.Key(StatKeys.Dps).Value(Ratio(Score, Level.trainingTime));
        WriteMean(json, StatKeys.FirstShotAccuracy);
    }

    private static int DrawGroupSize() => GameRandom.Range(Level.minAmountOfTargetsInOneDraw, Level.maxAmountOfTargetsInOneDraw);

    private void CreateTimers()
    {
        _gameTimer = MonoTimer.Create(Level.trainingTime, reverse: true);
        _gameTimer.OnTick += OnGameTimerTick;
        _gameTimer.OnFinish += () => EndGame(true);
        _dpsTimer = MonoTimer.Create(1, MonoTimer.LOOP_INFINITE);
        _dpsTimer.OnFinish += OnSecondPassed;
    }

    private void SetupLevel()
    {
        _arena.InitializeSpawnHelpers(Player!, _compositeSpawnHelper);
        _arena.Build(_compositeSpawnHelper.GetBounds(), roomBeforeWall: _dynamicPlatform.PlatformDepth + 1);
        for (var group = 0; group < _numberOfGroups; group++)
        {
            var ring = _dynamicPlatform.Copy();
            ring.Enabled = false;
            ring.Radius = _arena.MaxDistance; // its meshes and pillars are made now, and only reshaped in play
            _groups.Add(new Group(ring));
        }
    }

    private void InitializeStats()
    {
        StatsUI.AddNumber("DMG/Sec", StatKeys.DamagePerSec, 0, StatLocation.LeftSide);
        StatsUI.AddScore();
        StatsUI.AddTimeRemaining(Level.trainingTime);
        StatsUI.AddAccuracy();
    }

    private void OnGameTimerTick()
    {
        StatsUI.Show(StatKeys.TimeRemaining, _gameTimer.CurrentTime, StatPosition.Center);
        StatsUI.Show(StatKeys.DamagePerSec, Ratio(Score, Level.trainingTime - _gameTimer.CurrentTime));
    }

    private void OnSecondPassed()
    {
        _lastDPS += DpsSmoothing * (Score - _lastScore - _lastDPS);
        _lastScore = Score;
        StatsUI.Show(StatKeys.DamagePerSec, _lastDPS, StatPosition.Latest);
    }

    private void OnTargetDeath(TrackingHumanoid target, int group)
    {
        _lastTargetPosition = target.Transform.Position;
        _activeTargets.Remove(target);
        _targetDetector.RemoveTargetByOwner(target);
        if (!IsRunning) return;

        (_lastKillTime, _forwardAtKill, _isHeldSinceKill, _fastestTurn) = (Time.Now, Eye.Transform.Forward, true, 0);
        _groups[group].Count--;
        Refill(Level.timeBetweenSpawns / 1000);
        if (_groups[group].Count < 1) _groups[group].Ring.Enabled = false;
        ReturnKilled(target);
    }

    /// <summary>Either keeps the level's number of people out, in any groups, or replaces the groups that are wiped out.</summary>
    private void Refill(float delay)
    {
        if (Level.useAltSpawnMode)
        {
            StartStep(SpawnTargetsInGroup(Level.amountOfTargetsInOneDraw - _activeTargets.Count, GameRandom.Range(0, _numberOfGroups), delay));
            return;
        }
        for (var group = 0; group < _numberOfGroups; group++)
            if (_groups[group].Count < 1) StartStep(SpawnTargetsInGroup(DrawGroupSize(), group, delay));
    }

    private void OnSwitchTarget(ActiveTargetDetector.TargetInfo? target)
    {
        if (target is null) return;
        PointIndicatorAt(target.Owner);
        _firstShot = target.Owner.GetInChildren<HumanoidView>().OrNone() is { HasHead: true };
        _flickStartPoint = AimAt(AimDistance);
    }

    private void OnTargetHit(DamageInfo hit)
    {
        if (_firstShot) CountFirstShot(isHit: true);
        Score += hit.EffectiveDamage;
        RegisterHit(hit);
        StatsUI.ShowAccuracy(_statsTracker);
    }

    private void OnTargetMiss(MissInfo miss)
    {
        if (_firstShot && _targetDetector.CurrentTarget is { } target && !FollowsKill(miss.ShotInfo!.Direction, target))
        {
            CountFirstShot(isHit: false);
            var wentPast = Utils.CollidersBetweenPointsInScreenspace(target.Owner.GetAllInChildren<Collider>(), _flickStartPoint, AimAt(AimDistance), Eye);
            _statsTracker.RegisterMiss(wentPast ? SampleTags.FirstShotOvershoot : SampleTags.FirstShotUndershoot);
        }
        else
        {
            _statsTracker.RegisterMiss();
        }
        StatsUI.ShowAccuracy(_statsTracker);
    }

    /// <summary>A round at the place of the fallen, or one that left on the way from there because the trigger is still held.</summary>
    private bool FollowsKill(Vector3 shot, ActiveTargetDetector.TargetInfo next)
    {
        if (Time.Now - _lastKillTime > FollowThrough) return false;
        return Maths.Angle(shot, _forwardAtKill) < next.AngleTo(Eye.Transform.Position, shot)
            || _isHeldSinceKill && _turn > Sweeping * _fastestTurn;
    }

    private void CountFirstShot(bool isHit)
    {
        _firstShot = false;
        RegisterFirstShotAccuracy(isHit);
        StatsUI.Show(StatKeys.FirstShotAccuracy, _statsTracker.GetAverageTimeFor(StatKeys.FirstShotAccuracy));
        StatsUI.Show(StatKeys.FirstShotAccuracy, isHit ? 100 : 0, StatPosition.Latest);
    }

    private sealed class Group(DynamicCirclePlatform ring)
    {
        public DynamicCirclePlatform Ring { get; } = ring;

        /// <summary>Its people that are out or reserved.</summary>
        public int Count { get; set; }

        /// <summary>The sampler's band of elevation in which its ring lies.</summary>
        public int VerticalIndex { get; set; } = -1;
    }
}
