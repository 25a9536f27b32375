/*
 * Leads from a request to play to a room with two players, driven by the network events that
 * ListenForSearch connects. TryStartBattleMode connects if need be; from there the way goes
 * through the lobby and a room list to SearchForMatch, or straight to a new room if none is open.
 * Whoever waits alone in a room leaves it after a while, and OnRoomLeft starts the search again.
 * Once both are there, Meet records the opponent and the master client announces the match.
 * _startBattleModeCallback doubles as the sign that a start is still wanted.
 */
using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Services;
using static System.FormattableString;
using static Vantor.Battle.PhotonConstants.PlayerProperties;

namespace Vantor.Battle;

// From the button to a room with two players.
public sealed partial class BattleModeManager
{
    public const string ELO_PROPERTY_KEY = BattleProtocol.RoomRating, PROPERTY_BATTLE_ID = BattleProtocol.BattleId;
    public const string MAIN_LOBBY = BattleProtocol.MainLobby, DEV_LOBBY = BattleProtocol.DevLobby;
    /// <summary>
    /// Distances to either side of the player's rating, not whole widths.
    /// </summary>
    public const int BRACKET_ONE = 100, BRACKET_TWO = 200, BRACKET_THREE = 400;

    /// <summary>With no more players than this, a search ends by taking anybody.</summary>
    public const int PLAYER_COUNT_THRESHOLD = 500;

    private const int MaxRating = 10000;
    private const float SecondsPerTry = 1;

    // Two who begin at the same moment each make a room, so nobody waits in one for long.
    private const float LeastWait = 10, MostWait = 15;

    private Action<bool, string>? _startBattleModeCallback;
    private string? _joinedLobby;
    /// <summary>
    /// Room lists and failures to create a room count only while this is set.
    /// </summary>
    private bool _isSearching;

    public enum Bracket
    {
        BracketOne,
        BracketTwo,
        BracketThree,
        BracketOpen,
    }

    public static string DEV_LOBBY_CODE => Configuration.Current.DevLobbyCode;

    /// <param name="callback">Told once: that the search has begun, or why not.</param>
    public void TryStartBattleMode(Action<bool, string> callback)
    {
        _startBattleModeCallback = callback;
        Client.Nickname = _userRecord.NickName;
        // Only asks for the connection; the ConnectedToMaster handler goes on from there, because
        // the callback is already stored.
        if (!Client.IsConnectedAndReady) Client.Connect();
        else if (!Client.InRoom) TryConnectToRoom();
        // A room whose battle is over is just being left, and OnRoomLeft goes on.
        else if (!_playData.IsSettled)
        {
            AnswerStart(false, "Player already in room!");
            ErrorMessage.Show("Error!", "Unexpected operation! Tried to start battle mode, but the battle mode already seems to be running!", null,
                new ButtonData("Exit to menu", () => ExitBattleModeWithError("Exited battle mode. If this issue persists, please contact the developers.")),
                new ButtonData("Do nothing"));
        }
    }

    public void TryConnectToRoom()
    {
        _hasConnected = true;
        // Values of the last battle must go before the search, for OnRoomLeft takes an opponent's
        // nickname as proof that somebody was met.
        InitializeValuesBeforeRoomJoin();
        JoinLobby();
    }

    /// <param name="rating">The player's, unless given.</param>
    public string GetSqlLobbyFilter(Bracket filterBracket, int? rating = null, int min = 0, int max = MaxRating)
    {
        // A rating of 1500 in the first bracket gives BETWEEN 1400 AND 1600, and one of 50 gives
        // BETWEEN 0 AND 150. The open bracket has a lower bound only and disregards rating and
        // max. Invariant formatting keeps the filter independent of the player's culture.
        return filterBracket switch
        {
            Bracket.BracketOne => Around(BRACKET_ONE),
            Bracket.BracketTwo => Around(BRACKET_TWO),
            Bracket.BracketThree => Around(BRACKET_THREE),
            Bracket.BracketOpen => Invariant($"{ELO_PROPERTY_KEY} >= {min}"),
            _ => throw new ArgumentOutOfRangeException(nameof(filterBracket), filterBracket, null),
        };

        string Around(int width) => Invariant($"{ELO_PROPERTY_KEY} BETWEEN {Bound(-width)} AND {Bound(width)}");
        // Both ends are clamped, which needs min to be no more than max, or Math.Clamp throws.
        int Bound(int offset) => Math.Clamp((rating ?? _userRecord.EloRank) + offset, min, max);
    }

