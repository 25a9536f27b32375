/*
 * Fills one leaderboard row from a player's data. The overload that takes a row unpacks it into
 * the longer one, which writes the labels and asks the content provider for the rank icon and the
 * flag. Callers that want their own badge colours pass false for colorsPosition and call
 * UpdatePositionColor themselves.
 */
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>One row of a board. That of a mode has a score in the rating's place, and neither rank nor battles.</summary>
public sealed class MobileLeaderBoardIndex : Component
{
    [Authored] internal LeaderBoardContentProvider _leaderBoardContentProvider = null!;
    [Authored] internal Label _positionText = null!, _rankText = null!, _userNameText = null!, _countryCode = null!;
    [Authored] internal Image _positionImage = null!, _userIcon = null!;
    [Authored] internal Image? _rankIcon;
    [Authored] internal Label? _battlesText, _winsText;

    /// <summary>Of the position's badge, for the first three and for all others.</summary>
    [Authored] internal (Color Text, Color Background) _firstColors, _secondColors, _thirdColors, _defaultColors;

    public void SetIndex(BattleModeLeaderboardUserData row, bool colorsPosition) =>
        SetIndex(row.Position, row.RespectPoints, row.Name, row.IsoCode, row.BattlesPlayed, row.BattlesWon, colorsPosition);

    public void SetIndex(int position, int rating, string name, string isoCode, int battles, int wins, bool colorsPosition)
    {
        var (text, background) = position switch { 1 => _firstColors, 2 => _secondColors, 3 => _thirdColors, _ => _defaultColors };
        if (colorsPosition) UpdatePositionColor(text, background);
        _positionText.SetNumber(position);
        _rankText.Text = Utils.ToFigure(rating);
        // A rating outside the rank ranges leaves the icon as it was, so a row that is filled
        // again can keep its earlier sprite.
        if (_leaderBoardContentProvider.GetRankInfo(rating).Info is { } rank) _rankIcon.OrNone()?.Sprite = rank.Sprite;
        PlayerNames.Show(_userNameText, name);
        // The provider may answer with the unknown flag, or with null if it has none; null clears
        // the icon and empties the code.
        var flag = _leaderBoardContentProvider.GetCountryFlag(isoCode);
        (_userIcon.Sprite, _countryCode.Text) = (flag, flag?.Code ?? "");
        _battlesText.OrNone()?.SetNumber(battles);
        _winsText.OrNone()?.SetNumber(wins);
    }

    public void UpdatePositionColor(Color text, Color background) => (_positionText.Color, _positionImage.Color) = (text, background);
}
