namespace Vantor.Player;

/// <summary>
/// Answers for the movement direction from the four movement keys, so that whoever asks the hub for it hears of
/// keyboard players too.
/// </summary>
public sealed class KeyboardMovement : Component, IInputs
{
    /// <summary>Right and ahead, each -1, 0 or 1. The arrow keys always work.</summary>
    public static Vector2 Direction => new(
        Pressed(KeyAction.right, Key.RightArrow) - Pressed(KeyAction.left, Key.LeftArrow),
        Pressed(KeyAction.forward, Key.UpArrow) - Pressed(KeyAction.backward, Key.DownArrow));

    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.KeyBoard;
    public bool Pause { get; set; }
    public bool IsEditMode { get; set; }

    public bool GetAnyInput() => Direction != Vector2.Zero;
    public Vector2 GetInputDirection(KeyAction action) => action == KeyAction.move ? Direction : default;
    public bool GetInput(KeyAction action) => GetInputDirection(action) != Vector2.Zero;
    public bool GetInputPressed(KeyAction action) => false;
    public bool GetInputHold(KeyAction action, bool isStationary) => GetInput(action);
    public bool GetInputReleased(KeyAction action) => false;

    private static int Pressed(KeyAction action, Key arrow) =>
        KeyBindingManager.GetKey(action) || Engine.Keyboard.IsDown(arrow) ? 1 : 0;
}
