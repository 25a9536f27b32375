using Vantor.Frontend;
using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;
using Vantor.Services;
using static Vantor.Frontend.MobileMainMenuController;

namespace Vantor.Battle;

/// <summary>
/// Leads a battle from the press of its button until both players are in the level, and out of it when the opponent or the
/// connection goes. What must be decided once, the room's master client decides.
/// </summary>
public sealed partial class BattleModeManager : Component
{
    // Seconds for which a minimised game keeps its connection.
    public const float MATCHMAKING_KEEP_ALIVE_IN_BACKGROUND = 5, TRAINING_LEVEL_KEEP_ALIVE_IN_BACKGROUND = 20, STANDARD_KEEP_ALIVE = 60;

    private const float SecondsBetweenReads = 2;

    private static readonly PerRun<BattleModeManager?> _instance = new(() => null);

    [Authored] internal BattleModePlayData _playData = null!;
    [Authored] internal MobileBattleModeScriptableObject _battleModeData = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;

    /// <summary>What turns a level into a battle's; copied into each.</summary>
    [Authored] internal Asset<SceneObject> _battleModeSceneObjects = null!;

    private PhotonConnectionCallbackListener _connectionListener = null!;
    private PhotonMatchmakingCallbackListener _matchMakingListener = null!;
    private PhotonRoomCallBackListener _roomCallbackListener = null!;
    private PhotonLobbyCallbackListener _lobbyCallbackListener = null!;
    private NetworkView _photonView = null!;
    private AsynchronousSceneLoader _sceneLoader = null!;

    /// <summary>From the first search until the connection ends.</summary>
    private bool _hasConnected;

    private bool _forfeitsAfterLoad;

    public event Action? MatchMakingFinished;
    public event Action? RerollStarted;
    public event Action? LevelLoadStarted;

    public static BattleModeManager? Instance => _instance.Value.OrNone();

    public static bool HasFoundMatch => Client.InRoom && Client.IsConnected;

    private static RealtimeClient Client => RealtimeClient.Current;

    public static void Disconnect() => Client.Disconnect();

    public static void ExitRoom() => Client.LeaveRoom();

    public static void SimulateNetworkDisconnect() => Client.StopTraffic();

    /// <summary>An opponent may have been found while the wish was on its way; then it was a battle, and is lost.</summary>
    public void CancelSearch()
    {
        Disconnect();
        MonoHook.Instance.StartStep(LearnResult(patience: 0, ratingIfLost: null, "An opponent had just been found.\nThat counts as a defeat."));
    }

    public void NotifyGameEnd() => KeepAlive(STANDARD_KEEP_ALIVE, disconnects: false);

    public void ExitBattleModeWithError(string error)
    {
        Exit(() => ErrorMessage.Show("Error", error));
        if (_playData.OtherPlayer.Nickname is null || _playData.IsSettled) return;
        var ratingIfLost = EloRatingCalculator.RatingAfter(_playData.LocalPlayer.Rating, _playData.OtherPlayer.Rating, BattleResult.Defeat);
        MonoHook.Instance.StartStep(LearnResult(2 * BattleProtocol.Timeout.TotalSeconds, ratingIfLost, "Your game dropped out before the end.\nThat counts as a defeat."));
    }

    protected override void OnCreated()
    {
        if (Instance.IsAlive())
        {
            Object.Destroy();
            return;
        }
        _instance.Value = this;
        Object.KeepAcrossLoads();
        (_connectionListener, _matchMakingListener, _roomCallbackListener, _lobbyCallbackListener) = (new(), new(), new(), new());
        _photonView = Object.Add<NetworkView>();
        _photonView.ViewID = BattleCalls.ManagerView;
        _sceneLoader = Object.GetOrAddComponent<AsynchronousSceneLoader>();
        _sceneLoader.ActivateAutomatically = true;
        _sceneLoader.SceneLoadStarted += () => LevelLoadStarted?.Invoke();
        _sceneLoader.BeforeSceneActivate += static () => KeepAlive(TRAINING_LEVEL_KEEP_ALIVE_IN_BACKGROUND, disconnects: false);
        _sceneLoader.AfterSceneActivate += OnLevelActivated;
        _sceneLoader.SceneLoadFailed += () => ExitBattleModeWithError("The level can't be loaded");

        _connectionListener.Disconnected += OnDisconnected;
        _roomCallbackListener.PlayerLeftRoom += _ => OnPlayerLeftRoom();
        _matchMakingListener.RoomVoid += OnRoomVoid;
        ListenForSearch();
        ListenForMatch();
    }

    protected override void OnDestroyed()
    {
        if (_instance.Value != this) return;
        foreach (var listener in (PhotonCallbackListener[])[_connectionListener, _matchMakingListener, _roomCallbackListener, _lobbyCallbackListener]) listener.Dispose();
    }

    private static void KeepAlive(float seconds, bool disconnects) => (Client.KeepAliveInBackground, Client.DisconnectAfterKeepAlive) = (seconds, disconnects);

