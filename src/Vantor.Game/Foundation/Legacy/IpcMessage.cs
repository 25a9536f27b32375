namespace Vantor.Foundation;

/// <summary>What a message between the game and a launcher can carry.</summary>
public interface IIpcMessageData;

/// <summary>Something has happened.</summary>
public sealed class IpcEventData(string type, string? message) : IIpcMessageData
{
    [Stored] private string type = string.IsNullOrEmpty(type) ? throw new ArgumentException("Type parameter cannot be null or empty!") : type;
    [Stored] private string? message = message;

    public string Type => type;
    public string? Message => message;
}

/// <summary>The header that announces each kind of data.</summary>
public static class IpcMessage
{
    private static readonly Dictionary<Type, string> _typeToHeader = new() { [typeof(IpcEventData)] = "event" };
    private static readonly Dictionary<string, Type> _headerToType = _typeToHeader.ToDictionary(static pair => pair.Value, static pair => pair.Key);

    public static string? GetHeaderFromType(Type type) => _typeToHeader.GetValueOrDefault(type);

    public static Type? GetTypeFromHeader(string header) => _headerToType.GetValueOrDefault(header);
}
