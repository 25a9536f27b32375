/*
 * Sets up the game's reminders: what they say, what sets them and how they show. AddConsole makes
 * the manager and the console that the handlers of BindReminders reach through
 * GameNotificationConsole.Instance, so it has to run before the first of those events fires. The
 * handlers pass the due value of each start-up event on to the console. AddToast builds the widget
 * for showing a reminder on a canvas, and shares its table of texts and icons with the console.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Frontend;
using Vantor.Menus;
using Vantor.Online;
using static Vantor.Online.GameNotificationConsole;

namespace Vantor.Content.Pages;

/// <summary>What the game reminds the player of, and the toast that says it.</summary>
internal static class Reminders
{
    private static readonly Asset<GameNotificationItems> _items = new(() => new()
    {
        NotificationItems =
        {
            [Notification.ZombieUnlocked] = new("Survival is open", "The zombies are waiting on the training page.", Icons.Survival),
            [Notification.FreeGoldReminder] = new("New free gold", "Today's gifts are ready to be taken.", Icons.Gift),
            [Notification.ThreeDayReminder] = new("Time to train", "It has been three days. Warm up on Easy first.", Icons.Clock),
            [Notification.UpdateReminder] = new("An update is waiting", "There is a newer version of Korvex.", Icons.Download),
        },
    });

    /// <summary>
    /// Looked up at each use, so handlers may be bound before the console exists, but not called.
    /// </summary>
    private static GameNotificationConsole Console => GameNotificationConsole.Instance;

    /// <summary>Once for the run.</summary>
    public static void AddConsole()
    {
        var holder = new SceneObject("Reminders");
        // Without a queue, for here a reminder is shown in the game itself.
        var manager = holder.Add<GameNotificationManager>(static made => made._mode = GameNotificationManager.OperatingMode.NoQueue);
        holder.Add<GameNotificationConsole>(console =>
            (console._manager, console._mobileRunTimeData, console._gameNotificationItems) = (manager, SharedRecords.RunTime, _items));
    }

    public static void BindReminders(this MobileStartUpSetup setup)
    {
        // This one goes to the news channel through SetNotification; the two below use the
        // reminder channel and SetOrResetNotification. The setup is only the target of the
        // binding, and the handlers ignore it.
        setup._zombieUnlocked.Bind(setup, static (_, due) => Console.SetNotification(Notification.ZombieUnlocked, due, NEWS_CHANNEL_ID));
        setup._freeGoldReminder.Bind(setup, static (_, due) => Console.SetOrResetNotification(Notification.FreeGoldReminder, due, REMINDER_CHANNEL_ID));
        setup._threeDayReminder.Bind(setup, static (_, due) => Console.SetOrResetNotification(Notification.ThreeDayReminder, due, REMINDER_CHANNEL_ID));
    }

    /// <summary>In the top bar, where only the settings have controls.</summary>
    public static void AddToast(this Canvas canvas)
    {
        var toast = canvas.Image(Palette.Control, radius: 12).At(384, 22).AsRow(gap: 16, padding: (16, 10, 20, 10)).Named("Toast").ComesIn(Motions.Popup).Hidden();
        // Clicks go through the toast to what lies beneath, so that it blocks nothing while it
        // shows.
        toast.TakesPointer = false;
        var icon = toast.Image(Icons.Info, 24);
        var words = toast.Column();
        var head = words.Row(gap: 12);
        var title = head.Label("", Styles.Control);
        var missed = head.Label("While you were away", Styles.Caption.In(Palette.Text3));
        var text = words.Label("", Styles.Body.In(Palette.Text2));
        // It stands on the canvas and not on the toast, which starts hidden and so couldn't bring
        // itself up.
        canvas.Object.Add<ReminderToasts>(made =>
            (made._toast, made._title, made._text, made._icon, made._missedNote, made._items) = (toast.Object, title, text, icon, missed.Object, _items));
    }
}
