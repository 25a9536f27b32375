/*
 * Passes presses of menu buttons on to the menu controllers. MobileMenuButton fills in the
 * settings methods with empty bodies, so a derived button adds just its press handler. Handlers
 * that need the service first ask CheckInternetRequirement, which returns true when the press must
 * be dropped. Calls made through a controller's Instance do nothing when there is none.
 */
namespace Vantor.Frontend;

/// <summary>A button of the menus, which has no setting to show.</summary>
public abstract class MobileMenuButton : MobileMenuAction
{
    /// <summary>
    /// Still runs each time the button is enabled, through the base class.
    /// </summary>
    public override void Initialize()
    {
    }

    public override void ResetSettings()
    {
    }
}

public sealed class MobileMenuActionPlayAgain : MobileMenuButton
{
    public void PlayAgain() => MobileMainMenuController.StartCurrentlySelectedGameMode();
}

public sealed class MobileMenuActionDiscord : MobileMenuButton
{
    public void ButtonDiscord()
    {
        if (!CheckInternetRequirement()) MobileMainMenuController.Instance.OrNone()?.ButtonDiscord();
    }
}

public sealed class MobileMenuActionLeaderBoard : MobileMenuButton
{
    public void ButtonLeaderBoard()
    {
        if (!CheckInternetRequirement()) MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.LeaderBoard);
    }
}

public sealed class MobileMenuActionAccountPopup : MobileMenuButton
{
    public void OpenAccountPopup() => MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.MobileAccountPopUp);
}

public sealed class MobileMenuActionCloseCurrentPopup : MobileMenuButton
{
    public void ClosePopup() => MenuController.Instance.OrNone()?.DisableActivePopupElement();
}

/// <summary>Opens a popup, unless that needs a connection and there is none.</summary>
public sealed class MobileMenuActionPopUp : MobileMenuButton
{
    [Authored] internal bool _isNetworkRequired = true;
    /// <summary>
    /// Takes any element despite its name; the daily reward is just the default.
    /// </summary>
    [Authored] internal UIElementID _mobileFreeGoldPopUp = UIElementID.MobileDailyRewardPopUp;

    public void OpenPopUp()
    {
        // The flag is tested first, so a popup that works offline never triggers the offline
        // notice.
        if (!_isNetworkRequired || !CheckInternetRequirement()) MenuController.Instance.OrNone()?.PushPopupElement(_mobileFreeGoldPopUp);
    }
}
