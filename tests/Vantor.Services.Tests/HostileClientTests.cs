/*
 * Plays a client that lies, sends nonsense or has no ticket, and checks that it wins nothing and
 * breaks nothing. One test makes random calls and then compares the player's wealth with the sum
 * that the rules allow. The others send requests with one bad field, malformed results or no
 * ticket, and look at the status and, for the first two, at a dump of the database. Paths and
 * functions are read by reflection, so a new constant is tested without a change here.
 */
using System.Reflection;
using static Vantor.Services.Tests.TestPlayer;

namespace Vantor.Services.Tests;

public sealed class HostileClientTests : SignedInTests
{
    private static readonly string[] _nonsense =
    [
        "", " ", "null", "[]", "{", "-1", "0", "1e400", "99999999999999999999", "\0", "\ud800", "abc\ud800", "abc\ufffe", "' or 1=1 --", "{0}", "@p0", "AAAA",
        """{"skill":"\ud800"}""", """{"\udc00":1}""", "{\"a\":\"\ud800\"}", new string('[', 5000), new string('x', 3000), new string('x', 1 << 20),
    ];

    /// <summary>One session and one lost battle on one day: all that this player has a right to is known.</summary>
    [Fact]
    public async Task A_liar_gets_no_more_than_the_rules_give()
    {
        var victim = await Services.SignIn("victim");
        // This play belongs to the victim; the liar tries to use its id below.
        await victim.Post("victim-s-play", Spheres);
        await Player.Post("honest", Spheres);
        await Player.Post("honest", Spheres, """{"score":10}""");
        // Player loses, which gives a right to 10 + 25 gold and gives the victim 10 points.
        await Services.Core.SettleBattle(new("battle", await Player.EnterBattle(), await victim.EnterBattle(), BattleResult.Defeat), Services.Now);

        var random = new Random(11);
        var functions = ConstantsOf(typeof(CloudFunctions));
        object[] amounts = [1_000_000, -1_000_000, int.MinValue, long.MaxValue, 0, -0.5, "-5", "500"];
        string[] parts = ["base", "bonus", "both", "all"];
        for (var i = 0; i < 1500; i++)
        {
            // 1500 rounds make 15,000 seconds, just over four hours: enough for the gifts' waits
            // to run out, but short enough to stay within the one day that the sum below assumes.
            Services.Wait(10);
            var words = Any(TestServices.Modes).Split('-');
            // Each function gets all fields, also those that it has no use for, such as a price of
            // 0, a balance or another player's id.
            await Player.Run(Any(functions), new
            {
                Value = Any(amounts),
                change = 500,
                battleResult = "Victory",
                id = Any(Offers.All),
                rewardType = Any(parts),
                gameMode = Any(TestServices.Modes),
                skill = words[0],
                mode = words[1],
                version = Any(["easy", "medium", "hard", "custom"]),
                Cost = 0,
                Balance = 9999,
                PlayFabId = victim.Login!.PlayerId,
            });
            if (i % 20 != 0) continue;
            // An invented play gets its result before its start, and its id holds the round, so no
            // later round can complete it.
            var id = Any(["honest", "victim-s-play", $"invented-{i}"]);
            await Player.Post(id, Spheres, """{"score":999999}""");
            await Player.Post(id, Spheres);
            Player.Login = (await Services.SignIn()).Login;
        }

        var prices = Services.Core.Title.Modes.SelectMany(mode => mode.Versions.Select(version => ($"{mode.GetKey()} {version.Name}", version.Cost))).ToDictionary();
        Assert.True(Wire.TryRead<Dictionary<string, int>>(await Player.Data(DataKeys.Weapons), out var weapons));
        // What was bought is valued by its price. For a weapon the entries from 1 up to but not
        // including its level count: level 3 adds entries 1 and 2, level 1 adds nothing.
        var spent = (await Player.Unlocked()).Sum(item => prices[item]) + weapons.Values.Sum(level => new Economy().UpgradeCosts[1..level].Sum());
        // The rights are 500 at the start, 200 for the day, 666 in timed gifts, 75 for the session
        // and 35 for the lost battle, 1476 in all. Gold that vanished would break the equality as
        // surely as gold that was invented.
        Assert.Equal(500 + 200 + (111 + 222 + 333) + (25 + 50) + (10 + 25), await Player.Gold() + spent);
        Assert.Equal([10, 0], (await Player.Ask(BackendCalls.Leaderboard(DataKeys.Rating, 10))).Select(row => row.Value));
        Assert.Equal(10, Assert.Single(await Player.Ask(BackendCalls.Leaderboard(Spheres, 10))).Value);
        Assert.Equal(500, await victim.Gold());

        T Any<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
    }

