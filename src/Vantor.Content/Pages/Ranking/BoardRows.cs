/*
 * Lays out the lines of a leaderboard: Headings gives the line of column names, and BoardRow gives
 * a row whose texts are filled in later. Both take a flag that tells a board of battles from one
 * of best scores, and a board must use the same value for the two, or their columns won't match.
 * BoardRow only makes the parts and hands them to a MobileLeaderBoardIndex, which callers use as a
 * single row or as a template.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>The rows of a board and the line of headings above them.</summary>
internal static class BoardRows
{
    /// <summary>
    /// Shared by headings and rows, so that the columns line up; the name takes what is left. At
    /// 824 wide with battles, padding, gaps and fixed columns leave 428 for the heading "Player"
    /// but 380 for a name, since the flag and its gap take the other 48.
    /// </summary>
    private const float Gap = 16, PlaceWidth = 52, ValueWidth = 104, CountWidth = 72;

    public static Row Headings(this Widget parent, bool ofBattles)
    {
        var row = parent.Row(Gap, padding: (12, 0, 20, 0)).Height(32).Named("Headings");
        var style = Styles.Caption.In(Palette.Text3);
        row.Label("Place", style).Width(PlaceWidth).Align = TextAlign.Center;
        row.Label("Player", style).Grow();
        if (ofBattles)
        {
            row.Figure("Battles", style, CountWidth);
            row.Figure("Wins", style, CountWidth);
        }
        row.Figure(ofBattles ? "Rating" : "Best score", style, ValueWidth);
        return row;
    }

    public static MobileLeaderBoardIndex BoardRow(this Widget parent, bool ofBattles, Color fill)
    {
        var row = parent.Image(fill, radius: 8).Height(48).AsRow(Gap, padding: (12, 0, 20, 0)).Named("Row");
        // It does nothing, but keys and gamepad scroll a list by stepping through it.
        row.Object.Add<Button>(stop => (stop.Transition, stop.RingMargin) = (Transition.None, -2));
        return row.Object.Add<MobileLeaderBoardIndex>(index =>
        {
            index._leaderBoardContentProvider = RankTable.Content;
            index._positionImage = row.Image(Color.Clear, radius: 14).Size(PlaceWidth, 28);
            index._positionText = index._positionImage.Label("–", Styles.Control).Centre();
            index._userIcon = row.Image(Color.White).Size(32, 22);
            index._userIcon.Sprite = RankTable.Content.Value.GetUnKnownFlag();
            index._countryCode = index._userIcon.Label("", Styles.CaptionStrong).Centre();
            index._userNameText = row.Label("", Styles.Control).Grow();
            index._userNameText.Truncates = index._userNameText.ShowsTags = true;
            // For a board of scores these two, and the rank icon further down, stay unset in the
            // index.
            if (ofBattles)
            {
                index._battlesText = row.Figure("", Styles.Value.In(Palette.Text2), CountWidth);
                index._winsText = row.Figure("", Styles.Value.In(Palette.Text2), CountWidth);
            }
            // Number and icon gather at the right end of the column, because its heading is
            // aligned right too.
            var value = row.Row(gap: 10).Width(ValueWidth);
            value.Gather = Alignment.End;
            index._rankText = value.Label("", Styles.Large);
            if (ofBattles) index._rankIcon = value.Rank(0, 0, 28);
            // Gold is for money: the first three are the brighter the better.
            (index._firstColors, index._secondColors) = ((Palette.Ink, Palette.Text), (Palette.Ink, Palette.Text2));
            (index._thirdColors, index._defaultColors) = ((Palette.Ink, Palette.Text3), (Palette.Text2, Color.Clear));
        });
    }

    private static Label Figure(this Widget row, string text, TextStyle style, float width)
    {
        var label = row.Label(text, style).Width(width);
        label.Align = TextAlign.Right;
        return label;
    }
}
