using System.Text.Json;

namespace Vantor.Services;

/// <summary>Which parts of the <see cref="PlayerPayload"/> are wanted.</summary>
[Flags]
public enum PayloadParts
{
    None = 0,
    TitleData = 1,
    ReadOnlyData = 2,
    Currency = 4,
    Profile = 8,
    All = TitleData | ReadOnlyData | Currency | Profile,
}

public sealed record LoginResult(string PlayerId, string SessionTicket, PlayerPayload? Payload)
{
    /// <summary>Leaves out the ticket.</summary>
    public override string ToString() => $"Login of {PlayerId}";
}

/// <summary>What the backend knows for one player; what was not asked for is none.</summary>
public sealed record PlayerPayload(
    Dictionary<string, string>? TitleData,
    Dictionary<string, UserDataRecord>? ReadOnlyData,
    Dictionary<string, int>? Currency,
    PlayerProfile? Profile);

public sealed record UserDataRecord(string Value);

/// <summary>A player as others may see them. The avatar text is an <see cref="AvatarUrlData"/>; the name is empty at first.</summary>
public sealed record PlayerProfile(
    string PlayerId, string DisplayName, DateTime? Created, List<PlayerLocation> Locations, List<PlayerStatistic> Statistics, string? AvatarUrl);

public sealed record PlayerLocation(string? CountryCode);

public sealed record PlayerStatistic(string Name, int Value);

/// <summary>One row of a board; positions count from 0.</summary>
public sealed record LeaderboardEntry(string PlayerId, string DisplayName, int Value, int Position, PlayerProfile? Profile);

/// <summary>Whatever a cloud function has answered.</summary>
public sealed record FunctionResult(JsonElement Value)
{
    /// <summary>A text as it is, a flag as True or False, nothing as the empty text, all else as JSON.</summary>
    public override string ToString() => Value.ToString();
}

/// <summary>What the functions that change gold answer.</summary>
public sealed record GoldBalance(string PlayFabId, string VirtualCurrency, int BalanceChange, int Balance);
