namespace Vantor.Foundation;

public static partial class MathUtility
{
    /// <summary>Rounds to decimal digits; a tie goes to the even digit.</summary>
    public static float Round(float value, int digits) => (float)Math.Round((double)value, digits);

    /// <summary>Spreads a whole number evenly over slots; what is left over goes to random ones.</summary>
    public static int[] DistributeAcrossArray(int value, int slotCount)
    {
        var share = value / slotCount;
        var slots = new int[slotCount];
        if (value >= slotCount)
            Array.Fill(slots, share);

        var rest = value - slotCount * share;
        if (rest > 0)
        {
            foreach (var slot in Reservoir(rest, slotCount))
                slots[slot]++;
        }

        return slots;
    }

    /// <summary>Chooses n different numbers out of 0 to range - 1, in no particular order.</summary>
    public static int[] Reservoir(int n, int range)
    {
        var chosen = new int[n];
        for (var i = 0; i < n; i++)
            chosen[i] = i;

        for (var i = n; i < range; i++)
        {
            var place = GameRandom.Range(0, i + 1);
            if (place < n)
                chosen[place] = i;
        }

        return chosen;
    }

    /// <summary>The remainder that stays within 0 to modulus - 1 for negative numbers too.</summary>
    public static int Modulus(int x, int modulus) => (x % modulus + modulus) % modulus;

    public static bool InRange(int value, int min, int max, bool inclusive) => value >= min && (inclusive ? value <= max : value < max);

    public static bool InRange(float value, float min, float max, bool inclusive) => value >= min && (inclusive ? value <= max : value < max);

    public static bool InRange(double value, double min, double max, bool inclusive) => value >= min && (inclusive ? value <= max : value < max);

    public static bool IsZero(double x) => InRange(x, -Equations.EQN_EPS, Equations.EQN_EPS, inclusive: false);

    /// <summary>Like <see cref="Equations"/>, but with the highest power first. Roots that don't exist are not a number.</summary>
    public static int SolveQuadric(double c0, double c1, double c2, out double s0, out double s1) =>
        Solve(Equations.SolveQuadric, [c2, c1, c0], out s0, out s1, out _, out _);

    /// <inheritdoc cref="SolveQuadric"/>
    public static int SolveCubic(double c0, double c1, double c2, double c3, out double s0, out double s1, out double s2) =>
        Solve(Equations.SolveCubic, [c3, c2, c1, c0], out s0, out s1, out s2, out _);

    /// <inheritdoc cref="SolveQuadric"/>
    public static int SolveQuartic(double c0, double c1, double c2, double c3, double c4, out double s0, out double s1, out double s2, out double s3) =>
        Solve(Equations.SolveQuartic, [c4, c3, c2, c1, c0], out s0, out s1, out s2, out s3);

    private static int Solve(Func<IList<double>, IList<double>, int> solver, double[] coefficients, out double s0, out double s1, out double s2, out double s3)
    {
        var roots = new double[4];
        var count = solver(coefficients, roots);
        roots.AsSpan(count).Fill(double.NaN);
        (s0, s1, s2, s3) = (roots[0], roots[1], roots[2], roots[3]);
        return count;
    }
}
