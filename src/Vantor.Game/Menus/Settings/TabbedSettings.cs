using Vantor.Records;
using Vantor.UI;

namespace Vantor.Menus;

/// <summary>What the settings page of the menu and that of a level share: a row of tabs, and what each of them holds.</summary>
public abstract class TabbedSettings : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal List<ButtonDisplayComponent> _tabButtons = [];

    /// <summary>What each tab shows, in the order of the buttons.</summary>
    [Authored] internal List<SceneObject> _tabContent = [];

    /// <summary>For each tab, where the focus goes down to from the buttons.</summary>
    [Authored] internal List<Selectable> _tabStartSelectable = [];

    [Authored] internal bool _updateTabButtonNavigation = true;
    [Authored] internal CrosshairEditor _crosshairEditor = null!;
    private protected int _currentTab;

    private protected bool IsCrosshairTab => _crosshairEditor.Transform.IsChildOf(_tabContent[_currentTab].Transform);

    /// <summary>The lists of the open tab.</summary>
    private protected List<GameSettingsController> OpenPages => _tabContent[_currentTab].GetAllInChildren<GameSettingsController>(includeInactive: true);

    public abstract void PrepareSettings();

    public void OpenTab(int index)
    {
        _currentTab = index;
        var content = _tabContent[index];
        foreach (var panel in _tabContent) panel.SetActive(panel == content);
        foreach (var (i, tab) in _tabButtons.Index())
        {
            tab.Selected = i == index;
            var button = tab.ButtonComponent!;
            if (_updateTabButtonNavigation) button.Navigation = button.Navigation with { Down = _tabStartSelectable[index] };
        }
        if (Get<ControllerUIEventManager>() is { } focus) focus.DefaultFocus = _tabButtons[index].ButtonComponent!.Object;
        if (IsCrosshairTab && _crosshairEditor.IsActiveAndEnabled) _crosshairEditor.InitEditor();
        foreach (var page in OpenPages) page.Initialize();
        foreach (var list in content.GetAllInChildren<ControllerUIEventScrollFollow>()) list.Initialize(0);
    }

    protected override void OnEnabled()
    {
        PrepareSettings();
        Get<ControllerUIEventManager>()?.SetDefault();
    }
}
