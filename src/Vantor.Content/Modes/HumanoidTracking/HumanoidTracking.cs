/*
 * Defines two modes that share the tracked person, the statistics list and the request builder.
 * Each difficulty is a function: Person turns seconds, speed and feints into a target, and Rounds
 * wraps it in a level that Request completes with rifle and rules. ModeDefinition.MakeData calls
 * these functions and writes code, name and scene into each result.
 */
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Content.Modes.StrafeRecords;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>The two modes in which one person after another strafes on a deck.</summary>
internal static class HumanoidTracking
{
    /// <summary>
    /// Must stay above the two modes: static initializers run in textual order, so below them both
    /// would store null here.
    /// </summary>
    private static readonly string[] _statistics = [StatKeys.Accuracy, StatKeys.CriticalAccuracy, StatKeys.AvgKillTime];

    public static Translation Scoring => new(
        "Keep firing at each one: the sooner it falls, the more it scores. Headshots do double damage.",
        "أبقِ نيرانك عليه. كلما سقط أسرع زادت النقاط، والرأس يتلقى ضررًا مضاعفًا.");

    /// <summary>
    /// Each function must return a new request, because Custom calls Medium's again and MakePreset
    /// writes into the result. At Medium's speed of 3, Person gives an acceleration of 3 * max(4,
    /// 4) = 12 and long strafes of 3 to 6.5.
    /// </summary>
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "qp-track-strafe",
        Name = new("Humanoid", "المجسم البشري"),
        Targets = new(
            "Ten people, one at a time, strafe to and fro. On Medium they feint, on Hard they also jump and crouch.",
            "عشرة أشخاص يتحركون يمنة ويسرة واحدًا تلو الآخر. يراوغون في المتوسط، ويقفزون وينحنون أيضًا في الصعب."),
        Scoring = Scoring,
        Level = new TrackingLevel(),
        Preview = new DeckView("View humanoid tracking", isClose: false),
        Difficulties =
        [
            () => Rounds(10, Person(seconds: 1.8f, speed: 1.4f)),
            () => Rounds(10, Person(seconds: 2, speed: 3, feints: 0.4f)),
            () => Rounds(10, Person(seconds: 1.4f, speed: 4, feints: 0.7f, jumps: true, crouches: true)),
        ],
        CustomRows = StrafersInTurn,
        Statistics = _statistics,
        AvailableInBattle = true,
    };

    /// <summary>
    /// It has no custom rows, and with a single difficulty it can't: MakeData would look up
    /// Medium's entry, which this list lacks.
    /// </summary>
    public static ModeDefinition SensitivityCheck { get; } = new()
    {
        Code = "qp-track-sensitivity",
        Name = new("Sensitivity Check", "فحص الحساسية"),
        Targets = new(
            "Ten strafing people: a short test of how well your sensitivity suits you.",
            "عشرة أشخاص متحركين: اختبار قصير لمدى ملاءمة الحساسية لك."),
        Scoring = new(
            "Track them down, change the sensitivity, and compare. Nothing is recorded.",
            "تتبعهم وأسقطهم، ثم غيّر الحساسية وقارن. لا يُسجَّل شيء."),
        Texts = [SensitivityEndPage.Texts],
        Level = new SensitivityLevel(),
        Preview = new DeckView("View sensitivity check", isClose: true),
        Difficulties = [() => Rounds(10, Person(seconds: 1.6f, speed: 3, feints: 0.4f))],
        Statistics = _statistics,
        AvailableInBattle = false,
        KeepsRecords = false,
    };

    /// <summary>
    /// One kind of person, drawn count times.
    /// </summary>
    private static RequestParameters Rounds(int count, TargetInfo person) =>
        Request(new LevelInfo { numberOfDraws = count, timeBetweenSpawns = 1000, trainingTime = 60, targets = [person] });
}
