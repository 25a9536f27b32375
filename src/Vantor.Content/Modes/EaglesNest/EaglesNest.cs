using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Content.Modes.StrafeRecords;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>Tracking from the top of a spire: nearly level and far, or steeply down.</summary>
internal static class EaglesNest
{
    private static readonly Level _level = new EagleLevel();

    public static ModeDefinition Horizontal { get; } = Make(
        "mob-track-eagle-h",
        new("Eagle's Nest: Hor", "عش النسر: أفقي"),
        new("Ten people, one at a time, circle you far out and nearly level. From Medium on they feint and jump.",
            "عشرة أشخاص يدورون حولك بعيدًا وفي مستواك تقريبًا، واحدًا تلو الآخر. يراوغون ويقفزون ابتداءً من المتوسط."),
        new NestView("View eagle's nest level", isSteep: false),
        static level => level.AtDistances(near: 11.5f, step: 2.8f, width: 2).AtElevations(near: (-3, -12), far: (-1, -9)));

    public static ModeDefinition Vertical { get; } = Make(
        "mob-track-eagle-v",
        new("Eagle's Nest: Vert", "عش النسر: عمودي"),
        new("Ten people, one at a time, circle deep below you, so their path curves. From Medium on they feint and jump.",
            "عشرة أشخاص يدورون في العمق تحتك واحدًا تلو الآخر، فينحني مسارهم. يراوغون ويقفزون ابتداءً من المتوسط."),
        new NestView("View eagle's nest steep", isSteep: true),
        static level => level.AtDistances(near: 11, step: 3, width: 2).AtElevations(near: (-28, -48), far: (-25, -45)));

    private static ModeDefinition Make(string code, Translation name, Translation targets, Level preview, Func<LevelInfo, LevelInfo> layOut)
    {
        return new()
        {
            Code = code,
            Name = name,
            Targets = targets,
            Scoring = HumanoidTracking.Scoring,
            Level = _level,
            Preview = preview,
            Difficulties =
            [
                () => Rounds(Person(seconds: 1.8f, speed: 1.6f)),
                () => Rounds(Person(seconds: 1.8f, speed: 2.8f, feints: 0.3f, jumps: true)),
                () => Rounds(Person(seconds: 1.5f, speed: 4, feints: 0.7f, jumps: true)),
            ],
            CustomRows = StrafersInTurn,
            Statistics = [StatKeys.Accuracy, StatKeys.CriticalAccuracy, StatKeys.AvgKillTime, StatKeys.AvgReactionTime, StatKeys.AvgCorrectionTime],
            AvailableInBattle = true,
        };

        RequestParameters Rounds(TargetInfo person) =>
            Request(layOut(new LevelInfo { numberOfDraws = 10, timeBetweenSpawns = 1000, trainingTime = 60, targets = [person] }));
    }
}
