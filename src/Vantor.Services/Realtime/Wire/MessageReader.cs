/*
 * Walks through the bytes of one message from front to back, each read cutting its bytes off the
 * rest through Take. A flaw isn't thrown but remembered in _isSound, which never turns true again,
 * so a caller can read all fields in a row and ask Whole once at the end. Fields must be read in
 * the order in which they were written.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;
using System.Text.Unicode;

namespace Vantor.Services;

/// <summary>Reads what <see cref="MessageWriter"/> writes. After the first flaw it gives empty values, and <see cref="Whole"/> nothing.</summary>
internal sealed class MessageReader(ReadOnlyMemory<byte> bytes, int maxSize)
{
    private ReadOnlyMemory<byte> _rest = bytes;
    private bool _isSound = bytes.Length <= maxSize;

    /// <summary>The message, if it was read without a flaw and nothing is left over.</summary>
    public T? Whole<T>(T? message) where T : class => _isSound && _rest.IsEmpty ? message : null;

    public int Byte() => Take(1) is [var value] ? value : 0;

    public bool Bool() => Byte() switch
    {
        0 => false,
        1 => true,
        _ => Flaw(false),
    };

    public int Int() => BinaryPrimitives.TryReadInt32LittleEndian(Take(sizeof(int)), out var value) ? value : 0;

    public T Defined<T>(T value) where T : struct, Enum => Enum.IsDefined(value) ? value : Flaw(value);

    public string Text()
    {
        var text = Take(Byte());
        return Utf8.IsValid(text) ? Encoding.UTF8.GetString(text) : Flaw("");
    }

    public T[] List<T>(Func<MessageReader, T> read)
    {
        var items = new List<T>();
        // Stops at the first flaw, so a count of 200 with data for two numbers costs three reads,
        // not 200.
        for (var left = Byte(); left > 0 && _isSound; left--) items.Add(read(this));
        return [.. items];
    }

    public Properties Properties()
    {
        var properties = new Properties();
        // A key that comes twice is a flaw. _isSound is looked at after TryAdd, whose arguments
        // may themselves find a flaw; the other way round, that flaw would be overwritten with
        // true.
        for (var left = Byte(); left > 0 && _isSound; left--) _isSound = properties.TryAdd(Text(), Value()) && _isSound;
        return properties;
    }

    public RemoteCall Call() => new(Int(), Text(), List(static from => from.Value()));

    public PlayerInfo Player() => new(Int(), Text(), Bool(), Properties());

    private object Value() => (ValueKind)Byte() switch
    {
        ValueKind.Int => Int(),
        ValueKind.Bool => Bool(),
        ValueKind.Text => Text(),
        ValueKind.Pair => Pair(),
        ValueKind.Pairs => List(static from => from.Pair()),
        _ => Flaw(0),
    };

    private Vector2 Pair() => new(Float(), Float());

    /// <summary>
    /// NaN and the infinities are flaws, so no pair in an accepted message holds one.
    /// </summary>
    private float Float() => BitConverter.Int32BitsToSingle(Int()) is var value && float.IsFinite(value) ? value : Flaw(0f);

    private ReadOnlySpan<byte> Take(int count)
    {
        // Checked before slicing: a length of 10 with 4 bytes left is a flaw, not an exception.
        _isSound &= count <= _rest.Length;
        if (!_isSound) return [];
        var taken = _rest.Span[..count];
        _rest = _rest[count..];
        return taken;
    }

    private T Flaw<T>(T standIn)
    {
        _isSound = false;
        return standIn;
    }
}
