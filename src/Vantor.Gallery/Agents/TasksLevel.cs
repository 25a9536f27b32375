using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Gallery;

/// <summary>The tasks that no lesson uses, round a point ahead of the player: orbit, blink, both jumps over a point, and the combined strafe.</summary>
internal sealed class TasksLevel : ShootingLevel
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

    private static readonly Asset<GenericAgent> _orbiter = Drone(_orbit), _blinker = Drone(_blink);
    private static readonly Asset<TrackingHumanoid> _jumper = PeopleGraphsLevel.Person(_jumpOver.Name, _jumpOver);
    private static readonly Asset<TrackingHumanoid> _dodger = PeopleGraphsLevel.Person(_combined.Name, _combined);

    public override string Name => "Gallery agent tasks";

    protected override void Build(SceneBuilder scene)
    {
        AddShooter(scene, Vector3.UnitZ);
        EveningField.Add(scene);
        var center = scene.Add("Centre").Transform;
        center.Position = Center + Vector3.UnitY * 2;

        Add(_orbiter.Value, Center + new Vector3(4, 3, 0));
        Add(_blinker.Value, Center + new Vector3(-4, 4, 0));
        Add(_jumper.Value, EveningField.OnGround(-7, 13) + Vector3.UnitY * 2);
        Add(_dodger.Value, EveningField.OnGround(1, 8) + Vector3.UnitY * 2);

        void Add(Component template, Vector3 place) => AddAgent(scene, template, place, new() { targetHP = 200, targetGroundAcceleration = 14 })._instruct = board =>
        {
            board.Set("Center", center);
            board.Set("Player", Player);
            board.Get<CharacterControllerMotor>()?.MaxJumpCount = 2;
        };
    }

    private static Asset<GenericAgent> Drone(BehaviourGraph graph) => new(() => Template.Make<GenericAgent>(graph.Name, (item, drone) =>
    {
        item.AddMind(graph);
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
        drone.OnAgentDeath.Bind(item, static dead => dead.SetActive(false));
    }));

    private static AlternatorConfiguration Pattern(float shortest, float longest) =>
        new() { _data = new(shortest, longest, shortest, longest, Alternator.AlternatorData.Wave.Square) };
}
