/*
 * Closes a battle on the page: once enabled it leaves the room, derives the result from the two
 * players' data and puts the Elo change on both cards. If the play data is not settled yet, it
 * also stores the new rating, reports the result and offers a reward for an advert. The view is
 * filled last, and the opening animation waits while the advert element is visible. The public
 * animation methods then let the change count into the ratings and mark the page as opened.
 */
using Vantor.Menus;
using Vantor.Online;
using Vantor.Records;
using Vantor.Services;

namespace Vantor.Battle;

/// <summary>
/// The page after a battle. It works the result out as the service's referee has, from the same messages, and shows it;
/// the ratings that count are the referee's.
/// </summary>
/// <remarks>It stands behind the cards and buttons in the page, which are then ready when it is enabled.</remarks>
public sealed class BattleModeEndScreenController : Component
{
    public const string IsOpenedParameter = "IsOpened", ForceCloseTrigger = "OnForceClose", OpenTrigger = "OnOpen";

    [Authored] internal BattleModeEndScreenView _view = null!;
    [Authored] internal BattleModePlayerElement _playerElement = null!, _opponentElement = null!;
    [Authored] internal BattleModePlayData _playData = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecord = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresets = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal MobileAdvertOption _advertOption = null!;
    [Authored] internal Animator _animator = null!;

    private UIElement? _advertElement;
    private bool _isOpened;

    public bool IsOpened
    {
        get => _isOpened;
        // The field and the animator's parameter are written together, so the getter can answer
        // without asking the animator.
        set => _animator.SetBool(IsOpenedParameter, _isOpened = value);
    }

    public BattleResult Result { get; private set; }

    /// <summary>
    /// Looked up anew at each use from _advertElement, inactive children included, and null while
    /// there is no such element.
    /// </summary>
    private MobileAdvertMenuController? AdvertPopUp => _advertElement.OrNone()?.GetInChildren<MobileAdvertMenuController>(includeInactive: true);

    public void OnAnimationApplyChangeToRank()
    {
        _playerElement.ApplyChangeToRank();
        _opponentElement.ApplyChangeToRank();
    }

    public void OnAnimationFinished() => IsOpened = true;

    public void SkipAnimation() => IsOpened = true;

    /// <summary>
    /// Takes back the opened flag, then fires the close trigger ahead of the open one. It is called
    /// straight from Show, or once the advert element is disabled.
    /// </summary>
    public void AnimationOpenMenu()
    {
        IsOpened = false;
        _animator.SetTrigger(ForceCloseTrigger);
        _animator.SetTrigger(OpenTrigger);
    }

    public void OnBackButtonSuccess() => BattleModeManager.Disconnect();

    protected override void OnEnabled()
    {
        IsOpened = false;
        // Has to be fetched before the next line, because AdvertPopUp searches in this field.
        // OnDisabled uses the same field to take the handlers off again.
        _advertElement = Hud.Element(UIElementID.MobileAdvertPopUp);
        AdvertPopUp.OrNone()?.AdvertOption.ViewedAdvertEvent.Add(_advertOption.ChangeState);
        Log.Info("BattleMode >> exiting room");
        BattleModeManager.ExitRoom();

        var (local, other) = (_playData.LocalPlayer, _playData.OtherPlayer);
        (Result, var offer) = DecideBattleOutcome(local, other);
        Log.Info($"BattleMode >> result is {Result}");
        (_playerElement.Score, _opponentElement.Score) = (local.Score, other.Score);
        // Has to follow the outcome, since the Elo calculation reads Result.
        var change = ShowRatings(local.Rating, other.Rating);
        // Hidden before settling, because ShowEndGameReward switches it on again when there is
        // something to offer.
        _advertOption.Object.SetActive(false);
        // The flag lives in the play data and not in this component, so enabling the page again
        // for the same battle shows the result without sending it or moving the rating twice.
        if (!_playData.IsSettled) Settle(local, other, change, offer);

        Show();
    }

    protected override void OnDisabled()
    {
        _mobileRunTimeData.EndPlay = false;
        // The page may go away while the advert element is still visible; without this the waiting
        // handler would fire the animator's triggers on a disabled page.
        _advertElement.OrNone()?.IsDisabled.Remove(AnimationOpenMenu);
        AdvertPopUp.OrNone()?.AdvertOption.ViewedAdvertEvent.Remove(_advertOption.ChangeState);
    }

