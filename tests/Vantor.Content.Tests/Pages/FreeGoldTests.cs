/*
 * Plays through the free gold window on a controlled clock: gifts for watching an advert, the
 * daily gift, and the reminder for the next day. Each test gives its own amounts and waits through
 * an Economy or takes the usual ones, then clicks as a player would and lets game time pass.
 * Balances are checked against a starting amount of 500. The seconds matter, since waits, adverts
 * and midnight all run on the same clock.
 */
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Services;
using static Vantor.Menus.FreeGoldCard.FreeGoldCardState;

namespace Vantor.Content.Tests;

public sealed class FreeGoldTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    private static int Gold => SharedRecords.Player.Value.TotalCoins;
    /// <summary>
    /// The query runs anew whenever it is enumerated, so each assertion sees the cards' states at
    /// that moment.
    /// </summary>
    private static IEnumerable<FreeGoldCard.FreeGoldCardState> Cards => Scenes.Find<MobileDailyRewardsView>()!._freeGoldCards.Select(static card => card.CurrentState);

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Timed_gifts_come_one_after_the_other_until_the_day_has_none_left()
    {
        // Three gifts have two waits between them: 20 seconds after the first and 3 after the
        // second.
        using var menu = new MenuVisit(_folder, economy: new Economy { TimedGold = new() { GoldValues = [111, 222, 1500], WaitTimes = ["00:00:20", "00:00:03"] } });
        menu.Click("Free gold");
        Assert.Equal([NextUp, None, None], Cards);
        Assert.True(menu.Shows("+1 500 Gold"));
        Watch();
        Assert.Equal([Claimed, Waiting, Waiting], Cards);

        // The wait goes on while the window is closed, by whichever way it is opened again.
        menu.Click("Close");
        // Part of the 20 seconds passed while the advert ended. Ten more go by with the window
        // closed, which leaves the 8 seconds shown below.
        menu.Seconds(10);
        MenuController.Instance!.PushPopupElement(UIElementID.MobileDailyRewardPopUp);
        menu.Frames();
        Assert.True(menu.Shows("Next gift in 00:08 minutes"));
        menu.Seconds(9);
        Assert.Equal([Claimed, NextUp, None], Cards);
        Watch();
        menu.Seconds(3);
        Watch();
        Assert.Equal([Claimed, Claimed, Claimed], Cards);
        // 500 + 111 + 222 + 1500 = 2333, so each gift was paid exactly once.
        Assert.Equal((500 + 111 + 222 + 1500, true), (Gold, menu.Shows("New gifts in 11h: 59m")));
        // The reminder is due at the next midnight in UTC, with a second allowed for rounding.
        Assert.Equal(Time.UtcNow.Date.AddDays(1), GameNotificationConsole.Instance.PendingNotifications[Notification.FreeGoldReminder]
            .Notification.DeliveryTime!.Value.ToUniversalTime(), TimeSpan.FromSeconds(1));
        menu.Click("Close");
        Assert.True(menu.Shows("11h: 59m"));
        // Twelve hours are more than the 11 hours 59 minutes left, so the new day has begun and
        // the button changes from count-down banner to glow.
        menu.Run.Clock.Start += TimeSpan.FromHours(12); // the machine has slept
        menu.Frames();
        Assert.Equal((false, true), (Scenes.Find<FreeGoldButtonView>()!._banner.Object.ActiveSelf, Scenes.Find<FreeGoldButtonView>()!._glow.Object.ActiveSelf));

        void Watch()
        {
            // The 5.5 seconds let the advert finish and the gift be paid before the caller looks
            // at the cards.
            menu.Click("WATCH");
            menu.Seconds(5.5);
        }
    }

    [Fact]
    public void At_midnight_the_open_window_has_new_gifts_and_no_reminder_of_them_is_left()
    {
        // The clock is set during start-up to 20 seconds before midnight, so the day changes with
        // the window open.
        using var menu = new MenuVisit(_folder, static () => Run.Current.Clock.Start = new DateTime(2026, 1, 1, 23, 59, 40, DateTimeKind.Utc),
            economy: new Economy { TimedGold = new() { GoldValues = [111], WaitTimes = ["00:00:01"] } });
        menu.Click("Free gold");
        TakeAll();
        // With the 5.5 seconds of the first advert this makes 21.5, just past midnight.
        menu.Seconds(16);
        Assert.DoesNotContain(Notification.FreeGoldReminder, GameNotificationConsole.Instance.PendingNotifications.Keys);
        TakeAll();
        // Both days pay the daily 200 and the timed 111: 500 + 2 * 311 = 1122.
        Assert.Equal(500 + 2 * (200 + 111), Gold);

        void TakeAll()
        {
            menu.Click("Take");
            menu.Click("WATCH");
            menu.Seconds(5.5);
        }
    }

    [Fact]
    public void The_daily_gift_is_paid_once_and_a_lost_request_can_be_made_again()
    {
        using var menu = new MenuVisit(_folder);
        menu.Click("Free gold");
        var card = Scenes.Find<MobileFreeGoldShopCard>()!;
        menu.Web.IsOffline = true;
        card.GetOffer();
        menu.Frames();
        // The failed request has to end the loading state, or the card could not be used again.
        Assert.Equal((false, 500), (card.IsLoading, Gold));

        menu.Web.IsOffline = false;
        menu.Seconds(3);
        menu.Click("Take");
        Assert.Equal((700, true, false), (Gold, menu.Shows("11h: 59m"), card._button.Interactable));

        // When its count-down ends the card asks the backend, and doesn't begin the same wait again.
        SharedRecords.Player.Value.FreeGoldTillReset = TimeSpan.FromSeconds(1);
        Assert.True(menu.Shows("00h: 00m"));
        // One and a half seconds outlast the one-second count-down set above. The full wait shown
        // next can then come from a fresh answer alone.
        menu.Seconds(1.5);
        Assert.True(menu.Shows("11h: 59m"));
    }
}
