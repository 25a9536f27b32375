using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Look;

/// <summary>The rank ring: of six segments, one is lit for each bracket reached, and up to three dots tell the step.</summary>
internal sealed class RankSprite(int bracket, int step) : Sprite
{
    private const int Segments = 6;
    private const float Turn = 360f / Segments, Gap = 12;

    public override Vector2 Size => new(40);

    public override void Draw(Painter painter, Rect area, Color color)
    {
        var size = area.Width;
        for (var i = 0; i < Segments; i++)
            painter.Arc(area.Center, size * 0.45f, i * Turn + Gap / 2, Turn - Gap, i < bracket ? color : Palette.Unlit * color, size * 0.1f);
        for (var i = 0; i < step; i++) painter.Circle(area.Center + new Vector2((i - (step - 1) / 2f) * size * 0.17f, 0), size * 0.062f, color);
    }
}
