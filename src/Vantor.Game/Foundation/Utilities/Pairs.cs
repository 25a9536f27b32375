namespace Vantor.Foundation;

/// <summary>An object under a name.</summary>
public class NamedObject<T>(T item, string name)
{
    [Stored] private string _name = name;
    [Stored] private T _object = item;

    public string Name
    {
        get => _name;
        set => _name = value;
    }

    public T Object => _object;
}

/// <summary>An object under a number.</summary>
public class IntIdObject<T>(T item, int id)
{
    private int _id = id;
    private T _object = item;

    public int ID => _id;
    public T Object => _object;
}
