/*
 * Drives the developer windows, the typed codes and the aimbot in a level without a window, and
 * checks what they do to the session, the screen, the lighting and the player. Each test makes its
 * own DeveloperRun, which loads the level and runs three frames; the test then presses keys,
 * clicks items by the text they show and reads the state back. The pointer has to be free before
 * an item is clicked, which F1 or the pause page sees to. A second F1 gives the mouse back to the
 * game.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Session;
using Vantor.Targets;
using Vantor.Tools.Runtime.Debug;

namespace Vantor.Content.Tests.DevTools;

public sealed class DebugWindowTests
{
    private const string Spheres = "qp-flick-spheres-1";

    [Fact]
    public void A_player_has_no_menu_and_no_codes()
    {
        using var run = new DeveloperRun(Spheres, isDeveloper: false);
        // Both codes are typed, since each would leave its own trace: the first sets the cheat
        // flag, the second ends the session.
        run.Type("godmode finish");

        Assert.Null(Scenes.Find<DebugGUIManager>());
        Assert.False(run.Session.HasUsedCheatCode);
        Assert.Equal(GameController.GameStatus.NOT_STARTED, run.Session.Status);
    }

    [Fact]
    public void The_game_hears_nothing_of_a_mouse_that_is_lent_to_the_windows()
    {
        using var run = new DeveloperRun(Spheres);
        var view = Camera.Main!.Transform.Forward;
        run.Press(Key.F1);
        run.Input.MoveMouse(new Vector2(400, 0));
        run.Click("Statistics JSON");

        Assert.Contains(run.Session.GetStatsAsJSONObject(), run.Texts);
        Assert.Equal(view, Camera.Main!.Transform.Forward);
        Assert.Equal(GameController.GameStatus.NOT_STARTED, run.Session.Status);

        // With the mouse given back, the click falls through to the game: the statistics stay as
        // they were, and the shot starts the session.
        run.Press(Key.F1);
        run.Click("None");
        Assert.Contains(run.Session.GetStatsAsJSONObject(), run.Texts);
        Assert.NotEqual(GameController.GameStatus.NOT_STARTED, run.Session.Status);
    }

    [Fact]
    public void Quality_rows_change_what_is_drawn_until_a_level_is_chosen()
    {
        using var run = new DeveloperRun(Spheres);
        Screen.QualityLevel = 1;
        // The pause page frees the pointer.
        run.Press(Key.Escape);
        run.Click("Quality Settings");
        Assert.Same(Quality.Levels[1], Screen.Quality);

        // Each text is looked up after the click before it was drawn, so one row can be stepped
        // several times in a single call.
        run.Click("MSAA >", "MSAA >", "MSAA >", "Shadow Cascades >", "Max LOD Level <");
        Assert.Equal((4, true, 15, 40), (Screen.Quality.MsaaSamples, Screen.Quality.Shadows, Screen.Quality.ShadowDistance, Screen.Quality.LodDistance));
        run.Click("Shadow Cascades >");
        Assert.Contains("Shadow Cascades: 4", run.Texts);
        // Two steps back from 4 cascades turn the shadows off, so that is the row's lowest step.
        // The last text holds the layer's state, and the click would throw if the layer were on
        // already.
        run.Click("Shadow Cascades <", "Shadow Cascades <", "Post Processing", "Post Processing Layer (disabled)");
        Assert.Equal((false, true), (Screen.Quality.Shadows, Screen.IsSmoothed));

        // Choosing the same number again must still drop the single changes made since.
        Screen.QualityLevel = 1;
        Assert.Equal((Quality.Levels[1], false), (Screen.Quality, Screen.IsSmoothed));
    }

    [Fact]
    public void The_skies_go_round()
    {
        using var run = new DeveloperRun(Spheres);
        run.Press(Key.F1);
        run.Click("Lighting Settings");
        Assert.Equal(LightingSettingsDebugGUIWindow.Procedural, SceneLighting.InForce!.Sky!.Name);
        run.Click("Skybox Material >");
        Assert.Equal(LightingSettingsDebugGUIWindow.DeepDusk, SceneLighting.InForce!.Sky!.Name);
        run.Click("Skybox Material <");
        Assert.Equal(LightingSettingsDebugGUIWindow.Procedural, SceneLighting.InForce!.Sky!.Name);
    }

    [Fact]
    public void A_window_that_is_too_wide_stays_on_the_screen_and_holds_still()
    {
        using var run = new DeveloperRun(Spheres);
        Screen.Resize(400, 720);
        run.Press(Key.F1);
        run.Click("Statistics JSON");
        // The right edge belongs at 380, which is 20 short of the screen's 400. Three frames are
        // checked because a window that is pushed back anew in each frame could creep.
        for (var frame = 0; frame < 3; frame++)
        {
            run.Frame();
            Assert.Equal(380, run.Run.Gui!.Windows[1].Right, tolerance: 1f);
        }
    }

    [Theory]
    [InlineData(Spheres)]
    [InlineData("a-click-wall-1")]
    [InlineData("a-ts-rings-1")]
    [InlineData("mob-zombie-waves-1")]
    public void The_aimbot_makes_hits_of_misses_and_costs_the_score(string mode)
    {
        using var run = new DeveloperRun(mode);
        run.Autoplay(Hand.Usual, until: () => LiveTargets.NearestToView() is not null && run.Session.Status == GameController.GameStatus.STARTED);
        run.Seconds(1);
        var hits = new List<DamageInfo>();
        run.Press(Key.F1);
        run.Click("Cheats", "Aimbot");
        // Switching the cheat on leaves a score of 1, whatever the mode counts.
        Assert.Equal(1, run.Session.Score);

        // The listener comes after the autoplay, so the list holds only what the miss below
        // brings. No frame runs between sending and checking: the hit has to arrive within Send
        // itself.
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, hits.Add);
        Bus.Send(EventNames.ON_MISS, new MissInfo(null, new ShotInfo(Vector3.UnitZ)));
        var hit = Assert.Single(hits);
        // A body may count one of its parts double.
        Assert.InRange(hit.Damage / Scenes.Find<PlayerController>()!.GunSelection.ActiveWeapon!.Damage, 1, 2);
        Assert.NotEqual(GameLayers.Player, hit.Target!.Object.Layer);

        // It ends with its level.
        run.Load("S_Practice");
        // The shots would give an aimbot that outlived the load something to act on.
        run.Press(Key.Mouse0, times: 2);
        Assert.False(run.Session.HasUsedCheatCode);
    }

    /// <summary>
    /// The bar parts what is typed in different frames, and a code may span them. A wrong letter
    /// before the code does no harm, but in "ggodmode" the second g breaks the row without
    /// beginning a new one. A space and capitals break it too.
    /// </summary>
    [Theory]
    [InlineData("god|mode", true)]
    [InlineData("xgodmode", true)]
    [InlineData("ggodmode", false)]
    [InlineData("god mode", false)]
    [InlineData("GODMODE", false)]
    public void A_code_counts_when_it_is_typed_in_a_row(string frames, bool counts)
    {
        using var run = new DeveloperRun(Spheres);
        foreach (var text in frames.Split('|')) run.Type(text);

        Assert.Equal(counts, run.Session.HasUsedCheatCode);
        Assert.Equal(counts, Scenes.Find<PlayerController>()!.Health.Invincible);
    }

    [Fact]
    public void God_mode_spares_no_opponent_and_the_other_code_ends_the_session()
    {
        using var run = new DeveloperRun("a-ts-rings-1");
        run.Autoplay(Hand.Usual, until: () => LiveTargets.NearestToView() is not null);
        // Taken before the code is typed, this holds the player's health beside the opponents'.
        // Exactly one fewer may be mortal afterwards.
        var mortal = Scenes.FindAll<Health>().FindAll(static health => !health.Invincible);
        run.Type("godmode");
        Assert.Equal(mortal.Count - 1, mortal.Count(static health => !health.Invincible));

        run.Type("finish");
        Assert.Equal(GameController.GameStatus.ENDED, run.Session.Status);
        Assert.Equal(1, Records.MobileScriptableObjectHolder.Instance!.EndStats.score);
    }

    [Fact]
    public void The_game_goes_on_where_the_library_does_not_load()
    {
        using var run = new DeveloperRun("Gallery range");
        // The failing loader is put in while another level is up, so that it is in place before
        // the level under test loads.
        run.Run.Gui!.Load = static () => throw new DllNotFoundException("cimgui");
        run.Load(Spheres);
        run.Frames(3);
        run.Press(Key.F1);
        run.Press(Key.Mouse0);

        // One warning for all the frames: the failure is told once and not again with each frame.
        // The mouse press after F1 still reaches the game, as no window takes it.
        Assert.Single(run.Warnings, static warning => warning.Contains("cimgui", StringComparison.Ordinal));
        Assert.NotEqual(GameController.GameStatus.NOT_STARTED, run.Session.Status);
    }
}
