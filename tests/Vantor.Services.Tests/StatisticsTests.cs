/*
 * Checks how results are posted, stored, ranked and paid, with a last case for the version check.
 * A play is normally two posts under one play id, first a verification and then the statistics,
 * and TestPlayer.Play does both. Tests that need an odd order, a repeated id or odd statistics
 * call Post themselves. They then read back the last and best result, the leaderboard and the
 * session reward, where "25" means paid and "False" refused. A percentile of -1 means that none
 * can be given, and a lower percentile is better.
 */
using System.Text.Json;
using static Vantor.Services.Tests.TestPlayer;

namespace Vantor.Services.Tests;

public sealed class StatisticsTests : SignedInTests
{
    /// <summary>
    /// A mode in which the score is a time, so lower is better.
    /// </summary>
    private const string Reaction = "mob-react-wall-1";

    [Fact]
    public async Task Last_and_best_come_back_with_their_statistics()
    {
        Assert.Equal((0, -1), await Player.Score("best"));
        await Player.Post("one", Spheres);
        // The score appears twice and the later one, 900, counts, even as text. "NaN" and the
        // missing killRatio both come back as -1, and the field count below shows that "own" is
        // not passed on.
        await Player.Post("one", Spheres, """{"score":1,"accuracy":"97.5","avgCorrectionTime":0.25,"dps":"NaN","own":[1],"score":"900"}""");
        // Play "one" already has its result, so these 5000 points are ignored and the best stays
        // 900.
        await Player.Post("one", Spheres, """{"score":5000}""");
        await Player.Play(400);

        var best = (await Player.Result("best")).GetProperty("user");
        Assert.Equal([900, 97.5, 0.25, -1, -1], "score accuracy avgCorrectingTime dps killRatio".Split(' ').Select(key => best.GetProperty(key).GetDouble()));
        Assert.Equal(15, best.EnumerateObject().Count());
        Assert.Equal((400, -1), await Player.Score("last"));
        Assert.Equal((0, -1), await Player.Score("last", "qp-flick-spheres-2"));
    }

    /// <summary>
    /// Text cut off in the middle, a misspelt key and an empty text must all read as no result
    /// rather than fail the request. The next play then becomes the best although 400 is below the
    /// lost 900.
    /// </summary>
    [Theory]
    [InlineData("{\"score\":90")]
    [InlineData("{\"sc0re\":900}")]
    [InlineData("")]
    public async Task A_damaged_result_counts_as_none_and_the_next_one_is_kept_and_paid(string damaged)
    {
        await Player.Play(900);
        await Services.Database.Write(sql => sql.Execute($"update result set last_play = {damaged}, best_play = {damaged}"));
        Assert.Equal((0, -1), await Player.Score("best"));

        await Player.Play(400);
        Assert.Equal((400, 400), ((await Player.Score("last")).Score, (await Player.Score("best")).Score));
        Assert.Equal("25", await Player.Claim(Offers.Session, "base"));
    }

    /// <summary>
    /// The percentile is the share of players with a better best score, counted over all who have
    /// one. With 2500 among five, two have 3000, so 2 / 5 gives 40. The leader would get 0 and is
    /// shown 1, and a player without a result gets 100.
    /// </summary>
    [Fact]
    public async Task A_percentile_needs_five_players()
    {
        await Player.Play(2500);
        foreach (var score in (int[])[1000, 2000, 3000]) await (await Services.SignIn($"with {score}")).Play(score);
        Assert.Equal((2500, -1), await Player.Score("best"));

        var fifth = await Services.SignIn("fifth");
        await fifth.Play(3000);
        Assert.Equal((2500, 40), await Player.Score("best"));
        Assert.Equal((3000, 1), await fifth.Score("best"));
        Assert.Equal((0, 100), await (await Services.SignIn("new")).Score("best"));

        // The player's own best is no other player.
        await Player.Play(1500);
        // Three others beat 1500, which gives 3 / 5 = 60. Counting the player's own 2500 as well
        // would give 80.
        Assert.Equal((1500, 60), await Player.Score("last"));
        // The change is in percentile, 40 - 60 = -20; the points themselves fell by 40 percent.
        Assert.Equal(-20, (await Player.Result("last")).GetProperty("percentage_change").GetInt32());
    }

    /// <summary>
    /// Version 4 counts as a custom level: its 9000 is kept for the player but reaches neither its
    /// own leaderboard nor the best of version 1.
    /// </summary>
    [Fact]
    public async Task A_custom_level_keeps_the_players_own_results_and_is_on_no_board()
    {
        const string custom = "qp-flick-spheres-4";
        await Player.Play(9000, custom);

        Assert.Equal((9000, 0), ((await Player.Score("best", custom)).Score, (await Player.Score("best")).Score));
        Assert.Empty(await Player.Ask(BackendCalls.Leaderboard(custom, 10)));
    }

    [Fact]
    public async Task In_a_reaction_test_the_lowest_time_is_the_best_and_no_hit_is_none()
    {
        await Player.Play(1, Reaction);
        // A time of 1 is kept as the last result but is too low to become the best or to be
        // ranked. Otherwise it would beat every real time.
        Assert.Equal((1, 0), ((await Player.Score("last", Reaction)).Score, (await Player.Score("best", Reaction)).Score));
        Assert.Empty(await Player.Ask(BackendCalls.Leaderboard(Reaction, 10)));

        foreach (var time in (int[])[300, 240, 280, 0]) await Player.Play(time, Reaction);
        foreach (var time in (int[])[190, 250, 1200, 1205]) await (await Services.SignIn($"in {time}")).Play(time, Reaction);
        // One of five players is faster than 240, so 1 / 5 gives 20. The 0 played last stands for
        // no hit and ranks at 100, without replacing the best.
        Assert.Equal((240, 20), await Player.Score("best", Reaction));
        Assert.Equal((0, 100), await Player.Score("last", Reaction));
        Assert.Equal([190, 240, 250, 1200, 1205], (await Player.Ask(BackendCalls.Leaderboard(Reaction, 10))).Select(row => row.Value));
    }

