namespace Vantor.Weapons;

/// <summary>A sight that can be mounted on a weapon.</summary>
public sealed class ScopeInfo : Component
{
    [Authored] internal Transform? _scopeCenter;
    [Authored] internal bool _scopeNeedsRail;
    [Authored] internal ScopeView? _view; // none: the one beside it

    /// <summary>The point the eye looks through.</summary>
    public Transform? ScopeCenter => _scopeCenter;
    public bool ScopeNeedsRail => _scopeNeedsRail;
    public ScopeView? View { get => _view; set => _view = value; }

    protected override void OnCreated()
    {
        if (!_view.IsAlive()) _view = Get<ScopeView>();
    }
}
