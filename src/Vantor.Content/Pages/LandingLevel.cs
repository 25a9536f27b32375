/*
 * Assembles the main menu scene: the controllers first, then the pages, then the layers above
 * them. Build creates the menu controller with its shared records and hangs the start-up and
 * connection components on the same object. It then passes that controller to the pages that
 * navigate with it. Two pages give something back, the status label and the training cards'
 * canvas, which are stored in the controller. The sequence matters, since pages read components
 * that must already be on the menu's object.
 */
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Online;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Content.Pages;

/// <summary>The main menu.</summary>
internal sealed class LandingLevel : Level
{
    public override string Name => MobileScriptableObjectHolder.MainMenuScene;

    protected override void Build(SceneBuilder scene)
    {
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Sound mixer");
        var menu = scene.Add<MobileMainMenuController>("Main menu", menu =>
        {
            menu._mobileRunTimeData = SharedRecords.RunTime;
            menu._mobilePresetsData = TrainingModes.All;
            menu._expenseRecordData = SharedRecords.Prices;
            menu.UserRecordData = SharedRecords.Player;
        });
        // Added after the menu exists, because it takes the finished controller as a field.
        menu.Object.Add<MobileStartUpSetup>(setup => (setup._userRecordData, setup._mobileMainMenuController) = (SharedRecords.Player, menu)).BindReminders();
        var games = scene.Add<GooglePlayManager>("Games service", games =>
            (games._mobileRunTimeGameData, games._mobileGamePresets) = (SharedRecords.RunTime, TrainingModes.All));
        // Has to stand before HomePage.Add, which fetches this checker from the menu's object for
        // its battle entry. Both events call the same method without telling it which one fired,
        // so ShowConnection has to find out the state itself.
        menu.Object.Add<MobileNetworkConnectionChecker>(checker =>
        {
            checker._onConnectEvent.Bind(menu, static menu => menu.ShowConnection());
            checker._onDisconnectEvent.Bind(menu, static menu => menu.ShowConnection());
        });
        var pages = scene.Canvas("Pages");
        StartUpPage.Add(pages, menu);
        menu._statusField = HomePage.Add(pages, menu);
        menu._trainingCardsCanvas = TrainingPage.Add(pages);
        ModesPage.Add(pages, games);
        LeaderboardPage.Add(pages);
        CustomPlayPage.Add(pages, menu, static menu => menu.ButtonBack());
        ResultsPage.Add(pages, menu);
        BattlePage.Add(pages);
        BattleEndPage.Add(pages);
        LockerPage.Add(pages);
        LoadingPage.Add(pages);
        SettingsPage.Add(pages, menu);
        // The canvases from here on have rising orders, 20, 21, 22 and 25, which layer popups,
        // reminders, adverts and the frame rate. A new canvas needs an order that fits this
        // sequence.
        var popups = scene.Canvas("Popups", order: 20);
        PolicyPopup.Add(popups);
        popups.UpdatePopup();
        popups.RatePopup();
        AccountPopup.Add(popups);
        ModeRankingPopup.Add(popups);
        FreeGoldPopup.Add(popups);
        popups.RewardPopup();
        popups.FallbackPopup();
        popups.ContentNeedsInternetPopup();
        popups.NoConnectionPopup();
        popups.MessagePopup(timeScale: 1);
        popups.Object.Add<ServerNotice>();
        scene.Canvas("Reminders", order: 21).AddToast();
        scene.Canvas("Adverts", order: 22).AdviceScreen();
        AddFrameCounter(scene.Canvas("Frame rate", order: 25));
    }

    /// <summary>Registered as a popup that is never pushed: as part of a HUD it would hide behind every page.</summary>
    private static void AddFrameCounter(Canvas canvas)
    {
        var counter = canvas.Row(gap: 4).TopRight(8, 4).Named("Frame rate");
        var rate = counter.Label("–", Styles.CaptionStrong);
        counter.Label("fps", Styles.Caption);
        // The element is made first because the counter below keeps it as its own handle. Until a
        // rate is written, the label shows a dash.
        var element = counter.Object.Add<UIElement>(made => (made._registerID, made._elementType) = (UIElementID.FPSCounter, MenuController.ElementType.Popup));
        counter.Object.Add<FPSCounter>(made => (made._self, made._fpsText, made._trackMinMaxAvg) = (element, rate, false));
    }
}
