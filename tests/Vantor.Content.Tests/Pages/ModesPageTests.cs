/*
 * Plays through the modes page with mouse and keys, then checks what is shown, owned, offered or
 * loaded. The constructor starts the game and clicks its way to the modes of Flicking, so a test
 * begins there and presses Escape first if it needs the list of skills. Tests prepare a case by
 * writing to shared records such as prices, ownership and the level's package, act through _menu,
 * and read the outcome from the interface or those same records. The static properties look their
 * record up at every use, so they follow the game that the constructor has started. Where timing
 * matters, Tap sets the number of frames between two clicks.
 */
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Content.Tests.MenuVisit;
using static Vantor.Foundation.UIElementID;
using static Vantor.Foundation.Utils;

namespace Vantor.Content.Tests;

/// <summary>The modes page, and the way from it into a level and back.</summary>
public sealed class ModesPageTests : IDisposable
{
    private readonly OwnFolder _folder = new();
    private readonly MenuVisit _menu;

    public ModesPageTests()
    {
        _menu = new MenuVisit(_folder);
        _menu.Click("Train");
        _menu.Click("Flicking");
    }

    private static TrainingModeData Mode => TrainingModes.All.Value.FlickingLevels[0];
    private static LevelPackage Package => LevelCatalogue.Current.Locate(Mode.Scene)!;
    /// <summary>
    /// Single throws unless exactly one price ends in "-spheres", so this can't be read again after
    /// a test has removed that entry.
    /// </summary>
    private static CurrencyExchange Prices => SharedRecords.Prices.Value.ModePrices.Single(static price => price.Name.EndsWith("-spheres", StringComparison.Ordinal));
    private static GameModeUnlockedDictionary Owned => SharedRecords.Player.Value.GetAllModeLockDictionaryFromSkill(TrainingSkills.Flicking)[0];

