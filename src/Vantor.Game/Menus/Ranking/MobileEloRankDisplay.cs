/*
 * Shows the rating from the user record in a label and tints the optional icon, refreshing on
 * start, on enabling and on each rating event.
 */
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The player's rating as a number.</summary>
public sealed class MobileEloRankDisplay : Component
{
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal Label _display = null!;
    [Authored] internal Image? _icon;
    [Authored] internal ColorSettingScriptableObject _colorSetting = null!;

    public void UpdateRank(int rating)
    {
        _display.SetNumber(rating, "#0");
        _icon.OrNone()?.Color = _colorSetting.PlayerColor;
    }

    protected override void OnEnabled() => UpdateRank(UserRecord.EloRank);

    protected override void OnStarted()
    {
        UserRecord.OnEloRankUpdate += UpdateRank;
        UpdateRank(UserRecord.EloRank);
    }

    /// <summary>
    /// The subscription lasts from start to destruction, so the label also follows changes while
    /// the component is disabled.
    /// </summary>
    protected override void OnDestroyed() => UserRecord.OnEloRankUpdate -= UpdateRank;
}
