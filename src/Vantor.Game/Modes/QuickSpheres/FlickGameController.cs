/*
 * Runs a session of a fixed number of spheres, sent out in draws. OnStarted reads the level into
 * fields, and StartGame, which relies on them, sets up the display and asks for the first draw.
 * PrepareDraw waits, clears the sums of the draw and lets SpawnTargets find every place before a
 * sphere appears. Each sphere reports its end, shot or timed out, to OnTargetDeath; the last of a
 * draw books the score and asks for the next draw. When _targetsRemaining reaches 0, the session
 * ends after one more pause.
 */
using Vantor.Damage;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Modes;

/// <summary>
/// Spheres appear in draws at random places in view and must be shot before they go. The sooner one
/// is shot after the last, the more it is worth.
/// </summary>
public sealed class FlickGameController : ModeController
{
    private const float SpawnDistance = 30;

    [Authored] internal TimeOutTarget _targetPrefab = null!;
    [Authored] internal FOVSpawnHelper _spawnPositionHelper = null!;
    private readonly List<TimeOutTarget> _activeTargets = [];
    private readonly List<Vector3> _positions = [];
    /// <summary>
    /// Counts single spheres, not draws, and falls for those shot and those timed out alike.
    /// </summary>
    private int _targetsRemaining;
    private int _targetsPerCycle;
    private float _sphereSize;
    /// <summary>
    /// The sum of the kill times in this draw. It equals the age that the spheres had at the latest
    /// kill, and OnTargetDeath uses it as that.
    /// </summary>
    private float _tempKillTime;
    private int _tempHitCount;
    private float _tempScore;
    /// <summary>
    /// True from the request for a draw until its last sphere is out, so that a second request in
    /// that time is dropped.
    /// </summary>
    private bool _isSpawning;

    public int ActiveTargetCount => _activeTargets.Count;

    private static float TimeBetweenSpawns => Level.timeBetweenSpawns / 1000f;

    public override void EndGame(bool postScore)
    {
        // The end statistics take it from here.
        Killratio = GetTotalKillRatio();
        base.EndGame(postScore);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Must come before the start: StartGame shows _targetsRemaining and limits the first draw
        // by it.
        InitializeParameterData();
        StartAtFirstShot();
    }

