using Vantor.Frontend;
using Vantor.Game.Runtime;
using Vantor.Online;
using Vantor.Records;

namespace Vantor.Battle;

/// <summary>Starts a search, once the backend has told the player's rating, and opens its page.</summary>
public sealed class BattleModeButtonController : Component
{
    [Authored] internal BattleModeButtonView _view = null!;
    [Authored] internal bool _checkConnection = true;

    private bool _firstEnable = true;

    private bool IsConnected => !_checkConnection || MobileScriptableObjectHolder.Instance.OrNone()?.MobileGameRunTimeData.APIstatus != APIStatus.NoConnection;

    public void NetworkConnectionResponse()
    {
        if (!IsActiveAndEnabled) return;
        if (_firstEnable) (_firstEnable, _view.Enabled) = (false, true);
        _view.ConnectionEstablished = IsConnected;
    }

    public void OnPressed()
    {
        _view.Enabled = _firstEnable = false;
        PlayFabGameManager.Instance.RequestGetBattleModeRanking(() => PlayFabGameManager.RequestServerTime(StartAt, Fail), Fail);

        void Fail() => StartBattleModeResult(false, "Service unavailable!");
    }

    public void StartBattleModeResult(bool success, string message)
    {
        if (this.IsAlive()) _view.Enabled = true;
        // Who has gone elsewhere meanwhile is not dragged into a battle.
        if (!IsActiveAndEnabled) BattleModeManager.Disconnect();
        else if (!success) ErrorMessage.Show("Error", message);
        else MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.BattleModeMenu);
    }

    protected override void OnCreated() => _view.Enabled = true;

    protected override void OnEnabled() => _view.ConnectionEstablished = IsConnected;

    private void StartAt(DateTime serverTime)
    {
        if (!this.IsAlive()) return;
        PlayFabEventManager.Instance.BattleModeEventData.StartMatchingTimestampPlayerA = serverTime;
        BattleModeManager.Instance!.TryStartBattleMode(StartBattleModeResult);
    }
}
