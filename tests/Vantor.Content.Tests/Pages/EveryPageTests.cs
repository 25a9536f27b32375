/*
 * Loads the menu and then one level for each training mode, opens each page found there, and lets
 * a PageWalker go through it once per device. The walker gathers faults in a list, which is
 * asserted at the end, so one run reports them together. The set of walked identifiers is shared
 * between scenes, so a page that occurs in many levels is walked in the first of them. The second
 * test does the same for pages that the menu stack doesn't hold, which it has to open by hand.
 * Layout is tested by pairing two languages with a narrow and a wide screen.
 */
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Game.Runtime;
using Vantor.Menus;
using Vantor.Parameters;
using Vantor.UI;
using static Vantor.Frontend.MobileMenuController;

namespace Vantor.Content.Tests;

/// <summary>Finds every page and popup of the menu and of the modes' levels, and goes through each with every device.</summary>
public sealed class EveryPageTests
{
    /// <summary>
    /// The sizes are a 4:3 screen (960 by 720) and a much wider one (1680 by 720, about 2.33:1),
    /// each with English and Arabic, since text length, direction and room all affect whether a
    /// text fits.
    /// </summary>
    [Theory]
    [InlineData("en", 960, 720)]
    [InlineData("en", 1680, 720)]
    [InlineData("ar", 960, 720)]
    [InlineData("ar", 1680, 720)]
    public void Mouse_keys_and_gamepad_each_reach_everything_and_get_out_and_no_text_leaves_its_box(string language, int width, int height)
    {
        using var folder = new OwnFolder();
        using var visit = new MenuVisit(folder, economy: GameRun.EverythingOwned);
        Screen.Resize(width, height);
        Locales.Selected = Locales.All.Single(locale => locale.Code == language);
        // The long name is there to strain the boxes that show the gamepad's name.
        visit.Input.ConnectGamepad(1, "A long name for a Pad", hasGyroscope: true);
        visit.SignIn();
        var walker = new PageWalker(visit);
        var walked = new HashSet<UIElementID>();

        WalkScene(Scenes.Active.Name);
        ReadModes();
        // A level's settings are another page under the same identifier.
        walked.Remove(UIElementID.MobileMenuSettings);
        foreach (var mode in TrainingModes.Definitions) WalkScene(mode.Codes.First());

        Assert.True(walker.Faults.Count == 0, string.Join('\n', walker.Faults));
        // Guards against a search that finds too little: without it, a run that walked no page
        // would have no faults and pass.
        Assert.Superset(new HashSet<UIElementID> { UIElementID.MobileMenuHome, UIElementID.MobileMenuControllerEditor, UIElementID.PauseMenu, UIElementID.FpsLowWarning }, walked);

        void WalkScene(string name)
        {
            var scene = Load(name);
            // Where with Add both filters and records: Add returns false for an identifier already
            // walked. ToList completes the search before the first page opens, because the loop
            // below changes and reloads the scene that the query reads.
            foreach (var id in FindPages().Where(walked.Add).ToList())
                foreach (var device in PageWalker.Devices)
                {
                    // The way out of the page before may have led to another scene.
                    if (Scenes.Active != scene) scene = Load(name);
                    // Opened anew for each device, because the walk before it ends by leaving the
                    // page.
                    Open(id);
                    visit.Seconds(0.6); // some pages take no click at first
                    // A page may open a popup, which has its own turn.
                    if (MenuVisit.Shown != id) MenuController.Instance!.DisableAllPopupElements();
                    visit.Frame();
                    // A page that fails to open is recorded and the loop goes on, so it doesn't
                    // hide faults of later pages. The start-up loading page is excepted.
                    if (MenuVisit.Shown == id) walker.Walk(device);
                    else if (id != UIElementID.MobileStartUpLoading) walker.Faults.Add($"{id} does not open: {MenuVisit.Shown} shows.");
                    visit.Frames();
                }
        }

        Scene Load(string name)
        {
            // Loading is followed by frames so that the scene's objects have started before they
            // are searched or opened.
            visit.Load(name);
            visit.Frames();
            // Only a battle brings this one into a level.
            if (!MobileMainMenuController.Instance.IsAlive())
                Template.Make("Battle", static battle => BattleHud.AddSurrenderPopup(battle.Add<Canvas>(static canvas => canvas.Order = 20))).Copy();
            return Scenes.Active;
        }

        // The modes page has other texts for each mode.
        void ReadModes()
        {
            Load(Catalogue.Korvex.Levels[0].Name);
            // Modes are grouped by skill because ButtonSwitchMode takes a position within the
            // chosen skill, not in the whole list. The inner loop's index therefore starts at 0
            // for each group.
            foreach (var skill in TrainingModes.Definitions.GroupBy(static mode => mode.Skill))
            {
                Open(UIElementID.MobileMenuTraining);
                Scenes.Find<MobileMenuTrainingController>()!.ButtonSelectMode((int)skill.Key);
                for (var mode = 0; mode < skill.Count(); mode++)
                {
                    Scenes.Find<MobileMenuGameModeController>()!.ButtonSwitchMode(mode);
                    // The texts change with the mode, and they are read after two frames so that
                    // the new ones are in place.
                    visit.Frames(2);
                    walker.ReadTexts();
                    // Just the modes with custom rows have an editor to read.
                    if (skill.ElementAt(mode).CustomRows.Length > 0) ReadEditor();
                }
            }
        }

        void ReadEditor()
        {
            // Enters the editor from the modes page and goes back at the end, since the caller's
            // next step looks for that page again.
            Scenes.Find<MobileMenuGameModeController>()!.ButtonCustomPlay();
            // Clicks through the tabs before the texts are read, so that sections which start out
            // closed get opened.
            foreach (var section in Scenes.Find<CustomPlayMenu>()!.Tabs) section.ToggleButton.Click();
            visit.Frames(2);
            walker.ReadTexts();
            MobileMainMenuController.Instance!.ButtonBack();
        }
    }

