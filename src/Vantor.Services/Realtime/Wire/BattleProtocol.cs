using System.Numerics;

namespace Vantor.Services;

/// <summary>The names and figures that a battle's clients and its room agree on.</summary>
public static class BattleProtocol
{
    public const string MainLobby = "EloLobby", DevLobby = "DevEloLobby";
    public const int MaxPlayers = 2;

    /// <summary>Easy and Medium.</summary>
    public const int Difficulties = 2;

    // Room properties
    public const string RoomRating = "C0", BattleId = "battleId";
    public const string Timer = "Test", TimerEndSuffix = "_timerEnd", TimerEnd = Timer + TimerEndSuffix;

    // Player properties
    public const string AvailableModes = "AVAILABLE_MODES", Rating = "PLAYER_RATING", Score = "PLAYER_SCORE";
    public const string BestScore = "BestScore", Surrendered = "Surrendered";

    /// <summary>What the second player has left once the first has finished.</summary>
    public const int EndOfGameSeconds = 30;

    // More than the game has.
    private const int MaxModes = 64;

    public static readonly TimeSpan PlayerLife = TimeSpan.FromSeconds(5);
    public static readonly TimeSpan Heartbeat = TimeSpan.FromSeconds(1), Timeout = TimeSpan.FromSeconds(10);

    /// <summary>The service's clock: milliseconds that wrap round.</summary>
    public static int TimestampOf(DateTime time) => unchecked((int)(time.Ticks / TimeSpan.TicksPerMillisecond));

    /// <summary>The modes that a player offers. A list without end is cut off.</summary>
    public static Vector2[] ModesOf(Properties player) => [.. (player.GetValueOrDefault(AvailableModes) as Vector2[] ?? []).Take(MaxModes)];

    /// <summary>The modes that all these players offer, in the order of the first.</summary>
    public static Vector2[] CommonModes(IEnumerable<Properties> players) =>
        [.. players.Select(static player => ModesOf(player).AsEnumerable()).Aggregate(static (common, modes) => common.Intersect(modes))];
}
