namespace Vantor.Engine;

/// <summary>What one quality level draws. Each level adds to the one before it.</summary>
public sealed record Quality(string Name)
{
    /// <summary>Thin lines on floors and walls.</summary>
    public bool GridLines { get; init; }

    /// <summary>Soft light round targets.</summary>
    public bool Glow { get; init; }

    /// <summary>Round bodies, and scenery that asks for it, fade out over their last pixel.</summary>
    public bool SmoothBodies { get; init; }

    /// <summary>Ceiling lamps show in the floor.</summary>
    public bool Reflections { get; init; }

    /// <summary>People cast planar shadows, not only a blob shadow.</summary>
    public bool Shadows { get; init; }

    /// <summary>Distance in metres up to which they do.</summary>
    public float ShadowDistance { get; init; } = float.PositiveInfinity;

    /// <summary>Antialiasing in one post-process pass over the finished world. Too dear for a software driver.</summary>
    public bool PostAntialiasing { get; init; }

    /// <summary>MSAA samples for each pixel; above 1 they replace the post-process antialiasing.</summary>
    public int MsaaSamples { get; init; } = 1;

    /// <summary>The view model is drawn anew in every frame, not cached in a texture.</summary>
    public bool LiveViewModel { get; init; }

    /// <summary>Distance in metres up to which people are drawn at the full level of detail (LOD).</summary>
    public float LodDistance { get; init; }

    /// <summary>The levels from plainest to finest, under the names by which settings know them.</summary>
    public static IReadOnlyList<Quality> Levels { get; } =
    [
        new("Very Low Mobile"),
        new("Low Mobile") { GridLines = true, Glow = true, SmoothBodies = true },
        new("Medium Mobile") { GridLines = true, Glow = true, SmoothBodies = true, Reflections = true, Shadows = true, PostAntialiasing = true, LodDistance = 11 },
        new("High Mobile") { GridLines = true, Glow = true, Reflections = true, Shadows = true, MsaaSamples = 4, LiveViewModel = true, LodDistance = 40 },
    ];
}
