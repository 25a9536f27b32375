namespace Vantor.Targets;

/// <summary>
/// How far a target and the aim have gone to the right in the last seconds, sampled at one rate whatever the frame rate, and by how
/// much the aim is late. A hand repeats the target's changes of speed after its reaction, gently or sharply, and adds a jerk to catch
/// up. The delay at which those two explain the aim best is the reaction, for a smooth hand as for an abrupt one; the moment at
/// which the aim passes some speed would also hold the time that it takes to brake. Most people only repeat the speed, and catch up
/// by a flick now and then: where the first look leaves doubt, a second one makes little of flicks.
/// </summary>
internal sealed class PursuitTrace
{
    public const int SamplesPerSecond = 120;

    /// <summary>Samples over which a speed is taken, which evens out a tremble and the mouse's counts.</summary>
    private const int Glance = 6;

    /// <summary>An aim whose changes of speed are explained by less than this share was not following.</summary>
    private const double LeastFit = 0.6;

    /// <summary>A delay is certain when all that are more than a glance from it leave so many times as much unexplained.</summary>
    private const double ClearLead = 1.2;

    /// <summary>Metres in a glance. An aim that differs more from the target is in a flick, whose length says nothing.</summary>
    private const float MostDeviation = 0.06f;

    private readonly (float Target, float Aim)[] _ways = new (float, float)[4 * SamplesPerSecond];
    private float _target, _aim, _sinceSample;

    /// <summary>The number of the latest sample.</summary>
    public int Now { get; private set; }

    public void Clear() => (Now, _target, _aim, _sinceSample, _ways[0]) = (0, 0, 0, 0, default);

    /// <summary>The metres that each went in a frame.</summary>
    public void Add(float targetStep, float aimStep, float seconds)
    {
        var samples = seconds * SamplesPerSecond;
        (_target, _aim) = (_target + targetStep, _aim + aimStep);
        for (_sinceSample += samples; _sinceSample >= 1;)
        {
            var after = --_sinceSample / samples; // the share of the frame that lies after the sample
            _ways[++Now % _ways.Length] = (_target - targetStep * after, _aim - aimStep * after);
        }
    }

    /// <summary>Whether the aim went at least half as far as the target between two samples.</summary>
    /// <param name="direction">1 for right, -1 for left.</param>
    public bool WentAlong(int direction, int since, int until) =>
        (At(until).Aim - At(since).Aim) * direction >= (At(until).Target - At(since).Target) * direction / 2;

    /// <summary>By how many samples the aim has been late since the given one; none if it did not follow, or wavered too much to tell.</summary>
    /// <param name="mayGuess">A delay will do that is either certain or explains enough.</param>
    public int? FindDelay(int since, int shortest, int longest, bool mayGuess)
    {
        Span<double> unexplained = stackalloc double[longest + 1];
        for (var delay = shortest; delay <= longest; delay++) unexplained[delay] = 1 - Fit(since, delay);
        if (FindLeast(unexplained, shortest, out var best) && unexplained[best] <= 1 - LeastFit) return best;

        for (var delay = shortest; delay <= longest; delay++) unexplained[delay] = Deviation(since, delay);
        var (isClear, isExplained) = (FindLeast(unexplained, shortest, out best), unexplained[best] <= 1 - LeastFit);
        return isClear && isExplained || mayGuess && (isClear || isExplained) ? best : null;
    }

    /// <summary>Answers whether that delay is certain.</summary>
    private static bool FindLeast(ReadOnlySpan<double> unexplained, int shortest, out int best)
    {
        best = shortest;
        for (var delay = shortest; delay < unexplained.Length; delay++)
            if (unexplained[delay] < unexplained[best]) best = delay;
        for (var delay = shortest; delay < unexplained.Length; delay++)
            if (Math.Abs(delay - best) > Glance && unexplained[delay] < unexplained[best] * ClearLead) return false;
        return true;
    }

    /// <summary>How much the aim's speed differs from the target's earlier one, as a share of the most that counts.</summary>
    private double Deviation(int since, int delay)
    {
        var sum = 0.0;
        for (var i = since; i <= Now; i++) sum += Math.Min(Math.Abs(AimSpeed(i) - TargetSpeed(i - delay)), MostDeviation);
        return sum / (Now - since + 1) / MostDeviation;
    }

    /// <summary>The share of the variance of the aim's speed that the target's earlier speed and acceleration explain, by least squares.</summary>
    private double Fit(int since, int delay)
    {
        // s is the target's speed, c its change, a the aim's speed.
        double n = 0, s = 0, c = 0, a = 0, ss = 0, cc = 0, aa = 0, sc = 0, sa = 0, ca = 0;
        for (var i = since; i <= Now; i++)
        {
            double speed = TargetSpeed(i - delay), change = speed - TargetSpeed(i - delay - Glance), aim = AimSpeed(i);
            (n, s, c, a) = (n + 1, s + speed, c + change, a + aim);
            (ss, cc, aa) = (ss + speed * speed, cc + change * change, aa + aim * aim);
            (sc, sa, ca) = (sc + speed * change, sa + speed * aim, ca + change * aim);
        }
        (ss, cc, aa) = (ss - s * s / n, cc - c * c / n, aa - a * a / n);
        (sc, sa, ca) = (sc - s * c / n, sa - s * a / n, ca - c * a / n);

        // Neither may count against the target's way: that would stand in for a longer delay.
        var determinant = ss * cc - sc * sc;
        var (gain, lead) = ((sa * cc - ca * sc) / determinant, (ca * ss - sa * sc) / determinant);
        if (!(lead >= 0)) (gain, lead) = (sa / ss, 0);
        return gain >= 0 && aa > 0 ? (gain * sa + lead * ca) / aa : 0;
    }

    private float AimSpeed(int sample) => At(sample).Aim - At(sample - Glance).Aim;

    private float TargetSpeed(int sample) => At(sample).Target - At(sample - Glance).Target;

    private (float Target, float Aim) At(int sample) => _ways[Math.Max(sample, 0) % _ways.Length];
}
