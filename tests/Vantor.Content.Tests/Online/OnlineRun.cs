using System.Text.Json;
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Content.Tests;

/// <summary>The clients and the services without a scene, and a tap on the wire between them.</summary>
internal sealed class OnlineRun : GameRun
{
    private readonly StringWriter _report;

    public OnlineRun(string? folder = null, Economy? economy = null) : this(folder, economy, new StringWriter())
    {
    }

    private OnlineRun(string? folder, Economy? economy, StringWriter report)
        : base(new RunOptions { Game = Catalogue.Korvex.WithLocalServices(economy), DataFolder = folder, Report = report })
    {
        _report = report;
        Web.Origin(APIConstants.EndPoints.BackOffice).Service = call =>
        {
            Calls.Add(call);
            return Intercept?.Invoke(call) is { } answer ? Task.FromResult(answer) : Services.Answer(call);
        };
    }

    public static PlayFabGameManager Backend => PlayFabGameManager.Instance;
    public static MobileUserRecordScriptableObject UserRecord => SharedRecords.Player;

    /// <summary>Quick Spheres, whose Custom is for sale.</summary>
    public static Utils.GameModeIndexPair CustomSpheres
    {
        get
        {
            var mode = Modes.TrainingModes.All.Value.GetPairsByCode()["flick-spheres"];
            mode.SelectedDifficulty = Utils.Difficulties.Custom;
            return mode;
        }
    }

    public static bool OwnsCustomSpheres => UserRecord.PurchasedGameModes.Find(CustomSpheres.Equals)!.AvailableDifficulties[Utils.Difficulties.Custom];

    public LocalServices Services => Run.Find<LocalServices>()!;
    public List<WebCall> Calls { get; } = [];

    /// <summary>Answers in place of the services, unless it gives none.</summary>
    public Func<WebCall, WebResponse?>? Intercept { get; set; }

    public IEnumerable<string> GoldReports => _report.ToString().Split('\n').Where(line => line.Contains("\"GOLD\"")).Select(line => line[line.IndexOf("\"balance", StringComparison.Ordinal)..].Trim());

    public List<JsonElement> Events(WriteEventType type) =>
        [.. Calls.Where(call => call.Fields.GetValueOrDefault("name") == PlayFabEventManager.GetEventName(type)).Select(call => JsonElement.Parse(call.Fields["body"]))];

    /// <summary>Makes a request and lets all that follows from it end; answers with the callbacks that came.</summary>
    public string Outcome(Action<Action, Action> request)
    {
        var outcome = "";
        request(() => outcome += "success", () => outcome += "error");
        Assert.Equal("", outcome);
        Frames(10);
        return outcome;
    }
}
