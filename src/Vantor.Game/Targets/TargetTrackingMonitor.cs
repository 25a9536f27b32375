using Vantor.Player;

namespace Vantor.Targets;

/// <summary>What a moving target would like to do next, from which its way across the screen is told.</summary>
public interface IDesiredVelocity
{
    Vector3 DesiredVelocity { get; }
}

/// <summary>
/// Decides whether the player is tracking this target, and times how the player copes when it turns round:
/// until the aim begins to turn too, and from there until the crosshair is back on it.
/// </summary>
public sealed class TargetTrackingMonitor : Component
{
    public enum TrackingLossDetectionMode { Always, DirectionChangeOnly }

    private enum TrackingState { NotTracking, Tracking, CouldLoseTracking, LostTracking }

    /// <summary>Seconds that a direction must have been kept for its end to be a turn: the wish of a braking agent flickers.</summary>
    private const float LeastRun = 0.2f;

    /// <summary>Seconds after the last tracking in which the player is still after this target, and its turns are timed.</summary>
    private const float Pursuit = 1;

    [Authored] internal List<LookAtDetector> _lookAtDetectors = [];
    [Authored] internal Component? _motor; // an IDesiredVelocity
    [Authored] internal TrackingLossDetectionMode _trackingLossDetectionMode = TrackingLossDetectionMode.DirectionChangeOnly;
    [Authored] internal float _trackingTimeThreshold = 0.1f; // seconds on target before it counts
    [Authored] internal float _trackingLossTimeThreshold = 0.25f; // seconds of grace
    private readonly TurnWatch _turns = new();
    private readonly Timer _correctionTimer = new();
    private TrackingState _trackingState;
    private Camera? _camera;
    private int _reportedContacts; // besides those of its detectors
    private bool _isOnTarget, _wasTracking, _waitingForReaction;
    private bool _hasCorrected; // in any of its lives: until then a doubtful time is better than none
    private bool _trackingLost = true; // also lets a new contact start its time anew
    private double _trackingStartTime, _targetDirectionChangeTime, _trackingExitTime;
    private double _lastFlipTime = double.NegativeInfinity;
    private float _reactionTime;
    private float _currentDistanceToTarget, _previousDistanceToTarget;
    private int _targetDirection = 1, _previousTargetDirection = 1;
    private int _cameraDirection, _previousCameraDirection;
    private Vector3 _previousCameraForward;
    private (Vector3 Eye, Vector3 Forward, Vector3 Target)? _previousPose;
    private float _previousTargetSpeed; // across the view, in metres a second to the right

    /// <summary>The crosshair came onto the target, or left it.</summary>
    public Signal OnMouseEnter { get; } = new();
    public Signal OnMouseExit { get; } = new();

    public Signal OnTrackingEnter { get; } = new();
    public Signal OnTrackingExit { get; } = new();
    public Signal OnTrackingLost { get; } = new();

    /// <summary>Seconds from the target's change of direction until the view followed.</summary>
    public Signal<float> OnTrackingReacted { get; } = new();

    /// <summary>Seconds from there until the target was tracked again.</summary>
    public Signal<float> OnTrackingResumed { get; } = new();
    public Signal OnTargetDirectionChange { get; } = new();

    public float TrackingTimeThreshold { get => _trackingTimeThreshold; set => _trackingTimeThreshold = value; }
    public float TrackingLossTimeThreshold { get => _trackingLossTimeThreshold; set => _trackingLossTimeThreshold = value; }
    public List<LookAtDetector> LookAtDetectors { get => _lookAtDetectors; set => _lookAtDetectors = value; }
    public bool IsOnTarget => _isOnTarget;
    public bool IsTracking => _isOnTarget && Time.Now - _trackingStartTime > _trackingTimeThreshold;
    public bool TargetChangingDirection => _targetDirection != _previousTargetDirection;
    public bool CameraChangingDirection => _cameraDirection != _previousCameraDirection;

    protected override void OnCreated()
    {
        if (_lookAtDetectors.Count == 0) GetDetectorsInChildren();
    }

