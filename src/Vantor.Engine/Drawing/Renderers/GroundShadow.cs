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

    private static readonly Vector3 _lift = new(0, 0.006f, 0);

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
    private Vector3 Foot => Transform.Position - new Vector3(0, _height, 0);

    internal override void AddTo(DrawList list)
    {
        var nearness = 1 - _height / HighestJump;
        if (nearness <= 0) return;
        var radius = _radius * Transform.Scale.X * (2 - nearness);
        if (list.Sees(new Bounds(Foot + _lift, new Vector3(radius * 2, 0, radius * 2))))
            list.Ground.Add(new SpotDraw(Foot + _lift, new Vector3(radius, 0, 0), new Vector3(0, 0, radius), new Color(0, 0, 0, _darkness * nearness)));
        if (!list.Quality.Shadows || Vector3.Distance(Foot, list.View.Eye) > list.Quality.ShadowDistance) return;
        if (!_body.IsAlive() || !_body.IsActiveAndEnabled || _body.Mesh?.Shadow is not { Length: > 0 } capsules) return;

        var onGround = Flattening(list.TowardsLight);
        if (list.Sees(_body.Bounds.Transform(onGround))) AddCapsules(list, _body, capsules, onGround);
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

    /// <summary>Presses points onto the ground along the light.</summary>
    private Matrix4x4 Flattening(Vector3 towardsLight)
    {
        var slant = towardsLight with { Y = 0 } / -MathF.Max(towardsLight.Y, 0.01f);
        return Matrix4x4.Identity with { Y = new Vector4(slant, 0), Translation = (Vector3.UnitY - slant) * Foot.Y + _lift };
    }

    /// <summary>A soft streak for each, which fades where the next one begins.</summary>
    private void AddCapsules(DrawList list, MeshRenderer body, MeshCapsule[] capsules, in Matrix4x4 onGround)
    {
        const float blur = 1.6f, core = 0.25f; // in radii; the share of the width that doesn't fade
        const float sight = 1200; // the square of the distance up to which a streak shows, for each metre of its width and of the eye's height
        Span<Matrix4x4> places = stackalloc Matrix4x4[MeshRenderer.MaxJoints];
        body.CopyPlaces(places);
        var foot = Foot;
        var reach = sight * MathF.Max(list.View.Eye.Y - foot.Y, 1);
        foreach (ref readonly var piece in capsules.AsSpan())
        {
            var capsule = piece.Transform(places[piece.Joint]);
            var (from, to) = (Vector3.Transform(capsule.From, onGround), Vector3.Transform(capsule.To, onGround));
            var (middle, half) = ((from + to) / 2, Vector3.Distance(from, to) / 2);
            var dark = list.ShadowDarkness * (1 - Vector3.DistanceSquared(middle, foot) / (list.ShadowReach * list.ShadowReach));
            var width = (capsule.Radius + capsule.EndRadius) / 2 * blur;
            // From afar the ground is seen so flat that a narrow streak would fall between the pixels.
            dark *= Maths.Clamp01(3 - 3 * Vector3.DistanceSquared(middle, list.View.Eye) / (width * reach));
            if (dark <= 0) continue;
            var along = half > 1e-4f ? (to - middle) / half : Vector3.UnitX;
            var length = half + width * 1.5f;
            list.Ground.Add(new SpotDraw(
                middle, along * length, new Vector3(along.Z, 0, -along.X) * width, new Color(0, 0, 0, dark), new Vector2(MathF.Max(half - width, 0) / length, core)));
        }
    }
}
