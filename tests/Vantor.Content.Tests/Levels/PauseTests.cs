/*
 * Checks that pausing holds the game, its countdown and its sound still, and that going on,
 * restarting and leaving each bring back the right state. The tests play through Play at a fixed
 * 60 frames per second, so waiting in seconds is exact. Pausing shows in two shared states,
 * Time.Scale and Pointer.IsCaptured, which have to change back together. The restart test also
 * looks for objects that outlive their level, and asks Leak for what holds them.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Levels.Tests;

public sealed class PauseTests
{
    /// <summary>
    /// Each row has a name for the failure message, a way to pause and a way to go on.
    /// </summary>
    public static TheoryData<string, Action<Play>, Action<Play>> Ways => new()
    {
        { "escape", static play => play.Press(Key.Escape), static play => play.Press(Key.Escape) },
        { "P", static play => play.Press(Key.P), static play => play.Press(Key.P) },
        { "mouse", static play => play.Press(Key.Escape), static play => play.Click("Continue") },
        { "another window", static play => play.Run.Input.SetFocus(false), static play =>
        {
            // The page is still there when the focus comes back, so its own button has to close
            // it.
            play.Run.Input.SetFocus(true);
            play.Click("Continue");
        } },
        { "gamepad", static play => play.Press(GamepadButton.Start), static play => play.Press(GamepadButton.East) },
        { "gamepad on a control", static play => play.Press(GamepadButton.Start), static play =>
        {
            // Nothing is moved first, so a control that goes on with the game must be selected
            // when the page opens.
            play.Press(GamepadButton.South);
        } },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void The_game_stands_still_behind_the_pause_page_and_goes_on_after_it(string way, Action<Play> pause, Action<Play> goOn)
    {
        using var play = new Play("S_Flicking/easy");
        play.Fire();
        var session = (FlickGameController)play.Session;
        play.Until(() => session.ActiveTargetCount == 1);
        var sphere = Scenes.Find<Targets.TimeOutTarget>()!;

        pause(play);
        play.Frames(3);
        // Read a few frames after pausing, when the sphere's clock must already stand.
        var left = sphere.CurrentTime;
        Assert.False(Pointer.IsCaptured, way);
        play.Run.Input.MoveMouse(new(300, 0));
        play.Seconds(5);
        Assert.Equal(left, sphere.CurrentTime);

        goOn(play);
        play.Seconds(0.3);
        Assert.True(Pointer.IsCaptured, way);
        // The sphere counts down. The range is wide because the ways take different numbers of
        // frames; a single press takes two, about 0.03 seconds.
        Assert.InRange(left - sphere.CurrentTime, 0.1f, 0.4f);
        // What closed the page did not shoot, and the view is where it was.
        play.Aim();
        play.Fire();
        Assert.Equal(0, session.ActiveTargetCount);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)] // a battle's
    public void A_countdown_and_its_drums_stand_still_behind_the_pause_page_and_go_on_together(float seconds)
    {
        using var play = new Play("a-click-goalkeeper-1");
        // Set before the shot, which starts the countdown.
        play.Session.CountdownInSeconds = seconds;
        var count = Scenes.Find<GameStartCounterView>(includeInactive: true)!._number;
        var drums = ((AcademyGoalKeeperGameController)play.Session)._audioSource;
        play.Fire();
        play.Until(() => count.Text == "2");

        play.Press(Key.Escape);
        play.Frames(2);
        var heard = drums.PlayTime;
        play.Seconds(10);
        Assert.Equal(("2", heard, false), (count.Text, drums.PlayTime, drums.IsPlaying));

        play.Press(Key.Escape);
        play.Until(() => count.Text == "1");
        // The place is the same for 3 and for 5 seconds, so the drums are matched to the end of
        // the countdown and not to its start.
        Assert.Equal(7, drums.PlayTime, 0.1f); // their last beat
    }

    [Fact]
    public void A_restarted_level_begins_anew_and_leaves_nothing_behind()
    {
        using var play = new Play("S_Flicking/medium");
        var former = new List<WeakReference>();
        var components = 0;
        for (var round = 0; round < 12; round++)
        {
            PlayAndRestart(play, former);
            // Counted after the second restart, so that what is made only once is already there
            // and any later growth is a leak.
            if (round == 1) components = Scenes.FindAll<Component>(includeInactive: true).Count;
        }
        Assert.Equal(components, Scenes.FindAll<Component>(includeInactive: true).Count);
        // Unheld objects would stay in memory until a collection. Twelve rounds leave 24 weak
        // references, of which 22 are checked.
        GC.Collect();
        // The last ones may still stand in a list that the next load clears.
        Assert.All(former.SkipLast(2), gone => Assert.Equal("", Leak.Trace(play.Run, gone.Target)));
    }

    /// <summary>
    /// Kept out of line so that no local or temporary of a round remains in the caller's frame and
    /// holds the old level during the collection.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private static void PlayAndRestart(Play play, List<WeakReference> former)
    {
        play.Fire();
        play.Until(() => ((FlickGameController)play.Session).ActiveTargetCount == 2);
        play.Aim();
        play.Fire();
        var session = new WeakReference(play.Session);
        former.AddRange([session, new WeakReference(Scenes.Find<Menus.MobileGameSettings>(includeInactive: true))]);
        play.Press(Key.Escape);
        play.Click("Settings");
        // Every tab is opened, so that whatever a panel leaves registered would show up as a leak.
        foreach (var tab in new[] { "Crosshair", "General", "Keys", "Gamepad", "Aim" })
        {
            play.Seconds(0.1);
            play.Click(tab);
        }
        play.Press(Key.Escape);
        play.Seconds(0.2);
        play.Click("Restart");
        play.Seconds(0.5);
        // This also passes when the old session is already collected and the target is null.
        Assert.NotSame(session.Target, play.Session);
        Assert.Equal(GameController.GameStatus.NOT_STARTED, play.Session.Status);
        Assert.Equal(1, Time.Scale);
        Assert.True(Pointer.IsCaptured);
    }

    [Fact]
    public void Leaving_keeps_the_settings_and_brings_the_menu()
    {
        using var play = new Play("S_Flicking/medium");
        MobileScriptableObjectHolder.Settings.RawSensitivity = 2.5f;
        play.Press(Key.Escape);
        play.Click("Exit");
        play.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);

        Assert.True(MobileScriptableObjectHolder.Instance!.ExitFromPlay);
        // Read from the stored file, as the value in memory would prove nothing about saving.
        var file = PersistentString.LoadString(MobileScriptableObjectHolder.Instance.MobilePresets.InitalSettings.InitFileName);
        Assert.Equal(2.5f, JsonNode.Parse(file!.Value!)["RunTimeSettingsData"]["RawSensitivity"].AsFloat);
        Assert.False(Pointer.IsCaptured);
    }

    [Fact]
    public void When_the_menu_cannot_be_loaded_the_player_is_told_and_can_go_on()
    {
        // The initializer runs after the constructor has loaded the level, so only the later way
        // to the menu fails.
        using var play = new Play("S_Flicking/medium") { IsMenuBroken = true };
        play.Press(Key.Escape);
        play.Click("Exit");
        play.Seconds(0.5);
        Assert.Equal("S_Flicking", Scenes.Active.Name);
        Assert.NotNull(play.Run.Interface.FindPlace("This can't be loaded"));
        play.ExpectError("The menu is broken");
        play.ExpectError("This can't be loaded");
        // The failed exit is taken back, but the game stays paused behind the message.
        Assert.False(MobileScriptableObjectHolder.Instance!.ExitFromPlay);
        Assert.Equal(0, Time.Scale);

        // Escape closes the message; Continue then closes the pause page.
        play.Press(Key.Escape);
        play.Seconds(0.3);
        play.Click("Continue");
        play.Seconds(0.3);
        Assert.Equal(1, Time.Scale);
        Assert.True(Pointer.IsCaptured);
    }
}
