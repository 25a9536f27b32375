/*
 * Turns the configs of the current layout into inputs and visible controls, then styles and places
 * them as fingers move. ConfigureContols is the centre: it discards the old controls and calls
 * Build for each config, and a change of layout or hand runs it again, so a MobileInput or
 * MobileInputObject kept from before is stale. BeginPlay applies the stored choices and
 * arrangement and then unpauses, while ToggleController switches between play, pages and the
 * editor. One instance lives across scene loads, and its OnStarted stores the default arrangement.
 */
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Player;

/// <summary>
/// Builds the touch controls of the layout in use and shows what the fingers do with them. They always work; they are
/// seen only by players who touch the screen.
/// </summary>
[ExecutionOrder(110)]
public sealed class MobileController : Component
{
    private static readonly PerRun<MobileController?> _instance = new(() => null);

    [Authored] internal bool _keepLastPosition = true;
    [Authored] internal bool _showZones;
    [Authored] internal bool _debugMode;
    [Authored] internal Sprite _inputFrame = null!;
    [Authored] internal Sprite _inputDisabledFrame = null!;
    [Authored] internal Sprite _inputButton = null!;
    [Authored] internal Color _color = new(1, 1, 1, 0.5f);
    [Authored] internal List<MobileControllerConfig> _mobileControllerConfigs = []; // by layout id
    [Authored] internal MobileControllerCustomize _editController = null!;
    [Authored] internal Canvas _canvas = null!;
    [Authored] internal int _playOrder = 5, _editOrder = 31; // over the HUD; over the editor's page
    private readonly List<MobileInputObject> _inputsControllers = [];
    private MobileControllerConfig.ContollerConfigs _currentConfig;
    private bool _isRightHanded = true;
    private bool _hideAllControllers;
    private PlayerController? _player;

    public static MobileController? Instance => _instance.OrFound();

    public bool DebugMode => _debugMode;

    /// <summary>The page on which players arrange the controls. Switching its object on opens it.</summary>
    public MobileControllerCustomize EditController => _editController;
    public IReadOnlyList<MobileControllerConfig> ControllerConfigs => _mobileControllerConfigs;
    public IReadOnlyList<MobileInputObject> CurrentInputsControllersControllerConfig => _inputsControllers;
    public MobileControllerConfig CurrentLayout => _mobileControllerConfigs[(int)_currentConfig];

    /// <summary>The layout in use.</summary>
    public MobileControllerConfig.ContollerConfigs CurrentConfig
    {
        get => _currentConfig;
        set
        {
            _currentConfig = value;
            ConfigureContols();
        }
    }

    public bool IsRightHanded
    {
        get => _isRightHanded;
        set
        {
            _isRightHanded = value;
            foreach (var layout in _mobileControllerConfigs) layout.IsRightHanded = value;
            ConfigureContols();
        }
    }

    public bool HideAllControllers
    {
        get => _hideAllControllers;
        set
        {
            // Control i is taken to belong to config i, which holds because Build adds one control
            // per config in the same order. Showing them again asks the config, so a control that
            // isn't offered stays hidden.
            for (var i = 0; i < _inputsControllers.Count; i++)
                _inputsControllers[i].ShowController = !value && CurrentLayout.MobileInputConfigs[i].ShowController;
            _hideAllControllers = value;
        }
    }

    /// <summary>Hides and pauses the controls for a page, or shows them for play or for the editor.</summary>
    public void ToggleController(bool isPaused, bool isEditMode)
    {
        HideAllControllers = isPaused;
        InputMaster.Instance.Pause = isPaused;
        InputMaster.Instance.IsEditMode = isEditMode;
        _canvas.Order = isEditMode ? _editOrder : _playOrder;
    }

    /// <summary>Hands the controls to a level as the player arranged them, less those that the level forbids.</summary>
    public void BeginPlay()
    {
        if (MobileScriptableObjectHolder.Instance is { MobileGameRunTimeData.RunTimeContollerData: var chosen })
        {
            // The field is set instead of the property, because the IsRightHanded setter below
            // rebuilds the controls anyway. A stored value outside the enum falls back to the
            // default, SplitScreen.
            _currentConfig = Enum.IsDefined(chosen.ControllerConfig) ? chosen.ControllerConfig : default;
            IsRightHanded = chosen.IsRightHanded;
        }
        _editController.LoadCustomConfig();
        // Has to come last: when LoadCustomConfig finds an arrangement, it rebuilds the controls
        // and leaves input paused. This call unpauses it and sets IsDisabled on the new inputs.
        TogglePause(false);
    }

