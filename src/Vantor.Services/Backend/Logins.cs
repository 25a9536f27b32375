/*
 * Finds, creates and links accounts by login rows, each with a kind, a hashed key, an account and,
 * for e-mail, a password hash. WithSecret and WithPassword look the account up and end in Admit,
 * which issues the session ticket and gathers the data asked for. AddPassword and LinkCustomId
 * instead start from a valid ticket and exchange the account's login of that kind through Replace.
 * Only WithSecret creates accounts.
 */
using System.Security.Cryptography;

namespace Vantor.Services;

/// <summary>The ways into an account: a device's secret, a custom id, or an e-mail address with a password.</summary>
internal sealed class Logins(Database database, ServiceOptions options)
{
    public const string Device = "device", CustomId = "custom";
    private const string Email = "email";
    private const string UnknownCountry = "ZZ";
    /// <summary>
    /// Neither number is stored with a password, so changing one makes the existing passwords fail.
    /// </summary>
    private const int PasswordRounds = 210_000, SaltBytes = 16;

    public Task<LoginResult> WithSecret(string kind, ServiceRequest request)
    {
        // Both checks come before the database call, so a malformed request never opens one.
        var parts = CheckLogin(request);
        var key = SecretHash(request);
        return database.Write(async sql =>
        {
            var account = await sql.Number($"select account from login where kind = {kind} and key_hash = {key}");
            if (account is null)
            {
                // An account is created only on request, so a mistyped or lost secret doesn't
                // quietly start a new one. Without Limits the next check lets the request pass.
                if (request.Text("create") != "true") throw Refusal.WrongCredentials();
                if (request.Limits?.AdmitsNewAccount() == false) throw Refusal.TooOften();
                account = await CreateAccount(sql, request);
                // Add returns false if the same secret has been entered since the lookup. Throwing
                // keeps the caller from being admitted to an account that its secret doesn't lead
                // to.
                if (!await Add(sql, kind, key, account.Value)) throw Refusal.Taken("the secret");
            }
            return await Admit(sql, request.CountFor(account.Value), parts, request.Now);
        });
    }

    public async Task<LoginResult> WithPassword(ServiceRequest request)
    {
        var parts = CheckLogin(request);
        var key = EmailHash(request);
        var login = await database.Read(sql => sql.Row(
            $"select account, password from login where kind = {Email} and key_hash = {key}", static row => Tuple.Create(row.GetInt64(0), row.GetString(1))));
        // Outside the transaction, as it is slow; and also for an unknown address, which must take as long.
        var stored = login is null ? new byte[SaltBytes] : Convert.FromHexString(login.Item2);
        // HashPassword puts the salt in front again, so all 48 bytes are compared, 16 of salt and
        // 32 of hash. For an unknown address stored has only 16 bytes and can't be equal, but the
        // slow hash has run by then.
        var isRight = CryptographicOperations.FixedTimeEquals(HashPassword(request.Text("password"), stored[..SaltBytes]), stored);
        if (login is null || !isRight) throw Refusal.WrongCredentials();
        return await database.Write(sql => Admit(sql, request.CountFor(login.Item1), parts, request.Now));
    }

    public async Task<bool> AddPassword(ServiceRequest request)
    {
        // Comes first, so that a request without a valid ticket doesn't reach the slow hash. That
        // hash is made between the two database calls and holds up neither.
        var account = await database.Read(sql => Tickets.Authenticate(sql, request));
        var key = EmailHash(request);
        if (request.Text("password").Length is < 6 or > 100) throw Refusal.Malformed("a password has 6 to 100 characters");
        var password = Convert.ToHexString(HashPassword(request.Text("password"), options.RandomBytes(SaltBytes)));
        return await database.Write(sql => Replace(sql, Email, key, account, password));
    }

    public Task<bool> LinkCustomId(ServiceRequest request) => database.Write(async sql =>
    {
        var account = await Tickets.Authenticate(sql, request);
        var key = SecretHash(request);
        // Whoever knows the id could open its account anyway.
        if (request.Text("force") == "true") await sql.Execute($"delete from login where kind = {CustomId} and key_hash = {key}");
        // Without force, an id that belongs to another account is refused as taken. Linking one's
        // own id again works, since Replace deletes the old row first.
        return await Replace(sql, CustomId, key, account);
    });

    private static PayloadParts CheckLogin(ServiceRequest request) => request.Text("titleId") == LoginOptions.TitleId
        ? (PayloadParts)request.Number("parts", 0, (int)PayloadParts.All)
        : throw new Refusal(400, BackendErrorCode.OtherTitle, "the service belongs to another version of the game");

    /// <summary>
    /// The hash has no salt: the same secret must give the same key, or the row could not be looked
    /// up.
    /// </summary>
    private static string SecretHash(ServiceRequest request) =>
        request.Text("secret") is { Length: >= 32 and <= 128 } secret ? Tickets.Hash(secret) : throw Refusal.Malformed("a secret has 32 to 128 characters");

    private static string EmailHash(ServiceRequest request) =>
        request.Text("email").Trim() is { Length: <= 254 } email && email.Split('@') is [{ Length: > 0 }, { Length: > 0 }]
            ? Tickets.Hash(email.ToUpperInvariant())
            : throw Refusal.Malformed("that is no e-mail address");

    /// <summary>The salt, then the hash.</summary>
    private static byte[] HashPassword(string password, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(System.Text.Encoding.UTF8.GetBytes(password), salt, PasswordRounds, HashAlgorithmName.SHA512, 32)];

    /// <summary>
    /// A key already in use inserts no row and gives false, which the callers turn into a refusal.
    /// </summary>
    private static async Task<bool> Add(Sql sql, string kind, string key, long account, string password = "") => 1 == await sql.Execute(
        $"insert into login (kind, key_hash, account, password) values ({kind}, {key}, {account}, {password}) on conflict do nothing");

    /// <summary>An account has one login of each kind.</summary>
    private static async Task<bool> Replace(Sql sql, string kind, string key, long account, string password = "")
    {
        // The lock makes requests for one account take turns, so that two can't both delete and
        // then both add.
        await Account.Lock(sql, account);
        await sql.Execute($"delete from login where kind = {kind} and account = {account}");
        return await Add(sql, kind, key, account, password) ? true : throw Refusal.Taken("this login");
    }

    private async Task<long> CreateAccount(Sql sql, ServiceRequest request)
    {
        var country = request.Text("country") is { Length: 2 } code && code.All(char.IsAsciiLetterUpper) ? code : UnknownCountry;
        // With claimed_at a day back, ClaimsToday is 0 at once and the first timed gift needs no
        // wait.
        var account = (await sql.Number($"""
            insert into account (player_id, country, created, gold, claimed_at)
            values ({Convert.ToHexString(options.RandomBytes(8))}, {country}, {request.Now}, {options.Title.Economy.StartingGold}, {request.Now.AddDays(-1)})
            returning id
            """))!.Value;
        await new Board(sql, DataKeys.Rating).Set((account, 0));
        return account;
    }

    private async Task<LoginResult> Admit(Sql sql, long id, PayloadParts parts, DateTime now)
    {
        // Issue first trims the tickets to 7 and then adds one. Under the lock, logins to one
        // account can't do so at the same time and exceed 8.
        var account = await Account.Lock(sql, id);
        var ticket = await Tickets.Session.Issue(sql, id, now, options.RandomBytes);
        return new LoginResult(account.PlayerId, ticket, await new PlayerData(sql, account, options.Title).Payload(parts));
    }
}
