using System.Numerics;

namespace Vantor.Engine;

public enum ForceMode
{
    /// <summary>Pushes over one fixed step; a heavier body gains less speed.</summary>
    Force,
    /// <summary>Like a force, but the same for every mass.</summary>
    Acceleration,
    /// <summary>Changes the momentum at once.</summary>
    Impulse,
}

/// <summary>
/// Makes its object fly, fall and bounce as a ball: the first solid collider on it or below it is taken for one. A kinematic
/// body only goes where it is put. Without a solid collider nothing stops it.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Kept free between a ball and what it lies on, so that it never feels the seams of a floor.</summary>
    const float Clearance = 1e-3f;
    /// <summary>Slower than this nothing bounces: it is about the speed that one step of gravity gives.</summary>
    const float SlowestBounce = 0.2f;
    const int MostHits = 5;

    [Authored] float _mass = 1;
    [Authored] bool _usesGravity = true, _isKinematic;

    /// <summary>The corners of the way that the ball took in the last step.</summary>
    readonly Vector3[] _way = new Vector3[MostHits + 2];
    int _wayCount;
    Vector3 _velocity, _pushed, _carried;
    // Where the body stood before and after the last fixed step, and where between them it is shown.
    Vector3 _from, _to, _shown;
    Quaternion _turnFrom, _turnTo, _turnShown;

    public float Mass { get => _mass; set => _mass = MathF.Max(value, 1e-3f); }
    public bool UsesGravity { get => _usesGravity; set => _usesGravity = value; }
    public bool IsKinematic { get => _isKinematic; set => _isKinematic = value; }

    /// <summary>Metres per second. A kinematic body's comes from <see cref="MoveTo"/>.</summary>
    public Vector3 Velocity
    {
        get => _velocity;
        set
        {
            if (_velocity == value)
                return;
            _velocity = value;
            _pushed = Vector3.Zero;
        }
    }

    /// <summary>Turning speed about each axis of the world, in degrees per second.</summary>
    public Vector3 Spin { get; set; }

    /// <summary>What belongs to this body, in the order of waking.</summary>
    internal List<Collider> Colliders { get; } = [];

    /// <summary>The collider that flies and bounces, while the body isn't kinematic.</summary>
    internal Collider? Ball { get; private set; }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (mode == ForceMode.Impulse)
        {
            Velocity += force / _mass;
            return;
        }
        // Remembered apart, since a steady push covers only half the way that the speed at its end would.
        var gained = force * (mode == ForceMode.Force ? Time.FixedDelta / _mass : Time.FixedDelta);
        _velocity += gained;
        _pushed += gained;
    }

    /// <summary>Carries the body somewhere, at once; balls in its way are pushed. To put it there without a push, set the transform.</summary>
    public void MoveTo(Vector3 position)
    {
        _carried += position - Transform.Position;
        Transform.Position = position;
    }

    public void RotateTo(Quaternion rotation) => Transform.Rotation = rotation;

    protected override void OnCreated() => FindColliders();

    protected override void OnDestroyed() => FindColliders();

    protected override void OnEnabled()
    {
        Run.Current.Physics.Bodies.Add(this);
        StandStill();
    }

    protected override void OnDisabled()
    {
        Run.Current.Physics.Bodies.Remove(this);
        Ball = null;
        _carried = Vector3.Zero;
    }

    /// <summary>A body that comes or goes while its colliders are awake.</summary>
    void FindColliders()
    {
        foreach (var collider in GetAllInChildren<Collider>())
            if (collider.List is not null)
                collider.FindBody();
    }

    // ---- what is shown between two steps ----

    void StandStill()
    {
        _from = _to = _shown = Transform.Position;
        _turnFrom = _turnTo = _turnShown = Transform.Rotation;
    }

    /// <summary>Whoever moved the object since it was last shown has the last word.</summary>
    void HeedOthers()
    {
        if (Transform.Position != _shown)
            _from = _to = _shown = Transform.Position;
        if (Transform.Rotation != _turnShown)
            _turnFrom = _turnTo = _turnShown = Transform.Rotation;
    }

    /// <summary>Before a fixed step the object goes back to where the last one left it.</summary>
    internal void PutBack()
    {
        HeedOthers();
        Show(_to, _turnTo);
    }

    /// <summary>Frames between two steps show the body on its way, for the eye as well as for shots.</summary>
    internal void Blend(float share)
    {
        HeedOthers();
        Show(Vector3.Lerp(_from, _to, share), Quaternion.Slerp(_turnFrom, _turnTo, share));
    }

    void Show(Vector3 position, Quaternion rotation)
    {
        if (_from != _to)
        {
            Transform.Position = position;
            _shown = Transform.Position;
        }
        if (_turnFrom != _turnTo)
        {
            Transform.Rotation = rotation;
            _turnShown = Transform.Rotation;
        }
    }

    // ---- the fixed step ----

    internal void Step(float delta, PhysicsWorld world)
    {
        _wayCount = 0;
        Ball = null;
        if (_isKinematic)
        {
            _velocity = _carried / delta;
            _carried = Vector3.Zero;
            (_from, _turnFrom) = (_to, _turnTo);
        }
        else
        {
            (_from, _turnFrom) = (Transform.Position, Transform.Rotation);
            Fly(delta, world);
            if (Spin != Vector3.Zero)
                Transform.Rotation = Rotation.AngleAxis(Spin.Length() * delta, Spin) * Transform.Rotation;
        }
        _to = _shown = Transform.Position;
        _turnTo = _turnShown = Transform.Rotation;
    }

    internal void LookAround(TouchList touches)
    {
        foreach (var collider in Colliders)
            touches.Look(collider, collider == Ball ? _way.AsSpan(0, _wayCount) : default);
    }

    void Fly(float delta, PhysicsWorld world)
    {
        var pull = _pushed / delta;
        _velocity -= _pushed;
        _pushed = Vector3.Zero;
        if (_usesGravity)
            pull += world.Gravity;

        foreach (var collider in Colliders)
            if (!collider.IsTrigger)
            {
                Ball = collider;
                break;
            }
        var moved = Ball is null ? Fall(pull, delta) : FlyBall(Ball, pull, delta, world);
        if (moved != Vector3.Zero)
            Transform.Position += moved;
    }

    /// <summary>A steady pull covers the way of the mean speed; with the speed at the end every bounce would lose height.</summary>
    Vector3 Fall(Vector3 pull, float time)
    {
        var moved = (_velocity + pull * (time * 0.5f)) * time;
        _velocity += pull * time;
        return moved;
    }

    Vector3 FlyBall(Collider ball, Vector3 pull, float time, PhysicsWorld world)
    {
        ball.Refresh();
        var start = ball.Pose.Origin;
        var core = new Segment(start, start);
        float radius;
        if (ball.Shape is RoundShape round)
        {
            core = round.Core(ball.Pose);
            radius = round.Radius;
        }
        else
        {
            var size = ball.Bounds.Size;
            radius = MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * 0.5f;
        }
        var isBall = ball.Shape is RoundShape { HalfLength: 0 };
        if (isBall)
            _way[_wayCount++] = start;

        // Room for the whole way, wherever a bounce may lead.
        var around = world.NearbySolids;
        var reach = (_velocity.Length() + pull.Length() * time) * time + radius + 10 * Clearance;
        around.Gather(ball, Transform, start, core.HalfSize + new Vector3(reach));

        var moved = Vector3.Zero;
        if (around.FindDeepest(core, radius, out var hit))
        {
            moved = hit.Normal * (hit.Distance + Clearance);
            MeetSurface(ball, hit, ref pull, world.Touches);
        }
        for (var hits = 0; hits < MostHits && time > 0; hits++)
        {
            var way = (_velocity + pull * (time * 0.5f)) * time;
            var length = way.Length();
            if (length < 1e-7f)
                break;
            var direction = way / length;
            var free = length;
            if (around.Sweep(core.Moved(moved), radius, direction, length + 4 * Clearance, out hit))
                free = hit.Distance - Clearance / MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.05f);
            if (free >= length)
            {
                moved += Fall(pull, time);
                break;
            }
            free = MathF.Max(free, 0);
            var spent = time * free / length;
            moved += direction * free;
            // The speed follows from the height, so that a perfect bounce comes up again all the way.
            var speedSquared = _velocity.LengthSquared() + 2 * free * Vector3.Dot(pull, direction);
            _velocity = Maths.Normalize(_velocity + pull * spent) * MathF.Sqrt(MathF.Max(speedSquared, 0));
            time -= spent;
            MeetSurface(ball, hit, ref pull, world.Touches);
            if (isBall)
                _way[_wayCount++] = start + moved;
        }
        if (isBall)
            _way[_wayCount++] = start + moved;
        return moved;
    }

    /// <summary>Bounces off, or comes to lie on the surface, which then bears the pull.</summary>
    void MeetSurface(Collider ball, in RayHit hit, ref Vector3 pull, TouchList touches)
    {
        var normal = hit.Normal;
        var other = hit.Collider.Body;
        var speed = VelocityOf(hit.Collider) - _velocity;
        touches.Add(ball, hit, speed);

        var closing = Vector3.Dot(speed, normal);
        var bounciness = closing > SlowestBounce ? MathF.Max(BouncinessOf(ball), BouncinessOf(hit.Collider)) : 0;
        if (closing > 0)
        {
            var change = normal * (closing * (1 + bounciness));
            if (other is not null && other.Ball == hit.Collider)
            {
                var share = other._mass / (_mass + other._mass);
                other._velocity -= change * (1 - share);
                change *= share;
            }
            _velocity += change;
        }
        if (bounciness == 0)
            pull -= normal * MathF.Min(Vector3.Dot(pull, normal), 0);
    }

    /// <summary>How fast a surface comes along; one without a body, or whose body is off, stands.</summary>
    internal static Vector3 VelocityOf(Collider collider) =>
        collider.Body is { IsActiveAndEnabled: true } body ? body._velocity : Vector3.Zero;

    static float BouncinessOf(Collider collider) => collider.Surface?.Bounciness ?? 0;
}
