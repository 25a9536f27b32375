namespace Vantor.Foundation;

/// <summary>An authored list as a shared asset that nobody writes.</summary>
public class SerializedList<T> : IAsset
{
    internal List<T> _list = [];

    public IReadOnlyList<T> List => _list;
}
