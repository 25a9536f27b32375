namespace Vantor.Player;

/// <summary>
/// Sticks and gyroscopes tell how fast to turn, not how far. Their settings are numbers for each frame at 60 frames a
/// second; this makes them hold at any frame rate.
/// </summary>
internal static class TurnRate
{
    public static float FrameShare => Time.UnscaledDelta * 60;
}
