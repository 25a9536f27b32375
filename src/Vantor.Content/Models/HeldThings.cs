using System.Numerics;
using Vantor.Engine;

namespace Vantor.Models;

/// <summary>Puts weapons into the player's hands: a second camera sees only them and draws them over the world.</summary>
static class HeldThings
{
    /// <summary>The layer "Weapon", which only the second camera sees.</summary>
    public const int Layer = 9;

    static readonly Asset<Material> _metal = new(() => new Material(Shade.Polished) { Name = "Weapon" });

    static readonly Asset<Material> _glass = new(() => new Material(Shade.Glass, new Color(0.36f, 0.66f, 0.80f, 0.30f)) { Name = "Sight glass" });

    public static void AddRifle(SceneObject eye)
    {
        var camera = eye.Child("Hands", hands => hands.Add<Camera>(c =>
        {
            c.FieldOfView = 52;
            c.Near = 0.02f;
            c.Far = 4;
            c.LayerMask = 1 << Layer;
            c.Order = 1;
            c.Background = CameraBackground.LowerCameras;
            c.CarriesLight = true;
        }));
        camera.Child("Rifle", rifle =>
        {
            rifle.Layer = Layer;
            rifle.Transform.LocalPosition = new(0.140f, -0.200f, 0.255f);
            rifle.Transform.LocalEulerAngles = new(-2, -4.3f, 1.7f);
            rifle.Add<MeshRenderer>(r =>
            {
                r.Mesh = RifleModel.Mesh;
                r.Material = _metal;
            });
            rifle.Child("Glass", glass =>
            {
                glass.Layer = Layer;
                glass.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (RifleModel.Glass, _glass));
            });
        });
    }
}
