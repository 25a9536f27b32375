using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Session;

// What the controller tells the statistics service and the menu.
public abstract partial class GameController
{
    private const float PauseAtEnd = 0.8f; // in which the last hit is seen and the hand comes to rest
    private const float PauseAfterFailure = 2;

    private static IAssessmentRun? Assessment => Scenes.Find<IAssessmentRun>();

    /// <summary>The session's statistics as a JSON object: the mode's own, then the providers'.</summary>
    public string GetStatsAsJSONObject()
    {
        var json = new JsonWriter().Object();
        GameStatsToJSONObject(json);
        StatProvidersToJsonObject(json);
        return json.End().ToString();
    }

    /// <summary>The session's result, as it is posted.</summary>
    public string GetGameDataAsJSON() => GetPlayAsJSON(withStatistics: true);

    /// <summary>Tells the statistics service that a session starts.</summary>
    public void SendVerification()
    {
        Log.Info("SendVerification >> send!");
        SetPlayWasOffline(false);
        Post(APIConstants.EndPoints.Verify, GetPlayAsJSON(withStatistics: false), SetPlayWasOfflineBy);
    }

    /// <summary>Writes the mode's own statistics.</summary>
    protected virtual void GameStatsToJSONObject(JsonWriter json)
    {
        if (GameMode != GameModeUtility.GameModes.Assessment) return;
        var run = Assessment ?? throw new InvalidOperationException("Running Assessment mode without assessment Controller!");
        json.Key("sub_skill").Value($"{run.GameMode}-{run.PlayedAssessmentCounter + 1}");
    }

    /// <summary>Writes the providers' values as texts, less those whose key is there already.</summary>
    protected virtual void StatProvidersToJsonObject(JsonWriter json)
    {
        var written = JsonNode.Parse(json + "}").Keys.ToHashSet();
        foreach (var provider in _statsProviders)
            if (written.Add(provider.Name)) json.Key(provider.Name).Value(provider.GetValueString());
    }

    /// <summary>Fills in the end statistics that the mode measures in a way of its own.</summary>
    protected virtual void CompleteEndStats(MobileGameRunTimeScriptableObject.MobileUserStats stats)
    {
    }

    private string GetPlayAsJSON(bool withStatistics)
    {
        var request = SingletonParameters.Instance.Parameters;
        var json = new JsonWriter().Object();
        json.Key("playData").Object();
        json.Key("userData").Object().Key("uuid").Value(AuthenticationUtility.GetUserID()).Key("target").Value("and").End();
        if (withStatistics) json.Key("statistics").Raw(GetStatsAsJSONObject());
        json.End();
        json.Key("playParams").Object();
        json.Key("levelInfo").Object().Key("game_mode").Value(request.levelInfo.game_mode).End();
        json.Key("gameInfo").Object().Key("playID").Value(request.gameInfo.playID).End();
        json.End();
        return Utils.JSONHelper.ReplaceBoolsWithInts(json.End().ToString());
    }

    private void PostScore()
    {
        Log.Info("PostScore >> Initated!");
        Post(APIConstants.EndPoints.PostScore, GetGameDataAsJSON(), OnScorePosted);
    }

    private void Post(string address, string document, Action<WebRequest?> onReply) => MobileAPIHelper.PostPlay(address, document, reply =>
    {
        if (this.IsAlive()) onReply(reply);
    });

    private void OnScorePosted(WebRequest? reply)
    {
        SetPlayWasOfflineBy(reply);
        this.InvokeDelayed(ReturnToMenu, reply is { IsSuccess: false } ? PauseAfterFailure : PauseAtEnd, realtime: true);
    }

    /// <summary>No reply, or an empty one, means that the service does not know this play; a later reply can't change that.</summary>
    private static void SetPlayWasOfflineBy(WebRequest? reply)
    {
        if (reply is not { IsSuccess: true, Text.Length: > 0 }) SetPlayWasOffline(true);
    }

    private static void SetPlayWasOffline(bool wasOffline)
    {
        var holder = MobileScriptableObjectHolder.Instance;
        if (holder.IsAlive()) holder.PlayWasOffline = wasOffline;
    }

