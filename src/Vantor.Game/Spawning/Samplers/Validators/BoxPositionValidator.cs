/*
 * Tests places in the box collider's own space, so its rotation and scale count.
 */
namespace Vantor.Spawning;

/// <summary>Accepts what lies inside a box, its faces excluded.</summary>
public sealed class BoxPositionValidator : PositionValidator
{
    [Authored] internal BoxCollider _box = null!;

    public override bool IsPositionValid(Vector3 position)
    {
        // Doubled to compare with full sizes: at size 2, offset 0.9 gives 1.8 and passes, 1 gives
        // 2 and fails.
        var distance = Vector3.Abs(_box.Transform.InverseTransformPoint(position) - _box.Center) * 2;
        return distance.X < _box.Size.X && distance.Y < _box.Size.Y && distance.Z < _box.Size.Z;
    }

    protected override void OnDrawGizmosSelected()
    {
        (Gizmos.Matrix, Gizmos.Color) = (_box.Transform.LocalToWorld, Color.Green);
        Gizmos.DrawWireCube(_box.Center, _box.Size);
    }
}
