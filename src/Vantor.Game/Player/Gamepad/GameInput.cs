namespace Vantor.Player;

/// <summary>The gamepad's actions: one map for play and one for menus, of which one is on at a time.</summary>
public sealed partial class GameInput
{
    public GameInput() => Player = new PlayerActions(DescribePlayer());

    /// <summary>Hears what the player does. Each call tells one phase of the action.</summary>
    public interface IPlayerActions
    {
        void OnMove(ActionEvent e);
        void OnLook(ActionEvent e);
        void OnFire(ActionEvent e);
        void OnReload(ActionEvent e);
        void OnJump(ActionEvent e);
        void OnCrouch(ActionEvent e);
        void OnSprint(ActionEvent e);
        void OnNextWeapon(ActionEvent e);
        void OnAim(ActionEvent e);
        void OnOptions(ActionEvent e);
    }

    public PlayerActions Player { get; }

    /// <summary>Menus follow the focus and read none of it; while it is on, the player stands still.</summary>
    public ActionMap UI { get; } = DescribeUI();

    public ControlScheme KeyboardMouseScheme { get; } = new("Keyboard&Mouse", "<Keyboard>", "<Mouse>");
    public ControlScheme GamepadScheme { get; } = new("Gamepad", "<Gamepad>");
    public ControlScheme TouchScheme { get; } = new("Touch", "<Touchscreen>");
    public ControlScheme JoystickScheme { get; } = new("Joystick", "<Joystick>");
    public ControlScheme XRScheme { get; } = new("XR", "<XRController>");

    /// <summary>Devices that are used together. Bindings name the scheme as their group.</summary>
    public sealed record ControlScheme(string Name, params string[] Devices);

    /// <summary>The map of play with its actions by name.</summary>
    public sealed class PlayerActions(ActionMap map)
    {
        private IPlayerActions? _receiver;

        public ActionMap Map => map;
        public InputAction Move { get; } = map["Move"];
        public InputAction Look { get; } = map["Look"];
        public InputAction Fire { get; } = map["Fire"];
        public InputAction Reload { get; } = map["Reload"];
        public InputAction Jump { get; } = map["Jump"];
        public InputAction Crouch { get; } = map["Crouch"];
        public InputAction Sprint { get; } = map["Sprint"];
        public InputAction NextWeapon { get; } = map["NextWeapon"];
        public InputAction Aim { get; } = map["Aim"];
        public InputAction Options { get; } = map["Options"];

        /// <summary>Tells everything to the receiver, in place of the one before.</summary>
        public void SetCallbacks(IPlayerActions? receiver)
        {
            if (_receiver is not null) Connect(_receiver, static (action, handler) => action.Changed.Remove(handler));
            _receiver = receiver;
            if (receiver is not null) Connect(receiver, static (action, handler) => action.Changed.Add(handler));
        }

        private void Connect(IPlayerActions to, Action<InputAction, Action<ActionEvent>> connect)
        {
            connect(Move, to.OnMove);
            connect(Look, to.OnLook);
            connect(Fire, to.OnFire);
            connect(Reload, to.OnReload);
            connect(Jump, to.OnJump);
            connect(Crouch, to.OnCrouch);
            connect(Sprint, to.OnSprint);
            connect(NextWeapon, to.OnNextWeapon);
            connect(Aim, to.OnAim);
            connect(Options, to.OnOptions);
        }
    }
}
