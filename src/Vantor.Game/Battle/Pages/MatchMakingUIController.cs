/*
 * Redraws both players' cards from the play data on enabling and at changes of name, rating or
 * best score. Show writes everything each time and takes a missing opponent nickname to mean that
 * the search goes on. Cancelling ends the search in the manager and goes back to the home canvas.
 */
using Vantor.Frontend;

namespace Vantor.Battle;

/// <summary>Keeps the two cards up to date while an opponent is sought.</summary>
public sealed class MatchMakingUIController : Component
{
    [Authored] internal BattleModePlayData _playData = null!;
    [Authored] internal MatchMakingUIView _view = null!;

    public void OnCancelButtonPressed()
    {
        BattleModeManager.Instance!.CancelSearch();
        MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.Home);
    }

    protected override void OnEnabled()
    {
        // Draws what was already known before the subscriptions below, for which no event will
        // come.
        Show();
        foreach (var player in (BattleModePlayData.PlayerData[])[_playData.LocalPlayer, _playData.OtherPlayer])
        {
            player.NicknameChanged += OnChanged;
            player.RatingChanged += OnChanged;
            player.BestScoreChanged += OnChanged;
        }
    }

    protected override void OnDisabled()
    {
        foreach (var player in (BattleModePlayData.PlayerData[])[_playData.LocalPlayer, _playData.OtherPlayer])
        {
            player.NicknameChanged -= OnChanged;
            player.RatingChanged -= OnChanged;
            player.BestScoreChanged -= OnChanged;
        }
    }

    /// <summary>
    /// Generic, so that one handler fits events of different value types. The value is only tested,
    /// as Show reads the play data itself; a null one causes no redraw.
    /// </summary>
    private void OnChanged<T>(T value)
    {
        if (value is not null) Show();
    }

    private void Show()
    {
        var (local, other) = (_playData.LocalPlayer, _playData.OtherPlayer);
        _view.SetLocalPlayerName(local.Nickname);
        _view.SetLocalPlayerRating(local.Rating);
        _view.SetLocalPlayerBestScore(local.BestScore);

        var isSearching = other.Nickname is null;
        _view.SetOtherPlayerName(other.Nickname ?? "...");
        // A figure below 0 is unknown to the card and stays hidden, so nothing held in the
        // opponent's data shows before there is a name.
        _view.SetOtherPlayerRating(isSearching ? -1 : other.Rating);
        _view.SetOtherPlayerBestScore(isSearching ? -1 : other.BestScore);
        _view.ShowSearching(isSearching);
    }
}
