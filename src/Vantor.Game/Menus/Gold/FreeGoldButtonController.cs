using Vantor.Frontend;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>Opens the window of free gold when the backend has said what is in it.</summary>
public sealed class FreeGoldButtonController : Component
{
    public void OpenFreeGoldWindow()
    {
        if (MobileMenuAction.CheckInternetRequirement()) return;
        PlayFabGameManager.Instance.RequestGetProgressiveFreeGoldData(
            () => IfStillShown(() => this.Require<MobileMenuActionPopUp>().OpenPopUp()),
            () => IfStillShown(MobileMenuAction.TellOffline));
    }

    private void IfStillShown(Action action)
    {
        if (IsActiveAndEnabled) action();
    }
}
