/*
 * Steers its object by polling the mouse and keyboard in each frame, but only while _active is set
 * and the pointer is captured. Enabling the component captures the pointer, Escape releases it and
 * a left click takes it again. Each frame applies the wheel, then the keys, then the turn, and
 * last the reset to the pose stored at the start. Times are unscaled, so speed does not depend on
 * the game's time scale.
 */
namespace Vantor.Tools.Runtime.Cameras;

/// <summary>Flies anywhere by keyboard and mouse. For developers.</summary>
public sealed class FreeFlyCamera : Component
{
    [Authored] internal bool _active = true;
    [Authored] internal bool _enableRotation = true, _enableTranslation = true, _enableMovement = true;
    [Authored] internal float _degreesPerCount = 0.09f;
    [Authored] internal float _translationSpeed = 55; // along the view, for each notch of the wheel
    [Authored] internal float _movementSpeed = 10, _boostedSpeed = 50;
    [Authored] internal Key _boostSpeed = Key.LeftShift, _moveUp = Key.E, _moveDown = Key.Q, _initPositionButton = Key.R;
    [Authored] internal bool _enableSpeedAcceleration = true;
    [Authored] internal float _speedAccelerationFactor = 1.5f;
    private float _currentIncreaseMem;
    private Vector3 _initPosition, _initRotation;

    protected override void OnStarted() => (_initPosition, _initRotation) = (Transform.Position, Transform.EulerAngles);

    protected override void OnEnabled()
    {
        if (_active) Pointer.Capture(true);
    }

    protected override void OnDisabled()
    {
        if (_active) Pointer.Capture(false);
    }

    protected override void OnUpdate()
    {
        if (!_active) return;
        if (Keyboard.WentDown(Key.Escape)) Pointer.Capture(false);
        else if (Mouse.WentDown(MouseButton.Left)) Pointer.Capture(true);
        // With the pointer released, the reset key is ignored along with all movement.
        if (!Pointer.IsCaptured) return;

        if (_enableTranslation) Transform.Position += Transform.Forward * (Mouse.Wheel.Y * Time.UnscaledDelta * _translationSpeed);
        if (_enableMovement) Fly();
        if (_enableRotation) Turn((Mouse.Motion + Mouse.LateMotion) * _degreesPerCount);
        // Comes last so that the stored pose overrides this frame's movement and turn.
        if (Keyboard.WentDown(_initPositionButton)) (Transform.Position, Transform.EulerAngles) = (_initPosition, _initRotation);
    }

    private void Fly()
    {
        var way = Transform.Right * Pull(Key.D, Key.A) + Transform.Up * Pull(_moveUp, _moveDown) + Transform.Forward * Pull(Key.W, Key.S);
        var time = Time.UnscaledDelta;
        // Grows by 0.5 a second at a factor of 1.5 and drops to 0 once no direction is pulled. The
        // cube below makes it gentle at first: after 2 seconds the speed is doubled, after 4 it is
        // ninefold.
        _currentIncreaseMem = _enableSpeedAcceleration && way != Vector3.Zero ? _currentIncreaseMem + time * (_speedAccelerationFactor - 1) : 0;
        var speed = Keyboard.IsDown(_boostSpeed) ? _boostedSpeed : _movementSpeed;
        Transform.Position += way * (speed * time * (1 + MathF.Pow(_currentIncreaseMem, 3)));
    }

    private void Turn(Vector2 degrees)
    {
        var angles = Transform.EulerAngles;
        // DeltaAngle brings the pitch into a signed range before the clamp: 350 becomes -10, where
        // a raw 350 would jump to 89. Stopping at 89 keeps the view from tipping over the
        // vertical.
        Transform.EulerAngles = new Vector3(Math.Clamp(Maths.DeltaAngle(0, angles.X) - degrees.Y, -89, 89), angles.Y + degrees.X, angles.Z);
    }

    private static float Pull(Key forth, Key back) => (Keyboard.IsDown(forth) ? 1 : 0) - (Keyboard.IsDown(back) ? 1 : 0);
}