    protected override void OnEnabled()
    {
        _correctionTimer.Reset();
        _correctionTimer.Pause();
        _turns.Clear();
        (_previousPose, _trackingExitTime) = (null, double.NegativeInfinity);
        _trackingStartTime = _reportedContacts = 0;
        _waitingForReaction = _wasTracking = _isOnTarget = false;
        _trackingLost = true;
        _trackingState = TrackingState.NotTracking;
    }

    protected override void OnDisabled()
    {
        while (_turns.TakeAnswer(atAnyRate: !_hasCorrected, isOver: true) is var (reaction, since)) ReportAnswer(reaction, since);

        // Its detectors may be off already, so last frame's state decides.
        if (!_wasTracking) return;
        _wasTracking = false;
        TrackingExit();
    }

    public void GetDetectorsInChildren() => _lookAtDetectors = GetAllInChildren<LookAtDetector>();

    /// <summary>Reports contacts that no detector sees, or takes them back. Answers how many contacts there are in all.</summary>
    public int ModifyTrackingCount(int amount)
    {
        _reportedContacts = Math.Max(_reportedContacts + amount, 0);
        return UpdateContact();
    }

    public void TrackingEnter() => OnTrackingEnter.Raise();

    public void TrackingExit() => OnTrackingExit.Raise();

    public void TrackingLost() => OnTrackingLost.Raise();

    public void Reacted() => OnTrackingReacted.Raise(_reactionTime);

    public void TrackingResumed()
    {
        _correctionTimer.Pause();
        _hasCorrected = true;
        OnTrackingResumed.Raise(Math.Max(_correctionTimer.CurrentTime - _trackingTimeThreshold, 0));
    }

    protected override void OnUpdate()
    {
        if (_lookAtDetectors.Count == 0) return;
        if (!_camera.IsAlive()) _camera = Camera.Main;
        if (!_camera.IsAlive()) return;

        _correctionTimer.Tick(Time.Delta);
        _currentDistanceToTarget = GetDistanceToTarget();
        _targetDirection = GetTargetDirection(_camera);
        var cameraForward = _camera.Transform.Forward.Flattened();
        var turn = Maths.SignedAngle(cameraForward, _previousCameraForward, Vector3.UnitY);
        if (turn != 0) _cameraDirection = Math.Sign(turn);

        UpdateContact();
        var isTracking = IsTracking;
        if (isTracking && !_wasTracking) TrackingEnter();
        if (!isTracking && _wasTracking)
        {
            _trackingExitTime = Time.Now;
            TrackingExit();
        }
        if (TargetChangingDirection) OnTargetDirectionChange.Raise();
        if (_trackingLossDetectionMode == TrackingLossDetectionMode.Always)
        {
            WatchForAnyLoss();
        }
        else
        {
            WatchForLossAfterTurn();
            WatchForTurn(_camera.Transform);
            if (_correctionTimer.Active && isTracking) TrackingResumed();
        }

        _wasTracking = IsTracking;
        _previousDistanceToTarget = _currentDistanceToTarget;
        _previousTargetDirection = _targetDirection;
        _previousCameraForward = cameraForward;
        _previousCameraDirection = _cameraDirection;
    }

    // Late, so that the target and the player have both made this frame's move.
    protected override void OnLateUpdate()
    {
        if (_trackingLossDetectionMode == TrackingLossDetectionMode.Always || !_motor.IsAlive() || !_camera.IsAlive()) return;
        var (eye, target) = (_camera.Transform, Transform.Position);
        if (_previousPose is { } before)
        {
            // The point aimed at moves with the player's steps as well as with the view.
            var aimed = eye.Position - before.Eye + (eye.Forward - before.Forward) * Vector3.Distance(target, eye.Position);
            _turns.Follow(Vector3.Dot(target - before.Target, eye.Right), Vector3.Dot(aimed, eye.Right), Time.Delta);
        }
        _previousPose = (eye.Position, eye.Forward, target);
        while (_turns.TakeAnswer(atAnyRate: !_hasCorrected) is var (reaction, since)) ReportAnswer(reaction, since);
    }

