using Vantor.Frontend;
using Vantor.Game.Runtime;
using Vantor.Online;
using Vantor.Records;

namespace Vantor.Battle;

/// <summary>Starts a search, once the backend has told the player's rating, and opens its page.</summary>
public sealed class BattleModeButtonController : Component
{
    // One search at a time, whichever buttons lead to it. The last that was pressed gets the answer.
    private static readonly PerRun<bool> _isStarting = new(() => false);
    private static readonly PerRun<BattleModeButtonController?> _pressed = new(() => null);

    [Authored] internal BattleModeButtonView _view = null!;
    [Authored] internal bool _checkConnection = true;

    private bool _firstEnable = true;

    private static BattleModeButtonController Pressed => _pressed.Value!;

    private bool IsConnected => !_checkConnection || MobileScriptableObjectHolder.Instance.OrNone()?.MobileGameRunTimeData.APIstatus != APIStatus.NoConnection;

    public void NetworkConnectionResponse()
    {
        if (!IsActiveAndEnabled) return;
        if (_firstEnable) (_firstEnable, _view.Enabled) = (false, true);
        _view.ConnectionEstablished = IsConnected;
    }

    public void OnPressed()
    {
        var wasStarting = _isStarting.Value;
        // Only who has left that button's page may press another.
        if (wasStarting && Pressed.IsActiveAndEnabled) return;
        (_isStarting.Value, _pressed.Value) = (true, this);
        _view.Enabled = _firstEnable = false;
        if (!wasStarting) PlayFabGameManager.Instance.RequestGetBattleModeRanking(static () => PlayFabGameManager.RequestServerTime(StartAt, Fail), Fail);

        static void Fail() => Pressed.StartBattleModeResult(false, "Service unavailable!");
    }

    public void StartBattleModeResult(bool success, string message)
    {
        _isStarting.Value = false;
        if (this.IsAlive()) _view.Enabled = true;
        // Who has gone elsewhere meanwhile is not dragged into a battle.
        if (!IsActiveAndEnabled) BattleModeManager.Disconnect();
        else if (!success) ErrorMessage.Show("Error", message);
        else MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.BattleModeMenu);
    }

    protected override void OnCreated() => _view.Enabled = true;

    protected override void OnEnabled() => _view.ConnectionEstablished = IsConnected;

    private static void StartAt(DateTime serverTime)
    {
        if (!Pressed.IsActiveAndEnabled)
        {
            Pressed.StartBattleModeResult(false, "");
            return;
        }
        PlayFabEventManager.Instance.BattleModeEventData.StartMatchingTimestampPlayerA = serverTime;
        BattleModeManager.Instance!.TryStartBattleMode(static (success, message) => Pressed.StartBattleModeResult(success, message));
    }
}
