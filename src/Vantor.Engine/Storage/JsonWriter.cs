/*
 * Builds a JSON text by chained calls that feed one Utf8JsonWriter. That writer sets the commas
 * and throws on a call out of turn, such as a value in an object without a key before it. A stack
 * beside it remembers what is open, so that End can close it.
 */
using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>Writes JSON piece by piece, without white space: <c>json.Object().Key("a").Value(1).End()</c>.</summary>
public sealed class JsonWriter
{
    private readonly ArrayBufferWriter<byte> _buffer = new(1024);
    private readonly Utf8JsonWriter _writer;
    /// <summary>
    /// One entry for each open object or list, the innermost on top; true stands for a list.
    /// </summary>
    private readonly Stack<bool> _isList = [];

    public JsonWriter() => _writer = new(_buffer, Json.Options(indented: false));

    public JsonWriter Object()
    {
        _writer.WriteStartObject();
        // Pushed only after the writer has taken the bracket, so a refused one leaves no entry
        // behind.
        _isList.Push(false);
        return this;
    }

    public JsonWriter List()
    {
        _writer.WriteStartArray();
        _isList.Push(true);
        return this;
    }

    /// <summary>Closes the innermost object or list.</summary>
    public JsonWriter End()
    {
        // With nothing open, Pop throws before a bracket is written.
        if (_isList.Pop())
            _writer.WriteEndArray();
        else
            _writer.WriteEndObject();
        return this;
    }

    public JsonWriter Key(string name)
    {
        _writer.WritePropertyName(name);
        return this;
    }

    public JsonWriter Value(string? text)
    {
        // A null becomes the empty text, not a JSON null.
        _writer.WriteStringValue(text ?? "");
        return this;
    }

    public JsonWriter Value(bool flag)
    {
        _writer.WriteBooleanValue(flag);
        return this;
    }

    public JsonWriter Value(long number)
    {
        _writer.WriteNumberValue(number);
        return this;
    }

    public JsonWriter Value(float number)
    {
        JsonCodec.WriteNumber(_writer, number);
        return this;
    }

    public JsonWriter Value(double number)
    {
        JsonCodec.WriteNumber(_writer, number);
        return this;
    }

    /// <summary>Puts in a finished piece of JSON as it is.</summary>
    public JsonWriter Raw(string json)
    {
        // Nothing checks the piece, so it must be exactly one valid JSON value.
        _writer.WriteRawValue(json, skipInputValidation: true);
        return this;
    }

    /// <summary>What has been written so far.</summary>
    public override string ToString()
    {
        // The writer holds bytes back until it is flushed, and the end of the text would be
        // missing without this. Writing may go on afterwards.
        _writer.Flush();
        return Encoding.UTF8.GetString(_buffer.WrittenSpan);
    }
}
