using System.Globalization;

namespace Vantor.Online;

/// <summary>Knows which notifications are pending, hands them to the platform, and keeps them while the app is away.</summary>
public sealed class GameNotificationManager : Component
{
    public const string FileName = "persistentData/notifications.bin";

    /// <summary>A queued notification that is due sooner after the app has gone is dropped.</summary>
    public static readonly TimeSpan MinimumNotificationTime = TimeSpan.FromSeconds(2);

    [Authored] internal OperatingMode _mode = OperatingMode.QueueClearAndReschedule;
    [Authored] internal bool _autoBadging = true;
    private IGameNotificationsPlatform? _platform;
    private bool _inForeground = true;

    public event Action<PendingNotification>? OnLocalNotificationDelivered;

    /// <summary>Raised for a queued one whose time came while the app was in front.</summary>
    public event Action<PendingNotification>? OnLocalNotificationExpired;

    [Flags]
    public enum OperatingMode
    {
        NoQueue = 0,

        /// <summary>Holds notifications back until the app goes to the background.</summary>
        Queue = 1,

        /// <summary>Cancels all that is scheduled when the app returns.</summary>
        ClearOnForegrounding = 2,

        /// <summary>Then schedules again those that ask for it.</summary>
        RescheduleAfterClearing = 4,

        QueueAndClear = Queue | ClearOnForegrounding,
        QueueClearAndReschedule = QueueAndClear | RescheduleAfterClearing,
    }

    public IGameNotificationsPlatform Platform => _platform ?? throw new InvalidOperationException("Must call Initialize() first.");
    public List<PendingNotification> PendingNotifications { get; } = [];
    public IPendingNotificationsSerializer Serializer { get; set; } = new DefaultSerializer(FileName);
    public bool Initialized => _platform is not null;

    private static DateTime Now => NotificationService.Now;

    /// <param name="channels">The first is the default one.</param>
    public void Initialize(params GameNotificationChannel[] channels)
    {
        if (Initialized) throw new InvalidOperationException("NotificationsManager already initialized.");
        _platform = new AndroidNotificationsPlatform { DefaultChannelId = channels.FirstOrDefault().Id };
        foreach (var channel in channels) NotificationService.Instance.RegisterChannel(channel);
        _platform.NotificationReceived += OnNotificationReceived;
        Run.Current.FocusChanged.Add(OnFocusChanged);
        Run.Current.Quitting.Add(OnBackground);
        OnForeground();
    }

    public IGameNotification CreateNotification() => Platform.CreateNotification();

    public PendingNotification? ScheduleNotification(IGameNotification? notification)
    {
        var platform = Platform;
        if (notification is null) return null;
        if (Has(OperatingMode.Queue) && notification.DeliveryTime is not null) notification.Id ??= MakeId();
        else platform.ScheduleNotification(notification);
        PendingNotifications.Add(new PendingNotification(notification));
        return PendingNotifications[^1];
    }

    public void CancelNotification(int notificationId)
    {
        Platform.CancelNotification(notificationId);
        if (Find(notificationId) is { } pending) PendingNotifications.Remove(pending);
    }

    public void CancelAllNotifications()
    {
        Platform.CancelAllScheduledNotifications();
        PendingNotifications.Clear();
    }

    public void DismissNotification(int notificationId) => Platform.DismissNotification(notificationId);

    public void DismissAllNotifications() => Platform.DismissAllDisplayedNotifications();

    public IGameNotification? GetLastNotification() => Platform.GetLastNotification();

    protected override void OnUpdate()
    {
        if (!Has(OperatingMode.Queue)) return;
        for (var i = PendingNotifications.Count - 1; i >= 0; i--)
            if (i < PendingNotifications.Count && PendingNotifications[i].Notification.DeliveryTime < Now) Expire(i);
    }

    protected override void OnDestroyed()
    {
        Run.Current.FocusChanged.Remove(OnFocusChanged);
        Run.Current.Quitting.Remove(OnBackground);
        _platform?.NotificationReceived -= OnNotificationReceived;
        (_platform as IDisposable)?.Dispose();
        _inForeground = false;
    }

    private bool Has(OperatingMode flag) => (_mode & flag) != 0;

    private PendingNotification? Find(int? id) => PendingNotifications.Find(pending => pending.Notification.Id == id);

    private void Expire(int index)
    {
        var pending = PendingNotifications[index];
        PendingNotifications.RemoveAt(index);
        OnLocalNotificationExpired?.Invoke(pending);
    }

    /// <summary>From the time, and apart from those that were made at the same time.</summary>
    private int MakeId()
    {
        var id = AuthenticationUtility.StableHash(Now.ToString("yyMMddHHmmssffffff", CultureInfo.InvariantCulture)) & int.MaxValue;
        while (Find(id) is not null) id = (id + 1) & int.MaxValue;
        return id;
    }

    private void OnNotificationReceived(IGameNotification delivered)
    {
        if (!_inForeground || Find(delivered.Id) is not { } pending) return;
        OnLocalNotificationDelivered?.Invoke(pending);
        PendingNotifications.Remove(pending);
    }

    /// <summary>A window's first focus follows no absence.</summary>
    private void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus) OnBackground();
        else if (!_inForeground)
        {
            // A window goes on running without the focus, and what was scheduled meanwhile is in no file yet.
            OnBackground();
            OnForeground();
        }
    }

    private void OnBackground()
    {
        _inForeground = false;
        Platform.OnBackground();
        if (Has(OperatingMode.Queue)) ScheduleQueue();
        Serializer.Serialize(PendingNotifications.FindAll(pending => pending.Notification.Scheduled && (!Has(OperatingMode.ClearOnForegrounding)
            || (Has(OperatingMode.RescheduleAfterClearing) && pending is { Reschedule: true, Notification.DeliveryTime: not null }))));
    }

    private void ScheduleQueue()
    {
        PendingNotifications.RemoveAll(static pending => !pending.Notification.Scheduled && pending.Notification.DeliveryTime - Now < MinimumNotificationTime);
        var numbersBadges = _autoBadging && PendingNotifications.TrueForAll(static pending => pending.Notification.BadgeNumber is null);
        if (numbersBadges) PendingNotifications.Sort(static (a, b) => DueOf(a).CompareTo(DueOf(b)));
        var queued = PendingNotifications.Select(static pending => pending.Notification).Where(static notification => !notification.Scheduled).ToList();
        for (var i = queued.Count - 1; i >= 0; i--)
        {
            // The service keeps the number that it was given; here it would stand in the way of the next numbering.
            if (numbersBadges) queued[i].BadgeNumber = i + 1;
            Platform.ScheduleNotification(queued[i]);
            if (numbersBadges) queued[i].BadgeNumber = null;
        }

        static DateTime DueOf(PendingNotification pending) => pending.Notification.DeliveryTime ?? DateTime.MaxValue;
    }

    private void OnForeground()
    {
        _inForeground = true;
        PendingNotifications.Clear();
        Platform.OnForeground();
        var coming = Serializer.Deserialize(Platform)?.Where(static notification => notification.DeliveryTime > Now) ?? [];
        if (!Has(OperatingMode.ClearOnForegrounding))
        {
            foreach (var notification in coming)
            {
                // The service still has it; unmarked, it would be left out of the next save.
                (notification as AndroidGameNotification)?.OnScheduled();
                PendingNotifications.Add(new PendingNotification(notification));
            }
            return;
        }
        Platform.CancelAllScheduledNotifications();
        if (!Has(OperatingMode.RescheduleAfterClearing)) return;
        foreach (var notification in coming) ScheduleNotification(notification)!.Reschedule = true;
    }
}
