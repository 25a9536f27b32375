namespace Vantor.Session;

/// <summary>
/// Keeps a short history of the points the player aimed at, some way in front of the camera. The last one is where the
/// player aims now; the others were fixed after a time, after a turn of the view, or by hand.
/// </summary>
public sealed class AimPositionTracker : Component
{
    /// <summary>Of a longer turn only the last so many degrees are judged, for both ends must fit on the screen.</summary>
    private const float JudgedTurn = 40;

    [Authored] internal IntervalType _intervalMode = IntervalType.Angle;
    [Authored] internal float _timeInterval; // seconds
    [Authored] internal float _angleInterval = 15; // degrees
    [Authored] internal float _trackingDistance = 10;
    [Authored] internal int _historyLimit = 2; // fixed points
    [Authored] internal Camera? _camera; // none: the main camera
    private readonly List<Vector3> _worldSpaceCursorPositions = [];
    private double _timeAtLastTrack;
    private Vector3 _forwardAtLastTrack;

    public enum IntervalType
    {
        Time,
        Angle,
        Manual,
    }

    public IntervalType IntervalMode { get => _intervalMode; set => _intervalMode = value; }
    public float TimeInterval { get => _timeInterval; set => _timeInterval = value; }
    public float AngleInterval { get => _angleInterval; set => _angleInterval = value; }
    public float TrackingDistance { get => _trackingDistance; set => _trackingDistance = value; }
    public int HistoryLimit { get => _historyLimit; set => _historyLimit = value; }
    public Camera? Camera { get => _camera; set => _camera = value; }

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<Vector3> TrackedPositions => _worldSpaceCursorPositions;

    /// <summary>Fixes the point the player aims at now.</summary>
    public void TrackCurrentPosition()
    {
        if (!ValidateCamera(out var view)) return;
        var point = AimPoint(view);
        _timeAtLastTrack = Time.Now;
        _forwardAtLastTrack = view.Forward;
        UpdateCurrentPosition(point);
        _worldSpaceCursorPositions.Add(point);
        if (_worldSpaceCursorPositions.Count > _historyLimit + 1) _worldSpaceCursorPositions.RemoveRange(0, _worldSpaceCursorPositions.Count - _historyLimit - 1);
    }

    public void UpdateCurrentPosition(Vector3 point)
    {
        if (_worldSpaceCursorPositions.Count == 0)
            _worldSpaceCursorPositions.Add(point);
        else
            _worldSpaceCursorPositions[^1] = point;
    }

    /// <summary>Whether the aim has gone across the colliders since the last fixed point, as seen on the screen.</summary>
    public bool HasCrossed(IReadOnlyList<Collider> colliders)
    {
        if (_worldSpaceCursorPositions.Count < 2 || !ValidateCamera(out var view)) return false;
        var start = Maths.RotateTowards(view.Forward, _worldSpaceCursorPositions[^2] - view.Position, JudgedTurn / Maths.RadiansToDegrees, 0);
        return Utils.CollidersBetweenPointsInScreenspace(colliders, view.Position + start * _trackingDistance, AimPoint(view), _camera);
    }

    public void Clear() => _worldSpaceCursorPositions.Clear();

    /// <summary>Whether there is a camera: the one that was set, else the main one, which is then kept.</summary>
    public bool ValidateCamera() => ValidateCamera(out _);

    protected override void OnCreated() => _timeAtLastTrack = _timeInterval;

    protected override void OnUpdate()
    {
        if (!ValidateCamera(out var view)) return;
        UpdateCurrentPosition(AimPoint(view));
        var isDue = _intervalMode switch
        {
            IntervalType.Time => Time.Now - _timeAtLastTrack >= _timeInterval,
            IntervalType.Angle => _forwardAtLastTrack == Vector3.Zero || Maths.Angle(_forwardAtLastTrack, view.Forward) >= _angleInterval,
            _ => false,
        };
        if (isDue) TrackCurrentPosition();
    }

    private Vector3 AimPoint(Transform view) => view.Position + view.Forward * _trackingDistance;

    private bool ValidateCamera([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Transform? view)
    {
        if (!_camera.IsAlive()) _camera = Engine.Camera.Main;
        view = _camera.IsAlive() ? _camera.Transform : null;
        return view.IsAlive();
    }
}
