using Vantor.Records;

namespace Vantor.Online;

/// <summary>Asks the statistics service for results. The caller runs each request as a step; stopping it drops the answer.</summary>
public static class MobileAPIHelper
{
    public enum ScoreCalling
    {
        Best,
        Last,
    }

    public static IEnumerator<Wait> RequestBestScore(string userId, string gamemode, Action<MobileGameRunTimeScriptableObject.MobileScoreData?> onRequestFinish) =>
        RequestScore(userId, gamemode, "best", onRequestFinish);

    public static IEnumerator<Wait> RequestLastScore(string userId, string gamemode, Action<MobileGameRunTimeScriptableObject.MobileScoreData?> onRequestFinish) =>
        RequestScore(userId, gamemode, "last", onRequestFinish);

    /// <summary>Asks whether the service is there; only the status it leaves counts.</summary>
    public static IEnumerator<Wait> RequestConnection(Action<MobileGameRunTimeScriptableObject.MobileScoreData?> onRequestFinish) =>
        RequestScore(WebRequest.Get(APIConstants.EndPoints.GetVersion, []), onRequestFinish);

    /// <summary>Asks what the service thinks of this version of the app; it answers with none when it can't say.</summary>
    public static IEnumerator<Wait> RequestVersion(string versionCode, Action<MobileVersionControl?> onRequestFinish)
    {
        var request = WebRequest.Get(APIConstants.EndPoints.GetVersion, [new("client", versionCode)]).Send();
        while (!request.IsDone) yield return Wait.Frame;

        Json.TryRead<MobileVersionControl>(request.IsSuccess ? request.Text : "", out var answer);
        SetStatus(request.IsSuccess ? APIStatus.GotPost : APIStatus.NoConnection);
        onRequestFinish(answer);
    }

    private static IEnumerator<Wait> RequestScore(string userId, string gamemode, string which, Action<MobileGameRunTimeScriptableObject.MobileScoreData?> onRequestFinish) =>
        RequestScore(WebRequest.Get(APIConstants.EndPoints.GetScore,
        [
            new("d", "score"),
            new("t", "card"),
            new("last_or_best", which),
            new("game-mode-id", gamemode),
            new("uuid", userId),
        ]), onRequestFinish);

    private static IEnumerator<Wait> RequestScore(WebRequest request, Action<MobileGameRunTimeScriptableObject.MobileScoreData?> onRequestFinish)
    {
        request.Send();
        while (!request.IsDone) yield return Wait.Frame;

        Json.TryRead<MobileScoreAPIResult>(request.IsSuccess ? request.Text : "", out var answer);
        SetStatus(!request.IsSuccess ? APIStatus.NoConnection : answer?.result == "success" ? APIStatus.GotPost : APIStatus.NoPost);
        onRequestFinish(answer?.data);
    }

    /// <summary>Before the answer: whoever hears it looks at the status.</summary>
    private static void SetStatus(APIStatus status)
    {
        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder) holder.MobileGameRunTimeData.APIstatus = status;
    }

    public sealed class MobileVersionControl
    {
        public float current_version;
        public float client_version;
        public string action = ""; // "no_action_required", "update_advised" or "update_necessary"
    }

    /// <summary>What the service says about a result.</summary>
    public sealed class MobileScoreAPIResult
    {
        public string result = "";
        public MobileGameRunTimeScriptableObject.MobileScoreData? data;
    }
}
