using System.Numerics;
using Vantor.Engine;
using Vantor.Models;

namespace Vantor.Gallery;

/// <summary>Where the visitor of a gallery scene stands, rifle in hand.</summary>
static class GalleryEye
{
    public static void Add(SceneBuilder scene, Vector3 position, Vector3 direction) => scene.Add("Eye", eye =>
    {
        eye.Tag = "MainCamera";
        eye.Transform.Position = position;
        eye.Transform.Forward = direction;
        eye.Add<Camera>(c => c.LayerMask = ~(1 << HeldThings.Layer));
        HeldThings.AddRifle(eye);
    });
}
