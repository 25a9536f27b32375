namespace Vantor.Modes;

/// <summary>Keeps things on a circle apart. All angles are in degrees.</summary>
public static class AngularSpacing
{
    /// <summary>
    /// The smallest turn by whole degrees that leaves more than <paramref name="room"/> to each of the taken angles; where there
    /// is none, the turn that leaves the most.
    /// </summary>
    /// <param name="lowest">Of the turns that are allowed; no turn at all always is.</param>
    public static int FindOffset(IReadOnlyList<float> taken, float lowest, float highest, float room)
    {
        var (best, bestClearance) = (0, Clearance(taken, 0));
        for (var size = 1; size <= MathF.Max(-lowest, highest) && bestClearance <= room; size++)
            foreach (var offset in (ReadOnlySpan<int>)[size, -size])
                if (offset >= lowest && offset <= highest && Clearance(taken, offset) is var clearance && clearance > bestClearance)
                    (best, bestClearance) = (offset, clearance);
        return best;
    }

    private static float Clearance(IReadOnlyList<float> taken, float offset)
    {
        var least = float.PositiveInfinity;
        for (var i = 0; i < taken.Count; i++) least = MathF.Min(least, MathF.Abs(Maths.DeltaAngle(offset, taken[i])));
        return least;
    }
}
