using System.Numerics;

namespace Vantor.Engine;

/// <summary>Ties an action to a control. Players' own choices are stored by the identifier, so it never changes.</summary>
/// <param name="path">The control, such as "&lt;Gamepad&gt;/buttonSouth".</param>
/// <param name="groups">The control schemes it belongs to, set apart by semicolons.</param>
/// <param name="part">Which direction of a vector it gives, where several buttons make one.</param>
public sealed class ActionBinding(string id, string path, string groups = "", string part = "")
{
    private Control[] _buttons = DeviceControl.ButtonsOf(path);
    private string? _overridePath;

    public string Id => id;
    public string Path => path;
    public string Groups => groups;
    public string Part => part;

    /// <summary>The control that the player chose instead, or none.</summary>
    public string? OverridePath
    {
        get => _overridePath;
        set
        {
            _overridePath = value;
            Source = GamepadControl.Find(EffectivePath);
            _buttons = DeviceControl.ButtonsOf(EffectivePath);
            Pointer = DeviceControl.PointerOf(EffectivePath);
        }
    }

    public string EffectivePath => _overridePath ?? path;

    /// <summary>What the player calls the control; empty where there is no such device.</summary>
    public string DisplayText => Source.DisplayText;

    /// <summary>The button that is listened to; none for sticks.</summary>
    public Control Control => Source.Button is { } button ? button : default(Control);

    internal GamepadControl Source { get; private set; } = GamepadControl.Find(path);

    internal PointerReport Pointer { get; private set; } = DeviceControl.PointerOf(path);

    internal Vector2 Direction { get; } = part[(part.IndexOf('/') + 1)..] switch
    {
        "up" => Vector2.UnitY,
        "down" => -Vector2.UnitY,
        "left" => -Vector2.UnitX,
        "right" => Vector2.UnitX,
        _ => default,
    };

    internal bool IsDown(Gamepad? gamepad)
    {
        if (Source.IsDown(gamepad) || (Pointer == PointerReport.TouchPress && DeviceControl.IsTouched())) return true;
        foreach (var button in _buttons)
            if (Run.Current.Input.IsDown(button)) return true;
        return false;
    }
}
