/*
 * Builds a player's data by laying the stored rows over the title's list of modes. A mode without
 * rows thus gets its defaults, and rows for a mode the title doesn't list stay hidden. Modes and
 * levels are queried at each call, while gold, claims and dates are those of the Account passed
 * in. FunctionCall bases its own checks on Modes and WeaponLevels, so a change here also changes
 * what can be bought.
 */
using System.Globalization;

namespace Vantor.Services;

/// <summary>What one player owns, in the forms that clients read.</summary>
internal sealed class PlayerData(Sql sql, Account account, TitleData title)
{
    /// <summary>
    /// Parts not asked for are null, and the queries of ReadOnlyData run only if its flag is set.
    /// </summary>
    public async Task<PlayerPayload> Payload(PayloadParts parts) => new(
        parts.HasFlag(PayloadParts.TitleData) ? new(title.Values) : null,
        parts.HasFlag(PayloadParts.ReadOnlyData) ? await ReadOnlyData() : null,
        parts.HasFlag(PayloadParts.Currency) ? new() { [DataKeys.Gold] = account.Gold } : null,
        parts.HasFlag(PayloadParts.Profile) ? account.ToProfile() : null);

    public async Task<Dictionary<string, UserDataRecord>> ReadOnlyData()
    {
        var data = new Dictionary<string, UserDataRecord>
        {
            [DataKeys.UnlockedModes] = new(Wire.Write(await Modes())),
            [DataKeys.Weapons] = new(Wire.Write(await WeaponLevels())),
            [DataKeys.ProgressiveGold] = new(Wire.Write(new ProgressiveFreeGoldUserData { AmountClaimed = account.Claims, DateLastClaimed = Text(account.ClaimedAt) + "Z" })),
        };
        // The key is absent, not null, until a first gift has been received.
        if (account.DailyGoldAt is { } received) data[DataKeys.DailyGold] = new(Wire.Write(new DailyFreeGoldUserData { DateTimeReceived = Text(received) }));
        if (account.IsRegistered) data[DataKeys.RegistrationEventSent] = new("true");
        return data;
    }

    /// <summary>Every mode, with the difficulties that are free or have been bought.</summary>
    public async Task<List<GameMode>> Modes()
    {
        var bought = await sql.Rows($"select mode, difficulty from unlocked where account = {account.Id}", static row => (row.GetString(0), row.GetString(1)));
        return
        [
            .. title.Modes.Select(mode => new GameMode
            {
                Skill = mode.Skill,
                Mode = mode.Mode,
                Versions = mode.Versions.ConvertAll(version => new GameModeVersion
                {
                    Name = version.Name,
                    Unlocked = version.Unlocked || bought.Contains((mode.GetKey(), version.Name)),
                }),
            }),
        ];
    }

    /// <summary>By the short code of every mode.</summary>
    public async Task<Dictionary<string, int>> WeaponLevels()
    {
        // ToDictionary throws on a repeated mode; FunctionCall.Upgrade keeps to one row for each
        // by updating on conflict. A weapon never upgraded has no row and counts as level 1.
        var upgraded = (await sql.Rows($"select mode, level from weapon where account = {account.Id}", static row => (row.GetString(0), row.Int(1)))).ToDictionary();
        return title.Modes.Select(static mode => mode.GetKey()).ToDictionary(static key => key, key => upgraded.GetValueOrDefault(key, 1));
    }

    /// <summary>
    /// The invariant culture keeps the colons and the calendar the same on every machine.
    /// </summary>
    private static string Text(DateTime time) => time.ToString("yyyy-MM-dd'T'HH:mm:ss.fff", CultureInfo.InvariantCulture);
}