    protected override void StartGame()
    {
        base.StartGame();
        InitializeStats();
        StartCountdown(CountdownInSeconds);
        // Waits as long as the countdown runs, so that no sphere is out before it ends.
        SpawnAfterSeconds(_targetsPerCycle, CountdownInSeconds);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, this, _ => OnTargetMiss());
        Status = GameStatus.STARTED;
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.WriteAccuracy(_statsTracker);
        WriteMean(json, StatKeys.AvgKillTime);
        // Spheres not yet over are left out of the ratio: of 100 with 60 remaining, 30 hits make
        // 30 / 40, or 75 percent.
        json.Key(StatKeys.KillRatio).Value(GetTotalKillRatio());
    }

    private void InitializeParameterData()
    {
        _targetsRemaining = Draws;
        _targetsPerCycle = TargetsAtOnce;
        _sphereSize = ModeSpawning.SphereSize;

        _spawnPositionHelper.Camera = Camera.Main;
        _spawnPositionHelper.DistanceFromCamera = SpawnDistance;
        _spawnPositionHelper.SpawnWithinFOV = true;
        _spawnPositionHelper.SpherecastRadius = _sphereSize;
        if (_spawnPositionHelper.TryGet<ScreenPositionValidator>(out var inSight)) inSight.Radius = _sphereSize / 2;
        _spawnPositionHelper.PercentageRangeHorizontal = Level.horizontalPercentageSpawnFrame / 100;
        _spawnPositionHelper.PercentageRangeVertical = Level.verticalPercentageSpawnFrame / 100;
        _spawnPositionHelper.UpperRelativeSpawnHeight = 5;
        _spawnPositionHelper.LowerRelativeSpawnHeight = -100;
        _spawnPositionHelper.UseRelativeLimits = true;
    }

    private void InitializeStats()
    {
        StatsUI.AddMilliseconds("Time To Kill", StatKeys.KillTime, StatsUI.StatLocation.LeftSide);
        StatsUI.AddScore();
        StatsUI.AddNumber("Targets", StatKeys.Targets, _targetsRemaining, StatsUI.StatLocation.MainCenter);
        StatsUI.AddAccuracy();
    }

    /// <summary>Prepares the next draw, unless one is on its way or still out.</summary>
    private void SpawnAfterSeconds(int count, float seconds)
    {
        // The last draw may be smaller, so that every point of the session can be made.
        count = Math.Min(count, _targetsRemaining);
        // With 10 targets and 3 to a draw, the limit above gives draws of 3, 3, 3 and 1. After
        // that it gives 0, and the chain stops here.
        if (_isSpawning || _activeTargets.Count > 0 || count <= 0) return;
        StartStep(PrepareDraw(count, seconds));
    }

    private IEnumerator<Wait> PrepareDraw(int count, float seconds)
    {
        _isSpawning = true;
        yield return Wait.Seconds(seconds);
        // UpdateTotalStats has booked the previous draw by now, so its sums can go.
        _tempScore = 0;
        _tempKillTime = 0;
        _tempHitCount = 0;
        yield return Wait.For(SpawnTargets(count));
        _isSpawning = false;
    }

    private IEnumerator<Wait> SpawnTargets(int count)
    {
        _positions.Clear();
        while (true)
        {
            // One try a frame; no place, or one too close to another, just costs that frame. The
            // count must be at least 1, as SpawnAfterSeconds ensures, because it is compared only
            // after a place may have been added.
            if (_spawnPositionHelper.GetSpawnPosition() is { } position && HasRoom(position)) _positions.Add(position);
            if (_positions.Count == count) break;
            yield return Wait.Frame;
        }
        // The spheres of a draw are made in one pass and so start their lives together, which the
        // kill times in OnTargetDeath rest on.
        foreach (var position in _positions)
        {
            var target = _targetPrefab.Copy(position, Quaternion.Identity);
            target.OnDeath.Add(() => OnTargetDeath(target));
            target.Init(_sphereSize, Level.timeAlive / 1000f);
            _activeTargets.Add(target);
        }
    }

    /// <summary>No sphere of a draw touches or hides another.</summary>
    private bool HasRoom(Vector3 position)
    {
        // Of very large ones a draw might never fit.
        var room = MathF.Min(1.5f * _sphereSize, SpawnDistance / (4f * _targetsPerCycle));
        // With 5 to a draw the cap is 30 / 20 = 1.5: spheres of size 0.8 keep 1.2 apart, but those
        // of size 1.2 keep 1.5 and not 1.8. The cap goes by the full draw, even when the last one
        // is smaller.
        foreach (var taken in _positions)
            if (Vector3.Distance(taken, position) < room) return false;
        return true;
    }

    private void OnTargetDeath(TimeOutTarget target)
    {
        if (_targetsRemaining < 1) return;
        _activeTargets.Remove(target);
        _targetsRemaining--;
        // CurrentTime is what is left of the life; at 0 the sphere timed out and is no kill.
        // Taking _tempKillTime from the age leaves the time since the previous kill of the draw:
        // with a life of 2 s, shots at 1.5 and 1.2 s left give 0.5 and then 0.8 - 0.5 = 0.3.
        if (target.CurrentTime > 0) CountKill(target.TimeoutTime - target.CurrentTime - _tempKillTime);
        if (_activeTargets.Count == 0)
        {
            UpdateTotalStats();
            SpawnAfterSeconds(_targetsPerCycle, TimeBetweenSpawns);
        }
        UpdateTotalAccuracy();
        CheckForEndGame();
    }

    private void CountKill(float killTime)
    {
        _tempKillTime += killTime;
        _tempHitCount++;
        _tempScore += Utils.CalculateScoreFromKillTime(killTime, ScoreBaseTime);
        _statsTracker.RegisterHit(false);
        _statsTracker.RegisterTime(StatKeys.AvgKillTime, killTime);
    }

    private void OnTargetMiss()
    {
        // Shots between draws, when nothing is out to be hit, are not counted as misses.
        if (_activeTargets.Count == 0) return;
        _statsTracker.RegisterMiss();
        UpdateTotalAccuracy();
    }

    private void UpdateTotalStats()
    {
        // Rounded once for the draw and not for each kill. MathF.Round takes halves to the even
        // number, so 2.5 becomes 2.
        Score += MathF.Round(_tempScore);
        // A draw in which nothing was shot has no mean, and null stands for that in place of 0 /
        // 0.
        StatsUI.Show(StatKeys.KillTime, _tempHitCount == 0 ? null : _tempKillTime / _tempHitCount);
        UpdateRemainingTargetsStat();
        UpdateTotalAccuracy();
    }

    private void UpdateTotalAccuracy() => StatsUI.ShowAccuracy(_statsTracker);

    private void UpdateRemainingTargetsStat() => StatsUI.Show(StatKeys.Targets, _targetsRemaining);

    private void CheckForEndGame()
    {
        // Draws are limited to what remains, so 0 is reached only with the last sphere of the last
        // draw, whose score is booked by then.
        if (_targetsRemaining < 1) StartStep(EndGameAfterSeconds(TimeBetweenSpawns));
    }

    /// <summary>How many of the targets that are over were shot, in percent.</summary>
    private float GetTotalKillRatio() => _statsTracker.HitTotal < 1
        ? 0
        : (float)_statsTracker.HitTotal / (Draws - _targetsRemaining) * 100;
}
