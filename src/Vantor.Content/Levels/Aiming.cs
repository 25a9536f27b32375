using Vantor.Engine;
using Vantor.Session;

namespace Vantor.Content.Levels;

internal static class Aiming
{
    /// <summary>Remembers where the last shot went, or where the player looked at first, so that every miss can be judged.</summary>
    public static AimPositionTracker AddShotTracker(this SceneBuilder scene) => scene.Add<AimPositionTracker>("Aim tracker", static tracker =>
        (tracker.IntervalMode, tracker.AngleInterval, tracker.HistoryLimit) = (AimPositionTracker.IntervalType.Angle, float.PositiveInfinity, 1));
}