    /// <summary>Opens the menu on the results of <see cref="MobileScriptableObjectHolder.EndStats"/>.</summary>
    internal static void ReturnToMenu()
    {
        var holder = MobileScriptableObjectHolder.Instance;
        if (holder.IsAlive()) holder.EndScene = true;
        if (MenuController.IsExistInstance)
        {
            MenuController.Instance.DisableAllPopupElements();
            MenuController.Instance.DisableAllFullscreenElements();
        }
        Scenes.Load(MobileScriptableObjectHolder.MenuScene);
    }

    private void WriteEndStats()
    {
        var holder = MobileScriptableObjectHolder.Instance;
        if (!holder.IsAlive()) return;
        var score = _statsProviders.OfType<ScoreProvider>().FirstOrDefault()?.WholeScore ?? Score;
        holder.EndStats = new MobileGameRunTimeScriptableObject.MobileUserStats
        {
            score = (int)score,
            accuracy = Measured(StatKeys.Accuracy, _statsTracker.OverallAccuracy),
            criticalAccuracy = Measured(StatKeys.CriticalAccuracy, _statsTracker.CriticalHitAccuracy),
            avgKillTime = Measured(StatKeys.AvgKillTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime)),
            killRatio = Measured(StatKeys.KillRatio, Killratio, isSet: _killratio is not null),
            avgTimeToTarget = Measured(StatKeys.AvgTimeToTarget, _statsTracker.GetAverageTimeFor(SampleTags.ToTarget)),
            avgReactionTime = Measured(StatKeys.AvgReactionTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgReactionTime)),
            undershootPercentage = Measured(StatKeys.UndershootPercentage, _statsTracker.GetMissPercentageWithTag(SampleTags.Undershoot)),
            overshootPercentage = Measured(StatKeys.OvershootPercentage, _statsTracker.GetMissPercentageWithTag(SampleTags.Overshoot)),
            avgCorrectingTime = Measured(StatKeys.AvgCorrectionTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgCorrectionTime)),
            avgMovementReactionTime = Measured(
                StatKeys.AvgMovementReactionTime, _statsTracker.GetAverageTimeFor(StatKeys.AvgMovementReactionTime)),
            dps = Provided(StatKeys.Dps) ?? Ratio(score, SingletonParameters.Level.trainingTime),
            firstShotAccuracy = Measured(StatKeys.FirstShotAccuracy, _statsTracker.GetAverageTimeFor(StatKeys.FirstShotAccuracy)),
            firstShotUndershootPercentage = Measured(
                StatKeys.FirstShotUndershootPercentage, FirstShotPercentage(SampleTags.FirstShotUndershoot)),
            firstShotOvershootPercentage = Measured(
                StatKeys.FirstShotOvershootPercentage, FirstShotPercentage(SampleTags.FirstShotOvershoot)),
        };
        var stats = holder.EndStats;
        CompleteEndStats(stats);
        Report.TellResults(
            (StatKeys.Score, stats.score), (StatKeys.Accuracy, stats.accuracy),
            (StatKeys.KillRatio, stats.killRatio), (StatKeys.AvgKillTime, stats.avgKillTime));
    }

    /// <summary>
    /// What the mode has counted. In a mode that leaves the counting to providers it is the value of the one with that name,
    /// else what the mode has set all the same, else -1.
    /// </summary>
    private float Measured(string name, float counted, bool isSet = false)
    {
        if (_statsTracker.TotalShots > 0 || _statsProviders.Count == 0) return counted;
        return Provided(name) ?? (isSet || counted != 0 ? counted : -1);
    }

    private float? Provided(string name) =>
        _statsProviders.OfType<StatisticProvider>().FirstOrDefault(provider => provider.Name == name)?.GetValue();

    /// <summary>The misses with a tag, in percent of the first shots.</summary>
    protected float FirstShotPercentage(string missTag) => Ratio(_statsTracker.GetMissTotalWithTag(missTag), _numberOfFirstShots) * 100;

    protected static float Ratio(float part, float whole) => whole == 0 ? 0 : part / whole;
}
