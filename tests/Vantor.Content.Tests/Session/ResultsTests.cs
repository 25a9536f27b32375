/*
 * Opens the results page over a faked back office and reads its labels as a player would see them.
 * The constructor builds one clicking level with one preset, matches the stored records to it and
 * hands both to the panel. A test sets Answer, the stored best in Record or the session's own
 * EndStats, then calls Show and compares Text and Rows. Opening the page also updates the stored
 * best, so the order of Show calls within a test matters.
 */
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Records;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Session.Tests;

public sealed class ResultsTests : IDisposable
{
    private const string None = "–";

    private readonly Play _play = new("Gallery range");
    private readonly MobileScriptableObjectHolder _holder = MobileScriptableObjectHolder.Instance!;
    private readonly StatsPanelController _panel;

    public ResultsTests()
    {
        // Answer is read when a request comes in, so a test may change it between two openings.
        // While it is null the service is unreachable.
        _play.Run.Web.Route(APIConstants.EndPoints.BackOffice, _ => Answer ?? WebResponse.Unreachable("No network"));
        var modes = new MobileGamePresetsScriptableObject
        {
            ClickingLevels =
            [
                new TrainingModeData { ParametersPreset = [new()] }.Shows(
                    "accuracy", "criticalAccuracy", "avgKillTime", "killRatio", "avgTimeToTarget", "avgReactionTime",
                    "undershootPercentage", "overshootPercentage", "dps"),
            ],
        };
        // Must come before Record is used, which reads the first clicking level matched here.
        _holder.MobileGameRunTimeData.MatchLevels(modes);
        _panel = new SceneObject("Results").Add<Canvas>().AddResults();
        (_panel._mobileRunTimeData, _panel._mobilePresetsData) = (_holder.MobileGameRunTimeData, modes);
    }

    private WebResponse? Answer { get; set; }
    /// <summary>
    /// Looked up anew on each use; its ScoreData[0] holds the best result for the one preset.
    /// </summary>
    private TrainingModeRunTimeData Record => _holder.MobileGameRunTimeData.ClickingLevels[0];

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_service_s_answer_fills_the_page_and_is_compared_with_the_best_before_it()
    {
        // The former best that the answer is measured against: accuracy 95.4 - 90 = +5.4, and time
        // to kill 400 - 500 = −100, as seconds are shown in milliseconds.
        Record.ScoreData[0] = new MobileScoreData { user = new MobileUserStats { score = 900, accuracy = 90, avgKillTime = 0.5f, overshootPercentage = 10 } };
        Answer = Result(1000, 12, "\"accuracy\":95.4,\"avgKillTime\":0.4,\"overshootPercentage\":15");
        Show();

        Assert.Equal("1 000", Text("Figure"));
        // The service sent a percentile of 12, shown as 100 - 12.
        Assert.Equal("Better than 88 % of players", Text("Standing"));
        Assert.Equal(["Accuracy 95.4 +5.4", $"Headshot accuracy {None}", "Time to kill 400 −100", $"Kill ratio {None}", $"Time to target {None}",
            $"Reaction time {None}", $"Undershoot {None}"], Rows());
        Assert.Equal(1000, Record.ScoreData[0]!.user.score);

        // Opened again, the page does not compare the play with itself; and a worse play does not become the best.
        Show();
        // The record now holds 95.4 itself, yet the difference must still be +5.4 and not 0.
        Assert.Equal("Accuracy 95.4 +5.4", Rows()[0]);
        Answer = Result(800, 40, "\"accuracy\":80");
        Show();
        Assert.Equal("800", Text("Figure"));
        Assert.Equal(1000, Record.ScoreData[0]!.user.score);
    }

    [Fact]
    public void Without_the_service_the_page_shows_what_the_session_counted()
    {
        // Answer stays null here, so the figures can come from EndStats alone.
        _holder.EndStats = new MobileUserStats { score = 700, accuracy = 70, avgKillTime = 0.25f };
        Show();

        Assert.Equal("700", Text("Figure"));
        Assert.Equal("NO NETWORK\nCONNECTION", Text("Note"));
        Assert.Equal(["Accuracy 70.0", "Time to kill 250"], new[] { Rows()[0], Rows()[2] });
        Assert.False(_panel.InProgress);

        // A score of 0 counts as no result: the page says so and shows no accuracy although 70 is
        // given.
        _holder.EndStats = new MobileUserStats { score = 0, accuracy = 70 };
        Show();
        Assert.True(Scenes.FindByName("No score") is { ActiveSelf: true });
        Assert.Equal($"Accuracy {None}", Rows()[0]);
    }