    /// <summary>
    /// The tests run in order, so leaving outweighs the score: a local player who surrenders at 12
    /// to 5 is defeated, and an opponent who disconnects at 5 to 12 hands over the victory. When
    /// the local player surrenders, the other's disconnection changes only the advert offer, not
    /// the result.
    /// </summary>
    private static (BattleResult, AdvertMenuType) DecideBattleOutcome(BattleModePlayData.PlayerData local, BattleModePlayData.PlayerData other) =>
        local.Surrendered ? (BattleResult.Defeat, other.Disconnected ? AdvertMenuType.BattleOpponentSurrendered : AdvertMenuType.BattleLost)
        : other.Surrendered || other.Disconnected ? (BattleResult.Victory, AdvertMenuType.BattleOpponentSurrendered)
        : local.Score > other.Score ? (BattleResult.Victory, AdvertMenuType.BattleWon)
        : local.Score < other.Score ? (BattleResult.Defeat, AdvertMenuType.BattleLost)
        : (BattleResult.Draw, AdvertMenuType.BattleDraw);

    /// <returns>The player's change.</returns>
    private int ShowRatings(int rating, int opponentRating)
    {
        // A rating below 0 means unknown on the cards and is counted as 0 here. UpdateRatings has
        // to run before either change is read. MathF.Round takes halves to the even number, so a
        // change of 12.5 becomes 12.
        var elo = new EloRatingCalculator(Math.Max(rating, 0), Math.Max(opponentRating, 0), EloRatingCalculator.BattleKFactor);
        elo.UpdateRatings(EloRatingCalculator.ToGameResult(Result));
        var change = (int)MathF.Round(elo.PlayerRatingChange);
        // The card gets the rating from before the battle with the change beside it; the two are
        // joined only when ApplyChangeToRank is called.
        _playerElement.SetRankAndChange(Math.Max(rating, 0), change);
        _opponentElement.SetRankAndChange(Math.Max(opponentRating, 0), (int)MathF.Round(elo.OpponentRatingChange));
        return change;
    }

    private void Settle(BattleModePlayData.PlayerData local, BattleModePlayData.PlayerData other, int change, AdvertMenuType offer)
    {
        // Set ahead of the calls below, so that nothing they set off can settle the battle a
        // second time.
        _playData.IsSettled = true;
        _userRecord.UpdateTotalEloRank(EloRatingCalculator.RatingAfter(local.Rating, other.Rating, Result));
        PlayFabGameManager.Instance.RequestUpdateBattleModeRanking(Result, local.Rating, change);
        // The rating is read from the user record, which is why this stands after
        // UpdateTotalEloRank.
        Report.Tell("BATTLE_ENDED", ("result", Result), ("score", local.Score), ("opponentScore", other.Score), ("rating", _userRecord.EloRank));
        ShowEndGameReward(offer);
    }

    private void ShowEndGameReward(AdvertMenuType kind)
    {
        // Without an entry for this kind there is no offer: the option stays hidden and no event
        // is sent.
        if (_expenseRecord.AdvertRewards.Find(entry => entry.AdvertType == kind) is not { } reward) return;
        var offer = new AdvertPlacementData(kind, reward.BaseReward, reward.AdvertReward);
        _advertOption.SetAdvertOption(offer);
        _advertOption.Object.SetActive(true);
        Bus.Send(EventNames.ON_ADVERT_POPUP, offer);
    }

    private void Show()
    {
        // The pattern with two parts does not match a null level, and the mode's texts and picture
        // are then cleared.
        if (_playData.Level is var (pair, difficulty) && _mobilePresets.GetPresetLevelData(pair.Skill, pair.ModeIndex) is var mode)
            _view.SetLevelData(mode.NameStringRef, _mobilePresets.GetDifficultyStringRef((Utils.Difficulties)difficulty), mode.Preview);
        else _view.SetLevelData(null, null);
        _view.Initialize(_playData.LocalPlayer, _playData.OtherPlayer, Result);

        // The ratings count when they can be seen.
        if (_advertElement is { IsVisible: true }) _advertElement.IsDisabled.AddOnce(AnimationOpenMenu);
        else AnimationOpenMenu();
    }
}
