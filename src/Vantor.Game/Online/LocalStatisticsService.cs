using System.Globalization;
using System.Security.Cryptography;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Online;

/// <summary>
/// Stands in for the statistics service within the process: takes results, and knows the last and best of each player and
/// mode for as long as the run lasts. It works on a thread of its own and so keeps all it needs.
/// </summary>
public sealed class LocalStatisticsService
{
    private const string Success = """{"result":"success"}""";
    private const string None = """{"result":"none"}""";

    private readonly string _passPhrase = APIConstants.KEY;
    private readonly string _initializationVector = APIConstants.IV;
    private readonly Dictionary<string, Dictionary<string, Results>> _modes = []; // by mode, then by player

    /// <summary>Answers for the service when its address is this machine. Any other one is asked over the network.</summary>
    public static void Open()
    {
        var address = APIConstants.EndPoints.BackOffice;
        if (new Uri(address).Host == "localhost") Run.Current.Web.Route(address, new LocalStatisticsService().Answer);
    }

    internal WebResponse Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("POST", "/api/mobile/stats/verify.php") => Read(call) is null ? new WebResponse(400) : new WebResponse(200, Success),
        ("POST", "/api/mobile/stats/") => Read(call) is { } play ? Keep(play) : new WebResponse(400),
        ("GET", "/api/mobile/stats/") => new WebResponse(200, Find(call)),
        ("GET", "/api/mobile/version/") => new WebResponse(200, DescribeVersion(call)),
        _ => new WebResponse(404),
    };

    /// <summary>Every version is the newest one.</summary>
    private static string DescribeVersion(WebCall call)
    {
        var numbers = call.Fields.GetValueOrDefault("client", "").Split('.');
        float.TryParse(string.Join('.', numbers.Take(2)), NumberStyles.Float, CultureInfo.InvariantCulture, out var version);
        return new JsonWriter().Object()
            .Key("result").Value("success")
            .Key("current_version").Value(version)
            .Key("client_version").Value(version)
            .Key("action").Value("no_action_required")
            .End().ToString();
    }

    /// <summary>What was posted; none when it is not from the game.</summary>
    private JsonNode? Read(WebCall call)
    {
        try
        {
            return JsonNode.Parse(CryptographyUtility.DecryptStringAES(call.Fields.GetValueOrDefault("Value", ""), _passPhrase, _initializationVector));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonFormatException)
        {
            return null;
        }
    }

    private WebResponse Keep(JsonNode play)
    {
        var statistics = play["playData"]["statistics"];
        // Sessions and results name this one differently.
        if (statistics.Has("avgCorrectionTime")) statistics["avgCorrectingTime"] = statistics["avgCorrectionTime"];
        if (!Json.TryRead<MobileUserStats>(statistics.Write(), out var result)) return new WebResponse(400);

        var player = play["playData"]["userData"]["uuid"].AsText;
        var mode = play["playParams"]["levelInfo"]["game_mode"].AsText;
        if (!_modes.TryGetValue(mode, out var players)) _modes[mode] = players = [];
        var before = players.GetValueOrDefault(player);
        players[player] = new Results(result, before?.Best.score > result.score ? before.Best : result, 0);
        players[player] = players[player] with { Change = before is null ? 0 : Rank(players, before.Last) - Rank(players, result) };
        return new WebResponse(200, Success);
    }

    private string Find(WebCall call)
    {
        if (!_modes.TryGetValue(call.Fields.GetValueOrDefault("game-mode-id", ""), out var players)) return None;
        if (!players.TryGetValue(call.Fields.GetValueOrDefault("uuid", ""), out var results)) return None;
        var result = call.Fields.GetValueOrDefault("last_or_best") == "best" ? results.Best : results.Last;
        return Json.Write(new MobileAPIHelper.MobileScoreAPIResult
        {
            result = "success",
            data = new MobileScoreData { user = result, percentile = Rank(players, result), percentage_change = results.Change },
        });
    }

    /// <summary>Among how many percent from the top a result is: 100 for the last one, and for the only one.</summary>
    private static int Rank(Dictionary<string, Results> players, MobileUserStats result) =>
        (int)MathF.Ceiling(100f * Math.Min(players.Count, 1 + players.Values.Count(other => other.Best.score > result.score)) / players.Count);

    private sealed record Results(MobileUserStats Last, MobileUserStats Best, int Change);
}
