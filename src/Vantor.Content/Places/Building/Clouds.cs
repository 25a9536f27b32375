using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Places;

internal static class Clouds
{
    /// <summary>A long, soft streak in the sky.</summary>
    /// <param name="turn">Degrees to the right.</param>
    /// <param name="height">Degrees above the horizon.</param>
    /// <param name="width">Half of it, as a share of its distance; the thickness likewise.</param>
    public static void AddCloud(this SceneBuilder scene, float turn, float height, float width, float thickness, Material material) => scene.Add<Decal>("Cloud", cloud =>
    {
        var towards = Vector3.Transform(Vector3.UnitZ, Rotation.Euler(-height, turn, 0));
        cloud.Transform.Position = towards * Outdoors.Farthest;
        cloud.Transform.Rotation = Rotation.LookRotation(Vector3.UnitY, -towards);
        cloud.Transform.LocalScale = new Vector3(width, 1, thickness) * (Outdoors.Farthest * 2);
        cloud.Material = material;
    });
}
