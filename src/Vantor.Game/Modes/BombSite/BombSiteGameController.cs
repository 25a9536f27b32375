using Vantor.Agents;
using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using Vantor.Targets;
using static Vantor.Session.StatsUI;

namespace Vantor.Modes.Movement.BombSite;

/// <summary>
/// The player makes for a bomb site past defenders who wait ahead and behind. The sooner one falls after it has seen the player,
/// the more it is worth, and each hit taken costs points. It ends at the site, or when the time is up.
/// </summary>
public sealed class BombSiteGameController : GameController
{
    private const float FocusDelay = 0.1f;

    [Authored] internal GroupSpawnController _spawnController = null!;

    private readonly WeightedIndexDistributor _targetDistributor = new();
    private ActiveTargetDetector _targetDetector = null!;
    private MonoTimer? _gameTimer;
    private float _playerDamage, _targetScore, _scorePenaltyPerHit; // all in points
    private int _targetsRemaining;
    private bool _firstShot;
    private Vector3 _flickStartOffset; // pixels from the defender to the crosshair when it came into focus
    private int _lastTargetInstanceId;
    private ShotInfo? _lastShotTaken;

    public float TrainingTime => SingletonParameters.Level.trainingTime;

    private Camera Eye => Player!.View.CameraController.Camera;
    private string LastTargetAccuracyTag => $"{StatKeys.Accuracy}-{_lastTargetInstanceId}";

    public void OnBombReached()
    {
        if (Status == GameStatus.STARTED) EndGame(postScore: true);
    }

    public override void EndGame(bool postScore)
    {
        _gameTimer.OrNone()?.Pause();
        base.EndGame(postScore);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        var level = SingletonParameters.Level;
        Player!.MovementController.IsLocked = Player.Health.InfiniteHP = true;
        _targetDetector = Object.GetOrAddComponent<ActiveTargetDetector>();
        _targetDetector.SwitchDelay = FocusDelay;

        var spawns = _spawnController.GetSpawns();
        if (spawns.Count == 0) throw new InvalidGameStateException("Failed to generate spawns, are parameters set up correctly?");
        Player.MovementController.Width = 2 * level.humanoidRadius;
        _targetDistributor.DistributeWeights(spawns.Count, level.targets, static target => target.targetWeight);
        _scorePenaltyPerHit = level.scorePenaltyPerHit;

        var encounters = spawns.ConvertAll(spawn => new AgentEncounter(SpawnTarget(spawn), level.encounterTimeLimit));
        foreach (var encounter in encounters)
        {
            encounter.OnScore += OnEncounterScore;
            encounter.OnAgentDeath += OnEncounterDeath;
            encounter.OnStatusChanged += OnEncounterStatusChanged;
        }
        EncounterManager.Instance.OrNone()?.AddEncounters(encounters);
        _targetsRemaining = encounters.Count;

        _gameTimer = MonoTimer.Create(TrainingTime, reverse: true);
        _gameTimer.OnFinish += OnTimerEnded;
        _gameTimer.OnTick += OnGameTimerTick;
        StartAtFirstShot();
        _targetDetector.OnTargetChanged.Add(OnTargetFocusChanged);
    }

