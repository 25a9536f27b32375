using System.Security.Cryptography;
using System.Text;

namespace Vantor.Services;

/// <summary>Secrets that stand for an account for a while. Only their hashes are stored, where any node can check them.</summary>
internal sealed class Tickets(string purpose, TimeSpan lifetime)
{
    private const int MostForOneAccount = 8;

    public static Tickets Session { get; } = new("session", TimeSpan.FromDays(2));
    public static Tickets Realtime { get; } = new("realtime", TimeSpan.FromMinutes(5));

    /// <summary>For secrets that are too long to be guessed; passwords take a slow hash.</summary>
    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Whose request this is.</summary>
    public static async Task<long> Authenticate(Sql sql, ServiceRequest request) =>
        request.CountFor(await Session.FindAccount(sql, request.Ticket, request.Now) ?? throw Refusal.NotLoggedIn());

    public async Task<string> Issue(Sql sql, long account, DateTime now, Func<int, byte[]> randomBytes)
    {
        await sql.Execute($"""
            delete from ticket where account = {account} and purpose = {purpose} and hash not in
                (select hash from ticket where account = {account} and purpose = {purpose} order by expires desc limit {MostForOneAccount - 1})
            """);
        var ticket = Convert.ToHexString(randomBytes(32));
        await sql.Execute($"insert into ticket (hash, account, purpose, expires) values ({Hash(ticket)}, {account}, {purpose}, {now + lifetime})");
        return ticket;
    }

    public async Task<long?> FindAccount(Sql sql, string? ticket, DateTime now) => ticket is { Length: 64 }
        ? await sql.Number($"select account from ticket where hash = {Hash(ticket)} and purpose = {purpose} and expires > {now}")
        : null;
}
