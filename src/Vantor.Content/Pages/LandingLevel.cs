using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;

namespace Vantor.Content.Pages;

/// <summary>The main menu.</summary>
internal sealed class LandingLevel : Level
{
    public override string Name => "S_Landing_Mobile_New";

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
        var pages = scene.Canvas("Pages");
        menu._statusField = HomePage.Add(pages, menu);
        menu._trainingCardsCanvas = TrainingPage.Add(pages);
        ModesPage.Add(pages);
        ResultsPage.Add(pages, menu);
        LoadingPage.Add(pages);
        SettingsPage.Add(pages, timeScale: 1);
        var popups = scene.Canvas("Popups", order: 20);
        popups.NoConnectionPopup(menu);
        popups.MessagePopup(timeScale: 1);
    }
}
