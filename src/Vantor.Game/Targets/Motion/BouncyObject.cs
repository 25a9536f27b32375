/*
 * Replaces the built-in gravity with a scaled one and reworks the body's velocity at each contact
 * with something that has the floor tag. OnStarted launches it in a random horizontal direction,
 * and OnFixedUpdate then pulls it down. OnContact may bend the direction and change the vertical
 * speed, each by its own chance, and passes the outcome through Limit last. Contacts with other
 * tags leave the velocity to physics.
 */
namespace Vantor.Targets;

/// <summary>Keeps a body bouncing, with changes of direction and speed that stay within limits.</summary>
public sealed class BouncyObject : Component
{
    [Authored] internal float _minBounceAngle, _maxBounceAngle; // degrees
    [Authored] internal float _directionChangeChance; // percent, as are the other chances
    [Authored] internal bool _lockVerticalVelocity;
    [Authored] internal float _minLateralSpeed, _maxLateralSpeed;
    [Authored] internal float _gravityScale = 1;
    [Authored] internal float _upwardVelocityChangeChance, _downwardVelocityChangeChance;
    [Authored] internal float _minVerticalVelocity, _maxVerticalVelocity;
    [Authored] internal float _maxVerticalVelocityChangePercentage;
    [Authored] internal string _floorTag = "";
    private Body _body = null!;

    public float MinBounceAngle { get => _minBounceAngle; set => _minBounceAngle = value; }
    public float MaxBounceAngle { get => _maxBounceAngle; set => _maxBounceAngle = value; }
    public float DirectionChangeChance { get => _directionChangeChance; set => _directionChangeChance = value; }
    public bool LockVerticalVelocity { get => _lockVerticalVelocity; set => _lockVerticalVelocity = value; }
    public float MinLateralSpeed { get => _minLateralSpeed; set => _minLateralSpeed = value; }
    public float MaxLateralSpeed { get => _maxLateralSpeed; set => _maxLateralSpeed = value; }
    public float GravityScale { get => _gravityScale; set => _gravityScale = value; }
    public float UpwardVelocityChangeChance { get => _upwardVelocityChangeChance; set => _upwardVelocityChangeChance = value; }
    public float DownwardVelocityChangeChance { get => _downwardVelocityChangeChance; set => _downwardVelocityChangeChance = value; }
    public float MinVerticalVelocity { get => _minVerticalVelocity; set => _minVerticalVelocity = value; }
    public float MaxVerticalVelocity { get => _maxVerticalVelocity; set => _maxVerticalVelocity = value; }
    public float MaxVerticalVelocityChangePercentage { get => _maxVerticalVelocityChangePercentage; set => _maxVerticalVelocityChangePercentage = value; }

    protected override void OnCreated() => _body = Get<Body>()!;

    protected override void OnStarted()
    {
        var direction = new Vector3(GameRandom.Range(-1f, 1f), 0, GameRandom.Range(-1f, 1f));
        _body.Velocity = Maths.Normalize(direction) * GameRandom.Range(_minLateralSpeed, _maxLateralSpeed);
        // OnFixedUpdate adds the scaled gravity itself, so leaving this on would apply both.
        _body.UsesGravity = false;
    }

    protected override void OnFixedUpdate() => _body.AddForce(Physics.Gravity * _gravityScale, ForceMode.Acceleration);

    protected override void OnContact(Contact contact)
    {
        if (contact.Collider.Object.Tag != _floorTag) return;
        var velocity = _body.Velocity;
        if (Happens(_directionChangeChance)) velocity = ChangeDirection(velocity);
        if (Happens(_upwardVelocityChangeChance)) velocity.Y += DrawVerticalChange(velocity);
        // Works on the Y that the upward change may just have altered, so both changes can happen
        // in one bounce.
        if (Happens(_downwardVelocityChangeChance)) velocity.Y -= DrawVerticalChange(velocity);
        // Runs even when none of the chances came up, so each floor contact brings the speeds back
        // within their limits.
        _body.Velocity = Limit(velocity);
    }

    /// <summary>
    /// 0 never happens, and 25 happens about one time in four.
    /// </summary>
    private static bool Happens(float percent) => GameRandom.Range(0f, 100f) < percent;

    private Vector3 ChangeDirection(Vector3 velocity)
    {
        var forward = Maths.Normalize(velocity);
        var aside = Maths.Normalize(Vector3.Cross(forward, forward + Vector3.One));
        var bent = Vector3.Transform(forward, Rotation.AngleAxis(GameRandom.Range(_minBounceAngle, _maxBounceAngle), aside));
        // The first turn tilts the direction by the drawn bounce angle, and this one spins the
        // result around the old direction. The new direction thus lies on a cone around the old
        // one, and the speed is kept.
        var turned = Vector3.Transform(bent, Rotation.AngleAxis(GameRandom.Range(0f, 360f), forward)) * velocity.Length();
        return _lockVerticalVelocity ? turned with { Y = velocity.Y } : turned;
    }

    /// <summary>
    /// At a vertical speed of 8 and 25 percent the draw lies between 0 and 2, so an upward change
    /// ends between 8 and 10 and a downward one between 6 and 8.
    /// </summary>
    private float DrawVerticalChange(Vector3 velocity) =>
        GameRandom.Range(0, velocity.Y * _maxVerticalVelocityChangePercentage / 100);

    private Vector3 Limit(Vector3 velocity)
    {
        var lateral = velocity.Flattened();
        // With limits of 3 and 6, a lateral speed of 2 becomes 3 and one of 9 becomes 6. The
        // minimum is applied last, so it wins if it exceeds the maximum.
        var speed = Math.Max(Math.Min(lateral.Length(), _maxLateralSpeed), _minLateralSpeed);
        var limited = Maths.Normalize(lateral) * speed;
        return limited with { Y = Math.Max(Math.Min(velocity.Y, _maxVerticalVelocity), _minVerticalVelocity) };
    }
}
