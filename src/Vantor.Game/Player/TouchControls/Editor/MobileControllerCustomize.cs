using Vantor.Records;

namespace Vantor.Player;

/// <summary>
/// The page on which players arrange their touch controls, by finger or by mouse. It also brings the saved arrangement
/// into play before a session.
/// </summary>
public sealed partial class MobileControllerCustomize : Component
{
    [Authored] internal List<KeyAction> _ignoreActions = []; // left as they were made
    [Authored] internal MobileEditSelectedController _selectedControllerEditor = null!;
    [Authored] internal List<CustomControllerZones> _controllerZones = [];
    [Authored] internal LayoutRect _customRectTransform = null!; // shows what to take hold of to move the joystick
    private ConfigSaveData _customControllerData = new();
    private ControllerCustomizeData? _held;
    private Vector2 _heldFrom;
    private Vector2 _window;
    private bool _updateOnce;

    public IReadOnlyList<KeyAction> IgnoreActions => _ignoreActions;

    private static MobileController Controller => MobileController.Instance.OrNone()
        ?? throw new InvalidOperationException("There are no touch controls to arrange.");

    private ConfigCustomData CurrentData => _customControllerData.GetConfigData(Controller.CurrentConfig);

    public void AddIgnoreAction(KeyAction action)
    {
        if (!_ignoreActions.Contains(action)) _ignoreActions.Add(action);
    }

    /// <summary>Brings the arrangement back that the game came with.</summary>
    public void resetToDefault()
    {
        _selectedControllerEditor.ResetEditor();
        _customControllerData = LoadDefaults();
        ApplyCustomData(isEditMode: Object.ActiveInHierarchy);
        SaveConfig();
    }

    public void ToggleHandedness()
    {
        var isRightHanded = !Controller.IsRightHanded;
        Controller.IsRightHanded = isRightHanded;
        ApplyCustomData(isEditMode: true);
        SaveConfig();
        if (MobileScriptableObjectHolder.Instance is not { } holder) return;
        holder.MobileGameRunTimeData.RunTimeContollerData.IsRightHanded = isRightHanded;
        holder.SaveRunTimeData();
    }

    /// <summary>Shows all controls, with none of them selected.</summary>
    public void ResetControllerEditor()
    {
        Controller.HideAllControllers = false;
        _selectedControllerEditor.ResetEditor();
    }

    /// <summary>Has the working arrangement applied as soon as no finger is on a control.</summary>
    public void UpdateOnce() => _updateOnce = true;

    protected override void OnEnabled()
    {
        _window = Window;
        _customControllerData = LoadArrangement() ?? Capture();
        _selectedControllerEditor.ResetEditor();
        ApplyCustomData(isEditMode: true);
    }

    protected override void OnDisabled()
    {
        _held = null;
        SaveConfig();
        _selectedControllerEditor.ResetEditor();
        if (MobileController.Instance is { } controller) controller.ToggleController(isPaused: true, isEditMode: false);
    }

    protected override void OnUpdate()
    {
        if (_window != Window)
        {
            _customControllerData.Move(_window, Window);
            _window = Window;
            _updateOnce = true;
        }
        var touched = MobileInputManager.Instance.GetInputAction(isFirstInList: true);
        if (touched != KeyAction.none) EditControl(touched);
        else
        {
            _held = null;
            if (_updateOnce) ApplyCustomData(isEditMode: true);
        }
    }

    protected override void OnLateUpdate() => PlaceJoystickSquare();

    /// <summary>A touch selects the control, a drag takes it along.</summary>
    private void EditControl(KeyAction action)
    {
        if (CurrentData.GetControllerData(action) is not { } data) return;
        var input = MobileInputManager.Instance.GetAssignedInput(action)!;
        if (input.IsClicked && IsTakenHold(input))
        {
            (_held, _heldFrom) = (data, data.GetPosition(Controller.IsRightHanded));
            _selectedControllerEditor.SetSelectedController(Controller.GetController(input)!, Controller.GetControllerConfig(action)!, data);
        }
        if (_held != data || !input.IsDown || input.HoldPosition == input.ClickPosition) return;
        data.SetPosition(KeepInReach(input, _heldFrom + input.HoldPosition - input.ClickPosition), Controller.IsRightHanded);
        Controller.GetController(input)!.Place(data.GetPosition(Controller.IsRightHanded), default);
        _updateOnce = true;
    }

    // The joystick's zone is half the screen; only the square round the stick itself moves it.
    private bool IsTakenHold(MobileInput input) =>
        input.Zone == input.InitPosition || _customRectTransform.Contains(input.ClickPosition);

    /// <summary>Keeps a control whole in the window, and the middle of a joystick in the half that it answers to.</summary>
    private static Vector2 KeepInReach(MobileInput input, Vector2 position)
    {
        var margin = new Vector2(input.FrameSize / 2);
        position = Vector2.Clamp(position, margin, new Vector2(Screen.Width, Screen.Height) - margin);
        return input.Zone == input.InitPosition ? position : Vector2.Clamp(position, input.Rect.Position, input.Rect.Position + input.Rect.Size);
    }

    private void PlaceJoystickSquare()
    {
        var joystick = Controller.GetControllerConfig(KeyAction.move);
        var hasSquare = joystick.IsAlive() && joystick.Zone != joystick.InitPosition;
        _customRectTransform.Object.SetActive(hasSquare);
        if (!hasSquare || CurrentData.GetControllerData(KeyAction.move) is not { } data) return;
        _customRectTransform.ExtraSize = new Vector2(MathF.Max(data.Size, 150) * joystick!.Controller!.Input.Scale / _customRectTransform.Transform.Scale.X);
        _customRectTransform.ScreenPosition = data.GetPosition(Controller.IsRightHanded);
    }
}
