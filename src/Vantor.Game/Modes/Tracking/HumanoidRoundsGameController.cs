/*
 * Drives a chain of rounds in which one event starts the next. The first shot starts the game, a
 * timed step looks for a place and spawns a person, and that person's death scores, clears the
 * ground and starts the step for the next round or for the end of the game. Derived modes supply
 * the place through PrepareGround and may adjust the person in PrepareTarget.
 */
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Parameters;
using static Vantor.Session.StatsUI;

namespace Vantor.Modes;

/// <summary>
/// A number of rounds with one person each, who is worth the more the sooner it falls. Only shots fired while one is out count.
/// The mode says where each stands, and on what.
/// </summary>
public abstract class HumanoidRoundsGameController : HumanoidGameController
{
    private const float SecondsAfterLastKill = 1;
    private const int DrawsInAFrame = 5;

    private readonly WeightedIndexDistributor _targetDistributor = new();
    /// <summary>
    /// Null from a death to the next spawn, which is how shots between rounds are told apart.
    /// </summary>
    private TrackingHumanoid? _activeTarget;
    private int _roundsRemaining, _targetShotCount, _targetHitCount;

    protected override void OnStarted()
    {
        base.OnStarted();
        _roundsRemaining = Draws;
        // Filled for as many targets as there are rounds, since each spawn pops one.
        _targetDistributor.FillWithTargets(Draws);
        FillPool(capacity: 1);
        StartAtFirstShot();
        InitializeStats();
    }

    protected override void StartGame()
    {
        base.StartGame();
        ListenToShots(OnTargetHit, _ => OnTargetMiss());
        StartCountdown(CountdownInSeconds);
        // Waits as long as the countdown runs, so that the person appears when it ends.
        StartStep(SpawnTargetAfterSeconds(CountdownInSeconds));
    }

    protected override void OnUpdate()
    {
        if (Status == GameStatus.STARTED) StatsUI.Show(StatKeys.KillTime, _activeTarget.OrNone()?.KillTimer.CurrentTime ?? 0, StatPosition.Latest);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        WriteMean(json, StatKeys.AvgKillTime);
    }

    /// <summary>Draws a place for the top of the next head and puts ground below it; does nothing when the draw gives none.</summary>
    protected abstract Vector3? PrepareGround();

    protected abstract void RemoveGround();

    /// <summary>Between its <see cref="TrackingHumanoid.Init"/> and its coming to life.</summary>
    protected virtual void PrepareTarget(TrackingHumanoid target, SingletonParameters.TargetInfo info)
    {
    }

    private void InitializeStats()
    {
        StatsUI.AddNumber("Targets remaining", StatKeys.TargetsRemaining, _roundsRemaining, StatLocation.MainCenter);
        StatsUI.AddScore();
        StatsUI.AddAccuracy();
    }

    private IEnumerator<Wait> SpawnTargetAfterSeconds(float seconds)
    {
        yield return Wait.Seconds(seconds);
        // A failed draw is repeated at once, but after the 5th, the 10th and so on the step waits
        // a frame, so that a run of bad draws cannot hang the game. The status is checked before
        // each draw, so nothing spawns once the game is over.
        for (var draw = 1; Status == GameStatus.STARTED; draw++)
        {
            if (PrepareGround() is { } position)
            {
                SpawnTargetAtPosition(position);
                yield break;
            }
            if (draw % DrawsInAFrame == 0) yield return Wait.Frame;
        }
    }

    private void SpawnTargetAtPosition(Vector3 position)
    {
        var info = _targetDistributor.PopTarget();
        var target = _activeTarget = TakeHumanoid(position);
        (_targetShotCount, _targetHitCount) = (0, 0);
        PointIndicatorAt(target);
        // Added anew at each spawn, because the pool can hand out the same person again and the
        // handler serves for one death only.
        target.OnAgentDeath.AddOnce(() => OnTargetDeath(target));
        target.Init(info);
        PrepareTarget(target, info);
        // Brings the person to life, so the changes of PrepareTarget have to be made before it.
        target.Reset();
    }

    private void OnTargetHit(DamageInfo hit)
    {
        // The one that kills finds its target gone.
        if (!_activeTarget.IsAlive() && !hit.IsLethal) return;
        // Raised before CountShot works out the share: a first shot that hits shows 100, and 3
        // hits out of 4 show 75.
        _targetHitCount++;
        RegisterHit(hit);
        CountShot();
    }

    private void OnTargetMiss()
    {
        if (!_activeTarget.IsAlive()) return;
        _statsTracker.RegisterMiss();
        CountShot();
    }

    private void CountShot()
    {
        _targetShotCount++;
        StatsUI.Show(StatKeys.Accuracy, 100f * _targetHitCount / _targetShotCount, StatPosition.Latest);
        StatsUI.ShowAccuracy(_statsTracker);
    }

    private void OnTargetDeath(TrackingHumanoid target)
    {
        // The lethal hit reported after this still counts for the round, because the shot counts
        // are zeroed only at the next spawn.
        _activeTarget = null;
        Score += target.Score;
        StatsUI.Show(StatKeys.Score, target.Score, StatPosition.Latest);
        // Comes after the reads of target.Score, as the person goes back to the pool here, and
        // before the average below, which includes the time it registers.
        ReturnKilled(target);
        StatsUI.Show(StatKeys.KillTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime));
        OnRoundEnded();
    }

    private void OnRoundEnded()
    {
        RemoveGround();
        StatsUI.Show(StatKeys.TargetsRemaining, --_roundsRemaining, StatPosition.Center);
        // timeBetweenSpawns is in milliseconds: 2000 gives a wait of 2 seconds.
        StartStep(_roundsRemaining < 1
            ? EndGameAfterSeconds(SecondsAfterLastKill)
            : SpawnTargetAfterSeconds(Level.timeBetweenSpawns / 1000));
    }
}
