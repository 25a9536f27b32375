/*
 * Builds the places where an advert is offered, waited for or replaced. RewardPopup and
 * AddEarnings both show gold and embed the slot made by AdvertOption, which carries the button,
 * the waiting ring and the used-up state. FallbackPopup stands in when there is nothing to watch,
 * and AdviceScreen is the full-screen advert itself. The methods only build widgets and bind them
 * to controllers; the popups' controllers start listening for events when their UIElement
 * registers.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Online;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Pages;

/// <summary>Where adverts are offered and shown.</summary>
internal static class AdvertPopups
{
    /// <summary>Wide and low, so that it fits below a battle's result.</summary>
    public static void RewardPopup(this Canvas canvas)
    {
        // With closes: false the popup gets its ways out from this method, so that both of them
        // run the controller's ClosePopUp.
        var popup = canvas.MenuPopup(UIElementID.MobileAdvertPopUp, timeScale: 1, width: 584, closes: false);
        var head = popup.Row(gap: 32).Size(520, 148);
        var ring = head.Column().Emblem(Icons.Coin, Palette.Gold);
        var words = head.Column(gap: 4).Width(368);
        var title = words.Label("", Styles.Title);
        var value = words.Label("", Styles.Headline).Named("Amount");
        var text = words.Label("", Styles.Body.In(Palette.Text2));
        var daily = words.Label("", Styles.Body.In(Palette.Text3));
        var answers = popup.Answers(520);
        // Two buttons of 254 leave 12 between them in the 520 of the answers.
        var back = answers.Button("Not now").Width(254);
        var option = answers.Child("Advert option").Size(254, 48).AdvertOption(static slot => slot.MainButton("Watch", Icons.Video, ButtonSize.Normal));

        // The controller takes the veil by its name, so a popup without a child called "Veil"
        // fails here while the page is being built.
        var reward = popup.Object.Add<MobileAdvertMenuController>(made =>
        {
            (made.UserRecord, made._value, made._ring, made._advertOption) = (SharedRecords.Player, value, ring, option);
            (made._title, made._text, made._dailyAdvertText) = (title.Live(), text.Live(made), daily.Live(made));
            (made._veil, made._rewardDrop) = (popup.Object.FindChild("Veil")!.Get<Image>()!, 176);
            made._dailyAdsToView = PageText("{ViewsLeft} Ads Remaining. {Gain} Coins per advert.");
            made._dailyAdsResetTime = PageText("No Ads Remaining. Reset in {TimeLeft}");
            made._unpaid = PageText("This gold has not arrived.");
            // AdvertOption has already set this button. The image is taken by position, the second
            // one found under the button, so a change to how MainButton is built can pick another
            // image or go out of range.
            made._canViewButton = option._canViewAdvertButton!;
            made._canViewImage = made._canViewButton.GetAllInChildren<Image>()[1];
            // The kind of occasion chooses the texts. The five earned ones share their explanation
            // and differ in title, while InsufficientFunds brings its own.
            made.AdvertMenuTypeViewData =
            [
                Earned(AdvertMenuType.StandardEndGame, "Gold for this session"),
                Earned(AdvertMenuType.BattleWon, "Gold for your victory"),
                Earned(AdvertMenuType.BattleLost, "Gold for taking part"),
                Earned(AdvertMenuType.BattleDraw, "Gold for the draw"),
                Earned(AdvertMenuType.BattleOpponentSurrendered, "Your opponent surrendered"),
                View(AdvertMenuType.InsufficientFunds, "Not enough gold", "Finish sessions to earn some."),
            ];
        });
        var close = popup.IconButton("Close", Icons.Close).Floating().TopRight(8, 8);
        foreach (var way in new[] { back, close }) way.Calls(reward, static reward => reward.ClosePopUp()).Sound = Sounds.Back;
        // Cancel presses the close button, and so takes the same path with the same sound.
        popup.Object.Add<CancelClick>(cancel => cancel.Button = close);
        var registered = popup.Get<UIElement>()!._onAutoRegister;
        // The option and the controller are both bound to the popup's registration, so neither
        // needs a call of its own from outside.
        registered.Bind(option, static option => option.RegisterUnibusEvent());
        registered.Bind(reward, static reward => reward.RegisterUnibusEvent());
    }

    /// <summary>What a session has earned, and the advert that would add to it, in the results' row of buttons.</summary>
    public static MobileAdvertOption AddEarnings(this Widget page)
    {
        var strip = page.Row(gap: 32).BottomLeft(40, 40).Height(64).Named("Earnings").ComesIn(Motions.Popup);
        var earned = strip.Gold("", Styles.Large, coin: 28, gap: 10);
        // Gold returns the label of the amount. Its parent is the row around it, where the words
        // have to go to stand beside the number.
        earned.Rect.Parent!.Label("for this session", Styles.Lead);
        var bonus = strip.Gold("", Styles.Large, coin: 28, gap: 10);
        var bonusTitle = bonus.Rect.Parent!.Label("", Styles.Lead);
        var option = strip.Child("Advert option").Size(260, 64).AdvertOption(static slot =>
        {
            var button = slot.Button("Watch", Icons.Video, ButtonSize.Large);
            button.GetInChildren<Label>()!.Fills("Watch for {Gain} more", slot.Get<MobileAdvertOption>()!);
            return button;
        });

        // The controller gets two alternatives: the bonus with its title for when an advert has
        // been shown, and the advert's slot for when none has.
        var earnings = strip.Object.Add<MobileInterstitialMenuController>(made =>
        {
            (made._baseRewardsTexts, made._advertRewardsTexts, made._rewardTitle) = ([earned], [bonus], bonusTitle);
            (made._showedAdvertObject, made._noAdvertShowedObject, made._advertOption) = (bonus.Object.Parent!, option.Object, option);
        });
        strip.Object.Add<UIElement>(made => (made._registerID, made._elementType) = (UIElementID.MobileInterstitialPopUp, MenuController.ElementType.Popup))
            ._onAutoRegister.Bind(earnings, static earnings => earnings.RegisterUnibusEvent());
        return option;
    }

    /// <summary>Fills a slot with the button that starts an advert, a ring while that runs, and the same button switched off afterwards.</summary>
    public static MobileAdvertOption AdvertOption(this Widget slot, Func<Widget, Button> makeButton)
    {
        // The component comes before the buttons because makeButton may look it up on the slot, as
        // AddEarnings does to fill in {Gain}.
        var option = slot.Object.Add<MobileAdvertOption>();
        option._canViewAdvertButton = makeButton(slot).Fill().Calls(option, static option => option.WatchAdvert());
        var waiting = slot.Image(Palette.Tint, radius: 8).Fill().Named("Viewing").Hidden();
        waiting.Ring(24, 6, 2, 3).Centre().ComesIn(Motions.Waiting);
        option._loadingDisplay = waiting.Object;
        // makeButton runs a second time for the used-up state, so it must return a new button at
        // each call and do nothing that may happen only once.
        option._hasViewAdvertButton = makeButton(slot).Fill().Named("Viewed").Hidden();
        option._hasViewAdvertButton.Interactable = false;
        // The event is shared: the options of the reward popup and of the earnings strip both
        // listen to it, so TriggerAdvertFinished has to cope with an advert that another option
        // started.
        slot.Object.Add<GameEventListener>(listener => listener.Event = OnlineClients.AdvertFinished)
            .Response.Bind(option, static option => option.TriggerAdvertFinished());
        return option;
    }

    public static void FallbackPopup(this Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.MobileAdvertFallbackPopUp, timeScale: 1, closes: false);
        popup.Emblem(Icons.Clock, Palette.Gold);
        popup.Says("Nothing to watch", "The gold is yours all the same.\nShake out your hand meanwhile.");
        // The time and the exit button fill the same slot, and the controller gets both, to show
        // the one in place of the other.
        var slot = popup.Answers().Child("Way out").Size(376, 48);
        var time = slot.Label("", Styles.Title).Centre();
        // The popup is closed first and the adverts manager told afterwards. Cancel presses this
        // button too, so the manager hears of that way out as well.
        var exit = slot.MainButton("Exit", size: ButtonSize.Normal).Fill().Calls(popup, static popup =>
        {
            popup.Close();
            PlayFabAdsManager.Instance.OnFallbackAdClosed();
        });
        popup.Object.Add<CancelClick>(cancel => cancel.Button = exit);
        popup.Object.Add<MobileAdvertFallbackController>(fallback => (fallback._text, fallback._exitButton) = (time, exit));
    }

    /// <summary>The screen of the adverts, over everything else.</summary>
    public static void AdviceScreen(this Canvas canvas)
    {
        // The page starts hidden, while the panel's component sits on the canvas. There it isn't
        // switched off along with the page and can still show it.
        var page = canvas.Page("Advice").Hidden();
        page.IsModal = true;
        page.Logo().TopLeft(72, 40);
        var ring = page.Ring(96, 5, 5, 7).Top(168);
        (ring.Gap, ring.UnlitColor) = (8, Palette.Control);
        var seconds = ring.Label("", Styles.Headline).Centre();
        var words = page.Column(gap: 16).Top(312).Width(1040);
        words.Align = Alignment.Center;
        words.Label("Training advice", Styles.Large.In(Palette.Text3));
        var headline = words.Label("", Styles.Menu);
        var reason = words.Label("", Styles.Title.In(Palette.Text2)).Width(820);
        headline.Align = reason.Align = TextAlign.Center;

        var panel = canvas.Object.Add<AdvicePanel>(made =>
        {
            (made._panel, made._headline, made._reason, made._secondsLeft, made._ring) = (page.Object, headline, reason, seconds, ring);
            // The texts are copied once, when the screen is built, and only in English.
            made._advice = [.. AdviceTexts.All.Select(static advice => (advice.Headline.English, advice.Reason.English))];
        });
        // Skip is the page's only button. It has the first focus and also answers cancel, so
        // pointer, keys and gamepad end the advice the same way.
        var skip = page.Button("Skip", size: ButtonSize.Large).At(936, 616, 304, 64).Calls(panel, static panel => panel.Skip());
        skip.FocusedFirst();
        page.Object.Add<CancelClick>(cancel => cancel.Button = skip);
    }

    /// <summary>
    /// {Gain} stays in the text as a placeholder. Earned(BattleWon, "Gold for your victory") thus
    /// becomes a View with that title and the shared explanation.
    /// </summary>
    private static AdvertMenuTypeViewPair Earned(AdvertMenuType kind, string title) =>
        View(kind, title, "That is yours to keep.\nFive seconds of advice add {Gain} more.");

    /// <summary>
    /// Amounts are coloured by value, gold for a gain and the colour of loss for a negative one.
    /// </summary>
    private static AdvertMenuTypeViewPair View(AdvertMenuType kind, string title, string info) => new(kind, new()
    {
        TitleStringRef = PageText(title),
        InfoStringRef = PageText(info),
        UseValueColors = true,
        PositiveColor = Palette.Gold,
        NegativeColor = Palette.Loss,
    });
}
