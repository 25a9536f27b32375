using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Models;

/// <summary>Puts a weapon into hands that only show it: a second camera sees only them and draws them over the world.</summary>
internal static class HeldThings
{
    /// <summary>Sees only one layer, through a narrow view, and draws it over the world.</summary>
    public static Camera AddCamera(SceneObject hands, int layer) => hands.Add<Camera>(c =>
    {
        c.FieldOfView = 52;
        c.Near = 0.02f;
        c.Far = 4;
        c.LayerMask = Layers.Mask(layer);
        c.Order = 1;
        c.Background = CameraBackground.LowerCameras;
        c.CarriesLight = true;
    });

    public static void AddRifle(SceneObject eye)
    {
        var camera = eye.Child("Hands", static hands => AddCamera(hands, GameLayers.Weapon));
        camera.Child("Rifle", rifle =>
        {
            rifle.Layer = GameLayers.Weapon;
            rifle.Transform.LocalPosition = new(0.140f, -0.200f, 0.255f);
            rifle.Transform.LocalEulerAngles = new(-2, -4.3f, 1.7f);
            rifle.Shows(RifleModel.Mesh, GunMaterials.Metal);
            rifle.Child("Magazine").Shows(RifleModel.Magazine, GunMaterials.Metal);
            rifle.Child("Hand").Shows(RifleModel.Hand, GunMaterials.Metal);
            var sight = rifle.Child("Sight");
            sight.Transform.LocalPosition = RifleModel.Rail;
            sight.Shows(SightModels.RedDot, GunMaterials.Metal);
            sight.Child("Glass").Shows(SightModels.RedDotGlass, GunMaterials.Glass);
        });
    }

    private static void Shows(this SceneObject part, Mesh mesh, Material material) =>
        part.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, material));
}
