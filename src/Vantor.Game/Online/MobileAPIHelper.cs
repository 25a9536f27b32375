using Vantor.Frontend;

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

    private static IEnumerator<Wait> RequestScore(string userId, string gamemode, string which, Action<MobileGameRunTimeScriptableObject.MobileScoreData?> onRequestFinish)
    {
        var request = WebRequest.Get(APIConstants.EndPoints.GetScore,
        [
            new("d", "score"),
            new("t", "card"),
            new("last_or_best", which),
            new("game-mode-id", gamemode),
            new("uuid", userId),
        ]).Send();
        while (!request.IsDone) yield return Wait.Frame;

        Json.TryRead<MobileScoreAPIResult>(request.IsSuccess ? request.Text : "", out var answer);
        var status = !request.IsSuccess ? APIStatus.NoConnection : answer?.result == "success" ? APIStatus.GotPost : APIStatus.NoPost;
        // Before the answer: whoever hears it looks at the status.
        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder) holder.MobileGameRunTimeData.APIstatus = status;
        onRequestFinish(answer?.data);
    }

    /// <summary>What the service says about a result.</summary>
    public sealed class MobileScoreAPIResult
    {
        public string result = "";
        public MobileGameRunTimeScriptableObject.MobileScoreData? data;
    }
}
