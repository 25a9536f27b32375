namespace Vantor.Agents;

/// <summary>Carries the agent to a point along a straight line, whatever is in the way.</summary>
public sealed class AgentBlink : ActionTask<AgentMotor>
{
    private const float Arrived = 0.1f;

    public Parameter<Vector3> TargetPosition = new();
    public Parameter<float> Speed = 0;
    public Parameter<Curve> Curve = Engine.Curve.Constant(1);

    /// <summary>On, the curve gives the share of the way by the share of the time; off, a factor of the speed by the distance left.</summary>
    public Parameter<bool> IsPositionCurve = false;

    private Body? _rigidBody;
    private Vector3 _startingPosition, _endPosition;
    private float _duration;

    protected override string? OnInit()
    {
        _rigidBody = Agent.Get<Body>();
        return null;
    }

    protected override void OnExecute()
    {
        (_startingPosition, _endPosition) = (Agent.Transform.Position, TargetPosition.Value);
        _duration = Vector3.Distance(_startingPosition, _endPosition) / Speed.Value;
    }

    protected override void OnUpdate()
    {
        if (IsPositionCurve.Value) FollowTime();
        else FollowDistance();
    }

    private void FollowTime()
    {
        var share = _duration > 0 ? Maths.Clamp01(Elapsed / _duration) : 1;
        Place(Vector3.Lerp(_startingPosition, _endPosition, Curve.Value.Evaluate(share)));
        if (share >= 1) End();
    }

    private void FollowDistance()
    {
        var (from, goal) = (Agent.Transform.Position, TargetPosition.Value);
        var to = Maths.MoveTowards(from, goal, Speed.Value * Curve.Value.Evaluate(Vector3.Distance(from, goal)) * Time.Delta);
        Place(to);
        if (Vector3.Distance(to, goal) < Arrived) End();
    }

    private void Place(Vector3 position)
    {
        if (_rigidBody.IsAlive()) _rigidBody.MoveTo(position);
        else Agent.Transform.Position = position;
    }
}
