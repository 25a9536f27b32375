/*
 * Tracks which object has the focus and turns keys and gamepad buttons into focus events for it.
 * Update reads the input of a frame: it feeds an edited text field first, then handles a
 * direction, Tab, submit and cancel. Navigator picks the control that a move leads to, Select
 * changes the focus, and Tell delivers events to an object's components. PlaceRing reads the
 * display list, so it must run after that is filled, and DrawRing only paints what PlaceRing left
 * in Ring.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The ring round the focused widget, in pixels from the top left.</summary>
internal readonly record struct FocusRing(Rect Area, float Radius, float Thickness);

/// <summary>Moves the focus by keys and gamepad, and passes on submit and cancel.</summary>
internal sealed class FocusInput
{
    /// <summary>
    /// Seconds a direction must be held before it repeats; after that a step follows about nine
    /// times a second (1 / 0.11).
    /// </summary>
    private const float FirstRepeat = 0.4f;
    private const float NextRepeats = 0.11f;

    /// <summary>
    /// The rows must keep the order of MoveDirection without None, because FindMove looks a held
    /// direction up by its value less one: Right is 3 and stands at index 2. If two directions go
    /// down in the same frame, the earlier row wins.
    /// </summary>
    private static readonly (MoveDirection Direction, Control[] Controls)[] _moves =
    [
        (MoveDirection.Left, [Key.LeftArrow, GamepadButton.DpadLeft, GamepadButton.LeftStickLeft]),
        (MoveDirection.Up, [Key.UpArrow, GamepadButton.DpadUp, GamepadButton.LeftStickUp]),
        (MoveDirection.Right, [Key.RightArrow, GamepadButton.DpadRight, GamepadButton.LeftStickRight]),
        (MoveDirection.Down, [Key.DownArrow, GamepadButton.DpadDown, GamepadButton.LeftStickDown]),
    ];

    private readonly List<Selectable> _selectables = [];
    /// <summary>
    /// May still point to an object that died or was switched off; read Selected, which answers
    /// null for those.
    /// </summary>
    private SceneObject? _selected;
    private Gamepad? _gamepad;
    private MoveDirection _held;
    private float _untilRepeat;

    public static Control[] SubmitControls { get; } = [Key.Return, Key.KeypadEnter, Key.Space, GamepadButton.South];

    public static Control[] CancelControls { get; } = [Key.Escape, GamepadButton.East];

    // A focused text field writes spaces, it doesn't submit them; and Alt with Enter is meant for the window.
    public static bool SubmitWentDown => WentDown(SubmitControls) && !(Keyboard.TakesText && Keyboard.WentDown(Key.Space)) && !Keyboard.IsAltDown;

    public static bool CancelWentDown => WentDown(CancelControls);

    /// <summary>
    /// Opposite directions held together cancel out to 0. The stick is not read here, though it
    /// does move the focus.
    /// </summary>
    public static Vector2 HeldDirection => new(
        Held(Key.RightArrow, GamepadButton.DpadRight) - Held(Key.LeftArrow, GamepadButton.DpadLeft),
        Held(Key.UpArrow, GamepadButton.DpadUp) - Held(Key.DownArrow, GamepadButton.DpadDown));

    public SceneObject? Selected => _selected.IsAlive() && _selected.ActiveInHierarchy ? _selected : null;

    public bool IsShown { get; private set; }

    public bool IsSuspended { get; set; }

    public bool IgnoresSubmit { get; set; }

    public IReadOnlyList<Selectable> Selectables => _selectables;

    public FocusRing Ring { get; private set; }

    public void Add(Selectable item) => _selectables.Add(item);

    public void Remove(Selectable item) => _selectables.Remove(item);

    public void Hide() => IsShown = false;

    /// <summary>
    /// The new object is stored before the old one hears of its loss, so a handler already sees the
    /// new focus and may choose another. In that case the second check fails, and the object first
    /// asked for is not told that it gained the focus.
    /// </summary>
    public void Select(SceneObject? item)
    {
        if (item == _selected) return;
        var before = Selected;
        _selected = item;
        if (before.IsAlive()) Tell(before, new FocusEvent(FocusEventKind.Lost));
        if (item.IsAlive() && _selected == item) Tell(item, new FocusEvent(FocusEventKind.Gained));
    }

    /// <summary>A press gives the focus to the control that was hit, or takes it from whatever had it.</summary>
    public void SelectByPointer(SceneObject? hit)
    {
        var control = hit.IsAlive() ? hit.GetInParents<Selectable>() : null;
        if (control.IsAlive() && control.Object == _selected) return; // it may be one that keys pass over, such as a field that is being written in
        Select(Navigator.StopOf(control) is { CanBeSelected: true } stop ? stop.Object : null);
    }

    public void Update(Interface from)
    {
        // Forgetting the object here keeps the focus from jumping back to it when it is switched
        // on again later. No Lost event is sent.
        if (_selected is not null && Selected is null) _selected = null;
        // Whoever plugs a gamepad in or holds one has no other way to see where they are.
        if (Gamepads.Current is { } gamepad && (gamepad != _gamepad || gamepad.IsInUse)) IsShown = true;
        _gamepad = Gamepads.Current;
        if (Pointer.IsCaptured || IsSuspended) return;

        if (Selected?.Get<TextField>() is { IsEditing: true } field)
        {
            field.Type(Keyboard.Strokes);
            if (field.Marks.IsAlive()) field.Marks.Blink();
        }
        // Unscaled time lets a held direction repeat at the same pace whatever the speed of the
        // game.
        var direction = FindMove(from.Run.Clock.UnscaledDelta);
        if (direction != MoveDirection.None) Move(from, direction);
        if (Keyboard.WentDown(Key.Tab)) MoveInOrder(from);
        if (SubmitWentDown && !IgnoresSubmit) Submit(from);
        if (CancelWentDown) Cancel(from);
    }

    public void DrawRing(Painter painter)
    {
        if (Ring.Thickness <= 0) return;
        painter.Canvas.Save();
        painter.Place(Matrix3x2.Identity, SKMatrix.Identity, 1, 1);
        painter.Frame(Ring.Area, Color.White, Ring.Thickness, Ring.Radius);
        painter.Canvas.Restore();
    }

    /// <summary>Finds where the ring is, once everything stands where it will be drawn. A control out of reach loses the focus.</summary>
    public void PlaceRing(Interface from)
    {
        // A default ring has a thickness of 0, which DrawRing takes as nothing to draw.
        Ring = default;
        if (Selected?.Get<Selectable>() is not { } control) return;
        // Comes before the check of IsShown, so that an unreachable control loses the focus even
        // while the ring is hidden.
        if (!from.Shown.IsReachable(control.Rect))
        {
            Select(null);
            return;
        }
        if (!IsShown) return;
        var scale = Canvas.ScaleFor(from.Size);
        var area = control.Rect.ScreenRect;
        var margin = control.RingMargin;
        var thickness = control.RingThickness * scale;
        var left = area.X - margin.Left * scale;
        // Screen rectangles count upwards and the ring downwards. In a window 1080 high, a top
        // edge at 700 with a scaled margin of 4 gives 376.
        var top = from.Size.Y - area.Top - margin.Top * scale;
        // The area reaches to the outer edge of the ring, so the thickness is added on both sides:
        // 200 pixels of control, 16 of scaled margin and a thickness of 4 make 224.
        Ring = new FocusRing(
            new Rect(left - thickness, top - thickness,
                area.Width + margin.Width * scale + thickness * 2, area.Height + margin.Height * scale + thickness * 2),
            (control.CornerRadius + margin.Top) * scale + thickness,
            thickness);
    }

    private void Move(Interface from, MoveDirection direction)
    {
        IsShown = true;
        // The focused object is asked first; only if none of its components takes the move does
        // the focus go elsewhere.
        if (!HasReachableFocus(from) || Tell(Selected!, new FocusEvent(FocusEventKind.Move, direction))) return;
        if (Navigator.Next(from, Selected!.Get<Selectable>()!, direction) is { } next) Select(next.Object);
    }

    private void MoveInOrder(Interface from)
    {
        IsShown = true;
        // The stroke knows best. It came a frame ago if the key had to come up first.
        var isBackward = Keyboard.IsShiftDown;
        foreach (var stroke in Keyboard.Strokes)
            if (stroke.Key == Key.Tab) isBackward = stroke.WithShift;
        if (HasReachableFocus(from) && Navigator.InOrder(from, Selected!.Get<Selectable>()!, isBackward) is { } next) Select(next.Object);
    }

    private void Submit(Interface from)
    {
        IsShown = true;
        if (HasReachableFocus(from)) Tell(Selected!, new FocusEvent(FocusEventKind.Submit));
    }

    private bool HasReachableFocus(Interface from) =>
        Selected is { } selected && selected.Get<Selectable>() is { } control && from.Shown.IsReachable(control.Rect);

    private void Cancel(Interface from)
    {
        // Unlike a move or submit, a cancel needs no Selectable on the focused object, only a
        // reachable layout rectangle.
        var isReachable = Selected is { } selected && LayoutRect.Of(selected) is { } rect && from.Shown.IsReachable(rect);
        // Without a focus, or with one that nothing cancels, the player means what is on top.
        if (!isReachable || !OfferCancel(Selected)) OfferCancel(from.Shown.Modal?.Object);
    }

    private static bool OfferCancel(SceneObject? start)
    {
        for (var current = start; current.IsAlive(); current = current.Parent)
            if (Tell(current, new FocusEvent(FocusEventKind.Cancel))) return true;
        return false;
    }

    /// <summary>
    /// Gives at most one step per call. With frames of 0.25 s, a press steps at once and sets the
    /// wait to 0.4; the next frame leaves 0.15 and gives nothing, the one after reaches -0.1 and
    /// steps again.
    /// </summary>
    private MoveDirection FindMove(float seconds)
    {
        foreach (var (direction, controls) in _moves)
        {
            if (!WentDown(controls)) continue;
            _held = direction;
            _untilRepeat = FirstRepeat;
            return direction;
        }
        if (_held == MoveDirection.None || !IsDown(_moves[(int)_held - 1].Controls))
        {
            _held = MoveDirection.None;
            return MoveDirection.None;
        }
        _untilRepeat -= seconds;
        if (_untilRepeat > 0) return MoveDirection.None;
        // Adding to the remainder instead of setting it carries the overshoot on, so the pace
        // doesn't depend on frame length as long as frames are shorter than the interval.
        _untilRepeat += NextRepeats;
        return _held;
    }

    private static float Held(Control key, Control button) => Run.Current.Input.IsDown(key) || Run.Current.Input.IsDown(button) ? 1 : 0;

    private static bool WentDown(Control[] controls)
    {
        foreach (var control in controls)
            if (Run.Current.Input.WentDown(control)) return true;
        return false;
    }

    private static bool IsDown(Control[] controls)
    {
        foreach (var control in controls)
            if (Run.Current.Input.IsDown(control)) return true;
        return false;
    }

    /// <summary>
    /// Tells every active focus target on the object, even after one has taken the event. One that
    /// throws is logged and counts as not having taken it, and the rest still hear of it. Going by
    /// index lets a handler add or remove components meanwhile.
    /// </summary>
    private static bool Tell(SceneObject item, in FocusEvent e)
    {
        var isTaken = false;
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is not IFocusTarget target || !item.Components[i].IsActiveAndEnabled) continue;
            try
            {
                isTaken |= target.OnFocus(e);
            }
            catch (Exception error)
            {
                Log.Error(item.Components[i].ToString(), error);
            }
        }
        return isTaken;
    }
}
