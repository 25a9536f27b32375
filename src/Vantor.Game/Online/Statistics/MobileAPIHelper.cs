using Vantor.Records;
using Vantor.Services;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Online;

/// <summary>Asks the statistics service for results. The caller runs each request as a step; stopping it drops the answer.</summary>
public static class MobileAPIHelper
{
    private const float PostTimeLimit = 10; // the player waits for it

    public enum ScoreCalling
    {
        Best,
        Last,
    }

    public static IEnumerator<Wait> RequestBestScore(string userId, string gamemode, Action<MobileScoreData?> onRequestFinish) =>
        RequestScore(userId, gamemode, "best", onRequestFinish);

    public static IEnumerator<Wait> RequestLastScore(string userId, string gamemode, Action<MobileScoreData?> onRequestFinish) =>
        RequestScore(userId, gamemode, "last", onRequestFinish);

    /// <summary>Asks whether the service is there; only the status it leaves counts.</summary>
    public static IEnumerator<Wait> RequestConnection(Action<MobileScoreData?> onRequestFinish) =>
        WebUtility.GetFromUrl(APIConstants.EndPoints.GetVersion, [], null, new(request => OnRequestFinish(request, onRequestFinish)));

    /// <summary>Asks what the service thinks of this version of the app; it answers with none when it can't say.</summary>
    public static IEnumerator<Wait> RequestVersion(string versionCode, Action<MobileVersionControl?> onRequestFinish) =>
        WebUtility.GetFromUrl(APIConstants.EndPoints.GetVersion, [new("client", versionCode)], null, new(request => OnVersionRequestFinish(request, onRequestFinish)));

    /// <summary>
    /// Encrypts and posts a session's verification or result, after a login that is under way. For a player who is not
    /// signed in nothing is sent, and the reply is none. When the ticket has run out, it is posted once more with a new one.
    /// The post goes on when its scene ends.
    /// </summary>
    /// <param name="iv">The cipher's initialisation vector, if not the configured one.</param>
    public static void PostPlay(string address, string document, Action<WebRequest?> onReply, string? iv = null) =>
        PlayFabAuthService.AfterLogin(() => Post(address, CryptographyUtility.EncryptStringAES(document, APIConstants.KEY, iv ?? APIConstants.IV), onReply, mayRenew: true));

    private static void Post(string address, string value, Action<WebRequest?> onReply, bool mayRenew)
    {
        if (!PlayFabAuthService.IsLoggedIn)
        {
            onReply(null);
            return;
        }
        var ticket = BackendClient.Ticket;
        var request = WebRequest.Post(address, [new("Value", value)]);
        request.Timeout = PostTimeLimit;
        request.Send(reply =>
        {
            var error = reply.IsSuccess ? null : BackendClient.ErrorOf(reply);
            if (error?.Code == BackendErrorCode.NotLoggedIn && mayRenew)
            {
                PlayFabAuthService.Renew(ticket, () => Post(address, value, onReply, mayRenew: false));
                return;
            }
            if (error is not null) BackendClient.LogFailure(error, $"A session was not posted: {error.Report()}.");
            onReply(reply);
        });
    }

    private static IEnumerator<Wait> RequestScore(string userId, string gamemode, string which, Action<MobileScoreData?> onRequestFinish) =>
        WebUtility.GetFromUrl(APIConstants.EndPoints.GetScore,
        [
            new("d", "score"),
            new("t", "card"),
            new("last_or_best", which),
            new("game-mode-id", gamemode),
            new("uuid", userId),
        ], null, new(request => OnRequestFinish(request, onRequestFinish)));

    private static void OnRequestFinish(WebRequest request, Action<MobileScoreData?> callback)
    {
        Json.TryRead<MobileScoreAPIResult>(request.IsSuccess ? request.Text : "", out var answer);
        SetStatus(!request.IsSuccess ? APIStatus.NoConnection : answer?.result == "success" ? APIStatus.GotPost : APIStatus.NoPost);
        callback(answer?.data);
    }

    private static void OnVersionRequestFinish(WebRequest request, Action<MobileVersionControl?> callback)
    {
        Json.TryRead<MobileVersionControl>(request.IsSuccess ? request.Text : "", out var answer);
        SetStatus(request.IsSuccess ? APIStatus.GotPost : APIStatus.NoConnection);
        callback(answer);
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
    public sealed class MobileScoreAPIResult : SimpleAPIResult<MobileScoreData>;

    public sealed class MobileVersionAPIResult : SimpleAPIResult<MobileVersionControl>;
}
