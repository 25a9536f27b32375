using Vantor.Online;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>Base of the buttons and settings entries of the menus.</summary>
public abstract class MobileMenuAction : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _presetData = null!;

    /// <summary>Shows the stored value.</summary>
    public abstract void Initialize();

    /// <summary>Goes back to the default.</summary>
    public abstract void ResetSettings();

    /// <summary>True when the statistics service can't be reached; the player has then been told.</summary>
    public static bool CheckInternetRequirement()
    {
        if (MobileScriptableObjectHolder.Instance.OrNone()?.MobileGameRunTimeData.APIstatus != APIStatus.NoConnection) return false;
        TellOffline();
        return true;
    }

    /// <summary>Tells the player why the services don't answer.</summary>
    public static void TellOffline()
    {
        if (!AccountTrouble.Tell()) MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.MobileNoInternetPopUp);
    }

    /// <summary>To a number of decimals, exact halves to the even neighbour.</summary>
    public static float Round(float value, int digits)
    {
        var unit = MathF.Pow(10, digits);
        return MathF.Round(value * unit) / unit;
    }

    protected override void OnEnabled() => Initialize();
}