    public bool ToggleHandness()
    {
        CurrentLayout.IsRightHanded = !CurrentLayout.IsRightHanded;
        ConfigureContols();
        return CurrentLayout.IsRightHanded;
    }

    public MobileInputConfig? GetControllerConfig(KeyAction action) => CurrentLayout.Find(action);

    public MobileInputObject? GetController(MobileInput control)
    {
        foreach (var shown in _inputsControllers)
            if (shown.Input == control) return shown;
        return null;
    }

    /// <summary>
    /// Builds the controls of the layout in use afresh. What others switched on them is lost, so they switch it again.
    /// </summary>
    public void ConfigureContols()
    {
        var manager = MobileInputManager.Instance;
        foreach (var shown in _inputsControllers) shown.Remove();
        _inputsControllers.Clear();
        manager.ClearInput();
        foreach (var layout in _mobileControllerConfigs) layout.Object.SetActive(layout == CurrentLayout);
        // Build places each control by the screen position of its InitPosition, so the mirrored
        // group has to be up to date first.
        CurrentLayout._HandednessGroup.UpdateNow();

        var configs = CurrentLayout.MobileInputConfigs;
        // The order in the layout sets the zindex: the first config gets -9 and the tenth 0. Build
        // passes it on for buttons only.
        for (var i = 0; i < configs.Count; i++) Build(configs[i], manager, zindex: i - 9);
        ShowUsableControls();
    }

    public MobileInputObject AddController(MobileInput control, Sprite? frame, Sprite? handle, string name, bool isShown)
    {
        var shown = new MobileInputObject(control, frame, handle, _color, name, isShown);
        _inputsControllers.Add(shown);
        return shown;
    }

    protected override void OnCreated()
    {
        // The first controller is kept across loads, so a further one, as from a scene loaded
        // again, destroys itself before it touches the shared inputs.
        if (Instance is { } other && other != this)
        {
            Object.Destroy();
            return;
        }
        _instance.Value = this;
        Object.KeepAcrossLoads();
        MobileInputManager.Instance.KeepLastPosition = _keepLastPosition;
        ConfigureContols();
    }

