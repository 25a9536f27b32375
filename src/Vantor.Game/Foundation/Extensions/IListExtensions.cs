/*
 * Resizes, searches and rearranges lists, and draws single elements from them. The methods that
 * change a list work on the caller's own instance, not on a copy. Swap and TryFind go through
 * RequireItems first and so refuse a null or empty list with an exception, while Reset accepts
 * null and does nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

public static class IListExtensions
{
    /// <summary>Empties the list and lets go of its storage.</summary>
    public static void Reset<T>(this List<T>? list)
    {
        if (list is null)
            return;
        // Clear keeps the storage, and Capacity may not drop below Count, so the list is emptied
        // first.
        list.Clear();
        list.Capacity = 0;
    }

    /// <summary>
    /// Cuts from the end or pads there: [1, 2, 3] becomes [1, 2] at size 2. For a reference type,
    /// the added places share one instance.
    /// </summary>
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

        // Read before the removal, so a bad index throws with the list unchanged.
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

    /// <summary>
    /// False means that no item matched; a list without items throws instead.
    /// </summary>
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
