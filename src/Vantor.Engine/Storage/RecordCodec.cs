using System.Reflection;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>A class or structure as an object of its stored fields.</summary>
internal sealed class RecordCodec : JsonCodec
{
    private readonly Type _type;
    private readonly Lazy<Entry[]> _entries;   // late, for a record may hold its own kind
    private readonly Lazy<Dictionary<string, Entry>> _byAnyCase;

    public RecordCodec(Type type)
    {
        _type = type;
        _entries = new(() => FieldsOf(type).Select(field => new Entry(field)).ToArray() is { Length: > 0 } entries ? entries
            : throw new NotSupportedException($"{type} has no stored fields; properties are none."));
        _byAnyCase = new(() =>
        {
            var entries = new Dictionary<string, Entry>(StringComparer.OrdinalIgnoreCase);
            foreach (var entry in _entries.Value)
                entries.TryAdd(entry.Field.Name, entry);
            return entries;
        });
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        (value as IStoredHooks)?.BeforeWrite();
        writer.WriteStartObject();
        foreach (var entry in _entries.Value)
        {
            var content = entry.Field.GetValue(value) ?? (entry.Field.FieldType == typeof(string) ? "" : null);
            if (content is null)
                continue;
            writer.WritePropertyName(entry.Name);
            entry.Codec.Write(writer, content);
        }
        writer.WriteEndObject();
    }

    public override object MakeDefault()
    {
        try
        {
            return Activator.CreateInstance(_type, nonPublic: true)!;
        }
        catch (MissingMethodException e)
        {
            throw new NotSupportedException($"{_type} needs a constructor without arguments to be read from JSON.", e);
        }
    }

    protected override object ReadValue(ref Utf8JsonReader reader, object? present, JsonReadOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
            throw Misfit(reader, "an object");
        var record = present ?? MakeDefault();
        var next = 0;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var entry = Find(ref reader, ref next, options.IgnoreCase);
            reader.Read();
            if (entry is null)
                reader.Skip();
            else if (entry.Codec.ReadPart(ref reader, entry.Field.GetValue(record), options, entry.Field.Name) is { } content)
                entry.Field.SetValue(record, content);
        }
        (record as IStoredHooks)?.AfterRead();
        return record;
    }

    /// <summary>Keys mostly come in the order we write them, so the field after the last one is tried first.</summary>
    private Entry? Find(ref Utf8JsonReader reader, ref int next, bool ignoreCase)
    {
        var entries = _entries.Value;
        for (var i = 0; i < entries.Length; i++)
        {
            var index = (next + i) % entries.Length;
            if (!reader.ValueTextEquals(entries[index].Name.EncodedUtf8Bytes))
                continue;
            next = index + 1;
            return entries[index];
        }
        return ignoreCase ? _byAnyCase.Value.GetValueOrDefault(Json.TextOf(ref reader)) : null;
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var inherited = type.BaseType is { } parent && !IsForeign(parent) ? FieldsOf(parent) : [];
        return inherited.Concat(type.GetFields(Own)
            .Where(field => !field.IsInitOnly && !field.IsDefined(typeof(NotStoredAttribute)) && (field.IsPublic || field.IsDefined(typeof(StoredAttribute))))
            .OrderBy(field => field.MetadataToken));   // the order of declaration
    }

    private sealed class Entry(FieldInfo field)
    {
        public readonly FieldInfo Field = field;
        public readonly JsonEncodedText Name = JsonEncodedText.Encode(field.Name);
        public readonly JsonCodec Codec = FormOf(field);

        private static JsonCodec FormOf(FieldInfo field)
        {
            try
            {
                return Of(field.FieldType);
            }
            catch (NotSupportedException e)
            {
                throw new NotSupportedException($"{field.DeclaringType}.{field.Name}: {e.Message}", e);
            }
        }
    }
}
