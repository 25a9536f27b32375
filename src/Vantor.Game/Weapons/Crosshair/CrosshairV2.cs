namespace Vantor.Weapons;

/// <summary>The crosshair in the middle of the screen.</summary>
public sealed class CrosshairV2 : Component
{
    private readonly List<CrosshairComponent> _crosshairComponents = [];

    protected override void OnCreated() => Object.GetAllInChildren(_crosshairComponents, includeInactive: true);

    protected override void OnStarted() => SetCrosshair();

    /// <summary>Draws what the manager, or else the scene's, reads from the store. Without any it keeps its looks.</summary>
    public void SetCrosshair(CrosshairManager? manager = null)
    {
        if (!manager.IsAlive()) manager = Scenes.Find<CrosshairManager>(includeInactive: true);
        if (!manager.IsAlive()) return;
        manager.MobileInitialize();
        foreach (var component in _crosshairComponents)
            foreach (var settings in manager.CrosshairSettings)
            {
                if (settings.CrosshairComponentType != component.ComponentType) continue;
                component.Settings.CopyLook(settings);
                component.UpdateImage();
            }
    }
}

/// <summary>The HUD element that holds the crosshair and the overlay of sprite scopes.</summary>
public sealed class CrosshairView : Component
{
    [Authored] internal ScopeSpriteUI? _scopeSpriteUI;
    [Authored] internal Image? _crosshairSprite;

    public ScopeSpriteUI? ScopeSpriteUI { get => _scopeSpriteUI; set => _scopeSpriteUI = value; }

    public bool ShowCrosshair
    {
        get => _crosshairSprite.IsAlive() && _crosshairSprite.Enabled;
        set
        {
            if (_crosshairSprite.IsAlive()) _crosshairSprite.Enabled = value;
        }
    }
}
