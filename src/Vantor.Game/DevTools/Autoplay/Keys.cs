using Vantor.Player;

namespace Vantor.DevTools;

/// <summary>Presses and releases the keys that the player has bound to actions.</summary>
internal sealed class Keys
{
    private uint _down;

    public static uint Bit(KeyAction action) => 1u << (int)action;

    /// <summary>Holds these actions, and no others.</summary>
    public void Hold(uint actions)
    {
        for (var changed = actions ^ _down; changed != 0; changed &= changed - 1)
        {
            var action = (KeyAction)BitOperations.TrailingZeroCount(changed);
            Run.Current.Input.SetKey(KeyBindingManager.GetKeyCode(action), (actions & Bit(action)) != 0);
        }
        _down = actions;
    }
}
