namespace Vantor.Menus;

/// <summary>One of several choices, by its number.</summary>
public sealed class MobileDropdownSetting : SettingWidget, ISettingsValue
{
    [Authored] internal Dropdown _dropdown = null!;

    /// <summary>Raised with the choice that the player made.</summary>
    public IntEvent Chosen => _dropdown.Changed;

    public Dropdown Dropdown => _dropdown;

    /// <summary>Setting it raises nothing.</summary>
    public int Value
    {
        get => _dropdown.Value;
        set => _dropdown.SetSilently(value);
    }

    protected override Selectable?[] Controls => [_dropdown];

    public float GetValue() => Value;
}
