/*
 * Adds a walking visitor with a camera and a rifle at a given eye point. The body is placed first,
 * then its child head gets camera and rifle, and last the Visitor component is given the walker
 * and the head to steer.
 */
using System.Numerics;
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Gallery;

/// <summary>The visitor of a gallery scene, rifle in hand.</summary>
internal static class GalleryEye
{
    private const float Height = 1.65f;

    /// <param name="eye">Where the eye is; the feet stand below it.</param>
    public static SceneObject Add(SceneBuilder scene, Vector3 eye, Vector3 direction) => scene.Add("Visitor", visitor =>
    {
        visitor.Layer = GameLayers.Player;
        // The head is raised by the same Height, so the camera ends at eye: an eye at 1.65 puts
        // the feet at 0.
        visitor.Transform.Position = eye - new Vector3(0, Height, 0);
        var walker = visitor.Add<Walker>(w => (w.Center, w.Height, w.Radius) = (new(0, 0.9f, 0), 1.8f, 0.3f));
        visitor.Child("Eye", head =>
        {
            head.Tag = Tags.MainCamera;
            head.Transform.LocalPosition = new(0, Height, 0);
            head.Transform.Forward = direction;
            head.Add<Camera>(c => c.LayerMask = ~Layers.Mask(GameLayers.Weapon));
            HeldThings.AddRifle(head);
            visitor.Add<Visitor>(v => (v._walker, v._eye) = (walker, head.Transform));
        });
    });
}
