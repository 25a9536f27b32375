/*
 * Describes a notification channel as a value that NotificationService stores under its Id, where
 * registering the same Id again replaces the earlier one.
 */
namespace Vantor.Online;

/// <summary>A kind of notifications, and how loudly they announce themselves.</summary>
public readonly record struct GameNotificationChannel(
    string Id,
    string Name,
    string Description,
    GameNotificationChannel.NotificationStyle Style = GameNotificationChannel.NotificationStyle.Popup,
    bool ShowsBadge = true,
    bool ShowLights = false,
    bool Vibrates = true,
    bool HighPriority = false,
    GameNotificationChannel.PrivacyMode Privacy = GameNotificationChannel.PrivacyMode.Public,
    int[]? VibrationPattern = null)
{
    public enum NotificationStyle
    {
        /// <summary>
        /// NotificationService.IsEnabled counts such a channel as disabled.
        /// </summary>
        None = 0,
        NoSound = 2,
        Default = 3,
        Popup = 4,
    }

    public enum PrivacyMode
    {
        Secret = -1,
        Private = 0,
        Public = 1,
    }
}
