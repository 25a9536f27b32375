using Vantor.Engine;

namespace Vantor.Content.Tests;

/// <summary>The game without a window, and a hand on its keys, buttons and mouse. Every frame lasts exactly as long as the others.</summary>
public abstract class GameRun : IDisposable
{
    private const long GamepadId = 1;
    private readonly float _frameTime;

    /// <param name="options">With a fixed frame time.</param>
    protected GameRun(RunOptions options)
    {
        _frameTime = options.FixedFrameTime!.Value;
        Run = new Run(options);
        Run.Log.Written = (level, text) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
    }

    public Run Run { get; }

    public List<string> Errors { get; } = [];

    public virtual void Dispose() => Run.Dispose();

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Run.Frame();
    }

    public void Seconds(double seconds) => Frames((int)Math.Round(seconds / _frameTime));

    /// <summary>Runs frames until the condition holds, for so many seconds at the most.</summary>
    public void Until(Func<bool> condition, double atMost = 10)
    {
        for (var left = atMost / _frameTime; !condition(); left--)
        {
            Assert.True(left > 0, "What was waited for did not come.");
            Run.Frame();
        }
    }

    /// <summary>Presses a key, a button or a mouse button for one frame.</summary>
    public virtual void Press(Control control)
    {
        Run.Input.Set(control, true, GamepadId);
        Run.Frame();
        Run.Input.Set(control, false, GamepadId);
        Run.Frame();
    }
}
