/*
 * Covers the menu's game modes: looking them up by short code, listing their scenes, pricing them,
 * and keeping the player's record in step with the presets. The tests share one small set of
 * presets, built by Mode, and Price makes the matching price entries. xUnit makes a new instance
 * for each test, so the stage and the presets start fresh each time. Records must be matched to
 * the presets with MatchLevels before their level lists are used.
 */
using Vantor.Foundation.Tests;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using static Vantor.Foundation.Utils;

namespace Vantor.Menus.Tests;

public sealed class ModePresetTests : IDisposable
{
    private readonly Stage _stage = new();

    /// <summary>
    /// The short code drops the prefix and the closing number, so "qp-flick-example-3" is found as
    /// "flick-example". Two modes share the scene S_Shared on purpose, for the test of duplicates.
    /// </summary>
    private readonly MobileGamePresetsScriptableObject _presets = new()
    {
        FlickingLevels = [Mode("qp-flick-example-3", "S_Shared"), Mode("qp-flick-plain-1", "S_Plain")],
        TrackingLevels = [Mode("qp-track-example-two-1", "S_Shared"), Mode("A-track-x-10", "S_Track")],
        FunLevels = [Mode("qp-zombies-1", "S_Zombies")],
    };

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(TrainingSkills.Flicking, 0, "flick-example")]
    [InlineData(TrainingSkills.Flicking, 1, "flick-plain")]
    [InlineData(TrainingSkills.Tracking, 1, "track-x")]
    public void A_mode_is_found_by_its_short_code(TrainingSkills skill, int index, string code)
    {
        Assert.Equal(code, _presets.GetGameCodeFromGameIndexPair(new(index, skill)));
        Assert.Equal(new GameModeIndexPair(index, skill), _presets.GetGameIndexPairFromGameMode(code));
    }

    /// <summary>
    /// An empty code, or a skill word with no name after it, falls back to survival at 0. A known
    /// skill with an unknown name keeps the skill and gives index -1. "track-example" finds
    /// "track-example-two", so part of a name is enough.
    /// </summary>
    [Theory]
    [InlineData("", TrainingSkills.Survival, 0)]
    [InlineData("flick", TrainingSkills.Survival, 0)]
    [InlineData("track-none", TrainingSkills.Tracking, -1)]
    [InlineData("track-example", TrainingSkills.Tracking, 0)]
    public void Other_codes_mean_survival_or_nothing(string code, TrainingSkills skill, int index) =>
        Assert.Equal(new GameModeIndexPair(index, skill), _presets.GetGameIndexPairFromGameMode(code));

    [Fact]
    public void Scenes_are_listed_once_by_the_order_of_fetching()
    {
        // The fun scene comes before the tracking one, and S_Shared keeps only its first place.
        Assert.Equal(["S_Shared", "S_Plain", "S_Zombies", "S_Track"], _presets.GetAllScenes(allowDuplicates: false));
        Assert.Equal(5, _presets.GetAllScenes(allowDuplicates: true).Count);
    }

    [Fact]
    public void Prices_belong_to_modes_whatever_their_order()
    {
        var prices = new MobileExpenseRecordScriptableObject(_presets)
        {
            ModePrices = [Price("track-x", 40), Price("Flicking-plain", 30), Price("flick-Example", 1), Price("flick-example", 20)],
        };
        // The result follows the order of the price list, not of the modes, so mode 1 comes first.
        Assert.Equal([(1, 30), (0, 20)], prices.GetAllGameModeExchangesFromSkill(TrainingSkills.Flicking)
            .Select(price => (price.GameMode.ModeIndex, price.Values[Difficulties.Easy])));
        // Flicking is listed at 20, the price of its mode 0; tracking, priced only at mode 1, does
        // not appear.
        Assert.Equal([(TrainingSkills.Flicking, 20)], prices.GetAllTrainingSkillsExchanges().Select(price => (price.Skill, price.Value)));
    }

    [Fact]
    public void New_modes_leave_what_is_known_of_the_others()
    {
        var record = new MobileGameRunTimeScriptableObject();
        record.MatchLevels(_presets);
        record.FlickingLevels[1].LastSelectedDifficulty = Difficulties.Hard;
        // The list is too short and holds an index with no mode behind it. Matching keeps the 1,
        // turns the 9 into 0 and fills up to six entries.
        record.RunTimeMenuSelectedData.LastSelectedModes = [1, 9];
        // The new mode goes at the end, so the index of the one set to Hard still means the same
        // mode.
        record.MatchLevels(new() { FlickingLevels = [.. _presets.FlickingLevels, Mode("qp-flick-new-1", "S_New")] });

        Assert.Equal([Difficulties.Easy, Difficulties.Hard, Difficulties.Easy], record.FlickingLevels.Select(mode => mode.LastSelectedDifficulty));
        Assert.Equal([1, 0, 0, 0, 0, 0], record.RunTimeMenuSelectedData.LastSelectedModes);
        Assert.Equal(TrainingSkills.Flicking, record.RunTimeMenuSelectedData.SelectedSkill);
    }

    /// <summary>
    /// The first row, a start-up outside a game, takes the field of view, crosshair and difficulty
    /// back to the presets. The second, in a game, leaves those three as the player had them. The
    /// sensitivity comes from HipfireSensitivity in both.
    /// </summary>
    [Theory]
    [InlineData(false, true, 70, true, Difficulties.Easy)]
    [InlineData(true, false, 90, false, Difficulties.Hard)]
    public void A_reset_takes_back_settings_but_no_progress(bool ingame, bool isStartUp, float fieldOfView, bool showsCrosshair, Difficulties difficulty)
    {
        var record = new MobileGameRunTimeScriptableObject();
        record.MatchLevels(_presets);
        (record.RunTimeSettingsData.VFOV, record.RunTimeSettingsData.ShowADSCrosshair) = (90, false);
        record.FlickingLevels[0].LastSelectedDifficulty = Difficulties.Hard;
        var presets = new MobileGamePresetsScriptableObject
        {
            InitalSettings = new() { GameInfo = new() { fov = 70, HipfireSensitivity = 1.5f }, InitShowADSCrosshair = true },
            FlickingLevels = _presets.FlickingLevels,
        };
        record.InitalizeFirstStartUp(presets, ingame, isStartUp);
        var settings = record.RunTimeSettingsData;
        Assert.Equal((fieldOfView, showsCrosshair, 1.5f, 1.5f), (settings.VFOV, settings.ShowADSCrosshair, settings.RawSensitivity, settings.Sensitivity));
        Assert.Equal(difficulty, record.FlickingLevels[0].LastSelectedDifficulty);
    }

    /// <summary>
    /// Code and scene are read from the level of a mode's preset request, so one preset with these
    /// two fields makes a usable mode.
    /// </summary>
    private static TrainingModeData Mode(string code, string scene) => new()
    {
        ParametersPreset = [new RequestParametersPreset { Parameters = new() { levelInfo = new() { game_mode = code, scene = scene } } }],
    };

    private static CurrencyExchange Price(string name, int easy) => new() { Name = name, Values = new() { [Difficulties.Easy] = easy } };
}
