namespace Vantor.UI;

/// <summary>The arrow on the head of a folding section. It is mirrored while the section is closed.</summary>
public sealed class TabMenuButtonComponent : Component
{
    /// <summary>The section on the parent object, unless set.</summary>
    [Authored] internal TabMenuComponenent? _tabMenuParent;

    [Authored] internal LayoutRect? _tabIndicator;
    [Authored] internal bool _isToggled;

    public void ToggleDirection()
    {
        if (!_tabIndicator.IsAlive())
        {
            Log.Error($"TabMenuButtonComponent.ToggleDirection() >> _tabIndicator == null; {Object.Name}");
            return;
        }
        if (_tabMenuParent.IsAlive()) _isToggled = _tabMenuParent.Toggled;
        var scale = new Vector3(_isToggled ? 1 : -1, 1, 1);
        if (_tabIndicator.Transform.LocalScale != scale) _tabIndicator.Transform.LocalScale = scale;
    }

    protected override void Validate()
    {
        _tabMenuParent = _tabMenuParent.OrNone() ?? Object.Parent.OrNone()?.Get<TabMenuComponenent>();
        ToggleDirection();
    }

    protected override void OnUpdate() => ToggleDirection();
}
