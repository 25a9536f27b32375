/*
 * Checks that Economy.Parse lays an edited file over the defaults, that TitleData prices each mode
 * from the result, and that a faulty file is refused with a message naming the fault.
 */
namespace Vantor.Services.Tests;

public sealed class EconomyTests
{
    [Fact]
    public void An_edited_file_changes_what_it_names_and_prices_every_mode()
    {
        var file = new Economy().ToJson().Replace("\"Medium\": 50", "\"Medium\": 30", StringComparison.Ordinal);
        var title = new TitleData(Economy.Parse(file), ["sa-brand-new", "flick-spheres", "zombie-tower"]);
        // The unknown mode gets the usual prices with the edited 30, while the other two keep
        // their exceptions.
        Assert.Equal([[25, 30, 50, 100], [0, 0, 0, 100], [0, 0, 0, 0]], title.Modes.Select(mode => mode.Versions.ConvertAll(version => version.Cost)));
        // Only the first hyphen parts the skill from the mode.
        Assert.Equal(("sa", "brand-new"), (title.Modes[0].Skill, title.Modes[0].Mode));
        // Case and comments in the file do no harm, and what it leaves out keeps its default. The
        // pattern matches any value and only gives it a name.
        Assert.Equal((7, 500), Economy.Parse("""{ "dailyGold": 7, /* for now */ }""") is var economy ? (economy.DailyGold, economy.StartingGold) : default);
    }

    /// <summary>
    /// The second text must appear in the message, so that whoever edits the file learns where to
    /// look.
    /// </summary>
    [Theory]
    [InlineData("", "can't be read")]
    [InlineData("""{"DailyGolt":5}""", "DailyGolt")]
    [InlineData("""{"UsualPrices":{"Hard":-1}}""", "UsualPrices")]
    [InlineData("""{"Exceptions":{"zombie":null}}""", "zombie")]
    [InlineData("""{"Exceptions":{"zombie":{"Free":["Insane"]}}}""", "Free")]
    [InlineData("""{"UpgradeCosts":[1,2]}""", "UpgradeCosts")]
    [InlineData("""{"TimedGold":{"GoldValues":[1],"WaitTimes":["2"]}}""", "WaitTimes")]
    [InlineData("""{"Rewards":[null]}""", "standardEndGame")]
    [InlineData("""{"InterstitialFrequency":0}""", "InterstitialFrequency")]
    public void A_wrong_file_is_refused_with_its_fault(string file, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => Economy.Parse(file)).Message, StringComparison.Ordinal);
}
