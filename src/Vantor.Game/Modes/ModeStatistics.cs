using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;
using static Vantor.Session.StatsUI;

namespace Vantor.Modes;

/// <summary>The figures that modes show and post. A level may have no statistics HUD; then nothing shows.</summary>
internal static class ModeStatistics
{
    public static void AddNumber(this StatsUI? hud, string title, string key, float value, StatLocation cell) =>
        hud.OrNone()?.AddStat(new StatsUiSettings(title, key, value, 0, StatistickType.Default, ProcentileType.None), cell);

    public static void AddScore(this StatsUI? hud, float score = 0) => hud.AddNumber("Score", StatKeys.Score, MathF.Round(score), StatLocation.LeftCenter);

    public static void AddTimeRemaining(this StatsUI? hud, float seconds, string title = "Time remaining", TimeUnitType unit = TimeUnitType.None) =>
        hud.OrNone()?.AddStat(new StatsUiSettings(title, StatKeys.TimeRemaining, seconds, 0, StatistickType.Time, unit), StatLocation.MainCenter);

    /// <summary>A time that is pushed in seconds. It shows a dash until then.</summary>
    public static void AddMilliseconds(this StatsUI? hud, string title, string key, StatLocation cell)
    {
        hud.OrNone()?.AddStat(new StatsUiSettings(title, key, 0, 0, StatistickType.Time, TimeUnitType.Millieseconds), cell);
        hud.Show(key, null);
    }

    /// <summary>It shows a dash until there has been a shot.</summary>
    public static void AddAccuracy(this StatsUI? hud)
    {
        hud.OrNone()?.AddStat(
            new StatsUiSettings("Accuracy", StatKeys.Accuracy, 0, 0, StatistickType.Procentile, ProcentileType.None), StatLocation.RightCenter);
        hud.Show(StatKeys.Accuracy, null);
    }

    /// <summary>Percent that are added to the score, in the place of the accuracy.</summary>
    public static void AddBonus(this StatsUI? hud, string title, string key) =>
        hud.OrNone()?.AddStat(new StatsUiSettings(title, key, 0, 0, StatistickType.Procentile, ProcentileType.Add), StatLocation.RightCenter);

    public static void Show(this StatsUI? hud, string key, float? value, StatPosition position = StatPosition.Total) =>
        hud.OrNone()?.UpdateStat(key, value, position);

    public static void ShowAccuracy(this StatsUI? hud, StatsTracker shots) =>
        hud.Show(StatKeys.Accuracy, shots.TotalShots == 0 ? null : shots.OverallAccuracy);

    public static void WriteAccuracy(this JsonWriter json, StatsTracker shots, bool withCritical = false)
    {
        json.Key(StatKeys.Accuracy).Value(shots.OverallAccuracy);
        if (withCritical) json.Key(StatKeys.CriticalAccuracy).Value(shots.CriticalHitAccuracy);
    }

    /// <summary>How all shots divide into hits, those that went past their target and those that fell short.</summary>
    public static void WriteShots(this JsonWriter json, StatsTracker shots, bool withCritical = false)
    {
        json.WriteAccuracy(shots, withCritical);
        json.Key(StatKeys.OvershootPercentage).Value(shots.GetMissPercentageWithTag(SampleTags.Overshoot));
        json.Key(StatKeys.UndershootPercentage).Value(shots.GetMissPercentageWithTag(SampleTags.Undershoot));
    }
}
