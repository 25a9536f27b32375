using System.Numerics;

namespace Vantor.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>One finger on the screen, as it stands in this frame.</summary>
public struct Touch
{
    /// <summary>A small number that this finger keeps until it lifts.</summary>
    public int Id { get; internal set; }

    public TouchPhase Phase { get; internal set; }

    /// <summary>Pixels from the bottom left of the drawing area.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Pixels moved since the frame before.</summary>
    public Vector2 Motion { get; internal set; }

    /// <summary>Seconds in which the last motion happened.</summary>
    public float MotionTime { get; internal set; }

    internal long Finger;
    internal Vector2 Latest;
    internal float SinceMotion;
    internal TouchPhase? Waiting;

    internal readonly bool IsOver => Phase >= TouchPhase.Ended;
}

/// <summary>
/// The fingers on the screen. Each is seen in one frame as begun and in a later one as ended or cancelled,
/// however short the tap.
/// </summary>
public static class Touches
{
    public static ReadOnlySpan<Touch> All => Run.Current.Input.Fingers.All;

    public static int Count => All.Length;

    /// <summary>The screen was touched later than anything else was used.</summary>
    public static bool AreUsedLast => Run.Current.Input.IsTouchLatest;
}
