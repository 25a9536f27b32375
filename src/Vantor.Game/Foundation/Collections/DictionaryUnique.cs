/*
 * Wraps a dictionary so that Add keeps values as well as keys distinct, while the other members
 * pass straight through to it.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

/// <summary>A map that refuses to add a value which it holds under another key. Writing by key does not ask.</summary>
public sealed class DictionaryUnique<TKey, TValue> : IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, TValue> _dictionary = [];
    private readonly Lock _lock = new();

    public int Count => _dictionary.Count;
    public IEnumerable<TKey> Keys => _dictionary.Keys;
    public IEnumerable<TValue> Values => _dictionary.Values;

    public TValue this[TKey key]
    {
        get => _dictionary[key];
        // Replaces or adds unchecked: if key 1 holds 5, writing 5 under key 2 leaves it under
        // both, where Add would throw.
        set => _dictionary[key] = value;
    }

    public void Add(TKey key, TValue value)
    {
        // Held over both checks and the insertion, so two Adds at once can't both pass with the
        // same value.
        lock (_lock)
        {
            if (_dictionary.ContainsKey(key))
                throw new ArgumentException("Key already exists");
            // Compares the stored values one by one, so adding slows as the map grows.
            if (_dictionary.ContainsValue(value))
                throw new ArgumentException("Value already exists");
            _dictionary.Add(key, value);
        }
    }

    public bool Remove(TKey key) => _dictionary.Remove(key);

    public bool ContainsKey(TKey key) => _dictionary.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _dictionary.TryGetValue(key, out value);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _dictionary.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
