/*
 * Describes the mode in which a roaming ball is tracked without shooting, along with the text key
 * and the two colours that its scenes use. Request builds the parameters for each difficulty, and
 * from Easy to Hard the ball gets quicker and smaller.
 */
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Localization;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class IronBall
{
    /// <summary>
    /// Key of the start prompt: Mode files the words under it in the general table and
    /// IronBallLevel looks them up by it, so both must use this constant.
    /// </summary>
    public const string FindTheBall = "countDown_findTheBall";

    /// <summary>
    /// The level's tracker takes Held as its hovered colour and Lost as its other one; the preview
    /// shows the ball in Lost.
    /// </summary>
    public static readonly Color Held = Color.Parse("#38F09A"), Lost = Color.Parse("#FF5038");

    /// <summary>
    /// Custom play starts from Medium: speed 4, size 6.5, with hops. The ranges of its rows, 3 to
    /// 12 for size and 1 to 10 for speed, contain the values of all three difficulties, so keep
    /// them wide enough when those change.
    /// </summary>
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "qp-track-sphere",
        Name = new("Iron Ball", "الكرة الحديدية"),
        Targets = new(
            "One ball roams round you and turns without warning. From Medium on it also hops.",
            "كرة واحدة تجول حولك وتنعطف دون إنذار، وتقفز أيضًا ابتداءً من المستوى المتوسط."),
        Scoring = new(
            "Keep the crosshair on it: a point for every millisecond. No need to shoot.",
            "أبقِ علامة التصويب عليها: نقطة لكل جزء من ألف من الثانية. لا حاجة إلى إطلاق النار."),
        Texts =
        [
            new(LocalizationConstants.GENERAL_TABLE_REF) { [FindTheBall] = new("Aim at the ball to start", "صوّب نحو الكرة للبدء") },
            new() { { "Go back to the training ground", "عد إلى ساحة التدريب" } },
        ],
        Level = new IronBallLevel(),
        Preview = new IronBallView(),
        Difficulties =
        [
            () => Request(speed: 3, size: 7, hops: false),
            () => Request(speed: 4, size: 6.5f, hops: true),
            () => Request(speed: 6.5f, size: 5, hops: true),
        ],
        CustomRows =
        [
            Duration, RelativeSize(3, 12), Speed(1, 10) with { Place = CustomPlace.Targets },
            new(CustomPlace.Targets, nameof(LevelInfo.jumpEnabled), new("Hops", "الوثب"),
                new("The ball hops every few seconds.", "تثب الكرة كل بضع ثوانٍ.")),
            Acceleration(least: 10),
        ],
        Statistics = [StatKeys.Accuracy],
        AvailableInBattle = true,
        NeedsNoShots = true,
    };

    /// <param name="speed">In metres a second.</param>
    /// <param name="size">Of the ball, in percent of the mode's base size.</param>
    private static RequestParameters Request(float speed, float size, bool hops) => new()
    {
        weapons = [WeaponRecords.Pistol()],
        levelInfo = new LevelInfo { trainingTime = 60, targetMoveSpeed = speed, sphereSizeInput = size, jumpEnabled = hops, withAmmo = false },
    };
}
