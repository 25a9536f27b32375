namespace Vantor.Foundation;

/// <summary>
/// The pages, or the popups: those that are registered, those that are pushed, and the one that shows,
/// which is the pushed one of highest priority.
/// </summary>
internal sealed class ElementStack
{
    private readonly Dictionary<UIElementID, UIElement> _registered = [];
    private readonly List<UIElement> _pushed = [];
    private UIElement? _shown;

    public UIElement? Shown => _shown.IsAlive() ? _shown : null;
    public bool ShownIsVisible => _shown.IsAlive() && _shown.IsVisible;

    private UIElement? First => _pushed.Count > 0 ? _pushed[0] : null;

    public bool Contains(UIElement element) => _pushed.Contains(element);

    public bool IsRegistered(UIElement element) => _registered.GetValueOrDefault(element.ID) == element || Contains(element);

    public bool Register(UIElement element)
    {
        if (_registered.TryGetValue(element.ID, out var present) && present.IsAlive())
            return false;
        _registered[element.ID] = element;
        return true;
    }

    /// <summary>Forgets the element; true when it was pushed.</summary>
    public bool Remove(UIElement element)
    {
        if (_registered.TryGetValue(element.ID, out var present) && present == element)
            _registered.Remove(element.ID);
        return _pushed.Remove(element);
    }

    public bool Push(UIElementID id)
    {
        if (!_registered.TryGetValue(id, out var element) || _pushed.Contains(element))
            return false;

        // Equal priorities keep the order in which they were pushed.
        var index = _pushed.Count;
        while (index > 0 && _pushed[index - 1].Priority < element.Priority)
            index--;
        _pushed.Insert(index, element);
        return true;
    }

    public bool Pop(UIElementID id)
    {
        if (!_registered.TryGetValue(id, out var element) || !_pushed.Contains(element))
            return false;

        _pushed.Remove(element);
        if (_shown == element)
            HideShown();
        return true;
    }

    public void DisableAll()
    {
        foreach (var element in _pushed.ToArray())
            element.Disable();
        _pushed.Clear();
    }

    /// <summary>Makes the first pushed element the shown one.</summary>
    public void Update()
    {
        if (_shown != First)
            HideShown();
        // Whoever heard that the former one was disabled may have changed the stack meanwhile.
        if (_shown == First)
            return;

        _shown = First;
        if (!_shown.IsAlive())
            return;
        Report.Tell("SHOWN", ("page", _shown.ID));
        _shown.Enable();
    }

    public void SetHidden(bool hidden)
    {
        foreach (var element in _pushed)
            element.Hidden = hidden;
    }

    private void HideShown()
    {
        var shown = _shown;
        _shown = null;
        if (shown.IsAlive())
            shown.Disable();
    }
}
