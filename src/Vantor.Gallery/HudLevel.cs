/*
 * Fills the HUD with made-up figures and keeps it busy, with no session behind it. Build adds the
 * menu controller and the HUD parts before the sample, which looks them up when it starts and
 * can't do without them. The sample adds statistics and instructions once, then runs an endless
 * step that raises the score, marks hits and turns the direction hints.
 */
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Session;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Session;
using Vantor.Targets;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Gallery;

/// <summary>The HUD over the range, with everything it can show at once.</summary>
internal sealed class HudLevel : Level
{
    public override string Name => "Gallery HUD";

    protected override void Build(SceneBuilder scene)
    {
        RangeHall.Add(scene);
        GalleryEye.Add(scene, new(0, 1.65f, 0), new(0, 0.02f, 1));
        scene.AddMenuController();
        SessionHud.Add(scene);
        LessonHud.AddDirections(scene);
        scene.Add<HudSample>("Sample");
    }

    /// <summary>Stands in for a session: counts down again and again while hits come in.</summary>
    private sealed class HudSample : Component
    {
        /// <summary>
        /// The running total; it is shown at the start and raised in each round.
        /// </summary>
        private float _score = 143000;
        private UIDirectionIndicator _lesson = null!;

        protected override void OnStarted()
        {
            // These two elements are switched on first, then filled.
            Hud.SetActive(UIElementID.StatsUI, true);
            Hud.SetActive(UIElementID.FPSCounter, true);
            var statistics = Scenes.Find<StatsUI>()!;
            // The key given here is the one by which Play later updates the score. The four
            // statistics use different formats and places, so that each can be checked.
            statistics.AddStat(new("Score", StatKeys.Score, _score, 0, StatistickType.Default, ProcentileType.None), StatsUI.StatLocation.LeftCenter);
            statistics.AddStat(new("Targets", StatKeys.Targets, 14, 0, StatistickType.Default, ProcentileType.None), StatsUI.StatLocation.MainCenter);
            statistics.AddStat(new("Accuracy", StatKeys.Accuracy, 94.1f, 1, StatistickType.Procentile, ProcentileType.None), StatsUI.StatLocation.RightCenter);
            statistics.AddStat(new("Time to kill", StatKeys.KillTime, 0.438f, 0, StatistickType.Time, TimeUnitType.Millieseconds), StatsUI.StatLocation.LeftSide);
            var instructions = Scenes.Find<InstructionsUI>()!;
            (instructions.Title, instructions.SubTitle) = ("Sphere clash", "Hit 20 spheres. Each one counts more, the sooner you hit it.");
            var directions = Scenes.Find<HitIndicatorUI>()!;
            _lesson = Scenes.Find<UIDirectionIndicator>()!;
            // Play doesn't end by itself, so it runs as a step of this component and gives control
            // back at each wait.
            StartStep(Play(statistics, Scenes.Find<CountdownUI>()!, Scenes.Find<HitMarkerUI>()!, directions));
        }

        private IEnumerator<Wait> Play(StatsUI statistics, CountdownUI countdown, HitMarkerUI marker, HitIndicatorUI directions)
        {
            for (var round = 0; ; round++)
            {
                // The countdown of 3 s starts anew every 3.5 s, and the hit comes halfway through
                // it.
                countdown.Countdown(3, null, showCounter: true);
                yield return Wait.Seconds(1.5f);
                // Raises the field and shows the new total at once: 152400 in the first round.
                statistics.UpdateStat(StatKeys.Score, _score += 9400, instantUpdate: false);
                // Odd rounds are critical hits, so both markers take turns.
                marker.DisplayHit(crit: round % 2 == 1);
                _lesson.ToggleDirectionIndicator(round % 2 == 0 ? Utils.Direction.LEFT : Utils.Direction.RIGHT);
                _lesson.ToggleScoreDisplay(92 - round * 30);
                // Goes through the direction values 0 to 7, then begins again.
                directions.DisplayHit((HitIndicatorUI.HitDirection)(round % 8));
                yield return Wait.Seconds(2);
                // Comes once, after the third round and about 10.5 s of waiting; the loop goes on
                // beneath it.
                if (round == 2) MenuController.Instance!.PushPopupElement(UIElementID.GameOverScreen);
            }
        }
    }
}
