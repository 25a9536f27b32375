namespace Vantor.Menus;

/// <summary>A choice of custom play that is on or off: a button for each, of which the chosen one is lit. Setting it tells nobody.</summary>
public sealed class MobileToggleParameter : ParameterSetting
{
    /// <summary>Holds the two buttons.</summary>
    [Authored] internal SceneObject _toggleCanvas = null!;

    /// <summary>Shown in their place where the choice is not supported.</summary>
    [Authored] internal SceneObject? _supportedCanvas;

    [Authored] internal SceneObject? _enableRect, _disableRect;

    /// <summary>Of the lit off-button, of the lit on-button, and of the button that isn't lit.</summary>
    [Authored] internal Color _defaultColor, _highlightColor, _backgroundColor;

    /// <summary>Of the word on the lit on-button, and on the button that isn't lit.</summary>
    [Authored] internal Color _activeColor = Color.White, _inactiveColor;

    [Authored] internal bool _interactable = true, _isToggled, _isSupported = true;

    public Button? EnableButton => _enableRect.OrNone()?.Get<Button>();
    public Button? DisableButton => _disableRect.OrNone()?.Get<Button>();

    public bool IsToggled
    {
        get => _isToggled;
        set => ToggleButtons(value);
    }

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            ToggleButtons(_isToggled);
        }
    }

    public bool IsSupported
    {
        get => _isSupported;
        set
        {
            _supportedCanvas.OrNone()?.SetActive(!value);
            _toggleCanvas.SetActive(value);
            _isSupported = value;
        }
    }

    public void ToggleButtons(bool isOn)
    {
        _isToggled = isOn;
        _title.Color = _interactable ? _titleColor : _disabledColor;
        Draw(EnableButton, isOn, _highlightColor, _activeColor);
        Draw(DisableButton, !isOn, _defaultColor, _titleColor);
    }

    /// <summary>Presses the button that isn't lit.</summary>
    public void PressOther()
    {
        if (_interactable && _isSupported) (_isToggled ? DisableButton : EnableButton).OrNone()?.Clicked.Raise();
    }

    public void OverrideColors(Color defaultColor, Color inactiveColor, Color highlightColor)
    {
        (_defaultColor, _inactiveColor, _highlightColor) = (defaultColor, inactiveColor, highlightColor);
        ToggleButtons(_isToggled);
    }

    public override void ResetDefault() => IsToggled = bool.TryParse(Variable_default, out var isOn) && isOn;

    protected override void Validate()
    {
        base.Validate();
        ToggleButtons(_isToggled);
    }

    protected override void OnStarted() => ToggleButtons(_isToggled);

    private void Draw(Button? button, bool isLit, Color litColor, Color litText)
    {
        if (!button.IsAlive()) return;
        button.Colors = isLit ? StateColors.All(litColor) with { Disabled = litColor.WithAlpha(0.25f) }
            : StateColors.All(_backgroundColor) with { Highlighted = _defaultColor.WithAlpha(0.5f), Pressed = _defaultColor };
        button.Interactable = _interactable;
        button.GetInChildren<Label>(includeInactive: true)!.Color = !_interactable ? _disabledColor : isLit ? litText : _inactiveColor;
    }
}
