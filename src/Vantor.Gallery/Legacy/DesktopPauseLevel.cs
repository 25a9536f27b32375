/*
 * Builds a playable level on the sphere tower whose pause has a main panel and an options panel
 * with tabs. Build hands AddPause to LevelBasics.Add as a callback instead of calling it directly.
 * AddPause puts one UIManager on the panels' object, and the main panel, the options, the tabs and
 * the back action are wired to it, while InOptions and Wait on the pause are set beside it.
 * References are handed over as soon as each piece exists, so the order of steps in AddPause
 * matters.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;

namespace Vantor.Gallery;

/// <summary>Quick Spheres with the pause of levels made for keyboard and mouse. The key 1 locks the frame rate.</summary>
internal sealed class DesktopPauseLevel : Level
{
    /// <summary>
    /// Each name is both the trigger and the state it leads to: Opening takes the opacity from 0 to
    /// 1 in 0.2 seconds, Closing from 1 to 0 in 0.5.
    /// </summary>
    private static readonly Asset<AnimationGraph> _motion = new(() => new AnimationGraph()
        .Add("Opening", new Clip(0.2f).Move(Channel.Opacity, (0, 0), (0.2f, 1))).On("Opening", to: "Opening")
        .Add("Closing", new Clip(0.5f).Move(Channel.Opacity, (0, 1), (0.5f, 0))).On("Closing", to: "Closing"));

    private static readonly Asset<Mesh> _block = new(() =>
    {
        var block = new MeshBuilder().Of(Palette.Text3);
        block.AddBox(default, new(0.4f, 1, 0.4f), bevel: 0.03f);
        return block.Build("Block");
    });

    private static readonly Asset<Material> _paint = new(() => new Material());

    public override string Name => "Desktop pause";

    public override SceneryModel Place => SphereTower.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, QuickSpheres.Mode.Presets, feet: default, direction: Vector3.UnitZ, AddPause);
        SphereTower.Add(scene);
        FlickingLevel.AddPlay(scene);
        // The level opens with the lock off and leaves it to the player to switch it on.
        scene.Add<FPSLocker>("Frame-rate lock", static locker => locker._lockAtStart = false);
    }

    private static void AddPause(SceneBuilder scene)
    {
        var (page, pause) = PausePage.AddFrame(scene);
        // Clears the flag when the page is disabled, so that the next pause does not begin with
        // InOptions still true.
        page.Get<UIElement>()!.IsDisabled.Bind(pause, static pause => pause.InOptions = false);
        var panels = page.Child("Panels").ComesIn(_motion);
        // ComesIn supplies the Animator that is fetched here, so it has to come first. The pause
        // and the panels share this one manager.
        var manager = pause._uiManager = panels.Object.Add<UIManager>(made => made._animator = panels.Get<Animator>()!);
        panels.Object.Add<UIMenuPanelMain>(main => main._uiManager = manager);

        var main = panels.Child("Main");
        manager._mainMenuPanel = main.Object.Add<UIMenuPanel>();
        // These handlers go on what AddEntries returns. They open General and what lies within it,
        // so the options start on the first tab, and they mark the pause as being in its options.
        PausePage.AddEntries(main, pause).Calls(manager, static manager => manager.OpenGraphicsSoundMenu()).Calls(manager, static manager => manager.GraphicsButton())
            .Calls(pause, static pause => pause.InOptions = true);

        var options = panels.Child("Options").TakesFocus();
        manager._optionsMenuPanel = options.Object.Add<UIMenuPanel>();
        // Stretched to the window and not to the page, so that no edge stays uncovered where the
        // two differ in size.
        options.Image(Palette.Page.WithAlpha(0.9f)).Named("Veil").Rect.FillsWindow = true;
        options.Top("Settings", manager, static manager => manager.ExitOrGoBack());
        // The press that leaves the options must not close the pause too.
        options.Get<CancelClick>()!.Button.Calls(pause, static pause => (pause.InOptions, pause.Wait) = (false, true));
        manager._gameModeTitleText = options.Label("", Styles.Body.In(Palette.Text2)).TopRight(40, 37);

        var tabs = options.Row(gap: 8).TopLeft(220, 28).FocusedFirst();
        manager._graphicsSoundsMenuPanelButton = Tab(tabs, "General", manager, static manager => manager.OpenGraphicsSoundMenu(), static manager => manager.GraphicsButton());
        manager._hudMenuPanelButton = Tab(tabs, "On the screen", manager, static manager => manager.OpenHUDMenu(), static manager => manager.HudButton());
        manager._controlsMenuPanelButton = Tab(tabs, "Keys", manager, static manager => manager.OpenControlsMenu(), static manager => manager.ControlsButton());

        // Made before the panels because General and Crosshair share this one link. The light that
        // General also receives is added to the scene, not under the page.
        var link = scene.Add<SettingsPanelsLink>("Settings panels");
        manager._graphicsSoundsMenuPanel = DesktopPanels.AddGraphicsAndSound(options.Child("General"), manager, link, AddLight(scene));
        manager._hudMenuPanel = DesktopPanels.AddHud(options.Child("On the screen"), manager);
        manager._controlsMenuPanel = DesktopPanels.AddControls(options.Child("Keys"), manager);
        // The row of tabs has no entry for this panel; the manager still needs the reference to
        // reach it.
        manager._crosshairMenuPanel = DesktopPanels.AddCrosshair(options.Child("Crosshair"), manager, link);
    }

    /// <param name="open">Switches the panel on.</param>
    /// <param name="scale">Opens what lies within it.</param>
    private static UIMenuPanelButton Tab(Row tabs, string name, UIManager manager, Action<UIManager> open, Action<UIManager> scale)
    {
        // One click runs both actions, the same pair that the entry of the main panel uses for
        // General.
        var button = tabs.Button(name, size: ButtonSize.Compact).Calls(manager, open).Calls(manager, scale);
        button.Colors = StateColors.Default;
        // At rest a tab shows Text on Panel, when active Ink on white. These colours belong to the
        // tab component, apart from the button's own state colours.
        return button.Object.Add<UIMenuPanelButton>(tab =>
            (tab._defaultTextColor, tab._activeTextColor, tab._defaultImageColor, tab._activeImageColor) = (Palette.Text, Palette.Ink, Palette.Panel, Color.White));
    }

    /// <summary>A light, and a block on the tower's rim to see it on.</summary>
    private static SpotToDirectionalLightSettingSwap AddLight(SceneBuilder scene)
    {
        scene.Add<MeshRenderer>("Block", static block => (block.Mesh, block.Material, block.Transform.Position) = (_block, _paint, new(-1, 0.5f, 1.9f)));
        // One Light carries two sets of settings to swap between. As a spot it hangs 2.5 above the
        // block's position and 1.3 short of it in z, which is about 62 degrees down and 2.8 away:
        // close to the pitch of 60 and well within the range of 8.
        return scene.Add<SpotToDirectionalLightSettingSwap>("Light", swap => swap._lights =
        [
            new(swap.Object.Add<Light>(),
                new SpotLightSettings(Range: 8, Angle: 40) { Position = new(-1, 3, 0.6f), Rotation = new(60, 0, 0), Color = Palette.Gold, Intensity = 5, IntensityMultiplier = 0.3f },
                new DirectionLightSettings { Rotation = new(48, 42, 0), Intensity = 1.5f, ShadowMode = LightShadows.Soft }),
        ]);
    }
}
