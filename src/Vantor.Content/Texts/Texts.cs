/*
 * Gathers the text tables of all areas into one list and turns it into one Locale per language.
 * All is filled once when the class is first used; LocalesOf then walks it once for English and
 * once for Arabic, with Translations.In picking the column.
 */
using Vantor.Content.Battle;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>The texts of the game. Each area keeps its own beside its pages and is listed here.</summary>
public static class Texts
{
    /// <summary>
    /// Has to stay above Locales: static initialisers run from top to bottom, and Locales would
    /// otherwise be built from null. A table missing from this list reaches no Locale.
    /// </summary>
    internal static IReadOnlyList<Translations> All { get; } =
    [
        CommonTexts.General,
        CommonTexts.Statistics,
        CommonTexts.CustomPlay,
        CommonTexts.BattleMode,
        MenuTexts.Pages,
        NoticeTexts.Pages,
        BindingTexts.Pages,
        SettingsTexts.Pages,
        StartUpTexts.Pages,
        StartUpTexts.Hints,
        GoldTexts.Pages,
        AdviceTexts.Pages,
        AccountTexts.Pages,
        BattleTexts.Pages,
        BattleWeapons.Texts,
        CustomPlayPage.Texts,
        CustomRows.TextsOf(TrainingModes.Definitions),
        .. TrainingModes.Definitions.SelectMany(static mode => mode.AllTexts),
    ];

    /// <summary>In the order of the language list.</summary>
    public static IReadOnlyList<Locale> Locales { get; } = LocalesOf(All);

    /// <summary>
    /// A new language needs a line here and a field in Translation; its place here is its place in
    /// the language list.
    /// </summary>
    internal static IReadOnlyList<Locale> LocalesOf(IReadOnlyList<Translations> tables) =>
    [
        new("en", tables.Select(static texts => texts.In(static text => text.English))),
        new("ar", tables.Select(static texts => texts.In(static text => text.Arabic))),
    ];
}
