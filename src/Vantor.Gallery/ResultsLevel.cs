/*
 * Shows a results panel filled with fixed numbers. Build makes the page and hands the panel two
 * static assets, the presets and the run-time record. ResultsSample sits on the panel's own object
 * and, once started, sets up the preview, writes an earlier score into the record and then shows a
 * better one. The panel and the sample share that record, so the score has to be written before
 * the better one is shown.
 */
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Gallery;

/// <summary>The results of a session that was better than the best before it.</summary>
internal sealed class ResultsLevel : Level
{
    private static readonly Asset<MobileGamePresetsScriptableObject> _modes = new(() => new()
    {
        ClickingLevels =
        [
            new TrainingModeData { ParametersPreset = [new()] }.Shows(
                StatKeys.Accuracy, StatKeys.AvgKillTime, StatKeys.AvgTimeToTarget, StatKeys.AvgReactionTime,
                StatKeys.AvgCorrectionTime, StatKeys.OvershootPercentage, StatKeys.UndershootPercentage),
        ],
    });

    private static readonly Asset<MobileGameRunTimeScriptableObject> _record = new(() => new() { APIstatus = APIStatus.GotPost });

    public override string Name => "Gallery results";

    protected override void Build(SceneBuilder scene)
    {
        var page = scene.Page("Results");
        page.TopBar("Sphere clash");
        var panel = page.AddResults();
        (panel._mobileRunTimeData, panel._mobilePresetsData) = (_record, _modes);
        panel.Object.Add<ResultsSample>();
    }

    private sealed class ResultsSample : Component
    {
        protected override void OnStarted()
        {
            var panel = Get<StatsPanelController>()!;
            panel.InitializeStatsPanelPreview(Utils.TrainingSkills.Clicking, 0, Utils.Difficulties.Easy);
            // ShowScore is handed only the better score; the earlier one, 13700 points, reaches
            // the panel through the record they share.
            _record.Value.ClickingLevels[0].ScoreData[0] = new MobileScoreData
            {
                user = Stats(13700, 92.3f, over: 11.8f, under: 7.2f, 0.431f, 0.302f, 0.214f, 0.096f),
            };
            var better = Stats(14200, 93.4f, over: 12.6f, under: 6.9f, 0.422f, 0.296f, 0.214f, 0.094f);
            panel.ShowScore(new MobileScoreData { user = better, percentile = 12, percentage_change = 2 });
        }

        /// <summary>
        /// The times come in a fixed order: kill, to target, reaction, correcting. The span is read
        /// at 0 to 3, so fewer than four values throw and a fifth would be ignored.
        /// </summary>
        private static MobileUserStats Stats(int score, float accuracy, float over, float under, params ReadOnlySpan<float> times) => new()
        {
            score = score,
            accuracy = accuracy,
            overshootPercentage = over,
            undershootPercentage = under,
            avgKillTime = times[0],
            avgTimeToTarget = times[1],
            avgReactionTime = times[2],
            avgCorrectingTime = times[3],
        };
    }
}
