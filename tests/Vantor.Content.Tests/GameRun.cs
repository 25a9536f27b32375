using Vantor.Engine;

namespace Vantor.Content.Tests;

/// <summary>The game without a window, and a hand on its keys, buttons and mouse.</summary>
public abstract class GameRun(RunOptions options) : TestRun(options)
{
    private const long GamepadId = 1;

    /// <summary>Presses a key, a button or a mouse button for one frame.</summary>
    public virtual void Press(Control control)
    {
        Input.Set(control, true, GamepadId);
        Frame();
        Input.Set(control, false, GamepadId);
        Frame();
    }
}
