/*
 * Takes two players who share a room from the announcement of the match to the loading of the
 * level. The master client draws from CommonModes and sends the result through SelectMode; each
 * client checks and stores it, and later reports that it is ready. When all have reported, the
 * master client loads the scene after LevelLoadDelay, unless a new draw stops that step. Requests
 * and answers travel as calls on _photonView, so ListenForMatch must have registered the handlers
 * first.
 */
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Services;

namespace Vantor.Battle;

// From a full room to the loading of the level.
public sealed partial class BattleModeManager
{
    /// <summary>From both being ready to the load: the time for a reroll.</summary>
    public const float LevelLoadDelay = 6;

    private const float AnnouncementDelay = 2, FirstDrawDelay = 1;

    /// <summary>
    /// Only the master client adds to it.
    /// </summary>
    private readonly HashSet<RoomPlayer> _readyPlayers = [];
    private Step? _sceneLoadRoutine;
    private Action<bool>? _rerollRequestCallback;
    private bool _rerolled, _modeSelected;

    private static Vector2[] CommonModes => BattleProtocol.CommonModes(Client.CurrentRoom!.Players.Select(static player => player.Properties));

    public void NotifyReadyForGameStart()
    {
        if (!_modeSelected) throw new InvalidOperationException("NotifyReadyForGameStart can only be called after a mode has been selected!");
        _photonView.Call(BattleCalls.ReadyForGameStartRPC);
    }

    /// <param name="callback">Told whether it was granted. There is one in a match, for both players together.</param>
    public void RequestReroll(Action<bool> callback)
    {
        // Stored before the call goes out, so that the answer finds it.
        _rerollRequestCallback = callback;
        _photonView.Call(BattleCalls.RequestRerollRPC, Client.LocalPlayer.ActorNumber);
    }

    private void ListenForMatch()
    {
        _photonView.Handle(BattleCalls.OnMatchMakingFinished, OnMatchMakingFinished);
        _photonView.Handle(BattleCalls.SelectMode, (_, arguments) => SelectMode((Vector2)arguments[0], (int)arguments[1]));
        _photonView.Handle(BattleCalls.ReadyForGameStartRPC, (sender, _) => ReadyForGameStartRPC(sender));
        _photonView.Handle(BattleCalls.RequestRerollRPC, (sender, _) => RequestRerollRPC(sender));
        _photonView.Handle(BattleCalls.RequestRerollResponseRPC, (_, arguments) => RequestRerollResponseRPC((bool)arguments[0]));
        _photonView.Handle(BattleCalls.RerollStartedRPC, () => RerollStarted?.Invoke());
        // Gives null until a draw has been accepted, so a scene left in older parameters isn't
        // taken for the agreed one.
        _sceneLoader.AgreedScene = () => _modeSelected ? SingletonParameters.Level.scene : null;
    }

    private void OnMatchMakingFinished()
    {
        Log.Info("Master moving to carousel.");
        KeepAlive(MATCHMAKING_KEEP_ALIVE_IN_BACKGROUND, disconnects: true);
        (_rerolled, _rerollRequestCallback) = (false, null);
        if (Client.CurrentRoom!.Properties.GetValueOrDefault(PROPERTY_BATTLE_ID) is string battleId) PlayFabEventManager.Instance.WriteEventPlayerStartedBattle(battleId);
        MatchMakingFinished?.Invoke();
        // Only the master client goes on to close the room and draw, or two draws would compete.
        if (!Client.IsMasterClient) return;
        Client.CloseRoom();
        SelectRandomMode(FirstDrawDelay);
    }

    /// <summary>
    /// The draw is made at once and only its sending waits. CommonModes must hold at least one
    /// mode, as one is picked by index.
    /// </summary>
    private void SelectRandomMode(float delay)
    {
        var modes = CommonModes;
        var (mode, difficulty) = (modes[Run.Current.Random.Range(0, modes.Length)], Run.Current.Random.Range(0, BattleProtocol.Difficulties));
        this.InvokeDelayed(() => _photonView.Call(BattleCalls.SelectMode, mode, difficulty), delay);
    }

    private void SelectMode(Vector2 packedMode, int difficulty)
    {
        var mode = new Utils.GameModeIndexPair(packedMode);
        // A mode this player hasn't unlocked, or a difficulty out of range, is ignored, and the
        // selection before it stays.
        if (difficulty is < 0 or >= BattleProtocol.Difficulties || !_battleModeData.GetAllUnlockedBattleGameModeIndexPairs().Contains(mode)) return;
        // Whoever was ready was so for the draw before.
        _readyPlayers.Clear();
        _sceneLoadRoutine?.Stop();
        _modeSelected = true;
        _playData.Level = new BattleModePlayData.LevelData(mode, difficulty);
        SingletonParameters.Instance.SetParameters(Json.Write(_battleModeData.GetBattleReadyGameModeParameters(mode, difficulty)));
    }

    /// <summary>
    /// Add is false for a repeated report, so in a room for two it is the second player's first
    /// report that starts the delay.
    /// </summary>
    private void ReadyForGameStartRPC(RoomPlayer sender)
    {
        if (Client.IsMasterClient && _readyPlayers.Add(sender) && _readyPlayers.Count == Client.CurrentRoom!.MaxPlayers)
            _sceneLoadRoutine = this.InvokeDelayed(() => _sceneLoader.LoadScene(SingletonParameters.Level.scene), LevelLoadDelay);
    }

    private void RequestRerollRPC(RoomPlayer requester)
    {
        if (!Client.IsMasterClient) return;
        // Refused before a draw, after the one reroll, and once loading has begun. The requester
        // is answered either way, so its callback is not left waiting.
        var isGranted = _modeSelected && !_rerolled && !_sceneLoader.LevelLoadInProgress;
        _photonView.Call(requester, BattleCalls.RequestRerollResponseRPC, isGranted);
        if (!isGranted) return;
        _rerolled = true;
        _sceneLoadRoutine?.Stop();
        _photonView.Call(BattleCalls.RerollStartedRPC);
        // The new draw goes through SelectMode, which empties _readyPlayers, so both must report
        // again.
        SelectRandomMode(0);
    }

    // Once, for it costs gold.
    private void RequestRerollResponseRPC(bool isGranted)
    {
        var callback = _rerollRequestCallback;
        // Cleared before it is called, so a request made from within the callback keeps its own.
        _rerollRequestCallback = null;
        callback?.Invoke(isGranted);
    }
}
