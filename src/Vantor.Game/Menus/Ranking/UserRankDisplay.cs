/*
 * Shows the rating, rank and leaderboard position held by the user record, painting the listed
 * images in the player's colour. Record events refresh the rank or the position separately, while
 * UpdateView refreshes everything.
 */
using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The player's rank, rating and place on the leaderboard.</summary>
public sealed class UserRankDisplay : Component
{
    [Authored] internal LeaderBoardContentProvider _leaderBoardContentProvider = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    [Authored] internal ColorSettingScriptableObject _palette = null!;
    [Authored] internal Graphic[] _colorSwapImages = [];
    [Authored] internal Image? _currentRankIcon;
    [Authored] internal Label? _currentRankValue, _currentRankLabel, _currentPositionLabel;

    public void UpdateView()
    {
        UpdateRank(_userRecord.EloRank);
        UpdatePosition(_userRecord.RankPosition);
        _palette.PaintAsPlayer(_colorSwapImages);
    }

    /// <summary>
    /// The parameter is there to fit the event; the rating is read from the record, so the
    /// argument's value has no effect.
    /// </summary>
    public void UpdateRank(int _)
    {
        var (rank, info) = _leaderBoardContentProvider.GetRankInfo(_userRecord.EloRank);
        // If no range holds the rating, the icon stays as it was and the label reads "UnRanked",
        // the enum's zero value.
        if (info is not null) _currentRankIcon.OrNone()?.Sprite = info.Sprite;
        _currentRankValue.OrNone()?.SetNumber(_userRecord.EloRank);
        if (_currentRankLabel.IsAlive()) PageTexts.Show(_currentRankLabel, RankContent.NameOf(rank));
    }

    public void UpdatePosition(int _) => _currentPositionLabel.OrNone()?.SetNumber(_userRecord.RankPosition);

    /// <summary>
    /// Changes made while the component is disabled raise no update here, so the whole view is
    /// redrawn after subscribing.
    /// </summary>
    protected override void OnEnabled()
    {
        _userRecord.OnEloRankUpdate += UpdateRank;
        _userRecord.OnRankPositionUpdate += UpdatePosition;
        UpdateView();
    }

    protected override void OnStarted() => UpdateView();

    protected override void OnDisabled()
    {
        _userRecord.OnEloRankUpdate -= UpdateRank;
        _userRecord.OnRankPositionUpdate -= UpdatePosition;
    }
}
