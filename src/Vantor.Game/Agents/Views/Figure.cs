namespace Vantor.Agents;

/// <summary>
/// The jointed body of a person, whose object stands at the feet. It shows what the motor does, and may keep its face to the
/// player whichever way the agent itself is turned.
/// </summary>
[ExecutionOrder(7)] // when the motor has moved
public sealed class Figure : Component
{
    private const float TurnSpeed = 10; // radians a second
    private const float MostHeadPitch = 0.5f;

    /// <summary>Slower than this it is only settling onto the ground.</summary>
    private const float LeastFlightSpeed = 1.5f;

    [Authored] internal Gait _gait = null!;
    [Authored] internal CharacterControllerMotor? _motor; // none: it never jumps or crouches
    [Authored] internal bool _facesPlayer;
    [Authored] internal Transform _eyeLevel = null!; // follows the head's height, without its sway
    [Authored] internal float _standingEyeHeight, _crouchingEyeHeight;
    private Camera? _eye;

    public Gait Gait => _gait;

    protected override void OnEnabled()
    {
        _gait.IsInAir = _gait.IsCrouching = false;
        _eyeLevel.LocalPosition = Vector3.UnitY * _standingEyeHeight;
        Face(MathF.PI);
    }

    protected override void OnUpdate()
    {
        Face(TurnSpeed * Time.Delta);
        if (!_motor.IsAlive()) return;

        _gait.IsCrouching = _motor.IsCrouched;
        _gait.IsInAir = !_motor.IsGrounded && (_gait.IsInAir || MathF.Abs(_motor.CurrentVelocity.Y) > LeastFlightSpeed);
        _eyeLevel.LocalPosition = Vector3.UnitY * Maths.Lerp(_standingEyeHeight, _crouchingEyeHeight, _gait.Crouch);
    }

    private void Face(float mostRadians)
    {
        if (!_facesPlayer) return;
        if (!_eye.IsAlive() || !_eye.IsActiveAndEnabled) _eye = Camera.Main;
        if (!_eye.IsAlive()) return;

        var way = _eye.Transform.Position - Transform.Position - _eyeLevel.LocalPosition;
        var (heading, wanted) = (Transform.Forward, way.Flattened());
        var turned = Maths.RotateTowards(heading, wanted, mostRadians, 0);
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(turned.X, turned.Z));
        _gait.HeadPitch = Math.Clamp(MathF.Atan2(-way.Y, wanted.Length()), -MostHeadPitch, MostHeadPitch);
    }
}
