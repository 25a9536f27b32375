using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

/// <summary>A map from a key to a list of values. The lists are shared with whoever hands them in or reads them.</summary>
public sealed class ListDictionary<Key, Val> where Key : notnull
{
    private readonly Dictionary<Key, List<Val>> _dictionary = [];

    public List<Val> this[Key key]
    {
        get => _dictionary[key];
        set => _dictionary[key] = value;
    }

    public Dictionary<Key, List<Val>>.KeyCollection Keys => _dictionary.Keys;

    /// <summary>All values of all lists, as a new list.</summary>
    public List<Val> Values
    {
        get
        {
            var all = new List<Val>(Count);
            foreach (var list in _dictionary.Values)
                all.AddRange(list);
            return all;
        }
    }

    /// <summary>The number of values, not of keys.</summary>
    public int Count
    {
        get
        {
            var count = 0;
            foreach (var list in _dictionary.Values)
                count += list.Count;
            return count;
        }
    }

    public void Add(Key key, List<Val> values)
    {
        if (_dictionary.TryGetValue(key, out var list))
            list.AddRange(values);
        else
            _dictionary.Add(key, values);
    }

    public void Add(Key key, Val value)
    {
        if (_dictionary.TryGetValue(key, out var list))
            list.Add(value);
        else
            _dictionary.Add(key, [value]);
    }

    public void Clear() => _dictionary.Clear();

    public bool ContainsKey(Key key) => _dictionary.ContainsKey(key);

    public bool Remove(Key key) => _dictionary.Remove(key);

    /// <summary>Removes one value; a list that becomes empty stays under its key.</summary>
    public bool Remove(Key key, Val value) => _dictionary.TryGetValue(key, out var list) && list.Remove(value);

    public bool TryGetValue(Key key, [MaybeNullWhen(false)] out List<Val> list) => _dictionary.TryGetValue(key, out list);
}
