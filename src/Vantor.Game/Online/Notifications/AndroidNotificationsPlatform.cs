/*
 * Forwards scheduling, cancelling and dismissing to the shared NotificationService, and wraps the
 * records coming back from it as AndroidGameNotification objects. Construction subscribes to the
 * service's Delivered event, which is passed on as NotificationReceived until Dispose
 * unsubscribes. Foreground and background changes do nothing here.
 */
namespace Vantor.Online;

/// <summary>Hands the game's notifications to the <see cref="NotificationService"/>.</summary>
public sealed class AndroidNotificationsPlatform : IGameNotificationsPlatform, IDisposable
{
    private readonly NotificationService _service = NotificationService.Instance;

    public AndroidNotificationsPlatform() => _service.Delivered += OnDelivered;

    public event Action<IGameNotification>? NotificationReceived;

    public string? DefaultChannelId { get; set; }

    public IGameNotification CreateNotification() => new AndroidGameNotification { DeliveredChannel = DefaultChannelId };

    public void ScheduleNotification(IGameNotification gameNotification)
    {
        ArgumentNullException.ThrowIfNull(gameNotification);
        // The NotificationRecord that the service takes is reached through this type, so another
        // implementation is refused before anything is sent.
        if (gameNotification is not AndroidGameNotification notification)
            throw new InvalidOperationException("Notification provided to ScheduleNotification isn't an AndroidGameNotification.");
        // An id that is already set, such as one read back by DefaultSerializer, is kept;
        // otherwise the one Send returns is stored, so the caller can cancel or dismiss by it
        // later.
        if (notification.Id is { } id) _service.Send(notification.Record, notification.Group ?? "", id);
        else notification.Id = _service.Send(notification.Record, notification.Group ?? "");
        notification.OnScheduled();
    }

    public void CancelNotification(int notificationId) => _service.Cancel(notificationId);

    public void DismissNotification(int notificationId) => _service.Dismiss(notificationId);

    public void CancelAllScheduledNotifications() => _service.CancelAll();

    public void DismissAllDisplayedNotifications() => _service.DismissAll();

    public IGameNotification? GetLastNotification() => _service.Opening is { } record ? Wrap(record) : null;

    public void OnForeground()
    {
    }

    public void OnBackground()
    {
    }

    /// <summary>
    /// The service's event keeps a reference to this object until this runs.
    /// </summary>
    public void Dispose() => _service.Delivered -= OnDelivered;

    private static AndroidGameNotification Wrap(NotificationRecord record) => new(record, record.Id, record.Channel);

    private void OnDelivered(NotificationRecord record) => NotificationReceived?.Invoke(Wrap(record));
}