    /// <summary>
    /// The cases are no verification, a verification for another version, and a mode that does not
    /// exist. The first two keep the 700 as the last result, the third keeps nothing.
    /// </summary>
    [Theory]
    [InlineData(null, Spheres)]
    [InlineData("qp-flick-spheres-2", Spheres)]
    [InlineData("qp-flick-invented-1", "qp-flick-invented-1", 0)]
    public async Task A_result_without_its_verification_is_kept_but_neither_ranked_nor_paid_and_one_without_a_mode_is_not_kept(
        string? verified, string posted, int kept = 700)
    {
        if (verified is not null) await Player.Post("play", verified);
        Assert.Equal(200, await Player.Post("play", posted, """{"score":700}"""));
        // Verifying after the fact and posting again under the same id must not turn the play into
        // a ranked or paid one.
        await Player.Post("play", posted);
        await Player.Post("play", posted, """{"score":700}""");

        Assert.Equal(kept, (await Player.Score("last", posted)).Score);
        Assert.Empty(await Player.Ask(BackendCalls.Leaderboard(posted, 10)));
        Assert.Equal("False", await Player.Claim(Offers.Session, "base"));
    }

    /// <summary>
    /// Each level's score is cut to a whole number before adding: 100 + 250 + 50 = 400, where the
    /// plain sum would give 401. Accuracy is averaged over the two levels that report one. The
    /// verification names another code than the result, and the run is still paid.
    /// </summary>
    [Fact]
    public async Task An_assessment_is_filed_under_whoever_is_signed_in_with_the_sum_of_its_levels()
    {
        await Player.Post("run", "as-click-wall-2");
        await Player.Post("run", "as-mix-clicking-1", """[{"score":100.7,"accuracy":"80"},{"score":"250.6","accuracy":90},{"score":50}]""");
        var user = (await Player.Result("best", "as-mix-clicking-1")).GetProperty("user");
        Assert.Equal((400, 85), (user.GetProperty("score").GetInt32(), user.GetProperty("accuracy").GetInt32()));
        Assert.Equal("25", await Player.Claim(Offers.Session, "base"));
    }

    [Fact]
    public async Task Results_are_the_account_s_whatever_user_id_comes_with_them()
    {
        await Player.Play(900);
        await Player.Post("running", Spheres);

        // A new account on the same device.
        var other = await Services.SignIn("second");
        other.UserId = Player.UserId;
        // The other account sends the first one's user id, yet sees no result of it and gets 409
        // for the play that the first account began.
        Assert.Equal((0, 409), ((await other.Score("best")).Score, await other.Post("running", Spheres, """{"score":1}""")));
        await other.Play(50);
        Assert.Equal((50, "25"), ((await other.Score("best")).Score, await other.Claim(Offers.Session, "base")));
        // Without a ticket the user id alone neither stores a result nor reveals the 900.
        other.Login = null;
        Assert.Equal(401, await other.Post("own", Spheres, """{"score":1}"""));
        Assert.DoesNotContain("900", (await other.Query("best")).Text, StringComparison.Ordinal);

        // A device that has lost its id still finds the account's results.
        Player.UserId = "anew";
        Assert.Equal((900, 900), ((await Player.Score("last")).Score, (await Player.Score("best")).Score));
    }

    /// <summary>
    /// "elsewhere" is begun before 300 other plays, half of which are never finished, and its
    /// result must still be ranked. Old rows have to go meanwhile: 301 plays were begun, and at
    /// most 201 may remain.
    /// </summary>
    [Fact]
    public async Task However_many_sessions_are_begun_the_running_one_counts_and_few_plays_are_kept()
    {
        await Player.Post("elsewhere", Spheres);
        for (var i = 0; i < 300; i++)
        {
            await Player.Post($"play-{i}", Spheres);
            if (i % 2 == 0) await Player.Post($"play-{i}", Spheres, """{"score":10}""");
        }
        await Player.Post("elsewhere", Spheres, """{"score":20}""");
        Assert.Equal(20, Assert.Single(await Player.Ask(BackendCalls.Leaderboard(Spheres, 10))).Value);
        Assert.InRange((await Services.Database.Read(sql => sql.Number($"select count(*) from play")))!.Value, 1, 201);
    }

    /// <summary>
    /// The services run as version 2.3.0. 2.10 is newer because 10 is more than 3, though it sorts
    /// lower as text. A lower second number only advises an update, a lower first number demands
    /// one, and no version at all asks for nothing.
    /// </summary>
    [Theory]
    [InlineData("", "no_action_required")]
    [InlineData("2.3.7", "no_action_required")]
    [InlineData("2.10", "no_action_required")]
    [InlineData("2.2.9", "update_advised")]
    [InlineData("1.9", "update_necessary")]
    public async Task Versions_are_compared_by_their_numbers(string client, string action)
    {
        // This player never signs in, so the version check has to answer without a ticket.
        var response = await new TestPlayer(Services).Send("GET", ServicePaths.Version, new Dictionary<string, string> { ["client"] = client });
        var answer = JsonElement.Parse(response.Text);
        Assert.Equal(("success", action), (answer.GetProperty("result").GetString(), answer.GetProperty("action").GetString()));
    }
}
