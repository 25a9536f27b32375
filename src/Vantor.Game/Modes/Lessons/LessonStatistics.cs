using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Modes;

/// <summary>The figures that most lessons show and post. A level may have no statistics HUD; then nothing shows.</summary>
internal static class LessonStatistics
{
    public static void AddNumber(this StatsUI? hud, string title, string key, float value, StatsUI.StatLocation cell) =>
        hud.OrNone()?.AddStat(new StatsUiSettings(title, key, value, 0, StatistickType.Default, ProcentileType.None), cell);

    public static void AddScore(this StatsUI? hud, float score = 0) =>
        hud.AddNumber("Score", StatKeys.Score, MathF.Round(score), StatsUI.StatLocation.LeftCenter);

    /// <summary>It shows a dash until there has been a shot.</summary>
    public static void AddAccuracy(this StatsUI? hud)
    {
        hud.OrNone()?.AddStat(
            new StatsUiSettings("Accuracy", StatKeys.Accuracy, 0, 0, StatistickType.Procentile, ProcentileType.None), StatsUI.StatLocation.RightCenter);
        hud.Show(StatKeys.Accuracy, null);
    }

    public static void Show(this StatsUI? hud, string key, float? value) => hud.OrNone()?.UpdateStat(key, value, instantUpdate: false);

    public static void ShowAccuracy(this StatsUI? hud, StatsTracker shots) =>
        hud.Show(StatKeys.Accuracy, shots.TotalShots == 0 ? null : shots.OverallAccuracy);

    /// <summary>How all shots divide into hits, those that went past their target and those that fell short.</summary>
    public static void WriteShots(this JsonWriter json, StatsTracker shots)
    {
        json.Key(StatKeys.Accuracy).Value(shots.OverallAccuracy);
        json.Key(StatKeys.OvershootPercentage).Value(shots.GetMissPercentageWithTag(SampleTags.Overshoot));
        json.Key(StatKeys.UndershootPercentage).Value(shots.GetMissPercentageWithTag(SampleTags.Undershoot));
    }
}
