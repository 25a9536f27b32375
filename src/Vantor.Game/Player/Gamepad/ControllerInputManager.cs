namespace Vantor.Player;

/// <summary>The gamepad as a source of input.</summary>
public sealed class ControllerInputManager : SingletonMono<ControllerInputManager>, IInputs
{
    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.Controller;
    public bool Pause { get; set; }
    public bool IsEditMode { get; set; }
    public bool HasConnectedController => Gamepads.Current is not null;

    public bool GetAnyInput() => false;
    public Vector2 GetInputDirection(KeyAction action) => default;
    public bool GetInput(KeyAction action) => false;
    public bool GetInputPressed(KeyAction action) => false;
    public bool GetInputHold(KeyAction action, bool isStationary) => false;
    public bool GetInputReleased(KeyAction action) => false;
}
