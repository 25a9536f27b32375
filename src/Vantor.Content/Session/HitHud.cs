using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Session;
using Vantor.Targets;

namespace Vantor.Content.Session;

/// <summary>What hits leave round the crosshair for a moment: the mark of one's own, and where one was hit from.</summary>
internal static class HitHud
{
    private const float DirectionDistance = 150;

    public static readonly Asset<Sprite> Mark = new(() => new LineDrawing(48)
        .Lines("M9 9L1 1M39 9L47 1M9 39L1 47M39 39L47 47", 5, Palette.Page.WithAlpha(0.75f))
        .Lines("M9 9L1 1M39 9L47 1M9 39L1 47M39 39L47 47", 3));

    /// <summary>A piece of a circle round the crosshair; this one points up.</summary>
    private static readonly Asset<Sprite> _direction = new(() => new LineDrawing(96)
        .Lines($"M4 51A{DirectionDistance} {DirectionDistance} 0 0 1 92 51", 8, Palette.Page.WithAlpha(0.5f))
        .Lines($"M4 51A{DirectionDistance} {DirectionDistance} 0 0 1 92 51", 5));

    public static void Add(Canvas hud)
    {
        var area = hud.Child("Hits");
        var mark = area.Image(Mark, 48).Centre().Named("Mark");
        var directions = area.Child("Directions");
        area.HudElement(UIElementID.HitMarker, switched: [mark.Object, directions.Object]);
        area.Object.Add<HitMarkerUI>(marker =>
        {
            marker._image = mark;
            marker._critColor = Palette.Go;
        });
        area.Object.Add<HitIndicatorUI>(indicator => indicator.hitIndicators =
        [
            // In the order of the directions: left, right, top, bottom, then the corners between them.
            AddDirection(directions, 180), AddDirection(directions, 0), AddDirection(directions, 90), AddDirection(directions, 270),
            AddDirection(directions, 135), AddDirection(directions, 225), AddDirection(directions, 315), AddDirection(directions, 45),
        ]);
    }

    /// <param name="angle">From the right, against the clock.</param>
    private static ImageFlasher AddDirection(Widget parent, float angle)
    {
        var (up, right) = MathF.SinCos(angle * MathF.PI / 180);
        var arc = parent.Image(_direction, 96, Palette.Loss).Centre(right * DirectionDistance, -up * DirectionDistance).Named($"From {angle}°");
        arc.Transform.LocalEulerAngles = new(0, 0, angle - 90);
        return arc.Object.Add<ImageFlasher>();
    }
}
