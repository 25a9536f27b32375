using System.Numerics;

namespace Vantor.Engine;

/// <summary>Whether a flag is set; it can take the flag down, so that it answers yes once for each time that it was raised.</summary>
public sealed class FlagCondition(Parameter<bool> flag, bool clears) : ConditionTask
{
    public override string Caption => $"{flag}?";

    protected override bool OnCheck()
    {
        if (!flag.Value) return false;
        if (clears) flag.Value = false;
        return true;
    }
}

/// <summary>Whether a variable is there and holds something.</summary>
public sealed class PresenceCondition(Parameter<object?> variable) : ConditionTask
{
    public override string Caption => $"{variable} is set?";

    protected override bool OnCheck() => !variable.IsNull;
}

/// <summary>Yes with a probability of <paramref name="chance"/> in <paramref name="outOf"/>.</summary>
public sealed class ChanceCondition(Parameter<float> chance, float outOf) : ConditionTask
{
    public override string Caption => $"{chance} in {outOf}?";

    protected override bool OnCheck() => chance.Value >= outOf || GameRandom.Value * outOf < chance.Value;
}

public sealed class CompareCondition(Parameter<float> left, CompareMethod method, Parameter<float> right) : ConditionTask
{
    private const float Tolerance = 0.0001f;

    public override string Caption => $"{left}{method.Symbol()}{right}";

    protected override bool OnCheck() => method.Holds(left.Value, right.Value, Tolerance);
}

public sealed class EqualityCondition<T>(Parameter<T> left, Parameter<T> right) : ConditionTask
{
    public override string Caption => $"{left} == {right}";

    protected override bool OnCheck() => EqualityComparer<T>.Default.Equals(left.Value, right.Value);
}

/// <summary>Whether a transform is there and within a distance of the owner.</summary>
public sealed class DistanceCondition(Parameter<Transform?> other, Parameter<float> distance) : ConditionTask
{
    public override string Caption => $"Within {distance} of {other}?";

    protected override bool OnCheck() =>
        !other.IsNull && Vector3.Distance(Owner.Transform.Position, other.Value!.Position) <= distance.Value;
}
