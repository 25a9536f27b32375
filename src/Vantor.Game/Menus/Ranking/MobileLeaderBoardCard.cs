/*
 * Fetches the battle leaderboard, whose first row is the player's own, and rebuilds the rows under
 * the content object. Enabling runs UpdateCard: UpdateData stores the answer in _userData and
 * _battleModeLeaderboardUserDatas, then calls UpdateView, which draws from those two fields. A
 * failed fetch empties both and schedules another UpdateCard, so the card keeps trying while it is
 * active and fetches fail.
 */
using Vantor.Online;
using Vantor.UI;

namespace Vantor.Menus;

/// <summary>The board of battle ratings: the player's own row, then the best, then the player's neighbours.</summary>
public sealed class MobileLeaderBoardCard : Component
{
    private const float SecondsBetweenTries = 2;

    [Authored] internal ColorSettingScriptableObject _palette = null!;

    /// <summary>Switched off, and not below the rows' parent.</summary>
    [Authored] internal MobileLeaderBoardIndex _mobileLeaderBoardIndexPrefab = null!;

    [Authored] internal SceneObject _leaderBoardSeperator = null!;
    [Authored] internal SceneObject _content = null!;
    [Authored] internal MobileLeaderBoardIndex _userIndex = null!;

    /// <summary>Shown while the board can't be fetched.</summary>
    [Authored] internal SceneObject _offlineNote = null!;

    /// <summary>The row, from 1, that the separator stands before.</summary>
    [Authored] internal int _separatorIndex = 100;

    [Authored] internal bool _allowLocal;
    [Authored] internal MobileToggleSetting? _mobileToggleSetting;
    private bool _usingLocal;
    private List<BattleModeLeaderboardUserData> _battleModeLeaderboardUserDatas = [];
    private BattleModeLeaderboardUserData? _userData;
    private Step? _retry;

    public void UpdateCard() => UpdateData(UpdateView);

    public void UpdateData(Action? onArrived) => PlayFabGameManager.Instance.RequestGetLeaderboardGlobal(rows =>
    {
        // An empty answer leaves the previous board in place and onArrived uncalled. The card may
        // also have been destroyed while the request was under way.
        if (rows.Count == 0 || !this.IsAlive()) return;
        (_userData, _battleModeLeaderboardUserDatas) = (rows[0], rows[1..]);
        onArrived?.Invoke();
    }, () =>
    {
        // A disabled card ignores the failure, which ends the retries; OnEnabled starts afresh.
        if (!IsActiveAndEnabled) return;
        (_userData, _battleModeLeaderboardUserDatas) = (null, []);
        onArrived?.Invoke();
        // Overlapping fetches can each fail; stopping the earlier timer keeps one retry pending
        // instead of several.
        _retry?.Stop();
        _retry = this.InvokeDelayed(UpdateCard, SecondsBetweenTries, realtime: true);
    });

    public void UpdateView()
    {
        foreach (var row in _content.Transform) row.Object.Destroy();
        foreach (var (i, data) in _battleModeLeaderboardUserDatas.Index())
        {
            // The index counts from 0: with a setting of 100, the copy is made at i = 99, between
            // the 99th and 100th rows. A shorter list gets no separator.
            if (i == _separatorIndex - 1) _leaderBoardSeperator.Copy(_content).SetActive(true);
            var row = _mobileLeaderBoardIndexPrefab.Copy(_content);
            row.SetIndex(data, colorsPosition: true);
            row.Object.SetActive(true);
        }
        _content.GetInParents<ControllerUIEventScrollFollow>().OrNone()?.ListNeedUpdate();
        _offlineNote.SetActive(_userData is null);
        if (_userData is null) return;
        // The player's badge takes the palette's colour at any position, so SetIndex is told to
        // leave it alone.
        _userIndex.SetIndex(_userData, colorsPosition: false);
        _userIndex.UpdatePositionColor(_palette.PlayerColor, _palette.PlayerColor.WithAlpha(0.3f));
    }

    /// <summary>The backend keeps no board for each country.</summary>
    public void ChangeLeaderBoard(bool usingLocal)
    {
        _usingLocal = usingLocal;
        ShowChoice();
        throw new NotImplementedException(nameof(ChangeLeaderBoard));
    }

    protected override void OnEnabled()
    {
        UpdateCard();
        ShowChoice();
    }

    private void ShowChoice()
    {
        if (!_mobileToggleSetting.IsAlive()) return;
        _mobileToggleSetting.Object.SetActive(_allowLocal);
        if (_allowLocal) _mobileToggleSetting.IsToggled = _usingLocal;
    }
}
