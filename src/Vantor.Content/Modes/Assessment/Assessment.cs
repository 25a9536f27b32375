using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Statistics;

namespace Vantor.Content.Modes;

internal static class Assessment
{
    /// <summary>The wall's score is the damage done. With this much a hit it makes a seventh to a fifth of the sum, Goalkeeper a third and Bounceball a half.</summary>
    private const int SphereWorth = 500;

    private static readonly Translation _name = new("Assessment", "التقييم");

    /// <summary>In the order of play, each on Medium.</summary>
    public static ModeDefinition[] Parts { get; } = [WallModes.SphereClash, Goalkeeper.Mode, Bounceball.Mode];

    public static ModeDefinition Mode { get; } = new()
    {
        Code = "as-mix-clicking",
        Name = _name,
        Targets = new(
            "Sphere clash, Goalkeeper and Bounceball, one after the other, on Medium.",
            "ثلاثة أنماط لدقة النقر، واحدًا تلو الآخر، على المستوى المتوسط."),
        Scoring = new("The three scores add up to one that says how well you click.", "تُجمع النتائج الثلاث في رقم واحد يقيس دقة نقرك."),
        Texts = [Board()],
        Level = new AssessmentLevel(),
        Preview = new AssessmentPreview(),
        Difficulties = [static () => new() { weapons = [WeaponRecords.Pistol()] }],
        Statistics = [StatKeys.Accuracy, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage],
        AvailableInBattle = false,
    };

    public static readonly Asset<AssessmentPresetsScriptableObject> Presets = new(() => new()
    {
        AssessmentLevelPresets = [new([.. Parts.Select(PresetOf)], GameModeUtility.GetGameModeName(Mode.Codes.First())!)],
    });

    public static readonly Asset<AssessmentStatisticsScriptableObject> KeptStatistics = new(() => new()
    {
        StatsList =
        [
            .. Parts
                .Select(static part => new GameModeStatisticsInfo(
                    Mode.Codes.First(), part.Name.English, Mode.Statistics.Select(static key => new GameModeStatisticInfo { Key = key })))
                .Select(static info => new AssessmentStatisticsScriptableObject.AssessmentGameModeStatistics(info.GameMode, info.Name, info.AsJson)),
        ],
    });

    /// <summary>The type of its code makes a session leave its end to the assessment.</summary>
    private static RequestParametersPreset PresetOf(ModeDefinition part)
    {
        var request = part.Presets[(int)Utils.Difficulties.Medium].Parameters.DeepCopy();
        var level = request.levelInfo;
        level.game_mode = $"as-{GameModeUtility.GetGameModeName(level.game_mode)}-{level.game_variant}";
        if (part == WallModes.SphereClash) level.targets[0].targetHP = request.weapons[0].weaponDamagePerBullet = SphereWorth;
        return new() { Name = level.game_mode, Parameters = request };
    }

    private static Translations Board()
    {
        var texts = new Translations
        {
            { "Next level", "المرحلة التالية" },
            { "Total", "المجموع" },
            { "ZERO", "صفر" },
            { "Uploading Results...", "جارٍ رفع النتائج..." },
            { "Results saved", "تم حفظ النتائج" },
            { "The results could not be uploaded", "تعذر رفع النتائج" },
            { "ERROR! REDIRECTING...", "خطأ! جارٍ الرجوع..." },
        };
        foreach (var name in Parts.Select(static part => part.Name).Append(_name)) texts[name.English] = name;
        return texts;
    }
}
