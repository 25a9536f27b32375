using System.Numerics;

namespace Vantor.Engine;

/// <summary>Turns what mouse and fingers did in a frame into events for the widgets below them.</summary>
internal sealed class PointerInput
{
    /// <summary>How far, in units, a press may slip before what lies behind the pressed widget may take it as a drag.</summary>
    private const float Slip = 10;

    private readonly Contact _mouse = new(-1);
    private readonly List<Contact> _fingers = [];

    public void Update(Interface from)
    {
        if (Pointer.IsCaptured) Leave(_mouse);
        else
        {
            if (Mouse.Position != _mouse.Position) from.Focus.Hide();
            Move(from, _mouse, Mouse.Position);
            if (Mouse.WentDown(MouseButton.Left)) Press(from, _mouse);
            if (Mouse.WentUp(MouseButton.Left)) Release(_mouse);
            if (Mouse.Wheel != Vector2.Zero)
            {
                from.Focus.Hide();
                Offer(_mouse.Over, new PointerEvent(PointerEventKind.Scroll, -1, _mouse.Position, Mouse.Wheel));
            }
        }

        foreach (var touch in Touches.All)
        {
            var finger = FindFinger(touch.Id);
            if (touch.Phase == TouchPhase.Began) finger.Position = touch.Position;
            Move(from, finger, touch.Position);
            if (touch.Phase == TouchPhase.Began)
            {
                from.Focus.Hide();
                Press(from, finger);
            }
            if (touch.Phase < TouchPhase.Ended) continue;
            if (touch.Phase == TouchPhase.Cancelled) finger.IsSpoiled = true;
            Release(finger);
            Leave(finger);
        }
    }

    /// <summary>The hit test: the topmost graphic that the pointer meets at a point of the screen.</summary>
    public static SceneObject? Hit(Interface from, Vector2 position)
    {
        var shown = from.Shown;
        var point = position with { Y = from.Size.Y - position.Y };
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            ref readonly var item = ref shown[i];
            if (!item.Graphic.TakesPointer || !item.Graphic.IsActiveAndEnabled || item.Canvas.IsInWorld) continue;
            if (item.Graphic.Rect.Shown.Order < shown.FirstReachable) return null;
            if (!item.Clip.Contains(point) || !Matrix3x2.Invert(item.Place, out var inverse)) continue;
            var local = Vector2.Transform(point, inverse);
            if (local.X >= 0 && local.Y >= 0 && local.X < item.Size.X && local.Y < item.Size.Y) return item.Graphic.Object;
        }
        return null;
    }

    private static void Move(Interface from, Contact contact, Vector2 position)
    {
        var movement = position - contact.Position;
        contact.Position = position;
        ChangeOver(contact, Hit(from, position));
        if (movement != Vector2.Zero && contact.IsDown) Drag(contact, movement, Slip * Canvas.ScaleFor(from.Size));
    }

    private static void Press(Interface from, Contact contact)
    {
        contact.IsDown = true;
        contact.IsSpoiled = false;
        contact.PressedAt = contact.Position;
        contact.Below = contact.Over;
        contact.Dragged = null;
        from.Focus.SelectByPointer(contact.Over);
        contact.Pressed = Offer(contact.Over, contact.Event(PointerEventKind.Press));
    }

    private static void Drag(Contact contact, Vector2 movement, float slip)
    {
        var e = contact.Event(PointerEventKind.Drag) with { Movement = movement };
        if (contact.Dragged.IsAlive())
        {
            Tell(contact.Dragged, e);
            return;
        }
        // The pressed widget may take even the smallest drag, others only one that is clearly meant.
        if (contact.Pressed.IsAlive() && Tell(contact.Pressed, e))
        {
            contact.Dragged = contact.Pressed;
            return;
        }
        if (Vector2.Distance(contact.Position, contact.PressedAt) < slip) return;
        contact.Dragged = Offer(contact.Below, e);
        if (contact.Dragged.IsAlive()) contact.IsSpoiled = true;
    }

    private static void Release(Contact contact)
    {
        if (!contact.IsDown) return;
        contact.IsDown = false;
        var (pressed, dragged) = (contact.Pressed, contact.Dragged);
        contact.Pressed = contact.Dragged = contact.Below = null;
        if (dragged != pressed && dragged.IsAlive()) Tell(dragged, contact.Event(PointerEventKind.Release));
        if (!pressed.IsAlive() || !pressed.ActiveInHierarchy) return;
        Tell(pressed, contact.Event(PointerEventKind.Release));
        if (!contact.IsSpoiled && contact.Over.IsAlive() && contact.Over.Transform.IsChildOf(pressed.Transform))
            Tell(pressed, contact.Event(PointerEventKind.Click));
    }

    private static void Leave(Contact contact)
    {
        contact.IsSpoiled = true;
        Release(contact);
        ChangeOver(contact, null);
    }

    private static void ChangeOver(Contact contact, SceneObject? over)
    {
        if (contact.Over == over && (over is null || over.IsAlive())) return;
        contact.Over = over;
        // Remembered one by one, for what the pointer was on may be gone by now, or hang elsewhere.
        var entered = contact.Entered;
        for (var i = 0; i < entered.Count; i++)
        {
            var left = entered[i];
            if (over.IsAlive() && left.IsAlive() && over.Transform.IsChildOf(left.Transform)) continue;
            entered.RemoveAt(i--);
            if (left.IsAlive()) Tell(left, contact.Event(PointerEventKind.Exit));
        }
        for (var current = over; current.IsAlive(); current = current.Parent)
        {
            if (entered.Contains(current)) continue;
            entered.Add(current);
            Tell(current, contact.Event(PointerEventKind.Enter));
        }
    }

    /// <summary>Asks an object and then those above it; answers the one that took the event.</summary>
    private static SceneObject? Offer(SceneObject? to, in PointerEvent e)
    {
        for (var current = to; current.IsAlive(); current = current.Parent)
            if (Tell(current, e)) return current;
        return null;
    }

    private static bool Tell(SceneObject item, in PointerEvent e)
    {
        var isTaken = false;
        // By index, for a handler may add components to its object.
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is not IPointerTarget target || !item.Components[i].IsActiveAndEnabled) continue;
            try
            {
                isTaken |= target.OnPointer(e);
            }
            catch (Exception error)
            {
                Log.Error(item.Components[i].ToString(), error);
            }
        }
        return isTaken;
    }

    private Contact FindFinger(int id)
    {
        foreach (var finger in _fingers)
            if (finger.Id == id) return finger;
        var made = new Contact(id);
        _fingers.Add(made);
        return made;
    }

    /// <summary>The mouse or one finger.</summary>
    private sealed class Contact(int id)
    {
        public readonly int Id = id;

        /// <summary>Everything the pointer is on: the deepest object and all above it.</summary>
        public readonly List<SceneObject> Entered = [];

        public Vector2 Position, PressedAt;
        public SceneObject? Over, Below, Pressed, Dragged;
        public bool IsDown;

        /// <summary>Lifting it no longer counts as a click.</summary>
        public bool IsSpoiled;

        public PointerEvent Event(PointerEventKind kind) => new(kind, Id, Position, Vector2.Zero);
    }
}
