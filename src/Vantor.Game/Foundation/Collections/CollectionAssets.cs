using System.Collections;

namespace Vantor.Foundation;

/// <summary>Base of the events and collections that content shares between scenes.</summary>
public abstract class ArchitectureBaseObject : IAsset;

/// <summary>An authored list as a shared asset, for those who don't know what it holds.</summary>
public abstract class BaseCollection : ArchitectureBaseObject, IEnumerable
{
    public abstract IList List { get; }
    public int Count => List.Count;

    public object? this[int index]
    {
        get => List[index];
        set => List[index] = value;
    }

    public bool Contains(object? item) => List.Contains(item);

    public IEnumerator GetEnumerator() => List.GetEnumerator();
}

/// <summary>An authored list as a shared asset.</summary>
public class Collection<T> : BaseCollection, IEnumerable<T>
{
    internal List<T> _list = [];

    public override IList List => _list;

    public new T this[int index]
    {
        get => _list[index];
        set => _list[index] = value;
    }

    public new IEnumerator<T> GetEnumerator() => _list.GetEnumerator();
}

public sealed class SceneObjectCollection : Collection<SceneObject>;
