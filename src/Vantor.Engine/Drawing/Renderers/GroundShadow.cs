using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// The shadow of a standing or walking body: a blob shadow under its feet, and a planar shadow where
/// quality allows.
/// </summary>
public sealed class GroundShadow : Renderer
{
    /// <summary>Height above the ground at which nothing is left of the shadow.</summary>
    private const float HighestJump = 4;

    [Authored] private float _radius = 0.62f;
    [Authored] private float _darkness = 0.5f;
    [Authored] private int _groundLayers;
    [Authored] private MeshRenderer? _body;
    private float _height;

    /// <summary>Radius of the disc in metres.</summary>
    public float Radius { get => _radius; set => _radius = value; }

    /// <summary>Darkness of the disc's middle, 0 to 1.</summary>
    public float Darkness { get => _darkness; set => _darkness = value; }

    /// <summary>What the shadow falls on when the body is in the air; 0 when it never leaves the ground.</summary>
    public int GroundLayers { get => _groundLayers; set => _groundLayers = value; }

    /// <summary>Whose outline falls on the ground; its mesh needs a <see cref="Mesh.Shadow"/>.</summary>
    public MeshRenderer? Body { get => _body; set => _body = value; }

    public override Bounds Bounds => new(Foot, new Vector3(_radius * 2, 0, _radius * 2));

    /// <summary>Where the ground is below the body.</summary>
    internal Vector3 Foot => Transform.Position - new Vector3(0, _height, 0);

    internal override void AddTo(DrawList list)
    {
        var nearness = 1 - _height / HighestJump;
        if (nearness <= 0) return;
        var radius = _radius * Transform.Scale.X * (2 - nearness);
        list.Ground.Add(new SpotDraw(Foot + new Vector3(0, 0.006f, 0),
            new Vector3(radius, 0, 0), new Vector3(0, 0, radius), new Color(0, 0, 0, _darkness * nearness)));
        if (!list.Quality.Shadows || Vector3.Distance(Foot, list.View.Eye) > list.Quality.ShadowDistance) return;
        if (_body.IsAlive() && _body.IsActiveAndEnabled && _body.Mesh?.Shadow is not null) list.Shadows.Add(this);
    }

    protected override void OnLateUpdate()
    {
        if (_groundLayers == 0) return;
        // The ray begins at knee height: feet may stand a little below the ground's surface.
        var knee = new Vector3(0, 0.4f, 0);
        _height = Physics.Raycast(Transform.Position + knee, -Vector3.UnitY, out var hit, HighestJump + knee.Y, _groundLayers, triggers: false)
            ? MathF.Max(0, hit.Distance - knee.Y)
            : HighestJump;
    }
}
