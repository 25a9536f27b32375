/*
 * Stores the player's choice of touch layout and hand, and applies it to the live controls and the
 * layout cards. SetCanvas, ResetSettings and ButtonEditControl all go through ButtonSwitchControl,
 * which writes the run-time data first, since the controls and cards are then set from it.
 */
using Vantor.Frontend;
using Vantor.Player;
using Vantor.Records;
using static Vantor.Player.MobileControllerConfig;

namespace Vantor.Menus;

/// <summary>Lets the player choose a layout of the touch controls and arrange it.</summary>
public sealed class MobileMenuControllerSettings : GameSettingsController
{
    [Authored] internal List<MobileMenuControllerOptionDisplay> _mobileControllerDisplays = [];

    private MobileGameRunTimeScriptableObject.MobileContollerData Stored => _runTimeData.RunTimeContollerData;

    public override void SetCanvas() => ButtonSwitchControl((int)Stored.ControllerConfig);

    public override void ResetSettings()
    {
        // The hand must be stored before the switch, which reads it for both the controls and the
        // cards.
        Stored.IsRightHanded = _presetData.InitalSettings.InitRightHandedness;
        ButtonSwitchControl((int)_presetData.InitalSettings.InitControllerConfig);
    }

    /// <summary>
    /// The number is cast to ContollerConfigs without a range check, so callers must pass a value
    /// of that enum.
    /// </summary>
    public void ButtonSwitchControl(int layout)
    {
        Stored.ControllerConfig = (ContollerConfigs)layout;
        if (MobileController.Instance is { } controls)
        {
            controls.IsRightHanded = Stored.IsRightHanded;
            controls.CurrentConfig = Stored.ControllerConfig;
            controls.ToggleController(isPaused: true, isEditMode: false);
        }
        UpdateDisplays();
    }

    /// <summary>Leads to the layout's editor, which shows the controls itself.</summary>
    public void ButtonEditControl(int layout)
    {
        // Opening the editor also selects the layout. That choice stands even if the next line
        // returns for want of controls or menu.
        ButtonSwitchControl(layout);
        if (MobileController.Instance.OrNone() is not { } controls || MenuController.Instance.OrNone() is not { } pages) return;
        // The editor is older than the stack, so it could not register by itself.
        if (!pages.CheckUIElementID(UIElementID.MobileMenuControllerEditor)) pages.RegisterElement(controls.EditController.Get<UIElement>()!);
        // With a main menu present, its own canvas switch opens the editor; otherwise the page is
        // pushed onto the stack.
        if (MobileMainMenuController.Instance is { } menu) menu.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.EditController);
        else pages.PushFullscreenElement(UIElementID.MobileMenuControllerEditor);
    }

    private void UpdateDisplays()
    {
        foreach (var display in _mobileControllerDisplays)
        {
            display.Select(display.GetContollerConfigType() == Stored.ControllerConfig);
            // The hand is passed explicitly, because without an argument each refresh would flip
            // the card.
            display.SwitchHandedness(Stored.IsRightHanded);
        }
    }
}
