/*
 * Switches a Selectable between two stored sets of navigation links. Setting UsingAlt, whether
 * directly, through Swap or on enabling, finds the control first and then writes the chosen set
 * onto it, replacing the links it had.
 */
namespace Vantor.UI;

/// <summary>Gives a control one of two sets of links.</summary>
public sealed class SwapNavigationEvent : Component
{
    [Authored] internal Selectable? _selectable;
    [Authored] internal bool _usingAlt;
    [Authored] internal Navigation _defaultNavigation = Navigation.Automatic, _altNavigation = Navigation.Automatic;

    public bool UsingAlt
    {
        get => _usingAlt;
        set
        {
            CheckRef();
            _usingAlt = value;
            _selectable!.Navigation = value ? _altNavigation : _defaultNavigation;
        }
    }

    public void Swap() => UsingAlt = !_usingAlt;

    /// <summary>
    /// Copies whatever links the control has now, so call it while the default ones are applied.
    /// </summary>
    public void GetDefaultNavFromSelectable()
    {
        CheckRef();
        _defaultNavigation = _selectable!.Navigation;
    }

    public void CheckRef() => _selectable = _selectable.OrNone() ?? Get<Selectable>()
        ?? throw new InvalidOperationException("EventSwap >> Could not find selectable object! Must be on same object level!");

    protected override void OnEnabled() => UsingAlt = _usingAlt;
}
