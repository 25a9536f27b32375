using System.Numerics;

namespace Vantor.Engine;

public enum FocusEventKind
{
    Gained,
    Lost,
    /// <summary>Enter, space or the pad's lower button.</summary>
    Submit,
    /// <summary>Escape or the pad's right button.</summary>
    Cancel,
    /// <summary>A direction was asked for; unless taken, the focus moves that way.</summary>
    Move,
}

public enum MoveDirection { None, Left, Up, Right, Down }

/// <summary>What happened to the widget that has the focus.</summary>
public readonly record struct FocusEvent(FocusEventKind Kind, MoveDirection Direction = MoveDirection.None);

/// <summary>A component that wants to know when its object has the focus and what is asked of it.</summary>
public interface IFocusTarget
{
    /// <summary>Answers whether the event is dealt with. A cancel that is not goes on to the objects above.</summary>
    bool OnFocus(in FocusEvent e);
}

/// <summary>The one object that keys and gamepad speak to.</summary>
public static class Focus
{
    /// <summary>The object with the focus, or none.</summary>
    public static SceneObject? Selected
    {
        get => Interface.Current.Focus.Selected;
        set => Interface.Current.Focus.Select(value);
    }

    /// <summary>Keys or a gamepad move the focus at the moment, so it is marked with a ring.</summary>
    public static bool IsShown => Interface.Current.Focus.IsShown;

    /// <summary>Keys and gamepad move nothing for now, because something waits for a key or button to be chosen.</summary>
    public static bool IsSuspended
    {
        get => Interface.Current.Focus.IsSuspended;
        set => Interface.Current.Focus.IsSuspended = value;
    }

    /// <summary>Nothing is submitted for now, because a page has come up that the player may not have seen yet.</summary>
    public static bool IgnoresSubmit
    {
        get => Interface.Current.Focus.IgnoresSubmit;
        set => Interface.Current.Focus.IgnoresSubmit = value;
    }

    public static bool SubmitWentDown => FocusInput.SubmitWentDown;

    public static bool CancelWentDown => FocusInput.CancelWentDown;

    /// <summary>Where the arrow keys and the gamepad's cross point: -1, 0 or 1 to the right and up.</summary>
    public static Vector2 HeldDirection => FocusInput.HeldDirection;

    public static void Select(Component component) => Selected = component.Object;
}
