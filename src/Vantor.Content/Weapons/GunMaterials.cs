using Vantor.Engine;

namespace Vantor.Content.Weapons;

internal static class GunMaterials
{
    public static readonly Asset<Material> Metal = new(() => new Material(ShadingModel.Polished) { Name = "Weapon" });
    public static readonly Asset<Material> Glass = new(() => new Material(ShadingModel.Glass, new Color(0.36f, 0.66f, 0.80f, 0.30f)) { Name = "Sight glass" });
}
