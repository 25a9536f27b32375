/*
 * Plays training sessions and adverts through the menus against the services, then compares the
 * gold in the shared player record with what the screen shows. A test opens a MenuVisit on the
 * class's folder, or an OnlineRun where no screen is needed, and moves time on by hand with
 * Seconds, Frames or Until. PlaySession takes a visit from the mode's start to the end menu. The
 * amounts build on a starting balance of 500 unless an Economy sets another.
 */
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Services;
using static Vantor.Content.Tests.MenuVisit;
using static Vantor.Foundation.UIElementID;

namespace Vantor.Content.Tests;

/// <summary>Gold for sessions and adverts, against the real services.</summary>
public sealed class AdvertTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    private static int Gold => SharedRecords.Player.Value.TotalCoins;
    private static PlayFabAdsManager Adverts => PlayFabAdsManager.Instance;

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_session_pays_without_a_popup_and_only_a_whole_advert_adds_the_bonus()
    {
        using var menu = new MenuVisit(_folder);
        PlaySession(menu);
        // The session's own 25 is already paid: 500 + 25 = 525.
        Assert.Equal((MobileMenuEndGame, 525, true), (Shown, Gold, menu.Shows("+25")));
        menu.Click("Watch for 50 more");
        Assert.False(menu.Shows("Play again"));
        // Escape breaks the advert off. Six seconds would have been enough for a whole one, so a
        // bonus that still came would show here.
        menu.Press(Key.Escape);
        menu.Seconds(6);
        Assert.Equal((MobileMenuEndGame, 525, false), (Shown, Gold, menu.Shows("+50")));

        PlaySession(menu);
        menu.Click("Watch for 50 more");
        Assert.True(menu.Shows(AdviceTexts.All[1].Headline.English));
        menu.Seconds(5.5);
        // 525 + 25 for the second session + 50 for the whole advert = 600.
        Assert.Equal((600, true, true), (Gold, menu.Shows("+50"), menu.Shows("Play again")));
    }

    [Theory]
    [InlineData("watched", 575)]
    [InlineData("skipped", 525)]
    [InlineData("not loaded", 575)]
    public void However_an_interstitial_ends_it_is_paid_as_told_and_so_is_the_next_session(string end, int gold)
    {
        using var menu = new MenuVisit(_folder, () => Configuration.Current.AdvertsFailToLoad = end == "not loaded");
        // With nine levels on record, the next session brings up the interstitial.
        SharedRecords.Player.Value.TrainingLevelsPlayed = 9;
        PlaySession(menu);
        // Nothing is paid while the interstitial is open, not even the session's 25, so the
        // balance is still 500.
        Assert.Equal((500, false), (Gold, menu.Shows("Play again")));
        // Skipping leaves the plain 25, hence 525. A watched advert, and also the fallback for one
        // that failed to load, pays 25 + 50, hence 575.
        if (end == "skipped") menu.Press(Key.Return);
        if (end == "not loaded")
        {
            Assert.Equal((MobileAdvertFallbackPopUp, false), (Shown, menu.Shows("Exit")));
            menu.Seconds(6);
            menu.Click("Exit");
            Configuration.Current.AdvertsFailToLoad = false;
        }
        // Long enough for an advert that loads late to show itself.
        menu.Seconds(6);
        // Sixteen steps of four seconds cover 64 seconds, more than the longest pause of 60
        // between two load attempts. An advert loaded by a late retry would cover "Play again" and
        // fail the test.
        for (var second = 0; second < 64; second += 4)
        {
            Assert.True(menu.Shows("Play again"));
            menu.Seconds(4);
        }
        Assert.Equal((gold, gold == 575), (Gold, menu.Shows("Ad Watched Bonus")));
        PlaySession(menu);
        // The following session pays its 25 at once, so the interstitial has left nothing pending.
        Assert.Equal(gold + 25, Gold);
    }

    [Fact]
    public void An_offline_session_shows_no_advert_and_promises_no_gold()
    {
        using var menu = new MenuVisit(_folder);
        SharedRecords.Player.Value.TrainingLevelsPlayed = 9;
        menu.Web.IsOffline = true;
        PlaySession(menu);
        // Nine levels would call for an interstitial, but offline the end menu comes straight
        // away, and neither the label nor the balance moves.
        Assert.Equal((true, false, 500), (menu.Shows("Play again"), menu.Shows("+25"), Gold));
    }

    [Fact]
    public void A_refused_reward_ends_in_the_error_and_frees_the_manager()
    {
        using var run = new OnlineRun();
        run.SignIn();
        Adverts.SetInterstitialAdFrequency(0);
        // The second round proves that the first refusal did not leave the manager busy. Outcome
        // joins the callbacks it gets, so two errors for one request would read "errorerror" and
        // fail.
        for (var i = 0; i < 2; i++)
            Assert.Equal("error", run.Outcome((finished, error) => Adverts.ShowInterstitialAd(new(AdvertMenuType.StandardEndGame, 25, 50), finished, error)));
    }

    [Fact]
    public void Failed_loads_are_tried_again_after_pauses_that_double_up_to_a_minute()
    {
        using var run = new OnlineRun();
        Configuration.Current.AdvertsFailToLoad = true;
        var failures = new List<double>();
        AdvertService.RewardedVideo.FailedToLoad += () => failures.Add(Time.Real);
        run.SignIn();
        run.Seconds(190);
        // The eight pauses add up to 183 seconds and a ninth would end at about 243, so a run of
        // 190 seconds yields exactly these.
        Assert.Equal([1, 2, 4, 8, 16, 32, 60, 60], failures.Zip(failures.Skip(1), static (a, b) => (int)Math.Round(b - a)));
    }

    [Fact]
    public void The_reward_popup_stays_while_its_advert_runs_and_then_closes_itself()
    {
        using var menu = new MenuVisit(_folder);
        Bus.Send(EventNames.ON_ADVERT_POPUP, new AdvertPlacementData(AdvertMenuType.BattleWon, 50, 100));
        menu.Frames();
        Assert.True(menu.Shows("+50") && menu.Shows("This gold has not arrived."));
        menu.Click("Watch");
        // Closing is asked for while the advert runs and must have no effect. The popup goes away
        // later without another call.
        Scenes.Find<Menus.MobileAdvertMenuController>()!.ClosePopUp();
        Assert.Equal(MobileAdvertPopUp, Shown);
        menu.Seconds(6);
        // No battle was fought.
        Assert.Equal((MobileMenuHome, 500), (Shown, Gold));
    }

    [Fact]
    public void Missing_gold_leads_to_the_gifts_and_the_price_follows_the_balance()
    {
        using var menu = new MenuVisit(_folder, economy: new Economy { StartingGold = 10 });
        menu.Click("Train");
        menu.Click("Flicking");
        menu.Click("Fixed Targets");
        var price = Scenes.Find<Menus.MobileExchangeValueView>()!;
        Assert.False(price.UnlockAble);
        menu.Click("Buy");
        Assert.True(menu.Shows("-15") && menu.Shows("3 Ads Remaining. 111 Coins per advert."));
        menu.Click("Watch");
        Assert.Equal(MobileDailyRewardPopUp, Shown);
        menu.Click("Take");
        menu.Click("Close");
        // The daily gift adds 200 to the 10. The price view is the one found before the purchase
        // was tried, so it has to follow the balance without being opened again.
        Assert.True(price.UnlockAble && menu.Shows("210"));
    }

    /// <summary>
    /// Needs the menu to be open, and returns once the end menu, or whatever covers it, has had
    /// time to appear.
    /// </summary>
    private static void PlaySession(MenuVisit menu)
    {
        var selection = SharedRecords.RunTime.Value.RunTimeMenuSelectedData;
        (selection.SelectedSkill, selection.SelectedModeID) = (Utils.TrainingSkills.Flicking, 0);
        MobileMainMenuController.StartCurrentlySelectedGameMode();
        // One draw keeps the session well inside the 20 seconds allowed below.
        SingletonParameters.Level.numberOfDraws = 1;
        menu.Seconds(0.6);
        menu.Press(Key.Mouse0);
        menu.Until(static () => Shown == MobileMenuEndGame, atMost: 20);
        menu.Seconds(0.6);
    }
}
