using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime;
using Vantor.Levels;
using Vantor.Look;
using Vantor.Menus;

namespace Vantor.Pages;

/// <summary>The player's settings: a page of the menu, and the same one beside the pause of a level.</summary>
static class SettingsPage
{
    /// <param name="timeScale">How fast time passes behind it: 1 in the menu, 0 over a level, which waits.</param>
    public static void Add(Canvas canvas, float timeScale)
    {
        var page = canvas.Page("Settings");
        page.Register(UIElementID.MobileMenuSettings, timeScale);
        page.Top("Settings");
        var tabs = page.Tabs("Aim", "Crosshair", "General", "Gamepad").TopLeft(205, 24);
        var settings = page.Object.Add<MobileMenuGameSettingsController>(made => (made._runTimeData, made._tabButtons) = (Records.RunTime, tabs));

        AddAim(Tab("Aim"));
        settings._crosshairEditor = CrosshairTab.Add(Tab("Crosshair"));
        AddGeneral(Tab("General"));
        AddGamepad(Tab("Gamepad"));

        settings._versionField = page.Label("", Styles.Caption).BottomLeft(696, 56);
        page.Button("Reset", Icons.Restart).BottomRight(40, 40).Clicked.Bind(settings, static page => ErrorMessage.Show(
            false, "Reset these settings?", "All settings of this tab go back to what a new player starts with.", null,
            new ButtonData("Keep them"), new ButtonData("Reset", page.ResetCurrentTab, IsImportant: true)));

        LayoutRect Tab(string name)
        {
            var tab = page.Child(name);
            settings._tabContent.Add(tab.Object);
            return tab;
        }
    }

    static void AddAim(Piece tab)
    {
        var list = tab.SettingList(40, 616);
        list.Slider<MobileMenuActionSensitivity>("Look speed", 0.1f, 5, step: 0.05f);
        list.Slider<MobileMenuActionAdsSensitivity>("Look speed down the sights", 0.05f, 2, step: 0.05f);
        list.Slider<MobileMenuActionFieldOfView>("Field of view", 40, 90, step: 1, NumberForm.Whole).ElseSays("Can be changed in the menu");
        list.Switch<MobileMenuActionAdsInput>("Press once to aim down the sights");
        list.Switch<MobileMenuActionAdsQuickFire>("Fire by aiming");
        list.Switch<MobileMenuActionRecoil>("Recoil");
    }

    static void AddGeneral(Piece tab)
    {
        var sound = tab.SettingList(40, 616);
        sound.Slider<MobileMenuActionVolume>("Volume", 0, 1, step: 0.05f, NumberForm.Percent);
        Channel(sound, "Weapons", AudioMixerType.Weapon);
        Channel(sound, "Hits", AudioMixerType.Hits);
        Channel(sound, "Kills", AudioMixerType.Kills);
        Channel(sound, "Targets", AudioMixerType.Target);
        Channel(sound, "Menus", AudioMixerType.Menu);

        var picture = tab.SettingList(696, 544);
        picture.Dropdown<SettingAssetEntry>("Graphics", "Low", "Medium", "High")._setting = PlayerSettings.Quality;
        picture.Dropdown<SettingAssetEntry>("Frame rate", "As high as possible", "As the display", "60 at most")._setting = PlayerSettings.FrameRate;
        picture.Switch<MobileMenuActionFpsDisplay>("Show the frame rate");
        picture.Dropdown<MobileMenuActionGunVisibility>("Weapon", "Shown", "Only its rounds", "Hidden");
        picture.Switch<MobileMenuActionMissMarker>("Marks where shots missed");
    }

    static void AddGamepad(Piece tab)
    {
        var list = tab.SettingList(40, 616);
        list.Switch<MobileMenuActionGyroInput>("Turn the view by turning the gamepad");
        list.Dropdown<MobileMenuActionGyroUse>("Turning works", "Always", "Not down the sights", "Only down the sights");
        list.Slider<MobileMenuActionGyroSensitivity>("Turning speed", 0.1f, 5, step: 0.05f);
        list.Slider<MobileMenuActionGyroAdsSensitivity>("Turning speed down the sights", 0.05f, 1, step: 0.05f, NumberForm.Percent);
    }

    static void Channel(Column list, string name, AudioMixerType channel) =>
        list.Slider<ChannelVolumeEntry>(name, 0, 1, step: 0.05f, NumberForm.Percent)._channel = channel;
}
