using System.Globalization;
using Vantor.Frontend;

namespace Vantor.Menus;

/// <summary>The settings page of the main menu. Its tabs are lists of entries, each of which knows one setting.</summary>
public sealed class MobileMenuGameSettingsController : TabbedSettings
{
    /// <summary>Is reset together with the crosshair.</summary>
    [Authored] internal MobileMenuActionUseCustomCrosshairForADS _adsCrosshairToggle = null!;

    [Authored] internal Label? _versionField;
    private (int Width, int Height) _shownSize;

    /// <summary>Opens the tab that was open last.</summary>
    public override void PrepareSettings()
    {
        OpenTab(_currentTab);
        ShowVersion();
    }

    public void ResetCurrentTab()
    {
        foreach (var page in OpenPages) page.ResetSettings();
        if (IsCrosshairTab)
        {
            _crosshairEditor.ResetSettings();
            _adsCrosshairToggle.ResetSettings();
        }
        MobileMainMenuController.SaveRunTimeData();
    }

    /// <summary>Brings every stored setting into the game.</summary>
    public void ApplySetting()
    {
        foreach (var content in _tabContent)
            foreach (var page in content.GetAllInChildren<GameSettingsController>(includeInactive: true)) page.ApplySettings();
    }

    protected override void OnUpdate()
    {
        if (_shownSize != (Screen.Width, Screen.Height)) ShowVersion();
    }

    protected override void OnDisabled()
    {
        if (!Run.Current.HasQuit) MobileMainMenuController.SaveRunTimeData();
    }

    // The display's own size and its present one are the same, for the game never switches its mode.
    private void ShowVersion()
    {
        _shownSize = (Screen.Width, Screen.Height);
        if (!_versionField.IsAlive()) return;
        var (width, height) = Screen.DisplaySize;
        _versionField.Text = string.Create(CultureInfo.InvariantCulture,
            $"Build[{App.Version}] - {_runTimeData.VersionControlClient} || {height}x{width} - {Screen.Height}x{Screen.Width} - {height}x{width}");
    }
}
