/*
 * Builds the gauges of a charging weapon and hands them to one ChargeIndicator, which moves them.
 * There are three forms, each under a parent of its own that can be switched separately: straight
 * bars, a circle and four corners that spread, with a counter in numbers beside them. Bars are
 * made by Track and Bar, curved gauges by Quarter and Arc; in both, an unlit ground is made first
 * and the coloured fills are laid into it.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>The gauges of a weapon that charges: white for the charge, red for too much of it, orange for heat.</summary>
internal static class ChargeHud
{
    private const float RingSize = 128, CornerSize = 48;

    private static readonly Asset<Sprite> _ring = new(() => new LineDrawing(RingSize).Circle(RingSize / 2, RingSize / 2, RingSize / 2 - 3, 4));
    private static readonly Asset<Sprite> _corner = new(() => new LineDrawing(CornerSize).Circle(CornerSize / 2, CornerSize / 2, CornerSize / 2 - 2, 3));

    /// <summary>Adds them round the middle of the widget.</summary>
    public static ChargeIndicator ChargeGauges(this Widget parent)
    {
        var area = parent.Child("Charge");
        return area.Object.Add<ChargeIndicator>(gauges =>
        {
            AddBars(area.Child("Bars"), gauges);
            AddCircle(area.Child("Circle"), gauges);
            var spread = area.Child("Spread");
            gauges._spreadParent = spread.Object;
            // Direction and turn have to agree. An unturned quarter lies at the top right, which
            // is (1, 1) with 0; 90 against the clock brings it to the top left, (-1, 1), then 180
            // to the bottom left and 270 to the bottom right.
            gauges._corners = [AddCorner(spread, new(-1, 1), 90), AddCorner(spread, new(1, 1), 0), AddCorner(spread, new(-1, -1), 180), AddCorner(spread, new(1, -1), 270)];
            var counter = area.Row(gap: 12).Centre(0, 124).Named("Counter");
            gauges._counterParent = counter.Object;
            (gauges._chargeText, gauges._overChargeText) = (counter.Label("", Styles.Control), counter.Label("", Styles.Control.In(Palette.Loss)));
        });
    }

    /// <summary>
    /// Charge and overcharge lie on the same track, one over the other.
    /// </summary>
    private static void AddBars(Widget bars, ChargeIndicator gauges)
    {
        var main = Track(bars, 0, 160);
        (gauges._barParent, gauges._chargeBar, gauges._overChargeBar) = (bars.Object, Bar(main, Color.White), Bar(main, Palette.Loss));
        // The heat tracks reach from 108 − 20 = 88 to 128 on either side; the main one ends at 80,
        // so a gap of 8 remains.
        var (left, right) = (Track(bars, -108, 40), Track(bars, 108, 40));
        (gauges._heatLeft, gauges._heatBarLeft, gauges._heatRight, gauges._heatBarRight) = (left.Object, Bar(left, Color.White), right.Object, Bar(right, Color.White));
    }

    private static void AddCircle(Widget circle, ChargeIndicator gauges)
    {
        // Turning by -45 moves the quarter from the top right to the middle of the right side, for
        // the charge; 135 brings it to the left side, for the heat.
        var (charge, heat) = (Quarter(circle, _ring, RingSize, -45), Quarter(circle, _ring, RingSize, 135));
        gauges._circleParent = circle.Object;
        (gauges._chargecircle, gauges._overChargecircle) = (Arc(charge, _ring, Color.White), Arc(charge, _ring, Palette.Loss));
        gauges._chargeHeatcircle = Arc(heat, _ring, Palette.Target);
    }

    private static ChargeIndicator.Corner AddCorner(Widget spread, Vector2 direction, float turn)
    {
        var corner = Quarter(spread, _corner, CornerSize, turn);
        return new(corner, Arc(corner, _corner, Color.White), Arc(corner, _corner, Palette.Loss), direction);
    }

    private static Image Track(Widget parent, float right, float width)
    {
        var track = parent.Image(Palette.Unlit, radius: 2).Centre(right, 100).Size(width, 4);
        track.TakesPointer = false;
        return track;
    }

    private static ProgressBar Bar(Widget track, Color color)
    {
        var fill = track.Image(color, radius: 2).Fill();
        fill.TakesPointer = false;
        // Both ends of the gradient are the same colour, so the bar keeps it whatever its value.
        return fill.Object.Add<ProgressBar>(bar => (bar._image, bar._colorGradient) = (fill, Gradient.Between(color, color)));
    }

    /// <summary>An unlit quarter of a ring, from the top to the right before it is turned against the clock.</summary>
    private static LayoutRect Quarter(Widget parent, Sprite ring, float size, float turn)
    {
        var quarter = parent.Child("Quarter").Centre().Size(size, size);
        // The turn is on the parent, so arcs added to this quarter later are turned with it and
        // cover the same stretch.
        quarter.Transform.LocalEulerAngles = new(0, 0, turn);
        // Values count on the whole ring, filled from the top: 0.25 covers exactly this quarter,
        // and 1 would draw the full circle.
        Arc(quarter, ring, Palette.Unlit)._currentValue = 0.25f;
        return quarter;
    }

    private static ProgressBar Arc(Widget quarter, Sprite ring, Color color)
    {
        var arc = quarter.Image(ring).Fill();
        return arc.Object.Add<ProgressBar>(bar =>
            (bar._image, bar._fillMethod, bar.Origin360, bar._colorGradient) = (arc, FillMethod.Radial360, Origin360.Top, Gradient.Between(color, color)));
    }
}
