namespace Vantor.Menus;

/// <summary>A setting that is on or off.</summary>
public sealed class MobileToggleSetting : SettingWidget, ISettingsValue
{
    [Authored] internal Toggle _toggle = null!;

    /// <summary>Raised with the state that the player chose.</summary>
    public BoolEvent Switched => _toggle.Changed;

    /// <summary>Setting it raises nothing.</summary>
    public bool IsToggled
    {
        get => _toggle.IsOn;
        set => _toggle.SetSilently(value);
    }

    protected override Selectable?[] Controls => [_toggle];

    public float GetValue() => IsToggled ? 1 : 0;
}
