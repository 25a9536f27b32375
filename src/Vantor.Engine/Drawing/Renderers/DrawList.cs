using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>One mesh to draw with one material, and with so much of its baked occlusion.</summary>
internal readonly record struct ModelDraw(MeshRenderer Renderer, Mesh Mesh, Material Material, int Part, float Distance, float Occlusion = 1);

/// <summary>One sphere to draw.</summary>
internal readonly record struct BallDraw(Vector3 Center, float Radius, Material Material, float Distance);

/// <summary>A soft spot: a quad that fades from the middle. What it covers and what it adds are apart.</summary>
/// <param name="Center">Its middle.</param>
/// <param name="Across">Half its width, as a direction.</param>
/// <param name="Up">Half its height, as a direction.</param>
/// <param name="Tint">Colour added; its opacity tells how much of what is behind gets covered.</param>
/// <param name="Core">Share of each half that doesn't fade.</param>
/// <param name="IsRound">Whether that part is round, as wide as the core's X; otherwise it has corners.</param>
internal readonly record struct SpotDraw(Vector3 Center, Vector3 Across, Vector3 Up, Color Tint, Vector2 Core = default, bool IsRound = false);

/// <summary>One straight segment of a thin line.</summary>
internal readonly record struct RibbonDraw(Vector3 From, Vector3 To, float FromHalfWidth, float ToHalfWidth, Color FromTint, Color ToTint);

/// <summary>
/// The render queue of one camera, filled by the renderers themselves. It is kept from frame to frame, so that
/// a steady frame allocates nothing.
/// </summary>
internal sealed class DrawList
{
    private readonly List<HiddenSpace> _hidden = [];

    public CameraView View;
    public Quality Quality = Quality.Levels[0];

    /// <summary>Strength of all glow, and of the models' baked occlusion.</summary>
    public float Bloom = 1, Occlusion = 1;

    /// <summary>Height of a floor that mirrors bright things; not a number when there is none.</summary>
    public float MirrorHeight = float.NaN;

    /// <summary>The direction towards the main light.</summary>
    public Vector3 TowardsLight;

    /// <summary>How dark the shadows are that it casts, and how many metres from the feet they have faded.</summary>
    public float ShadowDarkness, ShadowReach;

    public List<ModelDraw> Models { get; } = [];

    /// <summary>Those whose meshes have capsules.</summary>
    public List<MeshRenderer> Capsules { get; } = [];

    /// <summary>Meshes that shadows fall on: drawn before those.</summary>
    public List<ModelDraw> Floors { get; } = [];

    /// <summary>Transparent meshes: drawn after the opaque ones.</summary>
    public List<ModelDraw> Panes { get; } = [];

    public List<BallDraw> Balls { get; } = [];
    public List<RibbonDraw> Ribbons { get; } = [];

    /// <summary>Spots that lie on surfaces, under everything that stands or moves.</summary>
    public List<SpotDraw> Ground { get; } = [];

    /// <summary>Spots seen only through the floor.</summary>
    public List<SpotDraw> Mirrored { get; } = [];

    /// <summary>Spots in the air.</summary>
    public List<SpotDraw> Air { get; } = [];

    public void Fill(Camera camera, Quality quality, SceneryModel? place)
    {
        Clear();
        View = new CameraView(camera);
        Quality = quality;
        (Bloom, Occlusion) = PostProcessVolume.Strengths;
        MirrorHeight = place?.MirrorHeight ?? float.NaN;
        TakeLight(SceneLighting.InForce.OrNone(), Light.InForce);
        if (place is not null)
            foreach (var occluder in place.Occluders) _hidden.Add(occluder.Behind(View.Eye));
        foreach (var renderer in EnabledComponents<Renderer>.All)
            if (Layers.Contains(camera.LayerMask, renderer.Object.Layer)) renderer.AddTo(this);
        Sort();
    }

    /// <summary>Whether anything in a box may show: it is in view, and not behind an occluder.</summary>
    public bool Sees(in Bounds bounds)
    {
        if (!View.Sees(bounds)) return false;
        foreach (ref readonly var space in CollectionsMarshal.AsSpan(_hidden))
            if (space.Contains(bounds)) return false;
        return true;
    }

    /// <summary>Adds a billboard: a spot that always faces the camera.</summary>
    public void AddFacing(Vector3 center, float radius, Color tint, float core = 0) =>
        Air.Add(new SpotDraw(center, View.Right * radius, View.Up * radius, tint, new Vector2(core), IsRound: true));

    private void TakeLight(SceneLighting? around, Light? light)
    {
        TowardsLight = light is not null ? -light.Transform.Forward : Vector3.Normalize(around?._keyDirection ?? Vector3.UnitY);
        ShadowDarkness = light is { Shadows: LightShadows.None } ? 0 : around?._shadow ?? 0;
        ShadowReach = around?._shadowReach ?? 3;
    }

    private void Clear()
    {
        _hidden.Clear();
        Models.Clear();
        Capsules.Clear();
        Floors.Clear();
        Panes.Clear();
        Balls.Clear();
        Ribbons.Clear();
        Ground.Clear();
        Mirrored.Clear();
        Air.Clear();
    }

    private void Sort()
    {
        Sort(Models);
        // The small first: what is large mostly lies behind them, and is then not shaded there.
        CollectionsMarshal.AsSpan(Floors).Sort(static (a, b) => a.Mesh.Bounds.Size.X.CompareTo(b.Mesh.Bounds.Size.X));
        Sort(Panes);
        CollectionsMarshal.AsSpan(Balls).Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
    }

    /// <summary>By draw order, then from far to near: soft outlines need what is behind them to be there.</summary>
    private static void Sort(List<ModelDraw> models) =>
        CollectionsMarshal.AsSpan(models).Sort(static (a, b) => a.Material.DrawOrder != b.Material.DrawOrder
            ? a.Material.DrawOrder.CompareTo(b.Material.DrawOrder)
            : b.Distance.CompareTo(a.Distance));
}
