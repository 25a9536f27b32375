using Vantor.Engine;
using Vantor.UI;

namespace Vantor.Content.Look;

/// <summary>Heights of buttons: 64 is for a page's main action.</summary>
public enum ButtonSize { Compact = 40, Normal = 48, Large = 64 }

/// <summary>Every kind of button.</summary>
public static class Buttons
{
    internal static readonly StateColors Plain = new(
        Palette.Control, Palette.Hover, Palette.Tint, Palette.Control, Palette.Panel);

    internal static readonly StateColors Main = new(
        Palette.Go, Palette.GoHover, Palette.GoPressed, Palette.Go, Palette.Panel);

    private static readonly StateColors _gold = new(
        Palette.Gold, Palette.GoldHover, Palette.GoldPressed, Palette.Gold, Palette.Panel);

    internal static readonly StateColors Quiet = new(
        Palette.Hover.WithAlpha(0), Palette.QuietHover, Palette.QuietPressed, Palette.Hover.WithAlpha(0), Palette.Hover.WithAlpha(0));

    private static readonly StateColors _inkOnDark = StateColors.All(Palette.Text) with { Disabled = Palette.Disabled };
    private static readonly StateColors _inkOnLight = StateColors.All(Palette.Ink) with { Disabled = Palette.Disabled };

    public static Button Button(this Widget parent, string text, Sprite? icon = null, ButtonSize size = ButtonSize.Normal) =>
        Make(parent, text, icon, size, Plain, _inkOnDark);

    /// <summary>The teal button: what a page is there for. At most one on a page, bottom right.</summary>
    public static Button MainButton(this Widget parent, string text, Sprite? icon = null, ButtonSize size = ButtonSize.Large)
    {
        var button = Make(parent, text, icon, size, Main, _inkOnLight);
        // The focus begins here, unless the page has named another place.
        if (button.GetInParents<ControllerUIEventManager>(includeInactive: true) is { } page && page.DefaultFocus == page.Object) button.FocusedFirst();
        return button;
    }

    /// <summary>Buys something for gold.</summary>
    public static Button PriceButton(this Widget parent, string price, ButtonSize size = ButtonSize.Compact)
    {
        var button = Make(parent, price, null, size, _gold, _inkOnLight);
        var coin = button.Image(Icons.DarkCoin, 18);
        coin.Transform.SiblingIndex = 0;
        var faint = coin.Image(Icons.Coin, 18);
        button.AlsoTint(coin, StateColors.All(Color.White) with { Disabled = Color.Clear });
        button.AlsoTint(faint, StateColors.All(Color.Clear) with { Disabled = Color.White.WithAlpha(0.45f) });
        return button;
    }

    /// <summary>A button without a surface until the pointer is on it.</summary>
    public static Button QuietButton(this Widget parent, string text, Sprite? icon = null, ButtonSize size = ButtonSize.Normal) =>
        Make(parent, text, icon, size, Quiet, _inkOnDark);

    /// <summary>A square button that says all with its icon.</summary>
    public static Button IconButton(this Widget parent, string name, Sprite icon, ButtonSize size = ButtonSize.Normal) =>
        Make(parent, "", icon, size, Quiet, _inkOnDark).Width((int)size).Named(name);

    private static Button Make(Widget parent, string text, Sprite? icon, ButtonSize size, StateColors back, StateColors ink)
    {
        var isLarge = size == ButtonSize.Large;
        // Without a surface to be seen, what stands in a row stands closer.
        var sides = isLarge ? 24 : size == ButtonSize.Normal && back != Quiet ? 20 : 16;
        var surface = parent.Image(Color.White, radius: 8).Height((int)size)
            .Named(text.Length > 0 ? text : "Button")
            .AsRow(gap: 8, padding: text.Length == 0 ? 0 : (sides, 0), gather: Alignment.Center);
        var button = surface.Object.Add<Button>(made =>
        {
            made.Target = surface;
            made.Colors = back;
        });
        if (icon is not null) button.AlsoTint(surface.Image(icon, isLarge ? 22 : text.Length == 0 && size != ButtonSize.Compact ? 24 : 20), ink);
        if (text.Length > 0) button.AlsoTint(surface.Label(text, isLarge ? Styles.Large : Styles.Control), ink);
        return button;
    }
}
