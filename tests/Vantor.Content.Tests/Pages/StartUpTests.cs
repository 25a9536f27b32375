/*
 * Follows the game from its start to the home page: the policy, the sign-in, missing levels, the
 * connection, updates and the request for a rating. A MenuVisit starts the game, and its setup
 * callback puts records, the store link or the web into the state a case needs before the start-up
 * reads them. Tests then let time pass with Seconds or Until and compare the page in Shown with
 * the stored records. Two visits on one folder check what is remembered between runs.
 */
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Online;
using Vantor.Records;
using static Vantor.Content.Tests.MenuVisit;
using static Vantor.Foundation.UIElementID;

namespace Vantor.Content.Tests;

public sealed class StartUpTests : IDisposable
{
    private const string Store = "https://store.example.org/korvex";
    private const long Megabyte = 1 << 20;

    private readonly OwnFolder _folder = new();

    private static MobileGameRunTimeScriptableObject Record => SharedRecords.RunTime;
    /// <summary>
    /// Find may return null, so the first training scene has to be among the downloadable levels.
    /// Its Size is what is still to be fetched, and 0 once it is there.
    /// </summary>
    private static LevelPackage FirstLevel => DownloadableLevels.List.Value.Find(TrainingModes.All.Value.GetAllScenes(allowDuplicates: false)[0])!;
    private static string Status => Scenes.FindByName("Status")!.Get<Label>()!.Text;

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("mouse")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Nothing_goes_on_before_the_policy_is_accepted_and_it_is_asked_once(string device)
    {
        using (var menu = new MenuVisit(_folder, hasAccepted: false))
        {
            menu.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
            menu.Press(Key.Escape);
            // Accept is pressed before the box is ticked and must do nothing, even after ten
            // seconds.
            menu.Press(Scenes.FindByName("Accept")!.Get<Button>()!);
            menu.Seconds(10);
            Assert.Equal((MobilePolicyPopUp, false), (Shown, PlayFabAuthService.IsLoggedIn));
            Assert.True(Says("Loading Ammo Runners: 0/1"));

            if (device == "mouse")
            {
                menu.Click("I agree");
                menu.Click("Accept");
            }
            // For the mouse this is empty, since its clicks are already done. The other devices
            // move to the box, tick it, move to Accept and press that.
            Control[] presses = device switch
            {
                "keyboard" => [Key.Tab, Key.Space, Key.Tab, Key.Return],
                "gamepad" => [GamepadButton.DpadLeft, GamepadButton.South, GamepadButton.DpadRight, GamepadButton.South],
                _ => [],
            };
            foreach (var press in presses) menu.Press(press);
            Assert.Equal((MobileMenuHome, true), (Shown, PlayFabAuthService.IsLoggedIn));
            Assert.True(menu.Shows($"ID: {AuthenticationUtility.GetUserID()} - Live[{App.Version}]"));
            menu.Click("Got it");
            Assert.Empty(menu.Warnings);
        }
        // Again started as not accepted, so the acceptance can only come from what the first visit
        // saved.
        using (var menu = new MenuVisit(_folder, hasAccepted: false))
        {
            Assert.Equal(MobileMenuHome, Shown);
            Assert.False(menu.Shows("New here?"));
            menu.Click("Quit");
            Assert.True(menu.Run.HasQuit);
            Assert.Empty(menu.Warnings);
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(60, 5)]
    public void Home_waits_for_a_sign_in_however_early_it_answers_but_not_for_ever(float answerAfter, float homeAfter)
    {
        using var menu = new MenuVisit(_folder, hasAccepted: false, setup: SignInEvents.PromiseAnswer);
        // An answer after 0 seconds is sent here already, before the policy is accepted, and must
        // not be lost.
        if (answerAfter == 0) Bus.Send(EventNames.ON_GOOGLE_LOG_IN, true);
        TimerX.Register(answerAfter, static () => Bus.Send(EventNames.ON_GOOGLE_LOG_IN, true), useRealTime: true);
        var began = Time.UnscaledNow;
        // Not through the popup, which would have the game's own sign-in answer.
        Record.AcceptedPolicy = true;
        menu.Until(() => MenuController.Instance!.ActiveFullscreenElement!.ID == MobileMenuHome);
        // An answer after 1 second opens the home page at 1, while one due after 60 is given up on
        // at 5.
        Assert.Equal(homeAfter, Time.UnscaledNow - began, tolerance: 0.1);
    }

    [Fact]
    public void A_missing_level_is_fetched_and_after_five_failures_only_on_request()
    {
        // Six tries are set to fail: five are used up without the player, the sixth by the first
        // click on Retry, and the second click gets through.
        using var menu = new MenuVisit(_folder, static () => (FirstLevel.Size, FirstLevel.Failures) = (4 * Megabyte, 6));
        Assert.Matches(@"^Initializing Combat AI\.\.\. 0 / \d+ \|\| 4\.00MB$", Status);
        Assert.InRange(Scenes.Find<ProgressBar>()!.CurrentValue, 1, 50);
        Assert.False(menu.Shows("Retry"));

        menu.Seconds(10);
        Assert.StartsWith("Retry failed 5/5!", Status);
        menu.Click("Retry");
        menu.Seconds(2);
        Assert.StartsWith("Retry failed 6/5!", Status);
        menu.Click("Retry");
        menu.Until(() => Shown == MobileMenuHome);
        Assert.Equal(0, FirstLevel.Size);
    }

    [Fact]
    public void Offline_the_game_starts_unless_levels_are_missing_and_notices_when_the_service_is_back()
    {
        // Offline with a megabyte missing, the game can't go on, so the popup has to stay until
        // the service is back and Retry is clicked.
        using (var menu = new MenuVisit(_folder, static () => (Run.Current.Web.IsOffline, FirstLevel.Size) = (true, Megabyte)))
        {
            Assert.Equal(MobileInternetRequiredPopUp, Shown);
            menu.Click("OK");
            menu.Web.IsOffline = false;
            menu.Click("Retry");
            menu.Until(() => Shown == MobileMenuHome);
        }
        // With nothing missing the home page opens without a connection, and the line with the ID
        // has to change by itself within 2.5 seconds.
        using (var menu = new MenuVisit(_folder, static () => Run.Current.Web.IsOffline = true))
        {
            Assert.True(menu.Shows($"ID: {AuthenticationUtility.GetUserID()} - No Connection"));
            menu.Web.IsOffline = false;
            menu.Until(() => menu.Shows($"ID: {AuthenticationUtility.GetUserID()} - Live[{App.Version}]"), atMost: 2.5);
        }
    }

    [Theory]
    [InlineData(false, Store, "Later", false)]
    [InlineData(false, Store, "Now", false)]
    [InlineData(true, Store, "Now", true)]
    [InlineData(true, "", "Close", false)]
    public void Only_a_required_update_that_can_be_had_keeps_the_player(bool isRequired, string store, string answer, bool stays)
    {
        using var menu = new MenuVisit(_folder, () => Configuration.Current.StoreLink = store);
        MobileMainMenuController.Instance!.ShowUpdate(new() { action = isRequired ? "update_necessary" : "update_advised" });
        menu.Frames();
        Assert.True(menu.Shows(isRequired ? "UPDATE REQUIRED" : "UPDATE AVAILABLE"));
        // Escape must not put off a required update; the click on the answer below needs the popup
        // to be still there.
        if (isRequired) menu.Press(Key.Escape);
        menu.Click(answer);
        Assert.Equal(stays ? MobileUpdatePopUp : MobileMenuHome, Shown);
        menu.Seconds(3);
        // With no store to go to, Close lets the player in, but as if there were no connection.
        Assert.Equal(answer == "Close", Record.APIstatus == APIStatus.NoConnection);

        // The menu asks again after every session.
        MobileMainMenuController.Instance!.ShowUpdate(new() { action = isRequired ? "update_necessary" : "update_advised" });
        // An advised update is not shown a second time, a required one is.
        Assert.Equal(isRequired, Shown == MobileUpdatePopUp);
    }

    [Theory]
    [InlineData(Store, true)]
    [InlineData("", false)]
    public void A_rating_is_asked_for_after_the_third_play_where_there_is_a_store(string store, bool isAsked)
    {
        using var menu = new MenuVisit(_folder, () =>
        {
            // Two plays are counted and one more has just ended, which makes this the third.
            Configuration.Current.StoreLink = store;
            (Record.PlayFinishedCounter, Record.EndPlay) = (2, true);
        });
        Assert.Equal(isAsked, Scenes.FindByName(nameof(MobileRateUsPopUp)) is not null);
        if (isAsked) menu.Click("Rate");
        Assert.Equal(isAsked, Record.HasRated);
        Assert.Null(Scenes.FindByName(nameof(MobileRateUsPopUp)));
    }

    [Fact]
    public void The_time_lock_begins_with_the_first_sign_in_and_a_buyer_has_none()
    {
        var due = new List<DateTime>();
        using (var menu = new MenuVisit(_folder, hasAccepted: false))
        {
            Scenes.Find<MobileStartUpSetup>()!._zombieUnlocked.Add(due.Add);
            menu.Seconds(60);
            menu.SignIn();
            // A minute passes before the sign-in, so a lock counted from the start would have 840
            // seconds left instead of 900. Single also makes sure that it is announced once.
            Assert.Equal(900, (Assert.Single(due).ToUniversalTime() - Time.UtcNow).TotalSeconds, tolerance: 2);
            Assert.Equal(900, SharedRecords.Player.Value.GetTimeLockedModeTimeRemaining(), tolerance: 2f);
            // This makes the player a buyer, and the frames after it let the request be answered
            // before the visit ends.
            PlayFabGameManager.Instance.RequestUnlockGameMode(new(0, Utils.TrainingSkills.Flicking) { SelectedDifficulty = Utils.Difficulties.Custom }, null, null);
            menu.Frames(30);
        }
        using (new MenuVisit(_folder)) Assert.Equal(0, SharedRecords.Player.Value.GetTimeLockedModeTimeRemaining());
    }

    [Fact]
    public void A_sign_in_after_the_menu_has_gone_finds_nobody_dead()
    {
        using var menu = new MenuVisit(_folder, hasAccepted: false);
        var calls = 0;
        Scenes.Find<MobileStartUpSetup>()!._threeDayReminder.Add(_ => calls++);
        // The menu that was listening goes with its scene, so the sign-in that follows must not
        // call it.
        menu.Load("S_Flicking");
        menu.SignIn();
        Assert.Equal(0, calls);
    }

    [Fact]
    public void Both_shortcuts_switch_the_full_screen_and_work_no_button()
    {
        using var menu = new MenuVisit(_folder);
        menu.Press(Key.F11);
        Assert.True(Screen.IsFullScreen && PlayerSettings.FullScreen.Value.GetValue());
        // Alt goes down before Return, and both are up again before the next frame is asked for.
        // The shortcut has to work all the same, and Return must not press a button of the home
        // page.
        foreach (var isDown in new[] { true, false })
        {
            menu.Input.SetKey(Key.LeftAlt, isDown);
            menu.Input.SetKey(Key.Return, isDown);
        }
        menu.Frames();
        Assert.Equal((false, MobileMenuHome), (Screen.IsFullScreen, Shown));
    }
}
