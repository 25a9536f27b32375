using System.Globalization;

namespace Vantor.Services;

/// <summary>A form to post to the backend, which answers with a <typeparamref name="TAnswer"/>.</summary>
public sealed class BackendCall<TAnswer>(string path, params (string Name, string Value)[] fields)
{
    public string Path { get; } = path;
    public Dictionary<string, string> Fields { get; } = fields.ToDictionary(static field => field.Name, static field => field.Value);
}

/// <summary>Everything that can be asked of the backend. All but the logins need the ticket that a login gives.</summary>
public static class BackendCalls
{
    public static BackendCall<LoginResult> DeviceLogin(LoginOptions options, string secret, string deviceModel, string system) =>
        Login(ServicePaths.DeviceLogin, options, ("secret", secret), ("deviceModel", deviceModel), ("system", system));

    public static BackendCall<LoginResult> CustomIdLogin(LoginOptions options, string customId) =>
        Login(ServicePaths.CustomIdLogin, options, ("secret", customId));

    public static BackendCall<LoginResult> EmailLogin(LoginOptions options, string email, string password) =>
        Login(ServicePaths.EmailLogin, options, ("email", email), ("password", password));

    public static BackendCall<LoginResult> ThirdPartyLogin(LoginOptions options, string code) => Login(ServicePaths.ThirdPartyLogin, options, ("code", code));

    public static BackendCall<bool> AddPassword(string userName, string email, string password) =>
        new(ServicePaths.AddPassword, ("userName", userName), ("email", email), ("password", password));

    /// <param name="customId">A secret that opens the account from now on.</param>
    /// <param name="force">Takes it from the account that it opened so far.</param>
    public static BackendCall<bool> LinkCustomId(string customId, bool force) => new(ServicePaths.LinkCustomId, ("secret", customId), ("force", Text(force)));

    public static BackendCall<bool> LinkThirdParty(string code) => new(ServicePaths.LinkThirdParty, ("code", code));

    public static BackendCall<bool> UnlinkDevice(string secret) => new(ServicePaths.UnlinkDevice, ("secret", secret));

    public static BackendCall<PlayerPayload> PlayerInfo(PayloadParts parts) => new(ServicePaths.PlayerInfo, ("parts", Text((int)parts)));

    /// <summary>Answers with the name as it was taken.</summary>
    public static BackendCall<string> SetDisplayName(string name) => new(ServicePaths.DisplayName, ("name", name));

    public static BackendCall<Dictionary<string, string>> TitleData(params string[] keys) => new(ServicePaths.TitleData, ("keys", string.Join(',', keys)));

    public static BackendCall<Dictionary<string, UserDataRecord>> ReadOnlyData(params string[] keys) =>
        new(ServicePaths.ReadOnlyData, ("keys", string.Join(',', keys)));

    public static BackendCall<DateTime> Time() => new(ServicePaths.Time);

    /// <param name="name">One of <see cref="CloudFunctions"/>.</param>
    /// <param name="argument">A JSON object.</param>
    /// <param name="recordsEvent">Notes the call among the player's events.</param>
    public static BackendCall<FunctionResult> RunFunction(string name, string? argument = null, bool recordsEvent = false) =>
        new(ServicePaths.Function, ("name", name), ("argument", argument ?? "{}"), ("stream", Text(recordsEvent)));

    /// <param name="board"><see cref="DataKeys.Rating"/>, or a mode's full game code for its best scores.</param>
    /// <param name="count">Rows from the top, 100 at the most.</param>
    public static BackendCall<List<LeaderboardEntry>> Leaderboard(string board, int count) =>
        new(ServicePaths.Leaderboard, ("board", board), ("count", Text(count)));

    /// <summary>Half of the rows lie above the player's. Empty on a mode's board where the player has no score.</summary>
    public static BackendCall<List<LeaderboardEntry>> LeaderboardAroundPlayer(string board, int count) =>
        new(ServicePaths.LeaderboardAroundPlayer, ("board", board), ("count", Text(count)));

    /// <summary>Answers with the event's id.</summary>
    public static BackendCall<string> WriteEvent(string name, string body) => new(ServicePaths.Event, ("name", name), ("body", body));

    /// <summary>What proves to the realtime service who is connecting; good for a few minutes.</summary>
    public static BackendCall<string> RealtimeToken() => new(ServicePaths.RealtimeToken);

    public static BackendCall<FunctionResult> AdPlacements(string appId, string placementId) =>
        new(ServicePaths.AdPlacements, ("appId", appId), ("placementId", placementId));

    public static BackendCall<FunctionResult> ReportAdActivity(string placementId, AdActivity activity) =>
        new(ServicePaths.AdActivity, ("placementId", placementId), ("activity", activity.ToString()));

    public static BackendCall<FunctionResult> RewardAdActivity(string placementId, string rewardId) =>
        new(ServicePaths.AdReward, ("placementId", placementId), ("rewardId", rewardId));

    private static BackendCall<LoginResult> Login(string path, LoginOptions options, params (string, string)[] credentials) => new(path,
    [
        ("titleId", LoginOptions.TitleId), ("create", Text(options.CreatesAccount)), ("parts", Text((int)options.Parts)), ("country", options.Country),
        .. credentials,
    ]);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Text(bool flag) => flag ? "true" : "false";
}

/// <summary>What every kind of login is told.</summary>
/// <param name="Parts">What the answer is to hold.</param>
/// <param name="Country">Two letters, for a new account.</param>
/// <param name="CreatesAccount">An unknown secret gets a new account.</param>
public sealed record LoginOptions(PayloadParts Parts, string Country, bool CreatesAccount = true)
{
    /// <summary>Names the game and the version of these calls; a backend of another one refuses the login.</summary>
    public const string TitleId = "korvex-1";
}

public enum AdActivity
{
    Opened,
    Closed,
    Start,
    End,
}
