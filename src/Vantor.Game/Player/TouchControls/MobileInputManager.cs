/*
 * Turns raw touches into input by action, through one shared list of pairs of action and control.
 * Each update wipes the frame flags of the controls, leads the touches, and in edit mode the
 * mouse, past them in list order, frees those whose finger is gone and closes the frame. The
 * getters only read what this pass left behind, so their answers hold until the next update. The
 * flags live for a single frame, which is why the steps must keep this order.
 */
namespace Vantor.Player;

/// <summary>
/// The controls on the touch screen as a source of input. A finger takes the first control whose zone it lands in and
/// keeps it, wherever it slides, until it lifts.
/// </summary>
[ExecutionOrder(-100)] // sorts out the fingers before anybody asks
public sealed class MobileInputManager : SingletonMono<MobileInputManager>, IInputs
{
    /// <summary>
    /// Order matters: where zones overlap, the earlier entry gets the touch, and GetInputAction
    /// walks the same way.
    /// </summary>
    private static readonly PerRun<List<Assigned>> _inputDictionary = new(() => []);

    /// <summary>
    /// Factor on what the speed curve gives; at 0 a drag counts by _pixelSpeed alone.
    /// </summary>
    [Authored] internal float _directionAcceleration = 1;
    [Authored] internal float _distanceAcceleration = 1;
    [Authored] internal float _ToleranceRadius = 0.01f; // pixels
    [Authored] internal float _pixelSpeed = 0.1927083f; // look units for a pixel
    /// <summary>
    /// Added to what the distance curve gives, so where that is 0 a drag still counts for 0.3 of
    /// its length.
    /// </summary>
    [Authored] internal float _distanceGraphMin = 0.3f;
    [Authored] internal MobileInput.AccelerationType _aimAccelerationType = MobileInput.AccelerationType.Speed;
    [Authored] internal Curve _speedAccelerationCurve = new(); // by pixels a second
    [Authored] internal Curve _distanceAccelerationCurve = new(); // by share of the screen
    private bool _isPaused;

    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.Touch;
    public bool IsEditMode { get; set; }

    /// <summary>A floating button that is let go within its zone stays there.</summary>
    public bool KeepLastPosition { get; set; } = true;

    public float DirectionAcceleration { get => _directionAcceleration; set => _directionAcceleration = value; }
    public MobileInput.AccelerationType AimAccelType { get => _aimAccelerationType; set => _aimAccelerationType = value; }
    public Curve SpeedAccelerationCurve => _speedAccelerationCurve;
    public Curve DistanceAccelerationCurve => _distanceAccelerationCurve;

    /// <summary>Pausing lets go of every control.</summary>
    public bool Pause
    {
        get => _isPaused;
        set
        {
            // Rest also wipes PreviousWasTouching, so controls dropped by a pause are not reported
            // as released. A finger that stays down must lift and land again to get its control
            // back.
            if (value && !_isPaused)
                foreach (var assigned in Inputs) assigned.Control.Rest();
            _isPaused = value;
        }
    }

    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>The controls in the order in which they are offered a touch.</summary>
    internal static List<Assigned> Inputs => _inputDictionary.Value;

    public MobileInput? GetAssignedInput(KeyAction action)
    {
        foreach (var assigned in Inputs)
            if (assigned.Action == action) return assigned.Control;
        return null;
    }

    /// <summary>Gives the action a control, unless it has one.</summary>
    public MobileInput AssignInput(KeyAction action, MobileInput control)
    {
        // The caller gets back its own argument, even when the action already had another control
        // and this one was not stored.
        if (GetAssignedInput(action) is null) Inputs.Add(new Assigned(action, control));
        return control;
    }

    public void ClearInput() => Inputs.Clear();

