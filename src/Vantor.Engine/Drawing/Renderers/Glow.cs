using System.Numerics;

namespace Vantor.Engine;

/// <summary>Soft light round something bright, also on the floor below it and mirrored in that floor.</summary>
public sealed class Glow : Renderer
{
    [Authored] private float _radius = 0.5f;
    [Authored] private float _strength = 1;
    [Authored] private float _reach = 2.5f;
    [Authored] private Renderer? _source;

    /// <summary>Radius of the thing that glows, before the object's scale.</summary>
    public float Radius { get => _radius; set => _radius = value; }

    /// <summary>1 suits targets.</summary>
    public float Strength { get => _strength; set => _strength = value; }

    /// <summary>How far the light reaches, in radii of the thing.</summary>
    public float Reach { get => _reach; set => _reach = value; }

    /// <summary>The thing that glows, whose colour the light then follows; unset, it has that of its own material.</summary>
    public Renderer? Source { get => _source; set => _source = value; }

    public override Bounds Bounds => new(Transform.Position, new Vector3(WorldRadius * _reach * 2));

    private float WorldRadius => _radius * Transform.Scale.X;

    internal override void AddTo(DrawList list)
    {
        if (!list.Quality.Glow || list.Bloom == 0) return;
        var (center, radius) = (Transform.Position, WorldRadius);
        var light = ((_source.OrNone() ?? this).Material.Color * (_strength * list.Bloom)).WithAlpha(0);
        if (list.View.Sees(Bounds)) list.AddFacing(center, radius * _reach, light * 0.42f);

        var height = center.Y - list.MirrorHeight;
        if (!(height > 0)) return;
        var spread = 2.2f + height * 0.5f;
        list.Ground.Add(new SpotDraw(center with { Y = list.MirrorHeight + 0.004f },
            new Vector3(spread, 0, 0), new Vector3(0, 0, spread), light * (0.2f / (1 + height * 0.35f))));
        if (!list.Quality.Reflections) return;
        var image = center with { Y = list.MirrorHeight - height };
        var towardsEye = Vector3.Normalize(list.View.Eye - image);
        var steep = 1 - MathF.Abs(towardsEye.Y);
        var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, towardsEye));
        list.Mirrored.Add(new SpotDraw(image, across * (radius * 1.5f), Vector3.Cross(towardsEye, across) * (radius * 2),
            light * (0.10f + 0.36f * steep * steep * steep)));
    }
}
