/*
 * Holds a JSON text as a tree that can be asked, changed and written again without a record type
 * for it. Parse runs the recursive Read inside Json.Scan, which sets the depth limit and turns bad
 * JSON into a JsonFormatException; Write walks the tree back out through Json.Write. A node has
 * members, items or a bare text, according to the kind it was made with. Asking for what isn't
 * there gives one shared missing node, so a chain of indexers needs no tests on the way, while
 * setting or adding on the wrong kind throws.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>
/// Missing answers for a place without a value and never comes out of parsing, whereas Null is a
/// value that is there. Both are written as null.
/// </summary>
public enum JsonKind { Missing, Null, Flag, Number, Text, List, Object }

/// <summary>
/// One value of a parsed text. Asking is always allowed: a member that is not there is a node of kind
/// <see cref="JsonKind.Missing"/>, and a value of another kind reads as 0, false or the empty text.
/// </summary>
public sealed class JsonNode
{
    /// <summary>
    /// One node can serve all callers because it has neither members nor items, so setting or
    /// adding on it throws.
    /// </summary>
    private static readonly JsonNode _missing = new(JsonKind.Missing, "");

    private readonly string _text;   // of a text, a number or a flag as it stands in JSON, so that writing changes no digit
    private readonly OrderedDictionary<string, JsonNode>? _members;
    private readonly List<JsonNode>? _items;

    private JsonNode(JsonKind kind, string text)
    {
        Kind = kind;
        _text = text;
        if (kind == JsonKind.Object)
            _members = [];
        else if (kind == JsonKind.List)
            _items = [];
    }

    public JsonKind Kind { get; }

    public static JsonNode NewObject() => new(JsonKind.Object, "");

    public static JsonNode NewList() => new(JsonKind.List, "");

    /// <summary>
    /// The text must be a valid JSON number, for Write puts it out unchecked and AsDouble parses
    /// it.
    /// </summary>
    internal static JsonNode OfNumber(string text) => new(JsonKind.Number, text);

    public static JsonNode Parse(string text) => Json.Scan(text, Read);

    public static implicit operator JsonNode(string value) => new(JsonKind.Text, value);

    public static implicit operator JsonNode(bool value) => new(JsonKind.Flag, value ? "true" : "false");

    public static implicit operator JsonNode(int value) => OfNumber(value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Formatted as a float and not widened first: 0.1f stays 0.1, where its double would give
    /// 0.10000000149011612.
    /// </summary>
    public static implicit operator JsonNode(float value) => Number(float.IsFinite(value), value.ToString(CultureInfo.InvariantCulture));

    public static implicit operator JsonNode(double value) => Number(double.IsFinite(value), value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// A number gives its digits as spelt and a flag gives true or false; objects, lists, nulls and
    /// missing nodes give the empty text.
    /// </summary>
    public string AsText => _text;

    /// <summary>
    /// A number beyond the range of a float, such as 1e39, comes out as infinity.
    /// </summary>
    public float AsFloat => Kind == JsonKind.Number ? float.Parse(_text, CultureInfo.InvariantCulture) : 0;

    public double AsDouble => Kind == JsonKind.Number ? double.Parse(_text, CultureInfo.InvariantCulture) : 0;

    /// <summary>The number without its fraction; one too large becomes the largest.</summary>
    public int AsInt => (int)AsDouble;

    /// <summary>
    /// The text "true" in quotes is of kind Text and so reads as false.
    /// </summary>
    public bool AsBool => Kind == JsonKind.Flag && _text == "true";

    /// <summary>How many members or elements there are.</summary>
    public int Count => _members?.Count ?? _items?.Count ?? 0;

    /// <summary>
    /// This is the live list and no copy; adding to the node inside a loop over it makes the loop
    /// throw.
    /// </summary>
    public IReadOnlyList<JsonNode> Items => _items ?? [];

    public IReadOnlyCollection<string> Keys => _members?.Keys ?? (IReadOnlyCollection<string>)[];

    /// <summary>
    /// True for a member that is null as well, which tells it from a missing one.
    /// </summary>
    public bool Has(string key) => _members?.ContainsKey(key) == true;

    /// <summary>The member of an object. Setting keeps the place of a key that is there already.</summary>
    public JsonNode this[string key]
    {
        get => _members?.GetValueOrDefault(key) ?? _missing;
        // The node itself is stored, not a copy, so an object put under two keys changes in both
        // places.
        set => (_members ?? throw new InvalidOperationException($"A node of kind {Kind} has no members."))[key] = value;
    }

    /// <summary>
    /// The cast turns a negative index into a huge one, -1 into 4294967295, so one comparison
    /// covers both ends.
    /// </summary>
    public JsonNode this[int index] => _items is { } items && (uint)index < (uint)items.Count ? items[index] : _missing;

    public void Add(JsonNode item) => (_items ?? throw new InvalidOperationException($"A node of kind {Kind} has no elements.")).Add(item);

    public bool Remove(string key) => _members?.Remove(key) == true;

    /// <summary>The JSON text, without any white space between its parts.</summary>
    public string Write(bool indented = false) => Json.Write(indented, this, static (writer, node) => node.Write(writer));

    public override string ToString() => Write();

    /// <summary>
    /// NaN and the infinities would give a text that is no JSON number, so they become null and
    /// later read as 0.
    /// </summary>
    private static JsonNode Number(bool isFinite, string text) => isFinite ? OfNumber(text) : new(JsonKind.Null, "");

    private static JsonNode Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = NewObject();
                while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
                {
                    var key = Json.TextOf(ref reader);
                    reader.Read();
                    // The indexer lets a repeated key replace the earlier value in its first
                    // place: a:1, b:2, a:3 ends as a:3, b:2.
                    members[key] = Read(ref reader);
                }
                return members;
            case JsonTokenType.StartArray:
                var items = NewList();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    items.Add(Read(ref reader));
                return items;
            case JsonTokenType.String:
                return Json.TextOf(ref reader);
            case JsonTokenType.Number:
                return OfNumber(Encoding.UTF8.GetString(reader.ValueSpan));
            case JsonTokenType.Null:
                return new(JsonKind.Null, "");
            default:
                return reader.GetBoolean();
        }
    }

    private void Write(Utf8JsonWriter writer)
    {
        switch (Kind)
        {
            case JsonKind.Object:
                writer.WriteStartObject();
                foreach (var (key, member) in _members!)
                {
                    writer.WritePropertyName(key);
                    member.Write(writer);
                }
                writer.WriteEndObject();
                break;
            case JsonKind.List:
                writer.WriteStartArray();
                foreach (var item in _items!)
                    item.Write(writer);
                writer.WriteEndArray();
                break;
            case JsonKind.Text:
                writer.WriteStringValue(_text);
                break;
            case JsonKind.Number or JsonKind.Flag:
                // The digits go out as they came in: 1.50 stays 1.50, and a whole number too long
                // for a double loses nothing.
                writer.WriteRawValue(_text, skipInputValidation: true);
                break;
            default:
                // A missing node gets here when it was assigned as a member, and null gives its
                // key a value, without which the object would be no valid JSON.
                writer.WriteNullValue();
                break;
        }
    }
}
