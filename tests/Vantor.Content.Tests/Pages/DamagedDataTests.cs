/*
 * Writes broken, cut-off or out-of-range save files into a folder of the test's own, starts the
 * menu on that folder, and checks what the player gets. Store must run before a MenuVisit is made
 * where the damage is to be met at start-up. Damage inside readable JSON costs just the field
 * concerned, while a file that can't be parsed is moved to a new name and reported in a popup. The
 * tests read results from the static settings and records, so they do so while a visit is open.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Player;
using Vantor.Records;

namespace Vantor.Content.Tests;

public sealed class DamagedDataTests : IDisposable
{
    private const string RecordFile = "persistentData/runTimeData.qorv";
    private const string Notice = "Saved data is damaged";

    private readonly OwnFolder _folder = new();

    private static MobileGameRunTimeScriptableObject Record => MobileScriptableObjectHolder.Instance!.MobileGameRunTimeData;

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_bad_field_alone_is_as_a_new_player_has_it()
    {
        // This is valid JSON with wrong types: text for a flag, a list for a number, a bare 7
        // where a score entry belongs. RawSensitivity 2.5 and the score 4200 must survive beside
        // them.
        Store(RecordFile, """
            {"RunTimeSettingsData":{"UseGyro":"text","GyroAdsSensitivity":[],"RawSensitivity":2.5},
            "_flickingLevels":[{"ScoreData":[7,{"user":{"accuracy":"high","score":4200}}]}]}
            """);
        using var menu = new MenuVisit(_folder);
        var settings = Record.RunTimeSettingsData;
        Assert.Equal((false, 0.75f, 2.5f), (settings.UseGyro, settings.GyroAdsSensitivity, settings.RawSensitivity));
        // The good entry is still at index 1, so the bad one before it was not dropped from the
        // list, which would have moved the scores after it.
        Assert.Equal(4200, Record.FlickingLevels[0].ScoreData[1]!.user.score);
        Assert.False(menu.Shows(Notice));
    }

    [Theory]
    [InlineData(RecordFile)]
    [InlineData("preferences.json")]
    public void A_file_that_breaks_off_is_set_aside_beside_earlier_ones_and_the_player_is_told_once(string name)
    {
        // The text ends inside a property name, so the whole file is unparsable and even the
        // complete counter of 7 is given up for 0.
        const string text = """{"PlayFinishedCounter":7,"RunTimeSett""";
        Store(name, text);
        // This takes the first free name, so the damaged file has to go to ".unreadable2" and must
        // not overwrite the earlier one.
        Store(name + ".unreadable", "earlier");
        using (var menu = new MenuVisit(_folder))
        {
            Assert.Equal(0, Record.PlayFinishedCounter);
            Assert.True(menu.Shows(Notice));
            Assert.EndsWith(name + ".unreadable2", Scenes.Find<MessageErrorPopUpView>()!._message.Text);
            menu.Click("Okay");
            Assert.False(menu.Shows(Notice));
        }
        Assert.Equal(("earlier", text), (Read(name + ".unreadable"), Read(name + ".unreadable2")));
        // A second start finds no damaged file under the usual name, so it has nothing to tell.
        using (var menu = new MenuVisit(_folder)) Assert.False(menu.Shows(Notice));
    }

    [Fact]
    public void A_file_set_aside_while_a_message_shows_waits_its_turn()
    {
        using var menu = new MenuVisit(_folder);
        Game.Runtime.ErrorMessage.Show(false, "Sure?", "It can't be undone.");
        // The note arrives while another question is open. It must neither replace that question
        // nor be lost, so it appears once Escape has closed the first.
        DataFolder.NoteSetAside("other.unreadable", "it can't be opened");
        menu.Frames();
        Assert.True(menu.Shows("Sure?"));
        menu.Press(Key.Escape);
        Assert.True(menu.Shows(Notice));
    }

    [Fact]
    public void Settings_out_of_range_take_their_defaults_and_the_others_hold()
    {
        // Volume 50 falls back to 0.75, and 1e39 is beyond the largest float (about 3.4e38), so
        // the opacity becomes 1. Full screen, with a valid 1, is kept.
        Store("preferences.json", """
            {"pref_quality_level":3,"pref_fps_lock_type":2,"pref_fps_lock_value":1,"pref_fullscreen":1,
            "pref_hitMissVisibilty_dropdown":4,"pref_Volume_Menu":50.0,"pref_crosshair_opacity":1e39}
            """);
        using (var menu = new MenuVisit(_folder))
        {
            Assert.Equal(SettingsUtils.QualityLevel.MEDIUM, Quality.Levels[Screen.QualityLevel].Name);
            Assert.Equal((144, true), (menu.Run.FrameRate.Limit, Screen.IsFullScreen));
            Assert.Equal((true, 0.75f, 1f), (SettingsUtils.ShowHit, SettingsUtils.MenuVolume, SettingsUtils.CrosshairOpacity));
        }
        // Read after the visit has ended, so that whatever it wrote on closing is covered too.
        Assert.Equal(1, JsonNode.Parse(Read("preferences.json"))["pref_fullscreen"].AsInt);
    }

    [Theory]
    [InlineData("99999", Key.Mouse0)]
    [InlineData("\"text\"", Key.Mouse0)]
    [InlineData("0", Key.None)] // the player gave its key to another action
    public void A_key_that_there_is_not_takes_its_default_and_the_others_hold(string code, Key fire)
    {
        // Two dollar signs make single braces literal and double ones a placeholder. The bindings
        // are JSON held as a string inside the preferences' JSON, so they are built here and
        // escaped by Write below.
        var keys = $$"""{"Keys":[{"Action":{{(int)KeyAction.primaryfire}},"Code":{{code}}},{"Action":{{(int)KeyAction.jump}},"Code":{{(int)Key.J}}}]}""";
        var preferences = JsonNode.NewObject();
        preferences["_keybindings"] = keys;
        Store("preferences.json", preferences.Write());
        using var menu = new MenuVisit(_folder);
        Assert.Equal((fire, Key.J), (KeyBindingManager.GetKeyCode(KeyAction.primaryfire), KeyBindingManager.GetKeyCode(KeyAction.jump)));
    }

    private string Read(string name) => File.ReadAllText(Path.Combine(_folder, name));

    private void Store(string name, string text)
    {
        var path = Path.Combine(_folder, name);
        // The record lies in a subfolder that doesn't exist before the first visit, and
        // WriteAllText creates no folders.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