    [Theory]
    [InlineData("en", 1680, 720)]
    [InlineData("ar", 960, 720)]
    public void So_they_do_on_the_pages_outside_the_menu_stack(string language, int width, int height)
    {
        using var folder = new OwnFolder();
        using var visit = new MenuVisit(folder, galleryMenu: "Older menu", setup: MobileMenuController.Save);
        Screen.Resize(width, height);
        Locales.Selected = Locales.All.Single(locale => locale.Code == language);
        visit.Input.ConnectGamepad(1, "Pad", hasGyroscope: false);
        // The walker is given a function, not a manager, because the active event manager changes
        // with each page opened.
        var walker = new PageWalker(visit, static () => ControllerUIManager.Instance!.ActiveEventManager!);

        var older = Scenes.Find<MobileMenuController>()!;
        older.ButtonMode((int)Utils.TrainingSkills.Flicking);
        foreach (var page in new[] { MenuCanvas.Home, MenuCanvas.Training, MenuCanvas.Modes, MenuCanvas.Controller, MenuCanvas.Settings, MenuCanvas.EndPlay })
            Walk(() => older.SwitchCanvas(page));
        Walk(() => older._ratePanel.SetActive(true));
        Walk(() => older._updatePanel.SetActive(true));
        // Opening includes resetting the tick box, so each device meets the panel in the same
        // state and not as the device before left it.
        Walk(() =>
        {
            older._policyPanel.SetActive(true);
            older._policyPanel.GetInChildren<CheckBoxInput>()!.ResetToggle();
        });

        visit.Load(Catalogue.Korvex.Levels[0].Name);
        visit.Frames();
        var advice = Scenes.Find<AdvicePanel>()!;
        // The panel wants a callback for the player's answer, and nothing here depends on it.
        Walk(() => advice.Open(static _ => { }));
        // Opens the panel as many times as there are pieces of advice and reads the texts after
        // each. Walking it with the devices once, above, is enough for its controls.
        foreach (var _ in advice._advice)
        {
            advice.Open(static _ => { });
            visit.Frames(2);
            walker.ReadTexts();
        }
        Assert.True(walker.Faults.Count == 0, string.Join('\n', walker.Faults));

        // Takes the opening as an action because it has to be repeated for each device: a walk
        // ends with the page left.
        void Walk(Action open)
        {
            foreach (var device in PageWalker.Devices)
            {
                SharedRecords.RunTime.Value.PlayFinishedCounter = 0; // or a rating would be asked for
                open();
                visit.Frames();
                walker.Walk(device);
            }
        }
    }

    /// <summary>
    /// Inactive objects are included because closed pages are inactive. Outside the main menu, an
    /// element counts if the menu controller has that same object registered under its identifier,
    /// which keeps out pages that can't be opened by it.
    /// </summary>
    private static IEnumerable<UIElementID> FindPages() =>
        from page in Scenes.FindAll<ControllerUIEventManager>(includeInactive: true)
        let element = page.Get<UIElement>()
        where element.IsAlive() && (MenuController.Instance!.GetElement(element.ID) == element || MobileMainMenuController.Instance.IsAlive())
        select element.ID;

    /// <summary>
    /// Brings the menu to a known state first, with no popup and either the home page or no
    /// full-screen page, so that the result doesn't depend on what was open before.
    /// </summary>
    private static void Open(UIElementID id)
    {
        var stack = MenuController.Instance!;
        stack.DisableAllPopupElements();
        var menu = MobileMainMenuController.Instance;
        if (menu.IsAlive()) menu.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.Home);
        else stack.DisableAllFullscreenElements();

        SingletonParameters.Level.name = "Korvex"; // the results name the level, and none has been played
        // The custom play page shows the current editor's data, which has to be set up before the
        // page opens.
        if (id == UIElementID.MobileMenuCustomPlay) ICustomPlayEditor.Current!.InitCurrentCustomPlayData();
        // Pages that need arguments or an opener of their own come first, then popups, then
        // full-screen pages. In the main menu the canvas is found by searching for the one whose
        // element has this identifier. Shop is skipped before ElementOf is asked, and First throws
        // if no canvas matches, so a new page without one fails loudly.
        if (id == UIElementID.ErrorMessage) ErrorMessage.Show(false, "Saved data is damaged", "The game goes on without it.", null, new("Cancel"), new("Okay", IsImportant: true));
        else if (id == UIElementID.MobileUpdatePopUp) menu!.ShowUpdatePopUp(isRequired: false);
        else if (id == UIElementID.MobileMenuControllerEditor) Scenes.Find<MobileMenuControllerSettings>(includeInactive: true)!.ButtonEditControl(0);
        else if (stack.GetElement(id)!.Type == MenuController.ElementType.Popup) stack.PushPopupElement(id);
        else if (menu.IsAlive()) menu.SwitchCanvas(Enum.GetValues<MobileMainMenuController.MainMenuCanvas>()
            .First(canvas => canvas != MobileMainMenuController.MainMenuCanvas.Shop && MobileMainMenuController.ElementOf(canvas) == id));
        else stack.PushFullscreenElement(id);
    }
}
