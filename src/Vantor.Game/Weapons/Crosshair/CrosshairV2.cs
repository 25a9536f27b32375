namespace Vantor.Weapons;

/// <summary>The crosshair in the middle of the screen.</summary>
public sealed class CrosshairV2 : Component
{
    [Authored] internal Transform? _oldCrosshair; // the picture, which gives way to this one
    private readonly List<CrosshairComponent> _crosshairComponents = [];

    protected override void OnCreated() => Object.GetAllInChildren(_crosshairComponents, includeInactive: true);

    protected override void OnStarted() => SetCrosshair();

    /// <summary>Draws what the manager, or else the scene's, reads from the store. Without any it keeps its looks.</summary>
    public void SetCrosshair(CrosshairManager? manager = null)
    {
        if (!manager.IsAlive()) manager = Scenes.Find<CrosshairManager>(includeInactive: true);
        if (!manager.IsAlive()) return;
        if (_oldCrosshair.IsAlive()) _oldCrosshair.Object.SetActive(false);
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
