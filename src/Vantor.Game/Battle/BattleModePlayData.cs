using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

/// <summary>What a battle is about: the two players and the level. It stays as the battle left it until the next search.</summary>
public sealed class BattleModePlayData : IAsset
{
    public event Action<LevelData?>? LevelDataChanged;

    public PlayerData LocalPlayer { get; } = new();
    public PlayerData OtherPlayer { get; } = new();

    /// <summary>None until a mode has been drawn.</summary>
    public LevelData? Level
    {
        get;
        set => PropertyUtilities.ModifyAndNotify(ref field, value, LevelDataChanged);
    }

    /// <summary>The result has been reported and its reward offered.</summary>
    public bool IsSettled { get; set; }

    public void Reset()
    {
        (Level, IsSettled) = (null, false);
        LocalPlayer.Reset();
        OtherPlayer.Reset();
    }

    public readonly record struct LevelData(Utils.GameModeIndexPair GameMode, int Difficulty);

    /// <summary>Each setter raises its event, also for the value it had.</summary>
    public sealed class PlayerData
    {
        public const string BESTSCORE = BattleProtocol.BestScore;

        private int _actorId, _bestScore = -1;

        public event Action<int>? ActorIDChanged;
        public event Action<string?>? NicknameChanged;
        public event Action<int>? RatingChanged;
        public event Action<int>? BestScoreChanged;
        public event Action<int>? ScoreChanged;
        public event Action<bool>? DisconnectedChanged;
        public event Action<bool>? SurrenderedChanged;

        public int ActorID { get => _actorId; set => PropertyUtilities.ModifyAndNotify(ref _actorId, value, ActorIDChanged); }
        public string? Nickname { get; set => PropertyUtilities.ModifyAndNotify(ref field, value, NicknameChanged); }
        public int Rating { get; set => PropertyUtilities.ModifyAndNotify(ref field, value, RatingChanged); }
        public int Score { get; set => PropertyUtilities.ModifyAndNotify(ref field, value, ScoreChanged); }
        public bool Disconnected { get; set => PropertyUtilities.ModifyAndNotify(ref field, value, DisconnectedChanged); }
        public bool Surrendered { get; set => PropertyUtilities.ModifyAndNotify(ref field, value, SurrenderedChanged); }

        /// <summary>Setting it publishes it; it changes when the service sends it back.</summary>
        public int BestScore
        {
            get => _bestScore;
            set
            {
                if (ConnectedPlayer is not { IsLocal: true }) throw new InvalidOperationException("Cannot set a other players best score property");
                RealtimeClient.Current.SetPlayerProperty(BESTSCORE, value);
            }
        }

        /// <summary>The member of the room whose best score and surrender are followed.</summary>
        public RoomPlayer? ConnectedPlayer
        {
            get;
            set
            {
                if (PhotonRoomCallBack is null) (PhotonRoomCallBack = new()).PlayerPropertiesUpdated += Follow;
                field = value;
            }
        }

        public PhotonRoomCallBackListener? PhotonRoomCallBack { get; private set; }

        public void Reset()
        {
            _actorId = -1;
            (Nickname, Rating, Score, Disconnected) = (null, 0, 0, false);
        }

        private void Follow(RoomPlayer player, Properties changes)
        {
            if (player != ConnectedPlayer) return;
            if (changes.GetValueOrDefault(BESTSCORE) is int best) PropertyUtilities.ModifyAndNotify(ref _bestScore, best, BestScoreChanged);
            if (changes.GetValueOrDefault(BattleProtocol.Surrendered) is bool hasSurrendered) Surrendered = hasSurrendered;
        }
    }
}
