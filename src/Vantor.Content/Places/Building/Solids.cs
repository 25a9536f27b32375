using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>Makes places solid: what the player sees is what stops players, balls and shots.</summary>
internal static class Solids
{
    /// <summary>A box that nobody sees, with the middle of its floor or wall at a point.</summary>
    public static void AddSolid(this SceneObject place, string name, int layer, Vector3 center, Vector3 size) => place.Child(name, solid =>
    {
        solid.Layer = layer;
        solid.Tag = layer == GameLayers.Floor ? Tags.Floor : Tags.Wall; // by which moving targets know them
        solid.Transform.Position = center;
        solid.Add<BoxCollider>(box => (box.Size, box.Surface) = (size, SurfaceOf(layer)));
    });

    /// <summary>Takes the drawn surfaces as they are; for ground that is not flat.</summary>
    public static void AddSolid(this SceneObject place, string name, int layer, Mesh surface) => place.Child(name, solid =>
    {
        solid.Layer = layer;
        solid.Tag = layer == GameLayers.Floor ? Tags.Floor : Tags.Wall; // by which moving targets know them
        solid.Add<MeshCollider>(collider => (collider.Mesh, collider.Surface) = (surface, SurfaceOf(layer)));
    });

    private static SurfaceMaterial SurfaceOf(int layer) => layer == GameLayers.Floor ? SurfaceMaterials.Floor : SurfaceMaterials.Wall;
}
