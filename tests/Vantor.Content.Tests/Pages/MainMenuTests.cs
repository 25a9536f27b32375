/*
 * Takes whole journeys through the menu: choosing a mode, playing a short session, reading the
 * results, and starting again on the same folder as after a restart. OpenModes and PlaySession do
 * the common steps, and PlaySession needs a level that is already loading or loaded. What is saved
 * is checked through the static Record, which belongs to the visit that is open. Other tests
 * damage the record, block the disk, take the network away or remove a level, and then check that
 * the player can still go on.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Foundation.UIElementID;

namespace Vantor.Content.Tests;

public sealed class MainMenuTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    /// <summary>
    /// Looked up at each use, because a restart within a test makes a new instance.
    /// </summary>
    private static MobileGameRunTimeScriptableObject Record => MobileScriptableObjectHolder.Instance!.MobileGameRunTimeData;

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Ten_sessions_go_the_same_way_and_leave_nothing_behind()
    {
        using var menu = new MenuVisit(_folder);
        // Weak references let the test ask later whether the sessions were freed, without keeping
        // them alive itself.
        var former = new List<WeakReference>();
        var components = 0;
        OpenModes(menu);
        menu.Click("Play");
        for (var round = 1; round <= 10; round++)
        {
            // PlaySession is barred from inlining, so none of its locals can linger in this
            // method's frame and hold the session.
            former.Add(PlaySession(menu));
            // The tenth finished session brings up something to be skipped before the results can
            // be used.
            if (round == 10) menu.Click("Skip");
            Assert.True(menu.Shows("Quick Spheres"));
            Assert.Equal((MobileMenuEndGame, round, round), (MenuVisit.Shown, Record.PlayStartedCounter, Record.PlayFinishedCounter));
            Assert.Equal((1, false), (Time.Scale, Pointer.IsCaptured));
            menu.Frames();
            var present = Scenes.FindAll<Component>(includeInactive: true).Count;
            // The count is taken from the second round, when anything created once has been made.
            // Rounds 3 to 9 must match it exactly, so even one component left over per session
            // fails. The tenth is left out for its extra prompt.
            if (round == 2) components = present;
            if (round is > 2 and < 10) Assert.Equal(components, present);
            // Mouse and keyboard take turns, so both ways of playing again are covered.
            if (round % 2 == 0) menu.Click("Play again");
            else menu.Press(Key.Return);
        }
        GC.Collect();
        // The last session is left out because nothing has been waited for since it was left. For
        // the others an empty trace means that no path of references leads to them any more.
        Assert.All(former.SkipLast(1), session => Assert.Equal("", Leak.Trace(menu.Run, session.Target)));
    }

    /// <summary>
    /// The three cases are a service that answers, one whose statistics can't be reached, and one
    /// where no call gets through. The player's best must be the same in all of them.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("/api/mobile/stats/")]
    [InlineData("/api/")]
    public void Results_compare_with_the_best_also_after_a_restart(string? unreachable)
    {
        int best;
        float figuresAlone;
        using (var menu = new MenuVisit(_folder))
        {
            // Paths with the given start fail as unreachable, and other calls to this host get an
            // empty object. Nothing about former scores can come from the service then.
            if (unreachable is not null)
                menu.Run.Web.Route(APIConstants.EndPoints.BackOffice, call => call.Path.StartsWith(unreachable, StringComparison.Ordinal) ? WebResponse.Unreachable("") : new WebResponse(200, "{}"));
            OpenModes(menu);
            menu.Click("Play");
            // Twenty frames of waiting before each shot make this score low, so the quick session
            // below is sure to beat it.
            PlaySession(menu, patience: 20);
            best = MobileScriptableObjectHolder.Instance!.EndStats.score;
            Assert.False(menu.Shows("Against best"));
            // Kept for comparison: without a former best the figures have the panel to themselves.
            figuresAlone = FiguresEdge();
        }
        using (var menu = new MenuVisit(_folder))
        {
            OpenModes(menu);
            Assert.True(menu.Shows("Best " + Utils.ToFigure(best)));
            menu.Click("Play");
            PlaySession(menu);
            Assert.True(menu.Shows("New best"));
            Assert.True(menu.Shows("Former best " + Utils.ToFigure(best)));
            // The comparison must start to the right of the figures and no further than 16 beyond
            // where they ended alone. That shows the figures made room for it.
            Assert.InRange(menu.Interface.FindPlace("Against best")!.Value.X, FiguresEdge(), figuresAlone + 16);
            // From here on the second, better score is the one to keep.
            best = MobileScriptableObjectHolder.Instance!.EndStats.score;
        }
        // The service may have forgotten it; the player has not.
        using (var menu = new MenuVisit(_folder))
        {
            OpenModes(menu);
            menu.Click("Play");
            // Slow again, so this session must not replace the best.
            PlaySession(menu, patience: 20);
            menu.Press(Key.Escape);
            menu.Frames(60);
            Assert.True(menu.Shows("Best " + Utils.ToFigure(best)));
            // Reads the saved record itself, where the best score of the first mode is the first
            // entry.
            Assert.Equal(best, Record.GetRunTimeLevelData(Utils.TrainingSkills.Flicking, 0).ScoreData[0]!.user.score);
        }

        static float FiguresEdge() => Scenes.Find<StatsPanelContainer>()!.StatsHolders[0].ValueText!.Rect.ScreenRect.Right;
    }

    [Fact]
    public void The_last_choice_is_there_after_a_restart()
    {
        using (var menu = new MenuVisit(_folder))
        {
            OpenModes(menu);
            menu.Click("Hard");
            menu.Press(Key.Return);
            // Return starts the selected level, and its code shows that the difficulty chosen by
            // click was taken over.
            Assert.Equal("qp-flick-spheres-3", SingletonParameters.Level.game_mode);
        }
        using (var menu = new MenuVisit(_folder))
        {
            OpenModes(menu);
            Assert.Equal(Utils.Difficulties.Hard, Record.RunTimeMenuSelectedData.SelectedDifficulty);
        }
    }

    [Fact]
    public void A_record_from_another_version_or_a_failing_disk_can_be_played_with()
    {
        // The folder is made by hand because the record has to lie there before the game first
        // starts.
        Directory.CreateDirectory(Path.Combine(_folder, "persistentData"));
        // Readable JSON with choices that don't exist, extreme or zero sensitivities, and lists
        // that are too short. Used as indexes or factors unchecked, they would throw or make
        // aiming impossible.
        File.WriteAllText(Path.Combine(_folder, "persistentData", "runTimeData.qorv"), """
            {"PlayFinishedCounter":7,"RunTimeMenuSelectedData":{"SelectedSkill":77,"SelectedModeID":-3,"SelectedDifficulty":-1,"LastSelectedModes":[-1,99]},
            "RunTimeContollerData":{"ControllerConfig":12},"RunTimeSettingsData":{"VFOV":-1e38,"RawSensitivity":0,"AdsSensitivity":1e30},
            "_flickingLevels":[{"LastSelectedDifficulty":50,"ScoreData":[]}],"_trackingLevels":[]}
            """);
        using var menu = new MenuVisit(_folder);
        // The one plausible value is kept, so the record was read and not replaced as a whole.
        Assert.Equal(7, Record.PlayFinishedCounter);
        OpenModes(menu);
        menu.Click("Play");
        var before = Camera.Main!.Transform.Forward;
        menu.Run.Input.MoveMouse(new(500, 0));
        menu.Frames(2);
        // Forward is a unit vector, so 2 is the greatest distance possible. The lower bound fails
        // if the view doesn't turn, as with a sensitivity of 0, and a result that is not a number
        // fails too.
        Assert.InRange(Vector3.Distance(before, Camera.Main.Transform.Forward), 0.001f, 2);
        PlaySession(menu);
        Assert.True(menu.Shows("Play again"));
    }

    [Fact]
    public void Where_nothing_can_be_saved_the_player_is_told_once_and_can_play()
    {
        // A plain file stands where the game expects its folder, so no file or folder can be
        // created beneath it.
        var file = Path.Combine(_folder, "no folder");
        File.WriteAllText(file, "");
        using var menu = new MenuVisit(file);
        Assert.True(menu.Shows("Nothing can be saved"));
        // Tells the visit that this logged error is intended.
        menu.ExpectError("Nothing can be saved");
        menu.Press(Key.Escape);
        OpenModes(menu);
        menu.Click("Play");
        PlaySession(menu);
        Assert.True(menu.Shows("Play again"));
        // The results mention the missing save in a line of their own, but the popup doesn't come
        // a second time.
        Assert.Equal((true, false), (menu.Shows("Not saved in your account"), menu.Shows("Nothing can be saved")));
    }

    [Fact]
    public void Where_only_the_preferences_cannot_be_saved_the_player_is_told_too()
    {
        using var menu = new MenuVisit(_folder);
        menu.Click("Settings");
        menu.Click("General");
        // Replaced after start-up, so loading works as usual and just writing the preferences
        // fails. Other files are still created.
        menu.Run.Storage.Files.Create = static path =>
            path.Contains("preferences", StringComparison.Ordinal) ? throw new IOException("No space left on device") : new FileStream(path, FileMode.Create);
        // Changes a preference, so that there is something to save when Escape leaves the page.
        menu.Switch("Vertical sync", false);
        menu.Press(Key.Escape);
        Assert.True(menu.Shows("Nothing can be saved"));
        menu.ExpectError("Nothing can be saved");
    }

    [Fact]
    public void Keys_and_gamepad_lead_the_same_way_as_the_mouse()
    {
        using var menu = new MenuVisit(_folder);
        menu.Run.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
        // Gives the keyboard a focus to start from, since nothing has been selected by key yet.
        menu.Press(Key.DownArrow);
        Follow(Key.Return, MobileMenuTraining);
        Follow(GamepadButton.South, MobileMenuModes);
        Follow(Key.Escape, MobileMenuTraining);
        Follow(GamepadButton.East, MobileMenuHome);
        Follow(Key.Return, MobileMenuTraining);
        Follow(Key.Return, MobileMenuModes);
        // Starts the level directly and not through Follow, because it leads to another scene and
        // not to a menu page.
        menu.Press(GamepadButton.South);
        Assert.Equal("S_Academy_OneWall", Scenes.Active.Name);

        menu.Press(Key.P);
        Assert.Equal(UIElementID.PauseMenu, MenuVisit.Shown);
        menu.Click("Exit");
        menu.Frames();
        // Leaving from the pause menu returns to the page the level was started from, not to the
        // home page.
        Assert.Equal(MobileMenuModes, MenuVisit.Shown);

        // Presses one control and expects the page at once, so a step that leads astray is
        // reported where it happens.
        void Follow(Control control, UIElementID page)
        {
            menu.Press(control);
            Assert.Equal(page, MenuVisit.Shown);
        }
    }

    [Fact]
    public void A_locked_difficulty_is_for_sale()
    {
        // The player starts 100 short: 1100 gold against a price of 1200. The other difficulties
        // are free, which leaves Hard as the one to buy.
        var economy = new Services.Economy { StartingGold = 1100, Exceptions = { ["flick-spheres"] = new() { Hard = 1200, Free = ["Easy", "Medium"] } } };
        using var menu = new MenuVisit(_folder, economy: economy);
        var offers = new List<AdvertPlacementData>();
        // Has to listen before the click, or the offer would be missed.
        Bus.Listen<AdvertPlacementData>(EventNames.ON_ADVERT_POPUP, offers.Add);
        OpenModes(menu);
        menu.Click("Hard");
        Assert.False(menu.Shows("Play"));

        menu.Click("1 200");
        Assert.Equal((AdvertMenuType.InsufficientFunds, 1200), (Assert.Single(offers).AdvertType, offers[0].BaseReward));
        Assert.True(menu.Shows("-100"));
        menu.Click("Not now");

        PlayFabGameManager.Instance.RequestDailyFreeGold();
        menu.Frames();
        menu.Click("1 200");
        // The daily gift of 200 makes 1300, and the price leaves 100.
        Assert.Equal(100, SharedRecords.Player.Value.TotalCoins);
        // Still the one offer from the first attempt, so a purchase the player can afford brings
        // no advert.
        Assert.Single(offers);
        Assert.True(menu.Shows("Play"));
    }

    [Fact]
    public void A_level_opened_by_its_name_ends_on_its_own_results()
    {
        using var menu = new MenuVisit(_folder);
        // The name carries the difficulty after the slash. No mode was chosen in the menu, so the
        // results and the selection must follow from the level alone.
        Scenes.Load("S_Flicking/medium");
        menu.Frames();
        PlaySession(menu);
        Assert.True(menu.Shows("Medium"));
        menu.Click("All modes");
        Assert.True(menu.Shows("Flicking"));
        Assert.Equal(Utils.Difficulties.Medium, Record.RunTimeMenuSelectedData.SelectedDifficulty);
    }

    [Fact]
    public void A_level_that_is_missing_leads_home_with_a_message_and_blocks_nothing()
    {
        using var menu = new MenuVisit(_folder);
        // This object is shared static data, so the change lasts until the name is put back below.
        var level = TrainingModes.All.Value.FlickingLevels[0].ParametersPreset[0].Parameters.levelInfo;
        level.scene = "../S_Flicking";
        OpenModes(menu);
        menu.Click("Play");
        Assert.Equal((ErrorMessage, MobileMenuHome), (MenuVisit.Shown, MenuController.Instance!.ActiveFullscreenElement!.ID));
        // A level that didn't load must not count as started.
        Assert.Equal(0, Record.PlayStartedCounter);
        menu.ExpectError("There is no scene named");
        menu.ExpectError("The level can't be loaded");

        // With the right name back, the same clicks work, which shows that the failure left no
        // loading state or popup in the way.
        level.scene = "S_Flicking";
        menu.Press(Key.Escape);
        OpenModes(menu);
        menu.Click("Play");
        Assert.Equal("S_Flicking", Scenes.Active.Name);
    }

    /// <summary>
    /// Expects the home page to be showing and ends on the modes of the Flicking skill.
    /// </summary>
    private static void OpenModes(MenuVisit menu)
    {
        menu.Click("Train");
        menu.Click("Flicking");
    }

    /// <summary>Shoots a short session's spheres, each so many frames after it appeared, and waits for the results.</summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private static WeakReference PlaySession(MenuVisit menu, int patience = 0)
    {
        // The level loads over several frames, so its controller is waited for.
        menu.Until(() => Scenes.Find<FlickGameController>() is not null);
        // Two draws keep the session short. The number is set before the first shot below, which
        // gets the session going.
        SingletonParameters.Level.numberOfDraws = 2;
        menu.Frames(2);
        var session = Scenes.Find<FlickGameController>()!;
        menu.Press(Key.Mouse0);
        while (session.Status != GameController.GameStatus.ENDED)
        {
            menu.Until(() => session.ActiveTargetCount > 0 || session.Status == GameController.GameStatus.ENDED);
            // The wait comes once per group of spheres, after they appear. More patience means
            // slower hits and a lower score.
            menu.Frames(patience);
            while (session.ActiveTargetCount > 0)
            {
                var aimer = new ScriptAimer(menu.Run);
                // Aiming takes several frames, and a sphere that times out meanwhile would
                // otherwise leave this waiting for a target that is gone.
                menu.Until(() => aimer.Move() || session.ActiveTargetCount == 0); // it may time out first
                // Press and release get a frame each, so that the game sees both. Within one frame
                // the shot could be missed.
                menu.Run.Input.Set(Key.Mouse0, true, 1);
                menu.Run.Frame();
                menu.Run.Input.Set(Key.Mouse0, false, 1);
                menu.Run.Frame();
            }
        }
        menu.Until(() => MenuVisit.Shown == MobileMenuEndGame);
        // The results take no click at first, so callers can use them straight away after this
        // pause.
        menu.Seconds(0.6);
        return new WeakReference(session);
    }
}
