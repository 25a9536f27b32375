namespace Vantor.Services;

/// <summary>Why a call has failed.</summary>
public sealed record BackendError(BackendErrorCode Code, string Message)
{
    public static BackendError NotLoggedIn { get; } = new(BackendErrorCode.NotLoggedIn, "not logged in");
    public static BackendError TooOften { get; } = new(BackendErrorCode.TooOften, "too many requests");

    /// <summary>For the log.</summary>
    public string Report() => $"{Message} ({(int)Code})";
}

public enum BackendErrorCode
{
    /// <summary>Nobody has answered. The client's own, like the next.</summary>
    Unreachable = 1,
    UnreadableAnswer = 2,
    Malformed = 10,
    TooLarge = 11,
    NotAvailable = 12,
    OtherTitle = 13,

    /// <summary>The same call may pass a little later.</summary>
    TooOften = 14,
    NotLoggedIn = 20,
    WrongCredentials = 21,

    /// <summary>The name, address or id is another player's.</summary>
    Taken = 22,
    InvalidName = 23,
    DeviceLoginFailed = 1039,
}
