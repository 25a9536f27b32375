using Vantor.Engine;
using Vantor.Menus;
using Vantor.Weapons;

namespace Vantor.Gallery;

/// <summary>Lends the run's one settings manager the widgets of a level's panels, for as long as the level lasts.</summary>
internal sealed class SettingsPanelsLink : Component
{
    [Authored] internal TextField _frameRate = null!;
    [Authored] internal UIMenuPanelCrosshair _crosshair = null!;

    protected override void OnStarted()
    {
        var manager = SettingsManager.Instance!;
        (manager._fpsInputField, manager._crosshairMenuPanel, manager._exampleCrosshair) = (_frameRate, _crosshair, _crosshair._crosshairImage);
        Scenes.Find<CrosshairManager>(includeInactive: true)!.DeprecatedInitialize();
        manager.Initialize();
        manager.SetFPSLockType(manager._fpsLockType.GetValue());
        // The panels sleep until the pause, and what they set must hold before.
        foreach (var setting in Scenes.FindAll<SettingReplay>(includeInactive: true)) setting.Apply.Raise();
    }

    protected override void OnDestroyed()
    {
        if (!Run.Current.HasQuit && SettingsManager.Instance is { } manager) (manager._fpsInputField, manager._crosshairMenuPanel, manager._exampleCrosshair) = (null, null, null);
    }
}

/// <summary>On a row of a panel: has its setting told once when the level starts.</summary>
internal sealed class SettingReplay : Component
{
    [field: Authored] public Signal Apply { get; } = new();
}
