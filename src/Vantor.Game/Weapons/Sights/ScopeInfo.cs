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

/// <summary>How a sight sits on its weapon.</summary>
public sealed class ScopeView : Component
{
    public enum ScopeLocation { Rail, IronSight }

    [Authored] internal ScopeLocation _attachmentPoint;
    [Authored] internal ScopeMaterial? _material;
    [Authored] internal int _renderLayer;
    [Authored] internal Transform? _scopeCenter;
    [Authored] internal bool _scopeNeedsRail;

    public ScopeLocation AttachmentPoint { get => _attachmentPoint; set => _attachmentPoint = value; }
    public ScopeMaterial? Material { get => _material; set => _material = value; }
    public Transform? ScopeCenter => _scopeCenter;
    public bool ScopeNeedsRail => _scopeNeedsRail;

    public int RenderLayer
    {
        get => _renderLayer;
        set
        {
            _renderLayer = value;
            UpdateRenderLayer();
        }
    }

    public void UpdateRenderLayer() => Object.SetLayerInChildren(_renderLayer);
}
