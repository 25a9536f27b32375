/*
 * Adapts a NotificationRecord to IGameNotification: most properties read and write the record
 * directly, so a change shows at once to whoever holds that record. The id, the channel and the
 * scheduled flag live in the wrapper instead, and AndroidNotificationsPlatform passes id and
 * channel to the service beside the record. Texts set to null are stored in the record as empty
 * strings.
 */
namespace Vantor.Online;

/// <summary>A record of the <see cref="NotificationService"/> as the game's notification.</summary>
public sealed class AndroidGameNotification : IGameNotification
{
    public AndroidGameNotification() => Record = new NotificationRecord();

    /// <summary>One that has been delivered.</summary>
    public AndroidGameNotification(NotificationRecord record, int id, string channelId) => (Record, Id, DeliveredChannel) = (record, id, channelId);

    public NotificationRecord Record { get; }
    public string? DeliveredChannel { get; set; }
    public int? Id { get; set; }
    public bool Scheduled { get; private set; }
    public string? Title { get => Record.Title; set => Record.Title = value ?? ""; }
    public string? Body { get => Record.Text; set => Record.Text = value ?? ""; }
    public string? Data { get => Record.IntentData; set => Record.IntentData = value ?? ""; }
    public string? SmallIcon { get => Record.SmallIcon; set => Record.SmallIcon = value ?? ""; }
    public string? LargeIcon { get => Record.LargeIcon; set => Record.LargeIcon = value ?? ""; }
    public string? Group { get => DeliveredChannel; set => DeliveredChannel = value; }
    public bool ShouldAutoCancel { get => Record.ShouldAutoCancel; set => Record.ShouldAutoCancel = value; }
    /// <summary>
    /// The record holds -1 for no badge: null is written as -1 and read back as null, while 0 stays
    /// 0.
    /// </summary>
    public int? BadgeNumber { get => Record.Number == -1 ? null : Record.Number; set => Record.Number = value ?? -1; }

    /// <summary>The service has no place for one.</summary>
    public string? Subtitle { get => null; set { } }

    public DateTime? DeliveryTime
    {
        get => new DateTime(Record.FireTime, DateTimeKind.Local);
        // Only the ticks are kept and the getter labels them local, so pass local time; null
        // throws.
        set => Record.FireTime = (value ?? throw new ArgumentNullException(nameof(value))).Ticks;
    }

    public void OnScheduled() => Scheduled = true;
}
