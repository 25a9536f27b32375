/*
 * Checks two sides of localization: how Arabic text is turned into joined letter forms in display
 * order, and how a shown label follows the selected language. The shaping tests call
 * ArabicShaping.Shape alone. The label tests open a TestRun first, then build scene objects and
 * drive them through Locales.Selected and SetActive. FillsAndHides plays a page that assigns and
 * hides its label while being opened.
 */
using Vantor.Localization;

namespace Vantor.Game.Tests;

public sealed class LocalizationTests
{
    /// <summary>
    /// The expected strings stand in display order: each line is reversed by itself, while numbers
    /// and Latin runs keep their inner order. Tags still open before they close, so the 5 moves to
    /// the front but the size and b pair stays around its letter.
    /// </summary>
    [Theory]
    [InlineData("مرحبا", "\uFE8E\uFE92\uFEA3\uFEAE\uFEE3")]
    [InlineData("سلام", "\uFEE1\uFEFC\uFEB3")]                                    // lam and alef are one letter
    [InlineData("بَب", "\uFE90\uFE91\u064E")]                                     // a mark stays behind its letter and breaks no joint
    [InlineData("ب 12.5% ب", "\uFE8F 12.5% \uFE8F")]
    [InlineData("ب 294\u00A0170", "294\u00A0170 \uFE8F")]
    [InlineData("ب Play again (2) ب", "\uFE8F Play again (2) \uFE8F")]
    [InlineData("(ب)", "(\uFE8F)")]
    [InlineData("ب <size=9><b>ب</b></size> 5", "5 <size=9><b>\uFE8F</b></size> \uFE8F")]
    [InlineData("ب 1\nب 2", "1 \uFE8F\n2 \uFE8F")]
    [InlineData("", "")]
    public void Arabic_is_joined_and_turned_round(string text, string shaped) => Assert.Equal(shaped, ArabicShaping.Shape(text));

    /// <summary>
    /// The mark U+064E is gone from the result, and 12 comes out as U+0661 U+0662, still read left
    /// to right.
    /// </summary>
    [Fact]
    public void Marks_can_go_and_digits_become_Arabic() => Assert.Equal("\u0661\u0662 \uFE90\uFE91", ArabicShaping.Shape("بَب 12", keepMarks: false, translateNumbers: true));

    [Fact]
    public void A_label_follows_the_language_while_it_is_shown()
    {
        using var run = new TestRun(new RunOptions
        {
            FixedFrameTime = 1 / 60f,
            Language = "en",
            Game = new GameDefinition
            {
                Locales = [new("en", new StringTable("t") { ["a"] = "Score", ["b"] = "Time" }), new("ar", new StringTable("t") { ["a"] = "ب ب" })],
            },
        });
        var label = new SceneObject("Label").Add<Label>();
        // A spacing other than zero shows that Arabic sets it to 0, since gaps would part joined
        // letters, and that English brings the 2 back.
        label.CharacterSpacing = 2;
        var localizer = label.Object.Add<LocalizeMultiLangStringEvent>(component =>
        {
            component.m_StringReference = new LocalizedString("t", "a");
            component.m_UpdateString.Bind(label, static (label, text) => label.Text = text);
        });
        Assert.Equal("Score", label.Text);

        Locales.Selected = Locales.All[1];
        Assert.Equal(("\uFE8F \uFE8F", 0f), (label.Text, label.CharacterSpacing));

        // While the object is inactive, neither the new language nor the new reference reaches the
        // label. Activation catches up with both at once, giving the English text of "b".
        localizer.Object.SetActive(false);
        Locales.Selected = Locales.All[0];
        localizer.StringReference = new LocalizedString("t", "b");
        Assert.Equal("\uFE8F \uFE8F", label.Text);
        localizer.Object.SetActive(true);
        Assert.Equal(("Time", 2f), (label.Text, label.CharacterSpacing));
    }

    [Fact]
    public void A_label_that_its_page_fills_and_hides_on_opening_is_not_held_by_the_language()
    {
        using var run = new TestRun();
        var page = new SceneObject("Page");
        page.SetActive(false);
        var opener = page.Add<FillsAndHides>();
        var text = new SceneObject("Label");
        text.Transform.SetParent(page.Transform);
        opener.Localizer = LocalizeMultiLangStringEvent.Add(text.Add<Label>(), new LocalizedString());
        // Counted while the page is still inactive, so a handler left behind by the opening shows
        // as a difference.
        var listeners = Locales.Changed.HandlerCount;

        page.SetActive(true);
        Assert.Equal(listeners, Locales.Changed.HandlerCount);
    }

    [Fact]
    public void A_hint_s_tags_close_in_the_order_they_opened() =>
        Assert.Equal("<size=80><color=#FF5D4D>[F]</color></size>", new SmartStringGlobalSettingsScripableObject().FullScreenKey);

    private sealed class FillsAndHides : Component
    {
        public LocalizeMultiLangStringEvent Localizer { get; set; } = null!;

        protected override void OnEnabled()
        {
            // Runs in the middle of the page's activation: the reference is set first, then the
            // label's object is switched off again, and the localizer must not stay subscribed.
            Localizer.StringReference = new LocalizedString();
            Localizer.Object.SetActive(false);
        }
    }
}
