namespace Vantor.Player;

/// <summary>A kind of input that answers for actions: keyboard and mouse, gamepad, touch, gyroscope.</summary>
public interface IInputs
{
    InputMaster.InputManagerType InputType { get; }

    bool Pause { get; set; }

    /// <summary>The editor of the touch layout is open.</summary>
    bool IsEditMode { get; set; }

    /// <summary>The source saw anything at all in this frame.</summary>
    bool GetAnyInput();

    /// <summary>The action's two-dimensional value in this frame.</summary>
    Vector2 GetInputDirection(KeyAction action);

    /// <summary>What came after the frame's fire press. It turns the view when the shot is done.</summary>
    Vector2 GetLateDirection(KeyAction action) => default;

    /// <summary>The action's control is engaged.</summary>
    bool GetInput(KeyAction action);

    bool GetInputPressed(KeyAction action);

    /// <param name="isStationary">Only when it is held without moving, where the source can tell.</param>
    bool GetInputHold(KeyAction action, bool isStationary);

    bool GetInputReleased(KeyAction action);
}

/// <summary>A base for sources of input that are components; it asks nothing of them.</summary>
public abstract class InputManager : Component;
