using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>The people of the lessons, one behind the other: circling, strafing in a lane, on the bridge's graph, and running for a flick.</summary>
internal sealed class PeopleGraphsLevel : ShootingLevel
{
    private const float Head = PersonTemplates.Height + 0.02f;

    private static readonly Asset<TrackingHumanoid> _circling = Person("Circling person", PersonGraphs.Strafe);
    private static readonly Asset<TrackingHumanoid> _onBridge = Person("Bridge person", PersonGraphs.Bridge);

    public override string Name => "Gallery agents";

    /// <summary>Uses every kind of move.</summary>
    private static SingletonParameters.TargetInfo Lively() => new()
    {
        targetMoveSpeed = 4.5f, targetGroundAcceleration = 14, repeatMovementLimit = 2, jumpEnabled = true, targetCrouchEnabled = true,
        targetUseRun = true, targetMaxRunTime = 3,
        targetUseShortStrafe = true, targetMaxShortStrafeDistance = 3, targetMaxShortStrafeTime = 3,
        targetUseADSpam = true, targetMinADSpamDistance = 0.5f, targetMaxADSpamDistance = 1, targetMaxADSpamTime = 2, targetADSpamWeight = 1,
        targetLimitDistanceStrafeRadius = true, targetForwardBias = 0, targetPrimaryDirectionPercentage = 100,
    };

    protected override void Build(SceneBuilder scene)
    {
        AddShooter(scene, Vector3.UnitZ);
        RangeHall.Add(scene);
        AddAgent(scene, _circling.Value, new(0, Head, 9), Lively())._instruct = static board => board.SetRadius(Lively(), new(0, Head, 9), Player, 8.5f, 10.5f);
        AddAgent(scene, PersonTemplates.Strafing.Value, new(-2, Head, 13), Lively());
        AddAgent(scene, _onBridge.Value, new(2, Head, 15.5f), new())._instruct = static board => board.Set("WallDistance", 3f);
        AddAgent(scene, PersonTemplates.Flicking.Value, new(-5.5f, Head, 19), Lively())._lifeTime = 2.5f;
    }

    /// <summary>A template, and so a pool, for one place alone.</summary>
    public static Asset<TrackingHumanoid> Person(string name, BehaviourGraph graph) =>
        PersonTemplates.Make<TrackingHumanoid>(name, graph, static (person, figure) => person.AddHealthBarAndGhost(figure));
}
