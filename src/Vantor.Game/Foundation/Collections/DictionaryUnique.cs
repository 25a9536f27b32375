namespace Vantor.Foundation;

/// <summary>A map that also refuses a value it already holds under another key.</summary>
public sealed class DictionaryUnique<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, TValue> _dictionary = [];
    private readonly HashSet<TValue> _secondary = [];
    private readonly Lock _lock = new();

    /// <summary>Writing bypasses the test for a value already in use.</summary>
    public TValue this[TKey key]
    {
        get => _dictionary[key];
        set => _dictionary[key] = value;
    }

    public Dictionary<TKey, TValue>.KeyCollection Keys => _dictionary.Keys;
    public Dictionary<TKey, TValue>.ValueCollection Values => _dictionary.Values;
    public int Count => _dictionary.Count;

    public void Add(TKey key, TValue value)
    {
        lock (_lock)
        {
            if (_dictionary.ContainsKey(key))
                throw new ArgumentException("Key already exists");
            if (!_secondary.Add(value))
                throw new ArgumentException("Value already exists");
            _dictionary.Add(key, value);
        }
    }

    public bool Remove(TKey key) => _dictionary.Remove(key, out var value) && _secondary.Remove(value);

    public bool ContainsKey(TKey key) => _dictionary.ContainsKey(key);
}
