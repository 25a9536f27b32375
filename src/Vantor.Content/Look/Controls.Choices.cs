/*
 * Builds the controls with which a player picks between options, as extension methods that put
 * surfaces, labels and icons under a parent and then add the component that reacts to input. Most
 * surfaces are made white and get their visible colour from StateColors, in toggles with one set
 * for off and one for on. Segments and list rows join a ToggleGroup, which keeps the choice to
 * one. A dropdown gets a hidden template from List, and a folding section leaves opening and
 * closing to its TabMenuComponenent.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.UI;

namespace Vantor.Content.Look;

// One of several: switches, segments, tabs, lists.
public static partial class Controls
{
    /// <summary>Off and On in one pill.</summary>
    public static Toggle Switch(this Widget parent, bool isOn = false)
    {
        // The padding of 3 on both sides leaves 36 - 6 = 30, the height of a half. The radii
        // follow from it: 18 and 15 are half of each height, so both shapes have round ends that
        // run parallel.
        var pill = parent.Image(Color.White, radius: 18).Height(36).AsRow(padding: 3).Named("Switch");
        var (off, offText) = Half(pill, "Off");
        var (on, onText) = Half(pill, "On");
        return pill.Object.Add<Toggle>(toggle =>
        {
            var idle = StateColors.All(Palette.Text3) with { Disabled = Palette.Text3.WithAlpha(0.45f) };
            toggle.Target = pill;
            toggle.Colors = StateColors.All(Palette.Tint) with { Highlighted = Palette.Control, Disabled = Palette.Tint.WithAlpha(0.45f) };
            // The halves get opposite sets, so just one of them has a visible surface: Off in a
            // neutral colour while the toggle is off, On in _go while it is on.
            toggle.SetColors(off, whenOff: StateColors.All(Palette.Hover) with { Disabled = Palette.Hover.WithAlpha(0.45f) }, whenOn: _clear);
            toggle.SetColors(offText, whenOff: StateColors.All(Palette.Text) with { Disabled = Palette.Disabled }, whenOn: idle);
            toggle.SetColors(on, whenOff: _clear, whenOn: _go);
            toggle.SetColors(onText, whenOff: idle, whenOn: StateColors.All(Palette.Ink));
            toggle.SetSilently(isOn);
        });

        static (Image Surface, Label Text) Half(Image pill, string text)
        {
            var surface = pill.Image(Color.White, radius: 15).Size(50, 30).Named(text);
            // The halves let the pointer through to the pill, which carries the toggle. A click on
            // either half therefore flips the switch, even on the one already lit.
            surface.TakesPointer = false;
            return (surface, surface.Label(text, Styles.CaptionStrong.In(Color.White)).Centre());
        }
    }

    /// <summary>The same pill as two buttons, for a component that lights the chosen one.</summary>
    public static (Image Pill, Button Off, Button On) SwitchButtons(this Widget parent)
    {
        // Unlike in Switch, the pill has a fixed colour and each half takes its own clicks.
        // Nothing here remembers or shows which half is chosen; the component that gets the
        // buttons has to do both.
        var pill = parent.Image(Palette.Tint, radius: 18).Height(36).AsRow(padding: 3).Named("Switch");
        return (pill, Half("Off"), Half("On"));

        Button Half(string text)
        {
            var surface = pill.Image(Color.White, radius: 15).Size(50, 30).Named(text);
            surface.Label(text, Styles.CaptionStrong).Centre();
            return surface.Object.Add<Button>(button => (button.Target, button.Colors, button.RingMargin) = (surface, _clear, 2));
        }
    }

    /// <summary>A folding section: a head that opens and closes it, and below that its rows, which are made in the answered column. It begins closed.</summary>
    public static (T Section, Column Rows) Section<T>(this Widget parent, string title) where T : TabMenuComponenent, new()
    {
        // Head and rows are siblings in this column, so the rows can be folded away while the head
        // stays to open them again.
        var whole = parent.Column(padding: (0, 4)).Named(title);
        var head = whole.Image(Color.White, radius: 8).Height(48).AsRow(gap: 12, padding: (16, 0, 12, 0)).Named("Head");
        var name = head.Label(title, Styles.Control).Grow();
        // Turned, so that mirroring it makes it point down.
        var arrow = head.Child("Arrow").Size(20, 20).Image(Icons.Back, 20).Centre();
        // Only the image is turned, not the 20 by 20 holder around it, so the head's row is laid
        // out as if nothing had turned.
        arrow.Transform.LocalRotation = Rotation.Euler(0, 0, -90);
        // At rest and when selected, the head has the colour that the section below gets as its
        // default fill; hover and press stay as in Plain.
        var button = head.Object.Add<Button>(made => (made.Target, made.Colors) = (head, Buttons.Plain with { Normal = Palette.Panel, Selected = Palette.Panel }));
        var rows = whole.Column(padding: (16, 0, 0, 0)).Named("Rows");
        var section = whole.Object.Add<T>(made =>
        {
            (made.Title, made.TabHolder, made._toggleButton) = (name, rows.Transform, button);
            (made._useSelectedColor, made._fillColorDefault, made._fillColorSelected) = (true, Palette.Panel, Palette.Control);
        });
        // Needs the finished section as its parent, so it comes after it, though it sits on the
        // head.
        head.Object.Add<TabMenuButtonComponent>(made => (made._tabMenuParent, made._tabIndicator) = (section, arrow.Rect));
        button.Clicked.Bind(section, static section => section.ToggleTab());
        return (section, rows);
    }

    /// <summary>A few choices side by side in one panel.</summary>
    public static ToggleGroup Segments(this Widget parent, params ReadOnlySpan<string> choices)
    {
        var panel = parent.Image(Palette.Panel, radius: 12).Height(48).AsRow(gap: 4, padding: 4).Named("Segments");
        // Segments set no height of their own. Stretching gives them what the padding leaves, 48 -
        // 2 * 4 = 40. AsRow must have run before, or there is no Row to get.
        panel.Get<Row>()!.Align = Alignment.Stretch;
        var group = panel.Object.Add<ToggleGroup>();
        foreach (var choice in choices) group.Segment(choice);
        // Comes after the loop, because the segments join the group one at a time and the first
        // must be there to be chosen.
        group.Index = 0;
        return group;
    }

    /// <summary>
    /// Adds one more choice to a group without choosing it. Segments of a group share the width
    /// evenly through Grow, so each added one narrows the others.
    /// </summary>
    public static Toggle Segment(this ToggleGroup group, string text)
    {
        var surface = group.Image(Color.White, radius: 8).Grow().AsRow(gap: 8, padding: (8, 0), gather: Alignment.Center).Named(text);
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

    /// <summary>One of a list, of which one is chosen.</summary>
    public static Toggle ListRow(this ToggleGroup group, string text, float height = 40)
    {
        // The label grows to fill the row and so pushes the dot, added after it, to the far end.
        // Its colours are the same whether the row is chosen or not; only surface and dot tell.
        var row = group.ListRow(height).Named(text);
        row.AlsoTint(row.Label(text, Styles.Control.In(Color.White)).Grow(), _text);
        row.ChosenDot();
        return row;
    }

    /// <summary>A row to be filled. What it holds stands side by side.</summary>
    public static Toggle ListRow(this ToggleGroup group, float height)
    {
        var surface = group.Image(Color.White, radius: 8).Height(height).AsRow(gap: 12, padding: (12, 0));
        return surface.Object.Add<Toggle>(toggle =>
        {
            toggle.Target = surface;
            // Both sets turn to Tint when pressed, so the surface keeps its colour under the
            // pointer while the click changes the state.
            toggle.SetColors(surface,
                whenOff: Buttons.Quiet with { Pressed = Palette.Tint },
                whenOn: StateColors.All(Palette.Control) with { Pressed = Palette.Tint, Disabled = Palette.Panel });
            toggle.Group = group;
        });
    }

    /// <summary>The dot at the end of the row that is chosen.</summary>
    public static Image ChosenDot(this Toggle row)
    {
        var dot = row.Dot();
        // Ties the dot's visibility to the toggle being on, so no caller has to move it when the
        // choice changes.
        row.ShowWhen(true, dot.Object);
        return dot;
    }

    /// <summary>
    /// The box alone: it is both what takes the click and what is tinted.
    /// </summary>
    public static Toggle TickBox(this Widget parent, bool isOn = false)
    {
        var box = parent.Image(Color.White, radius: 8);
        return box.AsTickBox(box, isOn);
    }

    /// <summary>A tick box with its words, which take the click too.</summary>
    public static Toggle TickBox(this Widget parent, string text)
    {
        // The clear surface spans box and words, and the toggle sits on it, so a click anywhere in
        // the row counts. The left padding of 10 equals (48 - 28) / 2, the space that a centred
        // box has above and below.
        var row = parent.Image(Color.Clear, radius: 8).Height(48).AsRow(gap: 12, padding: (10, 0)).Named(text);
        var toggle = row.AsTickBox(row.Image(Color.White, radius: 8), isOn: false);
        row.Label(text, Styles.Control);
        return toggle;
    }

    /// <summary>
    /// Puts the toggle on the control but the state colours on the box, which lets both kinds of
    /// tick box share it.
    /// </summary>
    private static Toggle AsTickBox(this Widget control, Image box, bool isOn)
    {
        box.Size(28, 28).Named("Tick box").FrameColor = Palette.Hover;
        var tick = box.Image(Icons.Check, 20).Centre();
        return control.Object.Add<Toggle>(toggle =>
        {
            toggle.Target = box;
            toggle.SetColors(box,
                whenOff: StateColors.All(Palette.Control) with { Highlighted = Palette.Hover, Disabled = Palette.Panel },
                whenOn: _go with { Disabled = Palette.Control });
            // The tick needs no colours for off, since the next line shows it only while the
            // toggle is on.
            toggle.AlsoTint(tick, StateColors.All(Palette.Ink) with { Disabled = Palette.Disabled });
            toggle.ShowWhen(true, tick.Object);
            toggle.SetSilently(isOn);
        });
    }

    public static Dropdown Dropdown(this Widget parent, params ReadOnlySpan<string> options)
    {
        var surface = parent.Image(Color.White, radius: 8).Size(240, 40).AsRow(gap: 8, padding: (16, 0, 10, 0)).Named("Dropdown");
        var caption = surface.Label("", Styles.Value.In(Color.White)).Grow();
        // A long option is cut short in the fixed width of 240 instead of pushing the arrow out.
        caption.Truncates = true;
        var arrow = surface.Image(Icons.Down, 20);
        // With the pivot in its middle, the arrow can be turned or flipped without leaving its
        // place.
        arrow.Rect.Pivot = new Vector2(0.5f);
        var list = List(surface);
        // A span cannot be captured by the lambda below, so the options are first copied into a
        // list.
        var all = new List<DropdownOption>();
        foreach (var option in options) all.Add(new DropdownOption(option));
        return surface.Object.Add<Dropdown>(dropdown =>
        {
            dropdown.Target = surface;
            dropdown.Colors = Buttons.Plain;
            dropdown.AlsoTint(caption, _text);
            dropdown.AlsoTint(arrow, _text);
            (dropdown.Caption, dropdown.Arrow, dropdown.Template, dropdown.Options) = (caption, arrow, list.Rect, all);
        });
    }

    /// <summary>What a dropdown's open list is copied from.</summary>
    private static Image List(Widget dropdown)
    {
        var list = dropdown.Image(Palette.Control, radius: 8).Floating().Named("Template");
        (list.Shadow, list.Rect.IsOnTop, list.Rect.IsModal) = (32, true, true);
        list.Outside();

        // The view has the list's size and clips, while the column in it may grow longer with the
        // number of entries and is scrolled.
        var view = list.Make<ScrollView>("View").Fill();
        view.Rect.Clips = true;
        var content = view.Column(padding: 4).Named("Content");
        // The one entry serves as the pattern for the options. The dropdown is handed only the
        // template's rect and must find the parts from there, so change their names or nesting
        // only together with it.
        var entry = content.Image(Color.White, radius: 6).Height(40).AsRow(gap: 8, padding: (12, 0)).Named("Entry");
        var dot = entry.Dot();
        // Floating takes the dot out of the row, so the label has the same width in chosen and
        // other entries.
        dot.Floating().Right(12);
        // Place for an option's picture. The options made above have only text, and hidden it
        // shows nothing beside them.
        entry.Image(Color.Clear).Size(20, 20).Named("Image").Hidden();
        var label = entry.Label("", Styles.Value).Grow();
        label.Truncates = true;
        entry.Object.Add<Button>(button =>
        {
            button.Target = entry;
            button.Colors = _clear with { Highlighted = Palette.Hover, Pressed = Palette.Tint, Selected = Palette.Hover };
        });
        // The template itself stays out of sight.
        return list.Hidden();
    }
}
