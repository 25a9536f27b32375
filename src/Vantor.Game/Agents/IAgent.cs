namespace Vantor.Agents;

/// <summary>An opponent as tasks, motors, views and activation conditions see it, whichever generation it is of.</summary>
public interface IAgent
{
    AgentView? View { get; }

    /// <summary>None for agents that their tree moves directly, as those on a wall.</summary>
    AgentMotor? Motor { get; }

    /// <summary>What tasks move and turn.</summary>
    Transform AgentTransform { get; }

    GraphOwner BehaviourTreeOwner { get; }
}
