/*
 * Turns the spawns of GroupSpawnController into defenders, wraps each in an AgentEncounter and
 * scores the round from what encounters and shots report. OnStarted builds everything while the
 * player is locked in place; StartGame then activates the timer and begins to listen to shots. A
 * triggered encounter hands its defender to the target detector, whose focus decides which first
 * shot and which accuracy a hit or miss belongs to. Points gained and points lost are summed apart
 * and joined in UpdateScore. Reaching the site and running out of time both finish through
 * EndGame.
 */
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Records;
using Vantor.Session;
using Vantor.Targets;
using static Vantor.Session.StatsUI;

namespace Vantor.Modes.Movement.BombSite;

/// <summary>
/// The player makes for a bomb site past defenders who wait ahead and behind. The sooner one falls after it has seen the player,
/// the more it is worth, and each hit taken costs points. It ends at the site, or when the time is up.
/// </summary>
public sealed class BombSiteGameController : ModeController
{
    private const float FocusDelay = 0.1f;

    [Authored] internal GroupSpawnController _spawnController = null!;

    private readonly WeightedIndexDistributor _targetDistributor = new();
    private ActiveTargetDetector _targetDetector = null!;
    private MonoTimer? _gameTimer;
    private float _playerDamage, _targetScore, _scorePenaltyPerHit; // all in points
    private int _targetsRemaining;
    /// <summary>
    /// True from the moment a defender comes into focus until the player's next hit or miss, or
    /// until focus is lost.
    /// </summary>
    private bool _firstShot;
    private Vector3 _flickStartOffset; // pixels from the defender to the crosshair when it came into focus, or into view
    /// <summary>
    /// Zero until a defender has been in focus, and then UpdateLastTargetAccuracy shows nothing.
    /// </summary>
    private int _lastTargetInstanceId;
    private ShotInfo? _lastShotTaken;

    public float TrainingTime => Level.trainingTime;

    /// <summary>
    /// Keeps the samples of each defender apart, so that their average covers that defender alone.
    /// </summary>
    private string LastTargetAccuracyTag => $"{StatKeys.Accuracy}-{_lastTargetInstanceId}";

    /// <summary>
    /// Does nothing unless the round is running, so arriving after the time is up cannot end it
    /// again.
    /// </summary>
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
        // The lock is lifted in StartGame; the infinite health stays, so hits cost points and do
        // not end the round.
        Player!.MovementController.IsLocked = Player.Health.InfiniteHP = true;
        _targetDetector = Object.GetOrAddComponent<ActiveTargetDetector>();
        _targetDetector.SwitchDelay = FocusDelay;

        var spawns = _spawnController.GetSpawns();
        // Only an empty list is an error. Fewer spawns than the level asks for are accepted, which
        // is why the remaining count is taken from the encounters.
        if (spawns.Count == 0) throw new InvalidGameStateException("Failed to generate spawns, are parameters set up correctly?");
        Player.MovementController.Width = 2 * Level.humanoidRadius;
        // Must come before the conversion below, because each SpawnTarget call pops one entry.
        _targetDistributor.FillWithTargets(spawns.Count);
        _scorePenaltyPerHit = Level.scorePenaltyPerHit;

        var encounters = spawns.ConvertAll(spawn => new AgentEncounter(SpawnTarget(spawn), Level.encounterTimeLimit));
        // The handlers are attached before the encounter manager gets the encounters, so that no
        // event can come too early to be heard.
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

    // A player may turn either way to a defender behind them.
    protected override void OnUpdate()
    {
        // While the first shot is pending and the defender is still far aside, the start offset is
        // renewed each update. The last value before it came into view then remains for judging
        // the flick.
        if (!_firstShot || _targetDetector.CurrentTarget is not { } target) return;
        var middle = Flick.MiddleOf(target);
        if (Flick.IsFarAside(middle, Eye)) _flickStartOffset = Flick.OffsetToCrosshair(middle, Eye);
    }

    protected override void StartGame()
    {
        base.StartGame();
        StatsUI.AddTimeRemaining(TrainingTime, "Time Remaining", StatsUiSettings.TimeUnitType.Seconds);
        StatsUI.AddScore();
        StatsUI.AddAccuracy();
        StatsUI.AddNumber("Targets Remaining", StatKeys.TargetsRemaining, _targetsRemaining, StatLocation.LeftSide);

        _gameTimer!.Activate();
        HideCountdownText();
        EnableGameHUD();
        Player!.MovementController.IsLocked = false;
        ListenToShots(OnHit, OnMiss);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.WriteAccuracy(_statsTracker, withCritical: true);
        WriteMean(json, StatKeys.FirstShotAccuracy);
        WriteFirstShotMisses(json);
        WriteMean(json, StatKeys.AvgKillTime);
    }

    private Humanoid SpawnTarget(SpawnInfo spawn)
    {
        var info = _targetDistributor.PopTarget();
        var defender = spawn.Prefab.Copy(spawn.Position, Rotation.LookRotation(spawn.Direction));
        defender.Init(info);

        var blackboard = defender.BlackBoard!;
        blackboard.Set("CrouchChance", info.crouchPercentage / 100);
        blackboard.Set("MinReactionTime", info.minReactionTime);
        blackboard.Set("MaxReactionTime", info.maxReactionTime);
        blackboard.Set("InitialReactionTimeMultiplier", info.initialReactionTimeMultiplier);
        return defender;
    }

