/*
 * Shows an arrow along an agent's requested velocity while its actual velocity differs from it.
 * OnUpdate first turns the kept direction towards the request, then asks Disagrees whether the
 * arrow is due, and last hands the direction to the billboard. Each frame of disagreement refills
 * a timer, so the arrow outlasts the last one by _showForSeconds.
 */
using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Agents;

/// <summary>An arrow that shows where an agent wants to go while it still goes elsewhere, in levels that ask for it.</summary>
[ExecutionOrder(5)] // when the motor has moved
public sealed class AgentVelocityIndicator : Component
{
    [Authored] internal Billboard? _billboard;
    [Authored] internal SceneObject _billboardVisual = null!;
    [Authored] internal Agent? _agent;
    [Authored] internal bool _useLerp = true;
    [Authored] internal Curve _lerpCurve = Curve.Linear((0, 4), (180, 30)); // radians a second, by the degrees left to turn
    [Authored] internal float _velocityShowThreshold; // degrees
    [Authored] internal bool _checkPlayerRelativeVelocity;
    [Authored] internal bool _checkAbsoluteVelocity = true;
    [Authored] internal float _showForSeconds = 0.3f;
    private Vector3 _currentDirection = Vector3.UnitZ;
    private float _showTimer;
    private PlayerController? _player;

    protected override void OnCreated() => Enabled = SingletonParameters.Level.targetShowDirectionIndicator;

    protected override void OnUpdate()
    {
        if (!_agent.IsAlive() || !_billboard.IsAlive() || _agent.Motor.OrNone() is not { } motor) return;

        var desired = motor.DesiredVelocity;
        // The default curve turns faster the more is left: at 90 degrees it gives 17 radians a
        // second, about 0.28 in a frame of 1/60 second.
        var turn = _lerpCurve.Evaluate(Maths.Angle(desired, _currentDirection)) * Time.Delta;
        _currentDirection = _useLerp ? Maths.RotateTowards(_currentDirection, desired, turn, 0) : desired;

        if (Disagrees(motor))
        {
            _showTimer = _showForSeconds;
            // A hidden arrow starts right on the request, instead of sweeping in from wherever the
            // turning had got to.
            if (!_billboardVisual.ActiveSelf) _currentDirection = desired;
            _billboardVisual.SetActive(true);
        }
        else
        {
            _showTimer -= Time.Delta;
            if (_showTimer <= 0) _billboardVisual.SetActive(false);
        }
        _billboard.LookDirection = _currentDirection;
    }

    private bool Disagrees(AgentMotor motor)
    {
        if (_checkAbsoluteVelocity && Maths.Angle(motor.DesiredVelocity, motor.CurrentVelocity) > _velocityShowThreshold) return true;
        if (!_checkPlayerRelativeVelocity) return false;
        // Looked up only when needed, and again once the kept player is gone; without a player
        // this test reports no disagreement.
        if (!_player.IsAlive()) _player = Scenes.Find<PlayerController>();
        return _player.IsAlive() && AgentMotionDetector.AgreementSeenFrom(_player.Transform.Position, motor) < 0;
    }
}
