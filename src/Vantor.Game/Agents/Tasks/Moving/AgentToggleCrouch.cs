/*
 * Makes the motor crouch or stand up, asking for the state chosen at the start until the motor
 * reports it, or just once without `EnforceSuccess`.
 */
namespace Vantor.Agents;

public sealed class AgentToggleCrouch : WalkingTask
{
    public AgentCrouchMode CrouchMode = AgentCrouchMode.SET;
    public Parameter<bool> Crouch = false;

    /// <summary>Keeps trying while the motor refuses, as it does in the air.</summary>
    public Parameter<bool> EnforceSuccess = false;
    private bool _desiredState;

    public enum AgentCrouchMode { TOGGLE, SET }

    /// <summary>
    /// Chosen once, so that a toggle keeps its goal while it retries.
    /// </summary>
    protected override void OnExecute() => _desiredState = CrouchMode == AgentCrouchMode.SET ? Crouch.Value : !Motor.IsCrouched;

    protected override void OnUpdate()
    {
        Motor.SetCrouch(_desiredState);
        if (Motor.IsCrouched == _desiredState || !EnforceSuccess.Value) End();
    }
}
