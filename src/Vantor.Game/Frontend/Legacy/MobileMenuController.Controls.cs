/*
 * Shows the page of touch layouts and carries the player's choice from the record to the live
 * controls. The buttons change the record's layout data or hand the number to the layout choice,
 * and then PrepareController applies the record, repaints the page and saves. ApplyLayout also
 * serves a first start, where no page is open yet.
 */
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Records;

namespace Vantor.Frontend;

// The page of the touch controls.
public sealed partial class MobileMenuController
{
    [Authored] internal MobileMenuSelectController _layoutChoice = null!;

    /// <summary>By the number of the layout.</summary>
    [Authored] internal Button[] _layoutButtons = [];

    /// <summary>What each half of the screen is for, in each layout.</summary>
    [Authored] internal Label[] _leftHandTexts = [], _rightHandTexts = [];

    [Authored] internal Color _moveColor = Color.White, _aimColor = Color.White, _shootColor = Color.White;

    private MobileGameRunTimeScriptableObject.MobileContollerData Layout => _mobileRunTimeData.RunTimeContollerData;

    public void ButtonSwitchControl(int layout)
    {
        _layoutChoice.ButtonSwitchControl(layout);
        PrepareController();
    }

    public void ButtonEditControl(int layout)
    {
        // The layout is chosen first, so the editor opens with that one already applied.
        ButtonSwitchControl(layout);
        SwitchCanvas(MenuCanvas.EditController);
    }

    public void ButtonSwitchHandedness()
    {
        Layout.IsRightHanded = !Layout.IsRightHanded;
        PrepareController();
        // PrepareController has hidden the controls through ApplyLayout, so an open editor needs
        // them shown again.
        if (_currentCanvas == MenuCanvas.EditController) Controls.ToggleController(isPaused: false, isEditMode: true);
    }

    /// <summary>Does nothing: the editor saves by itself.</summary>
    public void SaveController()
    {
    }

    private static void Name(Label half, string text, Color color)
    {
        PageTexts.Show(half, text);
        half.Color = color;
    }

    private void ApplyLayout()
    {
        Controls.IsRightHanded = Layout.IsRightHanded;
        Controls.CurrentConfig = Layout.ControllerConfig;
        Controls.EditController.ResetControllerEditor();
        HideControls();
    }

    private void PrepareController()
    {
        ApplyLayout();
        // The moving hand is the one opposite the handedness: right-handed players move with the
        // left half. Both text arrays need an entry for each layout button.
        var (moving, aiming) = Layout.IsRightHanded ? (_leftHandTexts, _rightHandTexts) : (_rightHandTexts, _leftHandTexts);
        foreach (var (layout, button) in _layoutButtons.Index())
        {
            Paint(button, layout == (int)Layout.ControllerConfig);
            var shoots = layout == (int)Player.MobileControllerConfig.ContollerConfigs.TapToShoot;
            Name(moving[layout], "MOVE", _moveColor);
            Name(aiming[layout], shoots ? "SHOOT" : "AIM", shoots ? _shootColor : _aimColor);
        }
        SaveData();
    }
}
