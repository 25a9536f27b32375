namespace Vantor.Engine;

/// <summary>The clocks of the current run.</summary>
public static class Time
{
    /// <summary>Scaled seconds of this frame; inside a fixed step, the length of the step.</summary>
    public static float Delta => Run.Current.Clock.Delta;

    public static float UnscaledDelta => Run.Current.Clock.UnscaledDelta;
    public static float FixedDelta => Run.Current.Clock.FixedDelta;

    /// <summary>Scaled seconds since the start.</summary>
    public static double Now => Run.Current.Clock.Now;

    public static double UnscaledNow => Run.Current.Clock.UnscaledNow;
    public static double FixedNow => Run.Current.Clock.FixedNow;

    /// <summary>Seconds since the start by the wall clock, also within a frame.</summary>
    public static double Real => Run.Current.Clock.Real;

    /// <inheritdoc cref="Clock.Utc"/>
    public static DateTime UtcNow => Run.Current.Clock.Utc;

    /// <summary>The time scale: how fast the game's time passes; 0 stands still.</summary>
    public static float Scale
    {
        get => Run.Current.Clock.Scale;
        set => Run.Current.Clock.Scale = MathF.Max(value, 0);
    }

    public static long Frame => Run.Current.Clock.Frame;
}
