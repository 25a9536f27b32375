namespace Vantor.Engine;

/// <summary>What a coroutine yields: what it waits for before it is resumed.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly float Time;
    internal readonly object? Subject;

    private Wait(WaitKind kind, float time = 0, object? subject = null)
    {
        Kind = kind;
        Time = time;
        Subject = subject;
    }

    /// <summary>The next frame, after the frame hooks.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    public static Wait FixedStep => new(WaitKind.FixedStep);

    /// <summary>The end of this frame, after drawing.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Scaled seconds; never less than until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    /// <summary>Asks each frame until the answer is yes.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Until, 0, condition);

    /// <summary>Another step; one that is over already costs no frame.</summary>
    public static Wait For(Step step) => new(WaitKind.Step, 0, step);

    /// <summary>Further steps of the same component, run in place.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Step, 0, steps);
}
