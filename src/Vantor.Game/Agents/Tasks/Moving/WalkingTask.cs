namespace Vantor.Agents;

/// <summary>A task for agents that walk with a <see cref="CharacterControllerMotor"/>.</summary>
public abstract class WalkingTask : ActionTask<IAgent>
{
    protected CharacterControllerMotor Motor => (CharacterControllerMotor)Agent.Motor!;

    protected override string? OnInit() => Agent.Motor is CharacterControllerMotor ? null : $"it needs a {nameof(CharacterControllerMotor)}";
}
