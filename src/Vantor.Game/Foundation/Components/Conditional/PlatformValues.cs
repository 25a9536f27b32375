/*
 * Supplies values that are looked up by build platform or held as constants, behind one read-only
 * property type. The platform-dependent properties pass each read on to a PlatformSpecificValue,
 * and ReadOnlyIntReference chooses between its own number and such a property.
 */
namespace Vantor.Foundation;

/// <summary>A value that may differ from one build platform to the next.</summary>
public class PlatformSpecificValue<T> : IValueProvider<T>
{
    internal T _default = default!;
    internal PlatformOverride[] _platformOverrides = [];

    public T GetValue()
    {
        // The first entry for the platform wins, so a later duplicate has no effect. With a
        // default of 5 and one override of 8, the override's platform reads 8 and others read 5.
        foreach (var entry in _platformOverrides)
        {
            if (entry.Platform == App.BuildPlatform)
                return entry.Override;
        }

        return _default;
    }

    public readonly record struct PlatformOverride(T Override, BuildPlatform Platform);
}

public sealed class PlatformSpecificBool : PlatformSpecificValue<bool>;

public sealed class PlatformSpecificInt : PlatformSpecificValue<int>;

public sealed class PlatformSpecificFloat : PlatformSpecificValue<float>;

/// <summary>A value as a shared asset that nobody writes.</summary>
public abstract class ReadOnlyProperty<T> : IAsset
{
    public abstract T Value { get; }
}

public abstract class ReadOnlyBoolProperty : ReadOnlyProperty<bool>;

public abstract class ReadOnlyIntProperty : ReadOnlyProperty<int>;

public sealed class IntConstant : ReadOnlyIntProperty
{
    internal int _value;

    public override int Value => _value;
}

public sealed class PlatformDependentIntProperty : ReadOnlyIntProperty
{
    internal PlatformSpecificValue<int> _value = new PlatformSpecificInt();

    public override int Value => _value.GetValue();
}

public sealed class PlatformDependentBoolProperty : ReadOnlyBoolProperty
{
    internal PlatformSpecificValue<bool> _value = new PlatformSpecificBool();

    public override bool Value => _value.GetValue();
}

/// <summary>An authored whole number: a constant of its own, or a shared property.</summary>
public sealed class ReadOnlyIntReference
{
    public bool UseConstant = true;
    internal int _constantValue;
    internal ReadOnlyIntProperty? property;

    public int ConstantValue => _constantValue;
    /// <summary>
    /// The property must be set once UseConstant is false, or reading Value throws. While
    /// UseConstant is true the property is not touched and may stay null.
    /// </summary>
    public int Value => UseConstant ? _constantValue : property!.Value;

    /// <summary>
    /// Reads Value at the moment of conversion; the resulting int does not follow later changes.
    /// </summary>
    public static implicit operator int(ReadOnlyIntReference reference) => reference.Value;
}
