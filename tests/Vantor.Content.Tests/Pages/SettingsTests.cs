using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Menus;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Content.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void What_is_chosen_holds_at_once_and_after_a_restart()
    {
        using (var menu = new MenuVisit(_folder))
        {
            menu.Click("Settings");
            menu.Write<MobileMenuActionSensitivity>("1.37");
            menu.Write<MobileMenuActionFieldOfView>("200");
            menu.Write<MobileMenuActionAdsSensitivity>("nothing");
            menu.Press(menu.Entry<MobileMenuActionRecoil>());
            menu.Click("General");
            menu.Write<MobileMenuActionVolume>("0");
            menu.Press(menu.Entry<MobileMenuActionFpsDisplay>());
            menu.Press(menu.Entry<IntSettingEntry>());
            menu.Click("High");

            Expect();
            Assert.Equal(0.0001f, AudioMixerManager.Instance!.MasterVolume, 0.2f);
        }
        using (var menu = new MenuVisit(_folder))
        {
            Expect();
            Scenes.Load("S_Flicking/easy");
            menu.Frames();
            Expect();
            Assert.True(Scenes.Find<FPSCounter>(includeInactive: true)!.Show);
        }

        static void Expect()
        {
            var settings = MobileScriptableObjectHolder.Settings;
            var (game, level) = (SingletonParameters.Game, SingletonParameters.Level);
            Assert.Equal((1.37f, 90, true), (game.HipfireSensitivity, game.fov, level.enableRecoil));
            Assert.Equal((1.37f, 1.37f / 3, 0.75f, 0.0001f), (settings.RawSensitivity, settings.Sensitivity, settings.AdsSensitivity, settings.Volume));
            Assert.Equal("High Mobile", Screen.Quality.Name);
        }
    }

    [Fact]
    public void A_reset_asks_first_and_leaves_the_other_tabs_alone()
    {
        using var menu = new MenuVisit(_folder);
        menu.Click("Settings");
        menu.Write<MobileMenuActionSensitivity>("2,5");
        menu.Click("General");
        menu.Write<MobileMenuActionVolume>("50");
        menu.Click("Reset");
        menu.Click("Keep them");
        Assert.Equal(0.5f, MobileScriptableObjectHolder.Settings.Volume);

        menu.Click("Reset");
        menu.Click("Reset");
        Assert.Equal((0.8f, 2.5f), (MobileScriptableObjectHolder.Settings.Volume, MobileScriptableObjectHolder.Settings.RawSensitivity));
    }

    [Fact]
    public void A_level_has_the_same_page_beside_its_pause()
    {
        using var play = new Play("S_Flicking/easy");
        play.Press(Key.Escape);
        play.Click("Settings");
        play.Seconds(0.3);
        Assert.NotNull(play.Run.Interface.FindByText("Can be changed in the menu"));
        play.Press(Key.DownArrow);
        play.Press(Key.Return);
        play.Press(Key.RightArrow);
        play.Press(Key.Escape);
        Assert.Equal(1.35f, SingletonParameters.Game.HipfireSensitivity);
        play.Press(Key.RightArrow);
        play.Press(Key.RightArrow);
        play.Press(Key.Return);
        Assert.False(Scenes.Find<PlayerController>()!.ToggleAds);

        play.Press(Key.Escape);
        play.Seconds(0.3);
        Assert.NotNull(play.Run.Interface.FindByText("Continue"));
        play.Press(Key.Escape);
        play.Seconds(0.3);
        Assert.True(Pointer.IsCaptured);
    }
}
