/*
 * Registers a renderer's surface with DissolveMaterialManager under a group number; in late update
 * the manager hands it the positions of that group's targets, which go to the material as vectors
 * and a count. The registration lasts until destruction, so disabling alone does not end it.
 */
namespace Vantor.Targets;

/// <summary>A surface that opens around the targets of its group.</summary>
public sealed class DissolveMaterial : Component
{
    public const int MAX_TARGETS = 30;

    [Authored] internal int _group;
    private Renderer? _renderer;

    public int DissolveGroup
    {
        get => _group;
        set
        {
            _group = value;
            if (IsActiveAndEnabled) DissolveMaterialManager.Instance.RegisterMaterial(this);
        }
    }

    protected override void OnCreated()
    {
        if (!TryGet(out _renderer)) Enabled = false;
    }

    protected override void OnEnabled() => DissolveMaterialManager.Instance.RegisterMaterial(this);

    protected override void OnDestroyed() => DissolveMaterialManager.FindExisting()?.UnregisterMaterial(this);

    public void UpdateTargetPositions(ReadOnlySpan<Vector4> positions)
    {
        var material = _renderer!.OwnMaterial();
        // With no targets the old vectors stay in the material, but the count of 0 still goes out
        // below.
        if (positions.Length > 0) material.SetVectors("_DissolvePositions", positions);
        material.SetInteger("_TargetCount", positions.Length);
    }
}
