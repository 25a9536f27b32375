/*
 * Shows either the scores of one board or a list of buttons for the boards that exist. Show is the
 * single entry: the games service calls it, and so does each button in the list. It clears the old
 * rows, then either builds the list at once or sends two backend requests in turn and draws the
 * merged result. Answers arrive later, so _showing numbers the calls and lets outdated answers be
 * recognised.
 */
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;
using Vantor.Services;
using Vantor.UI;

namespace Vantor.Menus;

/// <summary>The screen of the games service: the best scores of one mode at one difficulty, or a list of all such boards.</summary>
public sealed class ModeRankingView : Component
{
    private const int TopRows = 100;
    private const float SecondsBetweenTries = 2;

    [Authored] internal MobileGamePresetsScriptableObject _presets = null!;
    [Authored] internal Color _ownRowColor;
    [Authored] internal Label _title = null!, _note = null!;

    /// <summary>Both are switched off, and not below the rows' parent.</summary>
    [Authored] internal MobileLeaderBoardIndex _rowTemplate = null!;

    [Authored] internal Button _boardTemplate = null!;
    [Authored] internal SceneObject _content = null!;

    /// <summary>What shows only with a single board.</summary>
    [Authored] internal SceneObject[] _ofOneBoard = [];

    /// <summary>
    /// Raised by every Show. If a second call makes it 2, an answer to the first still holds 1 and
    /// is dropped.
    /// </summary>
    private int _showing;

    /// <summary>Called when the popup has registered with the menu, for then it goes to sleep.</summary>
    public void OnRegister() => GamesService.Current.LeaderboardAsked.Add(Show);

    /// <param name="board">A mode's full code; none for the list of all.</param>
    public void Show(string? board)
    {
        var showing = ++_showing;
        MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.ModeRanking);
        foreach (var row in _content.Transform) row.Object.Destroy();
        foreach (var item in _ofOneBoard) item.SetActive(board is not null);
        PageTexts.Show(_title, board is null ? "All leaderboards" : NameOf(board));
        PageTexts.Show(_note, "");
        if (board is null)
        {
            ListBoards();
            FollowNewRows();
            return;
        }
        Fetch();

        // The second request is sent once the first has succeeded. Both share Fail, so a failure
        // of either repeats the pair.
        void Fetch() => BackendClient.Send(BackendCalls.Leaderboard(board, TopRows), top => BackendClient.Send(BackendCalls.LeaderboardAroundPlayer(board, 1), own =>
        {
            // The top entries come first, and the player's own is added if its PlayerId is not
            // among them: 100 top rows and a player placed 250th give 101 rows, while a player
            // placed 5th adds none.
            if (IsWanted()) ShowRows([.. top.UnionBy(own, static entry => entry.PlayerId)]);
        }, Fail), Fail);

        bool IsWanted() => IsActiveAndEnabled && showing == _showing;

        void Fail(BackendError _)
        {
            // An outdated or hidden board must neither write its note over the current one nor go
            // on retrying.
            if (!IsWanted()) return;
            PageTexts.Show(_note, "This needs a connection.");
            this.InvokeDelayed(Fetch, SecondsBetweenTries, realtime: true);
        }
    }

    /// <summary>
    /// Removed on destruction and not on disabling, so that a sleeping popup can still be asked to
    /// open.
    /// </summary>
    protected override void OnDestroyed() => GamesService.Current.LeaderboardAsked.Remove(Show);

    private string NameOf(string board)
    {
        // A code that matches no preset serves as its own title.
        if (_presets.FindPreset(board) is not var (skill, mode, difficulty)) return board;
        return $"{_presets.GetPresetLevelData(skill, mode).NameStringRef.Text} – {_presets.GetDifficultyStringRef(difficulty)?.Text}";
    }

    private void ShowRows(List<LeaderboardEntry> entries)
    {
        PageTexts.Show(_note, entries.Count == 0 ? "Nobody has a score here yet." : "");
        FollowNewRows();
        foreach (var entry in entries)
        {
            var row = _rowTemplate.Copy(_content);
            row.SetIndex(PlayFabGameManager.ProcessLeaderboardData(entry), colorsPosition: true);
            if (entry.PlayerId == PlayFabAuthService.PlayFabId) row.Require<Image>().Color = _ownRowColor;
            row.Object.SetActive(true);
        }
    }

    private void FollowNewRows()
    {
        // The content must lie below a ScrollView with a vertical bar and below a scroll follower,
        // since neither lookup tolerates null.
        _content.GetInParents<ScrollView>()!.VerticalBar!.Value = 1;
        _content.GetInParents<ControllerUIEventScrollFollow>()!.ListNeedUpdate();
    }

    private void ListBoards()
    {
        foreach (var pair in _presets.GetPairsByCode().Values)
        {
            if (_presets.GetPresetLevelData(pair.Skill, pair.ModeIndex) is not { KeepsRecords: true } mode) continue;
            // Takes as many presets as the number behind Custom, so those from that index on get
            // no button.
            foreach (var preset in mode.ParametersPreset.Take((int)Utils.Difficulties.Custom))
            {
                var (board, button) = (preset.Parameters.levelInfo.game_mode, _boardTemplate.Copy(_content));
                button.Object.SetActive(true);
                // Two skills have a mode of the same name.
                PageTexts.Show(button.GetInChildren<Label>()!, $"{_presets.GetSkillModeStringRef(pair.Skill)?.Text}: {NameOf(board)}");
                // Choosing a board runs Show again, which destroys these buttons before the scores
                // are fetched.
                button.Clicked.Add(() => Show(board));
            }
        }
    }
}
