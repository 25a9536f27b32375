/*
 * Keeps a dropdown's list and the label of its closed state in step with the player's language.
 * Initialize rebuilds the list from _dropdownOptions and then the label; it runs on enabling and,
 * while the row is enabled, on a change of locale. Between those, the label follows the player
 * through Dropdown.Changed and code through Value.
 */
using Vantor.Localization;

namespace Vantor.Menus;

/// <summary>A dropdown whose choices show in the player's language.</summary>
public sealed class MobileDropdownSetting : DropdownWidget, IMenuSettings
{
    /// <summary>Shows the choice while the list is closed.</summary>
    [Authored] internal LocalizeMultiLangStringEvent labelLocalizer = null!;

    [Authored] internal List<DropdownOptions> _dropdownOptions = [];

    /// <summary>A choice, and its text in the tables. One that no table has shows as it is.</summary>
    public sealed record DropdownOptions(DropdownOption Data, LocalizedString StringRef);

    public List<DropdownOption> Options => _dropdownOptions.ConvertAll(static option => option.Data);

    public override int Value
    {
        get => base.Value;
        set
        {
            // A silent set doesn't raise Changed, on which OnCreated hangs the label, so the label
            // has to be refreshed here.
            base.Value = value;
            SetCurrentStringRef();
        }
    }

    /// <summary>Of the control under the hand.</summary>
    public Color AccentColor
    {
        get => Dropdown.Colors.Highlighted;
        set => Dropdown.Colors = Dropdown.Colors with { Highlighted = value };
    }

    public Color BackgroundColor
    {
        get => Dropdown.Colors.Normal;
        // Selected gets the same colour, so a focused control looks like one at rest.
        set => Dropdown.Colors = Dropdown.Colors with { Normal = value, Selected = value };
    }

    public override void Initialize()
    {
        base.Initialize();
        if (_dropdownOptions.Count > 0)
            Dropdown.Options = _dropdownOptions.ConvertAll(static option => option.StringRef.Exists ? option.Data with { Text = PageTexts.Shaped(option.StringRef) } : option.Data);
        SetCurrentStringRef();
    }

    public void SetCurrentStringRef()
    {
        // The dropdown's number is the index into _dropdownOptions, so the list and the dropdown
        // must keep the same order.
        var (data, text) = _dropdownOptions[Dropdown.Value];
        // Without an entry in the tables the reference is passed as null, and the option's own
        // text serves instead.
        labelLocalizer.Show(text.Exists ? text : null, data.Text);
    }

    public void OverrideColors(Color active, Color inactive, Color highlight, Color background)
    {
        (ActiveColor, InactiveColor, AccentColor, BackgroundColor) = (active, inactive, highlight, background);
        // The setters of the two name colours only store them, so the name needs this redraw.
        Draw();
    }

    protected override void OnCreated() => Dropdown.Changed.Add(_ => SetCurrentStringRef());

    protected override void OnEnabled()
    {
        // This runs Initialize, which catches up with a language changed while the row was
        // disabled and not listening.
        base.OnEnabled();
        Locales.Changed.Add(Translate);
    }

    protected override void OnDisabled()
    {
        Locales.Changed.Remove(Translate);
        base.OnDisabled();
    }

    private void Translate(Locale locale) => Initialize();
}
