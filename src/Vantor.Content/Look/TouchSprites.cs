/*
 * Builds the sprites of the on-screen controls from line drawings and shared icons. Each field
 * hands its recipe to an Asset as a lambda, and On wraps an icon in an Inset, which draws it
 * smaller round the control's centre. The backing disc is a sprite of its own, so the icons carry
 * none.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Look;

/// <summary>What touch controls are drawn with: thin enough to see the targets behind them.</summary>
public static class TouchSprites
{
    public static readonly Asset<Sprite> Frame = new(() => new Frame());
    public static readonly Asset<Sprite> Stick = new(() => new LineDrawing(24).Dot(12, 12, 11, Color.White.WithAlpha(0.6f)));
    public static readonly Asset<Sprite> Fire = On(Icons.Clicking, 0.5f);
    public static readonly Asset<Sprite> Aim = On(new(() => new LineDrawing(24)
        .Lines("M12 1.5v3M12 19.5v3M1.5 12h3M19.5 12h3").Circle(12, 12, 5).Dot(12, 12, 1.3f)));
    public static readonly Asset<Sprite> Reload = On(Icons.Restart);
    public static readonly Asset<Sprite> Jump = On(Icon("M6 12l6-6 6 6M6 18.5l6-6 6 6"));
    public static readonly Asset<Sprite> Crouch = On(Icon("M6 5.5l6 6 6-6M6 12l6 6 6-6"));
    public static readonly Asset<Sprite> Sprint = On(Icon("M5.5 6l6 6-6 6M12 6l6 6-6 6"));
    public static readonly Asset<Sprite> NextWeapon = On(Icons.Weapon);
    public static readonly Asset<Sprite> Pause = On(Icons.Pause);

    private static Asset<Sprite> Icon(string lines) => new(() => new LineDrawing(24).Lines(lines));

    private static Asset<Sprite> On(Asset<Sprite> icon, float share = 0.4f) => new(() => new Inset(icon, share));
}

/// <summary>A faint disc with a fine rim, which stays as fine on large controls.</summary>
internal sealed class Frame : Sprite
{
    public override Vector2 Size => new(100);

    public override void Draw(Painter painter, Rect area, Color color)
    {
        // Only the width counts, so an area that is not square still gets a circle.
        var radius = area.Width / 2;
        painter.Circle(area.Center, radius, Palette.Page.WithAlpha(0.5f * color.A));
        // The line is 3 thick and centred 1.5 inside the edge, so its outer side meets the disc's
        // at any size.
        painter.Arc(area.Center, radius - 1.5f, 0, 360, color, 3);
    }
}

/// <summary>An icon in the middle of a control.</summary>
internal sealed class Inset(Sprite icon, float share) : Sprite
{
    /// <summary>
    /// Dividing by the share leaves the icon its own size: 24 at a share of 0.4 asks for 60, and
    /// Draw then gives the icon 24 again, 18 in from the edge.
    /// </summary>
    public override Vector2 Size => icon.Size / share;

    public override void Draw(Painter painter, Rect area, Color color) =>
        icon.Draw(painter, new Rect(area.Center - area.Size * share / 2, area.Size * share), color);
}