    /// <summary>
    /// For the flick level a higher score is better, for the react level a lower one: 800 replaces
    /// 1000 there and 1250 does not. A score of 1 is not taken as a best although it is the lowest.
    /// </summary>
    [Theory]
    [InlineData("qp-flick-spheres-1", 800, "Best 1 000", 1000)]
    [InlineData("qp-flick-spheres-1", 1250, "Former best 1 000", 1250)]
    [InlineData("mob-react-wall-1", 1250, "Best 1 000", 1000)]
    [InlineData("mob-react-wall-1", 800, "Former best 1 000", 800)]
    [InlineData("mob-react-wall-1", 1, "Best 1 000", 1000)]
    public void With_too_few_players_for_a_percentile_the_result_stands_against_the_own_best(string code, int score, string standing, int best)
    {
        // The preset and the level being played get the same code, as the page's standing depends
        // on it.
        _panel._mobilePresetsData.ClickingLevels[0].ParametersPreset[0].Parameters.levelInfo.game_mode = Parameters.SingletonParameters.Level.game_mode = code;
        Record.ScoreData[0] = new MobileScoreData { user = new MobileUserStats { score = 1000, accuracy = 90 } };
        // A percentile of -1 means that the service has none to give.
        Answer = Result(score, -1, "\"accuracy\":95");
        Show();

        // The label has no-break spaces within its numbers, the expected texts have plain ones.
        Assert.Equal((standing, best), (Text("Standing").Replace('\u00A0', ' '), Record.ScoreData[0]!.user.score));
        Assert.False(_panel._percentileStatsHolder.HasValue);
    }

    [Fact]
    public void A_first_result_lights_no_ring_and_a_difference_is_that_of_the_figures_shown()
    {
        Answer = Result(30, -1, "\"accuracy\":3.3");
        Show();
        Assert.Equal(0, Scenes.FindByName("Score")!.Get<BrokenRing>()!.Lit);

        // Row 2 is the time to kill. The exact difference is 409.1 - 298.9 = 110.2, but the
        // figures show as 409 and 298, so the row must say 111.
        var row = Scenes.Find<StatsPanelContainer>()!.StatsHolders[2];
        row.Value = 0.4091f;
        row.Compare(0.2989f);
        _play.Seconds(1);
        Assert.Equal("Time to kill 409 +111", Rows()[2]);
    }

    /// <summary>
    /// Builds the service's JSON. Statistics come as ready-made pairs, spliced into the user object
    /// after the score; doubled braces turn into single ones.
    /// </summary>
    private static WebResponse Result(int score, int percentile, string statistics) =>
        new(200, FormattableString.Invariant($"{{\"result\":\"success\",\"data\":{{\"percentile\":{percentile},\"user\":{{\"score\":{score},{statistics}}}}}}}"));

    /// <summary>
    /// Opens the page for the level and preset that Record refers to, then gives the answer and the
    /// page's motion a second to finish before anything is read.
    /// </summary>
    private void Show()
    {
        _panel.InitializeStatsPanel(Utils.TrainingSkills.Clicking, 0, Utils.Difficulties.Easy);
        _play.Seconds(1);
    }

    /// <summary>
    /// A name that is not in the scene fails the test here with a null reference.
    /// </summary>
    private static string Text(string name) => Scenes.FindByName(name)!.Get<Label>()!.Text;

    /// <summary>What each row of the table shows, but for units.</summary>
    private static string[] Rows() => [.. Scenes.Find<StatsPanelContainer>()!.StatsHolders.Select(static row => string.Join(' ', row.Object
        .GetAllInChildren<Label>().Where(static label => label.Object.Name != "Unit").Select(static label => label.PlainText)))];
}
