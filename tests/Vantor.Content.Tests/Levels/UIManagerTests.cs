/*
 * Drives the pause menu of a small test level by key presses, direct calls and simulated time. The
 * constructor loads that level, finds its manager and pushes the pause page, so a test begins
 * while the page is still opening. Desktop builds the panels, tabs and animation and hands them to
 * the manager's fields, which makes its names and clip lengths part of what the tests expect.
 * Results are read from the scene: whether a fullscreen element shows, which panels and tabs are
 * found, or which panels are at full scale.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Tests;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Player;

namespace Vantor.Levels.Tests;

public sealed class UIManagerTests : GameRun
{
    private readonly UIManager _manager;

    public UIManagerTests() : base(new RunOptions { Game = Content.Catalogue.Korvex with { Levels = [new Desktop()] } })
    {
        // The level has to be loaded before its manager can be looked up, and the lookup includes
        // inactive objects because the pause page has not been pushed yet.
        Load("Desktop");
        _manager = Scenes.Find<UIManager>(includeInactive: true)!;
        MenuController.Instance!.PushFullscreenElement(UIElementID.PauseMenu);
        Frame();
    }

    private static bool IsPaused => MenuController.Instance!.FullscreenElementVisible;

    /// <summary>The panels that show and the tabs that are lit.</summary>
    private static string Seen => string.Join(' ', Scenes.FindAll<UIMenuPanel>().Select(static panel => panel.Object.Name)
        .Concat(Scenes.FindAll<UIMenuPanelButton>().Where(static tab => tab.IsActive).Select(static tab => $"[{tab.Object.Name}]")));

    [Fact]
    public void P_closes_the_page_with_its_animation_but_not_while_it_opens_or_a_key_is_bound()
    {
        // This press falls within the 0.7 s opening clip and the next one comes while a key is
        // being bound. A full second follows each, so a page that had wrongly begun to close would
        // be gone by the assertion.
        Press(Key.P);
        Seconds(1);
        KeyBindingManager.IsReAssigning = true;
        Press(Key.P);
        KeyBindingManager.IsReAssigning = false;
        Seconds(1);
        Assert.True(IsPaused);

        Press(Key.P);
        // Half a second into the 0.7 s closing clip the opacity is about 1 - 0.5 / 0.7 = 0.29, and
        // the game still counts as paused. The further 0.3 s pass the clip's end.
        Seconds(0.5);
        Assert.True(IsPaused);
        Assert.InRange(_manager.Get<LayoutRect>()!.Opacity, 0, 0.5f);
        Seconds(0.3);
        Assert.False(IsPaused);
    }

    [Fact]
    public void Tabs_follow_their_panels_and_lead_back()
    {
        (Action Do, string Seen)[] steps =
        [
            (_manager.OpenPreviousMenu, "Main"), (_manager.OpenOptionsMenu, "Options"), (_manager.OpenControlsMenu, "Options Controls [Controls]"),
            (_manager.OpenPreviousMenu, "Options [Controls]"), (_manager.OpenCrosshairMenu, "Options Crosshair [HUD]"), (_manager.ExitOrGoBack, "Main"),
            (_manager.OpenGraphicsSoundMenu, "Options Graphics [Graphics]"),
        ];
        // The steps share one manager, so each starts where the last one ended and their order
        // matters. Going back from Controls, for instance, leaves Options with the Controls tab
        // still lit, while ExitOrGoBack from Crosshair lands on Main in one step.
        foreach (var step in steps)
        {
            step.Do();
            Assert.Equal(step.Seen, Seen);
        }
    }

    [Fact]
    public void Scaled_panels_open_alone_and_a_second_delayed_click_is_ignored()
    {
        // The assignments inside the list give the manager the very objects that Open later
        // inspects.
        SceneObject[] panels = [_manager.MainMenu = new("Main"), _manager.SoundMenu = new("Sound"), _manager.CrosshairGreenLayoutPanel = new("Green")];
        _manager.ClickOptionsButtonWithDelay();
        _manager.ClickBackButtonWithDelay();
        // One second lets the pending delayed click run out, so that the back click further down
        // is accepted again.
        Seconds(1);
        _manager.SoundButton();
        Assert.Equal(["Sound"], Open());
        _manager.CrosshairEditor();
        Assert.Equal(["Green"], Open());
        _manager.ClickBackButtonWithDelay();
        Seconds(1);
        Assert.Equal(["Main"], Open());

        // The comparison is exact, so a panel that is only partly scaled up does not count as
        // open.
        IEnumerable<string> Open() => panels.Where(static panel => panel.Transform.LocalScale == Vector3.One).Select(static panel => panel.Name);
    }

    private sealed class Desktop : Level
    {
        public override string Name => "Desktop";

        protected override void Build(SceneBuilder scene)
        {
            scene.AddMenuController();
            var (page, pause) = PausePage.AddFrame(scene);
            // The tests' waits are chosen around these two 0.7 s clips; another length means other
            // waits there.
            var panels = page.Child("Panels").ComesIn(new AnimationGraph()
                .Add("Opening", new Clip(0.7f).Move(Channel.Opacity, (0, 0), (0.7f, 1))).On("Opening", to: "Opening")
                .Add("Closing", new Clip(0.7f).Move(Channel.Opacity, (0, 1), (0.7f, 0))).On("Closing", to: "Closing"));
            var manager = pause._uiManager = panels.Object.Add<UIManager>();
            panels.Object.Add<UIMenuPanelMain>(main => main._uiManager = manager);
            (manager._animator, manager._gameModeTitleText) = (panels.Get<Animator>()!, panels.Label("", Styles.Title));
            (manager._mainMenuPanel, manager._optionsMenuPanel, manager._graphicsSoundsMenuPanel) = (Panel("Main"), Panel("Options"), Panel("Graphics"));
            (manager._hudMenuPanel, manager._controlsMenuPanel, manager._crosshairMenuPanel) = (Panel("HUD"), Panel("Controls"), Panel("Crosshair"));
            (manager._graphicsSoundsMenuPanelButton, manager._hudMenuPanelButton, manager._controlsMenuPanelButton) = (Tab("Graphics"), Tab("HUD"), Tab("Controls"));

            UIMenuPanel Panel(string name) => panels.Child(name).Object.Add<UIMenuPanel>();

            // Tabs are placed under the options panel, so that field must be assigned before the
            // first tab is made.
            UIMenuPanelButton Tab(string name) => manager._optionsMenuPanel.Get<LayoutRect>()!.Button(name).Object.Add<UIMenuPanelButton>();
        }
    }
}
