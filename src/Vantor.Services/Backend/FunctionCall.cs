/*
 * Runs one cloud function by name on an account that the caller has locked. The methods check the
 * request against the values in Account and the title's economy, then write through Sql. They
 * don't update the Account object, so its gold and claims remain those from before the call. Every
 * change of gold ends in ChangeGold, which sets the balance from that old value; a function must
 * therefore call it at most once, with the whole sum.
 */
using System.Text.Json;

namespace Vantor.Services;

/// <summary>
/// The cloud functions, run for one locked account. Prices and limits are the service's own: an argument only says what
/// is wanted. Each answers with JSON, and with false when it refuses.
/// </summary>
internal sealed class FunctionCall(Sql sql, Account account, ServiceOptions options, DateTime now)
{
    /// <summary>
    /// These are JSON literals, since RunFunction parses whatever Run returns.
    /// </summary>
    private const string Done = "true", Refused = "false";
    private const int MaxGold = 1_000_000_000;

    private readonly PlayerData _owned = new(sql, account, options.Title);
    private readonly Economy _economy = options.Title.Economy;

    /// <summary>
    /// The count starts anew with the date, not 24 hours after the last claim: three claims up to
    /// 23:50 count as 0 at 00:05. A claim dated ahead of now keeps its count.
    /// </summary>
    private int ClaimsToday => account.ClaimedAt.Date < now.Date ? 0 : account.Claims;

    /// <summary>
    /// In SubtractGold the pattern turns away a missing amount and also a negative one, which would
    /// otherwise add gold. ConvertGameModeData writes twice, so its answer is a JSON string that
    /// itself contains JSON.
    /// </summary>
    public async Task<string> Run(string name, JsonElement argument) => name switch
    {
        CloudFunctions.UnlockGameMode => await Unlock(new GameMode { Skill = argument.Text("skill"), Mode = argument.Text("mode") }.GetKey(), argument.Text("version")),
        CloudFunctions.UpgradeWeapon => await Upgrade(argument.Text("gameMode")),
        CloudFunctions.SubtractGold => argument.Whole("Value") is > 0 and var amount && amount <= account.Gold ? await ChangeGold(-amount) : Refused,
        CloudFunctions.AddGold => Refused,
        CloudFunctions.ApplyAdReward => await PayReward(argument.Text("id"), argument.Text("rewardType")),
        CloudFunctions.AddDailyGold => await PayDailyGold(),
        CloudFunctions.RewardProgressiveGold => await PayTimedGold(),
        CloudFunctions.CheckProgressiveGold => await CheckGifts(),
        CloudFunctions.UpdateBattleData => await CompareResult(argument.Text("battleResult")),
        CloudFunctions.SetStatistics => await CompareRatingChange(argument.Whole("change")),
        CloudFunctions.SetRegistrationEventSent => await Store($"update account set is_registered = 1 where id = {account.Id}"),
        CloudFunctions.ConvertGameModeData => Wire.Write(Wire.Write(await _owned.Modes())),
        _ => throw Refusal.NotAvailable(),
    };

    private async Task<string> Unlock(string key, string difficulty)
    {
        // The difficulty is matched without regard to case, but from here on the title's own
        // spelling is used. PlayerData compares stored names exactly and would not find another
        // spelling.
        var version = options.Title.FindMode(key)?.Versions.Find(version => version.Name.Equals(difficulty, StringComparison.OrdinalIgnoreCase));
        if (version is null) return Refused;
        // Comes before the price, so asking again for something free or already bought costs
        // nothing and inserts no second row.
        if ((await OwnedOf(key)).Contains(version.Name)) return Done;
        if (version.Cost > account.Gold) return Refused;
        await sql.Execute($"insert into unlocked (account, mode, difficulty) values ({account.Id}, {key}, {version.Name})");
        return await ChangeGold(-version.Cost);
    }

    private async Task<string> Upgrade(string key)
    {
        // The list is also empty for an unknown mode, so the lookup by key on the next line can't
        // fail.
        if (await OwnedOf(key) is []) return Refused;
        var level = (await _owned.WeaponLevels())[key];
        // UpgradeCosts[level] is the price of leaving that level: going from 1 to 2 costs
        // UpgradeCosts[1]. The maximum is tested first, so no price is looked up beyond it.
        if (level >= Economy.MaxWeaponLevel || _economy.UpgradeCosts[level] > account.Gold) return Refused;
        await sql.Execute($"""
            insert into weapon (account, mode, level) values ({account.Id}, {key}, {level + 1})
            on conflict (account, mode) do update set level = excluded.level
            """);
        return await ChangeGold(-_economy.UpgradeCosts[level]);
    }

