/*
 * Holds the fields of a version reply as texts and derives from them what callers compare or show:
 * numbers without trailing zeros, and the action word as an UpdateStatus.
 */
namespace Vantor.Online;

/// <summary>The service's verdict on a version, with the numbers as texts.</summary>
public struct VersionComparison
{
    public string? current_version;
    public string? client_version;
    public string? action;

    public enum UpdateStatus
    {
        UpdateRequired,
        UpdateOptional,
        NoUpdate,
        UpdateError,
    }

    /// <summary>
    /// A missing number gives an empty text, never null.
    /// </summary>
    public readonly string RemoteVersion => Shorten(current_version ?? "");
    public readonly string ClientVersion => Shorten(client_version ?? "");

    /// <summary>
    /// The words must match exactly, so another casing, or the null of a default struct, gives
    /// UpdateError.
    /// </summary>
    public readonly UpdateStatus UpdateAction => action switch
    {
        "update_necessary" => UpdateStatus.UpdateRequired,
        "update_advised" => UpdateStatus.UpdateOptional,
        "no_action_required" => UpdateStatus.NoUpdate,
        _ => UpdateStatus.UpdateError,
    };

    /// <summary>"1.20" is "1.2" and "2.0" is "2", but "10" stays.</summary>
    private static string Shorten(string version) => version.Contains('.') ? version.TrimEnd('0').TrimEnd('.') : version;
}
