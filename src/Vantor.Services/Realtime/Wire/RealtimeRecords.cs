namespace Vantor.Services;

/// <summary>Values by key, each an int, a bool, a string, a <c>Vector2</c> or an array of those pairs.</summary>
public sealed class Properties : Dictionary<string, object>
{
    public Properties()
    {
    }

    public Properties(Properties other) : base(other)
    {
    }

    public void Apply(Properties changes)
    {
        foreach (var (key, value) in changes) this[key] = value;
    }
}

/// <summary>A method to run on a network view, with arguments of the same kinds as <see cref="Properties"/> hold.</summary>
public sealed record RemoteCall(int View, string Name, params object[] Arguments);

public enum CallTarget
{
    /// <summary>The sender runs it at once, the others when it arrives.</summary>
    All,

    /// <summary>Everybody runs it when it arrives, and so in the same order.</summary>
    AllViaServer,
    MasterClient,
    Player,
}

/// <summary>A room as its lobby lists it.</summary>
public sealed record RoomInfo(string Name, int Rating, bool IsOpen, int PlayerCount);

/// <summary>A member of a room as the others see them.</summary>
public sealed record PlayerInfo(int Actor, string Name, bool IsPracticePartner, Properties Properties);

public enum RoomOperation
{
    Create,
    Join,
    JoinRandom,
}

public enum RoomError : short
{
    NotAllowed = 1,
    BadFilter,
    NoMatch,
    Unavailable,
}

public enum DisconnectCause
{
    ExceptionOnConnect,
    Exception,

    /// <summary>The service has heard nothing of the client for too long.</summary>
    ServerTimeout,

    /// <summary>The client has heard nothing of the service for too long.</summary>
    ClientTimeout,
    DisconnectByClientLogic,
    DisconnectByServerLogic,
    CustomAuthenticationFailed,
}
