namespace Vantor.Engine;

/// <summary>What one quality level draws. Each level adds to the one before it.</summary>
public sealed record Quality(string Name)
{
    /// <summary>Thin lines on floors and walls.</summary>
    public bool GridLines { get; init; }

    /// <summary>Soft light round targets.</summary>
    public bool Glow { get; init; }

    /// <summary>Round bodies fade out over their last pixel.</summary>
    public bool SmoothBodies { get; init; }

    /// <summary>Ceiling lamps show in the floor.</summary>
    public bool Reflections { get; init; }

    /// <summary>People throw their outline on the ground, not only a soft disc.</summary>
    public bool Shadows { get; init; }

    /// <summary>One pass over the finished world that smooths edges. Too dear for a software driver.</summary>
    public bool PostAntialiasing { get; init; }

    /// <summary>Samples for each pixel; above 1 it takes the place of the smoothing pass.</summary>
    public int MsaaSamples { get; init; } = 1;

    /// <summary>What is held in the hand is drawn anew in every frame, not kept as a picture.</summary>
    public bool LiveViewModel { get; init; }

    /// <summary>Distance in metres up to which people are drawn with all their vertices.</summary>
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
