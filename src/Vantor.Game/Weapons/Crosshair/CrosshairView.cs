namespace Vantor.Weapons;

/// <summary>The HUD element that holds the crosshair: the older one that is a single picture, and the overlay of sprite scopes.</summary>
public sealed class CrosshairView : Component
{
    [Authored] internal ScopeSpriteUI? _scopeSpriteUI;
    [Authored] internal Image _crosshairSprite = null!;

    public ScopeSpriteUI? ScopeSpriteUI { get => _scopeSpriteUI; set => _scopeSpriteUI = value; }
    public Image CrosshairSprite => _crosshairSprite;

    /// <summary>The picture has the place of the crosshair that is drawn from parts.</summary>
    public bool UsesPicture => _crosshairSprite.Object.ActiveSelf;

    public bool ShowCrosshair { get => _crosshairSprite.Enabled; set => _crosshairSprite.Enabled = value; }
    public Sprite? Sprite { get => _crosshairSprite.Sprite; set => _crosshairSprite.Sprite = value; }
    public float Opacity { get => Color.A; set => _crosshairSprite.Color = Color.WithAlpha(value); }

    /// <summary>Writing keeps the opacity.</summary>
    public Color Color { get => _crosshairSprite.Color; set => _crosshairSprite.Color = value.WithAlpha(Opacity); }
}
