using Vantor.Player;

namespace Vantor.UI;

/// <summary>
/// On a scroll view: keeps what keys and gamepad reach in sight. The list is a row of groups of controls, and the view is
/// scrolled as far as the group with the focus is along that row.
/// </summary>
public sealed class ControllerUIEventScrollFollow : Component
{
    /// <summary>For vertical bars, which have 1 at the top.</summary>
    [Authored] internal bool _invertOffset;

    /// <summary>The groups are given, not made of the content's children.</summary>
    [Authored] internal bool _useManualList;

    /// <summary>A given group takes in all controls below its own.</summary>
    [Authored] internal bool _autoFillManualList;

    private ScrollView _scrollRect = null!;
    private ScrollBar? _scrollbar;
    private int _default, _previousId, _framesUntilUpdate;

    [field: Authored] public List<SelectableGroup> Elements { get; set; } = [];

    /// <param name="defaultIndex">The group to show while none has the focus.</param>
    public void Initialize(int defaultIndex)
    {
        SetDefaultElement(defaultIndex);
        GetScrollRect();
        ListNeedUpdate();
    }

    /// <summary>Has the groups made anew when the list has settled; until then nothing is followed.</summary>
    public void ListNeedUpdate() => _framesUntilUpdate = 2;

    public void SetDefaultElement(int index) => _default = index;

    public void ClearManualElementList() => Elements = [];

    public void GetScrollRect()
    {
        _scrollRect = Get<ScrollView>() ?? throw new InvalidOperationException("ControllerUIEventScrollFollow >> The scroll view was not found; it must be on the same object.");
        _scrollbar = _scrollRect.HorizontalBar.OrNone() ?? _scrollRect.VerticalBar;
    }

    public void SubscribeListeners()
    {
        foreach (var signal in DropdownSignals()) signal.Add(ListNeedUpdate);
    }

    public void UnsubscribeListeners()
    {
        foreach (var signal in DropdownSignals()) signal.Remove(ListNeedUpdate);
    }

    public void UpdateScroll(float value)
    {
        if (!Object.ActiveInHierarchy || !_scrollbar.IsAlive()) return;
        Interface.UpdateLayout();
        _scrollbar.Value = float.IsNaN(value) ? 0 : value;
    }

    public void UpdateList()
    {
        if (!_useManualList) Elements = GroupChildren();
        else if (_autoFillManualList) VerifyFillManualElementList();
        _framesUntilUpdate = 0;
    }

    public void VerifyFillManualElementList()
    {
        var filled = new List<SelectableGroup>();
        foreach (var (index, group) in Elements.Index())
        {
            if (group.ElementList.Count == 0)
                throw new InvalidOperationException($"ControllerUIEventScrollFollow >> VerifyManualElementList found empity Element list at index {index}");
            group.ElementList.RemoveAll(static entry => !entry.IsAlive());
            filled.Add(new() { ElementList = [.. group.ElementList.SelectMany(static entry => entry.GetAllInChildren<Selectable>()).Distinct()] });
        }
        Elements = filled;
    }

    protected override void OnCreated() => GetScrollRect();

    protected override void OnEnabled()
    {
        SubscribeListeners();
        ListNeedUpdate();
    }

    protected override void OnDisabled() => UnsubscribeListeners();

    protected override void OnUpdate()
    {
        if (_framesUntilUpdate > 0 || !Focus.Selected.IsAlive() || !InputMaster.Instance.UseEventNavigation) return;
        var index = FindSelectedGroup();
        if (index == _previousId) return;
        _previousId = index;
        // What the mouse has chosen is in sight, and must not move away from under it.
        if (!Focus.IsShown) return;
        var offset = index / (Elements.Count - 1f);
        UpdateScroll(_invertOffset ? 1 - offset : offset);
    }

    protected override void OnLateUpdate()
    {
        if (_framesUntilUpdate > 0 && --_framesUntilUpdate == 0) UpdateList();
    }

    private int FindSelectedGroup()
    {
        for (var i = 0; i < Elements.Count; i++)
        {
            Elements[i].CheckSelection();
            if (Elements[i].IsSelected) return i;
        }
        return _default;
    }

    /// <summary>A group for each child that shows and is a control, with the controls right below it.</summary>
    private List<SelectableGroup> GroupChildren()
    {
        var groups = new List<SelectableGroup>();
        if (_scrollRect.Content is not { } content) return groups;
        foreach (var child in content.Transform)
        {
            if (!child.Object.ActiveSelf || child.Object.Get<Selectable>() is not { } head) continue;
            groups.Add(new() { ElementList = [head, .. child.Select(static part => part.Object.Get<Selectable>()).OfType<Selectable>()] });
        }
        return groups;
    }

    private IEnumerable<Signal> DropdownSignals() =>
        from members in Elements
        from member in members.ElementList
        let dropdown = member.OrNone()?.Get<DropDownEvent>()
        where dropdown.IsAlive()
        from signal in new[] { dropdown.OnOpen, dropdown.OnClose }
        select signal;

    /// <summary>The controls of one line of the list.</summary>
    public sealed class SelectableGroup
    {
        public bool IsSelected { get; set; }
        public List<Selectable> ElementList { get; set; } = [];

        public void AddSelectable(Selectable selectable) => ElementList.Add(selectable);

        /// <summary>What lies within a control counts as that control, so an open list holds its row in place.</summary>
        public void CheckSelection()
        {
            IsSelected = false;
            if (Focus.Selected is not { } selected)
            {
                Log.Error("SelectableGroup >> Nothing has the focus.");
                return;
            }
            if (!InputMaster.Instance.UseEventNavigation) return;
            for (var i = 0; i < ElementList.Count && !IsSelected; i++)
            {
                if (ElementList[i].IsAlive()) IsSelected = selected.Transform.IsChildOf(ElementList[i].Transform);
                else Log.Warning($"SelectableGroup >> _elementList[{i}] == null");
            }
        }
    }
}
