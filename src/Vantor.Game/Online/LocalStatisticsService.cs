using Vantor.Frontend;

namespace Vantor.Online;

/// <summary>
/// Stands in for the statistics service within the process: takes results and answers with a player's last and best for
/// as long as the run lasts. It works on a thread of its own and so keeps all it needs.
/// </summary>
public sealed class LocalStatisticsService
{
    private const string Success = """{"result":"success"}""";

    private readonly string _passPhrase = APIConstants.KEY;
    private readonly string _initializationVector = APIConstants.IV;
    private readonly Dictionary<(string Player, string Mode), Results> _results = [];

    /// <summary>Answers for the address at which the game expects the service.</summary>
    public static void Open() => Run.Current.Web.Route(APIConstants.EndPoints.BackOffice, new LocalStatisticsService().Answer);

    internal WebAnswer Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("POST", "/api/mobile/stats/verify.php") => new WebAnswer(200, Success),
        ("POST", "/api/mobile/stats/") => TakeResult(call),
        ("GET", "/api/mobile/stats/") => FindResult(call),
        _ => new WebAnswer(404),
    };

    private WebAnswer TakeResult(WebCall call)
    {
        var play = JsonNode.Parse(CryptographyUtility.DecryptStringAES(call.Fields["Value"], _passPhrase, _initializationVector));
        var result = Json.Read<MobileGameRunTimeScriptableObject.MobileUserStats>(play["playData"]["statistics"].Write());
        var key = (play["playData"]["userData"]["uuid"].AsText, play["playParams"]["levelInfo"]["game_mode"].AsText);
        var best = _results.TryGetValue(key, out var former) && former.Best.score > result.score ? former.Best : result;
        _results[key] = new Results(result, best);
        return new WebAnswer(200, Success);
    }

    private WebAnswer FindResult(WebCall call)
    {
        var mode = call.Fields["game-mode-id"];
        if (!_results.TryGetValue((call.Fields["uuid"], mode), out var results)) return new WebAnswer(200, """{"result":"none"}""");
        var answer = new MobileAPIHelper.MobileScoreAPIResult
        {
            result = "success",
            data = new MobileGameRunTimeScriptableObject.MobileScoreData
            {
                user = call.Fields["last_or_best"] == "best" ? results.Best : results.Last,
                percentile = 100,
            },
        };
        return new WebAnswer(200, Json.Write(answer));
    }

    private sealed record Results(MobileGameRunTimeScriptableObject.MobileUserStats Last, MobileGameRunTimeScriptableObject.MobileUserStats Best);
}
