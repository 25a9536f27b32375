/*
 * Holds named values whose type is fixed when they are made, and lets callers read and write them
 * as other, related types. The abstract base serves code that doesn't know the type;
 * BlackboardVariable<T> keeps the value and sends both TryRead and Write through TryConvert, which
 * holds the conversion rules for both directions. Holding picks the type for a new variable.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>
/// A named value of one type. Whole and real numbers stand in for each other, an object reads as its transform,
/// and either as its position.
/// </summary>
public abstract class BlackboardVariable(string name)
{
    public string Name { get; } = name;
    public abstract Type Type { get; }

    /// <summary>It holds no reference, or one to something destroyed.</summary>
    public abstract bool IsNull { get; }

    /// <summary>The value for tools and tables, which don't know its type. Numbers are boxed.</summary>
    public abstract object? Boxed { get; }

    public abstract bool TryRead<T>(out T value);

    /// <summary>A value that can't be converted is logged, and changes nothing.</summary>
    public abstract void Write<T>(T value);

    public override string ToString() => $"{Name} = {Boxed}";

    /// <summary>
    /// A value passed as object gets a variable of its runtime type: 5 makes a
    /// BlackboardVariable&lt;int&gt;, not one of object. A null tells no type, so that variable
    /// stays one of object.
    /// </summary>
    internal static BlackboardVariable Holding<T>(string name, T value)
    {
        if (typeof(T) != typeof(object) || value is null) return new BlackboardVariable<T>(name, value);
        var type = typeof(BlackboardVariable<>).MakeGenericType(value.GetType());
        return (BlackboardVariable)Activator.CreateInstance(type, name, value)!;
    }

    private protected static bool TryConvert<TFrom, TTo>(TFrom from, out TTo to)
    {
        if (typeof(TFrom) == typeof(TTo)) return Reinterpret(from, out to);
        if (typeof(TFrom) == typeof(int) && typeof(TTo) == typeof(float)) return Reinterpret((float)Unsafe.As<TFrom, int>(ref from), out to);
        // MathF.Round takes halves to the even number, so 2.5 becomes 2 and 3.5 becomes 4.
        if (typeof(TFrom) == typeof(float) && typeof(TTo) == typeof(int))
            return Reinterpret((int)MathF.Round(Unsafe.As<TFrom, float>(ref from)), out to);
        to = default!;
        // Numbers were dealt with above; other pairs of different value types, such as bool and
        // int, don't convert.
        if (typeof(TFrom).IsValueType && typeof(TTo).IsValueType) return false;
        switch (from)
        {
            case TTo same:
                to = same;
                return true;
            // A null fits any reference type. A null transform or scene object also reads as a
            // Vector3, with success and the zero vector, so a caller that must tell this from a
            // real position should look at IsNull.
            case null:
                return !typeof(TTo).IsValueType
                    || (typeof(TTo) == typeof(Vector3) && (typeof(TFrom) == typeof(Transform) || typeof(TFrom) == typeof(SceneObject)));
            case Transform transform when typeof(TTo) == typeof(Vector3):
                return Reinterpret(transform.Position, out to);
            // The second call has Transform as its source type: a Transform target then matches at
            // the first test, and a Vector3 target goes on to the position.
            case SceneObject item when typeof(TTo) == typeof(Transform) || typeof(TTo) == typeof(Vector3):
                return TryConvert(item.Transform, out to);
            case int whole:
                return TryConvert(whole, out to);
            case float real:
                return TryConvert(real, out to);
            default:
                return false;
        }
    }

    /// <summary>
    /// Nothing is checked here: the caller must have made sure that both types are really the same,
    /// or the memory would be read as something it isn't. It spares numbers the boxing that a cast
    /// through object would cost.
    /// </summary>
    private static bool Reinterpret<TFrom, TTo>(TFrom from, out TTo to)
    {
        to = Unsafe.As<TFrom, TTo>(ref from);
        return true;
    }
}

public sealed class BlackboardVariable<T>(string name, T value) : BlackboardVariable(name)
{
    public T Value { get; set; } = value;
    public override Type Type => typeof(T);
    public override bool IsNull => IsNothing(Value);
    public override object? Boxed => Value;

    public override bool TryRead<TValue>(out TValue read) => TryConvert(Value, out read);

    public override void Write<TValue>(TValue written)
    {
        if (TryConvert(written, out T converted)) Value = converted;
        else Log.Error($"The variable \"{Name}\" holds {typeof(T).Name} and can't take {written?.GetType().Name ?? "null"}.");
    }

    /// <summary>
    /// A destroyed engine object is still a non-null reference, so each kind is asked whether it is
    /// destroyed, a transform through its object. Value types are never nothing, not even at zero.
    /// </summary>
    internal static bool IsNothing(T held) => !typeof(T).IsValueType
        && held is null or Component { IsDestroyed: true } or SceneObject { IsDestroyed: true } or Transform { Object.IsDestroyed: true };
}
