/*
 * Switches a scope overlay on and off and chooses its sprite. Creation applies the authored choice
 * through UpdateScopeSprite, which callers use later to change it. IsActive keeps no state of its
 * own but reads and writes that of _spriteParent. Animator and image are optional, and a missing
 * one is skipped.
 */
namespace Vantor.Weapons;

/// <summary>The full-screen overlay one looks through with a sprite scope.</summary>
public sealed class ScopeSpriteUI : Component
{
    [Authored] internal Sprite? _defaultScopeSprite, _customScopeSprite;
    [Authored] internal Animator? _animator;
    [Authored] internal SceneObject _spriteParent = null!;
    [Authored] internal Image? _image;
    [Authored] internal bool _useDefault = true;

    public bool IsActive
    {
        get => _spriteParent.ActiveSelf;
        set => _spriteParent.SetActive(value);
    }

    protected override void OnCreated() => UpdateScopeSprite(_useDefault);

    public void PlayFireAnimation()
    {
        if (_animator.IsAlive()) _animator.SetTrigger("Fire");
    }

    /// <summary>Shows the usual sprite, or the player's own.</summary>
    public void UpdateScopeSprite(bool useDefault)
    {
        _useDefault = useDefault;
        if (_image.IsAlive()) _image.Sprite = useDefault ? _defaultScopeSprite : _customScopeSprite;
    }
}
