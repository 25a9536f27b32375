using Vantor.Player;

namespace Vantor.Game.Components;

/// <summary>Lets players look about a still scene by turning the gamepad in their hands.</summary>
public sealed class GyroPanningCameraController : Component
{
    [Authored] internal Vector2 _horizontalClamp = new(-45, 45), _verticalClamp = new(-45, 45); // degrees of the view itself
    [Authored] internal float _sensitivity = 1;
    [Authored] internal bool _invert;
    private Quaternion _initialRotation;
    private float _pitch, _yaw;

    public bool HasGyro => GyroManager.Instance.IsGyroSupported;
    public bool UsingGyro => HasGyro && GyroManager.Instance.EnableGyro(true);
    public bool Invert { get => _invert; set => _invert = value; }

    protected override void OnStarted()
    {
        _initialRotation = Transform.Rotation;
        var angles = Transform.EulerAngles;
        (_pitch, _yaw) = (Maths.DeltaAngle(0, angles.X), Maths.DeltaAngle(0, angles.Y));
    }

    protected override void OnDisabled() => Transform.Rotation = _initialRotation;

    protected override void OnUpdate()
    {
        if (!UsingGyro) return;
        var turn = GyroManager.Instance.GetGyroDirection() * (_sensitivity * TurnRate.FrameShare);
        if (turn == Vector2.Zero) return;
        _pitch = Math.Clamp(_pitch - (_invert ? -turn.Y : turn.Y), _verticalClamp.X, _verticalClamp.Y);
        _yaw = Math.Clamp(_yaw + turn.X, _horizontalClamp.X, _horizontalClamp.Y);
        Transform.Rotation = Rotation.Euler(_pitch, _yaw, 0);
    }
}
