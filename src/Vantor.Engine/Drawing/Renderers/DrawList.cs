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
    /// <summary>So many jointed bodies within so many metres are a crowd.</summary>
    private const int CrowdSize = 8, CrowdReach = 10;

    /// <summary>Only so many of a crowd's meshes, the nearest, may have their full detail.</summary>
    private const int DetailedInCrowd = 8;

    public CameraView View;
    public Quality Quality = Quality.Levels[0];

    /// <summary>Strength of all glow, and of the models' baked occlusion.</summary>
    public float Bloom = 1, Occlusion = 1;

    /// <summary>Height of a floor that mirrors bright things; not a number when there is none.</summary>
    public float MirrorHeight = float.NaN;

    public List<ModelDraw> Models { get; } = [];

    /// <summary>
    /// The bodies, in place of <see cref="Models"/>, when they hide most of each other and of the place. Drawn first and from near
    /// to far, so that nothing hidden is shaded; the price is hard outlines.
    /// </summary>
    public List<ModelDraw> Crowd { get; } = [];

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

    /// <summary>Casters of planar shadows.</summary>
    public List<GroundShadow> Shadows { get; } = [];

    public void Fill(Camera camera, Quality quality)
    {
        Clear();
        View = new CameraView(camera);
        Quality = quality;
        (Bloom, Occlusion) = PostProcessVolume.Strengths;
        foreach (var renderer in EnabledComponents<Renderer>.All)
            if (Layers.Contains(camera.LayerMask, renderer.Object.Layer)) renderer.AddTo(this);
        if (IsCrowded()) GatherCrowd();
        Sort();
    }

    /// <summary>Adds a billboard: a spot that always faces the camera.</summary>
    public void AddFacing(Vector3 center, float radius, Color tint, float core = 0) =>
        Air.Add(new SpotDraw(center, View.Right * radius, View.Up * radius, tint, new Vector2(core), IsRound: true));

    private void Clear()
    {
        Models.Clear();
        Crowd.Clear();
        Floors.Clear();
        Panes.Clear();
        Balls.Clear();
        Ribbons.Clear();
        Ground.Clear();
        Mirrored.Clear();
        Air.Clear();
        Shadows.Clear();
    }

    private bool IsCrowded()
    {
        var bodies = 0;
        foreach (var model in Models)
            if (model is { Part: 0, Distance: < CrowdReach, Renderer.Joints.Length: > 0, Material.ShadingModel: ShadingModel.Body }) bodies++;
        return bodies >= CrowdSize;
    }

    private void GatherCrowd()
    {
        foreach (var model in Models)
            if (IsBody(model)) Crowd.Add(model);
        Models.RemoveAll(IsBody);
        var crowd = CollectionsMarshal.AsSpan(Crowd);
        crowd.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        foreach (ref var model in crowd[DetailedInCrowd..]) model = model with { Mesh = model.Mesh.LowDetail ?? model.Mesh };

        static bool IsBody(ModelDraw model) => model.Material.ShadingModel == ShadingModel.Body;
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
