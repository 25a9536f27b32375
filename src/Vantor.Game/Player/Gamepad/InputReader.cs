/*
 * Turns the events of the Player map into one state for each action, which can be asked for at any
 * time in the frame. Take sets Triggered or Canceled when an event comes in, and StateUpdate,
 * called late in the frame by ControllerInputManager, moves these on to Hold or Idle. Whoever
 * would rather listen uses the signals, which are raised along the way. Switch decides which of
 * the two maps is on.
 */
namespace Vantor.Player;

public enum InputButtonState
{
    Idle,
    /// <summary>Went down in this frame.</summary>
    Triggered,
    Hold,
    /// <summary>Came up in this frame.</summary>
    Canceled,
}

/// <summary>Keeps what the gamepad's actions are doing, and lets either play or the menus have the pad.</summary>
public sealed class InputReader : IAsset, GameInput.IPlayerActions
{
    private readonly StickState _move = new(), _look = new();
    private readonly ButtonState _fire = new(), _reload = new(), _jump = new(), _crouch = new();
    private readonly ButtonState _sprint = new(), _nextWeapon = new(), _aim = new(), _options = new();
    private readonly ButtonState[] _all;

    public InputReader()
    {
        // These are the same objects as in the fields. A button left out of the array would not be
        // advanced and would stay Triggered after a press.
        _all = [_move, _look, _fire, _reload, _jump, _crouch, _sprint, _nextWeapon, _aim, _options];
        // The receiver is joined before the map is switched on, so that no event passes unheard.
        GameInputs.Player.SetCallbacks(this);
        EnableGamePlayInput();
        ResetUpdate();
    }

    public GameInput GameInputs { get; } = new();
    public bool HasConnectedController => Gamepads.Current is not null;
    public bool IsControllerTriggered => Gamepads.Current is { IsInUse: true };

    /// <summary>
    /// The setters here and below write the plain field: they raise no signal, and a stick's Value
    /// and State don't follow each other.
    /// </summary>
    public Vector2 MoveValue { get => _move.Value; set => _move.Value = value; }
    public Vector2 LookValue { get => _look.Value; set => _look.Value = value; }
    public InputButtonState MoveInputButtonState { get => _move.State; set => _move.State = value; }
    public InputButtonState LookInputButtonState { get => _look.State; set => _look.State = value; }
    public InputButtonState FireInputButtonState { get => _fire.State; set => _fire.State = value; }
    public InputButtonState ReloadInputButtonState { get => _reload.State; set => _reload.State = value; }
    public InputButtonState JumpInputButtonState { get => _jump.State; set => _jump.State = value; }
    public InputButtonState CrouchInputButtonState { get => _crouch.State; set => _crouch.State = value; }
    public InputButtonState SprintInputButtonState { get => _sprint.State; set => _sprint.State = value; }
    public InputButtonState NextWeaponInputButtonState { get => _nextWeapon.State; set => _nextWeapon.State = value; }
    public InputButtonState AimInputButtonState { get => _aim.State; set => _aim.State = value; }
    public InputButtonState OptionsInputButtonState { get => _options.State; set => _options.State = value; }

    public Signal<Vector2> MoveEvent => _move.Moved;
    public Signal<Vector2> LookEvent => _look.Moved;
    /// <summary>
    /// These signals are raised with Hold as well, in frame after frame while the button is down,
    /// so a listener has to look at the state it is given.
    /// </summary>
    public Signal<InputButtonState> MoveTriggered => _move.Triggered;
    public Signal<InputButtonState> LookTriggered => _look.Triggered;
    public Signal<InputButtonState> FireTriggered => _fire.Triggered;
    public Signal<InputButtonState> ReloadTriggered => _reload.Triggered;
    public Signal<InputButtonState> JumpTriggered => _jump.Triggered;
    public Signal<InputButtonState> CrouchTriggered => _crouch.Triggered;
    public Signal<InputButtonState> SprintTriggered => _sprint.Triggered;
    public Signal<InputButtonState> NextWeaponTriggered => _nextWeapon.Triggered;
    public Signal<InputButtonState> AimTriggered => _aim.Triggered;
    public Signal<InputButtonState> OptionsTriggered => _options.Triggered;

