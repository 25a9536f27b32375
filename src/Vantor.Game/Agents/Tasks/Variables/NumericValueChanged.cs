namespace Vantor.Agents;

/// <summary>Whether a number has changed since the last check.</summary>
public abstract class NumericValueChanged<T> : ConditionTask where T : IComparable<T>
{
    public Parameter<T> Value = new();
    public ValueChange When;

    /// <summary>A change counts only if the last check was in this frame or the one before.</summary>
    public bool MustBeLastFrame;

    private T _lastValue = default!;
    private long _lastFrame;

    public enum ValueChange { ChangedToAny, Increased, Decreased, ChangedSign }

    public bool ValueChanged(T previous, T current) => When switch
    {
        ValueChange.ChangedToAny => Order(previous, current) != 0,
        ValueChange.Increased => Order(previous, current) < 0,
        ValueChange.Decreased => Order(previous, current) > 0,
        ValueChange.ChangedSign => Order(previous, default) != Order(current, default),
        _ => throw new ArgumentOutOfRangeException(nameof(When)),
    };

    protected override string? OnInit()
    {
        _lastValue = Value.Value;
        return null;
    }

    protected override bool OnCheck()
    {
        var current = Value.Value;
        var hasChanged = ValueChanged(_lastValue, current) && (!MustBeLastFrame || _lastFrame >= Time.Frame - 1);
        if (hasChanged) Log.Info($"Health changed! Going from {_lastValue} to {current}");
        (_lastValue, _lastFrame) = (current, Time.Frame);
        return hasChanged;
    }

    private static int Order(T? first, T? second) => Math.Sign(Comparer<T>.Default.Compare(first, second));
}

public sealed class FloatValueChanged : NumericValueChanged<float>;

public sealed class IntValueChanged : NumericValueChanged<int>;
