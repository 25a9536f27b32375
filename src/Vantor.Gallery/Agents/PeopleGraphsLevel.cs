using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>The people of the lessons, one behind the other: circling, strafing in a lane, on the bridge's graph, and running for a flick.</summary>
internal sealed class PeopleGraphsLevel : AgentsLevel
{
    private const float Head = PersonTemplates.Height;

    public override string Name => "Gallery agents";

    /// <summary>Uses every kind of move.</summary>
    public static SingletonParameters.TargetInfo Lively() => new()
    {
        targetMoveSpeed = 4.5f, targetGroundAcceleration = 14, repeatMovementLimit = 2, jumpEnabled = true, targetCrouchEnabled = true,
        targetUseRun = true, targetMaxRunTime = 3,
        targetUseShortStrafe = true, targetMaxShortStrafeDistance = 3, targetMaxShortStrafeTime = 3,
        targetUseADSpam = true, targetMinADSpamDistance = 0.5f, targetMaxADSpamDistance = 1, targetMaxADSpamTime = 2, targetADSpamWeight = 1,
        targetLimitDistanceStrafeRadius = true, targetForwardBias = 0, targetPrimaryDirectionPercentage = 100,
    };

    protected override void AddPlaceAndAgents(SceneBuilder scene)
    {
        RangeHall.Add(scene);
        Show(scene, "Circle", PersonTemplates.Strafing.Value, new(0, Head, 9), static person =>
        {
            person.Init(Lively());
            person.InitRadiusParameters(Lively(), person.Transform.Position, Player, 7.5f, 10.5f);
            person.Reset();
        });
        Show(scene, "Lane", PersonTemplates.Strafing.Value, new(-2, Head, 13), static person =>
        {
            person.Init(Lively());
            person.Reset();
        });
        Show(scene, "Bridge", PersonTemplates.Strafing.Value, new(2, Head, 15.5f), static person =>
        {
            person.BehaviourTreeOwner.Graph = PersonGraphs.Bridge;
            person.Init(new SingletonParameters.TargetInfo());
            person.SetBlackboardValue("WallDistance", 3f);
            person.Reset();
        });
        Show(scene, "Flick", PersonTemplates.Flicking.Value, new(-5.5f, Head, 19), static person =>
        {
            person.Init(Lively());
            person.SetBlackboardValue("Main Run Direction", Vector3.UnitX);
            person.SetBlackboardValue("Secondary Run Direction", -Vector3.UnitX);
            person.Reset();
        })._lifeTime = 2.5f;
    }
}
