/*
 * Both buttons end in ButtonClosePopUp, which saves and closes the popup; ButtonRateUs sets
 * HasRated before that save, while closing alone leaves the flag as it was.
 */
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>Asks for a rating. Who gives one is never asked again.</summary>
public sealed class MobileRateUsController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;

    public void ButtonRateUs()
    {
        _mobileRunTimeData.HasRated = true;
        MobileUtils.OpenStoreLink();
        ButtonClosePopUp();
    }

    public void ButtonClosePopUp()
    {
        MobileMainMenuController.SaveRunTimeData();
        MenuController.Instance.OrNone()?.PopPopupElement(UIElementID.MobileRateUsPopUp);
    }
}
