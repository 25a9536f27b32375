/*
 * Answers one request with JSON text. Answer picks the work by path: the login paths go to Logins,
 * which makes its own database calls, and the rest go through Read or Change. Both of these find
 * the account by its session ticket and do the work on one Sql, but Change also locks the account
 * before the work sees it. Refusals leave as exceptions, so a returned string is the answer of
 * work that went through.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Vantor.Services;

/// <summary>Answers the <see cref="BackendCalls"/>.</summary>
internal sealed partial class BackendService(Database database, ServiceOptions options)
{
    /// <summary>
    /// MaxEventSize is compared with a string's length, so it counts UTF-16 units and not bytes.
    /// </summary>
    private const int EventsKept = 200, MaxEventSize = 2048, MaxRows = 100;

    private readonly Logins _logins = new(database, options);

    /// <summary>
    /// Even the time and the title data go through Read, so they need a valid session ticket
    /// although their work uses neither the Sql nor the id.
    /// </summary>
    public async Task<string> Answer(ServiceRequest request) => request.Path switch
    {
        ServicePaths.DeviceLogin => Wire.Write(await _logins.WithSecret(Logins.Device, request)),
        ServicePaths.CustomIdLogin => Wire.Write(await _logins.WithSecret(Logins.CustomId, request)),
        ServicePaths.EmailLogin => Wire.Write(await _logins.WithPassword(request)),
        ServicePaths.AddPassword => Wire.Write(await _logins.AddPassword(request)),
        ServicePaths.LinkCustomId => Wire.Write(await _logins.LinkCustomId(request)),
        ServicePaths.Time => await Read(request, (_, _) => Task.FromResult(DateTime.SpecifyKind(request.Now, DateTimeKind.Utc))),
        ServicePaths.TitleData => await Read(request, (_, _) => Task.FromResult(Pick(options.Title.Values, request))),
        ServicePaths.ReadOnlyData => await Read(request, async (sql, id) => Pick(await (await DataOf(sql, id)).ReadOnlyData(), request)),
        ServicePaths.PlayerInfo => await Read(request, async (sql, id) =>
            await (await DataOf(sql, id)).Payload((PayloadParts)request.Number("parts", 0, (int)PayloadParts.All))),
        ServicePaths.Leaderboard => await Read(request, (sql, _) => BoardOf(sql, request).Top(request.Number("count", 1, MaxRows))),
        ServicePaths.LeaderboardAroundPlayer => await Read(request, (sql, id) => BoardOf(sql, request).Around(id, request.Number("count", 1, MaxRows))),
        ServicePaths.DisplayName => await Change(request, (sql, account) => Rename(sql, account, request.Text("name").Trim())),
        ServicePaths.Function => await Change(request, (sql, account) => RunFunction(sql, account, request)),
        ServicePaths.Event => await Change(request, (sql, account) => WriteEvent(sql, account, request.Text("name"), request.Text("body"), request.Now)),
        ServicePaths.RealtimeToken => await Change(request, (sql, account) => Tickets.Realtime.Issue(sql, account.Id, request.Now, options.RandomBytes)),
        _ => throw Refusal.NotAvailable(),
    };

    /// <summary>
    /// Takes no lock, so work that changes an account on the strength of what it has read belongs
    /// in Change.
    /// </summary>
    private async Task<string> Read<T>(ServiceRequest request, Func<Sql, long, Task<T>> work) =>
        Wire.Write(await database.Read(async sql => await work(sql, await Tickets.Authenticate(sql, request))));

    /// <summary>
    /// The awaits run from the inside out: ticket, lock, then work. The work's checks, such as gold
    /// against a price, thus rest on the account as Lock returned it.
    /// </summary>
    private async Task<string> Change<T>(ServiceRequest request, Func<Sql, Account, Task<T>> work) =>
        Wire.Write(await database.Write(async sql => await work(sql, await Account.Lock(sql, await Tickets.Authenticate(sql, request)))));

    private async Task<PlayerData> DataOf(Sql sql, long id) => new(sql, await Account.Read(sql, id), options.Title);

    private static Board BoardOf(Sql sql, ServiceRequest request) => new(sql, Untrusted.Identifier(request.Text("board"), "a board's name"));

    /// <summary>The keys asked for, or all when none is named.</summary>
    private static Dictionary<string, T> Pick<T>(IReadOnlyDictionary<string, T> values, ServiceRequest request)
    {
        // Empty entries are dropped, so "a,,b" asks for a and b, and "," asks for everything.
        // Names must match exactly, and one that doesn't exist is left out of the answer without
        // an error.
        var keys = request.Text("keys").Split(',', StringSplitOptions.RemoveEmptyEntries);
        return values.Where(value => keys.Length == 0 || keys.Contains(value.Key)).ToDictionary();
    }

    private async Task<FunctionResult> RunFunction(Sql sql, Account account, ServiceRequest request)
    {
        var (name, argument) = (request.Text("name"), request.Text("argument"));
        var result = await new FunctionCall(sql, account, options, request.Now).Run(name, Untrusted.ParseObject(argument, "the argument"));
        // Comes after the function, so one that throws leaves no event, while one that answers
        // false does. The argument becomes the event's body and so has to keep to MaxEventSize
        // here.
        if (request.Text("stream") == "true") await WriteEvent(sql, account, name, argument, request.Now);
        // Run returns JSON as text. Parsing it puts the value itself into the answer instead of a
        // quoted string.
        return new FunctionResult(JsonElement.Parse(result));
    }

    private static async Task<string> Rename(Sql sql, Account account, string name)
    {
        if (name.Length is < 3 or > 25 || !AllowedName().IsMatch(name))
            throw new Refusal(400, BackendErrorCode.InvalidName, "a name has 3 to 25 Latin letters and digits");
        // Folded here, for the two databases fold differently.
        var key = name.ToUpperInvariant();
        // The folded key makes "Anna" and "ANNA" collide. Only a taken key becomes a refusal;
        // other database errors pass through.
        try
        {
            await sql.Execute($"update account set name = {name}, name_key = {key} where id = {account.Id}");
        }
        catch (System.Data.Common.DbException error) when (Sql.IsKeyTaken(error))
        {
            throw Refusal.Taken("the name");
        }
        return name;
    }

    /// <summary>What the game lets players write, and what it calls its guests. With more signs, a name could pass for somebody else's.</summary>
    [GeneratedRegex("^([A-Za-z0-9]+|Guest#-?[0-9]+)\\z")]
    private static partial Regex AllowedName();

    /// <summary>Only a player's latest events are kept, so that nobody can fill the disk or push out those of others.</summary>
    private static async Task<string> WriteEvent(Sql sql, Account account, string name, string body, DateTime now)
    {
        if (body.Length > MaxEventSize) throw new Refusal(413, BackendErrorCode.TooLarge, "the event is too large");
        // The parsed value is dropped, as the call matters only for what it throws; the body is
        // stored as it came.
        Untrusted.ParseObject(body, "an event's body");
        // Counting up and reading back in one statement gives this event its own number within the
        // account.
        var number = (await sql.Number($"update account set events = events + 1 where id = {account.Id} returning events"))!.Value;
        await sql.Execute($"""
            insert into event (account, number, name, body, written) values ({account.Id}, {number}, {Untrusted.Identifier(name, "an event's name")}, {body}, {now})
            """);
        // With number 250 everything up to 50 goes, and 51 to 250 stay, which are 200 events.
        await sql.Execute($"delete from event where account = {account.Id} and number <= {number - EventsKept}");
        return FormattableString.Invariant($"{account.PlayerId}-{number}");
    }
}
