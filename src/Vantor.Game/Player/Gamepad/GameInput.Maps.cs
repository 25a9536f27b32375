/*
 * Joins the actions of a map to the methods of one receiver. SetCallbacks calls the subclass's
 * Connect up to twice, first with a step that takes the old receiver's handlers off and then with
 * one that adds the new one's. PlayerActions and UIActions supply the pairs of action and method.
 * Switching a map on or off is a separate matter and leaves the receiver as it is.
 */
namespace Vantor.Player;

public sealed partial class GameInput
{
    /// <summary>Hears what the player does. Each call tells one phase of the action.</summary>
    public interface IPlayerActions
    {
        /// <summary>
        /// An action added here also needs its property and its pair in PlayerActions. The compiler
        /// asks only the receivers for the method, so without the pair it is simply not called.
        /// </summary>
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

    /// <summary>Hears the same of the menus.</summary>
    public interface IUIActions
    {
        void OnNavigate(ActionEvent e);
        void OnSubmit(ActionEvent e);
        void OnCancel(ActionEvent e);
        void OnPoint(ActionEvent e);
        void OnClick(ActionEvent e);
        void OnScrollWheel(ActionEvent e);
        void OnMiddleClick(ActionEvent e);
        void OnRightClick(ActionEvent e);
        void OnTrackedDevicePosition(ActionEvent e);
        void OnTrackedDeviceOrientation(ActionEvent e);
    }

    /// <summary>One map with its actions by name, and the one receiver that hears them all.</summary>
    public abstract class MapView<TReceiver>(ActionMap map) where TReceiver : class
    {
        /// <summary>
        /// Kept so that the next SetCallbacks can take its handlers off again; null while nobody is
        /// connected.
        /// </summary>
        private TReceiver? _receiver;

        public ActionMap Map => map;
        public bool enabled => map.IsEnabled;

        public void Enable() => map.IsEnabled = true;

        public void Disable() => map.IsEnabled = false;

        /// <summary>Tells everything to the receiver, in place of the one before.</summary>
        public void SetCallbacks(TReceiver? receiver)
        {
            // This has to come before the field is overwritten, or the old receiver could no
            // longer be reached. Connect makes new delegates each time, but they equal the earlier
            // ones by target and method. Setting the same receiver twice removes it and adds it
            // again, so it doesn't hear events double.
            if (_receiver is not null) Connect(_receiver, static (action, handler) => action.Changed.Remove(handler));
            _receiver = receiver;
            // Null stops here, which leaves the map without a receiver.
            if (receiver is not null) Connect(receiver, static (action, handler) => action.Changed.Add(handler));
        }

        /// <summary>
        /// Calls connect once for each action with the receiver's method for it. Adding and
        /// removing share these pairs, so what one has joined the other also parts.
        /// </summary>
        private protected abstract void Connect(TReceiver to, Action<InputAction, Action<ActionEvent>> connect);
    }

    /// <summary>The map of play.</summary>
    public sealed class PlayerActions(ActionMap map) : MapView<IPlayerActions>(map)
    {
        /// <summary>
        /// The actions are looked up once, at construction, so a name changed in DescribePlayer has
        /// to change here too.
        /// </summary>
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

        private protected override void Connect(IPlayerActions to, Action<InputAction, Action<ActionEvent>> connect)
        {
            // The handlers all have the same type, so two methods swapped here would compile and
            // send one action to the other's method.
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

    /// <summary>The map of the menus.</summary>
    public sealed class UIActions(ActionMap map) : MapView<IUIActions>(map)
    {
        /// <summary>
        /// These names come from DescribeUI, and the same rule holds for them.
        /// </summary>
        public InputAction Navigate { get; } = map["Navigate"];
        public InputAction Submit { get; } = map["Submit"];
        public InputAction Cancel { get; } = map["Cancel"];
        public InputAction Point { get; } = map["Point"];
        public InputAction Click { get; } = map["Click"];
        public InputAction ScrollWheel { get; } = map["ScrollWheel"];
        public InputAction MiddleClick { get; } = map["MiddleClick"];
        public InputAction RightClick { get; } = map["RightClick"];
        public InputAction TrackedDevicePosition { get; } = map["TrackedDevicePosition"];
        public InputAction TrackedDeviceOrientation { get; } = map["TrackedDeviceOrientation"];

        private protected override void Connect(IUIActions to, Action<InputAction, Action<ActionEvent>> connect)
        {
            connect(Navigate, to.OnNavigate);
            connect(Submit, to.OnSubmit);
            connect(Cancel, to.OnCancel);
            connect(Point, to.OnPoint);
            connect(Click, to.OnClick);
            connect(ScrollWheel, to.OnScrollWheel);
            connect(MiddleClick, to.OnMiddleClick);
            connect(RightClick, to.OnRightClick);
            connect(TrackedDevicePosition, to.OnTrackedDevicePosition);
            connect(TrackedDeviceOrientation, to.OnTrackedDeviceOrientation);
        }
    }
}
