using System.Numerics;
using Vantor.Engine;

namespace Vantor.Look;

/// <summary>Everything that can be set: switches, segments, tabs, sliders, lists and fields.</summary>
public static class Controls
{
    private static readonly StateColors _clear = StateColors.All(Palette.Hover.WithAlpha(0));
    private static readonly StateColors _quiet = _clear with { Highlighted = Palette.QuietHover, Pressed = Palette.QuietPressed };
    private static readonly StateColors _text = StateColors.All(Palette.Text) with { Disabled = Palette.Disabled };
    private static readonly StateColors _surface = new(
        Palette.Control, Palette.Hover, Palette.Tint, Palette.Control, Palette.Panel);
    private static readonly StateColors _go = new(
        Palette.Go, Palette.GoHover, Palette.GoPressed, Palette.Go, Palette.Text3.WithAlpha(0.45f));

    /// <summary>Off and On in one pill.</summary>
    public static Toggle Switch(this Piece parent, bool isOn = false)
    {
        var pill = parent.Picture(Color.White, radius: 18).Height(36).AsRow(padding: 3).Named("Switch");
        var (off, offText) = Half(pill, "Off");
        var (on, onText) = Half(pill, "On");
        return pill.Object.Add<Toggle>(toggle =>
        {
            var idle = StateColors.All(Palette.Text3) with { Disabled = Palette.Text3.WithAlpha(0.45f) };
            toggle.Target = pill;
            toggle.Colors = StateColors.All(Palette.Tint) with { Highlighted = Palette.Control, Disabled = Palette.Tint.WithAlpha(0.45f) };
            toggle.SetColors(off, whenOff: StateColors.All(Palette.Hover) with { Disabled = Palette.Hover.WithAlpha(0.45f) }, whenOn: _clear);
            toggle.SetColors(offText, whenOff: StateColors.All(Palette.Text) with { Disabled = Palette.Disabled }, whenOn: idle);
            toggle.SetColors(on, whenOff: _clear, whenOn: _go);
            toggle.SetColors(onText, whenOff: idle, whenOn: StateColors.All(Palette.Ink));
            toggle.SetSilently(isOn);
        });

        static (Picture Surface, Label Text) Half(Picture pill, string text)
        {
            var surface = pill.Picture(Color.White, radius: 15).Size(50, 30).Named(text);
            surface.TakesPointer = false;
            return (surface, surface.Label(text, Styles.CaptionStrong.In(Color.White)).Centre());
        }
    }

    /// <summary>A few choices side by side in one panel.</summary>
    public static ToggleGroup Segments(this Piece parent, params ReadOnlySpan<string> choices)
    {
        var panel = parent.Picture(Palette.Panel, radius: 12).Height(48).AsRow(gap: 4, padding: 4).Named("Segments");
        panel.Get<Row>()!.Align = Alignment.Stretch;
        var group = panel.Object.Add<ToggleGroup>();
        foreach (var choice in choices) group.Segment(choice);
        group.Index = 0;
        return group;
    }

    public static Toggle Segment(this ToggleGroup group, string text)
    {
        var surface = group.Picture(Color.White, radius: 8).Grow().AsRow(gap: 8, padding: (8, 0), gather: Alignment.Center).Named(text);
        var label = surface.Label(text, Styles.Control.In(Color.White));
        return surface.Object.Add<Toggle>(toggle =>
        {
            toggle.Target = surface;
            toggle.SetColors(surface,
                whenOff: _clear with { Highlighted = Palette.Hover.WithAlpha(0.6f), Pressed = Palette.QuietPressed },
                whenOn: StateColors.All(Color.White) with { Pressed = Palette.Text2, Disabled = Palette.Hover });
            toggle.SetColors(label, whenOff: _text, whenOn: StateColors.All(Palette.Ink) with { Disabled = Palette.Text3 });
            toggle.Group = group;
        });
    }

    /// <summary>The parts of a page, by name; a dot marks the one that is open.</summary>
    public static ToggleGroup Tabs(this Piece parent, params ReadOnlySpan<string> names)
    {
        var group = parent.Row().Named("Tabs").Object.Add<ToggleGroup>();
        foreach (var name in names) group.Tab(name);
        group.Object.Add<ShoulderSwitch>();
        group.Index = 0;
        return group;
    }

