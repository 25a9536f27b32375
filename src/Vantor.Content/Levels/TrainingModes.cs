using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using Vantor.Menus;

namespace Vantor.Levels;

/// <summary>The modes that players can choose from, and what a new player starts with.</summary>
static class TrainingModes
{
    public static readonly Asset<MobileGamePresetsScriptableObject> All = new(() => new()
    {
        InitalSettings = new() { InitVolume = 0.8f },
        FlickingLevels =
        [
            new TrainingModeData
            {
                Name = "Quick Spheres",
                ParametersPreset = QuickSpheres.Presets,
            }.Shows("accuracy", "avgKillTime", "killRatio"),
        ],
        SkillNames = [.. Texts("skill", "flicking", "tracking", "aimStrafing", "clicking", "survival", "targetSwitching")],
        DifficultyNames = [.. Texts("difficulty", "easy", "medium", "hard", "custom")],
    });

    private static IEnumerable<LocalizedString> Texts(string kind, params string[] names) =>
        names.Select(name => new LocalizedString(LocalizationConstants.GENERAL_TABLE_REF, $"{kind}_{name}"));
}
