/*
 * Schedules and cancels the game's notifications by kind through GameNotificationManager, whose
 * list of pending ones is the authority. _pendingNotifications is only a copy of that list, keyed
 * by kind: changes made or heard of here set _updatePendingNotifications, and OnUpdate then
 * rebuilds the copy and raises PendingNotificationsUpdated. Requests to set or remove a kind wait
 * for the end of the frame and check the copy as last rebuilt. The manager must be initialized, as
 * OnStarted does, before anything is scheduled or cancelled.
 */
using Vantor.Records;
using static System.FormattableString;

namespace Vantor.Online;

/// <summary>Turns the game's reminders into notifications, and keeps one of each kind pending at the most.</summary>
public sealed class GameNotificationConsole : SingletonMono<GameNotificationConsole>
{
    public const string CHANNEL_ID = "game_channel0", NEWS_CHANNEL_ID = "news_channel2", REMINDER_CHANNEL_ID = "reminder_channel1";

    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal GameNotificationManager _manager = null!;
    [Authored] internal GameNotificationItems _gameNotificationItems = null!;
    [Authored] internal bool _showConsoleLogs = true;

    /// <summary>For developers: shows in a corner what is pending.</summary>
    [Authored] internal bool _showGUIDebug;

    /// <summary>
    /// Between a change and the next rebuild this shows the old state, so a kind cancelled a moment
    /// ago still counts as pending.
    /// </summary>
    private readonly Dictionary<Notification, PendingNotification> _pendingNotifications = [];
    private bool _updatePendingNotifications;
    private Label? _debugText;

    /// <summary>As of the frame after the last change.</summary>
    public IReadOnlyDictionary<Notification, PendingNotification> PendingNotifications => _pendingNotifications;

    [field: Authored] public Signal<IReadOnlyDictionary<Notification, PendingNotification>> PendingNotificationsUpdated { get; } = new();

    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>
    /// Schedule refuses a kind that the copy still holds, so replacing one takes two frames: the
    /// end of frame 1 cancels it, the update in frame 2 rebuilds the copy, and the end of frame 2
    /// schedules the new one. Both callbacks are the same because the new one is wanted whether or
    /// not an old one was found.
    /// </summary>
    public void SetOrResetNotification(Notification kind, DateTime deliveryTime, string channelId)
    {
        TryRemoveNotification(kind, SetNextFrame, SetNextFrame);

        void SetNextFrame() => this.InvokeNextFrame(() => SetNotification(kind, deliveryTime, channelId));
    }

    /// <summary>At the end of the frame, unless one of the kind is pending.</summary>
    public void SetNotification(Notification kind, DateTime deliveryTime, string? channelId, int? badgeNumber = null, bool reschedule = true) =>
        this.InvokeEndOfFrame(() => Schedule(kind, deliveryTime, channelId, badgeNumber, reschedule));

    public void TryRemoveNotification(Notification kind, Action? onRemoved = null, Action? onNotFound = null)
    {
        _updatePendingNotifications = true;
        this.InvokeEndOfFrame(() =>
        {
            if (_pendingNotifications.TryGetValue(kind, out var pending))
            {
                Note($"<color=yellow>Canceling queued notification: \"{kind}\"</color>");
                CancelPendingNotificationItem(pending);
                onRemoved?.Invoke();
                return;
            }
            Note($"<color=green>No queued notification canceled: \"{kind}\"</color>");
            onNotFound?.Invoke();
        });
    }

    public void CancelPendingNotificationItem(PendingNotification pending)
    {
        if (pending.Notification.Id is not { } id)
        {
            Note($"<color=red>Failed Cancel notification with ID {pending.Notification.Id}</color>");
            return;
        }
        _manager.CancelNotification(id);
        _updatePendingNotifications = true;
        Note($"<color=green>Cancelled notification with ID {id}</color>");
    }

    protected override void OnStarted()
    {
        // The first channel also becomes the platform's default; a second Initialize on the same
        // manager would throw.
        _manager.Initialize(
            new(CHANNEL_ID, "Default Game Channel", "Generic notifications"),
            new(NEWS_CHANNEL_ID, "News Channel", "News feed notifications"),
            new(REMINDER_CHANNEL_ID, "Reminder Channel", "Reminder notifications"));
        // Initialize has already reloaded what was saved before, so the list can hold entries
        // although nothing has been scheduled here yet.
        _updatePendingNotifications = _manager.PendingNotifications.Count > 0;
    }

    protected override void OnEnabled()
    {
        _manager.OnLocalNotificationDelivered += OnDelivered;
        _manager.OnLocalNotificationExpired += OnExpired;
        Run.Current.BackgroundChanged.Add(OnPaused);
    }

    protected override void OnDisabled()
    {
        _manager.OnLocalNotificationDelivered -= OnDelivered;
        _manager.OnLocalNotificationExpired -= OnExpired;
        Run.Current.BackgroundChanged.Remove(OnPaused);
    }

