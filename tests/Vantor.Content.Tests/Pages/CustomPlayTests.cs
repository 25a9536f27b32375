using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Services;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;
using static Vantor.Records.CustomPlayUtility;

namespace Vantor.Content.Tests;

public sealed class CustomPlayTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    private static CustomPlayMenu Editor => (CustomPlayMenu)ICustomPlayEditor.Current!;
    private static IEnumerable<ParameterSetting> Rows => Editor.Tabs.SelectMany(static tab => tab.Rows);
    private static RequestParameters Spheres => QuickSpheres.Mode.Presets[^1].Parameters;
    private string RecordPath => Path.Combine(_folder, "persistentData", "CustomPlayRecord.qorv");

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void What_is_set_by_mouse_is_played_and_counts_for_Custom_alone()
    {
        using var visit = OpenSpheres();
        visit.Click("Level");
        Type(visit, "Number of targets", "6");
        visit.Press(Row<MobileToggleParameter>("Limited ammunition").EnableButton!);
        visit.Click("Done");
        visit.Click("Play");
        visit.Until(static () => Scenes.Find<GameController>() is not null);
        Assert.Equal(("qp-flick-spheres-4", 6, true), (SingletonParameters.Level.game_mode, SingletonParameters.Level.numberOfDraws, SingletonParameters.Level.withAmmo));

        visit.Autoplay(Hand.Strong);
        visit.Until(static () => MenuVisit.Shown == UIElementID.MobileMenuEndGame);
        visit.Seconds(1);
        var bests = Levels.SharedRecords.RunTime.Value.GetRunTimeLevelData(Utils.TrainingSkills.Flicking, 0).ScoreData;
        Assert.Equal([3], bests.Index().Where(static best => best.Item?.user.score > 0).Select(static best => best.Index));
        Assert.Equal(60, QuickSpheres.Mode.Presets[1].Parameters.levelInfo.numberOfDraws);

        visit.Click("Play again");
        visit.Until(static () => Scenes.Find<GameController>() is not null);
        Assert.Equal(6, SingletonParameters.Level.numberOfDraws);
    }

    [Fact]
    public void A_gamepad_reaches_every_row_in_sight_and_moves_a_slider_by_one_step_for_a_tap()
    {
        using var visit = OpenSpheres();
        visit.Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
        visit.Frames();
        var view = Editor.GetInChildren<ScrollView>()!.Rect.ScreenRect;
        foreach (var tab in Editor.Tabs)
        {
            Assert.Same(tab.ToggleButton.Object, Focus.Selected);
            visit.Press(GamepadButton.South);
            foreach (var row in tab.Rows.Where(static row => row is not MobileSubTitleParameter))
            {
                visit.Press(GamepadButton.DpadDown);
                Assert.Same(row, Focus.Selected!.GetInParents<ParameterSetting>());
                var place = row.Title.Rect.ScreenRect;
                Assert.True(place.Y >= view.Y && place.Top <= view.Top, $"{row.Title.Text} is out of sight.");
                visit.Press(GamepadButton.South);
                if (row is not MobileSliderParameter) continue;
                visit.Press(GamepadButton.DpadLeft);
                visit.Press(GamepadButton.East);
            }
            visit.Press(GamepadButton.DpadDown);
        }
        Assert.Equal((59, 4.5f, "FullAuto", 11), (Spheres.levelInfo.numberOfDraws, Spheres.levelInfo.sphereSizeInput, Spheres.weapons[0].triggerMode, Spheres.weapons[0].currentAmmo));

        visit.Press(GamepadButton.DpadRight);
        visit.Press(GamepadButton.South);
        Assert.Equal(UIElementID.MobileMenuModes, MenuVisit.Shown);
    }

    [Fact]
    public void Every_row_of_every_mode_is_found_again_after_a_restart_until_it_is_reset()
    {
        var modes = TrainingModes.Definitions.Where(static mode => mode.CustomRows.Length > 0).ToList();
        Dictionary<string, string> edited = [];
        using (Visit())
        {
            foreach (var mode in modes)
            {
                Open(mode);
                foreach (var row in Rows)
                {
                    var before = mode.Presets[^1].GetJSON();
                    if (row is MobileSliderParameter number) number.Slider.Value = number.Value == number.Slider.Min ? number.Slider.Max : number.Slider.Min;
                    (row as MobileToggleParameter)?.PressOther();
                    Assert.True(row is MobileSubTitleParameter || mode.Presets[^1].GetJSON() != before, $"{mode.Code}: {row.Variable_name} goes nowhere.");
                }
                Editor.SaveCurrentData();
                edited[mode.Code] = State(mode);
            }
        }

        using var later = Visit();
        Assert.All(modes, mode =>
        {
            var untouched = mode.Presets[^1].GetJSON();
            Open(mode);
            Assert.Equal(edited[mode.Code], State(mode));
            Editor.ResetData();
            Assert.Equal(untouched, mode.Presets[^1].GetJSON());
        });
        Assert.Equal(modes.Select(static mode => mode.Code + "-4"), CustomPlayFile.Load()!.index);

        static string State(ModeDefinition mode) => mode.Presets[^1].GetJSON() +
            string.Join(' ', Rows.Select(static row => $"{(row as MobileSliderParameter)?.InputField.Text}{(row as MobileToggleParameter)?.IsToggled}"));
    }

    [Fact]
    public void Closing_the_window_in_the_editor_saves_and_a_level_opened_by_its_code_finds_that()
    {
        using (var visit = OpenSpheres())
        {
            visit.Click("Level");
            Type(visit, "Pause", "1250");
        }

        using var later = Visit();
        later.Load("qp-flick-spheres-4");
        Assert.Equal(1250, SingletonParameters.Level.timeBetweenSpawns);
    }

    [Theory]
    [InlineData("3.3", 3.5f)]
    [InlineData("3,25", 3)] // halves go to the even number of steps
    [InlineData("99", 12)]
    [InlineData("-", 5)]
    public void A_typed_number_lands_on_a_step_within_the_limits(string typed, float stored)
    {
        using var visit = OpenSpheres();
        visit.Click("Level");
        Type(visit, "Size", typed);
        Assert.Equal((stored, $"{stored:F2}"), (Spheres.levelInfo.sphereSizeInput, Row<MobileSliderParameter>("Size").InputField.Text));
    }

    [Theory]
    [InlineData("{\"index\":[")]
    [InlineData("""{"index":["qp-flick-spheres-4"],"content":[]}""")]
    [InlineData("""{"index":["qp-flick-spheres-4"],"content":["no Base64"]}""")]
    [InlineData("""{"index":["qp-flick-spheres-4"],"content":["AAAAAAAAAAAAAAAAAAAAAA=="]}""")]
    public void An_unreadable_record_is_kept_aside_and_the_editor_begins_from_Medium(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(RecordPath)!);
        File.WriteAllText(RecordPath, text);
        using var visit = Visit();

        Open(QuickSpheres.Mode);
        Editor.SaveCurrentData();

        Assert.Equal(60, Row<MobileSliderParameter>("Number of targets").Value);
        Assert.Contains(Directory.GetFiles(Path.GetDirectoryName(RecordPath)!), file => file != RecordPath && File.ReadAllText(file) == text);
        Assert.True(CustomPlayFile.Load()!.Restore(QuickSpheres.Mode.Presets[^1]));
    }

    [Fact]
    public void A_stored_preset_can_neither_pass_for_a_fixed_difficulty_nor_leave_the_sliders_limits()
    {
        using var visit = Visit();
        var forged = new RequestParametersPreset { Name = "qp-flick-spheres-4", Parameters = Spheres.DeepCopy() };
        (forged.Parameters.levelInfo.game_mode, forged.Parameters.levelInfo.numberOfDraws) = ("qp-flick-spheres-3", 9000);
        var file = new CustomPlayFile();
        file.Store(forged);
        file.Save();

        Open(QuickSpheres.Mode);
        var level = Editor.LoadSelectedData(QuickSpheres.Mode.Presets[^1]).Parameters.levelInfo;

        Assert.Equal(("qp-flick-spheres-4", 150), (level.game_mode, level.numberOfDraws));
        Assert.StartsWith("{", CryptographyUtility.DecryptStringAES(file.content[0], APIConstants.KEY, APIConstants.IV));
    }

    [Fact]
    public void Rows_reach_the_record_that_their_group_names_and_those_without_one_change_nothing()
    {
        using var visit = Visit();
        var mode = new TrainingModeData
        {
            AllowCustomPlay = true,
            CustomPlayJSON = "{}",
            ParametersPreset = [new(), new(), new(), new() { Name = "own" }],
            CustomPlayParameters = new()
            {
                Categories =
                [
                    new() { title_code = "weapon_2", Parameters = [new() { var_name = "rateOfFire" }] },
                    new() { Parameters = [new() { var_name = "timeAlive" }] },
                    new() { title_code = "Attachment_1", Parameters = [new() { label = "Free", var_name = "scopeFOV", increment_value = 0 }] },
                    new()
                    {
                        title_code = " Level ",
                        Parameters =
                        [
                            new() { label = "Share", var_name = "rotationChance", var_type = "Procentile", default_value = "50", max_value = "200" },
                            new() { var_name = "nameSub", var_type = "string", default_value = "True" },
                            new() { var_name = "targetHP", var_array_type = "targets", var_array_index = 1 },
                            new() { var_name = "jumpEnabled", var_type = "bool", default_value = "TRUE", var_array_type = "Targets" },
                            new() { var_name = "maxAngle", default_value = "1.5", var_array_type = "angleRanges" },
                        ],
                    },
                ],
            },
        };
        var expected = AsCustom(new());
        (expected.weapons[0].attachment.scopeFOV, expected.levelInfo.targets[0].jumpEnabled, expected.levelInfo.angleRanges[0].maxAngle) = (1.37f, true, 1.5f);

        Editor.InitCustomPlayMenu(mode);
        Row<MobileSliderParameter>("Free").Value = 1.37f;
        Row<MobileSliderParameter>("Share").Value = 150;

        Assert.Equal(Json.Write(expected), Json.Write(mode.ParametersPreset[^1].Parameters));
        Assert.Equal("75 %", Row<MobileSliderParameter>("Share").InputField.Text);
    }

    [Fact]
    public void The_older_menu_opens_the_editor_and_plays_what_it_says()
    {
        using var visit = new MenuVisit(_folder, galleryMenu: "Older menu");
        foreach (var text in (string[])["I agree", "Accept", "Train", "Flicking", "Custom", "Level"]) visit.Click(text);
        Type(visit, "Targets at once", "4");
        visit.Click("Done");
        visit.Click("Play");
        visit.Until(static () => Scenes.Find<GameController>() is not null);
        Assert.Equal(4, SingletonParameters.Level.amountOfTargetsInOneDraw);
    }

    [Fact]
    public void A_sensitive_text_is_cut_to_its_length_and_shows_only_when_asked()
    {
        using var run = new TestRun();
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var field = canvas.TextField("old");
        var input = field.Object.Add<TextInput>(made =>
            (made._inputField, made._showButton, made._isTextSensative, made.MaxStringLength) = (field, canvas.IconButton("Show", Icons.Show), true, 4));
        field.Changed.Add(_ => input.UpdateString());
        run.Frames(2);
        Assert.Equal("", field.Text);

        field.Text = "secret";
        Assert.Equal(("secr", "••••"), (input.InputString, field.Label!.Text));
        input.ToggleContentType();
        Assert.Equal("secr", field.Label.Text);
    }

    private static T Row<T>(string label) where T : ParameterSetting => Rows.OfType<T>().Single(row => row.Object.Name == label);

    private static void Open(ModeDefinition mode) => Editor.InitCustomPlayMenu(TrainingModes.All.Value.FindMode(mode.Codes.First())!);

    private static void Type(MenuVisit visit, string label, string text)
    {
        visit.Press(Row<MobileSliderParameter>(label).InputField);
        foreach (var character in text.EnumerateRunes()) visit.Input.Type(character);
        visit.Frame();
        visit.Press(Key.Return);
    }

    private MenuVisit Visit()
    {
        var visit = new MenuVisit(_folder, economy: GameRun.EverythingOwned);
        visit.Until(static () => MenuVisit.Shown == UIElementID.MobileMenuHome);
        visit.Frames();
        return visit;
    }

    private MenuVisit OpenSpheres()
    {
        var visit = Visit();
        foreach (var text in (string[])["Train", "Flicking", "Custom", "Edit"]) visit.Click(text);
        Assert.Equal(UIElementID.MobileMenuCustomPlay, MenuVisit.Shown);
        return visit;
    }
}
