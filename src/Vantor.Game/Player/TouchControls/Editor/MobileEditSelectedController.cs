/*
 * Shows the name and picture of the selected touch control and keeps the size and lock buttons
 * round it. SetSelectedController and ResetEditor set and clear the selection, and OnLateUpdate
 * follows the control on the screen. The size and lock methods change the selected
 * ControllerCustomizeData and call UpdateOnce, on which the page applies the arrangement and
 * rebuilds the controls. Refresh then fetches the new MobileInputObject for the same data.
 */
using Vantor.Localization;

namespace Vantor.Player;

/// <summary>What stands round the selected touch control: its name, its size buttons and its lock.</summary>
public sealed class MobileEditSelectedController : Component
{
    /// <summary>
    /// Has to stay in ascending order, since Step moves to the neighbouring entry.
    /// </summary>
    private static readonly float[] _sizes = [75, 100, 150, 200, 225, 250, 275, 300];

    [Authored] internal MobileControllerCustomize _editor = null!;
    [Authored] internal float _defaultWidth = 100; // room that the buttons need beside a control
    [Authored] internal Label _selectedAction = null!;
    [Authored] internal Image _selectedImage = null!;
    [Authored] internal Sprite? _defaultImage; // while nothing is selected
    [Authored] internal LayoutRect _canvas = null!; // stands on the control and holds all the others
    [Authored] internal LayoutRect _ControllerPositionCanvas = null!; // marks the control
    [Authored] internal LayoutRect _scalePlus = null!, _scaleMin = null!, _lockCanvas = null!;
    [Authored] internal Image _lockImage = null!;
    [Authored] internal Sprite _lockClosedSprite = null!, _lockOpenSprite = null!;
    private MobileInputObject? _selectionInputObject;
    private ControllerCustomizeData? _selectionData;

    public Image SelectedImage => _selectedImage;
    public Label SelectedAction => _selectedAction;

    public ControllerCustomizeData? GetSelectedController() => _selectionData;

    public void SetSelectedController(MobileInputObject selected, MobileInputConfig config, ControllerCustomizeData data)
    {
        (_selectionInputObject, _selectionData) = (selected, data);
        PageTexts.Show(_selectedAction, KeyBinding.NameOf(config.Action));
        ShowPicture(config.InputHandleSprite ?? _defaultImage);
        _canvas.Object.SetActive(true);
    }

    public void ResetEditor()
    {
        (_selectionInputObject, _selectionData) = (null, null);
        PageTexts.Show(_selectedAction, "");
        ShowPicture(_defaultImage);
        _canvas.Object.SetActive(false);
        // Without a button, Cover parks the idle control at (-200, -200), outside the window.
        Cover(KeyAction.debug6, null);
        Cover(KeyAction.debug7, null);
        Cover(KeyAction.debug8, null);
    }

    public void IncreaseSize() => Step(1);
    public void DecreaseSize() => Step(-1);

    public void LockInput()
    {
        if (_selectionData is not { CanLocked: true } data) return;
        data.IsLocked = !data.IsLocked;
        _editor.UpdateOnce();
    }

    /// <summary>The controls were built afresh; what was selected still is.</summary>
    internal void Refresh()
    {
        // The data outlives a rebuild but the MobileInputObject doesn't, so it is found again
        // through the action.
        if (_selectionData is { } data && MobileInputManager.Instance.GetAssignedInput(data.Action) is { } input)
            _selectionInputObject = MobileController.Instance.OrNone()?.GetController(input);
    }

    protected override void OnLateUpdate()
    {
        if (_selectionData is not { } data || _selectionInputObject is not { } selected) return;
        // Turns control sizes into units of _canvas. With both scales at 1.5 the factor is 1, so a
        // control of 150 keeps size 150 and its buttons stand 75 + 50 = 125 from its centre.
        var scale = selected.Input.Scale / _canvas.Transform.Scale.X;
        var size = data.Size * scale;
        var position = selected.Frame.ScreenPosition;
        _canvas.ScreenPosition = position;
        _ControllerPositionCanvas.ExtraSize = new Vector2(size);
        _lockCanvas.Object.SetActive(data.CanLocked);
        _lockImage.Sprite = data.IsLocked ? _lockClosedSprite : _lockOpenSprite;

        // The buttons stand where the window has room for them.
        var beside = size / 2 + 50 * scale;
        // This one is in screen pixels, as it is compared with the screen position: a size of 150,
        // a scale of 1.5 and the default width of 100 give (100 + 75) * 1.5 = 262.5. A control at
        // X 200 then counts as at the side, so its size buttons go above and below it and the lock
        // goes towards the middle.
        var margin = (_defaultWidth + data.Size / 2) * selected.Input.Scale;
        var isAtSide = position.X <= margin || position.X >= Screen.Width - margin;
        _scalePlus.Offset = isAtSide ? new Vector2(0, beside) : new Vector2(beside, 0);
        _scaleMin.Offset = -_scalePlus.Offset;
        _lockCanvas.Offset = isAtSide
            ? new Vector2(position.X <= margin ? beside : -beside, 0)
            : new Vector2(0, position.Y >= Screen.Height - margin ? -beside : beside);
        // Has to follow the offsets above, because Cover reads the screen position that they give
        // the buttons.
        Cover(KeyAction.debug6, data.CanLocked ? _lockCanvas : null);
        Cover(KeyAction.debug7, _scalePlus);
        Cover(KeyAction.debug8, _scaleMin);
    }

    /// <summary>Lays an idle control over a button, so that a press on it moves nothing that lies below.</summary>
    private static void Cover(KeyAction idle, LayoutRect? button)
    {
        if (MobileController.Instance.OrNone()?.GetControllerConfig(idle) is { } control)
            control.RestPosition = button.IsAlive() ? button.ScreenPosition : new Vector2(-200);
    }

    private void ShowPicture(Sprite? picture)
    {
        _selectedImage.Sprite = picture;
        _selectedImage.Object.SetActive(picture is not null);
    }

    private void Step(int direction)
    {
        if (_selectionData is not { } data) return;
        var index = Array.IndexOf(_sizes, data.Size);
        // Sizes are matched exactly, and one that isn't in the list goes to 75 in either
        // direction. From 150 a step up gives 200, and with a SizeDelta of 0.4 the handle becomes
        // 80. At either end of the list the size stays as it is.
        data.Size = index < 0 ? _sizes[0] : _sizes[Math.Clamp(index + direction, 0, _sizes.Length - 1)];
        data.InnerSize = data.Size * data.SizeDelta;
        _editor.UpdateOnce();
    }
}
