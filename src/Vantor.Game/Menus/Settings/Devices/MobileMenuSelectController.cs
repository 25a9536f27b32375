/*
 * Stores the layout, given by its number in the enum, as the controller configuration, then hands
 * it to the touch controls and toggles them.
 */
using Vantor.Frontend;
using Vantor.Player;

namespace Vantor.Menus;

/// <summary>Chooses a layout of the touch controls.</summary>
public sealed class MobileMenuSelectController : MobileMenuButton
{
    public void ButtonSwitchControl(int layout)
    {
        var chosen = _runTimeData.RunTimeContollerData.ControllerConfig = (MobileControllerConfig.ContollerConfigs)layout;
        // Without touch controls, only the stored choice changes.
        if (MobileController.Instance.OrNone() is not { } controls) return;
        controls.CurrentConfig = chosen;
        controls.ToggleController(isPaused: true, isEditMode: false);
    }
}
