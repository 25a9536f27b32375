/*
 * Defines two small levels that exist to be photographed: a player's portrait for each side of a
 * battle and a weapon seen from its side. A LevelThumbnail names the level and, after a slash, a
 * variant, which Build reads from the scene to choose what to set up. Both levels take backdrop
 * and light from Studio.AddStudio, then add their model and last the eye that looks at it.
 */
using System.Numerics;
using Vantor.Battle;
using Vantor.Content.Models;
using Vantor.Content.Views;
using Vantor.Content.Weapons;
using Vantor.Engine;

namespace Vantor.Content.Battle;

/// <summary>The two sides of a battle, each from the chest up and turned towards the other.</summary>
internal sealed class PortraitView : Level
{
    private const string LevelName = "View portrait", OpponentVariant = "opponent";

    public static readonly Asset<LevelThumbnail> Player = new(() => new(LevelName, 560, 896));
    public static readonly Asset<LevelThumbnail> Opponent = new(() => new($"{LevelName}/{OpponentVariant}", 560, 896));

    public override string Name => LevelName;

    protected override void Build(SceneBuilder scene)
    {
        // Any variant but "opponent" gives the player, including none at all, which is how Player
        // asks for it.
        var isOpponent = scene.Variant == OpponentVariant;
        var side = isOpponent ? -1 : 1;
        scene.AddStudio(Color.Parse(isOpponent ? "#5A2246" : "#2C3563"), side);
        scene.Add("Person", person =>
        {
            // The sides mirror each other: 180 - 20 = 160 degrees for the player and 180 + 20 =
            // 200 for the opponent.
            person.Transform.LocalEulerAngles = new Vector3(0, 180 - side * 20, 0);
            person.AddPerson(isOpponent ? People.Opponent : new Material(ShadingModel.Body, Color.Parse("#D5D9F0")), hasShadow: false)
                .Get<MeshRenderer>()!.Mesh = PersonModel.CloseUp;
        });
        scene.AddEye(new(0, 1.56f, -2.3f), new(0, -0.03f, 1), fieldOfView: 18.5f);
    }
}

/// <summary>A weapon from its side, for the locker. The variant is its model's number.</summary>
internal sealed class WeaponView : Level
{
    private const string LevelName = "View weapon";
    private const float Length = 3, Height = 1.5f;

    /// <summary>
    /// The keys are the preview prefix followed by the model's number. Each picture is wrapped in
    /// an Asset with a factory, so filling the dictionary creates no thumbnails by itself.
    /// </summary>
    public static IReadOnlyDictionary<string, Asset<Sprite>> Pictures { get; } = GunShape.All.Keys.ToDictionary(
        static model => BattleWeaponInfo.PreviewPrefix + model,
        static model => new Asset<Sprite>(() => new LevelThumbnail($"{LevelName}/{model}", 1168, 752)));

    public override string Name => LevelName;

    protected override void Build(SceneBuilder scene)
    {
        // A variant that isn't a number falls back to the pistol; a number has to be a key of
        // GunShape.All.
        var shape = GunShape.All[int.TryParse(scene.Variant, out var model) ? model : WeaponRecords.PistolModel];
        List<Mesh> meshes = [.. shape.Parts.Select(static part => part.Mesh.Value)];
        if (shape.IronSight is { } sight) meshes.Add(sight);
        // Grows from the first mesh's bounds, so a shape needs at least one part.
        var box = meshes.Aggregate(meshes[0].Bounds, static (box, mesh) => box.Encapsulate(mesh.Bounds.Min).Encapsulate(mesh.Bounds.Max));
        scene.AddStudio(Color.Parse("#3A4474"), side: 1);
        scene.Add("Weapon", weapon =>
        {
            weapon.Transform.LocalEulerAngles = new Vector3(-6, 112, 0);
            // The smaller ratio wins, so that the weapon fits both limits: one 6 long and 1 high
            // gets min(3 / 6, 1.5 / 1) = 0.5 and ends up 3 long and 0.5 high.
            weapon.Transform.LocalScale = new Vector3(MathF.Min(Length / box.Size.Z, Height / box.Size.Y));
            // Shifting each part by the box's centre puts the middle of the weapon at the origin,
            // the point it turns about and the eye looks at.
            foreach (var mesh in meshes)
                weapon.Child("Part").Add<MeshRenderer>(part => (part.Mesh, part.Material) = (mesh, GunMaterials.Metal)).Transform.LocalPosition = -box.Center;
        });
        scene.AddEye(new(0, 0.8f, -6), new(0, -0.8f, 6), fieldOfView: 21);
    }
}

internal static class Studio
{
    /// <summary>A plain backdrop and soft light.</summary>
    /// <param name="side">1 for light from the right, -1 from the left.</param>
    public static void AddStudio(this SceneBuilder scene, Color backdrop, int side) => scene.Add<SceneLighting>("SceneLighting", air =>
    {
        (air._hasSky, air._fogDensity) = (true, 0);
        // One colour for all four leaves no visible horizon behind the model.
        air._zenith = air._sky = air._horizon = air._fog = backdrop;
        air._keyDirection = Vector3.Normalize(new(side * 0.55f, 0.6f, -0.6f));
        air._lightBelow = new Vector3(0.2f, 0.2f, 0.32f);
    });
}
