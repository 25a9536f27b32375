using Vantor.Localization;

namespace Vantor.Menus;

/// <summary>The language of all texts, by its place in the list of languages.</summary>
public sealed class MobileMenuActionLocalization : DropdownEntry
{
    // Until the player chooses, it is the device's language.
    protected override int Stored => Math.Max(Locales.All.ToList().IndexOf(Locales.Selected), 0);
    protected override int Default => 0;

    public void SetLocalization(int value)
    {
        if (value != Stored)
        {
            LocalizationUtils.LocaleSelected(value);
            Preferences.SetInt("selected_localization", Stored);
        }
        // Not the value: a language without a font is refused.
        _widget.Value = Stored;
    }

    public void UpdateLocalization() => SetLocalization(_widget.Value);

    protected override void Set(int value) => SetLocalization(value);
}
