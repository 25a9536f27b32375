using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Session;

namespace Vantor.Content.Look;

/// <summary>What pages and the HUD stand on.</summary>
public static class Surfaces
{
    /// <summary>
    /// A page: 1280 by 720 units in the middle of the window, however wide that is, with a background to its edges.
    /// Switch the answered widget's object to show and hide it; it comes in softly.
    /// </summary>
    public static LayoutRect Page(this SceneBuilder scene, string name, int order = 0) =>
        scene.Canvas(name + " canvas", order).Page(name);

    /// <inheritdoc cref="Page(SceneBuilder, string, int)"/>
    public static LayoutRect Page(this Canvas canvas, string name)
    {
        var page = canvas.Frame(name);
        page.Make<GradientPanel>("Background", shade =>
        {
            shade.Rect.FillsWindow = true;
            shade.Color = Palette.PageTop;
            shade.ToColor = Palette.Page;
        });
        return page.TakesFocus().ComesIn(Motions.Page);
    }

    /// <summary>The part of a canvas that every window shows whole.</summary>
    public static LayoutRect Frame(this Canvas canvas, string name) =>
        canvas.Child(name).Centre().Size(Canvas.DesignSize.X, Canvas.DesignSize.Y);

    /// <summary>An image behind a page, to the edges of the window.</summary>
    public static Image Backdrop(this Widget page, Sprite sprite)
    {
        var backdrop = page.Image(sprite).Named("Backdrop");
        backdrop.Rect.FillsWindow = backdrop.KeepsAspect = true;
        return backdrop;
    }

    /// <summary>Darkness that keeps text readable over the world. It runs out between two places, given as shares of the window.</summary>
    public static GradientPanel Darkness(this Widget page, Vector2 from, Vector2 to, float strength) =>
        page.Make<GradientPanel>("Darkness", shade =>
        {
            shade.Rect.FillsWindow = true;
            (shade.Color, shade.ToColor, shade.TakesPointer) = (Palette.Page.WithAlpha(strength), Palette.Page.WithAlpha(0), false);
            shade.Run(from, to);
        });

    /// <summary>
    /// A window in the middle of the canvas, over a veil that keeps everything else out of reach. What is added to it
    /// stands one below the other. Unless it goes by itself, it can be closed by its cross or by cancelling.
    /// </summary>
    public static Column Popup(this Canvas canvas, string name, float width = 440, bool closes = true)
    {
        var popup = canvas.Column(padding: (32, 40, 32, 32)).Centre().Width(width).Named(name);
        popup.Align = Alignment.Center;
        popup.Rect.IsModal = true;
        popup.Image(Palette.Veil).Named("Veil").Rect.FillsWindow = true;
        popup.Image(Palette.Panel, radius: 16).Floating().Fill().Named("Panel").Shadow = 48;
        if (closes)
        {
            var close = popup.IconButton("Close", Icons.Close).Floating().TopRight(8, 8);
            close.Sound = Sounds.Back;
            close.Clicked.Bind(popup, static closed => closed.Close());
            popup.Object.Add<CancelClick>(cancel => cancel.Button = close);
        }
        return popup.TakesFocus().ComesIn(Motions.Popup);
    }

    /// <summary>Takes a popup away, from the menu's stack too when it is one of the menu's.</summary>
    public static void Close(this Column popup)
    {
        if (popup.Get<UIElement>() is { } element) element.PopElement();
        else popup.Object.SetActive(false);
    }

    /// <summary>The ring with something in its middle that a popup begins with.</summary>
    public static BrokenRing Emblem(this Column popup, Sprite icon, Color color, int lit = 8)
    {
        var ring = popup.Ring(120, 8, lit, 8).Named("Emblem");
        (ring.Gap, ring.Color, ring.UnlitColor) = (9, color, Palette.Control);
        // A single segment stands right at the top.
        if (lit == 1) ring.Start = -180f / ring.Segments;
        ring.Image(icon, 56).Centre();
        return ring;
    }

