using Vantor.Engine;

namespace Vantor.Content.Weapons;

internal static class GunMaterials
{
    public static readonly Asset<Material> Metal = new(() => new Material(Shade.Polished) { Name = "Weapon" });
    public static readonly Asset<Material> Glass = new(() => new Material(Shade.Glass, new Color(0.36f, 0.66f, 0.80f, 0.30f)) { Name = "Sight glass" });
}
