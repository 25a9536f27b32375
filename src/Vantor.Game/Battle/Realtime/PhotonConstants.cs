/*
 * Gives the keys from BattleProtocol the names used in battles; as constants they are fixed at
 * compile time, and their values are set in BattleProtocol alone.
 */
using Vantor.Services;

namespace Vantor.Battle;

public static class PhotonConstants
{
    public static class PlayerProperties
    {
        public const string PLAYER_AVAILABLE_MODES = BattleProtocol.AvailableModes;
        public const string PLAYER_SCORE = BattleProtocol.Score;
        public const string PLAYER_RATING = BattleProtocol.Rating;
    }

    public static class Timers
    {
        public const string END_OF_GAME_COUNTDOWN = BattleProtocol.Timer;
    }
}
