using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// A kinematic character controller: an upright capsule that slides along walls, climbs steps of 0.3 m and slopes of 45°, and
/// keeps a thin skin between itself and everything. Others meet it as a collider.
/// </summary>
public sealed class Walker : Collider
{
    /// <summary>
    /// The skin width: kept free all around, so that no sweep begins inside a wall and no seam in a floor is ever felt.
    /// </summary>
    private const float Clearance = 0.01f;
    private const float StepHeight = 0.3f;
    /// <summary>A little over 45°, so that 45 itself is climbed.</summary>
    private const float LeastFloorNormal = 0.7f;
    /// <summary>Smaller changes of height are no movement: on flat ground the vertical velocity is exactly 0.</summary>
    private const float SmallestRise = 1e-4f;

    [Authored] private Vector3 _center = new(0, 1, 0);
    [Authored] private float _radius = 0.5f, _height = 2;
    private readonly RoundShape _capsule = new();
    private readonly List<ControllerHit> _hits = [];
    private NearbyColliders _around = null!;
    private Vector3 _at;

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public float Radius { get => _radius; set => Set(ref _radius, value); }
    /// <summary>From the lowest point of the capsule to the highest.</summary>
    public float Height { get => _height; set => Set(ref _height, value); }

    /// <summary>What the last move really covered, divided by the frame time; a frame of no length leaves it alone.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The last move ended on ground that can be stood on.</summary>
    public bool IsGrounded { get; private set; }

    /// <summary>The last move went up against something; whoever drives the walker should end its rise.</summary>
    public bool HitCeiling { get; private set; }

