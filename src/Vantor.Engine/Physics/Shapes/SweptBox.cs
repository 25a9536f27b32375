using System.Numerics;

namespace Vantor.Engine;

/// <summary>An axis-aligned box swept along a line; one that stands still has a sweep of length 0, a ray no size.</summary>
internal struct SweptBox
{
    public readonly Vector3 Origin, Half;
    /// <summary>One over the direction. A way along an axis gets a huge number in place of infinity, whose products with 0 are no numbers.</summary>
    public readonly Vector3 Inverse;
    public float Reach { get; private set; }

    public SweptBox(Vector3 origin, Vector3 half, Vector3 direction, float reach)
    {
        (Origin, Half, Reach) = (origin, half, reach);
        Inverse = new Vector3(Invert(direction.X), Invert(direction.Y), Invert(direction.Z));
    }

    public SweptBox(Vector3 origin, Vector3 half) : this(origin, half, Vector3.Zero, 0)
    {
    }

    private static float Invert(float speed) => MathF.Abs(speed) > 1e-18f ? 1 / speed : 1e18f;

    public void Shorten(float reach) => Reach = reach;

    public readonly bool Meets(Vector3 middle, Vector3 half)
    {
        var passing = (middle - Origin) * Inverse;
        var span = (half + Half) * Vector3.Abs(Inverse);
        var enter = passing - span;
        var leave = passing + span;
        var first = MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0));
        var last = MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, Reach));
        return first <= last;
    }
}
