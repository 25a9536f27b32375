/*
 * Supplies the scene and the agents for the task tests. The constructor starts a seeded run with a
 * fixed frame time and lays the floor; Walker and Flyer then equip an agent through Add, which
 * gives it a blackboard and one behaviour tree. Tests advance time with the inherited frame
 * methods or Track, and read the outcome through the Puppet's properties.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Agents.Tests;

/// <summary>A floor, a centre at the origin, and bare agents that run one tree each.</summary>
internal sealed class TaskYard : TestRun
{
    public const int Walls = 1 << GameLayers.Scenery;

    public TaskYard(int framesPerSecond = 60) : base(new RunOptions { Seed = 7, FixedFrameTime = 1f / framesPerSecond })
    {
        // The floor's top is at y = 0. It moves to its own layer because the Walls mask would
        // otherwise count it as an obstacle.
        Wall(new(0, -0.5f, 0), new(200, 1, 200)).Layer = GameLayers.Floor;
        Center = new SceneObject("Centre").Transform;
    }

    public Transform Center { get; }

    public SceneObject Wall(Vector3 center, Vector3 size)
    {
        var wall = new SceneObject("Wall") { Layer = GameLayers.Scenery };
        wall.Transform.Position = center;
        wall.Add<BoxCollider>(box => box.Size = size);
        return wall;
    }

    /// <summary>
    /// Components are put on a template and the agent is a copy of it, so a test has to reach them
    /// through the returned Puppet.
    /// </summary>
    public Puppet Add(Vector3 place, Func<VariableTable, TreeNode> tree, Action<SceneObject>? equip = null) => Template.Make<Puppet>("Agent", (item, _) =>
    {
        item.Add<Blackboard>();
        item.Add<GraphOwner>().Graph = new BehaviourGraph("Test", tree);
        equip?.Invoke(item);
    }).Copy(place, Quaternion.Identity);

    /// <summary>Runs at 5 m/s and takes about a second to get there.</summary>
    public Puppet Walker(Vector3 place, Func<VariableTable, TreeNode> tree) => Add(place, tree, item => item.Add<CharacterControllerMotor>(motor =>
    {
        // The centre is at half the height, which puts the feet at y = 0 when the agent is placed
        // on the floor.
        motor._controller = item.Add<Walker>(body => (body.Center, body.Height, body.Radius) = (new(0, 0.925f, 0), 1.85f, 0.32f));
        (motor.Speed, motor.Acceleration, motor.Gravity, motor._groundMask) = (5, 6, 9.81f, 1 << GameLayers.Floor);
        (motor.UseAcceleration, motor.AllowAirstrafing) = (true, true);
    }));

    public Puppet Flyer(Vector3 place, Func<VariableTable, TreeNode> tree) => Add(place, tree, item => item.Add<FreeFlyMotor>(motor =>
        (motor.Speed, motor.Acceleration, motor._physicsCaster) = (5, 12, item.Add<SphereCaster>(caster => caster._radius = 0.5f))));

    /// <summary>Where it is after each frame.</summary>
    public List<Vector3> Track(Puppet agent, double seconds)
    {
        var places = new List<Vector3>();
        // The position is added after Frame, so the starting place is not in the list. Taking
        // 0.001 s off the end keeps rounding in the summed time from adding an extra frame.
        for (var end = Time.Now + seconds - 0.001; Time.Now < end; places.Add(agent.Transform.Position)) Frame();
        return places;
    }
}

internal sealed class Puppet : Component, IAgent
{
    public AgentView? View => Get<AgentView>();
    public AgentMotor? Motor => Get<AgentMotor>();
    public Transform AgentTransform => Transform;
    public GraphOwner BehaviourTreeOwner => Get<GraphOwner>()!;
    public Blackboard Board => Get<Blackboard>()!;
    /// <summary>
    /// Null for an agent without this motor, such as a Flyer.
    /// </summary>
    public CharacterControllerMotor Legs => Get<CharacterControllerMotor>()!;
    public bool HasEnded => BehaviourTreeOwner.Result != NodeStatus.Resting;
}
