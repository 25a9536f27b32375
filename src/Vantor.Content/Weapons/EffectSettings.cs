using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Weapons;

/// <summary>What players may take off the screen to see nothing but their targets.</summary>
internal static class EffectSettings
{
    public static readonly Asset<BoolGameSetting> MuzzleFlash = new(() => new("pref_effects_muzzleFlash", true));

    /// <summary>Of bullets and beams.</summary>
    public static readonly Asset<BoolGameSetting> Trails = new(() => new("pref_effects_trails", true));

    public static readonly Asset<BoolGameSetting> WallMarks = new(() => new("pref_effects_wallMarks", true));
    public static readonly Asset<BoolGameSetting> TargetMarks = new(() => new("pref_effects_targetMarks", true));
    public static readonly Asset<BoolGameSetting> DyingBodies = new(() => new("pref_effects_dyingBodies", true));
}
