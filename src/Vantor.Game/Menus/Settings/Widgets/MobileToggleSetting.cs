namespace Vantor.Menus;

/// <summary>A setting that is on or off: a button for each, of which the chosen one is lit. The page binds the buttons.</summary>
public sealed class MobileToggleSetting : SettingWidget
{
    private const float Faint = 0.25f;

    [Authored] internal Button _enableButton = null!, _disableButton = null!;

    /// <summary>Of the lit off-button, of the lit on-button, and of the button that isn't lit.</summary>
    [Authored] internal Color _defaultColor, _highlightColor, _backgroundColor;

    /// <summary>Of the word on the lit on-button, and on the button that isn't lit.</summary>
    [Authored] internal Color _textDefaultColor = Color.White, _textIdleColor = Color.White;

    /// <summary>The button that isn't lit answers to hovering and pressing; else each has one colour in all states.</summary>
    [Authored] internal bool _updateOnlyDefaultColor = true;

    private bool _isToggled;

    public Button EnableButton => _enableButton;
    public Button DisableButton => _disableButton;

    public bool IsToggled
    {
        get => _isToggled;
        set
        {
            _isToggled = value;
            Draw();
        }
    }

    private protected override Selectable EditedControl => _enableButton;

    public void ToggleButtons(bool isOn) => IsToggled = isOn;

    public void OverrideColors(Color defaultColor, Color inactiveColor, Color highlightColor)
    {
        (_defaultColor, _inactiveColor, _highlightColor) = (defaultColor, inactiveColor, highlightColor);
        Draw();
    }

    private protected override bool IsWithinControl(SceneObject focus) => focus == _enableButton.Object || focus == _disableButton.Object;

    private protected override void Draw()
    {
        base.Draw();
        Draw(_enableButton, _isToggled, _highlightColor, _textDefaultColor);
        Draw(_disableButton, !_isToggled, _defaultColor, Color.White);
        // The two buttons are stops only while the row is being edited.
        var row = Get<Button>();
        _enableButton.Navigation = Selected ? new(NavigationMode.Explicit, Up: row, Down: row, Left: _disableButton) : Navigation.None;
        _disableButton.Navigation = Selected ? new(NavigationMode.Explicit, Up: row, Down: row, Right: _enableButton) : Navigation.None;
    }

    private void Draw(Button button, bool isLit, Color litColor, Color litText)
    {
        var color = isLit ? litColor : _backgroundColor;
        var colors = button.Colors with { Normal = color, Selected = color, Disabled = isLit ? litColor.WithAlpha(Faint) : color };
        // A word on a lit button must stay readable under the hand.
        button.Colors = _updateOnlyDefaultColor && !isLit ? colors with { Highlighted = _defaultColor.WithAlpha(0.5f), Pressed = _defaultColor }
            : colors with { Highlighted = color, Pressed = color };
        button.Interactable = IsUsable;
        button.GetInChildren<Label>(includeInactive: true)!.Color = !IsUsable ? _inactiveColor : isLit ? litText : _textIdleColor;
    }
}