    private Segment Core => new(_at - new Vector3(0, _capsule.HalfLength, 0), _at + new Vector3(0, _capsule.HalfLength, 0));
    private float Feet => _at.Y - _capsule.HalfLength - _capsule.Radius;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run.Current.Physics.Walkers.Add(this);
    }

    protected override void OnDisabled()
    {
        Run.Current.Physics.Walkers.Remove(this);
        base.OnDisabled();
    }

    private protected override Shape Place(out Pose pose)
    {
        pose = new Pose(Transform.TransformPoint(_center));
        var scale = Vector3.Abs(Transform.Scale);
        _capsule.Radius = MathF.Abs(_radius) * MathF.Max(scale.X, scale.Z);
        _capsule.HalfLength = MathF.Max(_height * scale.Y * 0.5f - _capsule.Radius, 0);
        return _capsule;
    }

    /// <summary>Goes as far along the way as the scene allows.</summary>
    public void Move(Vector3 way)
    {
        if (!IsActiveAndEnabled)
            return;
        Refresh();
        var start = _at = Pose.Origin;
        _around = Run.Current.Physics.NearbyColliders;
        _around.Gather(this, Transform, start + way * 0.5f, Vector3.Abs(way) * 0.5f
            + new Vector3(_capsule.Radius, _capsule.Radius + _capsule.HalfLength, _capsule.Radius) + new Vector3(StepHeight + 0.1f));

        _hits.Clear();
        HitCeiling = false;
        LeaveWhatMovedIn();
        if (way.Y > 0)
            Rise(way.Y);
        var before = _at;
        var sideways = new Vector3(way.X, 0, way.Z);
        if (Slide(sideways) && IsGrounded && way.Y <= 0)
            TryStep(before, sideways);
        IsGrounded = false;
        if (way.Y <= 0)
            Sink(-way.Y);

        var moved = _at - start;
        if (IsGrounded && MathF.Abs(moved.Y) < SmallestRise)
            moved.Y = 0;
        if (moved != Vector3.Zero)
            Transform.Position += moved;
        // A jump against a step would otherwise take the step's height for speed and fly.
        if (way.Y > 0)
            moved.Y = MathF.Min(moved.Y, way.Y);
        if (Time.Delta > 0)
            Velocity = moved / Time.Delta;
        TellHits();
    }

    /// <summary>
    /// A lift rises into the walker between two moves. A ceiling over one who stands up may stay in his head: it must not
    /// press him through the floor.
    /// </summary>
    private void LeaveWhatMovedIn()
    {
        for (var round = 0; round < 4; round++)
        {
            if (!_around.FindDeepest(Core, _capsule.Radius, out var hit) || (IsGrounded && hit.Normal.Y < -LeastFloorNormal))
                return;
            _at += hit.Normal * (hit.Distance + Clearance);
        }
    }

    private void Rise(float height)
    {
        if (GoUp(height, out var hit))
            return;
        HitCeiling = true;
        Note(hit);
    }

    /// <summary>Goes up as far as there is room, and tells whether there was enough.</summary>
    private bool GoUp(float height, out RayHit hit)
    {
        var free = height;
        if (_around.Sweep(Core, _capsule.Radius, Vector3.UnitY, height + 4 * Clearance, out hit))
            free = FreeWay(hit, Vector3.UnitY);
        _at.Y += Math.Clamp(free, 0, height);
        return free >= height;
    }

    /// <summary>Goes sideways, up slopes at full speed and along walls. Tells whether a wall was in the way.</summary>
    private bool Slide(Vector3 way)
    {
        var metWall = false;
        Vector3 wall = default;
        for (var round = 0; round < 4; round++)
        {
            var length = way.Length();
            if (length < 1e-6f)
                break;
            var direction = way / length;
            var free = length;
            if (_around.Sweep(Core, _capsule.Radius, direction, length + 4 * Clearance, out var hit))
                free = FreeWay(hit, direction);
            if (free >= length)
            {
                _at += way;
                break;
            }
            free = MathF.Max(free, 0);
            _at += direction * free;
            Note(hit);

            var left = new Vector3(way.X, 0, way.Z) * (1 - free / length);
            if (hit.Normal.Y >= LeastFloorNormal)
            {
                way = left with { Y = -Vector3.Dot(left, hit.Normal) / hit.Normal.Y };
                continue;
            }
            metWall = true;
            var outward = Maths.Normalize(new Vector3(hit.Normal.X, 0, hit.Normal.Z));
            way = left - outward * Vector3.Dot(left, outward);
            // Led back into the wall before: a corner.
            if (outward == Vector3.Zero || Vector3.Dot(way, wall) < 0)
                break;
            wall = outward;
        }
        return metWall;
    }

    /// <summary>Tries the same way from a step higher and keeps the result if it leads further, onto a floor within reach.</summary>
    private void TryStep(Vector3 before, Vector3 way)
    {
        var blocked = _at;
        var hits = _hits.Count;
        _at = before;
        var feet = Feet;
        GoUp(StepHeight, out _);
        var lift = _at.Y - before.Y;
        Slide(way);
        if (FlatDistance(before, _at) > FlatDistance(before, blocked) + 1e-5f)
        {
            if (!_around.Sweep(Core, _capsule.Radius, -Vector3.UnitY, lift, out var hit))
            {
                _at.Y -= lift;
                return;
            }
            if (IsFloor(hit, feet))
            {
                _at.Y -= MathF.Max(FreeWay(hit, -Vector3.UnitY), 0);
                return;
            }
        }
        _at = blocked;
        _hits.RemoveRange(hits, _hits.Count - hits);
    }

    /// <summary>Falls until there is a floor, down steep slopes and past edges.</summary>
    private void Sink(float depth)
    {
        var feet = Feet;
        var way = new Vector3(0, -depth, 0);
        for (var round = 0; round < 4; round++)
        {
            var length = way.Length();
            var direction = length > 1e-6f ? way / length : -Vector3.UnitY;
            if (!_around.Sweep(Core, _capsule.Radius, direction, length + 4 * Clearance, out var hit))
            {
                _at += way;
                return;
            }
            var free = FreeWay(hit, direction);
            if (free > length + SmallestRise)
            {
                _at += way;
                return;
            }
            Note(hit);
            if (IsFloor(hit, feet))
            {
                IsGrounded = true;
                if (free >= 0)
                    _at += direction * free;
                else
                    GoUp(-free, out _);
                return;
            }
            free = Math.Clamp(free, 0, length);
            _at += direction * free;
            way = direction * (length - free);
            way -= hit.Normal * Vector3.Dot(way, hit.Normal);
        }
        // Wedged between steep sides one stands too.
        IsGrounded = Feet > feet - SmallestRise;
    }

    /// <summary>How far to go so that the clearance remains.</summary>
    private static float FreeWay(in RayHit hit, Vector3 direction) =>
        hit.Distance - Clearance / MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.1f);

    /// <summary>On an edge the capsule's normal is slanted; the floor itself shows a little further in.</summary>
    private bool IsFloor(in RayHit hit, float feet)
    {
        if (hit.Point.Y > feet + StepHeight + SmallestRise)
            return false;
        if (hit.Normal.Y >= LeastFloorNormal)
            return true;
        var inward = -Maths.Normalize(new Vector3(hit.Normal.X, 0, hit.Normal.Z));
        return hit.Normal.Y > 0
            && _around.Raycast(hit.Point + inward * 0.02f + new Vector3(0, 0.03f, 0), -Vector3.UnitY, 0.05f, out var floor)
            && floor.Normal.Y >= LeastFloorNormal;
    }

    private static float FlatDistance(Vector3 from, Vector3 to) => new Vector2(to.X - from.X, to.Z - from.Z).Length();

    private void Note(in RayHit hit)
    {
        foreach (ref readonly var known in CollectionsMarshal.AsSpan(_hits))
            if (known.Collider == hit.Collider)
                return;
        _hits.Add(new ControllerHit { Walker = this, Collider = hit.Collider, Point = hit.Point, Normal = hit.Normal });
    }

    /// <summary>Last of all, as listeners may move the walker again.</summary>
    private void TellHits()
    {
        for (var i = 0; i < _hits.Count; i++)
            ContactTracker.Tell(Object, _hits[i], static (component, hit) => component.CallControllerHit(hit));
    }
}
