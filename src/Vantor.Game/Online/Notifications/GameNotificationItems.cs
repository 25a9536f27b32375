namespace Vantor.Online;

/// <summary>What the game reminds the player of.</summary>
public enum Notification
{
    ZombieUnlocked = 0,
    FreeGoldReminder = 1,
    ThreeDayReminder = 2,
    UpdateReminder = 4,
}

/// <summary>The texts of one kind. A pending notification is known by its title, so each kind needs its own.</summary>
public sealed record GameNotificationItemData(string Title, string Description, Sprite? HudIcon = null)
{
    public string SmallIconId { get; init; } = "s_icon_logo";
    public string LargeIconId { get; init; } = "l_icon_dude";
}

public sealed class GameNotificationItemDictionary : Dictionary<Notification, GameNotificationItemData>;

public sealed class GameNotificationItems : IAsset
{
    public GameNotificationItemDictionary NotificationItems { get; } = [];

    /// <summary>The kind that has this title, whatever its letters' case.</summary>
    public Notification? KindOf(string? title)
    {
        foreach (var (kind, item) in NotificationItems)
            if (string.Equals(item.Title, title, StringComparison.OrdinalIgnoreCase)) return kind;
        return null;
    }
}
