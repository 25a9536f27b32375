using Vantor.Agents;
using Vantor.Damage;
using Vantor.Session;
using static Vantor.Foundation.GenericObjectPool;

namespace Vantor.Modes;

/// <summary>
/// Single flicks. Each round begins at a mark straight ahead; then a person appears somewhere in view, and the player has one
/// shot. The sooner it hits the more it is worth, and half as much again on the head.
/// </summary>
public sealed partial class AcademyFlickingGameController : ModeController
{
    internal const float BodyValue = 1000, HeadValue = 1500;

    private const float PauseAfterLastRound = 1;

    /// <summary>The player has reacted when the view has turned by so many degrees.</summary>
    private const float ReactionAngle = 0.3f;

    /// <summary>The reaction began when the view last turned by fewer degrees a second than this.</summary>
    private const float RestingSpeed = 2;

    [Authored] internal float _minHitTime = 0.25f, _maxHitTime = 1; // the bonus is full at the first and gone at the second
    [Authored] internal float _bonusPercentageMultiplier = 1;
    [Authored] internal float _timeoutThreshold = 2;
    [Authored] internal HumanoidFeedbackSpawner? _humanoidDummySpawner;
    private readonly Timer _reactionTimer = new(), _timeToTargetTimer = new(), _overallTimer = new(), _timeoutTimer = new();
    private readonly List<Collider> _colliders = [];
    private Transform? _activeDummy;
    private Vector3 _forwardAtShowing, _previousForward, _flickStartPoint;
    private float _restedUntil; // on the reaction timer
    private int _roundsCompleted;

    /// <summary>From a target's appearance to the end of its round, which a lethal hit reports after the target has gone.</summary>
    private bool _isTargetOut;

    /// <summary>Where the player aims, as far away as the target.</summary>
    private Vector3 AimPoint => AimAt(Vector3.Distance(_activeTarget!.Transform.Position, Eye.Transform.Position));

    public override void EndGame(bool postScore)
    {
        ClearActiveDummy();
        base.EndGame(postScore);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        (_minHitTime, _maxHitTime, _bonusPercentageMultiplier) = (Level.minBonusTime, Level.maxBonusTime, Level.bonusPercentageMultiplier);
        Player!.MovementController.IsLocked = true;
        InitializeSpawning();
        InitializeStartSphere();
        InitializeStats();
    }

    protected override void OnUpdate()
    {
        if (Status == GameStatus.NOT_STARTED && _lookingAtSphere && (_lookAtSphereToStart || _shotAtSphere)) StartGame();

        if (!_isTargetOut) UpdateLookAtTargetPosition();
        else if (_timeoutTimer.CurrentTime > _timeoutThreshold) LoseTarget();
        else
        {
            DetectReaction();
            KeepPlatformUnderTarget();
        }
    }

    // Late, so that they have counted every frame that showed the target when the shot comes.
    protected override void OnLateUpdate()
    {
        foreach (var timer in (ReadOnlySpan<Timer>)[_reactionTimer, _timeToTargetTimer, _overallTimer, _timeoutTimer]) timer.Tick(Time.Delta);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ObjectPool<FlickingHumanoid>.ReleasePool(_humanoidPool);
    }

    protected override void StartGame()
    {
        base.StartGame();
        ListenToShots(OnShotHit, _ => OnShotMiss());
        StartStep(SpawnNextTargetBetweenSeconds(ShortestWait, LongestWait));
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        if (_scoreProvider is null) json.Key(StatKeys.Score).Value(Score);
        if (_statsProviders.Count > 0) return;
        json.WriteShots(_statsTracker, withCritical: true);
        WriteMean(json, StatKeys.AvgReactionTime);
        WriteMean(json, StatKeys.AvgTimeToTarget, SampleTags.ToTarget);
    }

    private void InitializeStats()
    {
        if (_scoreProvider is null) StatsUI.AddScore();
        if (_statsProviders.Count == 0)
        {
            StatsUI.AddMilliseconds("Time To Target", StatKeys.AvgTimeToTarget, StatsUI.StatLocation.LeftSide);
            StatsUI.AddAccuracy();
        }
        StatsUI.AddNumber("Targets remaining", StatKeys.TargetsRemaining, Draws, StatsUI.StatLocation.MainCenter);
    }

