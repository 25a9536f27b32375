/*
 * Lets a tree make an agent jump, ask whether it stands on the ground, and change its two jump
 * heights. The jump is tried in each update until the task ends, while the height tasks write once
 * to the motor and end at once. The heights stay on the motor afterwards; nothing here puts them
 * back.
 */
namespace Vantor.Agents;

/// <summary>Jumps. If the motor can't, the task fails, or waits until it can.</summary>
public sealed class AgentJump : WalkingTask
{
    public Parameter<float> HeightMultiplier = 1;
    public bool WaitActionFinish;

    protected override void OnUpdate()
    {
        var hasJumped = Motor.Jump(HeightMultiplier.Value);
        if (hasJumped || !WaitActionFinish) End(hasJumped);
    }
}

/// <summary>Always true of a motor that knows no ground.</summary>
public sealed class AgentIsGrounded : ConditionTask<IAgent>
{
    /// <summary>
    /// False only for a motor that can tell and reports being off the ground; a null motor doesn't
    /// match the pattern either and gives true.
    /// </summary>
    protected override bool OnCheck() => Agent.Motor is not IGroundable { IsGrounded: false };
}

public sealed class SetAgentJumpHeight : ActionTask<CharacterControllerMotor>
{
    internal Parameter<float> _height = 0;

    public override string Caption => $"Set jump height to {_height}";

    protected override void OnExecute()
    {
        Agent.JumpHeight = _height.Value;
        End();
    }
}

public sealed class SetAgentMultiJumpHeight : ActionTask<CharacterControllerMotor>
{
    internal Parameter<float> _height = 0;

    public override string Caption => $"Set multijump height to {_height}";

    protected override void OnExecute()
    {
        Agent.MultiJumpHeight = _height.Value;
        End();
    }
}
