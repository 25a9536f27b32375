using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>Labels that follow the player's gold.</summary>
internal static class GoldViews
{
    /// <summary>The purse at a page's top right.</summary>
    public static void AddPurse(this Widget page) => page.Purse("0").ShowsGold().Rect.Parent!.TopRight(40, 28);

    /// <summary>Lets a label show the balance. Its parent stirs when that changes.</summary>
    public static Label ShowsGold(this Label label)
    {
        var animator = label.Rect.Parent!.ComesIn(Motions.Purse).Get<Animator>();
        label.Object.Add<MobileTotalCoinDisplay>(gold =>
            (gold.UserRecord, gold._display, gold._animator, gold._gainSound) = (SharedRecords.Player, label, animator, Sounds.Gold));
        return label;
    }

    /// <summary>Lets a price button's figure turn red while the player lacks the gold.</summary>
    public static MobileExchangeValueView ShowsPrice(this Button button)
    {
        var label = button.GetInChildren<Label>()!;
        button.AlsoTint(label, StateColors.All(Color.White));
        return label.Object.Add<MobileExchangeValueView>(price =>
            (price.UserRecordData, price._buyableColor, price._lockedColor) = (SharedRecords.Player, Palette.Ink, Palette.Opponent));
    }
}
