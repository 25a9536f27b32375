/*
 * Runs a session from set-up to score. OnStarted picks the variant and prepares sampler, wall and
 * HUD; StartGame then hooks up the shots and requests the first wave after the countdown. Hits and
 * misses feed the statistics and the score, while OnTargetDeath decides between a replacement and
 * the end. GameTimeCheck ends sessions that run on time. Both ends lead to EndGameMode, whose
 * _isGameEnded flag stops spawning, the judging of misses and further ends.
 */
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Foundation.GenericObjectPool;

namespace Vantor.Modes;

/// <summary>
/// Targets come in waves on one wall, for a time or until a number of them is gone. A hit is worth its damage or the life that
/// its target had left; the reaction test scores the mean time from a target's appearance to the hit instead.
/// </summary>
public sealed partial class AcademyFlickingOneWallGameController : ModeController
{
    private const float MillisecondsInSecond = 1000;
    private const float HidingInterval = 0.1f;
    private const float PauseAfterLastTarget = 1;

    // A beam misses in every frame.
    private static readonly string[] _overshoot = [SampleTags.Overshoot], _undershoot = [SampleTags.Undershoot];

    [Authored] internal OneWallMode _currentOneWallMode; // for a code that names no variant
    [Authored] internal AimPositionTracker _aimPositionTracker = null!;
    [Authored] internal float _delayTime = 1.5f; // what a shot before the target costs in the reaction test
    [Authored] internal LocalizedString? _tooEarly;
    /// <summary>
    /// Ticked in OnUpdate, started by a wave and paused by EndGameMode.
    /// </summary>
    private readonly Timer _gameTimer = new();
    private readonly List<Collider> _colliders = [];
    /// <summary>
    /// Created only in the reaction test, so the IsAlive checks on them also tell the variant.
    /// </summary>
    private MonoTimer? _reactionTimer, _delayTimer;
    /// <summary>
    /// The second flag is set when the countdown is over, not when a target shows; misses before
    /// that are ignored.
    /// </summary>
    private bool _isGameEnded, _hasSpawningStarted;

    public enum OneWallMode { Clicking, Tracking, Flicking, Reaction }

    public OneWallMode Variant => _currentOneWallMode;

    /// <summary>
    /// A reaction test that runs on time scores like the other variants.
    /// </summary>
    private bool ScoresReactionTime => _currentOneWallMode == OneWallMode.Reaction && Level.useTargetBasedDuration;

    private float MeanReactionTime => _statsTracker.GetAverageTimeFor(StatKeys.AvgReactionTime);

    /// <summary>
    /// Rounding comes first, so that a float product such as 249.99998 becomes 250 and is not cut
    /// to 249; 234.568 gives 234.
    /// </summary>
    private float ReactionScore => HasUsedCheatCode ? Score : (float)Math.Truncate(Math.Round(MeanReactionTime * MillisecondsInSecond, 3)); // cut, as the pages show the mean

    protected override void OnStarted()
    {
        base.OnStarted();
        StartAtFirstShot();
        // Must come before SetupLevel and InitializeStats, which both go by the variant.
        SetGameModeSkill();
        ScoreBaseTime = Level.trainingTime;
        _targetRemaining = Draws;
        Player!.MovementController.IsLocked = true;
        // Sets the sampler's parameters, from which the wall step in SetupLevel takes its distance
        // and size.
        InitializeSpawning();
        SetupLevel();
        InitializeStats();
    }

    protected override void OnUpdate()
    {
        _gameTimer.Tick(Time.Delta);
        if (Status != GameStatus.NOT_STARTED && !Level.useTargetBasedDuration) GameTimeCheck();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ObjectPool<WallAgent>.ReleasePool(_wallAgentPool);
    }

