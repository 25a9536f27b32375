using Vantor.Engine;
using Vantor.UI;

namespace Vantor.Content.Look;

/// <summary>Everything that can be set: switches, segments, tabs, sliders, lists and fields.</summary>
public static partial class Controls
{
    private static readonly StateColors _clear = StateColors.All(Palette.Hover.WithAlpha(0));
    private static readonly StateColors _text = StateColors.All(Palette.Text) with { Disabled = Palette.Disabled };
    private static readonly StateColors _go = new(
        Palette.Go, Palette.GoHover, Palette.GoPressed, Palette.Go, Palette.Hover);

    public static Slider Slider(this Widget parent, float min, float max, float value, bool wholeNumbers = false)
    {
        var area = parent.Image(Color.Clear, radius: 8).Size(248, 24).Named("Slider");
        var track = area.Image(Palette.Hover, radius: 2).Left().FillWidth().Height(4).Named("Track");
        var fill = area.Image(Color.White, radius: 2).Left().FillWidth().Height(4).Named("Fill");
        var handle = area.Child("Handle").Centre().Size(20, 20);
        var halo = handle.Image(Color.White, radius: 18).Centre().Size(36, 36).Named("Halo");
        var knob = handle.Image(Color.White, radius: 10).Fill().Named("Knob");
        track.TakesPointer = fill.TakesPointer = knob.TakesPointer = halo.TakesPointer = false;
        return area.Object.Add<Slider>(slider =>
        {
            slider.Target = halo;
            slider.Colors = StateColors.All(Color.White.WithAlpha(0)) with
            {
                Highlighted = Color.White.WithAlpha(0.16f),
                Pressed = Palette.Go.WithAlpha(0.34f),
                Selected = Palette.Go.WithAlpha(0.34f),
            };
            slider.AlsoTint(fill, StateColors.All(Palette.Go) with { Disabled = Palette.Hover });
            slider.AlsoTint(track, StateColors.All(Color.White) with { Disabled = Color.White.WithAlpha(0.45f) });
            slider.AlsoTint(knob, StateColors.All(Color.White) with { Disabled = Palette.Disabled });
            slider.RingMargin = (14, 6);
            (slider.Min, slider.Max, slider.WholeNumbers) = (min, max, wholeNumbers);
            (slider.Fill, slider.Handle) = (fill.Rect, handle);
            slider.SetSilently(value);
        });
    }

    /// <summary>
    /// A window onto a list or page that is longer than it, with a slim bar at its right edge. What scrolls is the widget
    /// made in it, such as a column; it follows the focus through those of its children that are controls.
    /// </summary>
    public static ScrollView ScrollView(this Widget parent)
    {
        var view = parent.Image(Color.Clear).Named("Scroll view");
        view.Rect.Clips = true;
        var bar = view.Image(Color.Clear).Floating().Right().Width(10).FillHeight().Named("Scroll bar");
        var handle = bar.Child("Handle").Fill();
        var grip = handle.Image(Color.White, radius: 2).Right(2).Width(4).FillHeight(2, 2);
        grip.TakesPointer = false;
        var scrolled = view.Object.Add<ScrollView>(made => made.VerticalBar = bar.Object.Add<ScrollBar>(scroll =>
        {
            (scroll.Target, scroll.Handle, scroll.Navigation) = (grip, handle, Navigation.None);
            scroll.Colors = new StateColors(Palette.Control, Palette.Hover, Palette.Hover, Palette.Control, Palette.Panel);
        }));
        view.Object.Add<ControllerUIEventScrollFollow>(follow => follow._invertOffset = true);
        return scrolled;
    }

    /// <summary>How far something has come. Set the answered image's fill amount.</summary>
    public static Image ProgressBar(this Widget parent, float share = 0)
    {
        var track = parent.Image(Palette.Control, radius: 4).Height(8).Named("Progress");
        var bar = track.Image(Palette.Go, radius: 4).Fill();
        bar.IsFilled = true;
        bar.FillAmount = share;
        return bar;
    }

    public static TextField TextField(this Widget parent, string text = "", string placeholder = "") =>
        Field(parent, text, placeholder, TextAlign.Left);

    /// <summary>The small field beside a slider.</summary>
    public static TextField NumberField(this Widget parent, string text = "")
    {
        var field = Field(parent, text, "", TextAlign.Center).Size(72, 36);
        field.Accepts = TextKind.Number;
        return field;
    }

    /// <summary>Takes every click beside an open list or window.</summary>
    private static Button Outside(this Widget list)
    {
        var outside = list.Image(Color.Clear).Centre().Size(8000, 8000).Named("Outside");
        return outside.Object.Add<Button>(button => (button.Transition, button.Navigation) = (Transition.None, Navigation.None));
    }

    /// <summary>A label at the left of a setting's row; what is added next stands at its right.</summary>
    /// <remarks>The row is a control that is off and that the focus passes over; <see cref="AsStop"/> lets it rest there.</remarks>
    public static Row SettingRow(this Widget parent, string name)
    {
        var row = parent.Row(gap: 20).Height(60).Named(name);
        row.Line().Floating().Bottom().FillWidth().TakesPointer = false;
        row.Label(name, Styles.Body).Named("Title").Grow();
        row.Object.Add<Button>(stop => (stop.Transition, stop.Navigation, stop.Interactable, stop.RingMargin) = (Transition.None, Navigation.None, false, (8, -5)));
        return row;
    }

    /// <summary>Lets keys and gamepad stop at a setting's row as a whole.</summary>
    public static Button AsStop(this Row row)
    {
        var stop = row.Get<Button>()!;
        (stop.Navigation, stop.Interactable) = (Navigation.Automatic, true);
        return stop;
    }

    private static TextField Field(Widget parent, string text, string placeholder, TextAlign align)
    {
        var surface = parent.Image(Color.White, radius: 8).Size(240, 40).Named("Text field");
        var hover = surface.Image(Color.Clear, radius: 8).Fill().Named("Edge");
        (hover.Frame, hover.FrameColor, hover.TakesPointer) = (1, Color.White, false);
        var edge = surface.Image(Color.Clear, radius: 8).Fill().Named("Writing edge").Hidden();
        (edge.Frame, edge.FrameColor, edge.TakesPointer) = (2, Palette.Go, false);
        var window = surface.Child("Window").Fill((12, 0, 10, 0));
        window.Clips = true;
        var line = window.Child("Line").Fill();
        var marks = line.Make<TextCaret>("Caret", made =>
        {
            made.TakesPointer = false;
            made.SelectionColor = Palette.Hover;
        }).Fill();
        var hint = line.Label(placeholder, Styles.Value.In(Palette.Disabled)).Fill().Named("Placeholder");
        var label = line.Label("", Styles.Value.In(Color.White)).Fill().Named("Text");
        label.Wraps = hint.Wraps = false;
        label.Align = hint.Align = align;
        return surface.Object.Add<TextField>(field =>
        {
            field.Target = surface;
            field.Colors = StateColors.All(Palette.Tint) with { Disabled = Palette.Panel };
            field.AlsoTint(hover, _clear with { Highlighted = Palette.Hover });
            field.AlsoTint(label, _text);
            (field.Label, field.Placeholder, field.Marks, field.Line, field.EditingFrame) = (label, hint, marks, line, edge);
            field.SetSilently(text);
        });
    }
}
