namespace Vantor.Server;

/// <summary>
/// How long a node that may be dead is waited for. A room asks after its players every second and a session after its room
/// every two or three, so that either way the players know within ten.
/// </summary>
internal static class Timeouts
{
    public const string Delivery = "00:00:03", Lobby = "00:00:03";

    /// <summary>Longer than a delivery, for which the room may have to wait.</summary>
    public const string Room = "00:00:05";

    /// <summary>Whether a call has failed for want of the other node, or of the directory that leads there.</summary>
    public static bool IsUnreachable(Exception error) => error is TimeoutException or OrleansException or StackExchange.Redis.RedisException or OperationCanceledException;
}
