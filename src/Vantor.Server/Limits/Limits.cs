using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Server;

/// <summary>So many at once, and so many more with every minute.</summary>
internal sealed record Rate(int Burst, double PerMinute);

/// <summary>
/// How much one node lets anybody do: the content of the limits file. A new one holds the usual values, and so does whatever a
/// file leaves out. They leave room for a club of thirty behind one address.
/// </summary>
internal sealed class Limits
{
    /// <summary>A form in which every character is escaped.</summary>
    public const int MaxBodySize = 3 * ServiceRequest.MaxSize;

    /// <summary>What is held for a connection, each way, before its peer has to wait or counts as slow.</summary>
    public const int BufferSize = 32 << 10;

    public int Connections = 15_000;
    public int ConnectionsOfAddress = 128;

    /// <summary>One, and one whose end has not been noticed yet.</summary>
    public int SocketsOfAccount = 2;

    public Rate RequestsOfConnection = new(200, 1200);
    public Rate RequestsOfAccount = new(200, 600);

    /// <summary>A new connection counts as one.</summary>
    public Rate RequestsOfAddress = new(2000, 12_000);

    public Rate NewAccountsOfAddress = new(30, 0.5);

    /// <summary>Each costs a slow hash, and may be a guess.</summary>
    public Rate PasswordsOfAddress = new(10, 6);

    public static Limits Parse(string json)
    {
        var limits = JsonSerializer.Deserialize(json, LimitsJson.Default.Limits) ?? throw new FormatException("It is empty.");
        Rate[] rates = [limits.RequestsOfConnection, limits.RequestsOfAccount, limits.RequestsOfAddress, limits.NewAccountsOfAddress, limits.PasswordsOfAddress];
        return limits is { Connections: > 0, ConnectionsOfAddress: > 0, SocketsOfAccount: > 0 } && rates.All(static rate => rate is { Burst: > 0, PerMinute: > 0 })
            ? limits
            : throw new FormatException("Every limit must be above 0.");
    }

    public string ToJson() => JsonSerializer.Serialize(this, LimitsJson.Default.Limits);
}

[JsonSourceGenerationOptions(
    GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true, PropertyNameCaseInsensitive = true, WriteIndented = true,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true)]
[JsonSerializable(typeof(Limits))]
internal sealed partial class LimitsJson : JsonSerializerContext;
