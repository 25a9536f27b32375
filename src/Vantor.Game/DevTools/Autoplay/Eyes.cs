namespace Vantor.DevTools;

/// <summary>Keeps a <see cref="Sighting"/> of everything that the guide offers, and chooses among them.</summary>
internal sealed class Eyes(float reaction)
{
    /// <summary>Degrees from the middle of the view beyond which a thing takes a second reaction to find.</summary>
    private const float OutOfView = 50;

    /// <summary>What changes its place faster than this, in metres a second and in degrees at once, has appeared anew.</summary>
    private const float Leap = 60, LeapAngle = 3;

    private readonly List<Sighting> _seen = [];
    private readonly Stack<Sighting> _spare = [];
    private double _time;

    /// <param name="time">When the picture was shown that the cues tell of.</param>
    public void See(Cues cues, Transform eye, double time)
    {
        foreach (var cue in cues.Aims)
        {
            var sighting = Find(cue.Thing);
            var isNew = sighting is null || sighting.Cue.Action != cue.Action || HasLeapt(sighting, cue, eye, time);
            if (sighting is null) _seen.Add(sighting = _spare.TryPop(out var spare) ? spare : new Sighting(reaction));
            if (isNew)
            {
                var isHidden = float.IsFinite(cue.Radius) && Maths.Angle(eye.Forward, cue.Point - eye.Position) > OutOfView;
                sighting.Begin(time + (isHidden ? 2 * reaction : reaction));
            }
            sighting.See(cue, time);
        }
        _time = time;
        for (var i = _seen.Count - 1; i >= 0; i--)
        {
            if (IsThere(_seen[i])) continue;
            _spare.Push(_seen[i]);
            _seen.RemoveAt(i);
        }
    }

    public bool IsThere(Sighting sighting) => sighting.LastSeen == _time;

    /// <summary>The nearest to the view among the first in order; none while none of those has been noticed.</summary>
    public Sighting? Choose(Transform eye, double now)
    {
        var first = Cues.Idle;
        foreach (var sighting in _seen) first = Math.Min(first, sighting.Cue.Order);
        Sighting? nearest = null;
        var least = float.MaxValue;
        foreach (var sighting in _seen)
        {
            if (sighting.Cue.Order != first || sighting.NoticedAt > now) continue;
            var turn = Maths.Angle(eye.Forward, sighting.Cue.Point - eye.Position);
            if (turn < least) (nearest, least) = (sighting, turn);
        }
        return nearest;
    }

    private static bool HasLeapt(Sighting sighting, AimCue cue, Transform eye, double time) =>
        Vector3.Distance(sighting.Cue.Point, cue.Point) > Leap * (time - sighting.LastSeen)
        && Maths.Angle(sighting.Cue.Point - eye.Position, cue.Point - eye.Position) > LeapAngle;

    private Sighting? Find(object thing)
    {
        foreach (var sighting in _seen)
            if (sighting.Cue.Thing == thing) return sighting;
        return null;
    }
}
