/*
 * Lists the paths that a client appends to the origin and that ServiceRequest carries as its Path.
 * Those of the backend are joined from one prefix at compile time, so moving the prefix moves them
 * together, while scores, version and realtime stand on their own.
 */
namespace Vantor.Services;

/// <summary>Where the services answer, below one origin.</summary>
public static class ServicePaths
{
    public const string Scores = "/api/mobile/stats/";
    /// <summary>
    /// Begins with the text of Scores, so a comparison by prefix has to try this path first.
    /// </summary>
    public const string Verify = "/api/mobile/stats/verify.php";
    public const string Version = "/api/mobile/version/";

    /// <summary>On a server: the WebSocket of the realtime service.</summary>
    public const string Realtime = "/realtime";

    /// <summary>
    /// The closing slash is needed, since the paths below append their part directly:
    /// "login/device" becomes "/api/backend/login/device".
    /// </summary>
    public const string Backend = "/api/backend/";
    public const string DeviceLogin = Backend + "login/device";
    public const string CustomIdLogin = Backend + "login/custom-id";
    public const string EmailLogin = Backend + "login/email";
    public const string ThirdPartyLogin = Backend + "login/third-party";
    public const string AddPassword = Backend + "link/email";
    public const string LinkCustomId = Backend + "link/custom-id";
    public const string LinkThirdParty = Backend + "link/third-party";
    public const string UnlinkDevice = Backend + "unlink/device";
    public const string PlayerInfo = Backend + "player";
    public const string DisplayName = Backend + "display-name";
    public const string TitleData = Backend + "title-data";
    public const string ReadOnlyData = Backend + "read-only-data";
    public const string Time = Backend + "time";
    public const string Function = Backend + "function";
    public const string Leaderboard = Backend + "leaderboard";
    /// <summary>
    /// Begins with the text of Leaderboard; only a comparison of the whole path tells them apart.
    /// </summary>
    public const string LeaderboardAroundPlayer = Backend + "leaderboard/around-player";
    public const string Event = Backend + "event";
    public const string RealtimeToken = Backend + "realtime-token";
    public const string AdPlacements = Backend + "adverts/placements";
    public const string AdActivity = Backend + "adverts/activity";
    public const string AdReward = Backend + "adverts/reward";
}