    /// <summary>The action of the first control that is touched, or of the last.</summary>
    public KeyAction GetInputAction(bool isFirstInList)
    {
        var found = KeyAction.none;
        foreach (var (action, control) in Inputs)
        {
            // IsClicked covers the frame of landing and IsDown the frames after it, so it takes
            // both to see a touch throughout.
            if (!control.IsClicked && !control.IsDown) continue;
            if (isFirstInList) return action;
            found = action;
        }
        return found;
    }

    /// <summary>The actions of all controls that are touched. A finger that only goes on looking doesn't count.</summary>
    public KeyAction[] GetInputActions() =>
        [.. Inputs.Where(static input => input.Control.IsClicked || (input.Control.IsDown && input.Action != KeyAction.look)).Select(static input => input.Action)];

    public bool GetAnyInput()
    {
        foreach (var assigned in Inputs)
            if (assigned.Control.IsClicked || assigned.Control.IsDown) return true;
        return false;
    }

    /// <summary>
    /// A locked or missing control gives zero; a locked one can still count as pressed in the
    /// getters below.
    /// </summary>
    public Vector2 GetInputDirection(KeyAction action) => GetAssignedInput(action) is { IsLocked: false } control ? control.Direction : default;
    public bool GetInput(KeyAction action) => GetAssignedInput(action) is { } control && (control.IsClicked || control.IsDown);
    public bool GetInputPressed(KeyAction action) => GetAssignedInput(action) is { IsClicked: true };
    public bool GetInputReleased(KeyAction action) => GetAssignedInput(action) is { IsReleased: true };

    /// <summary>
    /// False in the frame of landing, for Take sets only IsClicked. With isStationary the finger
    /// must also be still in this frame.
    /// </summary>
    public bool GetInputHold(KeyAction action, bool isStationary) =>
        GetAssignedInput(action) is { IsDown: true } control && (!isStationary || control.IsStationary);

    protected override void OnUpdate()
    {
        foreach (var (action, control) in Inputs)
        {
            // Written anew each frame, even in a pause, so another value given to IsActive for
            // these actions lasts only until the next update.
            if (action is >= KeyAction.debug4 and <= KeyAction.debug9) control.IsActive = IsEditMode;
            control.BeginFrame();
        }
        // Must follow the wiping of the flags, or a press would go on through the pause.
        if (_isPaused) return;

        foreach (var touch in Touches.All) Follow(new Finger(touch));
        // The mouse is asked for first, because the out variable is read further down and must be
        // assigned whatever IsEditMode says.
        var hasMouse = Finger.TryGetMouse(out var mouse) && IsEditMode;
        if (hasMouse) Follow(mouse);

        foreach (var (_, control) in Inputs)
        {
            // Frees a control whose finger vanished without a last phase, or lifted while the
            // control was inactive; otherwise it would stay taken. It comes before EndFrame, which
            // sends a fixed control home only when it is free. Without a mouse, Free is passed as
            // its id and matches no held control.
            if (control.TouchId != MobileInput.Free && !IsOnScreen(control.TouchId, hasMouse ? mouse.Id : MobileInput.Free)) control.Release();
            control.EndFrame();
        }
    }

    private static bool IsOnScreen(int finger, int mouse)
    {
        if (finger == mouse) return true;
        foreach (var touch in Touches.All)
            if (touch.Id == finger) return true;
        return false;
    }

    /// <summary>
    /// A finger already down reaches its control by TouchId alone; only one that has just landed is
    /// offered to the active controls in turn.
    /// </summary>
    private void Follow(in Finger finger)
    {
        foreach (var (_, control) in Inputs)
        {
            if (!control.IsActive) continue;
            if (finger.Phase == TouchPhase.Began) Take(control, finger);
            else if (control.TouchId != finger.Id) continue;
            else if (finger.IsOver) Release(control, finger);
            else Hold(control, finger);
        }
    }

