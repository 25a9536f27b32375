namespace Vantor.Menus;

/// <summary>A check box that begins in its default state.</summary>
public sealed class CheckBoxInput : Component
{
    [Authored] internal bool _defaultToggled;
    [Authored] internal Label? _text;
    [Authored] internal Toggle _toggle = null!;
    private bool _toggled;

    public bool Toggled
    {
        get => _toggled;
        set => _toggle.IsOn = _toggled = value;
    }

    public void ResetToggle() => Toggled = _defaultToggled;

    /// <summary>For the box's change notice.</summary>
    public void UpdateToggle() => _toggled = _toggle.IsOn;

    protected override void Validate() => ResetToggle();

    protected override void OnStarted() => ResetToggle();
}
