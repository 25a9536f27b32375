using System.Numerics;
using Vantor.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Content.Agents;

/// <summary>The opponents that fight back.</summary>
internal static class CombatGraphs
{
    private const float ArmsReach = 2.5f;

    /// <summary>
    /// Walks to "PlayerTransform", or without one to "TowerTransform". Within reach it faces the player and strikes; a blow once begun
    /// takes its "AttackTime".
    /// </summary>
    public static BehaviourGraph Zombie { get; } = new("Zombie", v => Forever(Selector(
        Sequence(IsNear(v["PlayerTransform"], ArmsReach), Alongside(
            new RunAgentBehaviour { timeout = v["AttackTime"].Or(1.2f) },
            Forever(new AgentLookAt { Target = v["PlayerTransform"], Speed = 6 }))),
        Sequence(IsSet(v["PlayerTransform"]), new MoveAgentTowards { target = v["PlayerTransform"] }),
        Sequence(IsSet(v["TowerTransform"]), new MoveAgentTowards { target = v["TowerTransform"], stopDistance = ArmsReach }))));

    /// <summary>
    /// May crouch, then follows what it sees of the player and fires after each reaction time. While the player is hidden it holds
    /// its fire, and the encounter's clocks stand still.
    /// </summary>
    public static BehaviourGraph Defender { get; } = new("Defender", v => Sequence(
        new FindLineOfFire { Origin = v["AimOrigin"], Target = v["PlayerOutline"] },
        Set<float>(v["Slowness"], v["InitialReactionTimeMultiplier"].Or(1f)),
        Try(Chance(v["CrouchChance"]), new AgentToggleCrouch { Crouch = true, EnforceSuccess = true }),
        Forever(Selector(
            ReactiveSequence(
                IsSet(v["PlayerOutline"]),
                new CheckRaycastRectangle
                {
                    Origin = v["AimOrigin"], Target = v["PlayerOutline"], AverageHitPosition = v["AimPoint"], EnvironmentLayerMask = GameLayers.SolidMask,
                },
                Not(IsEqual(v["AimPoint"], Vector3.Zero)),
                Set(v["EncounterPaused"], false),
                new AgentLookAt { _TargetType = AgentLookAt.TargetType.VECTOR, Position = v["AimPoint"], Speed = 12 },
                Forever(Sequence(
                    Delay(v["MinReactionTime"], v["MaxReactionTime"], factor: v["Slowness"]),
                    new FireWeapon(),
                    Set(v["Slowness"], 1f)))),
            Set(v["EncounterPaused"], true)))));
}
