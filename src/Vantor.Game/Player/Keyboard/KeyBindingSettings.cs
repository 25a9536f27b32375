namespace Vantor.Player;

/// <summary>Keeps the keys that the player chose, from one run to the next, and puts them into force.</summary>
public sealed class KeyBindingSettings : Component
{
    private const string StoredKeys = "_keybindings";

    [Authored] internal List<KeyBindingManager.Key> _defaults = [.. KeyBindingManager.DefaultKeys];
    private List<KeyBindingManager.Key> _keys = [];

    public IReadOnlyList<KeyBindingManager.Key> Defaults => _defaults;
    public IReadOnlyList<KeyBindingManager.Key> Keys => _keys;

    /// <summary>Some action has another key now.</summary>
    public Signal KeysChanged { get; } = new();

    /// <summary>The action that the key works, or none.</summary>
    public KeyAction FindAction(Key code) => _keys.Find(key => key.Code == code).Action;

    public Key GetKey(KeyAction action) => _keys.Find(key => key.Action == action).Code;

    public void UpdateKey(KeyBindingManager.Key key)
    {
        var index = _keys.FindIndex(other => other.Action == key.Action);
        if (index < 0) _keys.Add(key);
        else _keys[index] = key;
        UpdateBindings();
        SaveKeys();
        KeysChanged.Raise();
    }

    /// <summary>Completes the pair with the action's key. An action that is new keeps the pair's.</summary>
    public void LoadKey(ref KeyBindingManager.Key key)
    {
        var action = key.Action;
        if (_keys.Exists(other => other.Action == action)) key.Code = GetKey(action);
        else UpdateKey(key);
    }

    public void LoadKeys()
    {
        _keys = [.. _defaults];
        var text = Preferences.GetText(StoredKeys);
        if (text.Length == 0) return;
        var stored = new KeyBindingSaveData();
        try
        {
            foreach (var misfit in Json.Salvage(stored, text)) Log.Warning($"A stored key takes its default. {misfit}");
        }
        catch (JsonFormatException)
        {
            Log.Warning("The stored keys are unreadable; the defaults hold.");
        }
        // An action that the stored keys don't know, or bind to a key that there isn't, keeps its default.
        foreach (var key in stored.Keys)
        {
            if (!key.IsValid || key.Action is KeyAction.up or KeyAction.down) continue; // no row could ever free the keys of those two
            _keys.RemoveAll(other => other.Action == key.Action);
            _keys.Add(key);
        }
    }

    public void SaveKeys() => Preferences.SetText(StoredKeys, Json.Write(new KeyBindingSaveData { Keys = _keys }, indented: true));

    protected override void OnCreated()
    {
        LoadKeys();
        UpdateBindings();
    }

    private void UpdateBindings()
    {
        foreach (var key in _keys) KeyBindingManager.UpdateDictionary(key.Action, key.Code);
        FireTriggers.Update();
    }

    /// <summary>The keys as they are stored.</summary>
    public sealed class KeyBindingSaveData
    {
        public List<KeyBindingManager.Key> Keys = [];
    }
}
