namespace Vantor.Targets;

/// <summary>Removes a mark that comes from no pool, after a while.</summary>
public sealed class DecalDestroyer : Component
{
    [Authored] internal float lifeTime = 5;

    protected override void OnStarted() => Object.Destroy(lifeTime);
}

/// <summary>Sets up a mark's template in one of two looks: a sprite that hangs in the world, or a surface with a material.</summary>
public sealed class DecalController : Component
{
    [Authored] internal Sprite? _image;
    [Authored] internal Material? _decalMaterial;
    [Authored] internal Vector2 _aspect = new(6, 1);
    [Authored] internal bool _useSpriteRendering;
    [Authored] internal Renderer? _meshRenderer;
    [Authored] internal Image? _spriteRenderer;

    protected override void Validate()
    {
        if (_image is null || !_meshRenderer.IsAlive() || !_spriteRenderer.IsAlive()) return;
        _meshRenderer.Transform.LocalScale = _spriteRenderer.Transform.Parent!.LocalScale = new Vector3(_aspect, 1);
        _spriteRenderer.Object.SetActive(_useSpriteRendering);
        _meshRenderer.Object.SetActive(!_useSpriteRendering);
        _spriteRenderer.Sprite = _image;
        if (_decalMaterial is not null) _meshRenderer.Material = _decalMaterial;
    }
}