    public static Image Panel(this Widget parent) => parent.Image(Palette.Panel, radius: 12).Named("Panel");

    /// <summary>Holds text over the world.</summary>
    public static Image Plate(this Widget parent) => parent.Image(Palette.Plate, radius: 12).Named("Plate");

    /// <summary>A plate that shows during play, and so gives way to a target behind it.</summary>
    public static Image HudPlate(this Widget parent)
    {
        var plate = parent.Plate();
        plate.Object.Add<SeeThroughPlate>(cover => cover._plate = plate);
        return plate;
    }

    /// <summary>A line between rows.</summary>
    public static Image Line(this Widget parent) => parent.Image(Palette.Line).Height(1).Named("Line");

    /// <summary>"You are here", and what is on.</summary>
    public static Image Dot(this Widget parent, float size = 8, Color? color = null)
    {
        var dot = parent.Image(color ?? Palette.Go, radius: size / 2).Size(size, size).Named("Dot");
        dot.TakesPointer = false;
        return dot;
    }

    /// <summary>Mark and name of the game.</summary>
    public static Row Logo(this Widget parent)
    {
        var logo = parent.Row(gap: 12).Named("Logo");
        logo.Image(Icons.Logo, 30);
        logo.Label("Korvex", new TextStyle(26, FontWeight.Bold, Palette.Text, 32, -0.3f));
        return logo;
    }

    /// <summary>The way back, and the name of the page.</summary>
    public static (Button Back, Label Title) TopBar(this Widget page, string title)
    {
        var bar = page.Row(gap: 8).At(28, 24).Height(48).Named("Top bar");
        var back = bar.IconButton("Back", Icons.Back);
        back.Sound = Sounds.Back;
        return (back, bar.Label(title, Styles.Title));
    }

    /// <summary>A large entry of the home page. A dot flicks to the one that has the focus.</summary>
    public static Button MenuEntry(this Widget page, string text, string about = "")
    {
        var entry = page.Image(Color.Clear, radius: 12).AsColumn(gap: 2, align: Alignment.Start).Named(text);
        entry.Label(text, about.Length > 0 ? Styles.Menu : Styles.Title);
        if (about.Length > 0) entry.Label(about, Styles.Lead);
        // The hand needs no aim here: entries are as wide as a menu, dot included, and touch one another.
        entry.Image(Color.Clear).Floating().Fill(new Edges(-48, -12, -120, -12)).Named("Reach");
        return entry.Object.Add<Button>(button =>
        {
            (button.Target, button.Transition) = (entry, Transition.None);
            (button.RingMargin, button.RingThickness) = ((16, 6), 3);
        }).FocusedOnHover();
    }

    /// <summary>The dot that says "you are here" among the menu entries.</summary>
    public static Image MenuDot(this Widget page)
    {
        var dot = page.Dot(16);
        dot.Object.Add<FocusMark>(mark => mark.Distance = 28);
        return dot;
    }

    /// <summary>An amount of gold with its coin.</summary>
    public static Label Gold(this Widget parent, string amount, TextStyle? style = null, float coin = 18, float gap = 8)
    {
        var row = parent.Row(gap).Named("Gold");
        row.Image(Icons.Coin, coin);
        return row.Label(amount, style ?? Styles.Control);
    }

    /// <summary>What the player owns, top right on most pages.</summary>
    public static Label Purse(this Widget parent, string amount)
    {
        var purse = parent.Image(Palette.Tint, radius: 20).Height(40).AsRow(gap: 8, padding: (12, 0, 16, 0)).Named("Purse");
        purse.Image(Icons.Coin, 18);
        return purse.Label(amount, Styles.Control);
    }

    /// <summary>A player's rank: lit segments for the bracket, 1 to 6, and dots for the step, 1 to 3.</summary>
    public static Image Rank(this Widget parent, int bracket, int step, float size) => parent.Image(new RankSprite(bracket, step), size);
}
