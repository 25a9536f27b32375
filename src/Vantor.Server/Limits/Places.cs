namespace Vantor.Server;

/// <summary>So many places for each of many callers, to be taken and given back.</summary>
internal sealed class Places<TKey>(int count) where TKey : notnull
{
    private readonly Dictionary<TKey, int> _taken = [];
    private readonly Lock _lock = new();

    public bool TryTake(TKey key)
    {
        lock (_lock)
        {
            var taken = _taken.GetValueOrDefault(key);
            if (taken < count) _taken[key] = taken + 1;
            return taken < count;
        }
    }

    public void Release(TKey key)
    {
        lock (_lock)
        {
            if (--_taken[key] == 0) _taken.Remove(key);
        }
    }
}
