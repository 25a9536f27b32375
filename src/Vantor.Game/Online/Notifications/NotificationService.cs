namespace Vantor.Online;

/// <summary>What the notification service keeps of one notification. Field names are those of its file.</summary>
public sealed class NotificationRecord
{
    public int Id;
    public string Channel = "", Title = "", Text = "", IntentData = "", SmallIcon = "", LargeIcon = "";
    public bool ShouldAutoCancel;

    /// <summary>On the app's badge; -1 for none.</summary>
    public int Number = -1;

    /// <summary>Ticks of the local time.</summary>
    public long FireTime;

    /// <summary>It fell due while the game was not running.</summary>
    public bool WasMissed;

    public NotificationRecord Copy() => (NotificationRecord)MemberwiseClone();
}

/// <summary>
/// The desktop's notification service: a list in a file. What falls due counts as displayed until it is dismissed, and waits
/// for the menu to show it, so nothing ever appears over a session.
/// </summary>
public sealed class NotificationService : SingletonMono<NotificationService>
{
    public const string FileName = "persistentData/reminders.json";

    private readonly Dictionary<string, GameNotificationChannel> _channels = [];
    private Lists _lists = new();

    /// <summary>Raised for what falls due while the game runs.</summary>
    public event Action<NotificationRecord>? Delivered;

    /// <summary>The local time, which notifications go by.</summary>
    public static DateTime Now => Time.UtcNow.ToLocalTime();

    public IReadOnlyList<NotificationRecord> Scheduled => _lists.Scheduled;
    public IReadOnlyList<NotificationRecord> Displayed => _lists.Displayed;

    /// <summary>The last of those that the player found at this start.</summary>
    public NotificationRecord? Opening { get; private set; }

    protected override bool DontDestroyOnLoadSetting => true;

    public void RegisterChannel(GameNotificationChannel channel) => _channels[channel.Id] = channel;

    /// <summary>Without an id: whether any channel is.</summary>
    public bool IsEnabled(string? channelId) =>
        _channels.Values.Any(channel => (channelId is null || channel.Id == channelId) && channel.Style != GameNotificationChannel.NotificationStyle.None);

    /// <returns>The id that it was given.</returns>
    public int Send(NotificationRecord record, string channelId)
    {
        var id = 1;
        while (Scheduled.Concat(Displayed).Any(other => other.Id == id)) id++;
        Send(record, channelId, id);
        return id;
    }

    /// <summary>It takes the place of one with the same id or title: a game that was killed has forgotten the ids of its own.</summary>
    public void Send(NotificationRecord record, string channelId, int id)
    {
        record = record.Copy();
        (record.Id, record.Channel) = (id, channelId);
        _lists.Scheduled.RemoveAll(other => other.Id == id || other.Title == record.Title);
        _lists.Scheduled.Add(record);
        Save();
    }

    public void Cancel(int id) => Remove(_lists.Scheduled, record => record.Id == id);

    public void Dismiss(int id) => Remove(_lists.Displayed, record => record.Id == id);

    public void CancelAll() => Remove(_lists.Scheduled, static _ => true);

    public void DismissAll() => Remove(_lists.Displayed, static _ => true);

    protected override void InternalInitialize()
    {
        if (!DataFolder.TryRead(FileName, out var text)) return;
        if (Json.TryRead<Lists>(text, out var lists)) _lists = lists;
        else Log.Warning($"\"{FileName}\" can't be read and counts as empty.");
        while (TakeDue() is { } missed) (missed.WasMissed, Opening) = (true, missed);
    }

    protected override void OnUpdate()
    {
        while (TakeDue() is { } record)
        {
            Save();
            Delivered?.Invoke(record);
        }
    }

    private NotificationRecord? TakeDue()
    {
        if (_lists.Scheduled.Count == 0) return null;
        var now = Now.Ticks;
        foreach (var record in _lists.Scheduled)
            if (record.FireTime <= now) return Display(record);
        return null;
    }

    private NotificationRecord Display(NotificationRecord record)
    {
        _lists.Scheduled.Remove(record);
        _lists.Displayed.RemoveAll(other => other.Title == record.Title);
        _lists.Displayed.Add(record);
        return record;
    }

    private void Remove(List<NotificationRecord> list, Predicate<NotificationRecord> match)
    {
        if (list.RemoveAll(match) > 0) Save();
    }

    private void Save() => DataFolder.WriteLater(FileName, System.Text.Encoding.UTF8.GetBytes(Json.Write(_lists)));

    public sealed class Lists
    {
        public List<NotificationRecord> Scheduled = [], Displayed = [];
    }
}

public static class AndroidNotificationCenterExtensions
{
    /// <summary>For the app, or for one of its channels.</summary>
    public static bool AreNotificationsEnabled(string? channelId = null) => NotificationService.Instance.IsEnabled(channelId);
}
