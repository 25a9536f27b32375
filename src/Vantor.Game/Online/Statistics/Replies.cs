namespace Vantor.Online;

// The forms of the statistics service's replies. Field names are its keys.

public class SimpleAPIResult<T>(string result, T? data)
{
    public string result = result;
    public T? data = data;

    public SimpleAPIResult() : this("", default)
    {
    }

    public string Result { get => result; set => result = value; }
    public T? Value { get => data; set => data = value; }
}

public class MessageResponse<T>
{
    public string result = "";
    public T? msg;

    public string Result => result;
    public T? Value => msg;
    public bool IsSuccess => result.Equals("success", StringComparison.OrdinalIgnoreCase);

    /// <exception cref="JsonFormatException">The text is no such record.</exception>
    public static U Parse<U>(string json) => Json.Read<U>(json);
}

public sealed class StringMessageResponse : MessageResponse<string>;

public sealed class VersionResponse : MessageResponse<VersionComparison>;