    protected override void StartGame()
    {
        // A second call would register the shot listeners twice and request another wave.
        if (Status != GameStatus.NOT_STARTED) return;
        base.StartGame();
        ListenToShots(OnShotHit, _ => OnShotMiss());
        Status = GameStatus.STARTED;
        StartCountdown(CountdownInSeconds);
        // With a countdown of 3 s and a spawn delay of 0.5 s, misses count from 3 s and targets
        // come at 3.5 s; a shot in between is an early one.
        this.InvokeDelayed(() => _hasSpawningStarted = true, CountdownInSeconds);
        RequestWave(_spawnCount, after: CountdownInSeconds);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        // Where the scene has providers of statistics, only the base's figures are written here.
        if (_statsProviders.Count > 0) return;
        json.Key(StatKeys.Score).Value(ScoresReactionTime ? ReactionScore : Score);
        if (ScoresReactionTime)
        {
            json.WriteAccuracy(_statsTracker);
            json.Key(StatKeys.AvgReactionTime).Value(MeanReactionTime);
            return;
        }
        json.WriteShots(_statsTracker, withCritical: true);
    }

    protected override void CompleteEndStats(MobileGameRunTimeScriptableObject.MobileUserStats stats)
    {
        if (ScoresReactionTime) stats.score = (int)ReactionScore;
    }

    /// <summary>
    /// The first arm compares the whole mode code, the others the skill taken from it. An unknown
    /// skill keeps the authored variant.
    /// </summary>
    private void SetGameModeSkill() => _currentOneWallMode = GameModeUtility.GetGameModeSkill(Level.game_mode) switch
    {
        _ when Level.game_mode.Equals("x-reactiontime", StringComparison.OrdinalIgnoreCase) => OneWallMode.Reaction,
        "click" => OneWallMode.Clicking,
        "f" or "flick" => OneWallMode.Flicking,
        "track" => OneWallMode.Tracking,
        "react" => OneWallMode.Reaction,
        _ => _currentOneWallMode,
    };

    private void SetupLevel()
    {
        if (_currentOneWallMode == OneWallMode.Reaction)
        {
            // Late, so that it has counted every frame that showed the target when the shot comes.
            _reactionTimer = MonoTimer.Create(float.PositiveInfinity, updateMode: MonoTimer.UpdateType.LATE);
            _delayTimer = MonoTimer.Create(_delayTime, reverse: true);
            // Brings the full wave that PenalizeEarlyShot cancelled, after a fresh spawn delay.
            _delayTimer.OnFinish += () =>
            {
                HideCountdownText();
                RequestWave(_spawnCount);
            };
        }
        StartStep(SpawnWallAfterSeconds(0.1f));
    }

    private void InitializeStats()
    {
        if (!StatsUI.IsAlive()) return;
        // A mean is no gain, and a beam's score rises in every frame.
        StatsUI.SkipUiAnimations |= ScoresReactionTime || _currentOneWallMode == OneWallMode.Tracking;
        if (Level.useTargetBasedDuration) StatsUI.AddNumber("Targets Remaining", StatKeys.TargetsRemaining, Draws, StatsUI.StatLocation.MainCenter);
        else StatsUI.AddTimeRemaining(Level.trainingTime);
        if (_statsProviders.Count > 0) return;

        if (ScoresReactionTime) StatsUI.AddMilliseconds("Average Reaction Time", StatKeys.AvgReactionTime, StatsUI.StatLocation.LeftCenter);
        else
        {
            StatsUI.AddScore();
            StatsUI.AddAccuracy();
        }
    }

    private void OnShotHit(DamageInfo hit)
    {
        // A lethal hit comes after the death, when the target is back in the pool and may be
        // inactive, so the search includes inactive parents. For the same reason _isGameEnded is
        // not checked: the last kill's hit would be lost.
        if (hit.Target.OrNone()?.Object.GetInParents<WallAgent>(includeInactive: true) is not { } target) return;
        if (_reactionTimer.IsAlive())
        {
            _reactionTimer.Pause();
            _statsTracker.RegisterTime(StatKeys.AvgReactionTime, _reactionTimer.CurrentTime);
        }
        RegisterHit(hit);
        // With time-based score, a target hit with 0.8 s left to live is worth 800.
        Score += Level.useTimeBasedScore ? target.RemainingLifeTime * MillisecondsInSecond : hit.EffectiveDamage;
        _aimPositionTracker.TrackCurrentPosition(); // the next flick starts here
        ShowShots();
    }

