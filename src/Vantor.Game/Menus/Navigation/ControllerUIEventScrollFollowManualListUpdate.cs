using static Vantor.UI.ControllerUIEventScrollFollow;

namespace Vantor.UI;

/// <summary>Puts the rows of a folding section into a follower's list while the section is open. Both lists begin with the same group, that of the head.</summary>
public sealed class ControllerUIEventScrollFollowManualListUpdate : Component
{
    [Authored] internal Selectable? _head;
    [Authored] internal bool _usingAlt;

    [field: Authored] public ControllerUIEventScrollFollow? UIEventScrollFollow { get; set; }

    /// <summary>The groups while closed.</summary>
    [field: Authored] public List<SelectableGroup> DefaultElements { get; } = [];

    /// <summary>The groups while open.</summary>
    [field: Authored] public List<SelectableGroup> AlternativeElements { get; } = [];

    public bool UsingAlt
    {
        get => _usingAlt;
        set
        {
            CheckRef();
            _usingAlt = value;
            UpdateFollow();
        }
    }

    public void Swap() => UsingAlt = !_usingAlt;

    public void UpdateFollow()
    {
        var groups = UIEventScrollFollow!.Elements;
        // Also before opening, or a section that is shown again while open would have its rows twice.
        groups.RemoveAll(group => AlternativeElements.Contains(group) && !group.ElementList.Contains(_head!));
        var index = groups.FindIndex(group => group.ElementList.FirstOrDefault() == _head);
        if (!_usingAlt || index < 0 || AlternativeElements.Count == 0) return;
        groups.RemoveAt(index);
        groups.InsertRange(index, AlternativeElements);
    }

    public void CheckRef()
    {
        const string name = nameof(ControllerUIEventScrollFollowManualListUpdate);
        if (!_head.IsAlive()) throw new InvalidOperationException($"{name} >> Missing head, must have head to find location in list!");
        if (!UIEventScrollFollow.IsAlive()) throw new InvalidOperationException($"{name} >> No ControllerUIEventScrollFollow Set!");
    }

    protected override void OnEnabled() => UsingAlt = _usingAlt;
}
