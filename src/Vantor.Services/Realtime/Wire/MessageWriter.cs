/*
 * Builds one message in a growing buffer: the kind first, then each field in the order of the
 * calls, which chain because each returns the writer. The bytes carry no field names, so
 * MessageReader has to read the same types in the same order.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Vantor.Services;

/// <summary>
/// These numbers are sent as the tag before each property value or argument, from 0 for Int to 4
/// for Pairs, so the order of the members is part of the format. A new kind needs a case in both
/// Value methods.
/// </summary>
internal enum ValueKind
{
    Int,
    Bool,
    Text,
    Pair,
    Pairs,
}

/// <summary>Writes the fields of a realtime message. Numbers are little-endian; a text or a list has one byte for its length.</summary>
internal sealed class MessageWriter
{
    private readonly ArrayBufferWriter<byte> _bytes = new(64);

    public MessageWriter(int kind) => Byte(kind);

    public byte[] ToArray() => _bytes.WrittenSpan.ToArray();

    public MessageWriter Byte(int value)
    {
        // Throws outside 0 to 255 instead of wrapping. Lengths and counts pass here too, so a list
        // of 256 items can't be written.
        _bytes.Write([checked((byte)value)]);
        return this;
    }

    public MessageWriter Bool(bool value) => Byte(value ? 1 : 0);

    public MessageWriter Int(int value)
    {
        BinaryPrimitives.WriteInt32LittleEndian(_bytes.GetSpan(sizeof(int)), value);
        _bytes.Advance(sizeof(int));
        return this;
    }

    public MessageWriter Text(string text)
    {
        // The length counts UTF-8 bytes, not characters: "é" can take two.
        Byte(Encoding.UTF8.GetByteCount(text));
        Encoding.UTF8.GetBytes(text, _bytes);
        return this;
    }

    public MessageWriter List<T>(IReadOnlyCollection<T> items, Action<MessageWriter, T> write)
    {
        Byte(items.Count);
        foreach (var item in items) write(this, item);
        return this;
    }

    public MessageWriter Properties(Properties properties) => List(properties, static (to, property) => to.Text(property.Key).Value(property.Value));

    public MessageWriter Call(RemoteCall call) => Int(call.View).Text(call.Name).List(call.Arguments, static (to, argument) => to.Value(argument));

    public MessageWriter Player(PlayerInfo player) => Int(player.Actor).Text(player.Name).Bool(player.IsPracticePartner).Properties(player.Properties);

    /// <summary>
    /// The bits of each float are sent unchanged, so the reader gets exactly the same value back.
    /// </summary>
    private MessageWriter Pair(Vector2 pair) => Int(BitConverter.SingleToInt32Bits(pair.X)).Int(BitConverter.SingleToInt32Bits(pair.Y));

    private MessageWriter Value(object value) => value switch
    {
        int number => Byte((int)ValueKind.Int).Int(number),
        bool flag => Byte((int)ValueKind.Bool).Bool(flag),
        string text => Byte((int)ValueKind.Text).Text(text),
        Vector2 pair => Byte((int)ValueKind.Pair).Pair(pair),
        Vector2[] pairs => Byte((int)ValueKind.Pairs).List(pairs, static (to, pair) => to.Pair(pair)),
        _ => throw new ArgumentException($"A {value.GetType().Name} can't be sent.", nameof(value)),
    };
}
