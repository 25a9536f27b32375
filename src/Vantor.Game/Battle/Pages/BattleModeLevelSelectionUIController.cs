/*
 * Ties the manager's events and the level data to the view. New level data starts the view's spin
 * and the reel together; when the spin ends, the manager hears that this player is ready, the
 * reroll button appears if it may, and the countdown starts. A reroll is requested from the
 * manager and paid for only when granted.
 */
using Vantor.Online;

namespace Vantor.Battle;

/// <summary>Follows the draw of the mode: says that this player is ready when it has been shown, and pays for a reroll.</summary>
public sealed class BattleModeLevelSelectionUIController : Component
{
    [Authored] internal BattleModeLevelSelectionUIView _view = null!;
    [Authored] internal BattleModeReel? _reel;
    [Authored] internal BattleModePlayData _playData = null!;
    [Authored] internal MobileBattleModeScriptableObject _battleModeData = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecord = null!;

    /// <summary>
    /// Both are set on enabling and read when a spin ends, so coins gained or spent in between do
    /// not change whether the button appears.
    /// </summary>
    private bool _rerolled, _canAffordReroll;

    private static BattleModeManager Manager => BattleModeManager.Instance!;

    public void OnRerollPressed()
    {
        _view.OnRerollRequested();
        Manager.RequestReroll(isGranted =>
        {
            // Stands before the check below, so that a granted reroll is paid for even if the page
            // has been left by the time the answer comes.
            if (isGranted) PlayFabGameManager.Instance.RequestGoldChange(-_expenseRecord.BattleModeRerollCost);
            if (!IsActiveAndEnabled) return;
            if (isGranted) _view.OnRerollGranted();
            else _view.OnRerollDenied();
        });
    }

    protected override void OnEnabled()
    {
        // Called by hand, since the level may have been set before the subscription below; a null
        // level is ignored.
        OnLevelDataChanged(_playData.Level);
        (_rerolled, _canAffordReroll) = (false, _userRecord.TotalCoins >= _expenseRecord.BattleModeRerollCost);
        _view.SetRerollCost(_expenseRecord.BattleModeRerollCost);
        _playData.LevelDataChanged += OnLevelDataChanged;
        Manager.LevelLoadStarted += OnLevelLoadStarted;
        Manager.RerollStarted += OnRerollStarted;
    }

    protected override void OnDisabled()
    {
        _playData.LevelDataChanged -= OnLevelDataChanged;
        // The manager may already be gone when the page closes, so the Manager property, which
        // counts on an instance, is not used here.
        BattleModeManager.Instance.OrNone()?.LevelLoadStarted -= OnLevelLoadStarted;
        BattleModeManager.Instance.OrNone()?.RerollStarted -= OnRerollStarted;
    }

    private void OnLevelDataChanged(BattleModePlayData.LevelData? level)
    {
        if (level is not var (pair, difficulty) || _battleModeData.GetBattleGameModeTrainingData(pair) is not { } mode) return;
        _view.UpdateSelectedGame(pair.Skill, mode.NameStringRef.Text, (Utils.Difficulties)difficulty, OnFinishedSpinning);
        // Given the same time as the view's delay, so that the reel comes to rest as the spin
        // ends.
        _reel.OrNone()?.RollTo(mode, BattleModeLevelSelectionUIView.SpinSeconds);
    }

    private void OnFinishedSpinning()
    {
        Manager.NotifyReadyForGameStart();
        _view.ToggleRerollButton(_canAffordReroll && !_rerolled);
        _view.ShowCountdown(BattleModeManager.LevelLoadDelay);
    }

    private void OnLevelLoadStarted() => _view.ToggleRerollButton(false);

    private void OnRerollStarted()
    {
        _rerolled = true;
        _view.OnRerolled();
    }
}
