namespace Vantor.Player;

/// <summary>What the fingers do with one control on the screen. Places are pixels from the bottom left.</summary>
public sealed class MobileInput
{
    public enum InputType { Button, Joystick, Delta }

    public enum InputAnchor { Fixed, Floating }

    /// <summary>What makes a drag turn the view further than the finger went.</summary>
    public enum AccelerationType { Speed, Distance, None }

    private bool _isDisabled;

    /// <summary>The control takes part at all.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>Switched off by the level or the mode.</summary>
    public bool IsDisabled
    {
        get => _isDisabled;
        set
        {
            _isDisabled = value;
            IsActive = !value;
        }
    }
}
