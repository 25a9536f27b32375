namespace Vantor.Player;

/// <summary>What the player can do by a key, button or touch. Layouts and bindings store the numbers.</summary>
public enum KeyAction
{
    none = 0,
    up = 1,
    down = 2,
    left = 3,
    right = 4,
    forward = 5,
    backward = 6,
    reload = 7,
    primaryfire = 8,
    jump = 9,
    crouch = 10,
    sprint = 11,
    nextweapon = 12,
    aim = 13,
    move = 14,
    look = 15,
    options = 16,
    charge = 17,
    debug = 18,
    debug0 = 19,
    debug1 = 20,
    debug2 = 21,
    debug3 = 22,
    debug4 = 23,
    debug5 = 24,
    debug6 = 25,
    debug7 = 26,
    debug8 = 27,
    debug9 = 28,
    primaryfire2 = 29,
}

public static class KeyActions
{
    /// <summary>Whoever uses the action's control turns the view with it.</summary>
    public static bool IsAiming(this KeyAction action) =>
        action is KeyAction.look or KeyAction.primaryfire or KeyAction.primaryfire2 or KeyAction.aim;
}
