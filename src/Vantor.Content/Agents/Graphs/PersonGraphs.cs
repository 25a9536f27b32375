using System.Numerics;
using Vantor.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Content.Agents;

/// <summary>How the people move that are there to be aimed at. Their <c>Init</c> writes the variables from the target's record.</summary>
internal static class PersonGraphs
{
    /// <summary>Not the unseen edges of a ring: it is so narrow that its runners would see one wherever they look.</summary>
    private const int Walls = 1 << Layers.Default | 1 << GameLayers.Scenery;
    private const int WallsAndEdges = Walls | 1 << GameLayers.TargetBlocker;

    /// <summary>Two that met on a ring would push against each other, and never finish their runs.</summary>
    private const int WallsAndPeople = Walls | 1 << GameLayers.TargetController;
    private const float Endless = 10_000;

    /// <summary>Strafes round "Player", or along the world's x where there is none.</summary>
    public static BehaviourGraph Strafe { get; } = new("Strafe", v => Alongside(
        Forever(DrawMove(v, move => Selector(
            While(IsSet(v["Player"]), RoundThePlayer(v, move)),
            AlongX(v, move)))),
        Jumps(v),
        Crouches(v)));

    /// <summary>Runs in "Main Run Direction" or, by chance, in "Secondary Run Direction", with its face to "Player".</summary>
    public static BehaviourGraph FlickRun { get; } = new("Flick run", v => Alongside(
        Forever(Sequence(
            Draw(v["MoveTime"], v["MinRunTime"], v["MaxRunTime"]),
            Choice(
                Option(v["MainRunDirectionChance"], RunToward(v, v["Main Run Direction"])),
                Option(v["SecondaryRunDirectionChance"], RunToward(v, v["Secondary Run Direction"]))))),
        Sequence(UntilSuccess(IsSet(v["Player"])), Forever(new AgentLookAt { Target = v["Player"], Speed = 20 })),
        Jumps(v),
        Crouches(v)));

    /// <summary>Strafes along the world's x, "WallDistance" short of the walls; turns on "PrimaryDirectionSwitch", and reports each move's end.</summary>
    public static BehaviourGraph Bridge { get; } = new("Bridge", v => Alongside(
        Forever(Sequence(
            DrawMove(v, move => AlongX(v, move)),
            new SendBusEvent<int> { eventName = EventNames.ON_AI_STATE_END })),
        Jumps(v),
        Crouches(v)));

    /// <summary>One of the kinds of move that are in use, drawn by weight, for a drawn time.</summary>
    private static TreeNode DrawMove(VariableTable v, Func<Move, TreeNode> strafe)
    {
        return Choice(v["RepeatMovementLimit"],
            Timed(new Move("Run", Endless, Endless, v["RunSpeedMultiplier"], EndsAtReversal: false)),
            Timed(ToAndFro("LongStrafe")),
            Timed(ToAndFro("ShortStrafe")),
            Timed(ToAndFro("ADSpam")));

        Move ToAndFro(string kind) => new(kind, v[$"Min{kind}Distance"], v[$"Max{kind}Distance"], 1, EndsAtReversal: true);

        ChoiceOption Timed(Move move) => Option(v[$"Use{move.Kind}"], v[$"{move.Kind}Weight"], Sequence(
            Draw(v["MoveTime"], v[$"Min{move.Kind}Time"], v[$"Max{move.Kind}Time"]),
            strafe(move)));
    }

    private static TreeNode RoundThePlayer(VariableTable v, Move move) => Sequence(
        Set(v["RadiusChange"], 0f),
        Try(IsTrue(v["UseAltRadiusStrafe"]), Set<float>(v["RadiusChange"], v[$"Max{move.Kind}RadiusDeviance"])),
        new AgentCircleStrafeDodge
        {
            strafeTarget = v["Player"], strafeTime = v["MoveTime"], speed = move.Speed, waitForSwitchEnd = move.EndsAtReversal,
            _lateralStrafeDir = v["SharedStrafeDir"], randomizeStartingDir = false, avoidanceMask = WallsAndPeople,
            minLateralStrafeDistance = move.Shortest, maxLateralStrafeDistance = move.Longest,
            useDistanceStrafe = v["UseAltRadiusStrafe"], maxLongitudinalStrafeDistance = v["RadiusChange"], _radiusBias = v["ForwardBias"].Or(0.5f),
            minLongitudinalStrafeHold = v["MinRadiusHoldTime"], maxLongitudinalStrafeHold = v["MaxRadiusHoldTime"],
            useRadiusLimits = true, minRadius = v["MinRadius"], maxRadius = v["MaxRadius"].Or(Endless),
        });

    private static AgentStrafeDodge AlongX(VariableTable v, Move move) => new()
    {
        strafeTime = v["MoveTime"], speed = move.Speed, waitForSwitchEnd = move.EndsAtReversal,
        primaryStrafeAxis = v["SharedStrafeDir"], randomizeStartingDir = false, forcePrimaryDirectionSwitch = v["PrimaryDirectionSwitch"],
        minStrafeDistancePrimary = move.Shortest, maxStrafeDistancePrimary = move.Longest,
        avoidanceMask = WallsAndEdges, avoidanceDistance = v["WallDistance"].Or(2f),
    };

    private static TimeLimit RunToward(VariableTable v, Parameter<Vector3> direction) =>
        new(new MoveAgent { Direction = direction, RelativeDirection = true, Distance = Endless }) { timeout = v["MoveTime"] };

    private static TreeNode Jumps(VariableTable v) => Forever(Sequence(
        Delay(1.5f, 4), IsTrue(v["EnableJump"]), new AgentIsGrounded(), new AgentJump()));

    private static TreeNode Crouches(VariableTable v) => Forever(Sequence(
        Delay(2, 5), IsTrue(v["EnableCrouch"]),
        new AgentToggleCrouch { Crouch = true, EnforceSuccess = true },
        Delay(0.4f, 1.2f),
        new AgentToggleCrouch { Crouch = false, EnforceSuccess = true }));

    /// <param name="Kind">As the variables' names have it.</param>
    /// <param name="Shortest">Of the runs between two reversals.</param>
    private sealed record Move(string Kind, Parameter<float> Shortest, Parameter<float> Longest, Parameter<float> Speed, bool EndsAtReversal);
}