    protected override void OnUpdate()
    {
        if (_updatePendingNotifications) UpdatePendingNotifications();
    }

    private void Schedule(Notification kind, DateTime time, string? channelId, int? badgeNumber, bool reschedule)
    {
        var when = Invariant($"at time {time:HH:mm}, {time:d}");
        if (_pendingNotifications.ContainsKey(kind))
        {
            Note($"<color=orange>Cannot Re-Queue existing event for notification: \"{kind}\" {when}</color>");
            return;
        }
        if (!_gameNotificationItems.NotificationItems.TryGetValue(kind, out var item))
        {
            Note($"<color=red>Failed to Queue event for notification: \"{kind}\" {when}</color>");
            return;
        }
        Note($"<color=yellow>Queueing event for notification: \"{kind}\" {when}</color>");
        var notification = _manager.CreateNotification();
        (notification.Title, notification.Body, notification.Group) = (item.Title, item.Description, channelId.IsNullOrEmpty() ? CHANNEL_ID : channelId);
        (notification.DeliveryTime, notification.SmallIcon, notification.LargeIcon) = (time, item.SmallIconId, item.LargeIconId);
        // Null leaves the number to the manager, whose automatic badging works only while no
        // pending notification has a number of its own.
        notification.BadgeNumber = badgeNumber;
        // With queueing on, a notification that has a delivery time only gets an id here and
        // reaches the platform when the app goes to the background. The result is null only for a
        // null argument, hence the "!".
        _manager.ScheduleNotification(notification)!.Reschedule = reschedule;
        _updatePendingNotifications = true;
        Note($"<color=green>Queued event with ID {notification.Id} \"{item.Title}\" {when}</color>");
    }

    private void UpdatePendingNotifications()
    {
        // Cleared first, so that a listener that cancels something during the signal below marks
        // the copy for another rebuild.
        _updatePendingNotifications = false;
        Note($"Updating pending list.");
        Note($"Pending list: {_manager.PendingNotifications.Count}");
        _pendingNotifications.Clear();
        // A notification carries no kind, so its title has to tell it. Titles that match no item
        // are left out, and of two with the same title the later one wins.
        foreach (var pending in _manager.PendingNotifications)
            if (_gameNotificationItems.KindOf(pending.Notification.Title) is { } kind) _pendingNotifications[kind] = pending;
        // Listeners get the live dictionary, which the next rebuild clears and refills.
        PendingNotificationsUpdated.Raise(_pendingNotifications);
        if (_showGUIDebug) ShowDebugText();
    }

    private void ShowDebugText()
    {
        if (!_debugText.IsAlive())
            _debugText = new SceneObject("Debug text", Object).Add<Canvas>(static canvas => canvas.Order = 100).Label("", TextStyle.Default).TopRight(0, 40).Width(400);
        // MinBy gives null for an empty list and passes over missing delivery times as long as one
        // entry has a time.
        var next = _manager.PendingNotifications.Select(static pending => pending.Notification).MinBy(static notification => notification.DeliveryTime);
        _debugText.Text = Invariant($"Notification Count: {_manager.PendingNotifications.Count}")
            + (next is null ? "" : Invariant($"\nNext Notification: {next.Title} @ {next.DeliveryTime}"));
    }

    private void OnExpired(PendingNotification expired)
    {
        Note($"<color=yellow>Notification with title \"{expired.Notification.Title}\" expired and was not displayed.</color>");
        _updatePendingNotifications = true;
    }

    private void OnDelivered(PendingNotification delivered)
    {
        _updatePendingNotifications = true;
        // The manager raises this event before it takes the entry off its list, so a second mark
        // on the next frame makes sure that a rebuild follows the removal.
        this.InvokeNextFrame(() =>
        {
            Note($"Notification with ID {delivered.Notification.Id} shown in foreground.");
            _updatePendingNotifications = true;
        });
    }

    /// <summary>
    /// Leaving with an outdated version at 14:10 sets the update reminder for 15:10, and coming
    /// back sooner cancels it. A reminder that is already pending keeps its time.
    /// </summary>
    private void OnPaused(bool isPaused)
    {
        if (!isPaused)
        {
            TryRemoveNotification(Notification.UpdateReminder);
            this.InvokeNextFrame(() => _updatePendingNotifications = true);
        }
        else if (_mobileRunTimeData.VersionStatus != VersionStatus.UpToDate && !_pendingNotifications.ContainsKey(Notification.UpdateReminder))
            SetNotification(Notification.UpdateReminder, NotificationService.Now.AddHours(1), NEWS_CHANNEL_ID);
    }

    /// <summary>
    /// Taking a FormattableString puts off the formatting until logging is known to be on, and
    /// makes it culture-independent.
    /// </summary>
    private void Note(FormattableString text)
    {
        if (_showConsoleLogs) Log.Info("GameNotificationConsole >> " + Invariant(text));
    }
}
