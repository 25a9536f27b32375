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
}
