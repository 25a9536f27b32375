namespace Vantor.Player;

/// <summary>The controls on the touch screen as a source of input.</summary>
[ExecutionOrder(-100)] // sorts out the fingers before anybody asks
public sealed class MobileInputManager : SingletonMono<MobileInputManager>, IInputs
{
    private static readonly PerRun<Dictionary<KeyAction, MobileInput>> _inputDictionary = new(() => []);

    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.Touch;
    public bool Pause { get; set; }
    public bool IsEditMode { get; set; }

    public MobileInput? GetAssignedInput(KeyAction action) => _inputDictionary.Value.GetValueOrDefault(action);

    public bool GetAnyInput() => false;
    public Vector2 GetInputDirection(KeyAction action) => default;
    public bool GetInput(KeyAction action) => false;
    public bool GetInputPressed(KeyAction action) => false;
    public bool GetInputHold(KeyAction action, bool isStationary) => false;
    public bool GetInputReleased(KeyAction action) => false;
}
