/*
 * Pairs the pistol and rifle model numbers with outlines drawn from path strings; each read of All
 * makes a new list around the same two assets.
 */
using Vantor.Engine;
using static Vantor.Weapons.WeaponUI;

namespace Vantor.Weapons;

/// <summary>Side views of the weapons, for the HUD.</summary>
static class WeaponPictures
{
    static readonly Asset<Sprite> _pistol = new(() => new LineDrawing(24).Shape("M2 6h20v5h-9l-1 3H9l-2 7H3l2-9-3-1z"));
    static readonly Asset<Sprite> _rifle = new(() => new LineDrawing(24).Shape("M1 9h14l1-1h7v2h-7v2h-4l1 5h-3l-1-5H7l-6 3z"));

    public static List<WeaponSprite> All => [new(WeaponRecords.PistolModel, _pistol), new(WeaponRecords.RifleModel, _rifle)];
}
