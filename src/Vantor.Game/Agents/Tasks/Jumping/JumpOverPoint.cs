namespace Vantor.Agents;

/// <summary>Within the redirect range of the point it veers to a drawn side, toward a place the run-off distance beyond.</summary>
public sealed class JumpOverPoint : JumpOverTask
{
    public float DistanceMargin = 0.5f;
    private Vector3 _targetPosition;
    private bool _redirected;

    protected override void OnExecute() => _redirected = false;

    protected override void OnUpdate()
    {
        if (!_redirected) Approach();
        Agent.MoveTowards(_targetPosition, 1);
        if (WayTo(_targetPosition).Length() < DistanceMargin) End();
    }

    private void Approach()
    {
        _targetPosition = Point.Value;
        var way = WayTo(_targetPosition);
        if (way.Length() < JumpRange.Value && Agent.IsGrounded && Agent.Jump()) StartStep(JumpInTheAir());
        _redirected = way.Length() < JumpRedirectRange.Value;
        if (_redirected) _targetPosition += Turned(way, JumpRedirectAngle.Value * RandomUtility.Invert(0.5f)) * RunOffDistance.Value;
    }
}
