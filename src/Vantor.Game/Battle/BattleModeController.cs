/*
 * Joins the level's session to the room: it sends the local score as a player property, copies
 * both players' scores into the play data, and leads to the end screen. OnCreated registers the
 * handlers and needs a network view, a session and a current room, or it throws. Each client
 * reports the end of its own session, but only the master client counts these reports and decides.
 * A surrender, a timer that runs out and the last player's report all lead to EndGame, which sends
 * GoToEndScreen.
 */
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Services;
using Vantor.Session;
using Vantor.Weapons;
using static Vantor.Battle.PhotonConstants.PlayerProperties;

namespace Vantor.Battle;

/// <summary>Turns a level's session into one half of a battle: starts it, shares its score, and ends it for both.</summary>
[ExecutionOrder(StartOrder)]
public sealed class BattleModeController : Component
{
    /// <summary>After everything of the level, which must be listening for the start.</summary>
    internal const int StartOrder = 1000;

    private const float CountdownSeconds = 5;

    // Tracking modes score in every frame.
    private const float SecondsBetweenScores = 0.1f;

    [Authored] internal BattleModePlayData _playData = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;

    /// <summary>
    /// Filled on the master client alone.
    /// </summary>
    private readonly HashSet<RoomPlayer> _finishedPlayers = [];
    private PhotonRoomCallBackListener? _roomCallbackListener;
    private GameController _gameController = null!;
    private NetworkView _photonView = null!;
    private PhotonTimer _photonTimer = null!;
    private MobileInputObject? _pauseControl;
    private int _publishedScore;
    private double _nextScoreAt;
    private bool _hasStarted, _gameEnded;

    private static RealtimeClient Client => RealtimeClient.Current;

    /// <summary>Gives a session that has not started the rules of a battle: a longer countdown, and no rounds for free.</summary>
    public static void ApplyRules(GameController session)
    {
        session.CountdownInSeconds = CountdownSeconds;
        (SingletonParameters.Level.bulletRegenPerKill, SingletonParameters.Level.bulletRegenTime) = (0, 0);
        session.Get<BulletRegenComponent>()?.Destroy();
    }

    /// <summary>
    /// The score and the surrendered mark are sent before the call, since the call ends the battle.
    /// </summary>
    public void Surrender()
    {
        PublishScore();
        Client.SetPlayerProperty(BattleProtocol.Surrendered, true);
        _photonView.Call(BattleCalls.EndGameRPC);
    }

    protected override void OnCreated()
    {
        _photonView = GetInParents<NetworkView>() ?? throw new NullReferenceException("BattleModeController doesn't have a photon view!");
        _photonView.ViewID = BattleCalls.LevelView;
        _gameController = Scenes.Find<GameController>() ?? throw new NullReferenceException("BattleModeController can't find valid GameController!");
        var room = Client.CurrentRoom ?? throw new InvalidGameStateException("Player isn't connected to a room!");
        // Clears the mark that Surrender sets, which could otherwise still stand from an earlier
        // battle.
        Client.SetPlayerProperty(BattleProtocol.Surrendered, false);
        Object.GetOrAddComponent<AsynchronousSceneLoader>().ActivateAutomatically = true;
        _photonTimer = Object.GetOrAddComponent<PhotonTimer>();
        _photonTimer.Initialize(PhotonConstants.Timers.END_OF_GAME_COUNTDOWN);
        _roomCallbackListener = new PhotonRoomCallBackListener();

        _photonView.Handle(BattleCalls.EndGameRPC, EndGame);
        _photonView.Handle(BattleCalls.OnPlayerGameEnded, (sender, _) => OnPlayerGameEnded(sender));
        _photonView.Handle(BattleCalls.GoToEndScreen, GoToEndScreen);
        _photonTimer.TimerStarted += static () => Log.Info("Timer started");
        _photonTimer.TimerEnded += EndGame;
        _gameController.OnEndGame.AddOnce(OnSessionEnded);
        _roomCallbackListener.PlayerPropertiesUpdated += CopyScore;
        // The other may have been quicker into the level.
        foreach (var player in room.Players) CopyScore(player, player.Properties);

        _gameController.SkipEndGame = true;
        ApplyRules(_gameController);
        _mobileRunTimeData.BattleMode = true;
    }

