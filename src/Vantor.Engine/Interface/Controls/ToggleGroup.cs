namespace Vantor.Engine;

/// <summary>A radio group: toggles of which only one is on at a time: segments, tabs, lists.</summary>
public sealed class ToggleGroup : Widget
{
    [Authored] private bool _allowsNone;
    [Authored] private List<Toggle> _members = [];
    [Authored] private Signal<int> _changed = new();

    /// <summary>Whether the one that is on can be clicked off.</summary>
    public bool AllowsNone
    {
        get => _allowsNone;
        set => _allowsNone = value;
    }

    public IReadOnlyList<Toggle> Members => _members;

    /// <summary>Raised with the number of the toggle that went on.</summary>
    public Signal<int> Changed => _changed;

    /// <summary>Number of the toggle that is on, or -1.</summary>
    public int Index
    {
        get => _members.FindIndex(static toggle => toggle.IsOn);
        set
        {
            if (value >= 0 && value < Members.Count) Members[value].IsOn = true;
        }
    }

    internal void Add(Toggle toggle) => _members.Add(toggle);

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var toggle in _members)
            if (toggle != chosen) toggle.IsOn = false;
        _changed.Raise(_members.IndexOf(chosen));
    }
}