    /// <param name="then">Done when the menu is there.</param>
    private void ShowInMenu(MainMenuCanvas canvas, Action? then = null)
    {
        if (MobileMainMenuController.Instance is { } menu)
        {
            menu.SwitchCanvas(canvas);
            then?.Invoke();
        }
        // The menu chooses its first page by the run-time record.
        else Scenes.Load(MobileScriptableObjectHolder.MainMenuScene).Completed.Add(_ => this.InvokeNextFrame(then));
    }

    private void Exit(Action tellWhy)
    {
        Disconnect();
        EndConnectedState();
        ShowInMenu(MainMenuCanvas.Home, tellWhy);
    }

    private void EndConnectedState()
    {
        CancelPendingSteps();
        _hasConnected = _mobileRunTimeData.BattleMode = _mobileRunTimeData.EndPlay = false;
    }

    private void CancelPendingSteps()
    {
        StopSteps();
        _sceneLoader.CancelLoad();
        _isSearching = _forfeitsAfterLoad = false;
    }

    private void OnLevelActivated()
    {
        if (!HasFoundMatch) return;
        Log.Info("BattleMode >> Spawning dependencies");
        _battleModeSceneObjects.Value.Copy();
        if (_forfeitsAfterLoad) OnOpponentForfeit();
    }

    private void OnPlayerLeftRoom()
    {
        if (_mobileRunTimeData.EndPlay) return;
        _forfeitsAfterLoad = _sceneLoader.LevelLoadInProgress;
        if (_forfeitsAfterLoad) _sceneLoader.ForceActivateLevel();
        else OnOpponentForfeit();
    }

    private void OnOpponentForfeit()
    {
        CancelPendingSteps();
        NotifyGameEnd();
        _playData.OtherPlayer.Disconnected = true;
        _mobileRunTimeData.BattleMode = _mobileRunTimeData.EndPlay = true;
        ShowInMenu(MainMenuCanvas.BattleModeEndPlay);
    }

    private void OnRoomVoid()
    {
        if (_mobileRunTimeData.EndPlay || _playData.OtherPlayer.Nickname is null) return;
        Report.Tell("BATTLE_VOID");
        Exit(static () => ErrorMessage.Show(isError: false, "Battle called off", "It could not be played to its end.\nNobody's rating has changed.", null, Okay));
    }

    /// <summary>The referee has waited too long for this client.</summary>
    private void OnPutOut()
    {
        PlayFabGameManager.Instance.RequestGetBattleModeRanking();
        Exit(static () => ErrorMessage.Show(isError: false, "Battle lost", "Your game was not ready in time.\nThat counts as a defeat.", null, Okay));
    }

    /// <summary>Reads the rating until the service has settled the battle that this client has dropped out of, or never will.</summary>
    /// <param name="patience">Seconds after which it is settled, if it ever is.</param>
    /// <param name="ratingIfLost">Tells a defeat from a draw, where there may be one.</param>
    private IEnumerator<Wait> LearnResult(double patience, int? ratingIfLost, string messageIfLost)
    {
        var (backend, settledBy) = (PlayFabGameManager.Instance, Time.Real + patience);
        var before = backend.Battles;
        for (var isOver = false; !isOver;)
        {
            yield return Wait.RealSeconds(SecondsBetweenReads);
            yield return Wait.Until(static () => MobileMainMenuController.Instance.IsAlive());
            var (askedAt, isRead) = (Time.Real, (bool?)null);
            backend.RequestGetBattleModeRanking(() => isRead = true, () => isRead = false);
            yield return Wait.Until(() => isRead is not null);
            isOver = isRead == true && (backend.Battles != before || askedAt > settledBy);
        }
        if (backend.Battles == (before.Played + 1, before.Won) && _userRecord.EloRank == (ratingIfLost ?? _userRecord.EloRank))
            ErrorMessage.Show(isError: false, "Battle lost", messageIfLost, null, Okay);
    }

    private static ButtonData Okay => new("Okay", IsImportant: true);

    private void OnDisconnected(DisconnectCause cause)
    {
        if (_startBattleModeCallback is not null) AnswerStart(false, PageTexts.Format("Disconnected with reason: {0}", cause));
        if (!_hasConnected) return;
        EndConnectedState();
        // Once the battle is settled its result stays to be read.
        if (cause == DisconnectCause.DisconnectByClientLogic || _playData.IsSettled) return;
        if (cause == DisconnectCause.DisconnectByServerLogic && _playData.OtherPlayer.Nickname is null)
        {
            Exit(static () => ErrorMessage.Show(isError: false, "Battle called off", Client.Farewell, null, Okay));
            return;
        }
        ExitBattleModeWithError(PageTexts.Format(cause switch
        {
            DisconnectCause.Exception or DisconnectCause.ClientTimeout =>
                "Unexpected disconnect! Reason: {0}.\nCheck your internet connection, or contact the developers",
            DisconnectCause.ServerTimeout =>
                "Unexpected disconnect! Reason: {0}. This can happen if your phone is locked or the app is kept in the background for too long.\n" +
                "If this keeps happening, check your internet connection or contact the developers.",
            _ => "Unexpected disconnect! Reason: {0}.\nContact the developers for more information.",
        }, cause));
    }
}
