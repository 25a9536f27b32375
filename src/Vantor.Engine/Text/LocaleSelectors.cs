namespace Vantor.Engine;

/// <summary>One way to choose the language at the start; null when it has no answer.</summary>
public interface ILocaleSelector
{
    Locale? Select(IReadOnlyList<Locale> locales);
}

/// <summary>The language the player had last.</summary>
public sealed class StoredLocaleSelector : ILocaleSelector
{
    public Locale? Select(IReadOnlyList<Locale> locales) => LocaleSelection.ByCode(locales, Preferences.GetText(Locales.StoredKey));
}

/// <summary>The device's language in its very region.</summary>
public sealed class DeviceRegionSelector : ILocaleSelector
{
    public Locale? Select(IReadOnlyList<Locale> locales) => LocaleSelection.ByCode(locales, Locales.DeviceCulture.Name);
}

/// <summary>The device's language, whatever the region.</summary>
public sealed class DeviceLanguageSelector : ILocaleSelector
{
    public Locale? Select(IReadOnlyList<Locale> locales)
    {
        var language = Locales.DeviceCulture.TwoLetterISOLanguageName;
        return LocaleSelection.ByCode(locales, language) ?? locales.FirstOrDefault(locale => locale.Culture.TwoLetterISOLanguageName == language);
    }
}

internal static class LocaleSelection
{
    public static Locale? ByCode(IReadOnlyList<Locale> locales, string code) =>
        locales.FirstOrDefault(locale => locale.Code.Equals(code, StringComparison.OrdinalIgnoreCase));
}