    private void OnShotMiss()
    {
        if (_isGameEnded || !_hasSpawningStarted) return;
        if (_activeTargets.Count > 0)
        {
            JudgeMiss();
            HideCountdownText();
        }
        else
        {
            // With no target to compare, the miss gets no tag and counts as neither overshoot nor
            // undershoot.
            _statsTracker.RegisterMiss();
            if (_delayTimer.IsAlive())
            {
                PenalizeEarlyShot(_delayTimer);
                // The early shot leaves the tracked aim alone; SpawnTargets fixes it anew when the
                // first target appears.
                return;
            }
        }
        _aimPositionTracker.TrackCurrentPosition();
        ShowShots();
    }

    /// <summary>Did the aim, since it was last fixed, pass the target that it is nearest to?</summary>
    private void JudgeMiss()
    {
        // One position makes no path to judge, so such a shot is not registered as a miss. The
        // call has to precede the TrackCurrentPosition in OnShotMiss, which starts a new path.
        if (_aimPositionTracker.TrackedPositions.Count < 2
            || Utils.GetClosestTargetToViewDirection(_activeTargets, Eye.Transform) is not { } target) return;
        target.GetHitShapes(_colliders);
        _statsTracker.RegisterMiss(_aimPositionTracker.HasCrossed(_colliders) ? _overshoot : _undershoot);
        if (target.DestroyOnMiss) target.KillAgent(resetScore: true);
    }

    /// <summary>
    /// Each early shot restarts the full delay, so firing on keeps the target away.
    /// </summary>
    private void PenalizeEarlyShot(MonoTimer delay)
    {
        CancelWave();
        delay.Clear();
        delay.Activate();
        ShowCountdownText(_tooEarly);
    }

    /// <summary>
    /// Each death counts, whether by a hit or by a miss that destroys the target. The target leaves
    /// the list before ReplaceTarget counts what is left. At the end EndGameMode kills the rest,
    /// which can take _targetRemaining below zero; hence the clamp for the display.
    /// </summary>
    private void OnTargetDeath(WallAgent target)
    {
        _wallAgentPool.Return(target);
        _activeTargets.Remove(target);
        _targetRemaining--;
        StatsUI.Show(StatKeys.TargetsRemaining, MathF.Max(_targetRemaining, 0));
        if (_isGameEnded) return;
        // A reaction test that runs on time also ends when its targets are used up; other timed
        // sessions go on past zero.
        if (_targetRemaining <= 0 && (Level.useTargetBasedDuration || _currentOneWallMode == OneWallMode.Reaction))
            StartStep(EndGameMode(PauseAfterLastTarget));
        else ReplaceTarget();
    }

    private void GameTimeCheck()
    {
        // The clock stands still until the first wave, so the full time shows during the
        // countdown.
        StatsUI.Show(StatKeys.TimeRemaining, MathF.Max(ScoreBaseTime - _gameTimer.CurrentTime, 0));
        if (_gameTimer.CurrentTime >= ScoreBaseTime && !_isGameEnded) StartStep(EndGameMode(0));
    }

    /// <summary>Takes the targets off the wall one by one, then ends the session.</summary>
    private IEnumerator<Wait> EndGameMode(float delay)
    {
        _isGameEnded = true;
        _gameTimer.Pause();
        ShowCountdownText(_countdownStandardLocalizedStrings?.TrainingEnded);
        Player!.GunSelection.ActiveWeapon.OrNone()?.SetActive(false);
        // All are paused at once, so that no life time runs out while the others are being hidden:
        // 6 targets take 0.6 s.
        foreach (var target in _activeTargets) target.Paused = true;
        // Goes through a copy, as a target not yet invincible may still die during the waits and
        // leave the list.
        foreach (var target in _activeTargets.ToArray())
        {
            target.IsInvincible = true;
            yield return Wait.Seconds(HidingInterval);
            target.BodyParent.Object.SetActive(false);
        }
        // Each death removes its target from _activeTargets, so this too needs a copy.
        foreach (var target in _activeTargets.ToArray()) target.KillAgent(resetScore: true);
        StartStep(EndGameAfterSeconds(delay));
    }

    private void ShowShots()
    {
        if (_statsProviders.Count > 0) return;
        // Goes by hits, since misses give no reaction time: a dash shows until the first hit.
        if (ScoresReactionTime) StatsUI.Show(StatKeys.AvgReactionTime, _statsTracker.HitTotal == 0 ? null : MeanReactionTime);
        else StatsUI.ShowAccuracy(_statsTracker);
    }
}
