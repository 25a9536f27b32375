namespace Vantor.Foundation;

/// <summary>The tags under which a mode registers misses and times, where these are not the <see cref="StatKeys"/> themselves.</summary>
public static class SampleTags
{
    // Misses
    public const string Undershoot = "Undershoot";
    public const string Overshoot = "Overshoot";
    public const string FirstShotUndershoot = "FirstShotUndershoot";
    public const string FirstShotOvershoot = "FirstShotOvershoot";

    // Times
    public const string ToTarget = "To Target";
    public const string Total = "Total";
}
