/*
 * Holds decides a numeric comparison and Symbol spells it, so that CompareCondition's answer and
 * caption follow from one value.
 */
namespace Vantor.Engine;

/// <summary>
/// A new value needs an arm in both switches, which throw without it.
/// </summary>
public enum CompareMethod { EqualTo, GreaterThan, LessThan, GreaterOrEqualTo, LessOrEqualTo }

/// <summary>
/// The tolerance widens EqualTo alone: at 0.0001, 1 and 1.00005 count as equal, yet LessThan holds
/// too.
/// </summary>
public static class CompareMethods
{
    /// <param name="tolerance">How far apart two numbers may be for <see cref="CompareMethod.EqualTo"/>.</param>
    public static bool Holds(this CompareMethod method, double left, double right, double tolerance) => method switch
    {
        CompareMethod.EqualTo => Math.Abs(left - right) <= tolerance,
        CompareMethod.GreaterThan => left > right,
        CompareMethod.LessThan => left < right,
        CompareMethod.GreaterOrEqualTo => left >= right,
        CompareMethod.LessOrEqualTo => left <= right,
        _ => throw new ArgumentOutOfRangeException(nameof(method)),
    };

    public static string Symbol(this CompareMethod method) => method switch
    {
        CompareMethod.EqualTo => " == ",
        CompareMethod.GreaterThan => " > ",
        CompareMethod.LessThan => " < ",
        CompareMethod.GreaterOrEqualTo => " >= ",
        CompareMethod.LessOrEqualTo => " <= ",
        _ => throw new ArgumentOutOfRangeException(nameof(method)),
    };
}
