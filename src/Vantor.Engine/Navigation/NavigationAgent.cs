using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Walks its object, whose origin is at the feet, along a path on the scene's <see cref="NavigationSurface"/>, and makes a little
/// room for other agents. In a scene without a surface it walks straight and level.
/// </summary>
public sealed class NavigationAgent : Component
{
    private const float Arrived = 0.02f, LongestHoldUp = 0.4f;

    /// <summary>From so near a corner, the agent heads for the next as soon as the way there is clear.</summary>
    private const float LookAhead = 1;

    [Authored] private float _radius = 0.4f, _speed = 3.5f, _acceleration = 20, _turnSpeed = 360;
    [Authored] private bool _updatesPosition = true, _updatesRotation = true;
    private readonly List<Vector3> _corners = new(16);
    private Vector3 _ownVelocity, _velocity, _displaced;
    private float _heldUp;
    private int _holdUps, _carefulCorners;

    public float Radius { get => _radius; set => _radius = value; }
    public float Speed { get => _speed; set => _speed = value; }
    public float Acceleration { get => _acceleration; set => _acceleration = value; }

    /// <summary>Degrees a second by which it turns to face its way.</summary>
    public float TurnSpeed { get => _turnSpeed; set => _turnSpeed = value; }

    /// <summary>Off, the object stays where others put it.</summary>
    public bool UpdatesPosition { get => _updatesPosition; set => _updatesPosition = value; }
    public bool UpdatesRotation { get => _updatesRotation; set => _updatesRotation = value; }

    /// <summary>How it really moved in the last frame. One that is set gives way to the path's at the acceleration.</summary>
    public Vector3 Velocity
    {
        get => _velocity;
        set => (_velocity, _ownVelocity) = (value, value with { Y = 0 });
    }

    /// <summary>Setting it plans a path, once.</summary>
    public Vector3 Destination
    {
        get;
        set
        {
            field = value;
            _holdUps = 0;
            Plan();
        }
    }

    /// <summary>Stopping halts the agent at once; it keeps its path.</summary>
    public bool IsStopped
    {
        get;
        set
        {
            if (value && !field) Velocity = Vector3.Zero;
            field = value;
        }
    }

    public bool HasPath => _corners.Count > 0;

    /// <summary>What is left of the path; the first is the point that it steers to now.</summary>
    public IReadOnlyList<Vector3> Corners => _corners;

    /// <summary>The velocity with which its neighbours shove it in this frame.</summary>
    internal Vector3 Push { get; set; }

    private static NavigationMesh? Mesh => Run.Current.Navigation.Surface?.Mesh;

    /// <summary>Displaces it directly, as far as the surface allows.</summary>
    public void Move(Vector3 offset) => _displaced += Displace(offset);

    protected override void OnEnabled() => Run.Current.Navigation.Agents.Add(this);

    protected override void OnDisabled()
    {
        Run.Current.Navigation.Agents.Remove(this);
        _corners.Clear();
        Velocity = _displaced = Vector3.Zero;
    }

    internal void Advance(float delta)
    {
        var (before, wanted) = (_ownVelocity, IsStopped || !_updatesPosition ? Vector3.Zero : Steer(delta));
        _ownVelocity = Maths.MoveTowards(before, wanted, _acceleration * delta);
        // The mean of old and new velocity covers the same ground at every frame rate.
        var way = ((before + _ownVelocity) / 2 + Push) * delta;
        var moved = way == Vector3.Zero ? way : Displace(way);
        _velocity = (moved + _displaced) / delta;
        Push = _displaced = Vector3.Zero;
        if (wanted == Vector3.Zero) return;

        // Shoved or carried behind a corner, it needs another way, and more care each time.
        _heldUp = Vector3.Dot(moved, wanted) < 0.3f * wanted.LengthSquared() * delta ? _heldUp + delta : 0;
        if (_heldUp > LongestHoldUp)
        {
            _holdUps++;
            Plan();
        }
        if (_updatesRotation) Transform.Rotation = Rotation.RotateTowards(Transform.Rotation, Rotation.LookRotation(wanted), _turnSpeed * delta);
    }

    protected override void OnDrawGizmos()
    {
        Gizmos.Color = Color.Cyan;
        var from = Transform.Position;
        foreach (var corner in _corners)
        {
            Gizmos.DrawLine(from, corner);
            Gizmos.DrawWireSphere(from = corner, 0.12f);
        }
    }

    private void Plan()
    {
        (_heldUp, _carefulCorners) = (0, _holdUps);
        _corners.Clear();
        if (Mesh is { } mesh) mesh.FindPath(Transform.Position, Destination, _corners);
        else _corners.Add(Destination);
    }

    private Vector3 Steer(float delta)
    {
        while (HasPath)
        {
            var position = Transform.Position;
            var way = (_corners[0] - position) with { Y = 0 };
            var (distance, isLast) = (way.Length(), _corners.Count == 1);
            if (distance <= Arrived || (!isLast && distance <= LookAhead && Mesh?.IsClear(position, _corners[1]) != false))
            {
                _corners.RemoveAt(0);
                _carefulCorners = Math.Max(_carefulCorners - 1, 0);
                continue;
            }
            // It has run past the corner, and would swing over it for ever at full speed.
            if (_carefulCorners == 0 && Vector3.Dot(way, way + _velocity * delta) < 0) _carefulCorners = 1;
            if (!isLast && _carefulCorners == 0) return way / distance * _speed;
            var soonest = isLast ? delta : delta * 3;
            return way / distance * MathF.Min(_speed, MathF.Min(MathF.Sqrt(_acceleration * distance), distance / soonest));
        }
        return Vector3.Zero;
    }

    private Vector3 Displace(Vector3 offset)
    {
        if (!_updatesPosition) return Vector3.Zero;
        var from = Transform.Position;
        var to = Mesh?.Move(from, offset) ?? from + offset with { Y = 0 };
        Transform.Position = to;
        // Being put onto the surface is no movement.
        return Maths.ClampLength(to - from, offset.Length() * 1.5f);
    }
}
