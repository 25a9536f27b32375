namespace Vantor.Engine;

/// <summary>Ordered, named, typed variables. What a table lacks is looked for in its parent.</summary>
public sealed class VariableTable : ICopiedWithObject
{
    private readonly List<BlackboardVariable> _ordered = [];
    private readonly Dictionary<string, BlackboardVariable> _byName = [];
    private int _changes;

    public VariableTable? Parent
    {
        get;
        internal set
        {
            if (field == value) return;
            _changes += 1 + (field?.Version ?? 0);
            field = value;
        }
    }

    /// <summary>Its own, in the order in which they were made.</summary>
    public IReadOnlyList<BlackboardVariable> Variables => _ordered;

    /// <summary>Grows whenever a name may have come to mean another variable.</summary>
    internal int Version => _changes + (Parent?.Version ?? 0);

    /// <summary>What a task's parameter is set to in order to follow a variable, which need not exist yet.</summary>
    public VariableBinding this[string name] => new(this, name);

    public BlackboardVariable? Find(string name) => _byName.GetValueOrDefault(name) ?? Parent?.Find(name);

    public bool TryGet<T>(string name, out T value)
    {
        value = default!;
        return Find(name) is { } variable && variable.TryRead(out value);
    }

    /// <summary>The value, or the type's default if there is no such variable.</summary>
    public T Get<T>(string name) => TryGet(name, out T value) ? value : default!;

    /// <summary>Writes the variable wherever it is found; an unknown name makes one here.</summary>
    public void Set<T>(string name, T value)
    {
        if (Find(name) is { } variable) variable.Write(value);
        else Declare(name, value);
    }

    /// <summary>Writes or makes a variable in this very table, where it hides a parent's of the same name.</summary>
    public VariableBinding Declare<T>(string name, T value)
    {
        if (_byName.TryGetValue(name, out var own)) own.Write(value);
        else Add(BlackboardVariable.Holding(name, value));
        return this[name];
    }

    object ICopiedWithObject.CopyWithObject(Copier copier)
    {
        var copy = new VariableTable();
        foreach (var variable in _ordered) copy.Add((BlackboardVariable)copier.CopyValue(variable)!);
        return copy;
    }

    private void Add(BlackboardVariable variable)
    {
        _ordered.Add(variable);
        _byName.Add(variable.Name, variable);
        _changes++;
    }
}

/// <summary>A variable's name, and the table in which the search for it begins.</summary>
public readonly record struct VariableBinding(VariableTable Table, string Name)
{
    /// <summary>A parameter that reads as the fallback for as long as the variable does not exist.</summary>
    public Parameter<T> Or<T>(T fallback) => new(this, fallback);
}
