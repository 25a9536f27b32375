using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>
/// Serializes records by the names of their fields: public ones less <see cref="NotStoredAttribute"/>, plus private
/// ones marked <see cref="StoredAttribute"/>, in the order of declaration, those of base classes first. Enumerations are
/// whole numbers. Reading ignores unknown keys and leaves a field alone whose key is missing or null.
/// </summary>
public static class Json
{
    internal const int MaxDepth = 64;

    private static readonly UTF8Encoding _utf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static string Write(object record, bool indented = false) =>
        Write(indented, (Codec: JsonCodec.Of(record.GetType()), record), static (writer, what) => what.Codec.Write(writer, what.record));

    /// <summary>A new record that starts from its constructor's values.</summary>
    public static T Read<T>(string text, bool ignoreCase = false) => (T)Read(typeof(T), text, null, new(ignoreCase));

    /// <summary>Replaces the fields whose keys are present, in nested records too, and keeps the others.</summary>
    public static void ReadInto(object record, string text, bool ignoreCase = false) => Read(record.GetType(), text, record, new(ignoreCase));

    /// <summary>
    /// Like <see cref="ReadInto"/>, for a player's files, which must not be lost over one field: a value that doesn't fit
    /// counts like a missing key.
    /// </summary>
    /// <returns>What was wrong with each value that was left out.</returns>
    /// <exception cref="JsonFormatException">The text is no JSON object. The record is untouched then.</exception>
    public static IReadOnlyList<string> Salvage(object record, string text)
    {
        Scan(text, static (ref Utf8JsonReader reader) => reader.TrySkip());
        var misfits = new List<JsonFormatException>();
        Read(record.GetType(), text, record, new(IgnoreCase: false, misfits));
        return [.. misfits.Select(static misfit => misfit.Message)];
    }

    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? value, bool ignoreCase = false)
    {
        try
        {
            value = Read<T>(text ?? "", ignoreCase)!;
            return true;
        }
        catch (JsonFormatException)
        {
            value = default;
            return false;
        }
    }

    private static object Read(Type type, string text, object? present, JsonReadOptions options) =>
        Scan(text, (ref Utf8JsonReader reader) => JsonCodec.Of(type).Read(ref reader, present, options)
            ?? throw new JsonFormatException("The text holds null where a record is wanted."));

    internal delegate T Reading<out T>(ref Utf8JsonReader reader);

    /// <summary>Runs one reading over the whole text, so that every kind of nonsense ends in the same exception.</summary>
    internal static T Scan<T>(string text, Reading<T> read)
    {
        try
        {
            var reader = new Utf8JsonReader(_utf8.GetBytes(text), new JsonReaderOptions { MaxDepth = MaxDepth });
            reader.Read();
            var value = read(ref reader);
            reader.Read();   // fails when more than white space follows
            return value;
        }
        catch (JsonException e)
        {
            throw new JsonFormatException(e.Message, e);
        }
    }

    internal static string Write<T>(bool indented, T what, Action<Utf8JsonWriter, T> write)
    {
        var buffer = new ArrayBufferWriter<byte>(1024);
        using (var writer = new Utf8JsonWriter(buffer, Options(indented)))
            write(writer, what);
        return _utf8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Texts go into files and posts, never into a web page: only quotes, backslashes and control characters are escaped.</summary>
    internal static JsonWriterOptions Options(bool indented) => new()
    {
        Indented = indented,
        NewLine = "\n",
        MaxDepth = MaxDepth,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    internal static string TextOf(ref Utf8JsonReader reader)
    {
        try
        {
            return reader.GetString()!;
        }
        catch (InvalidOperationException e)   // half a surrogate pair
        {
            throw new JsonFormatException("The text holds a broken character.", e);
        }
    }
}
