/*
 * Checks how a battle changes ratings, statistics and gold. SettleBattle takes the referee's
 * outcome, built from the entries that EnterBattle returns, and what a client reports or claims
 * later is measured against it. The rating formula is tested alone first, then as part of a
 * settlement and its leaderboard.
 */
namespace Vantor.Services.Tests;

public sealed class BattleTests : SignedInTests
{
    private static BattlePlayer Partner(int rating) => new(null, "", "Practice partner", rating);

    /// <summary>
    /// The cases fit the Elo formula with a step of 20. At 1000 against 1400 a win is expected in 1
    /// of 11 battles, so it brings 20 * 10/11, about 18, and a defeat costs only 2. From 3 a defeat
    /// would lead to -7, but a rating stops at 0.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000, BattleResult.Victory, 1010)]
    [InlineData(1000, 1000, BattleResult.Draw, 1000)]
    [InlineData(1000, 1400, BattleResult.Victory, 1018)]
    [InlineData(1000, 1400, BattleResult.Defeat, 998)]
    [InlineData(1400, 1000, BattleResult.Draw, 1392)]
    [InlineData(3, 3, BattleResult.Defeat, 0)]
    public void Ratings_move_by_the_surprise(int rating, int opponent, BattleResult result, int after) =>
        Assert.Equal(after, EloRatingCalculator.RatingAfter(rating, opponent, result));

    [Fact]
    public async Task A_battle_is_settled_once_for_both()
    {
        var other = await Services.SignIn("second");
        // Beating a partner of 800 lifts Player from 0 to 20, so the two sides of the next battle
        // start unequal. It must be settled before the entries below are made, since they carry
        // the rating.
        await Services.Core.SettleBattle(new("warm-up", await Player.EnterBattle(), Partner(800), BattleResult.Victory), Services.Now);
        var outcome = new BattleOutcome("battle", await other.EnterBattle(), await Player.EnterBattle(), BattleResult.Victory);
        // Eight calls race with the same battle id, and just one may report that it settled the
        // battle. At 0 against 20 the winner gains 10.6 and gets 11, while the loser falls to 9.
        var settled = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(() => Services.Core.SettleBattle(outcome, Services.Now))));

        Assert.Single(settled, true);
        Assert.Equal(
            [(other.Login!.PlayerId, 11, """{"BattlesPlayed":1,"BattlesWon":1}"""), (Player.Login!.PlayerId, 9, """{"BattlesPlayed":2,"BattlesWon":1}""")],
            (await Player.Ask(BackendCalls.Leaderboard(DataKeys.Rating, 100))).Select(row => (row.PlayerId, row.Value, row.Profile!.AvatarUrl!)));
        // The entry still says 20; Refresh has to fetch the present rating.
        Assert.Equal(9, (await Services.Core.Refresh(outcome.Second)).Rating);

        // The client repeats what the referee found, a defeat and 9 - 20 = -11, so there is no
        // warning.
        await Player.Run(CloudFunctions.UpdateBattleData, new { battleResult = "Defeat" });
        await Player.Run(CloudFunctions.SetStatistics, new { change = -11 });
        Assert.Empty(Services.Warnings);
        // Nine false reports follow, yet they lead to one warning and not to nine.
        for (var change = 11; change < 20; change++)
        {
            await Player.Run(CloudFunctions.UpdateBattleData, new { battleResult = "Victory" });
            await Player.Run(CloudFunctions.SetStatistics, new { change });
        }
        Assert.Single(Services.Warnings);
    }

    /// <summary>
    /// The claimed offer must fit the settled result. After a forfeit, claims that name the
    /// surrender or the plain result are both accepted, but the amount follows the result: a loser
    /// who claims OpponentSurrendered gets 35, not 150.
    /// </summary>
    [Theory]
    [InlineData(BattleResult.Victory, false, Offers.BattleWon, "150")]
    [InlineData(BattleResult.Victory, true, Offers.OpponentSurrendered, "150")]
    [InlineData(BattleResult.Victory, true, Offers.BattleWon, "150")]
    [InlineData(BattleResult.Draw, false, Offers.BattleDraw, "75")]
    [InlineData(BattleResult.Defeat, true, Offers.BattleLost, "35")]
    [InlineData(BattleResult.Defeat, true, Offers.OpponentSurrendered, "35")]
    [InlineData(BattleResult.Defeat, false, Offers.BattleWon, "False")]
    [InlineData(BattleResult.Victory, false, Offers.Session, "False")]
    public async Task The_reward_is_that_of_the_referee_s_result(BattleResult result, bool isForfeit, string claimed, string paid)
    {
        await Services.Core.SettleBattle(new("battle", await Player.EnterBattle(), Partner(0), result, isForfeit), Services.Now);
        // The bonus half of "both" is open only after five seconds.
        Services.Wait(5);
        Assert.Equal(paid, await Player.Claim(claimed, "both"));
        Assert.Equal("False", await Player.Claim(claimed, "both"));
    }
}
