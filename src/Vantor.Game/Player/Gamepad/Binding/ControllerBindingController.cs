namespace Vantor.Player;

/// <summary>
/// One row of the gamepad settings: the button that works an action. A press on the row waits for another button and
/// binds it.
/// </summary>
public sealed class ControllerBindingController : Component
{
    [Authored] internal KeyAction _action;
    [Authored] internal Button? _button;
    private InputAction? _inputAction;
    private ControlCapture? _rebindingOperation;

    /// <summary>Tells whether the row waits for a button.</summary>
    [field: Authored] public BoolEvent RebindingActive { get; } = new();

    [field: Authored] public Signal RebindingCanceled { get; } = new();

    public ControllerBindingManager BindingManager => ControllerBindingManager.Instance;
    /// <summary>The action has another control than it came with.</summary>
    public bool IsChanged => _inputAction is { HasOverrides: true };

    public bool IsRebinding => _rebindingOperation is not null;

    /// <summary>The first control of the action.</summary>
    public string CurrentGenericTextValue => _inputAction?.Bindings[0].DisplayText ?? "";

    /// <summary>All controls of the action.</summary>
    public string CurrentSpecificTextValue => _inputAction?.DisplayText ?? "";

    /// <summary>What else the same button does, or nothing.</summary>
    public string ConflictTextValue => _inputAction is null ? "" : BindingManager.FindConflict(_inputAction)?.Name ?? "";

    public bool IsValidAction => _action is >= KeyAction.reload and <= KeyAction.options;

    public InputAction? GetInputAction()
    {
        var actions = BindingManager.InputReader.GameInputs.Player;
        return _action switch
        {
            KeyAction.reload => actions.Reload,
            KeyAction.primaryfire => actions.Fire,
            KeyAction.jump => actions.Jump,
            KeyAction.crouch => actions.Crouch,
            KeyAction.sprint => actions.Sprint,
            KeyAction.nextweapon => actions.NextWeapon,
            KeyAction.aim => actions.Aim,
            KeyAction.move => actions.Move,
            KeyAction.look => actions.Look,
            KeyAction.options => actions.Options,
            _ => null,
        };
    }

    public void StartRebinding()
    {
        // Whoever has no gamepad at hand gives up by pressing the row again.
        if (IsRebinding) RebindCanceled();
        else if (_inputAction is not null)
        {
            // What is pressed now is to be bound and not to be played.
            BindingManager.InputReader.ToggleGamePlayInput(false);
            _rebindingOperation = ControlCapture.Begin(_inputAction, RebindComplete, RebindCanceled);
            RebindingActive.Raise(true);
        }
    }

    public void RebindComplete()
    {
        EndRebinding();
        Save();
    }

    public void RebindCanceled()
    {
        EndRebinding();
        RebindingCanceled.Raise();
    }

    public void ResetToDefaultBinding()
    {
        if (_inputAction is null) return;
        EndRebinding();
        _inputAction.RemoveOverrides();
        Save();
    }

    public void Save() => BindingManager.SaveRebindingOverrides();

    protected override void OnCreated()
    {
        if (!_button.IsAlive()) _button = Get<Button>();
        _inputAction = GetInputAction();
        if (_inputAction is null) return;
        View<ControllerBindingController>.TryInitializeChild(this);
        RebindingActive.Raise(false);
    }

    protected override void OnEnabled()
    {
        BindingManager.GlobalReset.Add(EndRebinding);
        if (_button.IsAlive()) _button.Clicked.Add(StartRebinding);
    }

    protected override void OnDisabled()
    {
        if (IsRebinding) RebindCanceled();
        BindingManager.GlobalReset.Remove(EndRebinding);
        if (_button.IsAlive()) _button.Clicked.Remove(StartRebinding);
    }

    private void EndRebinding()
    {
        if (_rebindingOperation is null) return;
        _rebindingOperation.Stop();
        _rebindingOperation = null;
        BindingManager.InputReader.ToggleGamePlayInput(true);
        RebindingActive.Raise(false);
    }
}