    public void EnableGamePlayInput() => Switch(play: true, menus: false);
    public void EnableMenuInput() => Switch(play: false, menus: true);
    public void DisableAllInput() => Switch(play: false, menus: false);

    /// <summary>Gives the pad to play, or else to the menus.</summary>
    public void ToggleGamePlayInput(bool isPlaying) => Switch(isPlaying, !isPlaying);

    public void ResetUpdate()
    {
        // This raises no signal and leaves the Value of the sticks alone.
        foreach (var button in _all) button.State = InputButtonState.Idle;
    }

    /// <summary>Ends the frame: what was pressed in it is held from now on, what came up is idle.</summary>
    public void StateUpdate()
    {
        foreach (var button in _all) button.Advance();
    }

    public void OnMove(ActionEvent e) => _move.Take(e);
    public void OnLook(ActionEvent e) => _look.Take(e);
    public void OnFire(ActionEvent e) => _fire.Take(e);
    public void OnReload(ActionEvent e) => _reload.Take(e);
    public void OnJump(ActionEvent e) => _jump.Take(e);
    public void OnCrouch(ActionEvent e) => _crouch.Take(e);
    public void OnSprint(ActionEvent e) => _sprint.Take(e);
    public void OnNextWeapon(ActionEvent e) => _nextWeapon.Take(e);
    public void OnAim(ActionEvent e) => _aim.Take(e);
    public void OnOptions(ActionEvent e) => _options.Take(e);

    private void Switch(bool play, bool menus)
    {
        // No caller in this class asks for both maps at once; with both off, neither play nor
        // menus get the pad.
        GameInputs.Player.Map.IsEnabled = play;
        GameInputs.UI.Map.IsEnabled = menus;
    }

    private class ButtonState
    {
        public InputButtonState State;
        public readonly Signal<InputButtonState> Triggered = new();

        public virtual void Take(in ActionEvent e)
        {
            // Other phases, such as Started, change nothing, so a press counts from Performed on.
            if (e.Phase == ActionPhase.Performed) Change(InputButtonState.Triggered);
            else if (e.Phase == ActionPhase.Canceled) Change(InputButtonState.Canceled);
        }

        /// <summary>
        /// A press gives Triggered; the first Advance makes it Hold without a signal, and each
        /// later one raises Triggered with Hold. After the release the next Advance turns Canceled
        /// into Idle, again silently.
        /// </summary>
        public void Advance()
        {
            if (State == InputButtonState.Canceled) State = InputButtonState.Idle;
            else if (State != InputButtonState.Idle)
            {
                // Read before State is overwritten, so that the frame of the press isn't told a
                // second time as a hold.
                var wasHeld = State == InputButtonState.Hold;
                State = InputButtonState.Hold;
                if (wasHeld) Triggered.Raise(State);
            }
        }

        protected void Change(InputButtonState state)
        {
            // Set before the signal, so a listener that asks the reader finds the state it was
            // just told.
            State = state;
            Triggered.Raise(state);
        }
    }

    private sealed class StickState : ButtonState
    {
        /// <summary>
        /// Kept as the event gives it; ControllerInputManager applies the dead zone when it reads
        /// it.
        /// </summary>
        public Vector2 Value;
        public readonly Signal<Vector2> Moved = new();

        public override void Take(in ActionEvent e)
        {
            // Taken before Value changes, to tell a push from a further move. Performed events at
            // (0.4, 0) and then (0.9, 0) from rest trigger once, at the first; the return to zero
            // reaches the base again, so that Canceled can be set.
            var wasAtRest = Value == Vector2.Zero;
            Value = e.Value;
            // However the stick moves while it is deflected, it was pushed once.
            if (wasAtRest || Value == Vector2.Zero) base.Take(e);
            // Unlike the state, every move is told here, and Canceled too, so a listener also
            // hears where the stick ended.
            if (e.Phase != ActionPhase.Started) Moved.Raise(Value);
        }
    }
}