    private void Take(MobileInput control, in Finger finger)
    {
        // A second finger can't steal a held control, and HasControl stops a finger from taking
        // another control further down the list.
        if (control.TouchId != MobileInput.Free || !control.Rect.Contains(finger.Position) || HasControl(finger.Id)) return;
        control.IsClicked = true;
        control.TouchId = finger.Id;
        // Moves a joystick's middle under the finger, so that its direction starts from zero.
        if (FollowsFinger(control)) control.ClickPosition = finger.Position;
    }

    private void Hold(MobileInput control, in Finger finger)
    {
        control.IsDown = true;
        control.IsStationary = finger.Phase == TouchPhase.Stationary;
        if (FollowsFinger(control)) control.HoldPosition = finger.Position;
        if (control.Type != MobileInput.InputType.Delta) return;
        control.DeltaPositionRaw = finger.Motion;
        // FindTurn compares this with PreviousDistance, which EndFrame overwrites only later, so
        // it still holds the value of the last frame.
        control.Distance = control.HoldPosition - control.ClickPosition;
        control.DeltaPosition = FindTurn(control, finger);
    }

    private void Release(MobileInput control, in Finger finger)
    {
        control.Release();
        // Other controls keep the point where the touch began, until EndFrame puts the fixed ones
        // back at rest.
        var staysThere = control is { Type: MobileInput.InputType.Button, Anchor: MobileInput.InputAnchor.Floating } && KeepLastPosition;
        if (staysThere && control.Rect.Contains(finger.Position)) control.ClickPosition = finger.Position;
    }

    private bool FollowsFinger(MobileInput control) =>
        control.Type != MobileInput.InputType.Button || control.Anchor == MobileInput.InputAnchor.Floating || IsEditMode;

    private static bool HasControl(int finger)
    {
        foreach (var assigned in Inputs)
            if (assigned.Control.TouchId == finger) return true;
        return false;
    }

    private Vector2 FindTurn(MobileInput control, in Finger finger)
    {
        if (!control.HasLeftStartPosition)
        {
            // The frame that crosses the radius turns nothing either, and the motion up to then is
            // not made up for later.
            control.HasLeftStartPosition = control.Distance.Length() > _ToleranceRadius;
            return default;
        }
        // By speed, 10 pixels in 0.02 seconds are 500 pixels a second; if the curve gives 0.5
        // there and the factor is 1, the turn is 10 * 0.1927083 * 1.5, about 2.89. By distance,
        // each axis is worked out alone and _pixelSpeed plays no part.
        return _aimAccelerationType switch
        {
            MobileInput.AccelerationType.Speed => finger.Motion * _pixelSpeed * (1 + FindSpeedGain(finger)),
            MobileInput.AccelerationType.Distance => new Vector2(
                FindStretch(control.Distance.X, control.PreviousDistance.X, finger.Motion.X, Screen.Width),
                FindStretch(control.Distance.Y, control.PreviousDistance.Y, finger.Motion.Y, Screen.Height)),
            _ => finger.Motion * _pixelSpeed,
        };
    }

    private float FindSpeedGain(in Finger finger)
    {
        // Without a measured time the speed counts as 0, which avoids a division by zero.
        var speed = finger.MotionTime > 0 ? finger.Motion.Length() / finger.MotionTime : 0;
        return _speedAccelerationCurve.Evaluate(speed) * _directionAcceleration;
    }

    // The further from where the finger landed, the more each pixel counts.
    private float FindStretch(float distance, float before, float motion, float side)
    {
        // With the default factors, a side of 1000 and a curve that returns its input, going from
        // 100 to 110 pixels gives 110 * 0.41 - 100 * 0.4 = 5.1. Both lengths are taken without
        // sign, so the direction comes from the motion.
        var change = MathF.Abs(MathF.Abs(Stretch(distance)) - MathF.Abs(Stretch(before)));
        return motion < 0 ? -change : change;

        float Stretch(float length) =>
            length * (_distanceGraphMin + _distanceAccelerationCurve.Evaluate(MathF.Abs(length) / side) * _distanceAcceleration);
    }

    internal readonly record struct Assigned(KeyAction Action, MobileInput Control);
}
