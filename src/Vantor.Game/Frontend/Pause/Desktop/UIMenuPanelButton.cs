namespace Vantor.Frontend;

/// <summary>A tab that shows whether its panel is the open one.</summary>
public sealed class UIMenuPanelButton : Component
{
    // Found on the object and below it, unless set.
    [Authored] internal Button? _button;
    [Authored] internal Label? _text;
    [Authored] internal Image? _image;

    [Authored] internal Color _defaultTextColor = Color.White;
    [Authored] internal Color _activeTextColor = new(0.94f, 0.19f, 0.33f, 1);
    [Authored] internal Color _defaultImageColor = new(0.74f, 0.75f, 0.82f, 0.15f);
    [Authored] internal Color _activeImageColor = new(0.94f, 0.19f, 0.33f, 0.5f);
    private bool _isActive;

    public bool IsActive
    {
        get => _isActive;
        set
        {
            _isActive = value;
            if (_text.IsAlive()) _text.Color = value ? _activeTextColor : _defaultTextColor;
            if (_image.IsAlive()) _image.Color = value ? _activeImageColor : _defaultImageColor;
        }
    }

    public void Toggle() => IsActive = !IsActive;

    public void ResetToDefault() => IsActive = false;

    protected override void Validate()
    {
        _text = Found(_text.OrNone() ?? GetInChildren<Label>(includeInactive: true));
        _image = Found(_image.OrNone() ?? GetInChildren<Image>(includeInactive: true));
        _button = Found(_button.OrNone() ?? Get<Button>());
    }

    // A tab may first wake in the very switch that lights it.
    protected override void OnCreated() => IsActive = _isActive;

    protected override void OnDisabled() => ResetToDefault();

    private static T? Found<T>(T? part) where T : Component
    {
        if (!part.IsAlive()) Log.Error($"PanelElementView >> Failed to find {typeof(T).Name} component!");
        return part;
    }
}
