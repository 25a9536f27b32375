namespace Vantor.Menus;

/// <summary>Gives a button an active and an inactive look: as the chosen one of several, or as one that can be used.</summary>
public sealed class ButtonDisplayComponent : Component
{
    /// <summary>It begins by <see cref="Toggled"/>, else by <see cref="Selected"/>.</summary>
    [Authored] internal bool _isTogglable = true;

    [Authored] internal bool _toggled = true;
    [Authored] internal bool _selected = true;
    [Authored] internal Selectable? _component;
    [Authored] internal Color _activeColor = Color.White;
    [Authored] internal Color _inactiveColor = Color.White;
    [Authored] internal Color _activeTextColor = Color.White;
    [Authored] internal Color _inactiveTextColor = new(0.557f, 0.576f, 0.682f, 1);

    /// <summary>The colour goes into the state colours of <see cref="_button"/>, not onto the object's image.</summary>
    [Authored] internal bool _useBotton;

    [Authored] internal Label? _text;
    [Authored] internal Selectable? _button;

    public Selectable? ButtonComponent => _component.IsAlive() ? _component : _component = Get<Selectable>();

    /// <summary>Whether the button can be used.</summary>
    public bool Toggled
    {
        get => _toggled;
        set
        {
            _toggled = value;
            if (ButtonComponent is { } button) button.Interactable = value;
            Draw(value);
        }
    }

    public bool Selected
    {
        get => _selected;
        set => Draw(_selected = value);
    }

    protected override void OnStarted()
    {
        if (_isTogglable) Toggled = _toggled;
        else Draw(_selected);
    }

    private void Draw(bool isActive)
    {
        if (_text.IsAlive()) _text.Color = isActive ? _activeTextColor : _inactiveTextColor;
        var color = isActive ? _activeColor : _inactiveColor;
        if (!_useBotton && Get<Image>() is { } image) image.Color = color;
        else if (_useBotton && _button.IsAlive()) _button.Colors = _button.Colors with { Normal = color };
    }
}