    protected override void OnStarted()
    {
        if (MobileInputManager.Exists && MobileInputManager.Instance.GetAssignedInput(KeyAction.options) is { } pause)
            _pauseControl = MobileController.Instance.OrNone()?.GetController(pause);
        OfferPauseControl(false);
        if (ScreenStateController.Exists) ScreenStateController.Instance.AllowPause = false;

        // In place of the shot that starts a session and doesn't count.
        GunFiring.NumberOfFirstShots++;
        // Tells OnDestroyed that there is something to undo: NumberOfFirstShots is static and must
        // not be lowered by a controller that never raised it.
        _hasStarted = true;
        Bus.Send(EventNames.WEAPON_TRIGGERD, 0);
    }

    protected override void OnLateUpdate()
    {
        // Only this regular sending waits for _nextScoreAt; Surrender and OnSessionEnded call
        // PublishScore directly, so the last score isn't held back.
        if (Time.Real >= _nextScoreAt) PublishScore();
    }

    protected override void OnDestroyed()
    {
        _roomCallbackListener?.Dispose();
        if (!_hasStarted) return;
        GunFiring.NumberOfFirstShots--;
        OfferPauseControl(true);
    }

    private void OfferPauseControl(bool isOffered)
    {
        // The inner assignment switches the input, the outer one its object. The control may be
        // gone by the time OnDestroyed offers it again, hence the test.
        if (_pauseControl is not null && _pauseControl.Parent.IsAlive()) _pauseControl.Parent.Object.SetActive(_pauseControl.Input.IsActive = isOffered);
    }

    private void PublishScore()
    {
        // Fractions are cut, so 12.9 is sent as 12. An unchanged score leaves _nextScoreAt alone,
        // so after a quiet spell the next change goes out in the frame in which it is noticed.
        var score = (int)_gameController.Score;
        if (score == _publishedScore) return;
        (_publishedScore, _nextScoreAt) = (score, Time.Real + SecondsBetweenScores);
        Client.SetPlayerProperty(PLAYER_SCORE, score);
    }

    private void CopyScore(RoomPlayer player, Properties changes)
    {
        // Updates that carry no score are passed over. The local player's score reaches the play
        // data this way too.
        if (changes.GetValueOrDefault(PLAYER_SCORE) is int score) (player.IsLocal ? _playData.LocalPlayer : _playData.OtherPlayer).Score = score;
    }

    private void OnSessionEnded()
    {
        Log.Info("GameEnded RPC");
        PublishScore();
        _photonView.Call(BattleCalls.OnPlayerGameEnded);
    }

    /// <summary>
    /// In a room for two, the first report starts the timer and the second ends the battle without
    /// waiting for it. A repeated report from the same player is dropped by the set.
    /// </summary>
    private void OnPlayerGameEnded(RoomPlayer player)
    {
        if (!Client.IsMasterClient || !_finishedPlayers.Add(player)) return;
        Log.Info("Player game ended");
        if (_finishedPlayers.Count == 1) _photonTimer.StartTimer(BattleProtocol.EndOfGameSeconds);
        if (_finishedPlayers.Count == Client.CurrentRoom!.MaxPlayers) EndGame();
    }

    /// <summary>
    /// The flag keeps a timer that runs out after the last report, or a second surrender, from
    /// sending the call again.
    /// </summary>
    private void EndGame()
    {
        if (_gameEnded || !Client.IsMasterClient) return;
        _gameEnded = true;
        _photonView.Call(BattleCalls.GoToEndScreen);
    }

    /// <summary>
    /// EndPlay makes a second call do nothing; the manager clears it when it prepares the next
    /// search.
    /// </summary>
    private void GoToEndScreen()
    {
        if (_mobileRunTimeData.EndPlay) return;
        BattleModeManager.Instance!.NotifyGameEnd();
        _mobileRunTimeData.EndPlay = true;
        Scenes.Load(MobileScriptableObjectHolder.MainMenuScene);
    }
}
