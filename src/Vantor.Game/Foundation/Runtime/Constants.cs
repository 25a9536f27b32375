/*
 * Holds file extensions, written without their dot, and forwards the data folder's path and the
 * configured community link.
 */
namespace Vantor.Foundation;

public static class Constants
{
    public const string PersistentFileExtension = "qorv";
    public const string JsonFileExtension = "json";

    public static string PersistentDataPath => DataFolder.Path;

    /// <summary>Where players meet.</summary>
    public static string CommunityInviteLink => Configuration.Current.CommunityLink;
}
