/*
 * Answers version queries, takes posted plays and reports how a player's score compares. Verify
 * and TakeResult both run through TakePost, which decrypts and parses the post, then does the work
 * in one write transaction with the account locked. They share the play table: Verify adds a play,
 * TakeResult marks it posted, and only a play known before its result can earn credit and a place
 * on the board. FindScore only reads, joining the stored result with percentiles counted on the
 * mode's board.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Vantor.Services;

/// <summary>
/// Takes the results of sessions, and knows each player's last and best of every mode and how it compares. Whose they are,
/// only the ticket says: the user id that clients send is shown on the screen and proves nothing.
/// </summary>
internal sealed class StatisticsService(Database database, ServiceOptions options)
{
    private const string Success = """{"result":"success"}""";

    /// <summary>With fewer on a board, a percentile would say nothing.</summary>
    private const int PlayersForPercentile = 5;

    /// <summary>Of one account. A play only has to be known until its result has come.</summary>
    private const int PlaysKept = 200;

    /// <summary>
    /// Compares major and minor only. With 1.2.0 as the current version, a client of 0.9 must
    /// update, 1.1.5 is advised to, and 1.2.7 needs nothing. A client version that can't be parsed
    /// counts as the current one.
    /// </summary>
    public string DescribeVersion(ServiceRequest request)
    {
        // The host's version must parse, for there is nothing to fall back on.
        var current = ReleaseOf(options.Version)!;
        var client = ReleaseOf(request.Text("client")) ?? current;
        var action = client.Major < current.Major ? "update_necessary" : client < current ? "update_advised" : "no_action_required";
        return Wire.Write(new VersionAnswer("success", NumberOf(current), NumberOf(client), action));
    }

    /// <summary>A session begins.</summary>
    public Task<string> Verify(ServiceRequest request) => TakePost(request, static async (sql, account, post) =>
    {
        await AddPlay(sql, account, post);
        // Refuses an id that another account holds. Repeating the call for one's own play changes
        // nothing and succeeds.
        await FindOwnPlay(sql, account, post.PlayId);
    });

    public Task<string> TakeResult(ServiceRequest request) => TakePost(request, async (sql, account, post) =>
    {
        var figures = Figures.FromPost(post.Statistics);
        // False from AddPlay means the id was there already, normally through Verify. A result
        // without that step is still kept as last and best, but stops short of credit and board.
        var isVerified = !await AddPlay(sql, account, post);
        var play = await FindOwnPlay(sql, account, post.PlayId);
        // A result sent twice ends here with success, so a retry neither overwrites the score
        // before nor pays again.
        if (play.IsPosted) return;
        await sql.Execute($"update play set is_posted = 1 where id = {post.PlayId}");
        await Keep(sql, account, post.GameCode, figures);

        // An assessment is verified by its first level, under that level's code.
        var isSameMode = play.GameCode == post.GameCode || (IsAssessment(play.GameCode) && IsAssessment(post.GameCode));
        if (!isVerified || !isSameMode) return;
        await Credits.Open(sql, account, Offers.Session, request.Now);
        if (GameCodes.IsCustom(post.GameCode)) return;
        var board = new Board(sql, post.GameCode);
        // The board changes only for a better score; a player without a standing is compared as 0.
        // Board.Set needs the account locked, which TakePost has done.
        if (GameCodes.Beats(post.GameCode, figures.Score, await board.ValueOf(account) ?? 0)) await board.Set((account, figures.Score));
    });

    public Task<string> FindScore(ServiceRequest request) => database.Read(async sql =>
    {
        // No error status, for clients take that for a lost connection.
        if (await Tickets.Session.FindAccount(sql, request.Ticket, request.Now) is not { } account) return """{"result":"not logged in"}""";
        request.CountFor(account);
        var code = Untrusted.Identifier(request.Text("game-mode-id"), "the game code");
        // A mode never played is answered with score 0 and unmeasured statistics, not refused.
        var results = await FindResults(sql, account, code) ?? new Results(new(), new(), 0);
        var (figures, before) = request.Text("last_or_best") switch
        {
            "last" => (results.Last, results.ScoreBefore),
            "best" => (results.Best, 0),
            _ => throw Refusal.Malformed("\"last_or_best\" must be one of the two"),
        };

        var board = new Board(sql, code);
        var players = await board.CountPlayers();
        if (players < PlayersForPercentile) return Wire.Write(new ScoreAnswer("success", new(figures.Values, -1, 0)));
        var ownBest = await board.ValueOf(account) ?? 0;
        var percentile = await PercentileOf(figures.Score);
        // Positive when the player has moved up: from percentile 40 to 25 gives 15.
        var change = GameCodes.Counts(code, before) ? await PercentileOf(before) - percentile : 0;
        return Wire.Write(new ScoreAnswer("success", new(figures.Values, percentile, change)));

        // The share of other players with a better score, so low is good. The player's own best is
        // taken off if it beats the score asked about: with 10 players and 3 better standings, one
        // of them their own, 2 others remain and the result is 20. With nobody ahead it is 1, not
        // 0.
        async Task<int> PercentileOf(int score)
        {
            if (!GameCodes.Counts(code, score)) return 100;
            var others = await board.CountBetter(score) - (GameCodes.Beats(code, ownBest, score) ? 1 : 0);
            return Math.Max(1, (int)Math.Ceiling(100.0 * others / players));
        }
    });

    private static bool IsAssessment(string code) => code.StartsWith("as-", StringComparison.Ordinal);

    /// <summary>The first two numbers of a version.</summary>
    private static Version? ReleaseOf(string text) => Version.TryParse(text, out var version) ? new Version(version.Major, version.Minor) : null;

    private static double NumberOf(Version release) => double.Parse(release.ToString(), CultureInfo.InvariantCulture);

    /// <summary>
    /// Reads the post before the transaction opens, so a malformed one costs no write.
    /// </summary>
    private Task<string> TakePost(ServiceRequest request, Func<Sql, long, Post, Task> work)
    {
        var document = Untrusted.ParseObject(Decrypt(request.Text("Value")), "\"Value\"");
        var parameters = document.At("playParams");
        var post = new Post(
            Untrusted.Identifier(parameters.At("gameInfo").Text("playID"), "the play id"),
            Untrusted.Identifier(parameters.At("levelInfo").Text("game_mode"), "the game code"),
            document.At("playData").At("statistics"));
        return database.Write(async sql =>
        {
            // The lock makes posts of one account wait for each other, which lets the work read a
            // row and then write it without losing a change.
            var account = (await Account.Lock(sql, await Tickets.Authenticate(sql, request))).Id;
            // Under codes of its own, a changed game could store results without end.
            if (options.Title.FindMode(GameCodes.ModeKey(post.GameCode)) is not null) await work(sql, account, post);
            // A post for an unknown mode gets this answer too, though nothing is stored.
            return Success;
        });
    }

    /// <summary>The empty text when it can't be done: wrong padding must look like any other nonsense.</summary>
    private string Decrypt(string value)
    {
        try
        {
            return CryptographyUtility.DecryptStringAES(value, options.PassPhrase, options.InitializationVector);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return "";
        }
    }

    /// <returns>False when the play is known.</returns>
    private static async Task<bool> AddPlay(Sql sql, long account, Post post)
    {
        // An id held by another account also inserts nothing, so callers go on to FindOwnPlay,
        // which tells the two cases apart.
        var added = await sql.Execute(
            $"insert into play (id, account, game_code, is_posted) values ({post.PlayId}, {account}, {post.GameCode}, 0) on conflict do nothing");
        // Only a new row can push the account past its limit, so a known play needs no clearing.
        // The delete below sorts unposted (0) before posted (1), and spares the new play even when
        // it isn't among the rows kept.
        if (added == 0) return false;
        // Those that still await their result are the last to go.
        await sql.Execute($"""
            delete from play where account = {account} and id <> {post.PlayId} and id not in
                (select id from play where account = {account} order by is_posted limit {PlaysKept})
            """);
        return true;
    }

    /// <summary>
    /// AddPlay has run before, so a missing row means that the id belongs to someone else.
    /// </summary>
    private static async Task<Play> FindOwnPlay(Sql sql, long account, string id) =>
        await sql.Row($"select game_code, is_posted from play where id = {id} and account = {account}", static row => new Play(row.GetString(0), row.Flag(1)))
        ?? throw Refusal.Taken("the play id");

    private static Task<Results?> FindResults(Sql sql, long account, string code) => sql.Row(
        $"select last_play, best_play, score_before from result where account = {account} and game_code = {code}",
        static row => new Results(Figures.FromStored(row.GetString(0)), Figures.FromStored(row.GetString(1)), row.Int(2)));

    /// <summary>
    /// Moves the former last score into score_before, against which FindScore measures the change.
    /// Where higher is better, last 800 and best 900 followed by 850 become last 850, best 900 and
    /// score before 800.
    /// </summary>
    private static async Task Keep(Sql sql, long account, string code, Figures figures)
    {
        var former = await FindResults(sql, account, code) ?? new Results(new(), new(), 0);
        var best = GameCodes.Beats(code, figures.Score, former.Best.Score) ? figures : former.Best;
        await sql.Execute($"""
            insert into result (account, game_code, last_play, best_play, score_before)
            values ({account}, {code}, {figures.ToStored()}, {best.ToStored()}, {former.Last.Score})
            on conflict (account, game_code) do update set last_play = excluded.last_play, best_play = excluded.best_play, score_before = excluded.score_before
            """);
    }

    /// <summary>
    /// The two identifiers have been checked by TakePost; the statistics are still the client's raw
    /// JSON until Figures.FromPost reads them.
    /// </summary>
    private sealed record Post(string PlayId, string GameCode, JsonElement Statistics);

    private sealed record Play(string GameCode, bool IsPosted);

    private sealed record Results(Figures Last, Figures Best, int ScoreBefore);
}

internal sealed record ScoreAnswer(string result, ScoreData data);

/// <summary>
/// The percentile runs from 1, the best, to 100, or is -1 when the board has too few players.
/// </summary>
internal sealed record ScoreData(Dictionary<string, double> user, int percentile, int percentage_change);

internal sealed record VersionAnswer(string result, double current_version, double client_version, string action);