    /// <summary>
    /// Any other word for the parts wants neither, and Redeem then returns null. If "both" is asked
    /// 3 seconds after the credit was opened, nothing is paid or used up, while "base" alone would
    /// be paid at once.
    /// </summary>
    private async Task<string> PayReward(string offer, string parts) =>
        await Credits.Redeem(sql, account.Id, offer, wantsBase: parts is "base" or "both", wantsBonus: parts is "bonus" or "both", _economy, now) is { } gold
            ? await ChangeGold(gold)
            : Refused;

    private async Task<string> PayDailyGold()
    {
        // A player who has never had the gift has no date, and a comparison with null is false, so
        // the gift is paid.
        if (account.DailyGoldAt?.Date >= now.Date) return Refused;
        await sql.Execute($"update account set daily_gold_at = {now} where id = {account.Id}");
        return await ChangeGold(_economy.DailyGold);
    }

    private async Task<string> PayTimedGold()
    {
        var (claims, gifts, waits) = (ClaimsToday, _economy.TimedGold.GoldValues, _economy.TimedGold.GetWaitTimes());
        // The day's first gift needs no wait, and testing claims > 0 first also keeps the index
        // from being -1. Later gifts take the wait of the claim before, and the last wait serves
        // for the rest: with 2 waits, 3 claims use waits[1].
        if (claims >= gifts.Count || (claims > 0 && now - account.ClaimedAt < waits[Math.Min(claims, waits.Count) - 1])) return Refused;
        await sql.Execute($"update account set claims = {claims + 1}, claimed_at = {now} where id = {account.Id}");
        return await ChangeGold(gifts[claims]);
    }

    private async Task<string> CheckGifts()
    {
        // Nodes differ by moments, and requests overtake each other. What lies further ahead is from a clock that was wrong,
        // and would hold the gifts back until then.
        var latest = now.AddMinutes(1);
        await sql.Execute($"update account set daily_gold_at = {now} where id = {account.Id} and daily_gold_at > {latest}");
        // PlayerData shows the stored count as it is, so a new day's 0 has to be written for
        // clients to see it.
        return await Store($"update account set claims = {ClaimsToday}, claimed_at = {(account.ClaimedAt > latest ? now : account.ClaimedAt)} where id = {account.Id}");
    }

    private async Task<string> CompareResult(string result)
    {
        var settled = await sql.Row($"select last_result from account where id = {account.Id}", static row => row.GetString(0));
        return result == settled ? Done : await NoteDifference($"another result than the referee's \"{settled}\"");
    }

    private async Task<string> CompareRatingChange(int? change)
    {
        // Told -7 agrees with a settled -8. At a rating of 0, told -12 agrees with a settled -3. A
        // missing change never agrees.
        var settled = (await sql.Number($"select last_change from account where id = {account.Id}"))!.Value;
        // A client rounds the change and we the new rating, so the two can differ by 1. It also doesn't know that no rating falls below 0.
        var agrees = change is { } told && (Math.Abs(told - settled) <= 1 || (account.Rating == 0 && told < settled));
        return agrees ? Done : await NoteDifference(FormattableString.Invariant($"a rating change of {change}, the referee {settled}"));
    }

    // The referee has settled the battle already. A client that has seen another result is worth one line in the log, however
    // often it says so.
    private async Task<string> NoteDifference(string report)
    {
        // The update finds a row only while last_result is filled, and empties it, so its row
        // count tells the first report from repeated ones.
        if (await sql.Execute($"update account set last_result = '' where id = {account.Id} and last_result <> ''") > 0)
            options.Warn?.Invoke($"Player {account.PlayerId} reports {report}.");
        return Done;
    }

    private async Task<List<string>> OwnedOf(string key) =>
        [.. (await _owned.Modes()).Where(mode => mode.GetKey() == key).SelectMany(static mode => mode.Versions).Where(static version => version.Unlocked).Select(static version => version.Name)];

    private async Task<string> ChangeGold(int change)
    {
        // Callers have checked that a price is covered. The cap can shorten a gift, and the answer
        // reports what was really added: 999,999,950 plus 100 gives a change of 50.
        var balance = Math.Min(account.Gold + change, MaxGold);
        await sql.Execute($"update account set gold = {balance} where id = {account.Id}");
        return Wire.Write(new GoldBalance(account.PlayerId, DataKeys.Gold, balance - account.Gold, balance));
    }

    /// <summary>
    /// The parameter must stay a FormattableString, which carries the values apart from the text; a
    /// plain string would have them written into the SQL.
    /// </summary>
    private async Task<string> Store(FormattableString statement)
    {
        await sql.Execute(statement);
        return Done;
    }
}
