/*
 * Holds a set of named colours that can be set only while the palette is being constructed, and a
 * manager that hands out the one palette it was given.
 */
namespace Vantor.Foundation;

/// <summary>The colours that cards, ranks, rewards and the battle's pages share.</summary>
public sealed class VantorColorPalette : IAsset
{
    public MobileColorPalette Mobile { get; init; } = new();

    public sealed record MobileColorPalette
    {
        public Color WhiteColor { get; init; }
        public Color RedColor { get; init; }
        public Color GreyColor { get; init; }
        public Color BlackColor { get; init; }
        public Color OpponentColor { get; init; }
        public Color OpponentColorGradientDark { get; init; }
        public Color OpponentColorGradientLight { get; init; }
        /// <summary>
        /// Byte channels scaled to the range 0 to 1, so 195 becomes about 0.765. The f suffix
        /// matters: integer division would give 0.
        /// </summary>
        public Color OpponentTextColor { get; init; } = new(195 / 255f, 33 / 255f, 70 / 255f, 1);
        public Color NeutralTextColor { get; init; } = Color.White;
        public Color PositiveTextColor { get; init; } = new(0.08f, 0.78f, 0.61f, 1);
        public Color NegativeTextColor { get; init; } = new(0.9f, 0.14f, 0.28f, 1);
    }
}

/// <summary>Names the palette in use.</summary>
public sealed class ColorPaletteManager(VantorColorPalette activeColorPalette) : IAsset
{
    /// <summary>
    /// There is no setter, so switching palettes takes a new manager.
    /// </summary>
    public VantorColorPalette ActiveColorPalette => activeColorPalette;
}