    public static Toggle Tab(this ToggleGroup group, string name)
    {
        var surface = group.Picture(Color.White, radius: 8).Height(48).AsRow(padding: (20, 0), gather: Alignment.Center).Named(name);
        var label = surface.Label(name, Styles.Control.In(Color.White));
        var dot = surface.Dot().Floating().Bottom(2);
        return surface.Object.Add<Toggle>(toggle =>
        {
            toggle.Target = surface;
            toggle.Colors = _quiet;
            toggle.SetColors(label,
                whenOff: new StateColors(Palette.Text2, Palette.Text, Palette.Text3, Palette.Text, Palette.Disabled), whenOn: _text);
            toggle.ShowWhen(true, dot.Object);
            toggle.Group = group;
        });
    }

    /// <summary>One of a list, of which one is chosen.</summary>
    public static Toggle ListRow(this ToggleGroup group, string text, float height = 40)
    {
        var row = group.ListRow(height).Named(text);
        row.AlsoTint(row.Label(text, Styles.Control.In(Color.White)).Grow(), _text);
        row.ChosenDot();
        return row;
    }

    /// <summary>A row to be filled. What it holds stands side by side.</summary>
    public static Toggle ListRow(this ToggleGroup group, float height)
    {
        var surface = group.Picture(Color.White, radius: 8).Height(height).AsRow(gap: 12, padding: (12, 0));
        return surface.Object.Add<Toggle>(toggle =>
        {
            toggle.Target = surface;
            toggle.SetColors(surface,
                whenOff: _quiet with { Pressed = Palette.Tint },
                whenOn: StateColors.All(Palette.Control) with { Pressed = Palette.Tint, Disabled = Palette.Panel });
            toggle.Group = group;
        });
    }

    /// <summary>The dot at the end of the row that is chosen.</summary>
    public static Picture ChosenDot(this Toggle row)
    {
        var dot = row.Dot();
        row.ShowWhen(true, dot.Object);
        return dot;
    }

    public static Toggle TickBox(this Piece parent, bool isOn = false)
    {
        var box = parent.Picture(Color.White, radius: 8).Size(28, 28).Named("Tick box");
        box.FrameColor = Palette.Hover;
        var tick = box.Picture(Icons.Check, 20).Centre();
        return box.Object.Add<Toggle>(toggle =>
        {
            toggle.Target = box;
            toggle.SetColors(box,
                whenOff: StateColors.All(Palette.Tint) with { Highlighted = Palette.Control, Disabled = Palette.Panel },
                whenOn: _go with { Disabled = Palette.Control });
            toggle.AlsoTint(tick, StateColors.All(Palette.Ink) with { Disabled = Palette.Disabled });
            toggle.ShowWhen(true, tick.Object);
            toggle.SetSilently(isOn);
        });
    }

    public static Slider Slider(this Piece parent, float min, float max, float value, bool wholeNumbers = false)
    {
        var area = parent.Picture(Color.Clear, radius: 8).Size(248, 24).Named("Slider");
        var track = area.Picture(Palette.Hover, radius: 2).Left().FillWidth().Height(4).Named("Track");
        var fill = area.Picture(Color.White, radius: 2).Left().FillWidth().Height(4).Named("Fill");
        var handle = area.Child("Handle").Centre().Size(20, 20);
        var halo = handle.Picture(Color.White, radius: 18).Centre().Size(36, 36).Named("Halo");
        var knob = handle.Picture(Color.White, radius: 10).Fill().Named("Knob");
        track.TakesPointer = fill.TakesPointer = knob.TakesPointer = halo.TakesPointer = false;
        return area.Object.Add<Slider>(slider =>
        {
            slider.Target = halo;
            slider.Colors = StateColors.All(Color.White.WithAlpha(0)) with
            {
                Highlighted = Color.White.WithAlpha(0.16f),
                Pressed = Palette.Go.WithAlpha(0.34f),
            };
            slider.AlsoTint(fill, StateColors.All(Palette.Go) with { Disabled = Palette.Text3.WithAlpha(0.45f) });
            slider.AlsoTint(track, StateColors.All(Color.White) with { Disabled = Color.White.WithAlpha(0.45f) });
            slider.AlsoTint(knob, StateColors.All(Color.White) with { Disabled = Color.Lerp(Palette.Page, Color.White, 0.45f) });
            slider.RingMargin = (10, 3);
            (slider.Min, slider.Max, slider.WholeNumbers) = (min, max, wholeNumbers);
            (slider.Fill, slider.Handle) = (fill.Rect, handle);
            slider.SetSilently(value);
        });
    }

