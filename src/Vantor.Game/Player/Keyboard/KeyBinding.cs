using Vantor.Game.Runtime;
using Vantor.Localization;

namespace Vantor.Player;

/// <summary>
/// One row of the keyboard settings: the key that works an action. A press on the row waits for another key, or for a
/// mouse button on the row; a click elsewhere gives up.
/// </summary>
public sealed class KeyBinding : Component, IPointerTarget
{
    private const string Emphasis = "<color=#FFFFFF>";

    /// <summary>Red can't be read any smaller.</summary>
    private const float MissingSize = 18;

    private static readonly PerRun<Signal<KeyBinding>> _keyRemap = new(() => new());

    [Authored] internal KeyAction _action;
    [Authored] internal Label keyDisplay = null!;
    [Authored] internal Button button = null!;
    [Authored] internal Color originalColor = Color.White, toggleColor = new(0.75f, 0.75f, 0.75f), missingColor = Color.White;
    [Authored] internal bool allowMouseButtons = true;
    private KeyBindingSettings _keyBindingSettings = null!;
    private bool _isHovering;
    private long _began;
    private bool _isClickSpent;

    /// <summary>A key that two actions want: the one that has it, and the one that the player is binding.</summary>
    public sealed record DoubleAssignedKeyBinding(KeyBindingManager.Key AlreadyAssignedKey, KeyBindingManager.Key NewAssignedKey);

    /// <summary>Raised with the row that begins to wait for a key.</summary>
    public static Signal<KeyBinding> keyRemap => _keyRemap.Value;

    /// <summary>The row waits for a key.</summary>
    public bool ReassignKey { get; private set; }

    public KeyAction Action => _action;

    /// <summary>What players call an action, in English.</summary>
    public static string NameOf(KeyAction action) => action switch
    {
        KeyAction.forward => "Move forward",
        KeyAction.backward => "Move backward",
        KeyAction.left => "Move left",
        KeyAction.right => "Move right",
        KeyAction.move => "Move",
        KeyAction.primaryfire => "Fire",
        KeyAction.primaryfire2 => "Fire (second button)",
        KeyAction.nextweapon => "Next weapon",
        KeyAction.options => "Pause",
        _ => char.ToUpperInvariant(action.ToString()[0]) + action.ToString()[1..],
    };

    /// <summary>Begins to wait for a key, or gives up.</summary>
    public void ChangeKeyCode(bool isWaiting)
    {
        if (ReassignKey == isWaiting || (isWaiting && _isClickSpent)) return;
        ReassignKey = KeyBindingManager.IsReAssigning = isWaiting;
        _began = Time.Frame;
        UpdateKeyDisplay();
        if (isWaiting) keyRemap.Raise(this);
    }

    /// <summary>Leaves the next key to another row that waits for it.</summary>
    public void PreventDoubleAssign(KeyBinding waiting)
    {
        if (waiting == this || !ReassignKey) return;
        ReassignKey = false;
        UpdateKeyDisplay();
    }

    public void SetKey(Key code) => _keyBindingSettings.UpdateKey(new(_action, code));

    public void ResetKeyToDefault()
    {
        ChangeKeyCode(false);
        foreach (var key in _keyBindingSettings.Defaults)
            if (key.Action == _action) SetKey(key.Code);
    }

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind is PointerEventKind.Enter or PointerEventKind.Exit) _isHovering = e.Kind == PointerEventKind.Enter;
        return false;
    }

    protected override void OnCreated()
    {
        _keyBindingSettings = Scenes.Find<KeyBindingSettings>() ?? throw new InvalidOperationException($"{this} finds no keys to show.");
        button.Clicked.Add(() => ChangeKeyCode(true));
    }

    protected override void OnEnabled()
    {
        _keyBindingSettings.KeysChanged.Add(UpdateKeyDisplay);
        keyRemap.Add(PreventDoubleAssign);
        UpdateKeyDisplay();
    }

    protected override void OnDisabled()
    {
        ChangeKeyCode(false);
        _isHovering = false;
        _keyBindingSettings.KeysChanged.Remove(UpdateKeyDisplay);
        keyRemap.Remove(PreventDoubleAssign);
    }

    protected override void OnUpdate()
    {
        // The click that bound a mouse button ends with its release.
        if (_isClickSpent && !Mouse.IsDown(MouseButton.Left)) _isClickSpent = false;
        // What began the wait is not what it waits for.
        if (!ReassignKey || Time.Frame == _began || FindPressed() is not { } key) return;
        if (key >= Key.Mouse0 && !(_isHovering && allowMouseButtons))
        {
            ChangeKeyCode(false);
            return;
        }
        _isClickSpent = key == Key.Mouse0;
        ChangeKeyCode(false);
        if (!CheckForDuplicate(key)) SetKey(key);
    }

    private static Key? FindPressed()
    {
        foreach (var stroke in Keyboard.Strokes)
            if (stroke.Key != Key.None && Keyboard.WentDown(stroke.Key)) return stroke.Key;
        for (var key = Key.Mouse0; key <= Key.Mouse6; key++)
            if (Keyboard.WentDown(key)) return key;
        return null;
    }

    private void UpdateKeyDisplay()
    {
        var code = _keyBindingSettings.GetKey(_action);
        var isMissing = code == Key.None && !ReassignKey;
        PageTexts.Show(keyDisplay, ReassignKey ? "PRESS A KEY" : isMissing ? "NOT ASSIGNED" : NameOf(code));
        keyDisplay.Color = ReassignKey ? toggleColor : isMissing ? missingColor : originalColor;
        keyDisplay.FontSize = isMissing ? MissingSize : keyDisplay.Style.Size;
    }

    /// <summary>Asks the player what to do when the key works something else.</summary>
    private bool CheckForDuplicate(Key key)
    {
        var isReserved = key is Key.P or Key.Escape;
        var holder = isReserved ? KeyAction.options : _keyBindingSettings.FindAction(key);
        if (holder == KeyAction.none || holder == _action) return false;
        if (isReserved)
        {
            ErrorMessage.Show(false, "You can not bind a reserved key",
                PageTexts.Format("{0} is reserved for the {1}!", Stressed(PageTexts.Format(NameOf(key))), Stressed(PageTexts.Format("Menu"))), null, new ButtonData("Okay", null, IsImportant: true));
            return true;
        }
        ErrorMessage.Show(false, "You can not bind to the same key",
            PageTexts.Format("{0} is already assigned to {1}!", Stressed(PageTexts.Format(NameOf(key))), Stressed(PageTexts.Format(NameOf(holder)))), null,
            new ButtonData("Override", () => OverrideKeys(new(new(holder, key), new(_action, key))), IsImportant: true), new ButtonData("Cancel"));
        return true;
    }

    private static string Stressed(string words) => $"{Emphasis}{words}</color>";

    private void OverrideKeys(DoubleAssignedKeyBinding conflict)
    {
        _keyBindingSettings.UpdateKey(conflict.AlreadyAssignedKey with { Code = Key.None });
        _keyBindingSettings.UpdateKey(conflict.NewAssignedKey);
    }

    private static string NameOf(Key key) => key switch
    {
        Key.Mouse0 => "Left click",
        Key.Mouse1 => "Right click",
        Key.Mouse2 => "Middle click",
        _ => Keyboard.NameOf(key),
    };
}
