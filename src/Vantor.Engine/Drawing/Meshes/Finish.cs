namespace Vantor.Engine;

/// <summary>A per-vertex material: what a surface is made of.</summary>
/// <param name="Color">The albedo: its colour under white light.</param>
/// <param name="Gloss">0 matte to 1 polished.</param>
/// <param name="Tint">How much of the renderer's own colour it takes on.</param>
/// <param name="Glow">Emission: how much it shines by itself.</param>
/// <param name="Lines">Strength of the grid lines drawn on it.</param>
public readonly record struct Finish(Color Color, float Gloss = 0.3f, float Tint = 0, float Glow = 0, float Lines = 0)
{
    /// <summary>Plain white that takes the renderer's colour as it is.</summary>
    public static Finish Plain => new(Color.White, Tint: 1);
}