    /// <summary>
    /// Listens to the first status change only. A defender becomes a target for the detector if
    /// that change is to Triggered.
    /// </summary>
    private void OnEncounterStatusChanged(object? sender, EventArgs change)
    {
        if (sender is not AgentEncounter encounter) return;
        encounter.OnStatusChanged -= OnEncounterStatusChanged;
        if (encounter.Status != EncounterStatus.Triggered) return;

        // A jointed body has its hit shapes deep down, and flicks are judged by those.
        var parts = encounter.Agent.GetAllInChildren<DamageableComponent>().Select(static part => part.Transform);
        _targetDetector.AddTarget(new(encounter.Agent, parts));
    }

    /// <summary>
    /// Unsubscribes at once, so an encounter adds to the score a single time.
    /// </summary>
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
            StatsUI.Show(StatKeys.TimeToKillTime, death.KillTime, StatPosition.Latest);
            StatsUI.Show(StatKeys.TimeToKillTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime));
            StatsUI.Show(StatKeys.TargetsRemaining, --_targetsRemaining);
        });
    }

    private void OnTargetFocusChanged(ActiveTargetDetector.TargetInfo? target)
    {
        // Losing focus also clears the flag, so a miss with nobody in focus counts as an ordinary
        // one.
        _firstShot = target is not null;
        if (target is null) return;
        _flickStartOffset = Flick.OffsetToCrosshair(Flick.MiddleOf(target), Eye);
        // Has to run before the id is replaced: it shows the accuracy against the previous
        // defender.
        UpdateLastTargetAccuracy();
        _lastTargetInstanceId = target.Owner.Object.Id;
    }

    private void OnHit(DamageInfo hit)
    {
        if (hit.Target.IsPlayer())
        {
            // Pellets are traced to the shot they share, so that TakeHit can tell them from a new
            // shot.
            TakeHit(hit.ShotInfo?.Parent ?? hit.ShotInfo);
            return;
        }
        RegisterHit(hit);
        // A hit on any defender settles the pending first shot, while the accuracy per defender
        // below counts only hits on the one in focus.
        if (_firstShot) RegisterFirstShotAccuracy(isHit: true);
        _firstShot = false;
        UpdateTotalAccuracy();
        if (_targetDetector.CurrentTarget is { } focused && hit.Target.IsAlive() && hit.Target.IsChildOf(focused.Owner.Transform))
            RegisterCurrentTargetAccuracy(isHit: true);
    }

    /// <summary>A shot costs once, however many of its pellets land.</summary>
    private void TakeHit(ShotInfo? shot)
    {
        // With a penalty of 50, eight pellets of one shot cost 50 in all. A hit without shot info
        // cannot be matched and is charged each time.
        if (shot is not null && shot == _lastShotTaken) return;
        _lastShotTaken = shot;
        _playerDamage += _scorePenaltyPerHit;
        UpdateScore();
    }

    private void OnMiss(MissInfo miss)
    {
        // The defenders' own misses arrive here too and must not lower the player's accuracy.
        if (!miss.Source.IsPlayer()) return;
        if (_firstShot && _targetDetector.CurrentTarget is { } target)
        {
            _firstShot = false;
            RegisterFirstShotAccuracy(isHit: false);
            // The offset from when the defender came into focus or view tells whether the shot
            // went past the defender or fell short.
            if (Flick.IsOvershoot(target, _flickStartOffset, Eye)) _statsTracker.RegisterMiss(StatKeys.FirstShotOvershootPercentage, SampleTags.FirstShotOvershoot);
            else _statsTracker.RegisterMiss(StatKeys.FirstShotUndershootPercentage, SampleTags.FirstShotUndershoot);
        }
        else _statsTracker.RegisterMiss();
        RegisterCurrentTargetAccuracy(isHit: false);
        UpdateTotalAccuracy();
    }

    private void RegisterCurrentTargetAccuracy(bool isHit)
    {
        if (_targetDetector.CurrentTarget is not { } target) return;
        _lastTargetInstanceId = target.Owner.Object.Id;
        // Stores 100 or 0 as if it were a time, so that the average is a percentage: three hits
        // and one miss give 75.
        _statsTracker.RegisterTime(LastTargetAccuracyTag, isHit ? 100 : 0);
    }

    private void UpdateLastTargetAccuracy()
    {
        if (_lastTargetInstanceId != 0) StatsUI.Show(StatKeys.Accuracy, _statsTracker.GetAverageTimeFor(LastTargetAccuracyTag), StatPosition.Latest);
    }

    private void UpdateTotalAccuracy() => StatsUI.ShowAccuracy(_statsTracker);

    /// <summary>
    /// Recomputes the score from both sums: 300 gained and two hits at 50 give 200. Without a gain,
    /// as after a hit taken, the latest gain on display stays.
    /// </summary>
    private void UpdateScore(float? gained = null)
    {
        if (Status == GameStatus.ENDED) return; // the defenders shoot on
        Score = _targetScore - _playerDamage;
        if (gained is not null) StatsUI.Show(StatKeys.Score, gained, StatPosition.Latest);
    }

    private void OnGameTimerTick() => StatsUI.Show(StatKeys.TimeRemaining, _gameTimer!.CurrentTime, StatPosition.Center);

    private void OnTimerEnded() => EndGame(postScore: true);
}
