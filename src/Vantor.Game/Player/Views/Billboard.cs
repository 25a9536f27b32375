/*
 * Works out a point to face and turns the object to it late in each frame, or only when
 * UpdateRotation is called if AutoRotate is off. The data link below copies the settings from one
 * billboard to another.
 */
namespace Vantor.Player;

/// <summary>Turns its object to face a point, a target or the main camera, if wanted about one axis only.</summary>
public sealed class Billboard : Component
{
    [Authored] internal bool _axisLocked;
    [Authored] internal Vector3 _lockAxis = Vector3.UnitY;
    [Authored] internal bool _autoRotate = true;
    [Authored] internal bool _lookAtCamera;
    [Authored] internal Transform? _target;
    private Vector3 _targetPosition;

    public bool AxisLocked { get => _axisLocked; set => _axisLocked = value; }
    public Vector3 LockAxis { get => _lockAxis; set => _lockAxis = value; }
    public bool AutoRotate { get => _autoRotate; set => _autoRotate = value; }
    public bool LookAtCamera { get => _lookAtCamera; set => _lookAtCamera = value; }
    public Transform? LookatTarget { get => _target; set => _target = value; }

    /// <summary>The point it faces. Writing sets the one for when neither camera nor target applies.</summary>
    public Vector3 TargetPosition
    {
        get
        {
            // The camera goes before the target; without a main camera the point is the world's
            // origin.
            if (_lookAtCamera) return Camera.Main is { } camera ? camera.Transform.Position : Vector3.Zero;
            return _target.IsAlive() ? _target.Position : _targetPosition;
        }
        set => _targetPosition = value;
    }

    public Vector3 LookDirection
    {
        get => Maths.Normalize(TargetPosition - Transform.Position);
        // Stores a point one unit away from where the object is now, so the direction changes if
        // the object moves later.
        set => _targetPosition = Transform.Position + Maths.Normalize(value);
    }

    protected override void OnLateUpdate()
    {
        if (_autoRotate) UpdateRotation();
    }

    public void UpdateRotation()
    {
        var point = TargetPosition;
        if (!_axisLocked)
        {
            Transform.LookAt(point);
            return;
        }
        // The projection below needs an axis of length 1. The result is kept, so LockAxis reads
        // back normalized.
        _lockAxis = Maths.Normalize(_lockAxis);
        // Takes away the part of the offset along the axis. With axis (0, 1, 0), the object at the
        // origin and the point at (3, 5, 4), it looks at (3, 0, 4) and stays upright.
        Transform.LookAt(point - _lockAxis * Vector3.Dot(_lockAxis, point - Transform.Position), _lockAxis);
    }
}

/// <summary>Gives a billboard's settings to others.</summary>
public sealed class BillboardDataLink : BehaviourDataLink<Billboard>
{
    protected override void TransferTo(Billboard parent, Billboard child)
    {
        base.TransferTo(parent, child);
        // The target and the set point are not copied here.
        child.AutoRotate = parent.AutoRotate;
        child.LockAxis = parent.LockAxis;
        child.AxisLocked = parent.AxisLocked;
        child.LookAtCamera = parent.LookAtCamera;
    }
}
