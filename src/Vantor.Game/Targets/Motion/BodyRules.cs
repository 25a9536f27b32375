/*
 * Holds small components that work independently of each other, each acting on the object it sits
 * on or on a body assigned to it. One counts floor contacts and kills at a limit, one zeroes the
 * velocity on reset, one applies its own gravity and a speed limit in the fixed step, and one
 * turns a body a little in each late update.
 */
using Vantor.Damage;

namespace Vantor.Game.Components;

/// <summary>Kills its target after so many contacts with the floor.</summary>
public sealed class KillAfterBounces : Component, IResettable
{
    [Authored] internal string _floorTag = "";
    [Authored] internal int _maxBounceCount = 5;
    private IKillable? _killable;
    private int _bounceCount;

    protected override void OnCreated()
    {
        if (TryGet(out _killable)) return;
        Log.Error($"{this} needs something to kill beside it, such as a Damageable; it is switched off.");
        Enabled = false;
    }

    public void ResetValues() => _bounceCount = 0;

    protected override void OnContact(Contact contact)
    {
        // Equality lets one count start a single kill: with a limit of 5 the fifth contact starts
        // it and the sixth does not, until ResetValues begins a new count.
        if (contact.Collider.Object.Tag == _floorTag && ++_bounceCount == _maxBounceCount) StartStep(KillAtEndOfFrame());
    }

    private IEnumerator<Wait> KillAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        _killable!.Kill();
    }
}

/// <summary>Stops a pooled body that is spawned again.</summary>
public sealed class ResettableRigidbody : Component, IResettable
{
    public void ResetValues()
    {
        if (TryGet<Body>(out var body)) body.Velocity = Vector3.Zero;
    }
}

/// <summary>Gives a body a gravity of its own and limits how fast it falls or rises.</summary>
public sealed class RigidbodyGravityController : Component
{
    [Authored] internal Body _rigidbody = null!;
    [Authored] internal bool _overrideGravity = true;
    [Authored] internal float _customGravity = -9.807f;
    [Authored] internal float _maximumFallVelocity = -1; // above 0 limits falling, below 0 limits rising

    public bool OverrideGravity
    {
        get => _overrideGravity;
        set
        {
            _overrideGravity = value;
            if (value) _rigidbody.UsesGravity = false;
        }
    }

    public float MaxFallVelocity { get => _maximumFallVelocity; set => _maximumFallVelocity = Math.Abs(value); }

    /// <summary>
    /// Sends the authored value through the setter, which is what switches the body's built-in
    /// gravity off.
    /// </summary>
    protected override void OnEnabled() => OverrideGravity = _overrideGravity;

    protected override void OnFixedUpdate()
    {
        // The second condition keeps the custom gravity from being added on top of the built-in
        // one.
        if (_overrideGravity && !_rigidbody.UsesGravity) _rigidbody.AddForce(new(0, _customGravity, 0), ForceMode.Acceleration);
        if (_maximumFallVelocity == 0) return;
        var velocity = _rigidbody.Velocity;
        // A limit of 3 turns a fall of -8 into -3; a limit of -1 turns a rise of 5 into 1.
        velocity.Y = _maximumFallVelocity > 0 ? Math.Max(velocity.Y, -_maximumFallVelocity) : Math.Min(velocity.Y, -_maximumFallVelocity);
        _rigidbody.Velocity = velocity;
    }
}

/// <summary>Turns a body that physics must not push.</summary>
public sealed class KinematicSpinner : Component
{
    [Authored] internal float _spinSpeed = 10; // degrees a second
    private Body _self = null!;

    protected override void OnCreated() => _self = Get<Body>()!;

    protected override void OnLateUpdate() =>
        _self.RotateTo(Transform.Rotation * Rotation.AngleAxis(_spinSpeed * Time.Delta, Vector3.UnitY));
}
