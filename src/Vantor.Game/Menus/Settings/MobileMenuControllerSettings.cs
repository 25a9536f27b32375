/*
 * Stores the chosen touch layout and handedness, passes them to the live controls if there are
 * any, and shows them on the layout previews. Opening the page, resetting it, choosing a layout
 * and editing one all go through ButtonSwitchControl, so store, controls and previews change
 * together. The stored data is the source for all three, and OnUpdate watches it for a change of
 * hand made elsewhere.
 */
using Vantor.Player;
using Vantor.Records;
using static Vantor.Player.MobileControllerConfig;

namespace Vantor.Menus;

/// <summary>Lets the player choose a layout of the touch controls and arrange it.</summary>
public sealed class MobileMenuControllerSettings : GameSettingsController
{
    [Authored] internal List<MobileMenuControllerOptionDisplay> _mobileControllerDisplays = [];

    private MobileGameRunTimeScriptableObject.MobileContollerData Stored => _runTimeData.RunTimeContollerData;

    /// <summary>
    /// Runs the stored layout through the normal choice, which writes back the same value but
    /// brings controls and previews into line.
    /// </summary>
    public override void Initialize() => ButtonSwitchControl(Stored.ControllerConfig);

    public override void ResetSettings()
    {
        // Must come before the switch, which reads the stored hand for both the controls and the
        // previews.
        Stored.IsRightHanded = _presetData.InitalSettings.InitRightHandedness;
        ButtonSwitchControl(_presetData.InitalSettings.InitControllerConfig);
    }

    public void ButtonSwitchControl(ContollerConfigs layout)
    {
        Stored.ControllerConfig = layout;
        // Without live controls the choice is still stored and shown.
        if (MobileController.Instance is { } controls)
        {
            controls.IsRightHanded = Stored.IsRightHanded;
            controls.CurrentConfig = layout;
            controls.ToggleController(isPaused: true, isEditMode: false);
        }
        UpdateDisplays();
    }

    /// <summary>Opens the layout's editor over this page.</summary>
    public void ButtonEditControl(ContollerConfigs layout)
    {
        // Chosen first, so that the editor opens with this layout in use.
        ButtonSwitchControl(layout);
        if (MobileController.Instance is { } controls) controls.EditController.Object.SetActive(true);
    }

    // The editor changes hands too.
    protected override void OnUpdate()
    {
        // The first preview can speak for the rest because UpdateDisplays gives them all the same
        // hand. The list must therefore hold at least one preview.
        if (_mobileControllerDisplays[0].TsRightHandeded != Stored.IsRightHanded) UpdateDisplays();
    }

    private void UpdateDisplays()
    {
        foreach (var display in _mobileControllerDisplays)
        {
            display.Select(display.ContollerConfig == Stored.ControllerConfig);
            display.SwitchHandedness(Stored.IsRightHanded);
        }
    }
}
