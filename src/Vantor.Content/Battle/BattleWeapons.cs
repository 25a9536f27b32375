/*
 * Builds the battle weapon of a mode out of the weapon its first difficulty is trained with. Of
 * runs AtLevel once per level, letting magazine and damage grow and the reload shrink in even
 * steps, then joins the levels to the mode's names, codes and upgrade costs. FiguresOf picks the
 * values whose improvement is listed, and Texts offers the weapon names for translation, keyed by
 * their English form.
 */
using Vantor.Battle;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Localization;
using Vantor.Services;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Battle;

/// <summary>Each battle mode's weapon: the one it is trained with, given a magazine to last and ten levels.</summary>
internal static class BattleWeapons
{
    // What the last level has gained over the first. Little enough for the better aim to win.
    private const float DamageGain = 0.18f, MagazineGain = 0.6f, ReloadGain = 0.375f;

    /// <summary>Half a minute of quick clicks, or of holding the trigger with pauses.</summary>
    private const int ClickingRounds = 30, HoldingRounds = 60;

    private static readonly Dictionary<string, Translation> _names = new()
    {
        ["a-click-wall"] = new("Wasp", "الدبور"),
        ["a-click-goalkeeper"] = new("Mantis", "السرعوف"),
        ["a-click-bounce"] = new("Cricket", "الجندب"),
        ["a-click-tiles"] = new("Woodpecker", "نقار الخشب"),
        ["a-click-figures"] = new("Weaver", "الحبّاك"),
        ["a-flick-single"] = new("Adder", "الأفعى"),
        ["a-flick-wall"] = new("Swift", "السمامة"),
        ["qp-track-sphere"] = new("Moth", "العثة"),
        ["qp-track-strafe"] = new("Hound", "السلوقي"),
        ["mob-track-eagle-h"] = new("Kestrel", "العوسق"),
        ["mob-track-eagle-v"] = new("Falcon", "الصقر"),
        ["mob-sa-sky-m"] = new("Ibex", "الوعل"),
        ["a-ts-rings"] = new("Lynx", "الوشق"),
    };

    public static Translations Texts
    {
        get
        {
            var texts = new Translations();
            foreach (var name in _names.Values) texts[name.English] = name;
            return texts;
        }
    }

    public static BattleWeaponInfo Of(ModeDefinition mode)
    {
        // The mode's first code must belong to a known preset, or this throws.
        var (skill, index, _) = TrainingModes.All.Value.FindPreset(mode.Codes.First())!.Value;
        // Divides by one less than the number of levels, so that progress ends at exactly 1: with
        // ten levels it runs 0/9, 1/9 and so on to 9/9. The 1f keeps this from being a division of
        // whole numbers.
        List<WeaponInfo> levels = [.. Enumerable.Range(0, Economy.MaxWeaponLevel).Select(level => AtLevel(mode, level / (Economy.MaxWeaponLevel - 1f)))];
        var weapon = new BattleWeaponInfo
        {
            DisplayName = _names.TryGetValue(mode.Code, out var name) ? name.English : levels[0].name,
            ModelID = levels[0].modelID,
            GameModeName = mode.Name.English,
            GameModeStringRef = TrainingModes.All.Value.GetPresetLevelData(skill, index).NameStringRef,
            GameModeCode = GameCodes.ModeKey(mode.Codes.First())!,
            GameModeCodeIndexPair = new(index, skill),
            MaxLevels = levels.Count,
            LevelParameters = levels,
            LevelCosts = new Economy().UpgradeCosts,
            UpgradableList = mode.NeedsNoShots ? [] : FiguresOf(levels[0]),
        };
        weapon.UpdatePreview();
        return weapon;
    }

    private static bool IsBeam(WeaponInfo weapon) => weapon.weaponDamagePerSecond > 0;

    /// <param name="progress">From 0 at the first level to 1 at the last.</param>
    private static WeaponInfo AtLevel(ModeDefinition mode, float progress)
    {
        // The factory is asked again for each level because the lines below write into the weapon;
        // one reused object would pile the gains of the levels on top of each other.
        var weapon = mode.Difficulties[0]().weapons[0];
        // A training magazine above the floor is kept. A SemiAuto weapon with 8 rounds starts at
        // 30 and ends at 30 * 1.6 = 48; another kind with as few goes from 60 to 96.
        var rounds = Math.Max(weapon.currentAmmo, weapon.triggerMode == "SemiAuto" ? ClickingRounds : HoldingRounds);
        weapon.autoReload = true;
        weapon.currentAmmo = (int)MathF.Round(rounds * (1 + MagazineGain * progress));
        weapon.reloadTime = MathF.Round(weapon.reloadTime * (1 - ReloadGain * progress), 2);
        weapon.weaponDamagePerBullet = MathF.Round(weapon.weaponDamagePerBullet * (1 + DamageGain * progress), 1);
        // Zero stays zero under the gain, so a weapon is a beam at all its levels or at none, and
        // FiguresOf can judge by the first.
        weapon.weaponDamagePerSecond = MathF.Round(weapon.weaponDamagePerSecond * (1 + DamageGain * progress), 1);
        return weapon;
    }

    private static List<BattleWeaponUpgradable> FiguresOf(WeaponInfo weapon) =>
    [
        Figure(nameof(weapon.currentAmmo), "Magazine"),
        Figure(nameof(weapon.reloadTime), "Reload time in seconds"),
        IsBeam(weapon) ? Figure(nameof(weapon.weaponDamagePerSecond), "Damage per second") : Figure(nameof(weapon.weaponDamagePerBullet), "Damage per shot"),
    ];

    private static BattleWeaponUpgradable Figure(string field, string text) =>
        new() { Variable = field, Display = text, Localized = new LocalizedString(LocalizationConstants.PAGES_TABLE_REF, text) };
}
