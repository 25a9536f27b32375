/*
 * Puts a dropdown into a settings row: the row's base class handles colours, focus and editing,
 * and the value is the number of the choice. Initialize runs on enabling; here it only redraws,
 * and a subclass can extend it to refill its choices.
 */
namespace Vantor.Menus;

/// <summary>A row that offers several choices, by their numbers.</summary>
public abstract class DropdownWidget : SettingWidget, ISettingsValue
{
    [field: Authored] public Dropdown Dropdown { get; set; } = null!;

    public SceneObject MainCanvas => Dropdown.Object;
    public SceneObject? SupportedCanvas => _supportedCanvas;

    /// <summary>Setting it raises nothing.</summary>
    public virtual int Value
    {
        get => Dropdown.Value;
        set => Dropdown.SetSilently(value);
    }

    /// <summary>
    /// Setting it only stores the colour; the name shows it at the next Draw.
    /// </summary>
    public Color ActiveColor
    {
        get => _activeColor;
        set => _activeColor = value;
    }

    public Color InactiveColor
    {
        get => _inactiveColor;
        set => _inactiveColor = value;
    }

    private protected override Selectable EditedControl => Dropdown;

    public float GetValue() => Value;

    public virtual void Initialize() => Draw();

    protected override void OnEnabled() => Initialize();
}
