namespace Vantor.Frontend;

/// <summary>One panel of a <see cref="UIManager"/>.</summary>
public class UIMenuPanel : Component
{
    public bool IsActive
    {
        get => Object.ActiveInHierarchy;
        set => Object.SetActive(value);
    }
}

/// <summary>Opens the manager whenever the pause page is shown. It belongs on the page, not on a panel that the manager switches.</summary>
public sealed class UIMenuPanelMain : Component
{
    [Authored] internal UIManager _uiManager = null!;

    protected override void OnEnabled() => _uiManager.OpenMenu();
}
