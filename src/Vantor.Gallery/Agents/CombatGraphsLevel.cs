using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;

namespace Vantor.Gallery;

/// <summary>Zombies who find their way round walls to strike the player, and a defender who fires while the player is in sight.</summary>
internal sealed class CombatGraphsLevel : ShootingLevel
{
    private const float WallHeight = 1.3f, CoverHeight = 3;

    private static readonly Asset<Material> _stone = new(() => new Material(ShadingModel.Body, Color.Parse("#4C5480")) { Name = "Stone" });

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

        foreach (var (kind, x, z) in (ReadOnlySpan<(Asset<Zombie>, float, float)>)
                 [(ZombieTemplates.Tank, 0, 14), (ZombieTemplates.Hulk, -8, 22), (ZombieTemplates.Runner, 5, 24), (ZombieTemplates.Runner, 11, 35)])
        {
            var zombies = AddAgent(scene, kind.Value, EveningField.OnGround(x, z), new() { targetHP = 100 });
            (zombies._lifeTime, zombies._instruct) = (25, static board => board.Set("PlayerTransform", Player));
        }

        var defenders = AddAgent(scene, DefenderTemplates.Rifleman.Value, EveningField.OnGround(-5.5f, 7) + new Vector3(0, 0.05f, 0),
            new() { targetHP = 100 });
        defenders.Transform.Forward = -Vector3.UnitZ;
        defenders._instruct = static board =>
        {
            board.Set("CrouchChance", 0.5f);
            board.Set("MinReactionTime", 0.6f);
            board.Set("MaxReactionTime", 1f);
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
}
