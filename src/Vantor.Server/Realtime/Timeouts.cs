namespace Vantor.Server;

/// <summary>
/// How long a node that may be dead is waited for. A room asks after its players every second and a session after its room
/// every two or three, so that either way the players know within ten.
/// </summary>
internal static class Timeouts
{
    public const string Delivery = "00:00:03", Lobby = "00:00:03";

    /// <summary>
    /// A room may be waiting for the database, and its battle must not be called void while the result can still be stored. So it is
    /// waited for long, but asked after each <see cref="RoomSilence"/> whether it lives.
    /// </summary>
    public const string Room = "00:01:00", SignOfLife = "00:00:03";

    public static readonly TimeSpan RoomSilence = TimeSpan.FromSeconds(2);

    /// <summary>Whether a call has failed for want of the other node, or of the directory that leads there.</summary>
    public static bool IsUnreachable(Exception error) => error is TimeoutException or OrleansException or StackExchange.Redis.RedisException or OperationCanceledException;
}
