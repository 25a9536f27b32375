/*
 * Draws the player's current rank beside the following one and sets the progress bar from the
 * rating's bracket. UpdateView does it all from the user record, on enabling and on each rating
 * event in between, and passes both ranks through Show.
 */
using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The player's rank beside the next one, and how far along the brackets that is.</summary>
public sealed class UserRankProgressCard : Component
{
    [Authored] internal LeaderBoardContentProvider _leaderBoardContentProvider = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    [Authored] internal ColorSettingScriptableObject _palette = null!;
    [Authored] internal Graphic[] _colorSwapImages = [];
    [Authored] internal Image _currentRankIcon = null!, _nextRankIcon = null!;
    [Authored] internal Label _currentRankValue = null!, _nextRankValue = null!;
    [Authored] internal Label _currentRankLabel = null!, _nextRankLabel = null!;
    [Authored] internal ProgressBar _progressSlider = null!;

    /// <summary>
    /// The optional parameter lets one method serve both as event handler and as a plain call; its
    /// value is unused.
    /// </summary>
    public void UpdateView(int _ = 0)
    {
        var rating = _userRecord.EloRank;
        // A rating in Expert_III gives Master_I, and BigBoss gives itself. A rating that no range
        // holds counts as UnRanked, so its next is Beginner_I.
        var next = _leaderBoardContentProvider.GetNextRankInfo(rating);
        Show(_leaderBoardContentProvider.GetRankInfo(rating), rating, _currentRankIcon, _currentRankValue, _currentRankLabel);
        // The next rank shows its lowest rating, the one to reach, or 0 if the provider has no
        // entry for it.
        Show(next, next.Info?.Threshold.X ?? 0, _nextRankIcon, _nextRankValue, _nextRankLabel);
        _progressSlider.CurrentValue = _leaderBoardContentProvider.GetBracketInfo(rating).Info?.Position ?? 0;
        _palette.PaintAsPlayer(_colorSwapImages);
    }

    protected override void OnEnabled()
    {
        _userRecord.OnEloRankUpdate += UpdateView;
        UpdateView();
    }

    protected override void OnDisabled() => _userRecord.OnEloRankUpdate -= UpdateView;

    private static void Show((RankContent.Ranks Rank, RankContent.RankInfo? Info) rank, int rating, Image icon, Label value, Label name)
    {
        if (rank.Info is not null) icon.Sprite = rank.Info.Sprite;
        value.SetNumber(rating);
        PageTexts.Show(name, RankContent.NameOf(rank.Rank));
    }
}
