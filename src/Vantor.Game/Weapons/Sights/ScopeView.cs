/*
 * Holds how a sight attaches to a weapon and which layer it is drawn on. The values come from
 * authored fields; the layer alone has an effect here, since setting it passes it on to the object
 * and its children.
 */
namespace Vantor.Weapons;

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

    /// <summary>
    /// Applies the stored layer again without changing it, for use when the field or the children
    /// have changed since the property was last set.
    /// </summary>
    public void UpdateRenderLayer() => Object.SetLayerInChildren(_renderLayer);
}
