/*
 * Places its object at the target's position plus an offset or, while there is a live anchor, at a
 * set distance from that anchor in the direction of this point. SetFreeFollow and
 * SetAnchoredFollow store the settings and place the object at once. After that, Follow runs in
 * each late update if auto update is on, or whenever a caller asks for it. ClearAll drops target
 * and anchor and puts the object back where it was at creation.
 */
using Vantor.Core;

namespace Vantor.Game.Components;

/// <summary>Keeps an object above a target, if wanted at a distance from an anchor.</summary>
public sealed class AnchoredFollow : Component
{
    [Authored] internal bool _useAutoUpdate;
    [Authored] internal bool _useSmoothFollow;
    [Authored] internal float _smoothTime = 0.3f;
    [Authored] internal bool _useFlattenedDistance = true;
    [Authored] internal bool _lockWorldAxis;
    [Authored] internal Axis.AxisLock _lockAxis;
    [Authored] internal Transform? _anchorTransform;
    [Authored] internal float _desiredDistance;
    [Authored] internal Transform? _target;
    [Authored] internal Vector3 _offSetPosition = new(0, 5, 0);
    private Vector3 _initPosition;
    /// <summary>
    /// SmoothDamp reads and rewrites this on each smooth step, so it has to survive from one Follow
    /// to the next.
    /// </summary>
    private Vector3 _velocity;

    public bool UseAutoUpdate { get => _useAutoUpdate; set => _useAutoUpdate = value; }
    public bool UseSmoothFollow { get => _useSmoothFollow; set => _useSmoothFollow = value; }
    public float SmoothTime { get => _smoothTime; set => _smoothTime = value; }
    public bool UseFlattenDistance { get => _useFlattenedDistance; set => _useFlattenedDistance = value; }
    public bool LockWorldAxis { get => _lockWorldAxis; set => _lockWorldAxis = value; }
    public Vector3 OffSetPosition { get => _offSetPosition; set => _offSetPosition = value; }
    public Vector3 Velocity => _velocity;

    /// <summary>Distance from the anchor after the last placement.</summary>
    public float ActualDistance { get; private set; }

    protected override void OnCreated() => _initPosition = Transform.Position;

    protected override void OnLateUpdate()
    {
        if (_useAutoUpdate) Follow(_useSmoothFollow);
    }

    public void SetFreeFollow(Transform target, Vector3 offset, bool autoUpdate, bool smoothFollow, bool flattenedDistance) =>
        SetAnchoredFollow(target, offset, null, 0, autoUpdate, smoothFollow, flattenedDistance);

    public void SetAnchoredFollow(
        Transform target, Vector3 offset, Transform? anchor, float distance, bool autoUpdate, bool smoothFollow, bool flattenedDistance)
    {
        (_target, _offSetPosition, _anchorTransform, _desiredDistance) = (target, offset, anchor, distance);
        (_useAutoUpdate, _useSmoothFollow, _useFlattenedDistance) = (autoUpdate, smoothFollow, flattenedDistance);
        // This comes before Follow because KeepLockedAxis reads the object's current position;
        // otherwise a locked axis would keep the coordinate from before the new target.
        Transform.Position = target.Position + offset;
        Follow(isSmooth: false);
    }

    public void SetAnchor(Transform? anchor, float distance) => (_anchorTransform, _desiredDistance) = (anchor, distance);

    public void ClearAnchor() => SetAnchor(null, 0);

    public void SetPlatformPosition(Vector3 position) => Transform.Position = position;

    /// <summary>Back to rest, where it was at first.</summary>
    public void ClearAll()
    {
        _target = null;
        ClearAnchor();
        _useAutoUpdate = false;
        Transform.Position = _initPosition;
    }

    public void Follow(bool isSmooth)
    {
        if (!_target.IsAlive()) return;
        var position = _target.Position + _offSetPosition;
        if (_anchorTransform.IsAlive())
        {
            var anchor = _anchorTransform.Position;
            // With flattened measuring the height comes from the target and the distance counts on
            // the ground only: anchor (0, 0, 0), wanted point (3, 5, 4) and distance 10 give the
            // direction (0.6, 0, 0.8) and the position (6, 5, 8).
            position = anchor with { Y = position.Y } + Maths.Normalize(Measured(position - anchor)) * _desiredDistance;
        }
        // The lock is applied after the anchor's distance, so a locked axis wins over
        // _desiredDistance.
        if (_lockWorldAxis) position = KeepLockedAxis(position);
        if (isSmooth) position = Maths.SmoothDamp(Transform.Position, position, ref _velocity, _smoothTime);
        Transform.Position = position;
        // Measured from the final position, so smoothing or a locked axis can make it differ from
        // _desiredDistance; without an anchor the last value stays.
        if (_anchorTransform.IsAlive()) ActualDistance = Measured(position - _anchorTransform.Position).Length();
    }

    private Vector3 Measured(Vector3 way) => _useFlattenedDistance ? way.Flattened() : way;

    private Vector3 KeepLockedAxis(Vector3 position) => _lockAxis switch
    {
        Axis.AxisLock.X => position with { X = Transform.Position.X },
        Axis.AxisLock.Y => position with { Y = Transform.Position.Y },
        Axis.AxisLock.Z => position with { Z = Transform.Position.Z },
        _ => position,
    };
}
