namespace Vantor.Player;

/// <summary>
/// The one place where the game asks for input. The first source that says yes decides; directions add up.
/// It also knows which kind of device the player used last.
/// </summary>
[ExecutionOrder(100)] // looks at the devices when everybody has asked
public sealed class InputMaster : SingletonMono<InputMaster>, IInputs
{
    [Authored] internal List<Component> _inputComponents = []; // each an IInputs, first asked first
    private readonly List<IInputs> _inputIInputs = [];
    private bool _isPaused, _isEditMode;
    private int _count;

    public enum InputManagerType { None, Master, KeyBoard, Mouse, Touch, Controller }

    public InputManagerType LastInputType { get; set; }
    public InputManagerType InputType => InputManagerType.Master;
    public int InputManagerCount => _inputIInputs.Count;

    /// <summary>Menus follow the focus rather than the pointer.</summary>
    public bool UseEventNavigation =>
        LastInputType is InputManagerType.KeyBoard or InputManagerType.Controller
        || (Focus.Selected is { IsDestroyed: false } selected && selected.Get<TextField>() is not null);

    public bool Pause
    {
        get => _isPaused;
        set
        {
            _isPaused = value;
            foreach (var source in _inputIInputs) source.Pause = value;
        }
    }

    public bool IsEditMode
    {
        get => _isEditMode;
        set
        {
            _isEditMode = value;
            foreach (var source in _inputIInputs) source.IsEditMode = value;
        }
    }

    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>Takes all authored sources; what is none drops out of the list.</summary>
    public void SetInputManagers()
    {
        _inputComponents.RemoveAll(static component => component is not IInputs);
        _inputIInputs.Clear();
        foreach (var component in _inputComponents) _inputIInputs.Add((IInputs)component);
    }

    public bool GetLastSelectableInputType(InputManagerType type)
    {
        LastInputType = type;
        return true;
    }

    public bool GetAnyInput()
    {
        foreach (var source in _inputIInputs)
            if (source.GetAnyInput()) return GetLastSelectableInputType(source.InputType);
        return false;
    }

    public Vector2 GetInputDirection(KeyAction action)
    {
        var sum = Vector2.Zero;
        foreach (var source in _inputIInputs) Add(ref sum, source.GetInputDirection(action), source);
        return sum;
    }

    public Vector2 GetLateDirection(KeyAction action)
    {
        var sum = Vector2.Zero;
        foreach (var source in _inputIInputs) Add(ref sum, source.GetLateDirection(action), source);
        return sum;
    }

    public bool GetInput(KeyAction action)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInput(action)) return GetLastSelectableInputType(source.InputType);
        return false;
    }

    public bool GetInputPressed(KeyAction action)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInputPressed(action)) return GetLastSelectableInputType(source.InputType);
        return false;
    }

    public bool GetInputHold(KeyAction action, bool isStationary)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInputHold(action, isStationary)) return GetLastSelectableInputType(source.InputType);
        return false;
    }

    public bool GetInputReleased(KeyAction action)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInputReleased(action)) return GetLastSelectableInputType(source.InputType);
        return false;
    }

    /// <summary>The action whose direction turns the view: a finger that fires or aims turns it too.</summary>
    public KeyAction GetLookSource() =>
        GetInput(KeyAction.look) ? KeyAction.look
        : GetInput(KeyAction.primaryfire) ? KeyAction.primaryfire
        : GetInput(KeyAction.primaryfire2) ? KeyAction.primaryfire2
        : KeyAction.aim;

    protected override void OnCreated()
    {
        // One that was made on demand has no sources and gives way to the real one.
        if (Exists && Instance != this && Instance.InputManagerCount == 0) DestroySingleton();
        base.OnCreated();
    }

    protected override void OnAwake()
    {
        SetInputManagers();
        // A keyboard source would answer here for every scene to come; it belongs on an object of its own.
        if (!TryGet<KeyBindingManager>(out var keyboard)) return;
        _inputComponents.Remove(keyboard);
        _inputIInputs.Remove(keyboard);
        keyboard.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (FindUsedDevice() is { } device) LastInputType = device;
        _count = Touches.Count;
    }

    private InputManagerType? FindUsedDevice()
    {
        if (_count == 0 && Touches.Count > 0) return InputManagerType.Touch;
        if (Mouse.WentDown(MouseButton.Left) || Mouse.WentUp(MouseButton.Left)) return InputManagerType.Mouse;
        if (Gamepads.Current is { IsInUse: true }) return InputManagerType.Controller;
        if (Keyboard.AnyWentDown || IsMovementKeyDown()) return InputManagerType.KeyBoard;
        // Whoever moves the free pointer wants to point, whatever they played with.
        return !Pointer.IsCaptured && Mouse.Motion != Vector2.Zero ? InputManagerType.Mouse : null;
    }

    private static bool IsMovementKeyDown() =>
        Keyboard.IsDown(Key.W) || Keyboard.IsDown(Key.A) || Keyboard.IsDown(Key.S) || Keyboard.IsDown(Key.D)
        || Keyboard.IsDown(Key.UpArrow) || Keyboard.IsDown(Key.DownArrow)
        || Keyboard.IsDown(Key.LeftArrow) || Keyboard.IsDown(Key.RightArrow);

    private void Add(ref Vector2 sum, Vector2 direction, IInputs source)
    {
        if (direction == Vector2.Zero) return;
        sum += direction;
        LastInputType = source.InputType;
    }
}
