using System.Numerics;

namespace Vantor.Engine;

/// <summary>The part of a ray inside a convex solid, narrowed down one pair of faces after the other (the slab method).</summary>
internal struct RayInterval(float reach)
{
    private float _enter = float.NegativeInfinity, _leave = reach;
    private Vector3 _normal;

    /// <summary>Keeps what lies between two parallel faces at plus and minus half along an axis.</summary>
    public bool Between(float origin, float speed, float half, Vector3 axis)
    {
        if (MathF.Abs(speed) < 1e-12f)
            return MathF.Abs(origin) <= half;
        var side = speed > 0 ? -1 : 1;
        Narrow((side * half - origin) / speed, (-side * half - origin) / speed, axis * side);
        return _enter <= _leave;
    }

    /// <summary>Keeps what lies behind a face.</summary>
    public bool Behind(float height, float speed, Vector3 normal)
    {
        if (MathF.Abs(speed) < 1e-12f)
            return height <= 0;
        var crossing = -height / speed;
        if (speed < 0)
            Narrow(crossing, float.PositiveInfinity, normal);
        else
            Narrow(float.NegativeInfinity, crossing, normal);
        return _enter <= _leave;
    }

    public void Narrow(float enter, float leave, Vector3 normal)
    {
        if (enter > _enter)
            (_enter, _normal) = (enter, normal);
        _leave = MathF.Min(_leave, leave);
    }

    public readonly bool Enters(Vector3 origin, Vector3 direction, ref RayHit hit)
    {
        if (_enter < 0 || _enter > _leave)
            return false;
        hit.Distance = _enter;
        hit.Point = origin + direction * _enter;
        hit.Normal = _normal;
        hit.Triangle = -1;
        return true;
    }
}
