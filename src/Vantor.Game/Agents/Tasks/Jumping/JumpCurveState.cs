/*
 * Describes a jump curve with its shortest and longest active time, picks one such state at random
 * by weight, and copies a state's values into parameters. Both time limits are copied as they
 * stand; no duration is drawn from them here.
 */
namespace Vantor.Agents;

/// <summary>A curve, and for how long it is followed; one of several that a graph draws from.</summary>
public sealed class JumpCurveState : WeightedBlackboardState
{
    [Authored] internal float _minimumActiveTime, _maximumActiveTime;
    /// <summary>
    /// Flat by default: the value is 1 at both ends.
    /// </summary>
    [Authored] internal Curve _curve = Curve.Linear((0, 1), (1, 1));

    public float MinimumActiveTime => _minimumActiveTime;
    public float MaximumActiveTime => _maximumActiveTime;
    public Curve Curve => _curve;
}

public sealed class PickRandomJumpCurveState : PickRandomWeightedListElement<JumpCurveState>;

public sealed class CopyJumpCurveStateToBlackboard : CopyStateToBlackboard<JumpCurveState>
{
    internal Parameter<float> _minimumActiveTime = 0, _maximumActiveTime = 0;
    internal Parameter<Curve> _curve = new();

    protected override void ApplyState(JumpCurveState state) =>
        (_minimumActiveTime.Value, _maximumActiveTime.Value, _curve.Value) = (state.MinimumActiveTime, state.MaximumActiveTime, state.Curve);
}
