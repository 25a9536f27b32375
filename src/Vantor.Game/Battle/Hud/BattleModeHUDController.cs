using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Battle;

/// <summary>Takes the place of the session's own HUD in a battle, and of its pause: that key offers to surrender.</summary>
[ExecutionOrder(BattleModeController.StartOrder - 1)]
public sealed class BattleModeHUDController : Component
{
    private const float CountdownDelay = 5;

    [Authored] internal BattleModePlayData _playData = null!;
    [Authored] internal BattleModeHUDView _view = null!;
    [Authored] internal UIElement _viewElement = null!;
    [Authored] internal LocalizedString _waiting = new(), _finished = new();
    [Authored] internal SceneObject _surrenderObject = null!;
    [Authored] internal float _surrenderButtonDelayTime = 10;

    /// <summary>The modes in which the player's gains show beside the crosshair.</summary>
    [Authored] internal List<Utils.GameModeIndexPair> _gameModeIndexUseAnimationList = [];

    private PhotonTimer _countdownTimer = null!;
    private StatsUI? _statsUI;
    private GameController? _session;
    private bool _wasCovered;

    public void SetActiveSurrenderButton(bool isActive)
    {
        _surrenderObject.SetActive(isActive);
        if (isActive) _view.PlaceSurrenderButton();
    }

    public void OfferSurrender() => MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.MobileSurrender);

    protected override void OnCreated()
    {
        _view.UseAnimation = _playData.Level is { } level && _gameModeIndexUseAnimationList.Contains(level.GameMode);
        _statsUI = Hud.Find<StatsUI>(UIElementID.StatsUI);
        _countdownTimer = Object.GetOrAddComponent<PhotonTimer>();
        _countdownTimer.Initialize(PhotonConstants.Timers.END_OF_GAME_COUNTDOWN);
        _countdownTimer.TimerStarted += OnTimerStarted;
        _countdownTimer.Tick += _view.SetCountdownValue;
        _countdownTimer.TimerEnded += _view.EndCountDown;
        SetActiveSurrenderButton(false);
    }

    protected override void OnEnabled()
    {
        _playData.LocalPlayer.ScoreChanged += ShowScores;
        _playData.OtherPlayer.ScoreChanged += ShowScores;
    }

    protected override void OnDisabled()
    {
        _playData.LocalPlayer.ScoreChanged -= ShowScores;
        _playData.OtherPlayer.ScoreChanged -= ShowScores;
    }

    protected override void OnStarted()
    {
        var isTime = _statsUI.OrNone()?.MainCenterStat.StatSettings.StatType == StatsUiSettings.StatistickType.Time;
        _view.Initialize(_playData.LocalPlayer.Nickname ?? "", _playData.OtherPlayer.Nickname ?? "", isTime);
        ShowScores(0);
        _viewElement.Active = false;
        _session = Scenes.Find<GameController>();
        if (!_session.IsAlive()) return;
        _session.EnableStatsUI = false;
        Hud.SetActive(UIElementID.StatsUI, false);
        _viewElement.Active = true;
        this.InvokeDelayed(() => SetActiveSurrenderButton(true), _surrenderButtonDelayTime);
        if (_countdownTimer.IsRunning) OnTimerStarted();
    }

    protected override void OnUpdate()
    {
        if (_statsUI.IsAlive()) _view.SetCenterValue(_statsUI.MainCenterStat.Value);

        // The press that has closed the popup must not open it again.
        var isAsked = !_wasCovered && (Keyboard.WentDown(Key.P) || InputMaster.Instance.GetInputPressed(KeyAction.options));
        if (isAsked && _surrenderObject.ActiveSelf) OfferSurrender();
        _wasCovered = MenuController.Instance.OrNone() is { PopupVisible: true };
    }

    private void ShowScores(int changed) => _view.UpdatePlayerScores(_playData.LocalPlayer.Score, _playData.OtherPlayer.Score);

    private void OnTimerStarted()
    {
        Log.Info("BattleMode >> timer started");
        _view.ShowInfoText(_session.OrNone()?.Status == GameController.GameStatus.ENDED ? _waiting : _finished);
        this.InvokeDelayed(() => _view.StartCountdown(_countdownTimer.TimeRemaining), CountdownDelay);
    }
}
