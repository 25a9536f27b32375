namespace Vantor.UI;

/// <summary>
/// Controls that are one stop among their neighbours. A marker on this object stands for them all: a member's link to the
/// marker leads where the marker's own link does.
/// </summary>
public sealed class SelectableGroupNavigation : Component
{
    [Authored] internal Selectable _groupSelectableMarker = null!;
    [Authored] internal List<Selectable> _groupSelectables = [];
    private readonly Dictionary<Selectable, Navigation> _defaultNavigations = [];

    public Navigation GroupNavigation => _groupSelectableMarker.Navigation;
    public List<Selectable> GroupSelectables => _groupSelectables;
    public Selectable GroupSelectableMarker => _groupSelectableMarker;

    /// <summary>Takes the marker and the members as they stand now.</summary>
    public void Reset()
    {
        ResetGroupSelectable();
        FetchSelectables();
    }

    public void ResetGroupSelectable()
    {
        _groupSelectableMarker = Get<Selectable>() ?? throw new InvalidOperationException($"{this} needs a control on its object to be its marker.");
        (_groupSelectableMarker.Transition, _groupSelectableMarker.Interactable) = (Transition.None, false);
        _groupSelectableMarker.Navigation = new Navigation(NavigationMode.Explicit);
    }

    /// <summary>Also while the whole group is switched off, as one is that is being built or lies in a closed section.</summary>
    public void FetchSelectables() =>
        _groupSelectables = GetAllInChildren<Selectable>(includeInactive: true).FindAll(member => member != _groupSelectableMarker && IsOn(member.Object));

    public void FetchCurrentNavigation()
    {
        _defaultNavigations.Clear();
        foreach (var member in _groupSelectables) _defaultNavigations[member] = member.Navigation;
    }

    public void ResetToDefaultNavigation()
    {
        foreach (var (member, navigation) in _defaultNavigations)
            if (member.IsAlive()) member.Navigation = navigation;
    }

    public void SetNavigation(Navigation navigation)
    {
        _groupSelectableMarker.Navigation = navigation;
        SetNavigation();
    }

    /// <summary>Always begins from the links that the members had at first.</summary>
    public void SetNavigation()
    {
        if (_defaultNavigations.Count == 0) FetchCurrentNavigation();
        else ResetToDefaultNavigation();
        var outer = GroupNavigation;
        foreach (var member in _groupSelectables)
        {
            var own = member.Navigation;
            member.Navigation = new(own.Mode, Route(own.Up, outer.Up), Route(own.Down, outer.Down), Route(own.Left, outer.Left), Route(own.Right, outer.Right));
        }
    }

    private Selectable? Route(Selectable? own, Selectable? outer) => own == _groupSelectableMarker ? outer : own;

    private bool IsOn(SceneObject item) => item == Object || (item.ActiveSelf && IsOn(item.Parent!));
}
