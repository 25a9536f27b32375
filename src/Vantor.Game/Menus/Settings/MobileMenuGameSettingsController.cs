using System.Globalization;
using Vantor.Frontend;
using Vantor.Records;

namespace Vantor.Menus;

/// <summary>The settings page, in the menu and beside the pause: a row of tabs, and what each of them holds.</summary>
public sealed class MobileMenuGameSettingsController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal ToggleGroup _tabButtons = null!;

    /// <summary>What each tab shows, in the order of the buttons.</summary>
    [Authored] internal List<SceneObject> _tabContent = [];

    [Authored] internal CrosshairEditor? _crosshairEditor;
    [Authored] internal Label? _versionField;
    private int _currentTab;
    private (int Width, int Height) _shownSize;

    /// <summary>Opens the tab that was open last.</summary>
    public void PrepareSettings()
    {
        OpenTab(_currentTab);
        ShowVersion();
    }

    public void OpenTab(int index)
    {
        var content = _tabContent[index];
        _currentTab = index;
        _tabButtons.Index = index;
        foreach (var panel in _tabContent) panel.SetActive(panel == content);
        if (_crosshairEditor.IsAlive() && _crosshairEditor.IsActiveAndEnabled) _crosshairEditor.InitEditor();
    }

    public void ResetCurrentTab()
    {
        var content = _tabContent[_currentTab];
        foreach (var page in content.GetAllInChildren<GameSettingsController>()) page.ResetSettings();
        if (_crosshairEditor.IsAlive() && _crosshairEditor.IsActiveAndEnabled) _crosshairEditor.ResetSettings();
        MobileMainMenuController.SaveRunTimeData();
    }

    /// <summary>Brings every stored setting into the game.</summary>
    public void ApplySetting()
    {
        foreach (var content in _tabContent)
            foreach (var page in content.GetAllInChildren<GameSettingsController>(includeInactive: true)) page.ApplySettings();
    }

    protected override void OnCreated() => _tabButtons.Changed.Add(OpenTab);

    protected override void OnEnabled() => PrepareSettings();

    protected override void OnUpdate()
    {
        if (_shownSize != (Screen.Width, Screen.Height)) ShowVersion();
    }

    protected override void OnDisabled()
    {
        if (!Run.Current.HasQuit) MobileMainMenuController.SaveRunTimeData();
    }

    private void ShowVersion()
    {
        _shownSize = (Screen.Width, Screen.Height);
        if (!_versionField.IsAlive()) return;
        _versionField.Text = string.Create(CultureInfo.InvariantCulture,
            $"Build[{App.Version}] - {_runTimeData.VersionControlClient} || {_shownSize.Width}x{_shownSize.Height}");
    }
}