    /// <summary>
    /// A window onto a list or page that is longer than it, with a slim bar at its right edge. What scrolls is the piece
    /// made in it, such as a column.
    /// </summary>
    public static ScrollView ScrollView(this Piece parent)
    {
        var view = parent.Picture(Color.Clear).Named("Scroll view");
        view.Rect.Clips = true;
        var bar = view.Picture(Color.Clear).Floating().Right().Width(10).FillHeight().Named("Scroll bar");
        var handle = bar.Child("Handle").Fill();
        var grip = handle.Picture(Color.White, radius: 2).Right(2).Width(4).FillHeight(2, 2);
        grip.TakesPointer = false;
        return view.Object.Add<ScrollView>(made => made.VerticalBar = bar.Object.Add<ScrollBar>(scroll =>
        {
            (scroll.Target, scroll.Handle, scroll.Navigation) = (grip, handle, Navigation.None);
            scroll.Colors = new StateColors(Palette.Control, Palette.Hover, Palette.Hover, Palette.Control, Palette.Panel);
        }));
    }

    /// <summary>How far something has come. Set the answered picture's fill amount.</summary>
    public static Picture ProgressBar(this Piece parent, float share = 0)
    {
        var track = parent.Picture(Palette.Control, radius: 4).Height(8).Named("Progress");
        var bar = track.Picture(Palette.Go, radius: 4).Fill();
        bar.IsFilled = true;
        bar.FillAmount = share;
        return bar;
    }

    public static TextField TextField(this Piece parent, string text = "", string placeholder = "") =>
        Field(parent, text, placeholder, TextAlign.Left);

    /// <summary>The small field beside a slider.</summary>
    public static TextField NumberField(this Piece parent, string text = "")
    {
        var field = Field(parent, text, "", TextAlign.Center).Size(72, 36);
        field.Accepts = TextKind.Number;
        return field;
    }

