/*
 * Writes pending notifications as one binary block and rebuilds them through the platform's
 * CreateNotification. The layout is a version byte, a count, then the fields of each notification
 * in a fixed order without names, so Serialize and Deserialize must change together. Null texts
 * are written as empty ones, and a missing delivery time as tick 0.
 */
namespace Vantor.Online;

/// <summary>Keeps pending notifications in a binary file of the data folder, without their data and icons.</summary>
public sealed class DefaultSerializer(string fileName) : IPendingNotificationsSerializer
{
    private const byte Version = 0;

    public void Serialize(IList<PendingNotification> notifications)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Version);
        writer.Write(notifications.Count);
        foreach (var notification in notifications.Select(static pending => pending.Notification))
        {
            WriteOptional(notification.Id);
            writer.Write(notification.Title ?? "");
            writer.Write(notification.Body ?? "");
            writer.Write(notification.Subtitle ?? "");
            writer.Write(notification.Group ?? "");
            WriteOptional(notification.BadgeNumber);
            writer.Write(notification.DeliveryTime.GetValueOrDefault().Ticks);
        }
        // ToArray copies the bytes, so the later write doesn't depend on the stream, which is
        // disposed when this method ends.
        DataFolder.WriteLater(fileName, bytes.ToArray());

        void WriteOptional(int? number)
        {
            // A flag byte comes first: 7 takes five bytes in all, null only one.
            writer.Write(number.HasValue);
            if (number is { } value) writer.Write(value);
        }
    }

    /// <summary>A damaged file counts as none.</summary>
    public IList<IGameNotification>? Deserialize(IGameNotificationsPlatform platform)
    {
        if (!DataFolder.TryReadBytes(fileName, out var bytes)) return null;
        using var reader = new BinaryReader(new MemoryStream(bytes));
        try
        {
            // Steps past the version byte to reach the count.
            reader.ReadByte();
            var notifications = new List<IGameNotification>();
            for (var left = reader.ReadInt32(); left > 0; left--)
            {
                var notification = platform.CreateNotification();
                notification.Id = ReadOptional();
                notification.Title = reader.ReadString();
                notification.Body = reader.ReadString();
                notification.Subtitle = reader.ReadString();
                // Replaces the default channel that CreateNotification may have set, even when the
                // stored text is empty.
                notification.Group = reader.ReadString();
                notification.BadgeNumber = ReadOptional();
                notification.DeliveryTime = new DateTime(reader.ReadInt64(), DateTimeKind.Local);
                notifications.Add(notification);
            }
            return notifications;
        }
        catch (Exception e) when (e is IOException or FormatException or ArgumentOutOfRangeException)
        {
            // A file cut short throws EndOfStreamException, which is an IOException, and ticks
            // outside DateTime's range throw ArgumentOutOfRangeException; notifications already
            // read are dropped too.
            Log.Warning($"\"{fileName}\" is damaged and counts as absent: {e.Message}");
            return null;
        }

        int? ReadOptional() => reader.ReadBoolean() ? reader.ReadInt32() : null;
    }
}
