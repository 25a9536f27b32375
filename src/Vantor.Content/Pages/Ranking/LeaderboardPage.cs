/*
 * Builds the leaderboard page for a canvas, with empty texts that two components are there to
 * fill. AddRank lays out the left panel and gives its widgets to a UserRankProgressCard, while Add
 * lays out the board and gives its widgets to a MobileLeaderBoardCard. The widgets come before the
 * component that holds them. Ranks, brackets and colours come from RankTable, so the bar and its
 * icons follow the brackets defined there.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The player's rank at the left, and the board of battle ratings at the right.</summary>
internal static class LeaderboardPage
{
    private const float BoardWidth = 824;

    public static void Add(Canvas canvas)
    {
        var page = canvas.Page("Leaderboard");
        page.Register(UIElementID.MobileLeaderBoard);
        page.Top("Leaderboard");
        page.AddPurse();
        AddRank(page.Panel().At(40, 96, 328, 584));

        var panel = page.Panel().At(384, 96, BoardWidth + 32, 584);
        panel.Label("Your place", Styles.Large).At(28, 20);
        var own = panel.BoardRow(ofBattles: true, Palette.Control);
        own.Get<Image>()!.At(16, 56).Width(BoardWidth);
        own.Get<Button>()!.Navigation = Navigation.None;
        panel.Label("Best players", Styles.Large).At(28, 128);
        panel.Headings(ofBattles: true).At(16, 156).Width(BoardWidth);
        panel.Line().At(16, 188).Width(BoardWidth);
        // The view is 12 wider than the board and its column keeps 12 free at the right, so the
        // rows stay 824 wide and in line with their headings.
        var rows = panel.ScrollView().At(16, 193, BoardWidth + 12, 379).Column(padding: (0, 0, 12, 0));
        // Hidden, because the card needs the row and the separator as patterns and not as part of
        // the list.
        var templates = panel.Child("Templates").Hidden();
        var separator = templates.Row(gap: 6).Height(32).Named("Separator");
        separator.Gather = Alignment.Center;
        for (var i = 0; i < 3; i++) separator.Dot(4, Palette.Text3);

        panel.Object.Add<MobileLeaderBoardCard>(card =>
        {
            (card._palette, card._userIndex, card._content) = (RankTable.Colors, own, rows.Object);
            (card._mobileLeaderBoardIndexPrefab, card._leaderBoardSeperator) = (templates.BoardRow(ofBattles: true, Color.Clear), separator.Object);
            card._offlineNote = panel.Label("This needs a connection.", Styles.Lead).Centre().Hidden().Object;
            card._separatorIndex = 101;
        });
    }

    private static void AddRank(Image panel)
    {
        var icon = panel.Rank(0, 0, 168).Top(40);
        var name = panel.Label("", Styles.Title).Top(228);
        var rating = panel.Label("", Styles.Score).Top(268);
        panel.Label("Battles move your rating.", Styles.Body.In(Palette.Text3)).Top(344);

        var bar = panel.ProgressBar();
        bar.Rect.Parent!.At(24, 448).Width(280);
        var brackets = RankTable.Content.Value.BracketInfoMap.Values;
        // An icon ends with its right edge at its bracket's mark on the bar. With six brackets,
        // for example, a step is 280 / 5 = 56: position 1 puts the left edge at 56 and the right
        // edge at 80, which is the bar's start at 24 plus one step. The first bracket is where the
        // bar begins, and gets no icon.
        foreach (var bracket in brackets.Skip(1))
            panel.Image(bracket.Sprite, 24, Palette.Text2).At(280f * bracket.Position / (brackets.Count - 1), 412);
        panel.Line().At(24, 488).Width(280);
        // A row places its children in the order they are added: icon, words, and last the value,
        // which the card's setup below adds at the right end.
        var next = panel.Row(gap: 12).At(24, 504, 280, 56);
        var nextIcon = next.Rank(0, 0, 44);
        var words = next.Column().Grow();
        words.Label("Next rank", Styles.Caption.In(Palette.Text3));

        panel.Object.Add<UserRankProgressCard>(card =>
        {
            (card._leaderBoardContentProvider, card._userRecord, card._palette) = (RankTable.Content, SharedRecords.Player, RankTable.Colors);
            (card._currentRankIcon, card._currentRankLabel, card._currentRankValue, card._colorSwapImages) = (icon, name, rating, [icon]);
            (card._nextRankIcon, card._nextRankLabel, card._nextRankValue) = (nextIcon, words.Label("", Styles.Control), next.Label("", Styles.Title));
            // Counts in brackets up to the position of the last one, so that the filling keeps to
            // the scale of the icons above.
            card._progressSlider = bar.Object.Add<ProgressBar>(progress =>
                (progress._image, progress._maxValue, progress._colorGradient) = (bar, brackets.Count - 1, Gradient.Between(Palette.Go, Palette.Go)));
        });
    }
}
