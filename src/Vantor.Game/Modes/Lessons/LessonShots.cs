using Vantor.Session;

namespace Vantor.Modes;

/// <summary>Counts shots so that each miss is judged by the way that the aim has come since the shot before.</summary>
internal static class LessonShots
{
    public static void CountHit(this StatsTracker shots, AimPositionTracker aim)
    {
        shots.RegisterHit(false);
        aim.TrackCurrentPosition();
    }

    /// <summary>An overshoot when the aim has crossed the target, else an undershoot. Without a target or a way to judge it does not count.</summary>
    public static void CountMiss(this StatsTracker shots, AimPositionTracker aim, Component? target)
    {
        if (target.IsAlive() && aim.TrackedPositions.Count > 1)
            shots.RegisterMiss(aim.HasCrossed(target.GetAllInChildren<Collider>()) ? SampleTags.Overshoot : SampleTags.Undershoot);
        aim.TrackCurrentPosition();
    }
}
