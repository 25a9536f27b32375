namespace Vantor.Services;

/// <summary>
/// The right to a reward, which only a finished session or a settled battle gives. An account has one credit of each of the
/// two sources; the next session or battle replaces it, so adverts that were passed over can't be saved up.
/// </summary>
internal static class Credits
{
    /// <summary>How long an advert runs.</summary>
    private static readonly TimeSpan _bonusDelay = TimeSpan.FromSeconds(5);

    public static Task Open(Sql sql, long account, string offer, DateTime now) => sql.Execute($"""
        insert into credit (account, source, offer, opened, base_paid, bonus_paid) values ({account}, {SourceOf(offer)!}, {offer}, {now}, 0, 0)
        on conflict (account, source) do update set offer = excluded.offer, opened = excluded.opened, base_paid = 0, bonus_paid = 0
        """);

    /// <summary>Uses up those of the wanted parts that are still open.</summary>
    /// <returns>The gold to pay to the locked account; none when nothing is due.</returns>
    public static async Task<int?> Redeem(Sql sql, long account, string offer, bool wantsBase, bool wantsBonus, Economy economy, DateTime now)
    {
        if (SourceOf(offer) is not { } source) return null;
        var credit = await sql.Row(
            $"select offer, opened, base_paid, bonus_paid from credit where account = {account} and source = {source}",
            static row => new Credit(row.GetString(0), row.Time(1), row.Flag(2), row.Flag(3)));
        if (credit is null || !Matches(offer, credit.Offer)) return null;

        var (paysBase, paysBonus) = (wantsBase && !credit.IsBasePaid, wantsBonus && !credit.IsBonusPaid);
        if (paysBonus ? now - credit.Opened < _bonusDelay : !paysBase) return null;
        await sql.Execute($"""
            update credit set base_paid = {credit.IsBasePaid || paysBase}, bonus_paid = {credit.IsBonusPaid || paysBonus}
            where account = {account} and source = {source}
            """);
        var reward = economy.Rewards.Single(reward => reward.Name == credit.Offer);
        return (paysBase ? reward.Base : 0) + (paysBonus ? reward.Bonus : 0);
    }

    private static string? SourceOf(string offer) => offer switch
    {
        Offers.Session => "session",
        Offers.BattleWon or Offers.BattleLost or Offers.BattleDraw or Offers.OpponentSurrendered => "battle",
        _ => null,
    };

    /// <summary>A client can't always tell who gave up first; it is then paid by the referee's result.</summary>
    private static bool Matches(string asked, string earned) =>
        asked == earned || asked == Offers.OpponentSurrendered || (asked, earned) is (Offers.BattleWon, Offers.OpponentSurrendered);

    private sealed record Credit(string Offer, DateTime Opened, bool IsBasePaid, bool IsBonusPaid);
}
