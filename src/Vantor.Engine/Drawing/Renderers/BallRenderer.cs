using System.Numerics;

namespace Vantor.Engine;

/// <summary>A sphere impostor with a perfect outline, 1 across before scaling. The renderer of round targets.</summary>
public sealed class BallRenderer : Renderer
{
    [Authored] private float _radius = 0.5f;

    /// <summary>Radius before the object's scale.</summary>
    public float Radius { get => _radius; set => _radius = value; }

    public override Bounds Bounds => new(Transform.Position, new Vector3(WorldRadius * 2));

    private float WorldRadius
    {
        get
        {
            var scale = Vector3.Abs(Transform.Scale);
            return _radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    internal override void AddTo(DrawList list)
    {
        if (!list.View.Sees(Bounds)) return;
        var center = Transform.Position;
        var distance = Vector3.Distance(center, list.View.Eye);
        if (distance > WorldRadius) list.Balls.Add(new BallDraw(center, WorldRadius, Material, distance));
    }
}
