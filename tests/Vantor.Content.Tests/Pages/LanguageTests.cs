/*
 * Checks that texts change with the chosen language while a page is open, that a language without
 * a usable font is refused, and that the translation table has no entries left over. Each test
 * makes its own run with the language it needs, because the selected locale is shared static
 * state. Texts are looked up as labels hold them, so Arabic has to be shaped before it is
 * compared.
 */
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Localization;

namespace Vantor.Content.Tests;

public sealed class LanguageTests
{
    [Fact]
    public void Pages_built_in_English_follow_the_language_and_come_back()
    {
        using var run = new TestRun(new RunOptions { Game = Catalogue.Korvex, Language = "en" });
        SharedRecords.RunTime.Value.AcceptedPolicy = true;
        Scenes.Load(0);
        run.Frames(15);
        Assert.NotNull(run.Interface.FindByText("New here?"));

        // The argument is the locale's position: 1 is Arabic here and 0 English. One frame is
        // enough for the labels to follow.
        LocalizationUtils.LocaleSelected(1);
        run.Frame();
        Assert.Null(run.Interface.FindByText("New here?"));
        Assert.NotNull(run.Interface.FindByText(ArabicShaping.Shape("جديد هنا؟")));

        LocalizationUtils.LocaleSelected(0);
        run.Frame();
        Assert.NotNull(run.Interface.FindByText("New here?"));
    }

    [Fact]
    public void A_language_that_no_font_can_draw_is_refused_with_a_warning()
    {
        // A letter of a script of the Bronze Age, added to Unicode too late for the fonts that systems come with.
        var unreadable = new Locale("ar", new StringTable("Table") { ["entry"] = "\U00012F90" });
        // Arabic is asked for at start-up, but its one entry can't be drawn, so the run falls back
        // to English.
        using var run = new TestRun(new RunOptions { Game = new() { Locales = [new("en"), unreadable] }, Language = "ar" });
        Assert.Equal("en", Locales.Selected.Code);
        LocalizationUtils.SelectStartLocale();
        Assert.Equal("en", Locales.Selected.Code);
        // The language was tried at start-up and again above, yet a single warning is given.
        Assert.Contains("A font is missing", Assert.Single(run.Warnings));
    }

    /// <summary>A text that a page no longer has, or spells otherwise, would go on being translated for nobody.</summary>
    [Fact]
    public void Every_translated_text_stands_on_a_page()
    {
        using var run = new TestRun(new RunOptions { Game = Catalogue.Korvex, Language = "en" });
        var texts = new HashSet<string>();
        foreach (var level in new[] { "S_Landing_Mobile_New", "S_Flicking" })
        {
            Scenes.Load(level);
            run.Frame();
            run.Frame();
            texts.UnionWith(Scenes.FindAll<Label>(includeInactive: true).Select(label => label.Text));
            // A drop-down's options may have no label until it opens, so they are taken from its
            // list.
            texts.UnionWith(Scenes.FindAll<Dropdown>(includeInactive: true).SelectMany(dropdown => dropdown.Options).Select(option => option.Text));
        }
        // What remains are keys found neither in the two scenes nor in the list of exceptions. The
        // empty list as the expected value makes a failure print those keys.
        Assert.Equal([], MenuTexts.Pages.Select(text => text.Key).Except(texts).Except(_shownInPlay));
    }

    /// <summary>
    /// Keys that the two freshly loaded scenes don't show, exempted by hand. A text belongs here
    /// only if something puts it on screen later.
    /// </summary>
    private static readonly string[] _shownInPlay = ["Okay", "Override", "Cancel", "Selected", "Move", "Shoot"];
}
