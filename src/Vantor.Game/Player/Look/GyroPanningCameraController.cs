using Vantor.Player;

namespace Vantor.Game.Components;

/// <summary>Lets players look about a still scene by turning the gamepad in their hands, or by tilting one that has no gyroscope.</summary>
public sealed class GyroPanningCameraController : Component
{
    private const float LeastTilt = 0.01f; // less is the sensor's noise

    [Authored] internal Vector2 _horizontalClamp = new(-45, 45), _verticalClamp = new(-45, 45); // degrees of the view itself
    [Authored] internal float _sensitivity = 1;
    [Authored] internal bool _invert;
    [Authored] internal bool _allowAccelerationInput;
    [Authored] internal float _accelerationModifier = 10;
    private Quaternion? _initialRotation;
    private Vector3? _lastAcceleration;
    private float _pitch, _yaw;

    public bool HasGyro => GyroManager.Instance.IsGyroSupported;
    public bool UsingGyro => GyroManager.Instance.IsGyroEnabled;
    public bool Invert { get => _invert; set => _invert = value; }

    protected override void OnEnabled() => GyroManager.Instance.EnableGyro(true);

    protected override void OnStarted()
    {
        _initialRotation = Transform.Rotation;
        TakeAngles();
    }

    protected override void OnDisabled()
    {
        _lastAcceleration = null;
        if (_initialRotation is not { } rotation) return;
        Transform.Rotation = rotation;
        TakeAngles();
    }

    protected override void OnUpdate()
    {
        var tilt = ReadTilt();
        var turn = (UsingGyro ? GyroManager.Instance.GetGyroDirection() * TurnRate.FrameShare : tilt) * _sensitivity;
        if (turn == Vector2.Zero) return;
        _pitch = Math.Clamp(_pitch - (_invert ? -turn.Y : turn.Y), _verticalClamp.X, _verticalClamp.Y);
        _yaw = Math.Clamp(_yaw + turn.X, _horizontalClamp.X, _horizontalClamp.Y);
        Transform.Rotation = Rotation.Euler(_pitch, _yaw, 0);
    }

    private void TakeAngles()
    {
        var angles = Transform.EulerAngles;
        (_pitch, _yaw) = (Maths.DeltaAngle(0, angles.X), Maths.DeltaAngle(0, angles.Y));
    }

    /// <summary>How the pull of gravity on the pad has changed since the last frame.</summary>
    private Vector2 ReadTilt()
    {
        var (before, now) = (_lastAcceleration, Gamepads.Current?.Acceleration);
        _lastAcceleration = now;
        if (!_allowAccelerationInput || (before - now) * _accelerationModifier is not { } change) return default;
        return new Vector2(MathF.Abs(change.X) < LeastTilt ? 0 : change.X, MathF.Abs(change.Y) < LeastTilt ? 0 : change.Y);
    }
}