    protected override void OnStarted()
    {
        _editController.SaveDefaultControllers();
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, TogglePause);
    }

    protected override void OnLateUpdate()
    {
        var manager = MobileInputManager.Instance;
        // The editor shows the controls to mouse users too. In play the last input has to be a
        // touch and input must not be paused. Only the opacity changes here, so unseen controls go
        // on working.
        var isShown = manager.IsEditMode || (Touches.AreUsedLast && !manager.Pause);
        CurrentLayout._HandednessGroup.Opacity = isShown ? 1 : 0;
        if (!isShown) return;
        FindPlayer();
        foreach (var shown in _inputsControllers) shown.ShowFrame();
        // The editor places a dragged control itself, and Place would overrule it.
        if (manager.IsEditMode) return;
        foreach (var shown in _inputsControllers)
        {
            Style(shown);
            Place(shown);
        }
    }

    private void TogglePause(bool isPaused)
    {
        // The editor is a page itself.
        if (MobileInputManager.Instance.IsEditMode) return;
        ToggleController(isPaused, isEditMode: false);
        if (isPaused) return;
        // A rebuild makes new inputs, so the level's lock on movement is set again at each
        // unpausing.
        foreach (var (action, control) in MobileInputManager.Inputs)
            if (action is KeyAction.move or KeyAction.crouch or KeyAction.jump or KeyAction.sprint)
                control.IsDisabled = SingletonParameters.Level.lockPlayer;
    }

    private static void Place(MobileInputObject shown)
    {
        var input = shown.Input;
        var isHeld = input is { IsDown: true, IsLocked: false };
        var isJoystick = input.Type == MobileInput.InputType.Joystick;
        var isButton = input.Type == MobileInput.InputType.Button;
        // A floating joystick comes to the thumb; a fire control stays where the eye expects it.
        var position = isHeld && isJoystick && input.Anchor == MobileInput.InputAnchor.Floating ? input.ClickPosition
            : isHeld && isButton ? input.HoldPosition
            : input.InitPosition.ScreenPosition;
        // The handle leaves the centre by half the frame at most: with a FrameSize of 200 an
        // offset of (150, 0) becomes (100, 0). A held button moves as a whole and gets no offset,
        // and a locked control counts as not held.
        shown.Place(position, isHeld && !isButton ? Maths.ClampLength(input.HandleOffset, input.FrameSize / 2) : default);
    }

    private void Build(MobileInputConfig config, MobileInputManager manager, int zindex)
    {
        config.ShowZones = _showZones;
        var input = new MobileInput(
            config.InputFrameSize, config.InputHandleSize, config.Zone, config.InitPosition, config.Type, config.Anchored,
            config.Type == MobileInput.InputType.Button ? zindex : 0,
            config.Action.IsAiming() ? manager.AimAccelType : MobileInput.AccelerationType.None);
        manager.AssignInput(config.Action, input);
        // A config with a handle picture of its own but no frame picture gets no frame. The common
        // frame is for configs that have neither.
        var frame = config.InputFrameSprite ?? (config.InputHandleSprite is null ? _inputFrame : null);
        config.Controller = AddController(input, frame, config.InputHandleSprite ?? _inputButton, config.Name, config.ShowController && !_hideAllControllers);
        Place(config.Controller);
        config.Zone.Object.SetActive(true);
        // Aim is locked whenever AdsToggle is not 0, whatever its config says.
        input.IsLocked = config.IsLocked || (config.Action == KeyAction.aim && SettingsUtils.AdsToggle != 0);

        if (config.Action == KeyAction.debug) Offer(config, _debugMode);
        // The editor lays debug6 to debug8 over its buttons, so these actions take input only in
        // edit mode.
        if (config.Action is >= KeyAction.debug5 and <= KeyAction.debug9)
        {
            config.ShowController = false;
            input.IsActive = manager.IsEditMode;
        }
    }

    // Nobody needs a control for what the weapon in hand can't do.
    private void ShowUsableControls()
    {
        var isEditMode = MobileInputManager.Instance.IsEditMode;
        // Without a player the controls stay as they were built, until FindPlayer finds one and
        // calls this again. The editor doesn't wait, as it offers both controls regardless.
        if (!isEditMode && !_player.IsAlive()) return;
        var weapons = SingletonParameters.Weapons;
        // The count is tested first, so an empty weapon list withholds aim instead of failing on
        // weapons[0].
        if (GetControllerConfig(KeyAction.aim) is { } aim) Offer(aim, isEditMode || (weapons.Count > 0 && weapons[0].attachment.hasAds));
        if (GetControllerConfig(KeyAction.reload) is { } reload) Offer(reload, isEditMode || SingletonParameters.Level.withAmmo);
    }

    private void Offer(MobileInputConfig config, bool isOffered)
    {
        // The config remembers the offer even while all controls are hidden, so that
        // HideAllControllers can bring it back. Hiding leaves IsActive alone, but a disabled input
        // isn't made active by an offer.
        config.ShowController = isOffered;
        if (config.Controller is not { } shown) return;
        shown.ShowController = isOffered && !_hideAllControllers;
        shown.Input.IsActive = isOffered && !shown.Input.IsDisabled;
    }

    private void FindPlayer()
    {
        // A player that no longer lives, as after a change of level, is searched for again. The
        // search is skipped while the controls are hidden.
        if (_player.IsAlive() || _hideAllControllers || Scenes.FindByTag(Tags.Player) is not { } found) return;
        _player = found.Get<PlayerController>();
        ShowUsableControls();
    }

    private void Style(MobileInputObject shown)
    {
        if (shown.Input.IsDisabled)
        {
            shown.Style(_inputDisabledFrame, 0.1f, 0.1f);
            return;
        }
        var isTouched = shown.Input.IsClicked || shown.Input.IsDown;
        // Touch goes before being switched on: the last value is 0.9 for a touched control, 0.25
        // for sprint or crouch while in effect, and 0.5 otherwise.
        shown.Style(_inputFrame, 0.5f, isTouched ? 0.9f : IsOn(shown) ? 0.25f : 0.5f);
    }

    private bool IsOn(MobileInputObject shown)
    {
        if (!_player.IsAlive()) return false;
        var manager = MobileInputManager.Instance;
        return (shown.Input == manager.GetAssignedInput(KeyAction.sprint) && _player.MovementController.SprintEnabled)
            || (shown.Input == manager.GetAssignedInput(KeyAction.crouch) && _player.MovementController.IsCrouching);
    }
}