    [Fact]
    public async Task Whatever_a_field_holds_the_answer_is_clear_and_a_refusal_changes_nothing()
    {
        // Holds a sound value for the fields of all paths together, so that a request has just one
        // bad field and its refusal can be laid to that.
        var sound = new Dictionary<string, string>(Encrypted(Document("\"id\"", "{}")))
        {
            ["titleId"] = LoginOptions.TitleId, ["parts"] = "15", ["create"] = "true", ["country"] = "SE", ["secret"] = new('s', 32), ["keys"] = "weaponData",
            ["name"] = CloudFunctions.AddDailyGold, ["argument"] = "{}", ["stream"] = "true", ["body"] = "{}", ["board"] = DataKeys.Rating, ["count"] = "5",
            ["client"] = "1.0", ["uuid"] = "someone", ["game-mode-id"] = Spheres, ["last_or_best"] = "best",
        };
        var stored = await Services.Dump();
        foreach (var (method, path) in ConstantsOf(typeof(ServicePaths)).Select(path => ("POST", path)).Concat([("GET", ServicePaths.Scores), ("GET", ServicePaths.Version)]))
        {
            foreach (var (field, value) in from field in sound.Keys from value in _nonsense select (field, value))
            {
                var response = await Player.Send(method, path, new Dictionary<string, string>(sound) { [field] = value });
                // A request that succeeds may change the data, so the dump is renewed after each
                // one and compared with the one just before it. Only a refusal must leave both
                // equal.
                var former = stored;
                stored = await Services.Dump();
                if (response.Status == 200) continue;
                // A status of 500 or more would mean that the input had caused a failure and not a
                // refusal.
                Assert.InRange(response.Status, 400, 499);
                Assert.True(Wire.TryRead<BackendError>(response.Text, out var error) && error.Message.Length > 0, response.Text);
                Assert.True(former == stored, $"{path} was refused for its \"{field}\" but has changed something.");
            }
            // Each login has pushed out an older ticket.
            Player.Login = (await Services.SignIn()).Login;
            // The login itself writes, so the basis for the next path is taken after it.
            stored = await Services.Dump();
        }
    }

    [Fact]
    public async Task A_result_that_makes_no_sense_is_refused()
    {
        var stored = await Services.Dump();
        string[] documents =
        [
            .. _nonsense, "{}", """{"playData":1,"playParams":[]}""", Document("7", "{}"), Document("\"a b\"", "{}"), Document("\"id\"", "3"),
            Document("\"id\"", "[1]"), Document("\"id\"", """{"score":"many"}"""), Document("\"id\"", """{"score":1e30}"""),
        ];
        // The upper bound is 413, the status for a body that is too large.
        foreach (var document in documents) Assert.InRange((await Player.Send("POST", ServicePaths.Scores, Encrypted(document))).Status, 400, 413);
        Assert.Equal(stored, await Services.Dump());
    }

    [Fact]
    public async Task Without_a_ticket_nothing_answers_but_the_logins()
    {
        var stranger = new TestPlayer(Services);
        // Logins are left out because they are what a stranger may call.
        foreach (var path in ConstantsOf(typeof(ServicePaths)).Where(path => path.StartsWith(ServicePaths.Backend, StringComparison.Ordinal) && !path.Contains("login")))
            Assert.Contains((await stranger.Send("POST", path, new Dictionary<string, string>())).Status, (int[])[401, 404]);
    }

    /// <summary>
    /// Both arguments go in as bare JSON, so a text must bring its own quotes: "\"id\"" is a string
    /// and "7" a number. The spaces between the closing braces are needed, as two in a row would be
    /// read as the end of a placeholder.
    /// </summary>
    private static string Document(string playId, string statistics) => $$"""
        {"playData":{"userData":{"uuid":"someone"},"statistics":{{statistics}} },"playParams":{"levelInfo":{"game_mode":"{{Spheres}}"},"gameInfo":{"playID":{{playId}} } } }
        """;

    /// <summary>
    /// Constants are static fields, hence the null instance. Each public static field of the type
    /// must hold a string, or the cast throws.
    /// </summary>
    private static List<string> ConstantsOf(Type type) => [.. type.GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (string)field.GetValue(null)!)];
}
