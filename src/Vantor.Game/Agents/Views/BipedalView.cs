using Vantor.Utilities;

namespace Vantor.Agents;

/// <summary>A rigged person: it tells its animator what the motor does, and is as tall as the motor stands.</summary>
[ExecutionOrder(7)] // when the motor has moved
public class BipedalView : AgentView
{
    private const float ModelHeight = 1.8f;

    /// <summary>Metres a second at which the animations run at their own pace.</summary>
    private const float AnimatedSpeed = 2.5f;

    [Authored] internal Transform? aimOrigin;
    [Authored] internal float _animationDampTime;
    [Authored] internal Transform _hipsScaleTransform = null!;
    [Authored] internal CharacterControllerMotor _motor = null!;

    public Transform? AimOrigin => aimOrigin;

    protected Animator Rig => _animator.OrNone() ?? throw new InvalidOperationException($"{this} needs an animator.");

    public override void Init()
    {
    }

    public override void SetVisibility(bool visible) => EnableRenderersAndColliders(visible);

    public override float LookAt(Vector3 position, float speed)
    {
        ExtendedDebug.DrawArrow(position, Vector3.UnitY, Color.Magenta);
        return TurnToward(Owner.AgentTransform, (position - Owner.AgentTransform.Position).Flattened(), speed);
    }

    public void UpdateMeshScale() => _hipsScaleTransform.LocalScale = new Vector3(_motor.StandingHeight / ModelHeight);

    protected override void OnStarted()
    {
        _motor.OnJump.Add(() => Rig.SetTrigger("Jump"));
        Rig.SetFloat("MovementSpeed", 1);
        UpdateMeshScale();
    }

    protected override void OnUpdate()
    {
        var way = _motor.Speed == 0 ? Vector3.Zero : Maths.Normalize(_motor.Transform.InverseTransformDirection(_motor.CurrentVelocity) / _motor.Speed);
        Rig.SetBool("InAir", !_motor.IsGrounded);
        Rig.SetBool("Crouching", _motor.IsCrouched);
        Rig.SetFloat("MovementSpeed", _motor.CurrentSpeed / AnimatedSpeed);
        Rig.SetFloat("Horizontal", way.X, _animationDampTime, Time.Delta);
        Rig.SetFloat("Vertical", way.Z, _animationDampTime, Time.Delta);
    }
}
