using Vantor.Content.Weapons;
using Vantor.Foundation;
using static Vantor.Content.Modes.CustomRows;
using static Vantor.Parameters.SingletonParameters;
using static Vantor.Parameters.SingletonParameters.WeaponInfo;

namespace Vantor.Content.Modes;

internal static class BombSite
{
    public static ModeDefinition Mode { get; } = new()
    {
        Code = "mob-sa-site",
        Name = new("Bomb Site", "موقع القنبلة"),
        Targets = new(
            "Defenders wait round the corners and shoot back. From Medium on, some come from behind.",
            "ينتظر المدافعون خلف الزوايا ويردّون النار، وابتداءً من المستوى المتوسط يأتي بعضهم من الخلف."),
        Scoring = new(
            "Follow the arrows to the bomb. Quick kills score, and every hit you take costs.",
            "اتبع الأسهم إلى القنبلة. الإسقاط السريع يمنحك نقاطًا، وكل إصابة تتلقاها تنقصها."),
        Level = new BombSiteLevel(),
        Preview = new YardView(),
        Difficulties =
        [
            () => Request(seconds: 120, ahead: 5, behind: 0, penalty: 100, reaction: 0.5f, far: 0),
            () => Request(seconds: 100, ahead: 6, behind: 1, penalty: 250, reaction: 0.35f, far: 1),
            () => Request(seconds: 85, ahead: 8, behind: 3, penalty: 500, reaction: 0.25f, far: 1.5f),
        ],
        CustomRows =
        [
            new CustomRow(CustomPlace.Session, nameof(LevelInfo.trainingTime), new("Time limit", "المهلة"),
                new("How long you have to reach the bomb.", "الوقت المتاح لك للوصول إلى القنبلة.")).Between(60, 240, 5, Units.Seconds),
            new CustomRow(CustomPlace.Session, nameof(LevelInfo.scorePenaltyPerHit), new("Penalty per hit", "عقوبة كل إصابة"),
                new("What you lose each time that you are hit.", "ما تخسره كلما أُصبت.")).Between(0, 500, 50, Units.Points),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.numberOfFrontSpawns), new("Defenders ahead", "المدافعون أمامك"),
                new("How many wait round the corners.", "عدد من ينتظرون خلف الزوايا.")).Between(1, 8, 1, Units.Targets),
            new CustomRow(CustomPlace.Targets, nameof(LevelInfo.numberOfBackSpawns), new("Defenders behind", "المدافعون خلفك"),
                new("How many come after you.", "عدد من يأتون من خلفك.")).Between(0, 3, 1, Units.Targets),
            new CustomRow(CustomPlace.Target, nameof(TargetInfo.minReactionTime), new("Quickest reaction", "أسرع رد فعل"),
                new("No defender fires sooner after seeing you.", "لا يطلق مدافع النار قبل هذه المدة من رؤيتك.")).Between(0.15f, 0.5f, 0.05f, Units.Seconds),
            new CustomRow(CustomPlace.Target, nameof(TargetInfo.maxReactionTime), new("Slowest reaction", "أبطأ رد فعل"),
                new("No defender takes longer, once alerted.", "لا يتأخر مدافع متنبّه أكثر من هذه المدة.")).Between(0.5f, 2, 0.05f, Units.Seconds),
            Health(50, 400, 50), .. Rifle, Acceleration(least: 10),
        ],
        Statistics =
        [
            StatKeys.Accuracy, StatKeys.CriticalAccuracy, StatKeys.AvgKillTime,
            StatKeys.FirstShotAccuracy, StatKeys.FirstShotOvershootPercentage, StatKeys.FirstShotUndershootPercentage,
        ],
        AvailableInBattle = false,
    };

    /// <param name="penalty">Points that a hit on the player costs.</param>
    /// <param name="reaction">A defender fires after one to two times so many seconds.</param>
    /// <param name="far">The weight of those at the far end of their lane, snipers among them.</param>
    private static RequestParameters Request(float seconds, int ahead, int behind, float penalty, float reaction, float far)
    {
        var rifle = WeaponRecords.Rifle();
        (rifle.autoReload, rifle.playerSettings.jumpHeight) = (true, 1);
        return new()
        {
            weapons = [rifle],
            levelInfo = new LevelInfo
            {
                trainingTime = seconds,
                withAmmo = true,
                numberOfFrontSpawns = ahead,
                numberOfBackSpawns = behind,
                frontSpawns = [new(WeaponType.AR, 2, 1, 1 + far, far), new(WeaponType.Shotgun, 1, 1, 0, 0), new(WeaponType.Sniper, far, 0, 0, 1)],
                backSpawns = [new(WeaponType.AR, 2), new(WeaponType.Shotgun, 1)],
                encounterTimeLimit = 10,
                scorePenaltyPerHit = penalty,
                targets = [new() { targetHP = 150, minReactionTime = reaction, maxReactionTime = 2 * reaction, initialReactionTimeMultiplier = 1.5f, crouchPercentage = 35 }],
            },
        };
    }
}