    private void ListenForSearch()
    {
        _connectionListener.ConnectedToMaster += () =>
        {
            // A connection made while no start is wanted doesn't begin a search.
            if (_startBattleModeCallback is not null) TryConnectToRoom();
        };
        _connectionListener.CustomAuthenticationFailed += message => AnswerStart(false, message);
        _lobbyCallbackListener.OnLobbyJoined += OnLobbyJoined;
        _lobbyCallbackListener.OnLobbyLeft += static () => Log.Info("[PHOTON] Successfully left Elo Lobby.");
        _lobbyCallbackListener.OnRoomListUpdated += OnRoomList;
        // Failed joins are only logged, since SearchForMatch goes on to its next try by the clock.
        _matchMakingListener.JoinRandomFailed += static (code, message) => Log.Info($"Couldn't join random room, keep searching!, Error: {code} | {message}");
        _matchMakingListener.JoinRoomFailed += static (code, message) => Log.Info($"Couldn't join room, keep searching!, Error: {code} | {message}");
        _matchMakingListener.CreateRoomFailed += OnCreateRoomFailed;
        _matchMakingListener.RoomJoined += OnRoomJoined;
        _matchMakingListener.RoomLeft += OnRoomLeft;
        _roomCallbackListener.PlayerEnteredRoom += OnPlayerEnteredRoom;
    }

    private void AnswerStart(bool success, string message)
    {
        // Taken out before it is called, so it is told once; SearchForRooms comes here on each
        // renewed search and then finds nobody to tell.
        var callback = _startBattleModeCallback;
        _startBattleModeCallback = null;
        callback?.Invoke(success, message);
    }

    private void InitializeValuesBeforeRoomJoin()
    {
        _mobileRunTimeData.EndPlay = _modeSelected = false;
        _playData.Reset();
        _playData.LocalPlayer.Surrendered = _playData.OtherPlayer.Surrendered = false;
        (_playData.LocalPlayer.Nickname, _playData.LocalPlayer.Rating) = (PlayerNames.Clean(Client.Nickname), _userRecord.EloRank);
        KeepAlive(STANDARD_KEEP_ALIVE, disconnects: false);
    }

    private void JoinLobby()
    {
        // A player already in the lobby has no join to wait for; otherwise OnLobbyJoined goes on
        // with the search. CurrentLobby is compared because _joinedLobby is set even when joining
        // fails.
        if (_joinedLobby is not null && Client.CurrentLobby == _joinedLobby) SearchForRooms();
        else if (!Client.JoinLobby(_joinedLobby = CreateLobby()))
        {
            AnswerStart(false, "Failed to join matchmaking lobby!");
            Log.Error("[PHOTON] Failed joining Elo Lobby.");
        }
    }

    private static string CreateLobby()
    {
        // The length is tested first because Contains is true for an empty text, which would send
        // everybody to the dev lobby.
        if (DEV_LOBBY_CODE.Length == 0 || !Client.Nickname.Contains(DEV_LOBBY_CODE, StringComparison.Ordinal)) return MAIN_LOBBY;
        ErrorMessage.Show(isError: false, "Dev only!", "Connecting to dev lobby.");
        return DEV_LOBBY;
    }

    private void OnLobbyJoined()
    {
        SearchForRooms();
        Log.Info("[PHOTON] Successfully joined Elo Lobby.");
    }

    private void SearchForRooms()
    {
        // Set before a room is entered: the master client finds the common modes, and the opponent
        // the rating, in these properties.
        Client.SetPlayerProperty(PLAYER_AVAILABLE_MODES, Array.ConvertAll(_battleModeData.GetAllUnlockedBattleGameModeIndexPairs(), static mode => (Vector2)mode));
        Client.SetPlayerProperty(PLAYER_RATING, _userRecord.EloRank);
        // A request that fails leaves the flag false, and OnRoomList then ignores what arrives.
        _isSearching = Client.RequestRoomList(GetSqlLobbyFilter(Bracket.BracketOpen));
        AnswerStart(true, "success");
    }

    private void OnRoomList(IReadOnlyList<RoomInfo> rooms)
    {
        if (!_isSearching) return;
        // With no open room there is nothing to try, so the player opens one for others to find.
        if (rooms.Any(static room => room.IsOpen)) StartStep(SearchForMatch());
        else Client.CreateRoom();
    }

