using System.Globalization;

namespace Vantor.Engine;

/// <summary>The languages of the game and the one in use. The first language is whole; the others fall back to it.</summary>
public static class Locales
{
    /// <summary>The setting that keeps the player's language, by its code.</summary>
    public const string StoredKey = "selected-locale";

    private static readonly PerRun<Locale?> _selected = new(() => null);
    private static readonly PerRun<Signal<Locale>> _changed = new(() => new());

    public static IReadOnlyList<Locale> All => Run.Current.Game.Locales;

    /// <summary>Asked in this order at the start; the third answers with the device's language.</summary>
    public static IReadOnlyList<ILocaleSelector> StartSelectors { get; } =
        [new StoredLocaleSelector(), new DeviceRegionSelector(), new DeviceLanguageSelector()];

    /// <summary>Setting it stores the choice and brings every shown text up to date.</summary>
    public static Locale Selected
    {
        get => _selected.Value ??= SelectAtStart();
        set
        {
            Preferences.SetText(StoredKey, value.Code);
            if (_selected.Value == value) return;
            _selected.Value = value;
            _changed.Value.Raise(value);
        }
    }

    public static Signal<Locale> Changed => _changed.Value;

    internal static CultureInfo DeviceCulture => Run.Current.Options.Language is { } code ? CultureInfo.GetCultureInfo(code) : CultureInfo.CurrentUICulture;

    /// <summary>The text as it stands in the table, arguments not yet filled in. A missing one shows its entry's name.</summary>
    public static string Find(string table, string entry)
    {
        if (Look(table, entry) is { } text) return text;
        Log.Once($"{table}/{entry}", $"The table \"{table}\" has no entry \"{entry}\".");
        return entry;
    }

    internal static bool Has(string table, string entry) => Look(table, entry) is not null;

    private static string? Look(string table, string entry) => Selected.Find(table, entry) ?? All[0].Find(table, entry);

    private static Locale SelectAtStart()
    {
        foreach (var selector in StartSelectors)
            if (selector.Select(All) is { } locale) return locale == All[0] || locale.CanBeDrawn ? locale : All[0];
        return All[0];
    }
}
