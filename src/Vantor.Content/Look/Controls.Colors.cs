/*
 * Builds a panel with a row of round swatches, a field for a colour's hex code and a button that
 * opens a hidden window for mixing. All of them share one ColorPicker on the panel's object:
 * Colors makes it first, registers each swatch with it, then passes it to Mixer, whose two areas
 * get the same picker. The caller receives that picker; the window is switched on and off rather
 * than rebuilt.
 */
using Vantor.Engine;
using Vantor.UI;

namespace Vantor.Content.Look;

// Choosing a colour.
public static partial class Controls
{
    /// <summary>A few colours to choose from at once, and a field for any other.</summary>
    public static ColorPicker Colors(this Widget parent, string name, params ReadOnlySpan<Color> colors)
    {
        var panel = parent.Panel().Height(144).AsColumn(gap: 24, padding: (24, 20)).Named(name);
        var head = panel.Row().Height(36);
        head.Label(name, Styles.Control).Grow();
        var open = head.IconButton("More colours", Icons.Edit, ButtonSize.Compact);
        var field = Field(head, "", "", TextAlign.Center).Size(104, 36);
        var row = panel.Row().Height(32);
        row.Gather = Alignment.Stretch;
        var picker = panel.Object.Add<ColorPicker>(made => made.HexField = field);
        foreach (var color in colors)
        {
            var disc = row.Image(color, radius: 16).Size(32, 32).Named("#" + color.ToHex());
            // Reaches 6 past the disc on each side: 32 + 6 + 6 = 44, so a radius of 22 keeps it
            // round.
            var mark = disc.Image(Color.Clear, radius: 22).Fill((-6, -6)).Named("Chosen");
            (mark.Frame, mark.FrameColor, mark.TakesPointer) = (3, Color.White, false);
            var button = disc.Object.Add<Button>(made => (made.Transition, made.RingMargin) = (Transition.None, 8));
            picker.AddSwatch(button, color, mark.Object);
        }
        var mixer = Mixer(panel, picker, open.Object.Add<EventSystemSelectionHelper>());
        open.Clicked.Bind(mixer, static mixer => mixer.Object.SetActive(true));
        return picker;
    }

    /// <summary>Every colour there is, in a window that opens beside the colours to choose from.</summary>
    private static Image Mixer(Widget colors, ColorPicker picker, EventSystemSelectionHelper opener)
    {
        // Stands left of the panel with a gap of 16, hence 320 + 16 = 336. The height is both
        // areas and their margins: 16 + 160 + 16 + 24 + 16 = 232.
        var mixer = colors.Image(Palette.Control, radius: 12).Floating().TopLeft(-336, -88).Size(320, 232).Named("Mixer").TakesFocus();
        (mixer.Shadow, mixer.Rect.IsOnTop, mixer.Rect.IsModal) = (32, true, true);
        var outside = mixer.Outside();
        outside.Clicked.Bind(mixer, static mixer => mixer.Object.SetActive(false));
        outside.Clicked.Bind(opener, static opener => opener.SelectSelf());
        // Cancelling works the same button as a click outside, so it too hides the window and
        // gives the focus back to the opener.
        mixer.Object.Add<CancelClick>(cancel => cancel.Button = outside);
        mixer.ColorArea(picker, PickerType.Main).At(16, 16, 288, 160).Named("Shades");
        mixer.ColorArea(picker, PickerType.H).At(16, 192, 288, 24).Named("Hues");
        return mixer.Hidden();
    }

    /// <summary>
    /// The main area moves its marker along both axes, (1, 1), the hue strip only sideways, (1, 0).
    /// The area fills its stop, which the caller must size.
    /// </summary>
    private static LayoutRect ColorArea(this Widget mixer, ColorPicker picker, PickerType type)
    {
        var stop = mixer.Child("Stop");
        stop.Make<ColorArea>("Area", made => made.Belong(picker, showsHues: type == PickerType.H)).Fill();
        // A dot beside the area with the focus turns teal while the arrows move its marker.
        var dot = stop.Dot(6, Color.White).Right(-14);
        // The dot is the button's target, so it stays clear until the stop is selected.
        var button = stop.Object.Add<Button>(made => (made.Target, made.Colors) = (dot, _clear with { Selected = Color.White }));
        var keys = stop.Object.Add<ControllerUIColorpicker>(made =>
        {
            (made._colorPickerWidget, made._pickerType, made._marker) = (picker, type, stop.Transform);
            (made._speed, made._selectedColor, made._axis) = (2.5f, Palette.Go, new(1, type == PickerType.Main ? 1 : 0));
        });
        button.Clicked.Bind(keys, static keys => keys.SelectSettings());
        return stop;
    }
}
