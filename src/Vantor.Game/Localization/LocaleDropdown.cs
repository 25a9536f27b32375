namespace Vantor.Localization;

/// <summary>Chooses the language to begin with, and lets a dropdown list all languages and switch between them.</summary>
public sealed class LocaleDropdown : Component
{
    /// <summary>The one on the same object, unless set.</summary>
    [Authored] internal Dropdown? dropdown;

    protected override void OnStarted()
    {
        dropdown = dropdown.OrNone() ?? Get<Dropdown>();
        if (!dropdown.IsAlive())
        {
            Log.Error($"{this} requires a dropdown, and none was set or found.");
            return;
        }
        Log.Info($"LocaleDropdown >> \"{Locales.StoredKey}\" is stored: {Preferences.Has(Locales.StoredKey)}");
        LocalizationUtils.SelectStartLocale();
        dropdown.Options = [.. Locales.All.Select(static locale => new DropdownOption(locale.Culture.ToString()))];
        dropdown.SetSilently(Locales.All.ToList().IndexOf(Locales.Selected));
        dropdown.Changed.Add(LocalizationUtils.LocaleSelected);
    }
}

/// <summary>Tells the log when the language list gets the focus.</summary>
public sealed class LocalizeDropdownOptions : Component, IFocusTarget
{
    [Authored] internal Dropdown Dropdown = null!;

    public void OnSelect() => Log.Info($"<color={(Dropdown.IsOpen ? "red" : "green")}>Event:</color> Completed selection.");

    bool IFocusTarget.OnFocus(in FocusEvent e)
    {
        if (e.Kind == FocusEventKind.Gained) OnSelect();
        return false;
    }
}
