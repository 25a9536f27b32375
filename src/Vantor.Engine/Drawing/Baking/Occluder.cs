using System.Numerics;

namespace Vantor.Engine;

/// <summary>An upright rectangle that scenery fills without a gap. What is wholly behind one is not drawn.</summary>
/// <param name="From">One end of its foot.</param>
/// <param name="To">The other.</param>
public readonly record struct Occluder(Vector3 From, Vector3 To, float Height)
{
    /// <summary>What it hides from an eye.</summary>
    internal HiddenSpace Behind(Vector3 eye)
    {
        var up = Vector3.UnitY * Height;
        var inside = From + To + up - eye;
        return new(Through(From, To, To + up), Through(eye, From, From + up), Through(eye, To, To + up), Through(eye, From, To), Through(eye, From + up, To + up));

        Vector4 Through(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Vector3.Cross(b - a, c - a);
            normal *= MathF.Sign(Vector3.Dot(normal, inside - a));
            return new(normal, -Vector3.Dot(normal, a));
        }
    }
}

/// <summary>The space behind an occluder, as five planes that face into it.</summary>
internal readonly record struct HiddenSpace(Vector4 Front, Vector4 Left, Vector4 Right, Vector4 Bottom, Vector4 Top)
{
    public bool Contains(in Bounds bounds) =>
        IsBeyond(Front, bounds) && IsBeyond(Left, bounds) && IsBeyond(Right, bounds) && IsBeyond(Bottom, bounds) && IsBeyond(Top, bounds);

    private static bool IsBeyond(Vector4 plane, in Bounds bounds) =>
        Vector3.Dot(plane.AsVector3(), bounds.Center) - Vector3.Dot(Vector3.Abs(plane.AsVector3()), bounds.Extents) + plane.W > 0;
}
