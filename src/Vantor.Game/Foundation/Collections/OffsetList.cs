/*
 * Wraps an IList<T> and adds Offset to each index that comes in, while members without an index go
 * straight to the wrapped list. Views made from one another share that list, so a write through
 * one shows in them all, but each keeps its own Offset.
 */
using System.Collections;

namespace Vantor.Foundation;

/// <summary>A view of a list whose indices begin further in. What takes no index acts on the whole list.</summary>
public sealed class OffsetList<T> : IList<T>
{
    private readonly IList<T> _list;

    /// <summary>
    /// Wrapping a view takes over its inner list and offset, so views never nest and an index is
    /// shifted only once.
    /// </summary>
    public OffsetList(IList<T> list) => (_list, Offset) = list is OffsetList<T> view ? (view._list, view.Offset) : (list, 0);

    public int Offset { get; set; }
    public int Count => _list.Count;
    public bool IsReadOnly => _list.IsReadOnly;

    public T this[int index]
    {
        get => _list[index + Offset];
        set => _list[index + Offset] = value;
    }

    /// <summary>
    /// The operand keeps its offset: a view at 2 plus 3 gives a new view at 5.
    /// </summary>
    public static OffsetList<T> operator +(OffsetList<T> view, int count) => new(view) { Offset = view.Offset + count };

    public static OffsetList<T> operator -(OffsetList<T> view, int count) => view + -count;

    public int IndexOf(T item) => _list.IndexOf(item) - Offset;

    public void Insert(int index, T item) => _list.Insert(index + Offset, item);

    public void RemoveAt(int index) => _list.RemoveAt(index + Offset);

    public void Add(T item) => _list.Add(item);

    public bool Remove(T item) => _list.Remove(item);

    public void Clear() => _list.Clear();

    public bool Contains(T item) => _list.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => _list.CopyTo(array, arrayIndex);

    public IEnumerator<T> GetEnumerator() => _list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
