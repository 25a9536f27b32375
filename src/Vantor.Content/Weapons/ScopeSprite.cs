using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;

namespace Vantor.Content.Weapons;

/// <summary>The view through a strong scope: a round field with thin lines, and darkness round it.</summary>
internal sealed class ScopeSprite(bool hasReticle) : Sprite
{
    private const float Field = 0.46f; // radius, in heights of the window
    private const float MarkEvery = 0.055f;
    private const float Darkness = 3000; // reaches beyond the corners of any window

    private static readonly Color _dark = Color.Parse("#05060C");

    public override Vector2 Size => Canvas.DesignSize;

    public override void Draw(Painter painter, Rect area, Color color)
    {
        var (middle, radius) = (area.Center, area.Height * Field);
        painter.Arc(middle, radius + Darkness / 2, 0, 360, _dark * color, Darkness);
        painter.Arc(middle, radius - 6, 0, 360, _dark.WithAlpha(0.55f) * color, 12);
        painter.Arc(middle, radius - 16, 0, 360, _dark.WithAlpha(0.25f) * color, 8);
        if (hasReticle) DrawReticle(painter, middle, radius, color);
    }

    private static void DrawReticle(Painter painter, Vector2 middle, float radius, Color color)
    {
        var line = Palette.Ink.WithAlpha(0.85f) * color;
        foreach (var way in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
        {
            painter.Line(middle + way * 10, middle + way * radius, line, 1);
            painter.Line(middle + way * (radius * 0.5f), middle + way * radius, line, 3);
        }
        for (var mark = 1; mark <= 4; mark++)
        {
            var below = middle + new Vector2(0, radius * 2 * MarkEvery * mark);
            painter.Line(below - new Vector2(6, 0), below + new Vector2(6, 0), line, 1);
        }
        painter.Circle(middle, 3, line);
        painter.Circle(middle, 1.7f, color);
    }
}
