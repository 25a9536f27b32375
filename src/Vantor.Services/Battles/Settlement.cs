namespace Vantor.Services;

/// <summary>What a finished battle does to the two accounts.</summary>
internal static class Settlement
{
    public static async Task<bool> Apply(Sql sql, BattleOutcome outcome, DateTime now)
    {
        if (outcome.First.Account == outcome.Second.Account) throw new ArgumentException("Nobody can fight themselves.", nameof(outcome));
        if (await sql.Execute($"insert into battle (id, settled) values ({outcome.BattleId}, {now}) on conflict do nothing") == 0) return false;

        (BattlePlayer Player, BattlePlayer Opponent, BattleResult Result)[] sides =
            [(outcome.First, outcome.Second, outcome.Result), (outcome.Second, outcome.First, Opposite(outcome.Result))];
        var standings = new List<(long, int)>();
        foreach (var (player, opponent, result) in sides.OrderBy(static side => side.Player.Account))
        {
            if (player.Account is not { } id) continue;
            var account = await Account.Lock(sql, id);
            var rating = Math.Max(0, account.Rating + EloRatingCalculator.RatingAfter(player.Rating, opponent.Rating, result) - player.Rating);
            await sql.Execute($"""
                update account set rating = {rating}, battles_played = battles_played + 1, battles_won = battles_won + {result == BattleResult.Victory},
                    last_result = {result.ToString()}, last_change = {rating - account.Rating}
                where id = {id}
                """);
            await Credits.Open(sql, id, OfferFor(result, outcome.IsForfeit), now);
            standings.Add((id, rating));
        }
        await new Board(sql, DataKeys.Rating).Set([.. standings]);
        return true;
    }

    private static BattleResult Opposite(BattleResult result) => result switch
    {
        BattleResult.Victory => BattleResult.Defeat,
        BattleResult.Defeat => BattleResult.Victory,
        _ => result,
    };

    private static string OfferFor(BattleResult result, bool isForfeit) => result switch
    {
        BattleResult.Victory => isForfeit ? Offers.OpponentSurrendered : Offers.BattleWon,
        BattleResult.Defeat => Offers.BattleLost,
        _ => Offers.BattleDraw,
    };
}