    /// <summary>The middle of its detectors.</summary>
    public Vector3 GetTargetCenter()
    {
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var detector in _lookAtDetectors)
        {
            if (!detector.IsAlive()) continue;
            sum += detector.Transform.Position;
            count++;
        }
        return count == 0 ? Transform.Position : sum / count;
    }

    /// <summary>Pixels from the middle of the screen.</summary>
    public float GetDistanceToTarget()
    {
        if (!_camera.IsAlive()) return 0;
        var point = _camera.WorldToScreen(GetTargetCenter());
        return Vector2.Distance(new Vector2(point.X, point.Y), _camera.PixelSize / 2);
    }

    // Asked anew each frame: detectors come and go, and one that is switched off reports an exit it never entered.
    private int UpdateContact()
    {
        var contacts = _reportedContacts;
        foreach (var detector in _lookAtDetectors)
            if (detector.IsAlive() && detector.LookedAt) contacts++;
        var isOnTarget = contacts > 0;
        if (isOnTarget == _isOnTarget) return contacts;
        _isOnTarget = isOnTarget;
        if (isOnTarget && _trackingLost) _trackingStartTime = Time.Now;
        (isOnTarget ? OnMouseEnter : OnMouseExit).Raise();
        return contacts;
    }

    private int GetTargetDirection(Camera camera)
    {
        if (_motor is not IDesiredVelocity motor || !_motor.IsAlive()) return 1;
        var center = GetTargetCenter();
        return (int)Maths.Sign(camera.WorldToScreen(center - motor.DesiredVelocity).X - camera.WorldToScreen(center).X);
    }

    private void WatchForLossAfterTurn()
    {
        var isTracking = IsTracking;
        switch (_trackingState)
        {
            case TrackingState.NotTracking:
                if (isTracking) _trackingState = TrackingState.Tracking;
                break;
            case TrackingState.Tracking:
                if (TargetChangingDirection)
                {
                    _targetDirectionChangeTime = Time.Now;
                    _trackingState = TrackingState.CouldLoseTracking;
                }
                else if (!isTracking)
                {
                    _trackingState = TrackingState.NotTracking;
                }
                break;
            case TrackingState.CouldLoseTracking:
                if (!isTracking)
                {
                    TrackingLost();
                    _trackingState = TrackingState.LostTracking;
                }
                else if (Time.Now - _targetDirectionChangeTime > _trackingLossTimeThreshold)
                {
                    _trackingState = TrackingState.Tracking;
                }
                break;
            case TrackingState.LostTracking:
                if (isTracking) _trackingState = TrackingState.Tracking;
                break;
        }
    }

    private void WatchForAnyLoss()
    {
        var isTracking = IsTracking;
        if (!_trackingLost)
        {
            if (isTracking || Time.Now - _trackingExitTime <= _trackingLossTimeThreshold) return;
            _waitingForReaction = _trackingLost = true;
            TrackingLost();
            return;
        }
        if (_waitingForReaction && (isTracking || _currentDistanceToTarget < _previousDistanceToTarget))
        {
            _waitingForReaction = false;
            Reacted();
        }
        if (!isTracking) return;
        _trackingLost = false;
        TrackingResumed();
    }

    private void WatchForTurn(Transform eye)
    {
        var targetSpeed = _motor is IDesiredVelocity motor && _motor.IsAlive() ? Vector3.Dot(motor.DesiredVelocity, eye.Right) : 0;
        if (TargetChangingDirection)
        {
            var isPursued = _wasTracking || Time.Now - _trackingExitTime < Pursuit;
            if (isPursued && Time.Now - _lastFlipTime >= LeastRun && targetSpeed * _previousTargetSpeed < 0) _turns.Begin(Math.Sign(_previousTargetSpeed));
            _lastFlipTime = Time.Now;
        }
        _previousTargetSpeed = targetSpeed;
    }

    /// <summary>An answer is known only some time after it began: by then the crosshair may be back, or may never have left.</summary>
    private void ReportAnswer(float reaction, float since)
    {
        _reactionTime = reaction;
        Reacted();
        (_correctionTimer.CurrentTime, _correctionTimer.Active) = (since, !_wasTracking);
        var onTargetFor = (float)(Time.Now - _trackingStartTime);
        if (!_wasTracking || onTargetFor >= since) return;
        _correctionTimer.CurrentTime = since - onTargetFor + _trackingTimeThreshold;
        TrackingResumed();
    }
}
