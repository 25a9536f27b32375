/*
 * Each fixed step adds a private gravity as an acceleration, so mass plays no part, and then
 * clamps the body's vertical speed. Validate finds the body, and enabling runs the OverrideGravity
 * setter, which takes the engine's gravity off it.
 */
namespace Vantor.Game.Components;

/// <summary>Gives a body a gravity of its own and limits how fast it falls or rises.</summary>
public sealed class RigidbodyGravityController : Component
{
    [Authored] internal Body _rigidbody = null!; // none: the one beside it
    [Authored] internal bool _overrideGravity = true;
    [Authored] internal float _customGravity = -9.807f;
    [Authored] internal float _maximumFallVelocity = -1; // above 0 limits falling, below 0 limits rising

    public bool OverrideGravity
    {
        get => _overrideGravity;
        set
        {
            _overrideGravity = value;
            // Setting false only stops the custom pull; the body's own gravity stays off.
            if (value) _rigidbody.UsesGravity = false;
        }
    }

    public float MaxFallVelocity { get => _maximumFallVelocity; set => _maximumFallVelocity = Math.Abs(value); }

    protected override void Validate()
    {
        if (!_rigidbody.IsAlive() && !TryGet(out _rigidbody!)) Log.Error("RigidbodyGravityController >> Failed to find Rigid body");
    }

    protected override void OnEnabled() => OverrideGravity = _overrideGravity;

    protected override void OnFixedUpdate()
    {
        if (_overrideGravity && !_rigidbody.UsesGravity) _rigidbody.AddForce(new(0, _customGravity, 0), ForceMode.Acceleration);
        if (_maximumFallVelocity == 0) return;
        var velocity = _rigidbody.Velocity;
        // A limit of 5 turns a speed of -8 into -5; a limit of -1 turns a rise of 3 into 1.
        velocity.Y = _maximumFallVelocity > 0 ? Math.Max(velocity.Y, -_maximumFallVelocity) : Math.Min(velocity.Y, -_maximumFallVelocity);
        _rigidbody.Velocity = velocity;
    }
}
