/*
 * Turns the authored centre and sizes of four simple colliders into the shape and pose that
 * physics tests against. Each Place override puts the centre through the transform, applies the
 * object's scale to the sizes and writes them into the one shape object its collider owns. A later
 * Place overwrites that same object, so the result describes the collider only as it was at the
 * last call. Scales count by their absolute value, so a mirrored object keeps its size.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>A box, turned and scaled with its object.</summary>
public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 _center, _size = Vector3.One;
    private readonly BoxShape _box = new();

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public Vector3 Size { get => _size; set => Set(ref _size, value); }

    private protected override Shape Place(out Pose pose)
    {
        pose = new Pose(Transform.TransformPoint(_center), Transform.Rotation);
        // Size (2, 1, 1) at scale (-1, 3, 1) gives half sizes (1, 1.5, 0.5).
        _box.Half = Vector3.Abs(_size * Transform.Scale) * 0.5f;
        return _box;
    }
}

/// <summary>A ball. On an unevenly scaled object it takes the largest scale.</summary>
public sealed class SphereCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private float _radius = 0.5f;
    private readonly RoundShape _ball = new();

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public float Radius { get => _radius; set => Set(ref _radius, value); }

    private protected override Shape Place(out Pose pose)
    {
        // A ball looks the same from every side, so the pose carries no rotation.
        pose = new Pose(Transform.TransformPoint(_center));
        var scale = Vector3.Abs(Transform.Scale);
        // Radius 0.5 at scale (1, -3, 2) gives 1.5.
        _ball.Radius = MathF.Abs(_radius) * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return _ball;
    }
}

/// <summary>A capsule along the object's up axis; the height includes both round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private float _radius = 0.5f, _height = 2;
    private readonly RoundShape _capsule = new();

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public float Radius { get => _radius; set => Set(ref _radius, value); }
    public float Height { get => _height; set => Set(ref _height, value); }

    private protected override Shape Place(out Pose pose)
    {
        pose = new Pose(Transform.TransformPoint(_center), Transform.Rotation);
        var scale = Vector3.Abs(Transform.Scale);
        _capsule.Radius = MathF.Abs(_radius) * MathF.Max(scale.X, scale.Z);
        // The round ends are taken off the half height: height 2 and radius 0.5 at scale 1 leave
        // 0.5. A capsule lower than it is wide, or with a negative height, stops at 0 and becomes
        // a ball of the full radius.
        _capsule.HalfLength = MathF.Max(_height * scale.Y * 0.5f - _capsule.Radius, 0);
        return _capsule;
    }
}

/// <summary>A cylinder with flat ends, along the object's up axis.</summary>
public sealed class CylinderCollider : Collider
{
    [Authored] private Vector3 _center;
    [Authored] private float _radius = 0.5f, _height = 1;
    private readonly CylinderShape _cylinder = new();

    public Vector3 Center { get => _center; set => Set(ref _center, value); }
    public float Radius { get => _radius; set => Set(ref _radius, value); }
    public float Height { get => _height; set => Set(ref _height, value); }

    private protected override Shape Place(out Pose pose)
    {
        pose = new Pose(Transform.TransformPoint(_center), Transform.Rotation);
        var scale = Vector3.Abs(Transform.Scale);
        _cylinder.Radius = MathF.Abs(_radius) * MathF.Max(scale.X, scale.Z);
        // Nothing is taken off for the ends, and a negative height counts as positive.
        _cylinder.HalfHeight = MathF.Abs(_height * scale.Y) * 0.5f;
        return _cylinder;
    }
}
