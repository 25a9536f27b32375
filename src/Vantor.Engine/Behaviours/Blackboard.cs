namespace Vantor.Engine;

/// <summary>
/// The variables that an object's code and its behaviour trees share. It works while disabled, and a copy starts with its values.
/// </summary>
public sealed class Blackboard : Component
{
    [Authored] private VariableTable _table = new();
    [Authored] private Blackboard? _parent;

    /// <summary>A blackboard that several share, for the names that this one lacks.</summary>
    public Blackboard? Parent
    {
        get => _parent;
        set
        {
            _parent = value;
            _table.Parent = value?.Table;
        }
    }

    /// <inheritdoc cref="VariableTable.Variables"/>
    public IReadOnlyList<BlackboardVariable> Variables => _table.Variables;

    public VariableTable Table
    {
        get
        {
            // Copying carries the parent but not the tables' link, and a copy may be written to before it wakes.
            _table.Parent = _parent?.Table;
            return _table;
        }
    }

    public BlackboardVariable? Find(string name) => Table.Find(name);

    public bool TryGet<T>(string name, out T value) => Table.TryGet(name, out value);

    /// <summary>The value, or the type's default if there is no such variable.</summary>
    public T Get<T>(string name) => Table.Get<T>(name);

    /// <inheritdoc cref="VariableTable.Set"/>
    public void Set<T>(string name, T value) => Table.Set(name, value);
}
