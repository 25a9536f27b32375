using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

public static class IEnumerableExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this IEnumerable? source)
    {
        if (source is null)
            return true;

        var items = source.GetEnumerator();
        using var _ = items as IDisposable;
        return !items.MoveNext();
    }

    /// <summary>The same elements in random order, drawn as they are asked for.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> source)
    {
        ArgumentNullException.ThrowIfNull(source);
        return Draw();

        IEnumerable<T> Draw()
        {
            var rest = source.ToArray();
            for (var i = 0; i < rest.Length; i++)
            {
                var drawn = GameRandom.Range(i, rest.Length);
                yield return rest[drawn];
                rest[drawn] = rest[i];
            }
        }
    }

    public static string JoinToString<T>(this IEnumerable<T> source, string separator) => string.Join(separator, source);

    public static bool None<T>(this IEnumerable<T> source) => !source.Any();

    public static bool None<T>(this IEnumerable<T> source, Func<T, bool> predicate) => !source.Any(predicate);
}

public static class ICollectionExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this ICollection<T>? collection) => collection is null || collection.Count < 1;
}

public static class IListExtensions
{
    /// <summary>Empties the list and lets go of its storage.</summary>
    public static void Reset<T>(this List<T>? list)
    {
        if (list is null)
            return;
        list.Clear();
        list.Capacity = 0;
    }

    public static void Resize<T>(this List<T> list, int size, T defaultValue = default!)
    {
        if (list.Count > size)
            list.RemoveRange(size, list.Count - size);
        while (list.Count < size)
            list.Add(defaultValue);
    }

    public static T GetRandomElement<T>(this IList<T> list) => list[GameRandom.Range(0, list.Count)];

    public static T PopAt<T>(this IList<T> list, int index)
    {
        if (list.IsNullOrEmpty())
            throw new ArgumentNullException(nameof(list), "List is null or empty.");

        var item = list[index];
        list.RemoveAt(index);
        return item;
    }

    public static IList<T> Swap<T>(this IList<T> list, int indexA, int indexB)
    {
        RequireItems(list);
        if (!list.IsIndexValid(indexA) || !list.IsIndexValid(indexB))
            throw new ArgumentOutOfRangeException(null, $"One of the given indices is out of range, indexA: {indexA}, indexB: {indexB}.");

        (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
        return list;
    }

    public static bool IsEmpty<T>(this IList<T> list) => list.Count < 1;

    public static bool IsIndexValid<T>(this IList<T> list, int index) => index >= 0 && index < list.Count;

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IList<T>? list) => list is null || list.Count == 0;

    public static bool TryFind<T>(this IList<T> list, Predicate<T> predicate, [MaybeNullWhen(false)] out T element)
    {
        RequireItems(list);
        foreach (var item in list)
        {
            if (predicate(item))
            {
                element = item;
                return true;
            }
        }

        element = default;
        return false;
    }

    private static void RequireItems<T>(IList<T>? list)
    {
        if (list.IsNullOrEmpty())
            throw new NullReferenceException($"Given list is null or empty: {list}");
    }
}

public static class DictionaryExtensions
{
    public static V GetValueOrDefault<K, V>(this Dictionary<K, V> map, K key, V defaultValue) where K : notnull =>
        map.TryGetValue(key, out var value) ? value : defaultValue;

    public static bool ContainsKeysAll<K, V>(this Dictionary<K, V> map, IEnumerable<K> keys) where K : notnull => keys.All(map.ContainsKey);

    public static bool ContainsKeysAny<K, V>(this Dictionary<K, V> map, IEnumerable<K> keys) where K : notnull => keys.Any(map.ContainsKey);
}

public static class ArrayExtensions
{
    public static T? Find<T>(this T[] array, Predicate<T> predicate) => Array.Find(array, predicate);

    public static T[] FindAll<T>(this T[] array, Predicate<T> predicate) => Array.FindAll(array, predicate);
}