    /// <summary>Tries ever wider brackets. Joining a room stops it.</summary>
    private IEnumerator<Wait> SearchForMatch()
    {
        (int Count, Bracket[] Brackets)[] tries =
        [
            (2, [Bracket.BracketOne]),
            (2, [Bracket.BracketOne, Bracket.BracketTwo]),
            (3, [Bracket.BracketOne, Bracket.BracketTwo, Bracket.BracketThree]),
            (1, [Bracket.BracketOne, Bracket.BracketTwo, Bracket.BracketOpen]),
        ];
        // Repeats each set of brackets by its count, which makes eight tries about a second apart:
        // two within 100, two within 200, three within 400 and an open one.
        foreach (var brackets in tries.SelectMany(static step => Enumerable.Repeat(step.Brackets, step.Count)))
        {
            // Above the threshold the open try is dropped and the player makes a room instead;
            // with exactly 500 online it is still made.
            if (brackets.Contains(Bracket.BracketOpen) && Client.PlayersOnline > PLAYER_COUNT_THRESHOLD) break;
            // The filters are joined from the narrowest bracket to the widest.
            Client.JoinRandomRoom(string.Join(';', brackets.Select(bracket => GetSqlLobbyFilter(bracket))));
            yield return Wait.Seconds(SecondsPerTry);
        }
        Client.CreateRoom();
    }

    private void OnCreateRoomFailed(short code, string message)
    {
        // The last try may have been answered late, with a room.
        if (!_isSearching) return;
        // Shows the text PageTexts has for the message, or else the message as it came.
        var reason = PageTexts.Of(message) is { Exists: true } text ? text.Text : message;
        ExitBattleModeWithError(PageTexts.Format("JoinOrCreateRandomRoom failed with return code {0} and message '{1}'.", code, reason));
    }

    private void OnRoomJoined()
    {
        // Ends the search, which would otherwise go on to join or create another room.
        CancelPendingSteps();
        var (room, local) = (Client.CurrentRoom!, _playData.LocalPlayer);
        (local.ConnectedPlayer, local.ActorID, local.Rating) = (Client.LocalPlayer, Client.LocalPlayer.ActorNumber, RatingOf(Client.LocalPlayer));
        local.BestScore = -1;
        // The master client gives the room its battle ID, which OnMatchMakingFinished later reads
        // from the room's properties.
        if (Client.IsMasterClient) Client.SetRoomProperty(PROPERTY_BATTLE_ID, Guid.NewGuid().ToString("N"));

        // Somebody already there is met at once. Otherwise the room is left after 10 to 15 seconds
        // if nobody has come, and OnRoomLeft searches anew.
        if (room.Players.FirstOrDefault(static player => !player.IsLocal) is { } other) Meet(other);
        else this.InvokeDelayed(static () => Client.LeaveRoom(onlyIfAlone: true), Run.Current.Random.Range(LeastWait, MostWait));
    }

    /// <summary>
    /// What happened in the room decides: if nobody was met, the search goes on; a waiting callback
    /// means that a new battle was asked for while the old room was being left; and leaving a
    /// battle that is neither settled nor played to its end goes to OnPutOut.
    /// </summary>
    private void OnRoomLeft()
    {
        if (!_hasConnected) return;
        CancelPendingSteps();
        // Somebody who was alone there has lost nothing but the room.
        if (_playData.OtherPlayer.Nickname is null) SearchForRooms();
        else if (_startBattleModeCallback is not null) TryConnectToRoom();
        else if (!_playData.IsSettled && !_mobileRunTimeData.EndPlay) OnPutOut();
    }

    private void OnPlayerEnteredRoom(RoomPlayer player)
    {
        // Stops the pending departure from a room in which the player was alone.
        CancelPendingSteps();
        Log.Info($"Player with nick name {PlayerNames.Clean(player.Name)} joined the room.");
        Meet(player);
    }

    /// <summary>
    /// Reached from OnRoomJoined by the one who comes second and from OnPlayerEnteredRoom by the
    /// one who waited, so each side records the other. Only the master client announces the match,
    /// two seconds later, so the call is not sent twice.
    /// </summary>
    private void Meet(RoomPlayer player)
    {
        var other = _playData.OtherPlayer;
        (other.ConnectedPlayer, other.ActorID, other.Rating) = (player, player.ActorNumber, RatingOf(player));
        other.Nickname = player.IsPracticePartner ? PageTexts.Format(PracticePartner.Name) : PlayerNames.Clean(player.Name);
        if (Client.IsMasterClient) this.InvokeDelayed(() => _photonView.Call(BattleCalls.OnMatchMakingFinished), AnnouncementDelay);
    }

    /// <summary>
    /// A player without a rating property, or with one that isn't an int, counts as 0.
    /// </summary>
    private static int RatingOf(RoomPlayer player) => player.Properties.GetValueOrDefault(PLAYER_RATING) as int? ?? 0;
}
