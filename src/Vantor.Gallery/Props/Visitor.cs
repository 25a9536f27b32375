/*
 * Turns the eye and moves the walker once a frame from mouse, keys and gamepad. OnUpdate gathers
 * the look angles in _look, yaw in X and pitch in Y, and Walk then uses the fresh yaw to turn the
 * wanted steps. _fall carries the vertical speed from frame to frame.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Walks and looks round a gallery scene by mouse and keys, or by gamepad.</summary>
internal sealed class Visitor : Component
{
    private const float DegreesPerCount = 0.065f, DegreesPerSecond = 180, UsualFieldOfView = 60;
    private const float Speed = 4.5f, JumpSpeed = 4.4f;

    [Authored] internal Walker _walker = null!;
    [Authored] internal Transform _eye = null!;
    private Vector2 _look;
    private float _fall;

    protected override void OnStarted()
    {
        Pointer.Capture(true);
        var angles = _eye.EulerAngles;
        // Folds the pitch into -180 to 180, so a start at 350 becomes -10 and the later clamp does
        // not throw it to 89.
        _look = new Vector2(angles.Y, Maths.DeltaAngle(0, angles.X));
    }

    protected override void OnUpdate()
    {
        var pad = Gamepads.Current;
        // Through a narrower view it turns less.
        var zoom = UsualFieldOfView / _eye.Object.Get<Camera>()!.FieldOfView;
        // At a field of view of 30 zoom is 2, and each count turns 0.0325 degrees. Mouse motion is
        // a distance already, so unlike the stick it takes no frame time.
        _look += Mouse.Motion * new Vector2(1, -1) * (DegreesPerCount / zoom);
        if (pad is not null) _look += pad.RightStick * new Vector2(1, -1) * (DegreesPerSecond * Time.Delta);
        _look.Y = Math.Clamp(_look.Y, -89, 89);
        _eye.Rotation = Rotation.Euler(_look.Y, _look.X, 0);
        Walk(pad);
    }

    private void Walk(Gamepad? pad)
    {
        var wanted = new Vector2(Pull(Key.D, Key.A), Pull(Key.W, Key.S));
        if (pad is not null) wanted += pad.LeftStick;
        wanted = Maths.ClampLength(wanted, 1) * Speed;

        var jumps = Keyboard.WentDown(Key.Space) || pad?.WentDown(GamepadButton.South) == true;
        // On the ground a steady -1 presses the walker down so that it keeps touching the floor;
        // in the air gravity adds up.
        _fall = _walker.IsGrounded ? jumps ? JumpSpeed : -1 : _fall + Physics.Gravity.Y * Time.Delta;
        var way = Vector3.Transform(new Vector3(wanted.X, 0, wanted.Y), Rotation.Euler(0, _look.X, 0));
        _walker.Move((way + new Vector3(0, _fall, 0)) * Time.Delta);
    }

    private static float Pull(Key forth, Key back) => (Keyboard.IsDown(forth) ? 1 : 0) - (Keyboard.IsDown(back) ? 1 : 0);
}
