/*
 * Takes a walking agent to a point, over it and away, as a machine of three states that `OnUpdate`
 * polls each frame. `TakeOff` starts a jump routine that runs beside the steering in `Fly`; the
 * flight ends when that routine is done or the redirected target is reached. `Enter` makes each
 * change of state and records where it happened, and both the redirect and the retreat measure
 * from that position.
 */
using Vantor.Core.Runtime.Utilities;

namespace Vantor.Agents;

/// <summary>
/// Weaves toward the point, jumps for a drawn spot within the redirect range of it, veers by the redirect angle, and weaves away
/// for the run-off distance.
/// </summary>
public sealed class JumpOverPointRefactored : JumpOverTask
{
    /// <summary>So far ahead that the agent lands before it gets there.</summary>
    private const float FarAhead = 100;

    public Parameter<float> DistanceMargin = 0.5f;

    /// <summary>Without one it runs straight.</summary>
    public Parameter<AlternatorConfiguration?> LeftRightAlternatorConfiguration = new();

    private State _state;
    private Vector3 _targetPosition, _startingPosition;
    private bool _redirected;
    private Step? _jumpRoutine;
    private Alternator? _leftRightAlternator;

    public enum State { Approach, JumpOver, Retreat }

    protected override void OnExecute()
    {
        // A new alternator for each run, so a changed configuration counts from the next start.
        _leftRightAlternator = LeftRightAlternatorConfiguration.Value is { } pattern ? new Alternator(pattern.Data) : null;
        Enter(State.Approach);
    }

    protected override void OnUpdate()
    {
        var toPoint = WayTo(Point.Value);
        switch (_state)
        {
            case State.Approach:
                Weave(toPoint);
                if (toPoint.Length() <= JumpRange.Value) TakeOff();
                break;
            case State.JumpOver:
                Fly();
                break;
            case State.Retreat:
                Weave(-toPoint);
                // Measured from where the retreat began, not from the point.
                if (WayTo(_startingPosition).Length() >= RunOffDistance.Value) End();
                break;
        }
    }

    protected override void OnDrawGizmosSelected()
    {
        GizmosX.DrawWireCircle(Point.Value, JumpRange.Value);
        GizmosX.DrawWireCircle(Point.Value, JumpRedirectRange.Value);
        // The colour lasts to the end of the method and so applies to the sphere only; the circles
        // are already drawn.
        using var _ = new ExtendedGizmos.DrawingScope(_state == State.JumpOver && _redirected ? Color.Red : Color.Green);
        Gizmos.DrawWireSphere(_state == State.JumpOver ? _targetPosition : Point.Value, 1);
    }

    private void Enter(State state)
    {
        (_state, _startingPosition) = (state, Agent.Transform.Position);
        Log.Info(state.ToString());
    }

    private void Weave(Vector3 way)
    {
        var ahead = Maths.Normalize(way);
        // The sign reduces the wave to full left or right, so the agent runs at 45° to the
        // straight way, or straight on at 0.
        var side = _leftRightAlternator is null ? 0 : Maths.Sign(_leftRightAlternator.Run(Time.Delta));
        Agent.Move(Maths.Normalize(ahead + Vector3.Cross(ahead, Vector3.UnitY) * side), true, 1);
    }

    private void TakeOff()
    {
        Enter(State.JumpOver);
        var spot = GameRandom.InsideUnitCircle * JumpRedirectRange.Value;
        (_targetPosition, _redirected) = (Point.Value + new Vector3(spot.X, 0, spot.Y), false);
        _jumpRoutine = StartStep(JumpUntilLanded());
    }

    private void Fly()
    {
        var hasArrived = WayTo(_targetPosition).Length() < DistanceMargin.Value;
        // Has to be settled before the block below sets `_redirected`; otherwise the arrival that
        // causes the redirect would also end the flight in the same frame.
        var isOver = (hasArrived && _redirected) || _jumpRoutine!.IsDone;
        if (hasArrived && !_redirected)
        {
            // `_startingPosition` is the take-off position here, so the turn is relative to the
            // line from there to the point.
            _targetPosition = Agent.Transform.Position + Turned(Point.Value - _startingPosition, JumpRedirectAngle.Value) * FarAhead;
            _redirected = true;
        }
        Agent.MoveTowards(_targetPosition, 1);
        if (isOver) Enter(State.Retreat);
    }

    private IEnumerator<Wait> JumpUntilLanded()
    {
        while (!Agent.Jump()) yield return Wait.Frame;
        // This can end with the agent still in the air, once its further jumps are used up or if
        // there are none, hence the wait for the ground after it.
        yield return Wait.For(JumpInTheAir());
        while (!Agent.IsGrounded) yield return Wait.Frame;
    }
}
