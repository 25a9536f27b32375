using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;

namespace Vantor.Gallery;

/// <summary>Walkers who find their way round walls to strike the player, and a defender who fires while the player is in sight.</summary>
internal sealed class CombatGraphsLevel : ShootingLevel
{
    private const float WallHeight = 1.3f, CoverHeight = 3;

    private static readonly Asset<Material> _stone = new(() => new Material(ShadingModel.Body, Color.Parse("#4C5480")) { Name = "Stone" });
    private static readonly Asset<Material> _green = new(() => new Material(ShadingModel.Body, Color.Parse("#7FB069")) { Name = "Walker" });

    private static readonly Asset<AnimationGraph> _blows = new(() => new AnimationGraph()
        .Bools("SimpleMeleeAttack")
        .Add("Walk")
        .Add("Strike", new Clip(1.2f), behaviour: static () => new AnimationStateEventTrigger { OnStateUpdateEvents = [new(EventNames.OnSimpleMeleeAttack, 0.5f)] })
        .When(static animator => animator.GetBool("SimpleMeleeAttack"), "Strike", from: "Walk")
        .After("Strike", "Walk"));

    private static readonly Asset<Agent> _walker = new(() => Template.Make<Agent>("Walker", static (item, walker) =>
    {
        item.AddMind(CombatGraphs.Zombie);
        walker.Health = item.Add<Health>();
        walker.Motor = item.Add<NavMeshMotor>(motor => (motor._agent, motor.Speed) = (item.Add<NavigationAgent>(), 2.6f));
        walker.View = item.Add<UprightView>(view => view.Animator = item.Add<Animator>(animator => animator.Graph = _blows));
        walker.OnDamageReceived.Bind(new FigureParts(item, _green, 1.8f).Flash, static (flash, damage) => flash.OnDamageReceived(damage));
        walker.OnAgentDeath.Bind(item, static dead => dead.SetActive(false));

        var reach = item.Child("Reach");
        reach.Layer = GameLayers.Trigger;
        reach.Add<SphereCollider>(ball => (ball.Center, ball.Radius, ball.IsTrigger) = (new(0, 1, 1.3f), 1.3f, true));
        item.Add<SimpleMeleeBehaviour>(melee => melee._objectTracker = reach.Add<TriggerObjectTracker>(tracker => tracker._layerMask = Layers.Mask(GameLayers.Player)));
    }));

    public override string Name => "Gallery agents in combat";

    protected override void Build(SceneBuilder scene)
    {
        AddShooter(scene, Vector3.UnitZ, isImmortal: true);
        EveningField.Add(scene);
        AddWall(scene, 0, 9, new(7, WallHeight, 0.5f), 0);
        AddWall(scene, -6, 15, new(8, WallHeight, 0.5f), -30);
        AddWall(scene, 4, 18, new(6, WallHeight, 0.5f), 20);
        AddWall(scene, 6, 3, new(0.5f, CoverHeight, 3), 0);
        scene.Add<NavigationSurface>("Navigation", static surface =>
            surface.Settings = new(new Bounds(default, new(80, 20, 80)), Layers.Mask(GameLayers.Floor), Layers.Mask(GameLayers.Scenery)));

        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0, 14), (-8, 22), (5, 24), (11, 35)])
        {
            var walkers = AddAgent(scene, _walker.Value, EveningField.OnGround(x, z), new() { targetHP = 100 });
            (walkers._lifeTime, walkers._instruct) = (25, static board => board.Set("PlayerTransform", Player));
        }

        var defenders = AddAgent(scene, DefenderTemplates.Rifleman.Value, EveningField.OnGround(-5.5f, 7) + new Vector3(0, 0.05f, 0),
            new() { targetHP = 100, minReactionTime = 0.6f, maxReactionTime = 1 });
        defenders.Transform.Forward = -Vector3.UnitZ;
        defenders._instruct = static board =>
        {
            board.Set("CrouchChance", 0.5f);
            board.Set("InitialReactionTimeMultiplier", 2f);
        };
    }

    private static void AddWall(SceneBuilder scene, float x, float z, Vector3 size, float yaw) => scene.Add("Wall", wall =>
    {
        // As deep in the ground as above it, for the ground is not level.
        size.Y *= 2;
        var shape = new MeshBuilder();
        shape.Of(Color.White, tint: 1).AddBox(default, size, 0.04f);
        wall.Layer = GameLayers.Scenery;
        wall.Transform.SetPositionAndRotation(EveningField.OnGround(x, z), Rotation.Euler(0, yaw, 0));
        wall.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (shape.Build("Wall"), _stone));
        wall.Add<BoxCollider>(box => (box.Size, box.Surface) = (size, SurfaceMaterials.Wall));
    });

    private sealed class UprightView : AgentView
    {
        public override float LookAt(Vector3 position, float speed) => TurnToward(Transform, (position - Transform.Position).Flattened(), speed);

        public override void Init() => Visible = true;

        public override void SetVisibility(bool visible) => EnableRenderersAndColliders(visible);
    }
}
