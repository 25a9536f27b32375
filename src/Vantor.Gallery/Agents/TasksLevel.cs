using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using static Vantor.Engine.Tree;

namespace Vantor.Gallery;

/// <summary>The tasks that no lesson uses, round a point ahead of the player: orbit, blink, both jumps over a point, and the combined strafe.</summary>
internal sealed class TasksLevel : AgentsLevel
{
    public static readonly Vector3 Center = EveningField.OnGround(0, 13);

    private static readonly BehaviourGraph _orbit = new("Orbit", v => new FreeFlyOrbitStrafe
    {
        OrbitCenter = v["Center"], OrbitRadiusRange = new Vector2(3, 6), CollisionMask = GameLayers.SolidMask,
        StrafeConfiguration = new OrbitStrafeConfiguration
        {
            LeftRightAlternator = Pattern(2, 5), UpDownAlternator = Pattern(0.4f, 0.9f), UpDownTogglePattern = Pattern(1, 2),
            RadiusAlternator = Pattern(2, 3), RadiusTogglePattern = Pattern(2, 4),
        },
    });

    private static readonly BehaviourGraph _blink = new("Blink", v => Forever(Sequence(
        Delay(0.5f, 1),
        new GetPosition { position = v["Place"] },
        new TranslateOrbitPosition
        {
            origin = v["Center"], OrbitType = TranslateOrbitPosition.Orbit.Cylindrical, input = v["Place"], output = v["Place"],
            horizontalRotationRange = new Vector2(30, 80), radiusRange = new Vector2(0, 2), radiusLimits = new Vector2(3, 7),
        },
        new AgentBlink { TargetPosition = v["Place"], Speed = 20, IsPositionCurve = true, Curve = Curve.Ease() })));

    private static readonly BehaviourGraph _jumpOver = new("Jump over", v => Forever(Sequence(
        new SetAgentJumpHeight { _height = 1.6f },
        new SetAgentMultiJumpHeight { _height = 1 },
        new TimeLimit(Choice(
            Option(1, new JumpOverPoint
            {
                Point = v["Center"], JumpRange = 3, JumpRedirectRange = 1, JumpRedirectAngle = 25, RunOffDistance = 8, DistanceMargin = 1.5f,
            }),
            Option(1, new JumpOverPointRefactored
            {
                Point = v["Center"], JumpRange = 3, JumpRedirectRange = 1, JumpRedirectAngle = 25, RunOffDistance = 3,
                NumberOfMultiJumps = 1, MinMultiJumpDelay = 0.2f, MaxMultiJumpDelay = 0.4f, LeftRightAlternatorConfiguration = Pattern(0.3f, 0.6f),
            })))
        { timeout = 10 })));

    private static readonly BehaviourGraph _combined = new("Combined strafe", v => Forever(new CombinedStrafeDodge
    {
        StrafeTarget = v["Player"], TimeLimit = 10, LeftRightStrafeSign = 1, MinimumLeftRightStrafeDistance = 1, MaximumLeftRightStrafeDistance = 4,
        MinimumDistance = 6, MaximumDistance = 10,
        UseDistanceStrafe = true, MinimumDistanceStrafeDistance = 1, MaximumDistanceStrafeDistance = 3, MaximumDistanceHoldTime = 2,
        avoidanceMask = Layers.Mask(GameLayers.Scenery),
    }));

    private static readonly Asset<GenericAgent> _drone = new(() => Template.Make<GenericAgent>("Drone", static (item, _) =>
    {
        item.AddMind(_orbit);
        item.Layer = GameLayers.Target;
        item.Transform.LocalScale = new(0.6f);
        item.Add<Damageable>(d => d._health = item.Add<Health>());
        item.Add<SphereCollider>();
        item.Add<BallRenderer>(ball => ball.Material = TargetParts.Glowing);
        item.Add<Glow>(glow => glow.Material = TargetParts.Glowing);
        item.Add<FreeFlyMotor>(motor =>
        {
            (motor.Speed, motor.Acceleration, motor._physicsCaster) = (5, 14, item.Add<SphereCaster>(caster => caster._radius = 0.45f));
            (motor._usePhysics, motor._physicsBody) = (true, item.Add<Body>(body => body.UsesGravity = false));
        });
        item.Get<GenericAgent>()!.OnAgentDeath.Bind(item, static dead => dead.SetActive(false));
    }));

    public override string Name => "Gallery agent tasks";

    protected override void AddPlaceAndAgents(SceneBuilder scene)
    {
        EveningField.Add(scene);
        var center = scene.Add("Centre").Transform;
        center.Position = Center + Vector3.UnitY * 2;

        Show(scene, "Orbit", _drone.Value, Center + new Vector3(4, 3, 0), drone => Begin(drone, _orbit));
        Show(scene, "Blink", _drone.Value, Center + new Vector3(-4, 4, 0), drone => Begin(drone, _blink));
        Show(scene, "Jump over", PersonTemplates.Strafing.Value, EveningField.OnGround(-7, 13) + Vector3.UnitY * 2, person => Begin(person, _jumpOver));
        Show(scene, "Combined", PersonTemplates.Strafing.Value, EveningField.OnGround(1, 8) + Vector3.UnitY * 2, person => Begin(person, _combined));

        void Begin(IAgent agent, BehaviourGraph graph)
        {
            var info = new SingletonParameters.TargetInfo { targetHP = 200, targetGroundAcceleration = 14 };
            (agent as NewAgent)?.Init(info);
            (agent as Agent)?.Init(info);
            (agent.Motor as CharacterControllerMotor)?.MaxJumpCount = 2;
            agent.BehaviourTreeOwner.Graph = graph;
            agent.BehaviourTreeOwner.Blackboard!.Set("Center", center);
            agent.BehaviourTreeOwner.Blackboard.Set("Player", Player);
        }
    }

    private static AlternatorConfiguration Pattern(float shortest, float longest) =>
        new() { _data = new(shortest, longest, shortest, longest, Alternator.AlternatorData.Wave.Square) };
}
