/*
 * Defines the zombie mode: its code, its texts in English and Arabic, the level it plays in, its
 * preview and its single difficulty. Mode is built once and holds Request as a delegate, so the
 * weapon and movement settings are put together when a request is asked for.
 */
using Vantor.Content.Weapons;
using Vantor.Foundation;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

internal static class ZombieWaves
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "mob-zombie-waves",
        Name = new("Zombie", "الزومبي"),
        Targets = new(
            "Zombies rise from their graves, wave after wave. The small are quick, the large are tough.",
            "ينهض الزومبي من قبورهم موجة بعد موجة. الصغار سريعون، والكبار شديدو التحمل."),
        Scoring = new(
            "Stay alive. Every kill scores, and a headshot doubles it.",
            "ابقَ حيًا. كل إسقاط يمنحك نقاطًا، وتتضاعف بإصابة الرأس."),
        Texts = [new() { { "Health", "الصحة" } }],
        Level = new ZombieLevel(),
        Preview = new GraveyardView(),
        Difficulties = [Request],
        Statistics = [StatKeys.Accuracy, StatKeys.CriticalAccuracy],
        AvailableInBattle = false,
    };

    private static RequestParameters Request()
    {
        var rifle = WeaponRecords.Rifle();
        rifle.autoReload = true;

        // Slower than the runners, or one could lead them in circles for ever.
        var legs = rifle.playerSettings;
        // Walking forward, running and running while scoped share one speed, so running wins no
        // ground. Sideways is slower at 2.4, and backing away slowest at 1.8.
        legs.walkSpeedForward = legs.runSpeed = legs.runSpeed_scoped = 3.2f;
        legs.walkSpeedLeftRight = legs.walkSpeedForward_scoped = 2.4f;
        legs.walkSpeedBackward = legs.walkSpeedBackward_scoped = legs.walkSpeedLeftRight_scoped = legs.crouchSpeed = legs.crouchSpeed_scoped = 1.8f;
        legs.jumpHeight = 0.5f;
        // Ammunition counts here, and a kill gives 2 bullets back.
        return new() { weapons = [rifle], levelInfo = new LevelInfo { withAmmo = true, bulletRegenPerKill = 2 } };
    }
}
