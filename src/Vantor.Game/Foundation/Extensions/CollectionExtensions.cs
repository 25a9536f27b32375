/*
 * Adds short tests and lookups to collections, dictionaries and arrays, each handing the work to
 * the collection's own members, LINQ or Array's static methods.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

public static class ICollectionExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this ICollection<T>? collection) => collection is null || collection.Count < 1;
}

public static class DictionaryExtensions
{
    /// <summary>
    /// A key stored with a null value gives that null, not the default.
    /// </summary>
    public static V GetValueOrDefault<K, V>(this Dictionary<K, V> map, K key, V defaultValue) where K : notnull =>
        map.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>
    /// True for an empty sequence of keys, where ContainsKeysAny gives false.
    /// </summary>
    public static bool ContainsKeysAll<K, V>(this Dictionary<K, V> map, IEnumerable<K> keys) where K : notnull => keys.All(map.ContainsKey);

    public static bool ContainsKeysAny<K, V>(this Dictionary<K, V> map, IEnumerable<K> keys) where K : notnull => keys.Any(map.ContainsKey);
}

public static class ArrayExtensions
{
    public static T? Find<T>(this T[] array, Predicate<T> predicate) => Array.Find(array, predicate);

    public static T[] FindAll<T>(this T[] array, Predicate<T> predicate) => Array.FindAll(array, predicate);
}
