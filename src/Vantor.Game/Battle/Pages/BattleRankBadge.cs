using Vantor.Localization;
using Vantor.Menus;

namespace Vantor.Battle;

/// <summary>The ring and the name of the rank on a player's card.</summary>
public sealed class BattleRankBadge : Component
{
    [Authored] internal LeaderBoardContentProvider _ranks = null!;
    [Authored] internal Image _icon = null!;
    [Authored] internal Label _name = null!;

    public void Show(int rating)
    {
        var (rank, info) = _ranks.GetRankInfo(rating);
        _icon.Sprite = info?.Sprite;
        PageTexts.Show(_name, RankContent.NameOf(rank));
    }
}
