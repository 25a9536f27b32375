namespace Vantor.DevTools;

/// <summary>
/// One thing that the scripted player has in view. It knows the thing only as it was a reaction ago and guesses from that
/// where it is now: right for a steady run or a fall, wrong after every turn.
/// </summary>
internal sealed class Sighting(float reaction)
{
    /// <summary>Seconds over which the eye judges a speed, if they hold two frames.</summary>
    private const float Glance = 0.06f;

    /// <summary>Frames of up to so many seconds look like motion. Longer ones tell of it later by the rest.</summary>
    private const float SmoothFrame = 1 / 60f;

    private readonly History<Vector3> _path = new(reaction + 4 * Glance);

    public AimCue Cue { get; private set; }

    /// <summary>From when on the hand can answer it.</summary>
    public double NoticedAt { get; private set; }

    public double LastSeen { get; private set; }

    public void Begin(double noticedAt)
    {
        NoticedAt = noticedAt;
        _path.Clear();
    }

    public void See(AimCue cue, double time)
    {
        (Cue, LastSeen) = (cue, time);
        _path.Add(time, cue.Point);
    }

    /// <summary>Where it was a reaction ago.</summary>
    public Vector3 Recall(double now) => At(now - reaction);

    /// <summary>Where it seems to be in the picture that was seen last.</summary>
    /// <param name="now">The time of the frame to come.</param>
    public Vector3 Guess(double now)
    {
        var frame = (float)(now - LastSeen);
        var (known, glance) = (Math.Min(now - reaction - MathF.Max(frame - SmoothFrame, 0), LastSeen), MathF.Max(Glance, 2 * frame));
        Vector3 p0 = At(known), p1 = At(known - glance), p2 = At(known - 2 * glance), p3 = At(known - 3 * glance), p4 = At(known - 4 * glance);
        // Only a lasting pull up or down is reckoned with: a bounce shows in two of these at the most, and nobody sees how hard a runner brakes.
        var pull = Vector3.UnitY * Agreed(p0 - 2 * p1 + p2, Agreed(p1 - 2 * p2 + p3, p2 - 2 * p3 + p4));
        var ahead = (float)(LastSeen - known) / glance;
        return p0 + (p0 - p1) * ahead + pull * (ahead * (ahead + 1) / 2);
    }

    private Vector3 At(double time)
    {
        var (before, after, share) = _path.Around(time);
        return Vector3.Lerp(before, after, share);
    }

    /// <summary>On each axis the smaller of the two, or nothing where they point different ways.</summary>
    private static Vector3 Agreed(Vector3 a, Vector3 b) => Vector3.Max(Vector3.Min(a, b), Vector3.Min(Vector3.Max(a, b), Vector3.Zero));
}
