namespace Vantor.Engine;

/// <summary>An input or output of a task: a constant, or bound to a variable by name. Either can be assigned to it in a graph.</summary>
public sealed class Parameter<T>
{
    private VariableTable? _table;
    private BlackboardVariable? _variable;
    private BlackboardVariable<T>? _exact;
    private int _version = -1;
    private T _constant;

    public Parameter() => _constant = default!;

    public Parameter(T constant) => _constant = constant;

    internal Parameter(VariableBinding binding, T fallback) => (_table, Name, _constant) = (binding.Table, binding.Name, fallback);

    /// <summary>The variable's name; none for a constant.</summary>
    public string? Name { get; private set; }

    public bool IsBound => _table is not null;

    /// <summary>It is bound, and the variable is there.</summary>
    public bool Exists => Resolve() is not null;

    public bool IsNull => Resolve()?.IsNull ?? BlackboardVariable<T>.IsNothing(_constant);

    /// <summary>Writing to a variable that is not there makes it on the owner's blackboard, where the object's code finds it too.</summary>
    public T Value
    {
        get
        {
            if (Resolve() is not { } variable) return _constant;
            if (_exact is { } exact) return exact.Value;
            if (variable.TryRead(out T value)) return value;
            Log.Once($"variable {Name}", $"The variable \"{Name}\" holds {variable.Type.Name} and can't be read as {typeof(T).Name}.");
            return _constant;
        }
        set
        {
            if (_table is null) _constant = value;
            else if (Resolve() is not { } variable) (_table.Parent ?? _table).Declare(Name!, value);
            else if (_exact is { } exact) exact.Value = value;
            else variable.Write(value);
        }
    }

    public static implicit operator Parameter<T>(T constant) => new(constant);

    public static implicit operator Parameter<T>(VariableBinding binding) => new(binding, default!);

    /// <summary>Lets go of the variable, which keeps its value.</summary>
    public void MakeConstant(T value) => (_table, Name, _variable, _exact, _constant) = (null, null, null, null, value);

    public override string ToString() => IsBound ? $"${Name}" : _constant is null ? "NULL" : FormattableString.Invariant($"{_constant}");

    private BlackboardVariable? Resolve()
    {
        if (_table is null) return null;
        var version = _table.Version;
        if (version == _version) return _variable;
        _version = version;
        _variable = _table.Find(Name!);
        _exact = _variable as BlackboardVariable<T>;
        return _variable;
    }
}
