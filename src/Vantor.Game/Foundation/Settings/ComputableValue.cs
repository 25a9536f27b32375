namespace Vantor.Foundation;

/// <summary>A value that is worked out when it is asked for.</summary>
public interface IValueProvider<out T>
{
    T GetValue();
}

/// <summary>An authored value, or the provider that computes it anew at every use.</summary>
public sealed class ComputableValue<T>
{
    private readonly T _serializedValue = default!;
    private readonly IValueProvider<T>? _computedValue;

    public ComputableValue(T value) => _serializedValue = value;

    public ComputableValue(IValueProvider<T> provider) => _computedValue = provider;

    public T Value => _computedValue is null ? _serializedValue : _computedValue.GetValue();

    public static implicit operator ComputableValue<T>(T value) => new(value);
}
