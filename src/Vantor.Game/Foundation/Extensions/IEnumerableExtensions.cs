/*
 * Adds emptiness tests, joining and a lazy shuffle to sequences.
 */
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
        // A non-generic enumerator need not be disposable, but one that is gets released here.
        using var _ = items as IDisposable;
        return !items.MoveNext();
    }

    /// <summary>The same elements in random order, drawn as they are asked for.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> source)
    {
        // Checked outside the iterator, whose body waits for the first element to be asked for.
        ArgumentNullException.ThrowIfNull(source);
        return Draw();

        IEnumerable<T> Draw()
        {
            // Copied at each enumeration, so the source stays untouched and the order is drawn
            // anew.
            var rest = source.ToArray();
            for (var i = 0; i < rest.Length; i++)
            {
                var drawn = GameRandom.Range(i, rest.Length);
                yield return rest[drawn];
                // Fills the gap with the undrawn element at i: drawing c from [a, b, c] leaves b
                // and a from index 1 on.
                rest[drawn] = rest[i];
            }
        }
    }

    public static string JoinToString<T>(this IEnumerable<T> source, string separator) => string.Join(separator, source);

    public static bool None<T>(this IEnumerable<T> source) => !source.Any();

    public static bool None<T>(this IEnumerable<T> source, Func<T, bool> predicate) => !source.Any(predicate);
}
