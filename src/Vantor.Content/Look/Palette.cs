using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Look;

/// <summary>Every colour of the game. Each has one meaning: surfaces are dark and flat, only what matters is bright.</summary>
public static class Palette
{
    public static readonly Color PageTop = Color.Parse("#12162B");
    public static readonly Color Page = Color.Parse("#0C0F1E");
    public static readonly Color Panel = Color.Parse("#181D36");

    /// <summary>Fields, pressed controls, plates.</summary>
    public static readonly Color Tint = Color.Parse("#232945");

    /// <summary>Controls and selected rows.</summary>
    public static readonly Color Control = Color.Parse("#323A60");

    public static readonly Color Hover = Color.Parse("#4A5482");
    public static readonly Color Line = Color.Parse("#2D3456");

    public static readonly Color Text = Color.White;
    public static readonly Color Text2 = Color.Parse("#C5CBE3");
    public static readonly Color Text3 = Color.Parse("#98A0C4");
    public static readonly Color Disabled = Color.Parse("#6B739B");

    /// <summary>Text on teal, gold and white.</summary>
    public static readonly Color Ink = Page;

    /// <summary>Go, on, gain.</summary>
    public static readonly Color Go = Color.Parse("#14C79C");

    public static readonly Color GoHover = Color.Parse("#43DDB8");
    public static readonly Color GoPressed = Color.Parse("#0E9E7C");

    /// <summary>Losses and errors.</summary>
    public static readonly Color Loss = Color.Parse("#E62447");

    public static readonly Color Opponent = Color.Parse("#C32146");

    /// <summary>Money and nothing else.</summary>
    public static readonly Color Gold = Color.Parse("#FFC857");

    public static readonly Color GoldHover = Color.Parse("#FFD98A");
    public static readonly Color GoldPressed = Color.Parse("#D9A237");
    public static readonly Color Target = Color.Parse("#FF6A48");

    /// <summary>Plates over the world: dense, so that no line of the scenery runs through a figure.</summary>
    public static readonly Color Plate = Tint.WithAlpha(0.97f);

    /// <summary>Behind popups.</summary>
    public static readonly Color Veil = Tint.WithAlpha(0.78f);

    /// <summary>What lies under the hand on a control without a surface of its own.</summary>
    public static readonly Color QuietHover = Hover.WithAlpha(0.42f);

    public static readonly Color QuietPressed = Hover.WithAlpha(0.22f);
    public static readonly Color Unlit = Color.White.WithAlpha(0.2f);

    /// <summary>For components that choose among colours while the game runs.</summary>
    public static readonly Asset<VantorColorPalette> Shared = new(() => new()
    {
        Mobile = new()
        {
            WhiteColor = Text,
            RedColor = Loss,
            GreyColor = Disabled,
            BlackColor = Page,
            OpponentColor = Opponent,
            OpponentColorGradientDark = Color.Lerp(Page, Opponent, 0.35f),
            OpponentColorGradientLight = Opponent,
            OpponentTextColor = Opponent,
            NeutralTextColor = Text,
            PositiveTextColor = Go,
            NegativeTextColor = Loss,
        },
    });

    public static readonly Asset<ColorPaletteManager> Manager = new(() => new(Shared));
}
