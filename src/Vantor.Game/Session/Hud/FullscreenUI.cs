/*
 * Holds the tint in _textureColor and hands it to the image through TextureColor, at creation and
 * at each later change.
 */
namespace Vantor.Session;

/// <summary>The tint behind a page that covers the whole screen.</summary>
public sealed class FullscreenUI : Component
{
    [Authored] internal Image _backgroundTexture = null!;
    [Authored] internal Color _textureColor = Color.FromBytes(35, 41, 69, 200);

    public Color TextureColor
    {
        get => _textureColor;
        set => _backgroundTexture.Color = _textureColor = value;
    }

    public float TextureAlpha
    {
        get => _textureColor.A;
        // Goes through TextureColor to keep field and image equal; red, green and blue stay.
        set => TextureColor = _textureColor with { A = value };
    }

    public Sprite? TextureSprite
    {
        get => _backgroundTexture.Sprite;
        set => _backgroundTexture.Sprite = value;
    }

    protected override void OnCreated() => TextureColor = _textureColor;
}
