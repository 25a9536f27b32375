namespace Vantor.Frontend;

/// <summary>One page back in the menu; in a level, out of the open page or into the pause.</summary>
public sealed class MobileMenuActionBackButton : MobileMenuButton
{
    /// <summary>Raised when there was somewhere to go back to.</summary>
    [field: Authored] public Signal BackButtonSuccess { get; } = new();

    public void ButtonBack()
    {
        if (!IsActiveAndEnabled) return;
        if (MobileMainMenuController.Instance.OrNone() is { } mainMenu)
        {
            if (!mainMenu.ButtonBack()) return;
        }
        else if (MenuController.Instance.OrNone() is { } menu)
        {
            menu.DisableActiveFullscreenElement();
            if (!menu.FullscreenElementVisible)
            {
                menu.PushFullscreenElement(UIElementID.PauseMenu);
                return;
            }
        }
        BackButtonSuccess.Raise();
    }
}
