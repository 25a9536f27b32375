namespace Vantor.Menus;

/// <summary>A text field that can hide what is written in it.</summary>
public sealed class TextInput : Component
{
    /// <summary>What the field takes while its text shows.</summary>
    [Authored] internal TextKind contentType;

    /// <summary>The text can be hidden.</summary>
    [Authored] internal bool _isTextSensative;

    [Authored] internal bool _showText;
    [Authored] internal TextField _inputField = null!;

    /// <summary>Its target is the image that takes the icons.</summary>
    [Authored] internal Button _showButton = null!;

    [Authored] internal Sprite? _ShowIcon, _HideIcon;

    /// <summary>0 sets no limit.</summary>
    [field: Authored] public int MaxStringLength { get; set; }

    public string InputString { get; set; } = "";
    public bool IsShowingText { get; set; } = true;

    public bool ShowText
    {
        get => _showText;
        set
        {
            _showText = value;
            _inputField.Accepts = _isTextSensative && !value ? TextKind.Password : contentType;
            _inputField.Text = InputString;
            _showButton.Object.SetActive(_isTextSensative);
            if (_showButton.Target is Image icon) icon.Sprite = value ? _HideIcon : _ShowIcon;
        }
    }

    public void ToggleContentType() => ShowText = !_showText;

    /// <summary>For the field's change notice.</summary>
    public void UpdateString()
    {
        var text = _inputField.Text;
        InputString = MaxStringLength > 0 && text.Length > MaxStringLength ? text[..MaxStringLength] : text;
    }

    public void ResetInput()
    {
        _inputField.Text = "";
        UpdateString();
        (IsShowingText, _inputField.Limit) = (_showText, MaxStringLength);
        ShowText = _showText;
    }

    protected override void Validate() => ResetInput();

    protected override void OnStarted() => ResetInput();
}
