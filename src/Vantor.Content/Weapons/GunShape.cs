using Vantor.Content.Models;
using Vantor.Engine;

namespace Vantor.Content.Weapons;

/// <summary>What a weapon's model is made of, less the hands. Its icon and its picture on the Weapons page show the same parts.</summary>
/// <param name="Parts">Each under its name in the model.</param>
/// <param name="IronSight">What goes when another sight is mounted. The icon leaves it out.</param>
internal sealed record GunShape((string Name, Asset<Mesh> Mesh)[] Parts, Asset<Mesh>? IronSight = null)
{
    /// <summary>By the number of the model.</summary>
    public static IReadOnlyDictionary<int, GunShape> All { get; } = new Dictionary<int, GunShape>
    {
        [WeaponRecords.PistolModel] = new([("Frame", PistolModel.Frame), ("Slide", PistolModel.Slide), ("Magazine", PistolModel.Magazine)]),
        [WeaponRecords.ShotgunModel] = new([("Body", ShotgunModel.Body), ("Slide", ShotgunModel.Pump)], ShotgunModel.IronSight),
        [WeaponRecords.RifleModel] = new([("Rifle", RifleModel.Mesh), ("Magazine", RifleModel.Magazine)], RifleModel.IronSight),
        [WeaponRecords.BeamModel] = new([("Body", BeamModel.Body)], BeamModel.IronSight),
    };
}
