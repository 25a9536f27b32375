namespace Vantor.Online;

/// <summary>One notification, whatever platform shows it.</summary>
public interface IGameNotification
{
    int? Id { get; set; }
    string? Title { get; set; }
    string? Body { get; set; }
    string? Subtitle { get; set; }
    string? Data { get; set; }

    /// <summary>The id of its channel.</summary>
    string? Group { get; set; }

    int? BadgeNumber { get; set; }
    bool ShouldAutoCancel { get; set; }

    /// <summary>Local time.</summary>
    DateTime? DeliveryTime { get; set; }

    /// <summary>It has been handed to the platform's service.</summary>
    bool Scheduled { get; }

    string? SmallIcon { get; set; }
    string? LargeIcon { get; set; }
}

public interface IGameNotificationsPlatform
{
    /// <summary>Raised for one that is delivered while the app runs.</summary>
    event Action<IGameNotification>? NotificationReceived;

    IGameNotification CreateNotification();

    void ScheduleNotification(IGameNotification gameNotification);

    void CancelNotification(int notificationId);

    void DismissNotification(int notificationId);

    void CancelAllScheduledNotifications();

    void DismissAllDisplayedNotifications();

    /// <summary>The one that opened the app, if any.</summary>
    IGameNotification? GetLastNotification();

    void OnForeground();

    void OnBackground();
}

/// <summary>Keeps pending notifications while the app is away.</summary>
public interface IPendingNotificationsSerializer
{
    void Serialize(IList<PendingNotification> notifications);

    /// <summary>None when nothing was kept.</summary>
    IList<IGameNotification>? Deserialize(IGameNotificationsPlatform platform);
}

public sealed class PendingNotification(IGameNotification notification)
{
    public IGameNotification Notification { get; } = notification ?? throw new ArgumentNullException(nameof(notification));

    /// <summary>It is scheduled again after the app's return has cleared everything.</summary>
    public bool Reschedule { get; set; }
}
