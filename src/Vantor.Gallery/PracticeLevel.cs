/*
 * Puts together a full session from components: a preset request, targets, a combo display,
 * statistics and end conditions. TargetReturn keeps targets standing at three places, the session
 * controller holds the score and statistics providers, and the EndConditionChecker on the same
 * object ends play by kills or by time.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Session;
using Vantor.Content.Targets;
using Vantor.Content.Weapons;
using Vantor.EndConditions;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Gallery;

/// <summary>
/// A whole session without a mode's code: twenty kills or sixty seconds, whichever comes first. The quickest proof that
/// the game is alive.
/// </summary>
internal sealed class PracticeLevel : Level
{
    /// <summary>
    /// The scene repeats the text of Name below, so a rename has to change both. trainingTime is in
    /// seconds and gives the minute of play.
    /// </summary>
    private static readonly Asset<RequestParametersPreset[]> _presets = new(() =>
    [
        new RequestParametersPreset
        {
            Parameters = new RequestParameters
            {
                weapons = [WeaponRecords.Pistol()],
                levelInfo = new LevelInfo
                {
                    game_mode = "qp-click-practice-1", name = "Practice", scene = "S_Practice", trainingTime = 60, lockPlayer = true, bulletRegenPerKill = 1,
                },
            },
        },
    ]);

    public override string Name => "S_Practice";

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, _presets, feet: default, direction: Vector3.UnitZ);
        RangeHall.Add(scene);
        scene.Add<TargetReturn>("Targets", targets =>
        {
            targets._target = TargetTemplates.Sphere.Value.Object;
            // One target stands at each place and comes back there, so the length of this list is
            // how many can be up at once.
            targets._places = [new(-3, 2.35f, 13), new(1.15f, 1.35f, 10.5f), new(3.4f, 3, 16)];
        });

        LessonHud.AddCombo(scene);
        var session = scene.AddSession<ValorantAcademyGameController>(session =>
        {
            session._gameModeSubTitleOverride = "Hit 20 spheres within a minute. Pace and accuracy count alike.";
            session._scoreProvider = new AccuracyBasedScoreProvider { _multiplier = 100 };
            session._statsProviders =
            [
                new AverageAccuracyStatisticProvider { _showInHUD = true, _hudLocation = StatsUI.StatLocation.RightCenter },
                new FirstShotAccuracyStatisticProvider(), new TimeToTargetStatisticProvider(),
            ];
        });
        session.Object.Add<EndConditionChecker>(end =>
        {
            // Any lets the first condition that is met end the session: the last kill after 40
            // seconds ends it there, otherwise the clock does at 60.
            end._endConditionsRequired = EndConditionsRequired.Any;
            end._endConditions =
            [
                new KillCountEndCondition { _hudKey = StatKeys.TargetsRemaining, _displayName = "Targets left" },
                new TimerEndCondition { _hudKey = StatKeys.TimeRemaining, _displayName = "Time left", _hudLocation = StatsUI.StatLocation.LeftSide },
            ];
        });
    }
}
