/*
 * Builds the pieces that the pages around a battle have in common. PlayerCard makes the card of
 * one side and wires its labels and images into a BattleModePlayerElement, which passes each
 * rating it shows on to a rank badge. StartsBattle turns any button into one that starts a search,
 * and Rounded and AddFoot prepare pictures to fill a card. Positions are fixed units, so the
 * player's card, the middle column and the opponent's card have to be changed together.
 */
using Vantor.Battle;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Localization;
using Vantor.Session;
using static Vantor.Foundation.MobileUtils;

namespace Vantor.Content.Battle;

/// <summary>What the pages before and after a battle share: a player at each side, and a mode between them.</summary>
internal static class PlayerCards
{
    /// <summary>
    /// The column between the cards: the player's ends at 40 + 280 = 320 and the opponent's begins
    /// at 960, which leaves 32 units free on either side of 352 to 928.
    /// </summary>
    public const float Left = 352, Width = 576;

    private static readonly Color _opponentPanel = Color.Parse("#3A1B35");

    public static LocalizedString Text(string english) => new(LocalizationConstants.PAGES_TABLE_REF, english);

    public static BattleModePlayerElement PlayerCard(this Widget page, BattleModePlayerType type, bool showsScore = false)
    {
        var isOpponent = type == BattleModePlayerType.Opponent;
        // With a score the portrait gives up 50 units. The rank row then ends at 398 + 64 + 44 =
        // 506, above the divider at 522; without one it ends at 556, still inside the card's 584.
        var height = showsScore ? 398 : 448;
        var card = page.Image(isOpponent ? _opponentPanel : Palette.Tint, radius: 12).At(isOpponent ? 960 : 40, 96, 280, 584).Named(type.ToString());

        // Its lower corners lie outside the window, so that only the upper ones are round.
        var window = card.Child("Portrait").At(0, 0, 280, height);
        window.Clips = true;
        window.Image(isOpponent ? PortraitView.Opponent.Value : PortraitView.Player.Value).At(0, 0, 280, height + 12).Rounded();
        // Made after the portrait and just as large, so that it hides the picture for as long as
        // nobody sits there.
        var empty = window.Image(Palette.Panel, radius: 12).At(0, 0, 280, height + 12).Named("Empty seat");
        empty.Image(Icons.Account, 96, Palette.Control).Centre();
        var side = card.Image(Palette.Page.WithAlpha(0.55f), radius: 12).At(12, 12).Height(24).AsRow(padding: (10, 0)).Label("", Styles.CaptionStrong);
        var line = card.Image(Color.White).At(0, height, 280, 4);

        var name = card.Label("", Styles.Title).At(20, height + 20).Width(240);
        name.Truncates = true;
        var rank = card.Row(gap: 12).At(20, height + 64).Named("Rank");
        var ring = rank.Image(Color.White).Size(44, 44);
        var words = rank.Column(gap: 2);
        var rankName = words.Label("", Styles.Control);
        var figures = words.Row(gap: 4).Height(18);
        figures.Label("Rating", Styles.Caption);
        var rating = figures.Label("", Styles.Caption);
        var change = card.Label("", Styles.Title).TopRight(20, height + 70);
        // Shares the ring and the rank's name with no other component: the element below writes
        // the number, the badge everything that follows from it.
        var badge = card.Object.Add<BattleRankBadge>(made => (made._ranks, made._icon, made._name) = (RankTable.Content, ring, rankName));

        return card.Object.Add<BattleModePlayerElement>(element =>
        {
            (element._type, element._colorSetting, element._emptySeat) = (type, RankTable.Colors, empty.Object);
            (element._labelText, element._playerStringRef, element._opponentStringRef) = (side.Live(), Text("You"), Text("Opponent"));
            (element._nameText, element._eloObject, element._eloIcon, element._rankText, element._changeText) = (name, rank.Object, line, rating, change);
            // Keeps icon and rank name in step with the rating on the card. The badge is passed as
            // an argument so that the handler can be static.
            element.RatingShown.Bind(badge, static (badge, rating) => badge.Show(rating));
            // Cards without a score end here, and their _scoreText and both counters stay unset.
            if (!showsScore) return;

            card.Image(Color.White.WithAlpha(0.14f)).At(20, 522, 240, 1);
            card.Label("Score", Styles.Body.In(Palette.Text2)).At(20, 540);
            element._scoreText = card.Label("", Styles.Control).TopRight(20, 541);
            // The change stays to be read while the rating counts.
            (element._rankNumberCounter, element._changeNumberCounter) = (Counter(card, rating), Counter(card, card.Label("", Styles.Caption).Hidden()));
        });
    }

    /// <summary>Lets a picture fill a card with round corners.</summary>
    public static Image Rounded(this Image picture)
    {
        (picture.Radius, picture.KeepsAspect, picture.TakesPointer) = (12, true, false);
        // Returned so that calls can be chained. Pointer events are off, so a picture lying on a
        // button does not catch its presses.
        return picture;
    }

    /// <summary>Darkens the foot of a picture, where its name stands.</summary>
    public static void AddFoot(this Widget picture) => picture.Make<GradientPanel>("Foot", foot =>
    {
        (foot.Color, foot.ToColor, foot.Radius, foot.TakesPointer) = (Palette.Page.WithAlpha(0), Palette.Page.WithAlpha(0.66f), 12, false);
        // Clear down to 40 percent of the height, then darker until it reaches its full 66 percent
        // at nine tenths.
        foot.Run(new(0.5f, 0.4f), new(0.5f, 0.9f));
    }).Fill();

    /// <summary>Lets a button start a search.</summary>
    public static BattleModeButtonController StartsBattle(this Button button, bool checksConnection)
    {
        // The view is added first because the controller is given a reference to it.
        var view = button.Object.Add<BattleModeButtonView>(made => made._battleButton = button);
        var controller = button.Object.Add<BattleModeButtonController>(made => (made._view, made._checkConnection) = (view, checksConnection));
        button.Calls(controller, static controller => controller.OnPressed()).Sound = Sounds.Play;
        return controller;
    }

    /// <summary>
    /// The counters sit on the card and not on their labels, so one card can carry two. The format
    /// sets thousands apart with a space: 1240 becomes 1 240.
    /// </summary>
    private static NumberCounter Counter(Widget card, Label label) =>
        card.Object.Add<NumberCounter>(counter => (counter._numberText, counter._stringFormat, counter._animationTime) = (label, "# ##0", 0.6f));
}
