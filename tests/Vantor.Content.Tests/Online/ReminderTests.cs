using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Records;
using static Vantor.Frontend.MobileMainMenuController;
using static Vantor.Online.GameNotificationConsole;

namespace Vantor.Content.Tests;

public sealed class ReminderTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    private static GameNotificationConsole Reminders => GameNotificationConsole.Instance;
    private static NotificationService Service => NotificationService.Instance;
    private static DateTime Now => NotificationService.Now;

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_reminder_waits_for_the_menu_and_shows_once()
    {
        using var menu = new MenuVisit(_folder);
        Reminders.SetOrResetNotification(Notification.ThreeDayReminder, Now.AddSeconds(1), REMINDER_CHANNEL_ID);
        menu.Load("S_Flicking");
        menu.Seconds(8);
        Assert.False(menu.Shows("Time to train"));
        menu.Load(MobileScriptableObjectHolder.MainMenuScene);
        menu.Frames();
        Assert.Equal((true, false, true), (menu.Shows("Time to train"), menu.Shows("While you were away"), menu.Shows("Train")));
        menu.Seconds(7);
        Assert.False(menu.Shows("Time to train"));
    }

    [Fact]
    public void Three_days_count_from_the_last_session()
    {
        using var menu = new MenuVisit(_folder);
        menu.SignIn();
        menu.Run.Clock.Start += TimeSpan.FromDays(2);
        menu.Load("S_Flicking");
        menu.Load(MobileScriptableObjectHolder.MainMenuScene);
        menu.Run.Clock.Start += TimeSpan.FromDays(2);
        menu.Frames();
        Assert.Contains("Time to train", Service.Scheduled.Select(static record => record.Title));
        menu.Run.Clock.Start += TimeSpan.FromDays(1);
        menu.Frames();
        Assert.Contains("Time to train", Service.Displayed.Select(static record => record.Title));
    }

    [Fact]
    public void A_reminder_covers_no_control_of_any_page()
    {
        using var menu = new MenuVisit(_folder);
        menu.SignIn();
        Service.Send(new() { Title = "New free gold", Text = "Today's gifts are ready to be taken.", FireTime = Now.Ticks }, REMINDER_CHANNEL_ID);
        Scenes.Find<ReminderToasts>()!._seconds = 60;
        foreach (var page in Enum.GetValues<MainMenuCanvas>())
        {
            if (page is MainMenuCanvas.None or MainMenuCanvas.Shop or MainMenuCanvas.StartUpLoading) continue;
            MenuController.Instance!.DisableAllFullscreenElements();
            MenuController.Instance.PushFullscreenElement(MobileMainMenuController.ElementOf(page));
            menu.Frames();
            var toast = Scenes.Find<ReminderToasts>()!._toast;
            Assert.Equal(page != MainMenuCanvas.Settings, toast.ActiveSelf);
            if (!toast.ActiveSelf) continue;
            var area = toast.Get<Image>()!.Rect.ScreenRect;
            Assert.DoesNotContain(Scenes.FindAll<Selectable>(), control => control.CanBeSelected && control.Navigation.Mode != NavigationMode.None && control.Rect.ScreenRect.Overlaps(area));
        }
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(9)]
    [InlineData(0)]
    public void A_restart_leaves_one_of_each_kind_also_with_a_cut_file(int bytesLeft)
    {
        using (new MenuVisit(_folder)) Assert.Equal(2, Service.Scheduled.Count);
        var file = Path.Combine(_folder, GameNotificationManager.FileName);
        if (bytesLeft >= 0) File.WriteAllBytes(file, File.ReadAllBytes(file)[..bytesLeft]);

        using var menu = new MenuVisit(_folder);
        Assert.Equal(["Survival is open", "Time to train"], Service.Scheduled.Select(static record => record.Title).Order());
        Assert.Equal(bytesLeft < 0, Reminders.PendingNotifications.ContainsKey(Notification.ZombieUnlocked));
        Assert.Equal(bytesLeft >= 0, menu.Warnings.Any(static warning => warning.Contains("notifications.bin")));
    }

    [Fact]
    public void What_fell_due_meanwhile_is_listed_at_the_next_start()
    {
        // Every seeded run begins at the same time.
        using (new MenuVisit(_folder)) Service.Send(new() { Title = "New free gold", FireTime = Now.AddHours(-1).Ticks }, REMINDER_CHANNEL_ID);
        using var menu = new MenuVisit(_folder);
        Assert.True(menu.Shows("New free gold") && menu.Shows("While you were away"));
        Assert.Equal("New free gold", Reminders._manager.GetLastNotification()!.Title);
    }

    [Fact]
    public void An_advised_update_is_recalled_only_while_the_game_is_away()
    {
        using var menu = new MenuVisit(_folder);
        SharedRecords.RunTime.Value.VersionStatus = VersionStatus.UpdateAdvised;
        foreach (var isAway in new[] { true, false })
        {
            menu.Run.FocusChanged.Raise(!isAway);
            menu.Run.BackgroundChanged.Raise(isAway);
            menu.Frames();
            Assert.Equal(isAway, Service.Scheduled.Any(static record => record.Title == "An update is waiting"));
        }
    }

    [Fact]
    public void A_queue_is_handed_over_in_the_background_and_taken_back_in_front()
    {
        using var run = new TestRun();
        var manager = new SceneObject("Manager").Add<GameNotificationManager>();
        Assert.Equal("Must call Initialize() first.", Assert.Throws<InvalidOperationException>(manager.CreateNotification).Message);
        manager.Initialize(new GameNotificationChannel("main", "Main", ""));
        var expired = new List<string?>();
        manager.OnLocalNotificationExpired += pending => expired.Add(pending.Notification.Title);
        foreach (var (title, seconds) in new[] { ("late", 90), ("expires", 1), ("too close", 3), ("once", 60), ("soon", 30) })
        {
            var notification = manager.CreateNotification();
            (notification.Title, notification.DeliveryTime) = (title, Now.AddSeconds(seconds));
            manager.ScheduleNotification(notification)!.Reschedule = title != "once";
        }
        run.Seconds(2);
        Assert.Equal(["expires"], expired);
        Assert.Empty(Service.Scheduled);

        run.Run.FocusChanged.Raise(false);
        Assert.Equal([("soon", 1), ("once", 2), ("late", 3)], Service.Scheduled.Select(static record => (record.Title, record.Number)).OrderBy(static record => record.Number));
        run.Run.FocusChanged.Raise(true);
        Assert.Empty(Service.Scheduled);
        Assert.Equal(["soon", "late"], manager.PendingNotifications.Select(static pending => pending.Notification.Title));
    }

    [Fact]
    public void The_file_has_its_fixed_form()
    {
        using var run = new TestRun();
        var notification = new AndroidGameNotification { Id = 258, Title = "é", Group = "g", DeliveryTime = new DateTime(5) };
        new DefaultSerializer("kept.bin").Serialize([new(notification)]);
        Assert.True(DataFolder.TryReadBytes("kept.bin", out var bytes));
        Assert.Equal("00" + "01000000" + "0102010000" + "02C3A9" + "00" + "00" + "0167" + "00" + "0500000000000000", Convert.ToHexString(bytes));
    }
}
