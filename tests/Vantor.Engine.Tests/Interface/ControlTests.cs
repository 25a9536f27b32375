/*
 * Plays whole interactions with widgets through a Stage: build a small page, run a frame so that
 * it is laid out, send keys, mouse, touches or text, then check focus, values, text or pixels. The
 * order matters, because positions such as ScreenRect are read after a frame and input shows its
 * effect only once a frame has run. Places are given from the top left of the canvas, while
 * ScreenRect counts upwards from the bottom. The default stage is 1280 by 720, where one unit is
 * one pixel; other sizes scale.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine.Tests;

public sealed class ControlTests
{
    [Fact]
    public void Keys_lead_through_a_page_and_stay_within_its_popup()
    {
        using var stage = new Stage();
        var log = new List<string>();
        foreach (var (name, left, top) in new[] { ("Train", 100, 100), ("Battle", 100, 200), ("Weapons", 100, 300), ("Gold", 900, 110) })
            stage.Button(stage.Canvas, name, left, top).Clicked.Add(() => log.Add(name));
        // Lies between Battle at 200 and Weapons at 300, so the second step down has to pass over
        // it.
        var off = stage.Button(stage.Canvas, "Locked", 100, 250);
        off.Interactable = false;
        stage.Frame();

        Focus.Selected = stage.Canvas.Transform.Find("Train")!.Object;
        stage.Tap(Key.DownArrow);
        stage.Tap(Key.DownArrow);
        Assert.Equal("Weapons", stage.Focused);
        stage.Tap(Key.Return);
        // Gold is the only button further right, though it stands far higher than Weapons.
        stage.Tap(Key.RightArrow);
        Assert.Equal("Gold", stage.Focused);

        var popup = stage.Canvas.Child("Popup").Centre().Size(300, 200);
        // While a modal popup is active, the page behind it can be neither found, clicked nor
        // reached by keys.
        popup.IsModal = true;
        var yes = stage.Button(popup, "Yes", 10, 100);
        var no = stage.Button(popup, "No", 150, 100);
        no.Clicked.Add(() => popup.Object.SetActive(false));
        stage.Frame();
        Assert.Null(stage.Run.Interface.FindByText("Train"));
        // The click meets the popup's barrier, so the log still holds only the one entry from
        // Return.
        stage.Click(stage.Canvas.Transform.Find("Train")!.Object.Get<Button>()!);
        Assert.Equal(["Weapons"], log);

        Assert.Null(stage.Focused);
        Focus.Select(yes);
        stage.Tap(Key.RightArrow);
        // No is the last button to the right within the popup. The second step stays there instead
        // of going on to Gold at 900.
        stage.Tap(Key.RightArrow);
        Assert.Equal("No", stage.Focused);
        // Space clicks No, which hides the popup, and a hidden button cannot keep the focus.
        stage.Tap(Key.Space);
        Assert.Null(stage.Focused);

        off.Interactable = true;
        // An explicit target wins over the place: Weapons is the nearest below, but Down goes to
        // Gold.
        off.Navigation = new Navigation(NavigationMode.Explicit, Down: stage.Canvas.Transform.Find("Gold")!.Object.Get<Button>());
        Focus.Select(off);
        stage.Tap(Key.DownArrow);
        Assert.Equal("Gold", stage.Focused);
    }

    [Fact]
    public void Tab_goes_through_a_page_in_its_order_and_round()
    {
        using var stage = new Stage();
        // Made from the lowest to the highest, so the order of making and the order on the screen
        // are opposite. Tab follows the order of making.
        foreach (var (name, top) in new[] { ("Name", 400), ("Mail", 300), ("Send", 200), ("Close", 100) }) stage.Button(stage.Canvas, name, 100, top);
        stage.Canvas.Transform.Find("Mail")!.Object.Get<Button>()!.Interactable = false;
        stage.Frame();
        Focus.Selected = stage.Canvas.Transform.Find("Name")!.Object;

        foreach (var next in new[] { "Send", "Close", "Name" })
        {
            stage.Tap(Key.Tab);
            Assert.Equal(next, stage.Focused);
        }
        // Shift stays down to the end of the test, so both of the following steps go backwards:
        // Name to Close, then Close to Send.
        stage.Run.Input.SetKey(Key.LeftShift, true);
        stage.Run.Input.SetKey(Key.Tab, true);
        stage.Frame();
        Assert.Equal("Close", stage.Focused);
        // Up and down again within one frame.
        stage.Run.Input.SetKey(Key.Tab, false);
        stage.Run.Input.SetKey(Key.Tab, true);
        // The release takes the first frame and the new press the second, so one frame would be
        // too few.
        stage.Frames(2);
        Assert.Equal("Send", stage.Focused);
    }

    [Fact]
    public void A_page_is_found_by_its_name_but_not_the_object_that_carries_it()
    {
        using var stage = new Stage();
        // The canvas sits on Page, and only that name leads to a place; Carrier merely holds it.
        var page = new SceneObject("Page", new SceneObject("Carrier")).Add<Canvas>();
        stage.Button(page, "Play", 100, 100);
        stage.Frame();
        Assert.Equal((true, false), (stage.Interface.FindPlace("Page") is not null, stage.Interface.FindPlace("Carrier") is not null));
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_button()
    {
        using var stage = new Stage();
        var clicks = 0;
        var button = stage.Button(stage.Canvas, "Play", 100, 100);
        button.Clicked.Add(() => clicks++);
        stage.Frame();
        var inside = button.Rect.ScreenRect.Center;

        // Both halves are tried: press inside and release outside, then the reverse. Neither may
        // count.
        stage.Press(inside);
        Assert.Equal(ControlState.Pressed, button.CurrentState);
        stage.Release(new Vector2(900, 300));
        stage.Press(new Vector2(900, 300));
        stage.Release(inside);
        Assert.Equal(0, clicks);

        stage.Click(button);
        Touch(TouchPhase.Began);
        Touch(TouchPhase.Ended);
        // A touch that begins and ends before a frame needs two frames to show both phases, and
        // the click comes with the end.
        stage.Frames(2);
        Assert.Equal(2, clicks);

        // Controls that read the touches themselves are clicked by the mouse only.
        button.TakesTouches = false;
        Touch(TouchPhase.Began);
        Touch(TouchPhase.Ended);
        stage.Frames(2);
        Assert.Equal(2, clicks);

        void Touch(TouchPhase phase) => stage.Run.Input.Touch(1, phase, inside);
    }

    /// <summary>
    /// Changed is told when the value that is kept differs from the one before, whether a hand or
    /// code has set it.
    /// </summary>
    [Fact]
    public void A_slider_tells_only_real_changes()
    {
        using var stage = new Stage();
        var told = new List<float>();
        var slider = stage.Canvas.Image(Color.White).At(100, 100, 200, 20).Object.Add<Slider>();
        slider.Max = 10;
        slider.Changed.Add(told.Add);
        stage.Frame();

        stage.Press(slider.Rect.ScreenRect.Center);
        // 150 of 200 units along a range of 10 gives 7.5, so setting 7.5 by code right after tells
        // nothing.
        stage.Release(slider.Rect.ScreenRect.Position + new Vector2(150, 10));
        slider.Value = 7.5f;
        // Clamped to Max, so 10 is told.
        slider.Value = 99;
        slider.SetSilently(3);
        slider.WholeNumbers = true;
        // Rounded to 4 before it is compared with the silent 3. The NaN after it is ignored and
        // tells nothing.
        slider.Value = 4.4f;
        slider.Value = float.NaN;
        Assert.Equal([5, 7.5f, 10, 4], told);
    }

    [Fact]
    public void A_text_field_edits_like_any_other()
    {
        using var stage = new Stage();
        var ended = new List<string>();
        var surface = stage.Canvas.Image(Color.White).At(100, 100, 200, 40);
        var label = surface.Label("", TextStyle.Default).Fill();
        var field = surface.Object.Add<TextField>(made => made.Label = label);
        field.Ended.Add(ended.Add);
        field.Limit = 8;
        stage.Frame();

        // No field has the focus yet, so these characters must go nowhere.
        stage.Type("lost");
        stage.Click(field);
        Assert.True(Keyboard.TakesText);
        stage.Type("Nörth");
        stage.Tap(Key.Backspace);
        stage.Tap(Key.Home);
        stage.Type("A ");
        // "A Nört" has six characters and the limit is 8, so only "to" still fits; the rest is
        // dropped, not the whole input.
        stage.Type("too long for it");
        Assert.Equal("A toNört", field.Text);

        // Control is held over three taps: select all, cut, paste. The text ends as it was, and
        // the clipboard keeps a copy.
        stage.Run.Input.SetKey(Key.LeftControl, true);
        stage.Tap(Key.A);
        stage.Tap(Key.X);
        stage.Tap(Key.V);
        stage.Run.Input.SetKey(Key.LeftControl, false);
        Assert.Equal("A toNört", Clipboard.Text);
        Assert.Equal("A toNört", field.Text);
        stage.Tap(Key.Return);
        Assert.Equal(["A toNört"], ended);

        field.Accepts = TextKind.Number;
        // Return has ended the writing but left the focus, so a second Return begins again with
        // everything selected and the typing replaces the old text.
        stage.Tap(Key.Return);
        // What cannot belong to a number at its place is left out one character at a time: the x,
        // and the minus after digits.
        stage.Type("1x.5-");
        Assert.Equal("1.5", field.Text);
        // Escape gives back the text from before this round of writing.
        stage.Tap(Key.Escape);
        Assert.Equal("A toNört", field.Text);
        Assert.False(Keyboard.TakesText);
    }

    /// <summary>
    /// A slip of -99 goes from the middle of the 200 wide row almost to its left edge. A second
    /// click after 0.2 seconds still belongs to the first, after 0.5 it is a click of its own.
    /// Typing "2" tells the cases apart: "2" means that all was selected, "1.02" that the caret
    /// stood at the end.
    /// </summary>
    [Theory]
    [InlineData("a click that slips", "2", -99)]
    [InlineData("a double click", "2", 0, 0.2, 0f)]
    [InlineData("a double click that slips", "2", 0, 0.2, -99f)]
    [InlineData("a later click behind the number", "1.02", 0, 0.5, 0f)]
    [InlineData("a later drag over the number", "2", 0, 0.5, -99f)]
    [InlineData("a later double click", "2", 0, 0.5, 0f, true)]
    public void The_click_that_begins_to_write_selects_all_and_a_later_one_places_the_caret(
        string hand, string expected, float slip, double pause = 0, float? secondSlip = null, bool isDouble = false)
    {
        using var stage = new Stage();
        var row = stage.Button(stage.Canvas, "Row", 100, 100, 200);
        // The second pass lays another field over the first in the same row, this time one that
        // the keys pass over. The hand must get the same result from both.
        foreach (var isPassedOver in (bool[])[false, true]) // by the keys, as a part of its row
        {
            var surface = row.Image(Color.White).Fill();
            var label = surface.Label("", TextStyle.Default).Fill();
            var field = surface.Object.Add<TextField>(made => made.Label = label);
            if (isPassedOver) field.Navigation = Navigation.None;
            field.Text = "1.0";
            stage.Frame();

            Click(slip);
            stage.Seconds(pause);
            if (secondSlip is { } movement) Click(movement);
            if (isDouble) Click(0);
            stage.Type("2");
            Assert.True(field.Text == expected, $"After {hand} it says {field.Text}.");
        }

        void Click(float slip)
        {
            // The short number stands at the left, so the middle of the row is behind it. Pressing
            // there sets the caret at the end, and dragging left from there covers the whole
            // number.
            var middle = row.Rect.ScreenRect.Center;
            stage.Press(middle);
            stage.Release(middle + new Vector2(slip, 0));
        }
    }

    /// <summary>
    /// Strokes are judged by the keys held when they were struck, not by those held when the frame
    /// ends.
    /// </summary>
    [Fact]
    public void A_chord_counts_as_it_was_struck_however_soon_its_first_key_is_up()
    {
        using var stage = new Stage();
        var surface = stage.Canvas.Image(Color.White).At(100, 100, 200, 40);
        var label = surface.Label("", TextStyle.Default).Fill();
        var field = surface.Object.Add<TextField>(made => made.Label = label);
        Clipboard.Text = "pasted";
        stage.Frame();
        stage.Click(field);

        Strike(Key.LeftControl, Key.V);
        Assert.Equal("pasted", field.Text);
        // After pasting, the caret is at the end. Shift and Home select back to the start, so
        // Delete empties the field.
        Strike(Key.LeftShift, Key.Home);
        stage.Tap(Key.Delete);
        Assert.Equal("", field.Text);

        // Up before the other key goes down, it is no chord.
        stage.Run.Input.SetKey(Key.LeftControl, true);
        stage.Run.Input.SetKey(Key.LeftControl, false);
        stage.Tap(Key.V);
        Assert.Equal("", field.Text);

        void Strike(Key modifier, Key key)
        {
            stage.Run.Input.SetKey(modifier, true);
            stage.Frame();
            stage.Run.Input.SetKey(key, true);
            // The modifier goes up after the key went down but before the frame runs, so at the
            // end of the frame only the key is held.
            stage.Run.Input.SetKey(modifier, false);
            stage.Frame();
            stage.Run.Input.SetKey(key, false);
            stage.Frame();
        }
    }

    [Fact]
    public void A_long_text_slides_with_its_caret()
    {
        using var stage = new Stage();
        var surface = stage.Canvas.Image(Color.White).At(100, 100, 200, 40);
        var line = surface.Child("Line").Fill();
        var label = line.Label("", TextStyle.Default).Fill();
        // On one line, so that Lines[0] holds the whole text and its width gives the end.
        label.Wraps = false;
        var field = surface.Object.Add<TextField>(made => (made.Label, made.Line) = (label, line));
        stage.Frame();

        stage.Click(field);
        stage.Type("A sentence that is a good deal longer than the field");
        stage.Frame();
        var end = label.Rect.ScreenRect.X + label.Layout.Lines[0].Width;
        // The field reaches from 100 to 300. With the caret at the end the text ends about 2 units
        // before the right edge, and its beginning is pushed out to the left.
        Assert.Equal(298, end, 1f);

        stage.Tap(Key.Home);
        Assert.Equal(100, label.Rect.ScreenRect.X);
        stage.Tap(Key.End);
        stage.Tap(Key.Return);
        stage.Frame();
        // Once the writing is over, the text shows its beginning again, although the caret was at
        // the end.
        Assert.Equal(100, label.Rect.ScreenRect.X);
    }

    /// <summary>
    /// Runs once with nothing focused and once with the focus on a button outside the popup. Escape
    /// must click Close both times.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Cancelling_closes_the_popup_on_top_wherever_the_focus_is(bool isBesideIt)
    {
        using var stage = new Stage();
        stage.Button(stage.Canvas, "Page", 10, 10);
        var popup = stage.Canvas.Child("Popup").Centre().Size(300, 200);
        popup.IsModal = true;
        var close = stage.Button(popup, "Close", 10, 10);
        close.Clicked.Add(() => popup.Object.SetActive(false));
        popup.Object.Add<CancelClick>(cancel => cancel.Button = close);
        var tool = stage.Button(stage.Canvas, "Tool", 100, 10); // above the popup without being part of it
        stage.Frame();
        if (isBesideIt) Focus.Selected = tool.Object;

        stage.Tap(Key.Escape);
        Assert.False(popup.Object.ActiveSelf);
    }

    /// <summary>
    /// Draw tells whether it has drawn. With an opaque image over the whole window the picture can
    /// stay until something changes.
    /// </summary>
    [Fact]
    public void A_page_is_drawn_again_only_when_it_changed()
    {
        using var stage = new Stage();
        var back = stage.Canvas.Image(Color.Black);
        back.Rect.FillsWindow = true;
        var dot = stage.Canvas.Image(Color.White).At(100, 100, 20, 20);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));

        Assert.True(Draws());
        Assert.False(Draws());
        dot.At(300, 100);
        Assert.True(Draws());
        using var bitmap = SKBitmap.FromImage(surface.Snapshot());
        // The old place of the dot must be black again, so a redraw may not simply paint over the
        // last picture.
        Assert.Equal((SKColors.Black, SKColors.White), (bitmap.GetPixel(110, 110), bitmap.GetPixel(310, 110)));

        // Over the world nothing can stay.
        back.Object.SetActive(false);
        Assert.True(Draws());
        Assert.True(Draws());

        bool Draws()
        {
            stage.Frame();
            return stage.Run.Interface.Draw(surface.Canvas, canStay: true);
        }
    }

    [Theory]
    [InlineData(800, 600)]
    [InlineData(1024, 768)]
    [InlineData(3840, 2160)]
    public void A_thin_line_shows_wherever_it_stands_in_a_window_of_any_size(int width, int height)
    {
        using var stage = new Stage(width, height);
        // Lines one unit high and 31 apart meet the pixels at different fractions when the scale
        // is not whole, which is where a line could vanish or turn grey.
        var lines = Enumerable.Range(0, 20).Select(i => stage.Canvas.Image(Color.White).At(100, 20 + 31 * i, 200, 1)).ToList();
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        stage.Frame();
        stage.Run.Interface.Draw(surface.Canvas, canStay: false);
        using var bitmap = SKBitmap.FromImage(surface.Snapshot());
        var x = (int)lines[0].Rect.ScreenRect.Center.X;
        // Goes down one column of pixels and counts each step from another colour to pure white. A
        // line that is blurred, lost or merged with its neighbour makes the count too small.
        var drawn = Enumerable.Range(1, height - 1).Count(y => bitmap.GetPixel(x, y) == SKColors.White && bitmap.GetPixel(x, y - 1) != SKColors.White);
        Assert.Equal(lines.Count, drawn);
    }

    [Fact]
    public void A_list_opens_takes_a_choice_and_closes()
    {
        using var stage = new Stage();
        var dropdown = stage.Canvas.Image(Color.White).At(100, 100, 200, 40).Object.Add<Dropdown>();
        dropdown.Template = ListTemplate(dropdown);
        dropdown.Options = [new("Low"), new("High"), new("Highest")];
        stage.Frame();

        stage.Click(dropdown);
        stage.Frame();
        var list = dropdown.Transform.Find(Dropdown.ListName)!;
        Assert.Equal("Low", stage.Focused);
        // The dropdown's lower edge is at 720 - 140 = 580. The list begins 4 below it, at 576, and
        // three entries of 40 reach down to 456.
        Assert.Equal(new Rect(100, 456, 200, 120), list.Object.Get<LayoutRect>()!.ScreenRect);
        // list[0] is the clear surface, list[1] the view and its [0] the column. The column's
        // first child is the pattern for the entries, hence Skip(1), and [3] below is the third
        // option, value 2.
        Assert.Equal(["Low", "High", "Highest"], list[1][0].Skip(1).Select(entry => entry.Object.Name));
        stage.Click(list[1][0][3].Object.Get<Button>()!);
        Assert.Equal(2, dropdown.Value);
        Assert.False(dropdown.IsOpen);
        // The hand was on the list, which belongs to the dropdown, and is now beside both.
        stage.Frame();
        Assert.Equal(ControlState.Selected, dropdown.CurrentState);

        stage.Tap(Key.Return);
        // The open list starts on the chosen entry, so one step up from Highest is High.
        stage.Tap(Key.UpArrow);
        stage.Tap(Key.Return);
        Assert.Equal(1, dropdown.Value);
        stage.Tap(Key.Return);
        // A click beside the list closes it and leaves the value alone.
        stage.Press(new Vector2(1000, 100));
        stage.Release(new Vector2(1000, 100));
        Assert.Equal((1, false), (dropdown.Value, dropdown.IsOpen));

        static LayoutRect ListTemplate(Widget owner)
        {
            var list = owner.Child("Template").Hidden();
            list.IsOnTop = list.IsModal = true;
            // Must be made before the view, since the test finds the view as list[1]. It reaches
            // far past the window to catch clicks beside the list, and the keys pass over it.
            list.Image(Color.Clear).Centre().Size(4000, 4000).Object.Add<Button>().Navigation = Navigation.None;
            var entry = list.Make<ScrollView>("View").Fill().Column().Image(Color.White).Height(40);
            entry.Child("Mark");
            entry.Child("Image");
            entry.Label("", TextStyle.Default);
            entry.Object.Add<Button>();
            return list;
        }
    }

    [Fact]
    public void A_scroll_view_moves_by_wheel_and_finger_and_reveals_a_widget()
    {
        using var stage = new Stage();
        var view = stage.Canvas.Make<ScrollView>("List").At(100, 100, 200, 200);
        view.Rect.Clips = true;
        view.Object.Add<Image>();
        var content = view.Column();
        var clicks = 0;
        var buttons = Enumerable.Range(0, 20).Select(i => stage.Button(content, $"{i}", 0, 0)).ToList();
        foreach (var button in buttons) button.Clicked.Add(() => clicks++);
        stage.Frame();
        // 1 is the top and 0 the bottom.
        Assert.Equal(1, view.Position.Y);

        stage.Run.Input.PlaceMouse(view.Rect.ScreenRect.Center);
        // The view must be under the mouse in a frame before the wheel turns.
        stage.Frame();
        stage.Run.Input.TurnWheel(new Vector2(0, -3));
        stage.Frames(60);
        // 20 buttons of 40 make 800 units, of which 200 show, so 600 remain to scroll. Three
        // notches move 216 of them, and 60 frames let the movement finish.
        Assert.Equal(1 - 216 / 600f, view.Position.Y, 3);

        view.Position = Vector2.One;
        stage.Frame();
        // A drag that begins on a button scrolls and does not click it.
        stage.Press(view.Rect.ScreenRect.Center);
        stage.Run.Input.PlaceMouse(view.Rect.ScreenRect.Center + new Vector2(0, 50));
        stage.Frame();
        stage.Release(view.Rect.ScreenRect.Center + new Vector2(0, 50));
        // 50 of 600 units would be 0.917; the range leaves room for how the drag starts and runs
        // on.
        Assert.InRange(view.Position.Y, 0.8f, 0.95f);
        Assert.Equal(0, clicks);

        view.Reveal(buttons[19].Rect);
        stage.Frames(60);
        Assert.Equal(0, view.Position.Y, 3);
    }

    [Fact]
    public void A_steady_hud_makes_no_garbage()
    {
        using var stage = new Stage();
        var plate = stage.Canvas.Image(Color.White, radius: 12).TopLeft(40, 24).AsRow(gap: 8, padding: 12);
        var number = plate.Label("", TextStyle.Default);
        plate.Label("fps", TextStyle.Default);
        var ring = stage.Canvas.Ring(44, 3, 2);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));

        var value = 0;
        // Frames to warm up, so that what is allocated once is not counted below.
        for (var i = 0; i < 120; i++) Frame();
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        }));

        void Frame()
        {
            // The value goes on by 37 within 1000 to 1999. It has four digits throughout and
            // repeats only after 1000 frames, so the measured frames show numbers that the warm-up
            // has not shown.
            number.SetNumber(value = (value + 37) % 1000 + 1000, "### ##0");
            ring.Lit = value / 700f;
            stage.Run.Frame();
            stage.Run.Interface.Draw(surface.Canvas);
        }
    }
}
