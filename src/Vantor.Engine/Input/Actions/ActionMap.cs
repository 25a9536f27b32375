namespace Vantor.Engine;

/// <summary>Actions that go together, such as those of play, and are switched on and off as one.</summary>
public sealed class ActionMap(string name, string id)
{
    private readonly List<InputAction> _actions = [];
    private bool _isEnabled;

    public string Name => name;
    public string Id => id;
    public IReadOnlyList<InputAction> Actions => _actions;

    /// <summary>Switching off lets go of everything.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            if (_isEnabled == value) return;
            _isEnabled = value;
            if (value) Run.Current.Input.ActionMaps.Add(this);
            else Run.Current.Input.ActionMaps.Remove(this);
            foreach (var action in _actions)
                if (value) action.Begin(Run.Current.Input.CurrentGamepad);
                else action.End();
        }
    }

    public InputAction this[string actionName] => Find(actionName)
        ?? throw new KeyNotFoundException($"The actions \"{name}\" have no \"{actionName}\".");

    public InputAction? Find(string nameOrId)
    {
        foreach (var action in _actions)
            if (action.Name == nameOrId || action.Id == nameOrId) return action;
        return null;
    }

    public ActionMap Add(ActionKind kind, string actionName, string actionId, params ActionBinding[] bindings)
    {
        _actions.Add(new InputAction(this, actionName, actionId, kind, bindings));
        return this;
    }

    public void RemoveOverrides()
    {
        foreach (var action in _actions) action.RemoveOverrides();
    }

    /// <summary>The player's own bindings as a text to be stored.</summary>
    public string SaveOverrides() => Write(static binding => binding.OverridePath);

    /// <summary>All bindings as they are in force, in the same form.</summary>
    public string DescribeBindings() => Write(static binding => binding.EffectivePath);

    private string Write(Func<ActionBinding, string?> pathOf)
    {
        var stored = new StoredOverrides();
        foreach (var action in _actions)
            foreach (var binding in action.Bindings)
                if (pathOf(binding) is { } path)
                    stored.bindings.Add(new StoredOverride { action = $"{name}/{action.Name}", id = binding.Id, path = path });
        return Json.Write(stored);
    }

    /// <summary>Takes stored bindings in place of the present ones; a text that makes no sense gives the defaults.</summary>
    public void LoadOverrides(string text)
    {
        RemoveOverrides();
        if (!Json.TryRead<StoredOverrides>(text, out var stored))
        {
            Log.Warning($"The stored bindings of \"{name}\" are unreadable; the defaults hold.");
            return;
        }
        foreach (var entry in stored.bindings)
        {
            // What another version knew, or a control that no pad has, must not leave an action without any.
            if (GamepadControl.Find(entry.path).Path.Length == 0) continue;
            foreach (var action in _actions)
                foreach (var binding in action.Bindings)
                    if (binding.Id == entry.id) binding.OverridePath = entry.path;
        }
    }

    internal void Update(Gamepad? gamepad)
    {
        foreach (var action in _actions) action.Update(gamepad);
    }

    private sealed class StoredOverrides
    {
        public List<StoredOverride> bindings = [];
    }

    private sealed class StoredOverride
    {
        public string action = "", id = "", path = "", interactions = "", processors = "";
    }
}
