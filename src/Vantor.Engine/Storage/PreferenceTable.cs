/*
 * Keeps settings by key in three dictionaries, one for each type of value, and turns them into an
 * indented JSON text and back. Set clears a key from all three before storing it, so its latest
 * type wins. Read tells the types apart by how a value is spelt, and Write spells them to match.
 */
using System.Globalization;

namespace Vantor.Engine;

/// <summary>The settings in memory and their form on disk: one JSON object, in which a number has a point and a whole number none.</summary>
internal sealed class PreferenceTable
{
    // Whole numbers, numbers and texts apart: a key is in one of them, and asking makes no garbage.
    private readonly Dictionary<string, int> _wholes = [];
    private readonly Dictionary<string, float> _numbers = [];
    private readonly Dictionary<string, string> _texts = [];

    /// <summary>
    /// Set and Delete turn this on, and nothing in the table turns it off again.
    /// </summary>
    public bool IsChanged { get; set; }

    /// <summary>
    /// A key stored with another type counts as absent: after setting 5 as a whole number, asking
    /// for a float gives the fallback.
    /// </summary>
    public int Get(string key, int fallback) => _wholes.GetValueOrDefault(key, fallback);

    public float Get(string key, float fallback) => _numbers.GetValueOrDefault(key, fallback);

    public string Get(string key, string fallback) => _texts.GetValueOrDefault(key, fallback);

    public bool Has(string key) => _wholes.ContainsKey(key) || _numbers.ContainsKey(key) || _texts.ContainsKey(key);

    public void Set(string key, int value) => Set(_wholes, key, value);

    public void Set(string key, float value) => Set(_numbers, key, value);

    public void Set(string key, string value) => Set(_texts, key, value);

    /// <summary>
    /// The single bars make all three removals run. Deleting an unknown key leaves IsChanged as it
    /// was.
    /// </summary>
    public void Delete(string key) => IsChanged |= _wholes.Remove(key) | _numbers.Remove(key) | _texts.Remove(key);

    /// <summary>Throws <see cref="JsonFormatException"/> when the text is no such object.</summary>
    public void Read(string text)
    {
        var values = JsonNode.Parse(text);
        if (values.Kind != JsonKind.Object)
            throw new JsonFormatException("The settings must be one object.");
        foreach (var key in values.Keys)
        {
            var value = values[key];
            // Texts go first, so that "5" in quotes stays a text. After that 5 is whole, while 5.0
            // and 3000000000 fail as int and become floats. Flags, nulls, lists, objects and
            // numbers too large for a float are passed over silently.
            if (value.Kind == JsonKind.Text)
                _texts[key] = value.AsText;
            else if (int.TryParse(value.AsText, CultureInfo.InvariantCulture, out var whole))
                _wholes[key] = whole;
            else if (value.Kind == JsonKind.Number && float.IsFinite(value.AsFloat))
                _numbers[key] = value.AsFloat;
        }
    }

    public string Write()
    {
        var values = JsonNode.NewObject();
        // Sorting makes the text independent of the order in which the settings were set.
        foreach (var key in _wholes.Keys.Concat(_numbers.Keys).Concat(_texts.Keys).Order(StringComparer.Ordinal))
        {
            values[key] = _wholes.TryGetValue(key, out var whole) ? whole
                : _numbers.TryGetValue(key, out var number) ? Decimal(number)
                : _texts[key];
        }
        return values.Write(indented: true) + "\n";
    }

    private static JsonNode Decimal(float number)
    {
        var text = number.ToString(CultureInfo.InvariantCulture);
        // Without the added point, 5f would be written as 5 and come back as a whole number. A
        // form like 1E+20 needs none, as it doesn't parse as an int.
        return JsonNode.OfNumber(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0");
    }

    private void Set<T>(Dictionary<string, T> values, string key, T value)
    {
        // Setting an equal value again leaves IsChanged alone.
        if (values.TryGetValue(key, out var present) && EqualityComparer<T>.Default.Equals(present, value))
            return;
        Delete(key);
        values[key] = value;
        IsChanged = true;
    }
}
