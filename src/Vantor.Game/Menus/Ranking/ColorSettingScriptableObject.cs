namespace Vantor.Menus;

/// <summary>The colours of the two sides of a battle, and of what they gain and lose.</summary>
public sealed class ColorSettingScriptableObject : IAsset
{
    public Color PlayerColor { get; init; } = new(0.1803922f, 0.5019608f, 1, 1);
    public Color OpponentColor { get; init; } = new(0.7647059f, 0.1294118f, 0.2745098f, 1);
    public Color NeutralColor { get; init; } = Color.White;
    public Color PositiveColor { get; init; } = new(0.08f, 0.78f, 0.61f, 1);
    public Color NegativeColor { get; init; } = new(0.9f, 0.14f, 0.28f, 1);

    /// <summary>Gives images the player's colour; each keeps its alpha.</summary>
    public void PaintAsPlayer(Graphic[] images)
    {
        foreach (var image in images) image.Color = PlayerColor.WithAlpha(image.Color.A);
    }
}
