/*
 * Checks that texts are looked up by table and key, filled in from arguments, and follow the
 * selected language. Every run uses the same game with English first and German second. Changing
 * Locales.Selected makes listening strings report again, and with a data folder the choice carries
 * over to the next run.
 */
namespace Vantor.Engine.Tests;

public sealed class LocalizationTests
{
    /// <summary>
    /// In the English text, the triple braces are an escaped brace around placeholder 0. German
    /// lacks the key "only", which forces the step back to English.
    /// </summary>
    private static readonly GameDefinition _game = new()
    {
        Locales =
        [
            new("en", new StringTable("menu") { ["left"] = "{Minutes} of {Total.TotalHours:0.0} h, {{{0}}}", ["only"] = "English" }),
            new("de", new StringTable("menu") { ["left"] = "noch {Minutes} von {Total.TotalHours:0.0}" }),
        ],
    };

    private sealed class Clock
    {
        public int Minutes = 5;
        public TimeSpan Total => TimeSpan.FromHours(1.5);
        public override string ToString() => "clock";
    }

    private static TestRun NewRun(string? language = "en", string? folder = null) => new(new RunOptions { Game = _game, Language = language, DataFolder = folder });

    [Fact]
    public void Listeners_hear_the_text_at_once_and_after_every_change()
    {
        using var run = NewRun();
        var heard = new List<string>();
        var clock = new Clock();
        // The plain object has no Minutes, so named placeholders must be searched for in the later
        // arguments too, while {0} still means the first.
        var text = new LocalizedString("menu", "left") { Arguments = [new object(), clock] };
        text.Listen(heard.Add);
        clock.Minutes = 4;
        text.Refresh();
        Locales.Selected = Locales.All[1];
        // This is a new delegate, equal to the first because it has the same target and method;
        // the two changes after it must go unheard.
        text.Unlisten(heard.Add);
        text.Refresh();
        Locales.Selected = Locales.All[0];
        // The last entry has 1,5 with a comma, since numbers follow the selected language.
        Assert.Equal(["5 of 1.5 h, {System.Object}", "4 of 1.5 h, {System.Object}", "noch 4 von 1,5"], heard);
    }

    [Fact]
    public void What_a_language_lacks_shows_in_the_first_one_and_what_none_has_by_its_name()
    {
        // No locale is called de-AT, so the plain language de has to serve.
        using var run = NewRun("de-AT");
        Assert.Equal("de", Locales.Selected.Code);
        Assert.Equal("English", new LocalizedString("menu", "only").Text);
        Assert.Equal("missing", new LocalizedString("menu", "missing").Text);
        Assert.Equal("", new LocalizedString().Text);
        Assert.Single(run.Warnings);
    }

    [Fact]
    public void The_players_choice_outlives_the_run_and_beats_the_devices_language()
    {
        using var folder = new OwnFolder();
        using (NewRun("en", folder)) Locales.Selected = Locales.All[1];
        // The device still says English, so German can only come from the stored choice.
        using (NewRun("en", folder)) Assert.Equal("de", Locales.Selected.Code);
        // An unknown language without a stored choice ends at the first locale.
        using (NewRun("xx")) Assert.Equal("en", Locales.Selected.Code);
    }
}