    /// <summary>Nothing of an earlier round may count for a shot that comes before the view has turned.</summary>
    private void StartMeasuring()
    {
        _isTargetOut = true;
        _reactionTimer.Start(reset: true);
        _timeoutTimer.Start(reset: true);
        _timeToTargetTimer.Reset();
        _overallTimer.Start();
        (_forwardAtShowing, _flickStartPoint) = (Eye.Transform.Forward, AimPoint);
        (_previousForward, _restedUntil) = (_forwardAtShowing, 0);
    }

    /// <summary>Goes by the view, so that stick, touch and gyroscope are measured like the mouse.</summary>
    private void DetectReaction()
    {
        if (!_reactionTimer.Active) return;
        var forward = Eye.Transform.Forward;
        if (Vector3.Distance(forward, _previousForward) * Maths.RadiansToDegrees <= RestingSpeed * Time.Delta) _restedUntil = _reactionTimer.CurrentTime;
        _previousForward = forward;
        if (Maths.Angle(_forwardAtShowing, forward) <= ReactionAngle) return;
        _timeToTargetTimer.Start();
        _timeToTargetTimer.SetTime(_reactionTimer.CurrentTime - _restedUntil);
        _reactionTimer.Pause();
        _reactionTimer.SetTime(_restedUntil);
    }

    private void OnShotHit(DamageInfo hit)
    {
        if (!_isTargetOut) return;
        var isHeadshot = hit.HitType == DamageInfo.DamageHitType.HEADSHOT;
        _statsTracker.RegisterTime(SampleTags.ToTarget, _timeToTargetTimer.CurrentTime);
        _statsTracker.RegisterTime(StatKeys.AvgReactionTime, _reactionTimer.CurrentTime);
        _statsTracker.RegisterHit(isHeadshot);

        var roundTime = _timeToTargetTimer.CurrentTime + _reactionTimer.CurrentTime;
        var speed = _maxHitTime == _minHitTime ? 0 : Math.Clamp((_maxHitTime - roundTime) / (_maxHitTime - _minHitTime), 0, 1);
        Score += (isHeadshot ? HeadValue : BodyValue) * (1 + speed * _bonusPercentageMultiplier);
        ShowRoundTime(roundTime);

        LeaveDummy(hit);
        if (_activeTarget!.IsAlive) _activeTarget.Kill(isMiss: false, isHeadshot);
        OnRoundEnded();
    }

    private void OnShotMiss()
    {
        if (!_isTargetOut) return;
        _activeTarget!.GetHitShapes(_colliders);
        var isOvershoot = Utils.CollidersBetweenPointsInScreenspace(_colliders, _flickStartPoint, AimPoint, Eye);
        _statsTracker.RegisterMiss(isOvershoot ? SampleTags.Overshoot : SampleTags.Undershoot, _currentSegmentName);
        LeaveDummy(null);
        LoseTarget();
    }

    /// <summary>It was missed, or its time is up.</summary>
    private void LoseTarget()
    {
        ShowRoundTime(null);
        if (_activeTarget!.IsAlive) _activeTarget.Kill(isMiss: true, isCrit: false);
        OnRoundEnded();
    }

    private void OnRoundEnded()
    {
        _isTargetOut = false;
        _reactionTimer.Pause();
        _timeToTargetTimer.Pause();
        _roundsCompleted++;
        StatsUI.Show(StatKeys.TargetsRemaining, Draws - _roundsCompleted);
        if (_statsProviders.Count == 0) StatsUI.ShowAccuracy(_statsTracker);
        RemovePlatform();
        if (_roundsCompleted < Draws)
        {
            StartStep(StartNextRoundAfterSeconds(0.01f));
            return;
        }

        _overallTimer.Pause();
        _statsTracker.RegisterTime(SampleTags.Total, _overallTimer.CurrentTime);
        StartStep(EndGameAfterSeconds(PauseAfterLastRound));
    }

    private void ShowRoundTime(float? seconds)
    {
        if (_statsProviders.Count == 0) StatsUI.Show(StatKeys.AvgTimeToTarget, seconds);
    }

    private void LeaveDummy(DamageInfo? hit) => _activeDummy = _humanoidDummySpawner.OrNone()?.SpawnHumanoidDummy(_activeTarget!.Transform, hit).Transform;

    private void ClearActiveDummy()
    {
        if (!_humanoidDummySpawner.IsAlive() || !_activeDummy.IsAlive()) return;
        _humanoidDummySpawner.ReturnDummy(_activeDummy.Object);
        _activeDummy = null;
        _humanoidDummySpawner.DisableFeedbackDecals();
    }
}
