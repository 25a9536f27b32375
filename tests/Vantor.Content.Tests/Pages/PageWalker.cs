/*
 * Checks whether a page can be used with one device alone and whether its texts can be read. Walk
 * opens the tabs and closed sections, surveys what shows and then looks for a way out. For the
 * mouse, a survey points at the controls and asks what lies under the pointer. For keys and
 * gamepads it presses the moves from stop to stop and examines the resulting graph. What it finds
 * goes into Faults, a sorted set, so the same sentence noted on several tabs is kept once. The
 * page is looked up anew at each use, because pressing a control may bring up another.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Online;
using Vantor.UI;

namespace Vantor.Content.Tests;

/// <summary>Goes through the page on top with one device, as a player would who has no other, and notes what would stop them.</summary>
/// <param name="findPage">For pages that the menu stack doesn't know.</param>
internal sealed class PageWalker(GameRun run, Func<Component>? findPage = null)
{
    /// <summary>Pixels by which letters may stand out, as glyphs do.</summary>
    private const float Tolerance = 2;

    public static readonly Device[] Devices =
    [
        new("mouse", [], Key.Mouse0, null),
        new("keyboard", [Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow], Key.Return, Key.Escape),
        new("gamepad", [GamepadButton.DpadUp, GamepadButton.DpadDown, GamepadButton.DpadLeft, GamepadButton.DpadRight], GamepadButton.South, GamepadButton.East),
    ];

    /// <summary>
    /// A single letter passes; two in a row count as a word, once the names and codes below have
    /// been taken out.
    /// </summary>
    private static readonly Regex _latinWord = new("[A-Za-z]{2,}");

    /// <summary>What every language writes alike: the game and its player, gamepads, keys, units, languages, the folder of the data and the lines about the build.</summary>
    private static readonly Regex _namesAndCodes = new(@"Korvex|Guest#\d+|[0-9A-F]{16}|[\w ]*Pad\b|Escape|F11|Left(Control|Shift)|\b(MS|ar)\b|(/\w+)+|(ID: |Build\[).*");

    /// <summary>
    /// Empty Moves mark a device that points instead of moving the focus, and without Cancel a page
    /// can only be left through its controls.
    /// </summary>
    public sealed record Device(string Name, Control[] Moves, Control Submit, Control? Cancel);

    public SortedSet<string> Faults { get; } = [];

    private Component Page => findPage?.Invoke() ?? MenuController.Instance!.ActiveElement!;

    /// <summary>What can be used now, from the top of the page to its end.</summary>
    private List<Selectable> Controls => [.. Page.GetAllInChildren<Selectable>().Where(control => control.CanBeSelected && control.Rect.Opacity > 0 && run.Interface.Shown.IsReachable(control.Rect))];

    /// <summary>Through all its tabs and sections, and then out of it.</summary>
    public void Walk(Device device)
    {
        var tabs = Page.Get<TabbedSettings>()?._tabButtons ?? [];
        // A page without tabs still gets one round, as Max turns a count of 0 into 1.
        for (var tab = 0; tab < Math.Max(tabs.Count, 1); tab++)
        {
            if (tabs.Count > 0) Use(tabs[tab].ButtonComponent!, device);
            // Where is evaluated as the loop goes on, so a section that has opened by then is not
            // pressed again.
            foreach (var section in Page.GetAllInChildren<TabMenuComponenent>().Where(static section => !section.Toggled)) Use(section.ToggleButton, device);
            Survey(device);
        }
        Leave(device);
    }

    /// <summary>Through what shows now.</summary>
    public void Survey(Device device)
    {
        run.Frames(3);
        if (device.Moves.Length == 0) PointAtEverything();
        else MoveEverywhere(device);
        ReadTexts();
    }

    public void ReadTexts()
    {
        // Holds the labels already read, so a pair is compared once, when its second label comes
        // up.
        var written = new List<(Label Label, Rect Ink, ScrollView? List)>();
        foreach (var label in Page.GetAllInChildren<Label>().Where(label => label.PlainText.Trim() != "" && run.Interface.Shown.IsReachable(label.Rect)))
        {
            // What a player types slides within its field, and a carousel's cards come from beyond the edge.
            if (label.GetInParents<TextField>().IsAlive() || label.GetInParents<MobileBattleMenuCarousel>().IsAlive()) continue;
            var (ink, list) = (InkOf(label), label.GetInParents<ScrollView>());
            // Climbs to the nearest ancestor that a player would see as the box: a visible image,
            // a control, the page itself or the direct child of the list. Without a list the last
            // condition compares with null, which stops the climb at the topmost rectangle.
            var box = label.Rect.Parent!;
            while (box != Page.Get<LayoutRect>() && box.Get<Image>() is not { Color.A: > 0 } && !box.Get<Selectable>().IsAlive() && box.Parent != list.OrNone()?.Rect) box = box.Parent!;
            // A text that Translate would still change has been put on the page untranslated.
            // Arabic allows a second test, because Latin words stand out there.
            if (PageTexts.Translate(label.Text) != label.Text) Note(label, "stays in English");
            else if (Locales.Selected.Code == "ar" && label.PlainText != DeviceFacts.Country && _latinWord.IsMatch(_namesAndCodes.Replace(label.PlainText, ""))) Note(label, "has no translation");
            if (label.Truncates && label.Layout.NaturalWidth > label.Rect.Size.X + Tolerance) Note(label, "is cut short");
            if (!Holds(label.Rect.ScreenRect, ink) || !Holds(box.ScreenRect, ink)) Note(label, "leaves its box");
            // Only labels of the same list, or of none, are compared. Both areas are shrunk by 2
            // pixels a side, so an overlap of up to 4 pixels is let through.
            foreach (var other in written.Where(other => other.List == list && Shrunk(other.Ink).Overlaps(Shrunk(ink)))) Note(label, $"runs into \"{other.Label.PlainText}\"");
            written.Add((label, ink, list));
        }
    }

    /// <summary>
    /// An area of 100 by 20 at (10, 10) becomes 96 by 16 at (12, 12).
    /// </summary>
    private static Rect Shrunk(Rect area) => new(area.Position + new Vector2(Tolerance), area.Size - new Vector2(2 * Tolerance));

    /// <summary>
    /// Two opposite corners are enough for upright rectangles. As the inner one is shrunk first, it
    /// may stand out by 2 pixels.
    /// </summary>
    private static bool Holds(Rect outer, Rect inner) => outer.Contains(Shrunk(inner).Position) && outer.Contains(Shrunk(inner).Position + Shrunk(inner).Size);

    /// <summary>Where the lines of a label stand on the screen.</summary>
    private static Rect InkOf(Label label)
    {
        var area = label.Rect.ScreenRect;
        // Max throws for a label without lines, so callers must leave out blank ones, as ReadTexts
        // does.
        var size = new Vector2(label.Layout.Lines.Max(static line => line.Width), label.Layout.Height) * MathF.Abs(label.Transform.Scale.Y);
        // The free space is shared out by alignment: ink 80 wide in an area of 200 begins 60 in
        // for an Align of 1 and 120 in for 2. The vertical share is turned round, so a
        // VerticalAlign of 0 puts the ink at the end where Y is greatest.
        return new Rect(area.Position + (area.Size - size) * new Vector2((int)label.Align / 2f, 1 - label.VerticalAlign), size);
    }

    /// <summary>A row of settings is no target for the pointer, and neither is what lies behind a popup.</summary>
    private static bool IsPointedAt(Selectable control) => control.GetAllInChildren<Graphic>().Exists(static part => part.TakesPointer) && !control.Rect.FillsWindow
        && (control.Get<Graphic>().IsAlive() || !control.Get<Row>().IsAlive());

    private void PointAtEverything()
    {
        foreach (var control in Controls.Where(IsPointedAt))
        {
            PointAt(control);
            // Whatever the pointer meets at the control's centre has to belong to the control.
            // Meeting nothing is a fault as well.
            var hit = PointerInput.Hit(run.Interface, Mouse.Position);
            if (!hit.IsAlive() || !hit.Transform.IsChildOf(control.Transform)) Note(control, $"is out of the mouse's reach, behind {hit.OrNone()?.Path}");
        }
    }

    private void PointAt(Selectable control)
    {
        var list = control.GetInParents<ScrollView>();
        // Turns the wheel towards the control until its centre is within the list: with the
        // control at Y 100 and the list's centre at 400 the turn is -1. After 100 turns it gives
        // up and points there anyway, which leaves the verdict to the caller.
        for (var turns = 0; list.IsAlive() && !list.Rect.ScreenRect.Contains(control.Rect.ScreenRect.Center) && turns < 100; turns++)
        {
            run.Input.PlaceMouse(list.Rect.ScreenRect.Center);
            run.Input.TurnWheel(new Vector2(0, MathF.Sign(control.Rect.ScreenRect.Center.Y - list.Rect.ScreenRect.Center.Y)));
            run.Frames(30);
        }
        run.Input.PlaceMouse(control.Rect.ScreenRect.Center);
        run.Frame();
    }

    private void MoveEverywhere(Device device)
    {
        var controls = Controls;
        ControllerUIManager.Instance!.SetDefault();
        if (Focus.Selected?.Get<Selectable>() is not { } start)
        {
            // A page whose controls all refuse navigation needs no focus, so only the others are
            // noted.
            if (controls.Exists(static control => control.Navigation.Mode != NavigationMode.None)) Note(Page, "gives nothing the focus");
            return;
        }
        var ways = new Dictionary<Selectable, List<Selectable>>();
        // Presses every move once from every stop that can be reached and keeps the results in
        // ways, so the searches below need no more input.
        var reached = Spread(start, stop => ways[stop] = [.. device.Moves.Select(move => Step(stop, move))]);
        // StopOf gives the stop that stands for a control. Controls without one are not expected
        // to be reached.
        foreach (var control in controls.Where(control => Navigator.StopOf(control) is { } stop && !reached.Contains(stop))) Note(control, $"is out of the {device.Name}'s reach");
        // Reaching a stop is not enough: the start must be reachable from it again, or the player
        // is stuck there.
        foreach (var stop in reached.Where(stop => !Spread(stop, from => ways[from]).Contains(start))) Note(stop, $"is a dead end for the {device.Name}");
        // Keys scroll a list by moving the focus inside it, so a list longer than its view needs
        // at least one reached stop.
        foreach (var list in Page.GetAllInChildren<ScrollView>().Where(list => list.Content!.Size.Y > list.Rect.Size.Y + Tolerance && run.Interface.Shown.IsReachable(list.Rect)))
            if (!reached.Any(stop => stop.Transform.IsChildOf(list.Transform))) Note(list, $"can't be scrolled by {device.Name}");
    }

    private static HashSet<Selectable> Spread(Selectable start, Func<Selectable, List<Selectable>> neighbours)
    {
        HashSet<Selectable> reached = [start];
        // Add returns false for a stop already known, so it is queued once and circles come to an
        // end. If A and B lead to each other, starting at A gives both and stops.
        for (var open = new Queue<Selectable>([start]); open.TryDequeue(out var stop);)
            foreach (var next in neighbours(stop).Where(reached.Add)) open.Enqueue(next);
        return reached;
    }

    private Selectable Step(Selectable from, Control move)
    {
        // The focus is set anew for each move, so a result doesn't depend on where the last one
        // led. A move that leads nowhere returns the stop it came from.
        Focus.Select(from);
        run.Frame();
        Tap(move);
        var to = Focus.Selected!.Get<Selectable>()!;
        if (to.GetInParents<ScrollView>() is { } list && !Holds(list.Rect.ScreenRect, to.Rect.ScreenRect)) Note(to, "has the focus out of sight");
        return to;
    }

    /// <summary>By cancelling, or else by one control after the other. A page without any goes by itself.</summary>
    private void Leave(Device device)
    {
        var page = Page;
        // A control is tried once at most, which ends the loop on a page that nothing closes.
        var tried = new HashSet<Selectable>();
        if (device.Cancel is { } cancel) Tap(cancel);
        run.Frames(15);
        // If cancelling has closed the page, this doesn't run at all. Otherwise the controls are
        // read again after each use, since using one may show or hide others.
        while (Page == page && Controls.Find(control => IsPointedAt(control) && tried.Add(control)) is { } next)
        {
            Use(next, device);
            run.Frames(15);
        }
        // Having had nothing to try is no fault, as such a page goes by itself.
        if (Page == page && tried.Count > 0) Note(page, $"has no way out by {device.Name}");
    }

    private void Use(Selectable control, Device device)
    {
        if (device.Moves.Length == 0) PointAt(control);
        else Focus.Select(control);
        Tap(device.Submit);
    }

    private void Tap(Control control)
    {
        // The release gets a frame of its own, so that the next tap of the same control counts as
        // a new press.
        run.Input.Set(control, true, 1);
        run.Frame();
        run.Input.Set(control, false, 1);
        run.Frame();
    }

    private void Note(Component what, string fault) => Faults.Add($"{what.Object.Path}{(what is Label label ? $" \"{label.PlainText}\"" : "")} {fault}.");
}
