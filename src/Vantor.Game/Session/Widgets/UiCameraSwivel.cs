/*
 * Each fixed step turns the camera's change of heading into a sideways shift of the canvas, and
 * while the heading stands still the canvas eases back towards the X saved at start. The camera is
 * looked up only at start; without a live one each step returns early and the canvas stays put.
 */
namespace Vantor.Session;

/// <summary>Slides its widget against the turning of the camera and lets it settle when the turning stops.</summary>
public sealed class UiCameraSwivel : Component
{
    private const float FastestSlide = 180;

    [Authored] internal LayoutRect _canvas = null!;
    [Authored] internal float _speedModifier = 1;
    [Authored] internal float _maxSwivel = 100;
    [Authored] internal float _lerpDuration = 0.25f;
    [Authored] internal float _lerpDelay;
    private Vector2 _initPostition;
    private Transform? _camera;
    private float _prevAngle;
    private float _stillFor;

    protected override void OnStarted()
    {
        _initPostition = _canvas.Offset;
        _camera = Camera.Main.OrNone()?.Transform;
        if (_camera.IsAlive()) _prevAngle = _camera.EulerAngles.Y;
    }

    protected override void OnFixedUpdate()
    {
        if (!_camera.IsAlive()) return;
        var angle = _camera.EulerAngles.Y;
        // Degrees a second by the shorter way round, so going from 359 to 1 counts as 2 degrees
        // and not as -358.
        var speed = Maths.DeltaAngle(_prevAngle, angle) / Time.FixedDelta;
        _prevAngle = angle;

        var x = _canvas.Offset.X;
        if (speed == 0)
        {
            _stillFor += Time.FixedDelta;
            if (_stillFor < _lerpDelay || _stillFor > _lerpDelay + _lerpDuration) return;
            x = Maths.Lerp(x, _initPostition.X, _stillFor / _lerpDuration);
        }
        else
        {
            _stillFor = 0;
            // The limit is on the rate, not the step: a turn of 90 degrees a second with a
            // modifier of 1 moves X by -1.8 in a step of 0.02 seconds.
            x += Math.Clamp(-speed * _speedModifier, -FastestSlide, FastestSlide) * Time.FixedDelta;
        }
        _canvas.Offset = _initPostition with { X = Math.Clamp(x, -_maxSwivel, _maxSwivel) };
    }
}
