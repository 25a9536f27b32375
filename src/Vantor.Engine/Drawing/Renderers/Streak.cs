using System.Numerics;

namespace Vantor.Engine;

/// <summary>The soft light that a bright thing drags behind it while it moves; it tells where the thing is going.</summary>
public sealed class Streak : Renderer
{
    [Authored] private float _radius = 0.5f;
    [Authored] private float _seconds = 1;
    [Authored] private Renderer? _source;
    private Vector3 _lastPosition;
    private Vector3 _velocity;

    /// <summary>Radius of the thing, before the object's scale.</summary>
    public float Radius { get => _radius; set => _radius = value; }

    /// <summary>The streak is as long as the way of so many seconds.</summary>
    public float Seconds { get => _seconds; set => _seconds = value; }

    /// <summary>The thing that moves, whose colour the streak then follows; unset, it has that of its own material.</summary>
    public Renderer? Source { get => _source; set => _source = value; }

    public override Bounds Bounds => new(Transform.Position, new Vector3(2 * (_radius * Transform.Scale.X + _velocity.Length() * _seconds)));

    internal override void AddTo(DrawList list)
    {
        var length = _velocity.Length() * _seconds;
        if (length < 0.05f || !list.Quality.Glow || !list.View.Sees(Bounds)) return;
        var (center, radius, way) = (Transform.Position, _radius * Transform.Scale.X, Vector3.Normalize(_velocity));
        var towardsEye = list.View.Eye - center;
        var across = Maths.Normalize(Vector3.Cross(way, towardsEye));
        list.Ground.Add(new SpotDraw(center - way * (length / 2), way * (length / 2 + radius), across * (radius * 0.95f),
            ((_source.OrNone() ?? this).Material.Color * 0.20f).WithAlpha(0), new Vector2(0.05f, 0.45f)));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (_lastPosition, _velocity) = (Transform.Position, Vector3.Zero);
    }

    protected override void OnLateUpdate()
    {
        var delta = Time.Delta;
        if (delta <= 0) return;
        var position = Transform.Position;
        _velocity = Vector3.Lerp((position - _lastPosition) / delta, _velocity, MathF.Exp(-20 * delta));
        _lastPosition = position;
    }
}