    protected override void StartGame()
    {
        base.StartGame();
        StatsUI.OrNone()?.AddStat(
            new StatsUiSettings("Time Remaining", StatKeys.TimeRemaining, TrainingTime, 0, StatsUiSettings.StatistickType.Time, StatsUiSettings.TimeUnitType.Seconds),
            StatLocation.MainCenter);
        StatsUI.AddScore();
        StatsUI.AddAccuracy();
        StatsUI.AddNumber("Targets Remaining", StatKeys.TargetsRemaining, _targetsRemaining, StatLocation.LeftSide);

        _gameTimer!.Activate();
        _countdownUI.OrNone()?.HideText();
        Bus.Send(EventNames.ON_BEFORE_GAME_START, 0); // there is no countdown to say so
        Player!.MovementController.IsLocked = false;
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, this, OnMiss);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.Key(StatKeys.Accuracy).Value(_statsTracker.OverallAccuracy);
        json.Key(StatKeys.CriticalAccuracy).Value(_statsTracker.CriticalHitAccuracy);
        json.Key(StatKeys.FirstShotAccuracy).Value(_statsTracker.GetAverageTimeFor(StatKeys.FirstShotAccuracy));
        foreach (var key in (ReadOnlySpan<string>)[StatKeys.FirstShotOvershootPercentage, StatKeys.FirstShotUndershootPercentage])
            json.Key(key).Value(100f * _statsTracker.GetMissTotalWithTag(key) / Math.Max(_numberOfFirstShots, 1));
        json.Key(StatKeys.AvgKillTime).Value(_statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime));
    }

    private Humanoid SpawnTarget(SpawnInfo spawn)
    {
        var info = SingletonParameters.Level.targets[_targetDistributor.Pop()];
        var defender = spawn.Prefab.Copy(spawn.Position, Rotation.LookRotation(spawn.Direction));
        defender.Init(info);

        var blackboard = defender.BlackBoard!;
        blackboard.Set("CrouchChance", info.crouchPercentage / 100);
        blackboard.Set("MinReactionTime", info.minReactionTime);
        blackboard.Set("MaxReactionTime", info.maxReactionTime);
        blackboard.Set("InitialReactionTimeMultiplier", info.initialReactionTimeMultiplier);
        return defender;
    }

    private void OnEncounterStatusChanged(object? sender, EventArgs change)
    {
        if (sender is not AgentEncounter encounter) return;
        encounter.OnStatusChanged -= OnEncounterStatusChanged;
        if (encounter.Status != EncounterStatus.Triggered) return;

        // A jointed body has its hit shapes deep down, and flicks are judged by those.
        var parts = encounter.Agent.GetAllInChildren<DamageableComponent>().Select(static part => part.Transform);
        _targetDetector.AddTarget(new(encounter.Agent, parts));
    }

    private void OnEncounterScore(object? sender, AgentEncounter.ScoreData gained)
    {
        if (sender is not AgentEncounter encounter) return;
        encounter.OnScore -= OnEncounterScore;
        _targetScore += gained.Score;
        UpdateScore(gained.Score);
    }

    private void OnEncounterDeath(object? sender, AgentEncounter.AgentDeathEventData death)
    {
        if (sender is not AgentEncounter encounter) return;
        encounter.OnAgentDeath -= OnEncounterDeath;

        // The lethal hit is yet to be told, and must still find the defender in focus.
        this.InvokeEndOfFrame(() =>
        {
            _statsTracker.RegisterTime(StatKeys.AvgKillTime, death.KillTime);
            UpdateLastTargetAccuracy();
            _targetDetector.RemoveTargetByOwner(encounter.Agent);
            Push(StatKeys.TimeToKillTime, death.KillTime, StatPosition.Latest);
            Push(StatKeys.TimeToKillTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime), StatPosition.Total);
            Push(StatKeys.TargetsRemaining, --_targetsRemaining, StatPosition.Total);
        });
    }

    private void OnTargetFocusChanged(ActiveTargetDetector.TargetInfo? target)
    {
        _firstShot = target is not null;
        if (target is null) return;
        _flickStartOffset = new Vector3(Eye.PixelSize / 2, 0) - (Eye.WorldToScreen(MiddleOf(target)) with { Z = 0 });
        UpdateLastTargetAccuracy();
        _lastTargetInstanceId = target.Owner.Object.Id;
    }

    private void OnHit(DamageInfo hit)
    {
        if (hit.Target.IsAlive() && hit.Target.Object.Layer == GameLayers.Player)
        {
            TakeHit(hit.ShotInfo?.Parent ?? hit.ShotInfo);
            return;
        }
        _statsTracker.RegisterHit(hit.HitType == DamageInfo.DamageHitType.HEADSHOT);
        if (_firstShot) RegisterFirstShotAccuracy(isHit: true);
        UpdateTotalAccuracy();
        if (_targetDetector.CurrentTarget is { } focused && hit.Target.IsAlive() && hit.Target.IsChildOf(focused.Owner.Transform))
            RegisterCurrentTargetAccuracy(isHit: true);
    }

    /// <summary>A shot costs once, however many of its pellets land.</summary>
    private void TakeHit(ShotInfo? shot)
    {
        if (shot is not null && shot == _lastShotTaken) return;
        _lastShotTaken = shot;
        _playerDamage += _scorePenaltyPerHit;
        UpdateScore();
    }

    private void OnMiss(MissInfo miss)
    {
        if (!miss.Source.IsAlive() || miss.Source.Object.Layer != GameLayers.Player) return;
        if (_firstShot && _targetDetector.CurrentTarget is { } target)
        {
            RegisterFirstShotAccuracy(isHit: false);
            if (HasOvershot(target)) _statsTracker.RegisterMiss(StatKeys.FirstShotOvershootPercentage, SampleTags.FirstShotOvershoot);
            else _statsTracker.RegisterMiss(StatKeys.FirstShotUndershootPercentage, SampleTags.FirstShotUndershoot);
        }
        else _statsTracker.RegisterMiss();
        RegisterCurrentTargetAccuracy(isHit: false);
        UpdateTotalAccuracy();
    }

    /// <summary>Whether the aim has crossed the defender since it came into focus.</summary>
    private bool HasOvershot(ActiveTargetDetector.TargetInfo target)
    {
        var onScreen = Eye.WorldToScreen(MiddleOf(target));
        var start = Eye.ScreenToWorld(onScreen + _flickStartOffset);
        return Flick.IsOvershoot(target, start, Eye.Transform.Position + Eye.Transform.Forward * onScreen.Z, Eye);
    }

    private static Vector3 MiddleOf(ActiveTargetDetector.TargetInfo target) =>
        target.Components.Aggregate(Vector3.Zero, static (sum, part) => sum + part.Position) / Math.Max(target.Components.Count, 1);

    private void RegisterFirstShotAccuracy(bool isHit)
    {
        _firstShot = false;
        _numberOfFirstShots++;
        _statsTracker.RegisterTime(StatKeys.FirstShotAccuracy, isHit ? 100 : 0);
    }

    private void RegisterCurrentTargetAccuracy(bool isHit)
    {
        if (_targetDetector.CurrentTarget is not { } target) return;
        _lastTargetInstanceId = target.Owner.Object.Id;
        _statsTracker.RegisterTime(LastTargetAccuracyTag, isHit ? 100 : 0);
    }

    private void UpdateLastTargetAccuracy()
    {
        if (_lastTargetInstanceId != 0) Push(StatKeys.Accuracy, _statsTracker.GetAverageTimeFor(LastTargetAccuracyTag), StatPosition.Latest);
    }

    private void UpdateTotalAccuracy() => Push(StatKeys.Accuracy, _statsTracker.OverallAccuracy, StatPosition.Total);

    private void UpdateScore(float? gained = null)
    {
        if (Status == GameStatus.ENDED) return; // the defenders shoot on
        Score = _targetScore - _playerDamage;
        if (gained is not null) Push(StatKeys.Score, gained, StatPosition.Latest);
    }

    private void OnGameTimerTick() => Push(StatKeys.TimeRemaining, _gameTimer!.CurrentTime, StatPosition.Center);

    private void OnTimerEnded() => EndGame(postScore: true);

    private void Push(string key, float? value, StatPosition position) => StatsUI.OrNone()?.UpdateStat(key, value, position);
}
