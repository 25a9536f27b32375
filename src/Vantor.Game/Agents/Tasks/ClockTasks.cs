/*
 * Copies one of three engine clocks into a variable, and checks a number against such a clock.
 * Both tasks go through the same `Read`, so a stored time and the clock it is later compared with
 * have been narrowed to float in the same way.
 */
namespace Vantor.Agents;

public enum ClockKind { ScaledTime, UnscaledTime, FixedTime }

public sealed class GetCurrentTime : ActionTask
{
    public Parameter<ClockKind> type = ClockKind.ScaledTime;
    public Parameter<float> floatVariable = 0;

    public override string Caption => $"Set {floatVariable} to {type}";

    /// <summary>As a variable holds it, so that a time just stored compares as equal.</summary>
    internal static float Read(ClockKind clock) => (float)(clock switch
    {
        ClockKind.ScaledTime => Time.Now,
        ClockKind.UnscaledTime => Time.UnscaledNow,
        ClockKind.FixedTime => Time.FixedNow,
        _ => throw new ArgumentOutOfRangeException(nameof(clock)),
    });

    protected override void OnExecute()
    {
        floatVariable.Value = Read(type.Value);
        End();
    }
}

/// <summary>Compares a number, on the left, with a clock.</summary>
public sealed class CompareTime : ConditionTask
{
    public Parameter<float> valueA = 0;
    public CompareMethod checkType;
    public Parameter<ClockKind> timeValue = ClockKind.ScaledTime;
    public float differenceThreshold = 0.05f;

    public override string Caption => $"{valueA}{checkType.Symbol()}{timeValue}";

    /// <summary>
    /// The number is the left operand: with a stored deadline of 12 and a greater-than comparison,
    /// the check holds while the clock reads 10 and no longer once it is well past 12.
    /// </summary>
    protected override bool OnCheck() => checkType.Holds(valueA.Value, GetCurrentTime.Read(timeValue.Value), differenceThreshold);
}