    /// <summary>A few colours to choose from at once, and a field for any other.</summary>
    public static ColorPicker Colors(this Piece parent, string name, params ReadOnlySpan<Color> colors)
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
            var disc = row.Picture(color, radius: 16).Size(32, 32).Named("#" + color.ToHex());
            var mark = disc.Picture(Color.Clear, radius: 22).Fill((-6, -6)).Named("Chosen");
            (mark.Frame, mark.FrameColor, mark.TakesPointer) = (3, Color.White, false);
            var button = disc.Object.Add<Button>(made => (made.Transition, made.RingMargin) = (Transition.None, 8));
            picker.AddSwatch(button, color, mark.Object);
        }
        var mixer = Mixer(panel, picker);
        open.Clicked.Bind(mixer, static mixer => mixer.Object.SetActive(true));
        return picker;
    }

    /// <summary>Every colour there is, in a window that opens beside the colours to choose from.</summary>
    private static Picture Mixer(Piece colors, ColorPicker picker)
    {
        var mixer = colors.Picture(Palette.Control, radius: 12).Floating().TopLeft(-336, -88).Size(320, 232).Named("Mixer");
        (mixer.Shadow, mixer.Rect.IsOnTop, mixer.Rect.IsModal) = (32, true, true);
        var outside = mixer.Outside();
        outside.Clicked.Bind(mixer, static mixer => mixer.Object.SetActive(false));
        mixer.Object.Add<CancelClick>(cancel => cancel.Button = outside);
        Area("Shades", 16, 160, showsHues: false);
        Area("Hues", 192, 24, showsHues: true);
        return mixer.Hidden();

        void Area(string name, float top, float height, bool showsHues)
        {
            var area = mixer.Make<ColorArea>(name, made => made.Belong(picker, showsHues)).At(16, top, 288, height);
            area.Object.Add<ColorAreaKeys>(keys => keys.Transition = Transition.None);
        }
    }

    /// <summary>Takes every click beside an open list or window.</summary>
    private static Button Outside(this Piece list)
    {
        var outside = list.Picture(Color.Clear).Centre().Size(8000, 8000).Named("Outside");
        return outside.Object.Add<Button>(button => (button.Transition, button.Navigation) = (Transition.None, Navigation.None));
    }

    public static Dropdown Dropdown(this Piece parent, params ReadOnlySpan<string> options)
    {
        var surface = parent.Picture(Color.White, radius: 8).Size(240, 40).AsRow(gap: 8, padding: (16, 0, 10, 0)).Named("Dropdown");
        var caption = surface.Label("", Styles.Value.In(Color.White)).Grow();
        caption.Cuts = true;
        var arrow = surface.Picture(Icons.Down, 20);
        arrow.Rect.Pivot = new Vector2(0.5f);
        var list = List(surface);
        var all = new List<DropdownOption>();
        foreach (var option in options) all.Add(new DropdownOption(option));
        return surface.Object.Add<Dropdown>(dropdown =>
        {
            dropdown.Target = surface;
            dropdown.Colors = _surface;
            dropdown.AlsoTint(caption, _text);
            dropdown.AlsoTint(arrow, _text);
            (dropdown.Caption, dropdown.Arrow, dropdown.Template, dropdown.Options) = (caption, arrow, list.Rect, all);
        });
    }

    /// <summary>A label at the left of a setting's row; what is added next stands at its right.</summary>
    public static Row SettingRow(this Piece parent, string name)
    {
        var row = parent.Row(gap: 20).Height(60).Named(name);
        row.Line().Floating().Bottom().FillWidth();
        row.Label(name, Styles.Body).Named("Title").Grow();
        return row;
    }

    private static TextField Field(Piece parent, string text, string placeholder, TextAlign align)
    {
        var surface = parent.Picture(Color.White, radius: 8).Size(240, 40).Named("Text field");
        var hover = surface.Picture(Color.Clear, radius: 8).Fill().Named("Edge");
        (hover.Frame, hover.FrameColor, hover.TakesPointer) = (1, Color.White, false);
        var edge = surface.Picture(Color.Clear, radius: 8).Fill().Named("Writing edge").Hidden();
        (edge.Frame, edge.FrameColor, edge.TakesPointer) = (2, Palette.Go, false);
        var window = surface.Child("Window").Fill((12, 0, 10, 0));
        window.Clips = true;
        var line = window.Child("Line").Fill();
        var marks = line.Make<TextMarks>("Caret", made =>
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
            (field.Label, field.Placeholder, field.Marks, field.Line, field.WritingFrame) = (label, hint, marks, line, edge);
            field.SetSilently(text);
        });
    }

    /// <summary>What a dropdown's open list is copied from.</summary>
    private static Picture List(Piece dropdown)
    {
        var list = dropdown.Picture(Palette.Control, radius: 8).Floating().Named("Template");
        (list.Shadow, list.Rect.IsOnTop, list.Rect.IsModal) = (32, true, true);
        list.Outside();

        var view = list.Make<ScrollView>("View").Fill();
        view.Rect.Clips = true;
        var content = view.Column(padding: 4).Named("Content");
        var entry = content.Picture(Color.White, radius: 6).Height(40).AsRow(gap: 8, padding: (12, 0)).Named("Entry");
        var dot = entry.Dot();
        dot.Floating().Right(12);
        entry.Picture(Color.Clear).Size(20, 20).Named("Image").Hidden();
        var label = entry.Label("", Styles.Value).Grow();
        label.Cuts = true;
        entry.Object.Add<Button>(button =>
        {
            button.Target = entry;
            button.Colors = _clear with { Highlighted = Palette.Hover, Pressed = Palette.Tint, Selected = Palette.Hover };
        });
        return list.Hidden();
    }
}