    public void Dispose()
    {
        // The game runs on the folder, so it has to quit before the folder goes.
        _menu.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_mode_that_records_nothing_promises_no_best_and_no_ranking()
    {
        _menu.Press(Key.Escape);
        _menu.Click("Tracking");
        _menu.Click("Sensitivity Check");
        Assert.Equal((false, false, true), (_menu.Shows("Your best"), _menu.Shows("Ranking"), _menu.Shows("No records")));
        _menu.Click("Iron Ball");
        Assert.Equal((true, true, false), (_menu.Shows("Your best"), _menu.Shows("Ranking"), _menu.Shows("No records")));
    }

    [Fact]
    public void Without_a_price_only_what_is_owned_can_be_played_and_nothing_bought()
    {
        // "0" is checked below as well, because a missing price must not turn into an offer for
        // nothing.
        SharedRecords.Prices.Value.ModePrices.Remove(Prices);
        Owned[Difficulties.Hard] = false;
        _menu.Click("Hard");
        Assert.Equal((false, false, true), (_menu.Shows("Play"), _menu.Shows("0"), _menu.Shows("Not available")));
        _menu.Click("Medium");
        Assert.True(_menu.Shows("Play"));
    }

    [Fact]
    public void The_gold_must_cover_the_difficulty_that_is_bought_not_the_selected_one()
    {
        (Prices.Values[Difficulties.Medium], Prices.Values[Difficulties.Hard]) = (50, 900);
        var offers = new List<AdvertPlacementData>();
        // Medium is selected at 50 and Hard is bought at 900, so a reward of 900 can only come
        // from the difficulty passed to the call. The purchase is called directly because a click
        // on Hard would select it too.
        Bus.Listen<AdvertPlacementData>(EventNames.ON_ADVERT_POPUP, offers.Add);
        _menu.Click("Medium");
        Scenes.Find<MobileMenuGameModeController>()!.BuyGameModeDifficulty((int)Difficulties.Hard);
        Assert.Equal(900, Assert.Single(offers).BaseReward);
    }

    [Fact]
    public void A_level_that_changes_the_request_s_code_leaves_the_choice_alone()
    {
        _menu.Click("Hard");
        _menu.Click("Play");
        // The level now carries the code for Easy while the menu's own record holds Hard. Leaving
        // the level must not copy the one into the other.
        SingletonParameters.Level.game_mode = QuickSpheres.Mode.CodeOf(Difficulties.Easy);
        _menu.Press(Key.Escape);
        _menu.Click("Exit");
        Assert.Equal((MobileMenuModes, Difficulties.Hard), (Shown, SharedRecords.RunTime.Value.RunTimeMenuSelectedData.SelectedDifficulty));
    }

    [Fact]
    public void The_preview_plays_its_clip_round_and_round()
    {
        var surface = Scenes.FindByName("Clip")!.Get<Image>()!;
        var clip = Mode.PreviewClip!;
        // The first still is appended to see the clip start over: three stills would be expected
        // as 0, 1, 2, 0, with one still's time between two looks.
        foreach (var still in clip.Stills.Append(clip.Stills[0]))
        {
            Assert.Same(still, surface.Sprite);
            _menu.Seconds(clip.SecondsPerStill);
        }
    }

    [Fact]
    public void A_download_that_fails_leads_home_and_one_that_takes_long_loads_once()
    {
        (Package.Size, Package.Failures) = (8 << 20, 1);
        // One failure is set, so this download breaks off and the next one gets through.
        _menu.Click("Play");
        Assert.Contains(StartUpTexts.Hints, static hint => Says(hint.Key));
        _menu.Until(() => Shown == ErrorMessage);
        _menu.ExpectError("The download was interrupted");
        _menu.Frames();
        _menu.Click("Okay");
        Assert.Equal(MobileMenuHome, Shown);

        var loads = 0;
        // Counting starts after the failed attempt, so only the loads of the two requests below
        // are seen.
        Scenes.LoadCompleted.Add(_ => loads++);
        // The second request comes 15 frames, a quarter of a second, after the first, while the
        // large package is still on its way. It must join that download or be dropped, not load
        // the level again.
        for (var i = 0; i < 2; i++)
        {
            Frontend.MobileMainMenuController.StartCurrentlySelectedGameMode();
            _menu.Frames();
        }
        _menu.Seconds(2);
        // The counter of started plays is 1 too, so neither the failed attempt nor the repeated
        // request has counted as a play.
        Assert.Equal((Mode.Scene, 1, 1), (Scenes.Active.Name, loads, SharedRecords.RunTime.Value.PlayStartedCounter));
    }

    [Fact]
    public void A_restart_that_cannot_be_fetched_is_told_once_and_the_game_stays_paused()
    {
        // The level is entered before the failure is set, so that only the restart runs into it.
        _menu.Click("Play");
        (Package.Size, Package.Failures) = (1 << 20, 1);
        _menu.Press(Key.Escape);
        _menu.Click("Restart");
        _menu.Seconds(1);
        _menu.ExpectError("The download was interrupted");
        _menu.Click("Okay");
        Assert.Equal((UIElementID.PauseMenu, 0), (Shown, Time.Scale));

        // From the program itself there is nothing to fetch.
        (SettingsUtils.UsingContentBundleScenes, Package.Failures) = (0, 1);
        _menu.Click("Restart");
        // The failure is still set and would break off a download, so being back in the running
        // level shows that none was begun.
        Assert.Equal((None, 1), (Shown, Time.Scale));
    }

    [Fact]
    public void The_second_half_of_a_double_click_on_a_skill_buys_nothing()
    {
        _menu.SignIn();
        _menu.Click("Custom");
        // The place is noted while Buy is on the page, because the later tap must land there
        // without looking for the button first.
        var buy = _menu.Interface.FindPlace("Buy")!.Value;
        _menu.Press(Key.Escape);
        _menu.Click("Flicking");
        _menu.Input.PlaceMouse(buy);
        // The click on Flicking was the first half of the double click and this is the second, so
        // it must do nothing. After 60 more frames, one second, the same tap is a click of its own
        // and buys.
        Tap(thenFrames: 60);
        Assert.False(Owned[Difficulties.Custom]);
        Tap(thenFrames: 60);
        Assert.True(Owned[Difficulties.Custom]);
    }

    [Fact]
    public void A_key_that_is_pressed_twice_on_a_skill_buys_nothing()
    {
        _menu.SignIn();
        _menu.Click("Custom");
        _menu.Press(Key.Escape);
        Focus.Select(_menu.Interface.FindByText("Flicking")!.GetInParents<Button>()!);
        _menu.Press(Key.Return);
        // A press takes 16 frames, so this one follows the first after about 0.27 seconds and is
        // ignored, while the third, after about 0.53 seconds, buys.
        _menu.Press(Key.Return);
        Assert.Equal((MobileMenuModes, false), (Shown, Owned[Difficulties.Custom]));
        _menu.Press(Key.Return);
        Assert.True(Owned[Difficulties.Custom]);
    }

    [Fact]
    public void A_double_click_on_a_skill_chooses_no_mode()
    {
        _menu.Press(Key.Escape);
        _menu.Click("Clicking");
        var second = _menu.Interface.FindPlace("Goalkeeper")!.Value;
        _menu.Press(Key.Escape);
        _menu.Input.PlaceMouse(second);
        Tap(thenFrames: 12);
        Tap(thenFrames: 12);
        // The modes being shown proves that the first tap did open a skill, since a miss would
        // leave the mode unchosen as well.
        Assert.Equal((MobileMenuModes, 0), (Shown, SharedRecords.RunTime.Value.RunTimeMenuSelectedData.SelectedModeID));
    }

    [Fact]
    public void Neither_a_double_click_nor_the_last_shots_work_what_comes_up_under_them()
    {
        // With a single draw the level ends soon after it is started.
        Mode.ParametersPreset[0].Parameters.levelInfo.numberOfDraws = 1;
        _menu.Input.PlaceMouse(_menu.Interface.FindPlace("Play")!.Value);
        Tap(thenFrames: 12);
        // This lands in the level that the first tap has loaded, 12 frames later, and must not
        // count as the shot that starts it.
        Tap(thenFrames: 30);
        var session = Scenes.Find<GameController>()!;
        Assert.Equal(GameController.GameStatus.NOT_STARTED, session.Status);
        Tap(thenFrames: 1);
        _menu.Until(() => Shown == MobileMenuEndGame, atMost: 20);

        // "Play again" stands where "Play" stood, but the pointer does not.
        Focus.Select(Scenes.FindByName("Play again")!.Get<Button>()!);
        // The end page has only just come up, so this key must not work the focused button. The
        // check for the end page further down covers both this press and the first tap.
        _menu.Press(Key.Space);
        var again = _menu.Interface.FindPlace("Play again")!.Value;
        Assert.True(System.Numerics.Vector2.Distance(again, Mouse.Position) > 200);
        _menu.Input.PlaceMouse(again);
        Tap(thenFrames: 30);
        Assert.Equal(MobileMenuEndGame, Shown);
        Tap(thenFrames: 10);
        Assert.Equal(Mode.Scene, Scenes.Active.Name);
    }

    /// <summary>
    /// Press and release are both set before a frame runs, so a tap takes no frames of its own and
    /// thenFrames alone is the distance to the next one.
    /// </summary>
    private void Tap(int thenFrames)
    {
        _menu.Input.SetMouseButton(MouseButton.Left, true);
        _menu.Input.SetMouseButton(MouseButton.Left, false);
        _menu.Frames(thenFrames);
    }
}
