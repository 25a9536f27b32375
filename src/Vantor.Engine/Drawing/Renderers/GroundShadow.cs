using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// The shadow of a standing or walking body: a soft disc under its feet, and its outline on the ground where
/// quality allows.
/// </summary>
public sealed class GroundShadow : Renderer
{
    [Authored] float _radius = 0.62f;
    [Authored] float _darkness = 0.5f;
    [Authored] MeshRenderer? _body;

    /// <summary>Radius of the disc in metres.</summary>
    public float Radius { get => _radius; set => _radius = value; }

    /// <summary>Darkness of the disc's middle, 0 to 1.</summary>
    public float Darkness { get => _darkness; set => _darkness = value; }

    /// <summary>Whose outline falls on the ground; its mesh needs a <see cref="Mesh.Shadow"/>.</summary>
    public MeshRenderer? Body { get => _body; set => _body = value; }

    public override Bounds Bounds => new(Transform.Position, new Vector3(_radius * 2, 0, _radius * 2));

    /// <summary>Where the ground is below the body.</summary>
    internal Vector3 Foot => Transform.Position;

    internal override void AddTo(DrawList list)
    {
        var radius = _radius * Transform.Scale.X;
        list.Ground.Add(new SpotDraw(Foot + new Vector3(0, 0.006f, 0),
            new Vector3(radius, 0, 0), new Vector3(0, 0, radius), new Color(0, 0, 0, _darkness)));
        if (list.Quality.Shadows && _body.IsAlive() && _body.IsActiveAndEnabled && _body.Mesh?.Shadow is not null) list.Shadows.Add(this);
    }
}
