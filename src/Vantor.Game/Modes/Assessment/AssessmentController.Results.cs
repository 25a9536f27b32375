using System.Globalization;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Records;
using Vantor.Session;
using Vantor.Statistics;
using static Vantor.Parameters.SingletonParameters;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Modes;

// What the run tells the statistics service and the menu.
public sealed partial class AssessmentController
{
    private const string SubSkill = "sub_skill";
    private const float TotalShownFor = 2;

    private static readonly string _rule = new('=', 169);

    [Authored] internal AssessmentStatisticsScriptableObject _statisticsInfoScriptableObject = null!;
    [Authored] internal SceneObject _assessmentSummaryCanvas = null!;
    [Authored] internal NumberCounter _assessmentTotalScoreCounter = null!;

    private AssessmentPostData _assessmentPostData;
    private string _verifiedPlayID = "";

    private void GetScore()
    {
        // Each level draws an identifier, but the service has only heard of the first.
        if (_playedAssessmentCounter == 0) _verifiedPlayID = Instance.Parameters.gameInfo.playID;
        var statistics = _gameController!.GetStatsAsJSONObject();
        _assessmentPostData.playData.statistics.Add(Filter(statistics));
        SetScore = new((int)_gameController.Score, statistics);
        _gameController.OnScoreUpdated.Remove(UpdateScore);
        _gameController = null;
    }

    private string Filter(string statistics)
    {
        if (_statisticsInfoScriptableObject.GetGameModeStatisticsInfo(GameMode, CurrentPreset.Parameters.levelInfo.name) is not { } entry) return statistics;
        var (all, kept) = (JsonNode.Parse(statistics), JsonNode.NewObject());
        foreach (var key in (string[])[SubSkill, StatKeys.Score, .. entry.Info.Statistics.Select(static statistic => statistic.Key)])
            if (all[key].Kind is not (JsonKind.Missing or JsonKind.Null)) kept[key] = all[key];
        return kept.Write();
    }

    private IEnumerator<Wait> EndAssessment()
    {
        PageTexts.Show(_assessmentLoading, "Uploading Results...");
        _assessmentSummaryCanvas.SetActive(true);
        _assessmentTotalScoreCounter.SetNumber(_assessmentScores.Sum(), count: true);
        yield return Wait.Seconds(EndDelay);
        Log.Info("POSTING ASSESSMENT!");
        Log.Info(_rule);
        PostScore();
    }

    private void PostScore()
    {
        // A plain request has a mark in place of a vector.
        var iv = Instance.Parameters.iv is not "Default" and var own ? own : APIConstants.IV;
        MobileAPIHelper.PostPlay(APIConstants.EndPoints.PostScore, FormatAssessmentDataForStandAlone(), reply =>
        {
            if (this.IsAlive()) OnScoreRequestFinished(reply);
        }, iv);
    }

    private string FormatAssessmentDataForStandAlone()
    {
        var (opened, played) = _assessmentPostData;
        var json = new JsonWriter().Object();
        json.Key("playParams").Object().Key("iv").Value(opened.iv).Key("build").Value(opened.build);
        json.Key("gameInfo").Object().Key("playID").Value(_verifiedPlayID).End();
        json.Key("levelInfo").Object().Key("game_mode").Value(opened.levelInfo.game_mode).End();
        json.End();
        json.Key("playData").Object().Key("statistics").Raw($"[{string.Join(',', played.statistics)}]").End();
        return Utils.JSONHelper.ReplaceBoolsWithInts(json.End().ToString());
    }

    /// <param name="reply">None for a player who is not signed in.</param>
    private void OnScoreRequestFinished(WebRequest? reply)
    {
        if (reply is not null) LogReply(reply);
        var isKept = reply is { IsSuccess: true };
        Scenes.FindByName("UploadSpinner").OrNone()?.SetActive(false);
        PageTexts.Show(_assessmentLoading, isKept ? "Results saved" : "The results could not be uploaded");

        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder)
        {
            var stats = holder.EndStats = SumUp();
            holder.PlayWasOffline |= !isKept;
            Report.TellResults((StatKeys.Score, stats.score), (StatKeys.Accuracy, stats.accuracy));
        }
        RestoreRequest();
        this.InvokeDelayed(GameController.ReturnToMenu, TotalShownFor, realtime: true);
    }

    private static void LogReply(WebRequest reply)
    {
        var status = reply.HasNetworkError ? "network error" : reply.HasHttpError ? "http error" : "success";
        Log.Info($"{_rule}\nScore request finished with status: {status}\nURL: {reply.Url}\nResponse body: {reply.Text}");
        if (!reply.IsSuccess) Log.Error($"EndGame request error>> {status} {reply.Status}");
    }

    /// <summary>As the service does: scores add up, and each statistic is the mean of the levels that measured it.</summary>
    private MobileUserStats SumUp()
    {
        JsonNode[] levels = [.. _assessmentPostData.playData.statistics.Select(JsonNode.Parse)];
        var whole = JsonNode.NewObject();
        foreach (var key in levels.SelectMany(static level => level.Keys).Distinct())
            if (levels.Select(level => Measured(level[key])).Average() is { } mean) whole[key] = mean;
        whole[StatKeys.Score] = _assessmentScores.Sum();
        return Json.Read<MobileUserStats>(whole.Write());

        static float? Measured(JsonNode value) =>
            float.TryParse(value.AsText, CultureInfo.InvariantCulture, out var number) && number >= 0 && float.IsFinite(number) ? number : null;
    }

    private readonly record struct AssessmentPostData(PlayParams playParams, PlayData playData);

    /// <summary>The request as it stood when the run began.</summary>
    private sealed record PlayParams(string iv, string build, GameInfo gameInfo, CharacterInfo characterInfo, List<WeaponInfo> weapons, LevelInfo levelInfo);

    /// <param name="statistics">What is kept of each level that has ended, as JSON.</param>
    private sealed record PlayData(List<string> statistics);
}
