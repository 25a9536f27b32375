using Vantor.Menus;
using Vantor.Player;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Frontend;

/// <summary>The pause companion of older levels: it switches between the pause's panel and the settings itself, without the menu stack.</summary>
public sealed class MobileMenu : Component
{
    [Authored] internal PauseMenu _pauseMenu = null!;
    [Authored] internal SceneObject Menu = null!;
    [Authored] internal MobileGameSettings Settings = null!;

    public CrosshairManager? CrosshairManager => MobileScriptableObjectHolder.Instance.OrNone()?.CrosshairManager;

    public void OpenSettings()
    {
        Menu.SetActive(false);
        Settings.Object.SetActive(true);
        Settings.PrepareSettings();
        Settings.ApplySettings();
        _pauseMenu.InOptions = true;
    }

    public void CloseMenu() => HideSettings();

    public void SaveSettings() => MobileMenuController.Save();

    public void HideSettings()
    {
        // The press that closed the settings must not close the pause too.
        (_pauseMenu.InOptions, _pauseMenu.Wait) = (false, true);
        Menu.SetActive(true);
        Settings.Object.SetActive(false);
        Settings.ApplySettings();
        if (MobileController.Instance.OrNone() is not { } controls) return;
        controls.EditController.Object.SetActive(false);
        controls.ConfigureContols();
        controls.EditController.LoadCustomConfig();
        controls.EditController.ResetControllerEditor();
        controls.ToggleController(isPaused: true, isEditMode: false);
    }

    /// <summary>The way back from the settings.</summary>
    public void CloseSettings()
    {
        HideSettings();
        SaveSettings();
    }

    /// <summary>Does nothing: in this generation a new crosshair shows with the next level.</summary>
    public void SetCrosshair()
    {
    }

    protected override void OnEnabled() => HideSettings();
}
