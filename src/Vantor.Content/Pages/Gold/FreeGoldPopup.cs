/*
 * Builds the gold popup with one daily gift and a row of timed gifts, and the button that opens it
 * from another page. Add lays the popup out from top to bottom and hands the finished widgets to
 * MobileDailyRewardsView, which holds the timed cards, the two waiting lines and the two foot
 * buttons. The daily gift has its own component, MobileFreeGoldShopCard, on its own surface. Both
 * work on the shared player record, as does the view behind FreeGoldButton. Layout and wiring
 * happen here, while the components decide which of the prepared states is shown.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;
using Vantor.Scripts.Mobile;
using Vantor.Services;

namespace Vantor.Content.Pages;

/// <summary>The daily gift and the timed ones, and the button that leads to them.</summary>
internal static class FreeGoldPopup
{
    /// <summary>
    /// The width shared by the heading, the cards, the foot and the daily gift. The popup asks for
    /// 64 more, 584, so that the content keeps a margin.
    /// </summary>
    private const float Width = 520;

    public static void Add(Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.MobileDailyRewardPopUp, timeScale: 1, Width + 64);
        popup.Label("Free gold", Styles.Title);
        popup.Space(24);
        AddDailyGift(popup);
        popup.Space(28);
        var heading = popup.Column(gap: 2).Width(Width);
        heading.Label("Timed gifts", Styles.Large);
        heading.Label("Each for five seconds of training advice.", Styles.Body.In(Palette.Text2));
        popup.Space(16);
        var cards = popup.Row(gap: 12).Width(Width);
        var foot = popup.Answers(Width);

        // The record and the gold values are set while the component is being added, because the
        // next statement already reads the values to make the cards.
        var gifts = popup.Object.Add<MobileDailyRewardsView>(static made => (made._userRecord, made._goldValues) = (SharedRecords.Player, new Economy().TimedGold.GoldValues));
        // Makes one card per gold value and ignores the value itself, so cards and values match by
        // index. Four values give four cards, which grow to share the row.
        gifts._freeGoldCards = [.. gifts._goldValues.Select(_ => AddCard(cards))];
        (gifts._timeUntilNextClaimHolder, gifts._localizedTimeUntilNextClaimString) = Wait(foot, "Next gift in {Minutes}:{Seconds} minutes", gifts);
        (gifts._timeUntilResetHolder, gifts._localizedTimeUntilResetString) = Wait(foot, "New gifts in {Hours}h: {Minutes}m", gifts);
        foot.Space();
        // This button and the waiting one below have the same text, icon and width, so the foot
        // keeps its measure when one stands in for the other.
        gifts._watchButton = foot.MainButton(MobileDailyRewardsView.BUTTON_TEXT, Icons.Video, ButtonSize.Normal).Width(165)
            .Calls(gifts, static gifts => gifts.WatchAdvert()).Object;
        // A button that can't be pressed and has no handler. Its disabled colour is replaced so
        // that it looks like a quiet surface.
        var waiting = foot.Button(MobileDailyRewardsView.BUTTON_TEXT, Icons.Video).Width(165).Named("Waiting");
        (waiting.Interactable, waiting.Colors) = (false, waiting.Colors with { Disabled = Palette.Tint });
        gifts._waitButton = waiting.Object;
    }

    /// <summary>It carries a dot while timed gifts are left, and else the time until there are new ones.</summary>
    public static Button FreeGoldButton(this Widget parent)
    {
        var button = parent.Button("Free gold", Icons.Gift, ButtonSize.Compact);
        // Label and image are looked up by position among the button's children, so this has to
        // come before the banner and the dot are added. Index 1 is the button's second image, and
        // a change to how the button is put together can shift it.
        var view = button.Object.Add<FreeGoldButtonView>(made =>
            (made._userRecord, made._dimmed) = (SharedRecords.Player, [(button.GetInChildren<Label>()!, 1), (button.GetAllInChildren<Image>()[1], 1)]));
        view._banner = button.Image(Palette.Tint, radius: 6).AsRow(padding: (8, 4)).Hidden();
        view._localizeMultiLangString = view._banner.Label("", Styles.Caption).Fills("{Hours}h: {Minutes}m", view);
        view._glow = button.Dot(10, Palette.Gold).Floating().TopRight(-3, -3);
        view._mobileSelectableButton = button.WithOwnRing().Get<MobileSelectableButton>()!;
        button.Action<MobileMenuActionPopUp>();
        return button.Calls(button.Object.Add<FreeGoldButtonController>(), static gold => gold.OpenFreeGoldWindow());
    }

    private static void AddDailyGift(Column popup)
    {
        var surface = popup.Image(Palette.Tint, radius: 12).Size(Width, 88).AsRow(gap: 16, padding: (20, 0)).Named("Daily gift");
        surface.Image(Icons.Coin, 44);
        var words = surface.Column().Grow();
        var title = words.Label("Daily gift", Styles.Body.In(Palette.Text2));
        var value = words.Label("", Styles.Title);
        // Take, Taken and Loading all fill this one slot of fixed size. The last two start hidden,
        // so at first only Take shows, and a change of state doesn't move the rest of the row.
        var slot = surface.Child("Action").Size(145, 48);
        var take = slot.Button("Take", Icons.Gift).Fill();
        var taken = slot.Image(Palette.Tint).Fill().AsRow(gap: 8, gather: Alignment.End).Named("Taken").Hidden();
        taken.Image(Icons.Clock, 20, Palette.Text2);
        var time = taken.Label("", Styles.Control.In(Palette.Text2));
        var loading = slot.Image(Palette.Panel, radius: 8).Fill().Named("Loading").Hidden();
        loading.Ring(24, 6, 2, 3).Centre().ComesIn(Motions.Waiting);

        // The colour card comes first because the shop card on the same surface needs it as a
        // field.
        var frame = surface.Object.Add<ColorCard>(card => card._colorDisplay = new()
        {
            Title = title,
            Background = surface,
            BannerColor = new() { BackgroundColor = Palette.Tint },
            OverlayTransform = taken.Transform,
        });
        take.Calls(surface.Object.Add<MobileFreeGoldShopCard>(card =>
        {
            (card._colorCard, card._button, card._loadingOverlay) = (frame, take, loading.Object);
            (card._userRecord, card._valueText, card._dailyAdvertTimeText) = (SharedRecords.Player, value, time);
        }), static card => card.GetOffer());
    }

    private static FreeGoldCard AddCard(Row cards)
    {
        var surface = cards.Image(Palette.Tint, radius: 12).Height(136).Grow().Named("Gift");
        var next = surface.Image(Palette.Control, radius: 12).Fill().Named("Next up");
        next.Frame = 2;
        next.Label("Next", Styles.Caption).Bottom(16);
        surface.Image(Icons.Coin, 36).Top(22);
        var value = surface.Label("", Styles.Large).Top(68);
        var claimed = surface.Image(Palette.Panel.WithAlpha(0.64f), radius: 12).Fill().Named("Claimed");
        var note = claimed.Row(gap: 4).Bottom(15);
        var icon = note.Image(Icons.Check, 18, Palette.Go);
        var word = note.Label("Claimed", Styles.CaptionStrong);
        var waiting = surface.Image(Icons.Clock, 18, Palette.Text3).Bottom(15).Named("Waiting");
        // The image "next" serves twice, as the border image and, through its object, as the
        // underlay for the next gift. None of the three state layers is hidden here, unlike those
        // of the daily gift.
        return surface.Object.Add<FreeGoldCard>(card =>
        {
            (card._valueText, card._borderImage, card._overlayIcon, card._overlayText, card._freeIcon) = (value, next, icon, word, Icons.Check);
            (card._nextUpUnderlay, card._claimedOverLay, card._waitTimeOverlay) = (next.Object, claimed.Object, waiting.Object);
        });
    }

    /// <summary>
    /// Makes a hidden clock line and returns its object, for switching the line on and off, with
    /// the text event that fills it. The names in braces are filled from the view, so they have to
    /// be ones it offers.
    /// </summary>
    private static (SceneObject, Localization.LocalizeMultiLangStringEvent) Wait(Row foot, string text, MobileDailyRewardsView gifts)
    {
        var line = foot.Row(gap: 8).Hidden();
        line.Image(Icons.Clock, 20, Palette.Text2);
        return (line.Object, line.Label("", Styles.Value.In(Palette.Text2)).Fills(text, gifts));
    }
}
