namespace Vantor.Player;

/// <summary>Keyboard and mouse as a source of input, by the table of keys that the player chose.</summary>
public sealed class KeyBindingManager : SingletonMono<KeyBindingManager>, IInputs
{
    /// <summary>How far one count of the mouse turns the view at sensitivity 1.</summary>
    public static readonly Asset<FloatGameSetting> DegreesPerCount = new(() => new("pref_mouse_degreesPerCount", 0.022f) { Range = (0.0001f, 1) });

    /// <summary>What acts until the player binds keys of their own.</summary>
    public static IReadOnlyList<Key> DefaultKeys { get; } =
    [
        new(KeyAction.forward, Engine.Key.W), new(KeyAction.backward, Engine.Key.S),
        new(KeyAction.left, Engine.Key.A), new(KeyAction.right, Engine.Key.D),
        new(KeyAction.jump, Engine.Key.Space), new(KeyAction.crouch, Engine.Key.LeftControl), new(KeyAction.sprint, Engine.Key.LeftShift),
        new(KeyAction.reload, Engine.Key.R), new(KeyAction.nextweapon, Engine.Key.Q), new(KeyAction.options, Engine.Key.Escape),
        new(KeyAction.primaryfire, Engine.Key.Mouse0), new(KeyAction.aim, Engine.Key.Mouse1), new(KeyAction.primaryfire2, Engine.Key.Mouse2),
    ];

    private static readonly PerRun<Engine.Key[]> _keyDict = new(() =>
    {
        var keys = new Engine.Key[(int)KeyAction.primaryfire2 + 1];
        foreach (var key in DefaultKeys) keys[(int)key.Action] = key.Code;
        return keys;
    });
    private static readonly PerRun<bool> _isReAssigning = new(() => false);

    /// <summary>A row of the settings waits for a key; the game must leave it alone.</summary>
    public static bool IsReAssigning
    {
        get => _isReAssigning.Value;
        set => _isReAssigning.Value = Focus.IsSuspended = value;
    }

    internal static float MouseSpeed => DegreesPerCount.Value.GetValue();

    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.KeyBoard;
    public bool Pause { get; set; }
    public bool IsEditMode { get; set; }

    public static Engine.Key GetKeyCode(KeyAction action) => _keyDict.Value[(int)action];
    public static bool GetKey(KeyAction action) => Engine.Keyboard.IsDown(GetKeyCode(action));
    public static bool GetKeyDown(KeyAction action) => Engine.Keyboard.WentDown(GetKeyCode(action)) || (OpensMenu(action) && Engine.Keyboard.WentDown(Engine.Key.Escape));
    public static bool GetKeyUp(KeyAction action) => Engine.Keyboard.WentUp(GetKeyCode(action)) || (OpensMenu(action) && Engine.Keyboard.WentUp(Engine.Key.Escape));

    public static void UpdateDictionary(KeyAction action, Engine.Key code) => _keyDict.Value[(int)action] = code;

    /// <summary>Writes the table to the log.</summary>
    public static void PrintDic()
    {
        foreach (var action in Enum.GetValues<KeyAction>())
            if (GetKeyCode(action) is var key and not Engine.Key.None) Log.Error($"KM >> {action} => {key}");
    }

    public bool GetAnyInput()
    {
        foreach (var key in _keyDict.Value)
            if (Engine.Keyboard.IsDown(key) || Engine.Keyboard.WentDown(key)) return true;
        return false;
    }

    public Vector2 GetInputDirection(KeyAction action) => action.IsAiming() ? Mouse.Motion * MouseSpeed : default;
    public Vector2 GetLateDirection(KeyAction action) => action.IsAiming() ? Mouse.LateMotion * MouseSpeed : default;
    public bool GetInput(KeyAction action) => IsLook(action) || GetKey(action);
    public bool GetInputPressed(KeyAction action) => IsLook(action) || GetKeyDown(action);
    public bool GetInputHold(KeyAction action, bool isStationary) => IsLook(action) || GetKey(action);
    public bool GetInputReleased(KeyAction action) => IsLook(action) || GetKeyUp(action);

    // Escape can't be bound to anything, so it leads to the menu whatever else does.
    private static bool OpensMenu(KeyAction action) => action == KeyAction.options;

    // The mouse can always look; but a finger on the fire control must be able to turn the view.
    private static bool IsLook(KeyAction action) => action == KeyAction.look && Touches.Count == 0;

    /// <summary>A binding as it is stored.</summary>
    public struct Key(KeyAction action, Engine.Key code)
    {
        public KeyAction Action = action;
        public Engine.Key Code = code;

        /// <summary>Reading starts from this. A stored number that means nothing leaves it so, and doesn't pass for "not assigned".</summary>
        public Key() : this((KeyAction)(-1), (Engine.Key)(-1))
        {
        }

        public readonly bool IsValid => Enum.IsDefined(Action) && Enum.IsDefined(Code);
    }
}
