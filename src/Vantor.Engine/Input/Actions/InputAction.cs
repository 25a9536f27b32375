using System.Numerics;

namespace Vantor.Engine;

public enum ActionKind
{
    Button,
    /// <summary>A direction with a strength, as sticks give it.</summary>
    Vector,
    /// <summary>Every report counts for itself; nothing is pressed or let go.</summary>
    PassThrough,
}

public enum ActionPhase { Started, Performed, Canceled }

/// <summary>What an action did in this frame.</summary>
public readonly record struct ActionEvent(InputAction Action, ActionPhase Phase)
{
    public Vector2 Value => Action.Value;
}

/// <summary>Something that the player can do, whatever control it is bound to at the moment.</summary>
public sealed class InputAction
{
    private readonly ActionBinding[] _bindings;
    private bool _isPressed;
    private bool _mustRest;

    internal InputAction(ActionMap map, string name, string id, ActionKind kind, ActionBinding[] bindings)
    {
        Map = map;
        Name = name;
        Id = id;
        Kind = kind;
        _bindings = bindings;
    }

    public ActionMap Map { get; }
    public string Name { get; }
    public string Id { get; }
    public ActionKind Kind { get; }
    public IReadOnlyList<ActionBinding> Bindings => _bindings;

    /// <summary>The stick's deflection; 1 up for a pressed button.</summary>
    public Vector2 Value { get; private set; }

    /// <summary>Buttons tell when they go down and come up, sticks also of every change between.</summary>
    public Signal<ActionEvent> Changed { get; } = new();

    /// <summary>What the player reads about the bindings, the first one first.</summary>
    public string DisplayText => string.Join(" | ", _bindings.Select(binding => binding.DisplayText).Where(text => text.Length > 0).Distinct());

    public bool HasOverrides => _bindings.Any(static binding => binding.OverridePath is not null);

    /// <summary>Lets every binding of the action listen to another control.</summary>
    public void Override(string path)
    {
        foreach (var binding in _bindings) binding.OverridePath = path;
    }

    public void RemoveOverrides()
    {
        foreach (var binding in _bindings) binding.OverridePath = null;
    }

    internal void Update(Gamepad? gamepad)
    {
        if (Kind == ActionKind.Vector) UpdateVector(gamepad);
        else if (Kind == ActionKind.Button) UpdateButton(gamepad);
        else Report(gamepad);
    }

    /// <summary>A button that is held when its map is switched on counts only when it has been up again.</summary>
    internal void Begin(Gamepad? gamepad)
    {
        _mustRest = Kind == ActionKind.Button && IsDown(gamepad);
        if (Kind == ActionKind.PassThrough) Value = ReadReport(gamepad);
    }

    internal void End()
    {
        Value = default;
        if (!_isPressed) return;
        _isPressed = false;
        Changed.Raise(new ActionEvent(this, ActionPhase.Canceled));
    }

    private void UpdateButton(Gamepad? gamepad)
    {
        var isPressed = IsDown(gamepad);
        if (_mustRest) _mustRest = isPressed;
        else if (isPressed != _isPressed) Press(isPressed, isPressed ? Vector2.UnitY : default);
    }

    private bool IsDown(Gamepad? gamepad)
    {
        foreach (var binding in _bindings)
            if (binding.IsDown(gamepad)) return true;
        return false;
    }

    private void UpdateVector(Gamepad? gamepad)
    {
        var (value, pushed) = (Vector2.Zero, Vector2.Zero);
        foreach (var binding in _bindings)
        {
            if (binding.Source.Read(gamepad) is var read && read.LengthSquared() > value.LengthSquared()) value = read;
            if (binding.Direction != Vector2.Zero && binding.IsDown(gamepad)) pushed += binding.Direction;
        }
        if (pushed != Vector2.Zero) value = Vector2.Normalize(Vector2.Clamp(pushed, -Vector2.One, Vector2.One));
        if (value == Value) return;
        if (value != Vector2.Zero && _isPressed)
        {
            Value = value;
            Changed.Raise(new ActionEvent(this, ActionPhase.Performed));
        }
        else
        {
            Press(value != Vector2.Zero, value);
        }
    }

    private void Report(Gamepad? gamepad)
    {
        var value = ReadReport(gamepad);
        // A wheel that turns on evenly reports each turn.
        if (value == Value && (value == Vector2.Zero || _bindings[0].Pointer != PointerReport.Wheel)) return;
        Value = value;
        Changed.Raise(new ActionEvent(this, ActionPhase.Performed));
    }

    private Vector2 ReadReport(Gamepad? gamepad)
    {
        var isPointing = false;
        foreach (var binding in _bindings)
        {
            if (binding.IsDown(gamepad)) return Vector2.UnitY;
            if (DeviceControl.Read(binding.Pointer) is { } read) return read;
            isPointing |= binding.Pointer is PointerReport.MousePosition or PointerReport.TouchPosition;
        }
        // The pointer stays where the finger left.
        return isPointing ? Value : default;
    }

    private void Press(bool isPressed, Vector2 value)
    {
        (_isPressed, Value) = (isPressed, value);
        if (!isPressed)
        {
            Changed.Raise(new ActionEvent(this, ActionPhase.Canceled));
            return;
        }
        Changed.Raise(new ActionEvent(this, ActionPhase.Started));
        Changed.Raise(new ActionEvent(this, ActionPhase.Performed));
    }
}
