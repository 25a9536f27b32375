using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A soft mark lying on a surface, 1 across before scaling; its object's up axis is the surface's normal.
/// Shade under feet, bullet marks, light on a wall.
/// </summary>
public sealed class Decal : Renderer
{
    [Authored] private Vector2 _core;
    [Authored] private bool _isRound;
    [Authored] private bool _isAdditive;

    /// <summary>Share of its half width and depth that doesn't fade; near 1 the edge is sharp.</summary>
    public Vector2 Core { get => _core; set => _core = value; }

    /// <summary>The part that doesn't fade is round, as wide as the core's X; otherwise it has corners.</summary>
    public bool IsRound { get => _isRound; set => _isRound = value; }

    /// <summary>Additive blending; otherwise alpha blending.</summary>
    public bool IsAdditive { get => _isAdditive; set => _isAdditive = value; }

    public override Bounds Bounds => new Bounds(Vector3.Zero, new Vector3(1, 0, 1)).Transform(Transform.LocalToWorld);

    internal override void AddTo(DrawList list)
    {
        if (!list.View.Sees(Bounds)) return;
        var color = Material.Color;
        var tint = (color * color.A).WithAlpha(_isAdditive ? 0 : color.A);
        list.Ground.Add(new SpotDraw(Transform.Position,
            Transform.TransformVector(new Vector3(0.5f, 0, 0)), Transform.TransformVector(new Vector3(0, 0, 0.5f)), tint, _core, _isRound));
    }
}
