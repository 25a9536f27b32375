namespace Vantor.Foundation;

/// <summary>
/// A shuffle bag: over one bag each index comes up as often as its weight says, not only on average.
/// </summary>
public class WeightedIndexDistributor
{
    private readonly Queue<int> _indices = [];

    /// <summary>Which indices lose a place first when rounding up has given out too many.</summary>
    public enum TrimMode
    {
        HighBias = 0,
        LowBias = 1,
        NoBias = 2,
    }

    /// <summary>How many indices are left in the bag.</summary>
    public int IndexCount => _indices.Count;

    /// <summary>Fills the bag anew; without a size or weights the old one stays.</summary>
    public void DistributeWeights(int distributionSize, IReadOnlyList<float>? weights, TrimMode trimMode = TrimMode.HighBias)
    {
        if (distributionSize <= 0 || weights is null || weights.Count == 0)
            return;

        var shares = SharesOf(distributionSize, weights);
        var slots = shares.Select(static share => (int)MathF.Ceiling(share)).ToArray();
        Trim(slots, distributionSize, TrimWeights(shares, trimMode));

        var rest = new List<int>(distributionSize);
        for (var i = 0; i < slots.Length; i++)
        {
            for (var slot = 0; slot < slots[i]; slot++)
                rest.Add(i);
        }

        _indices.Clear();
        for (var i = 0; i < distributionSize; i++)
            _indices.Enqueue(rest.PopAt(GameRandom.Range(0, rest.Count)));
    }

    public void DistributeWeights<T>(int distributionSize, IReadOnlyList<T>? items, Func<T, float> weight, TrimMode trimMode = TrimMode.HighBias) =>
        DistributeWeights(distributionSize, items?.Select(weight).ToArray(), trimMode);

    /// <summary>The next index, left in the bag; -1 when it is empty.</summary>
    public int Peek() => _indices.TryPeek(out var index) ? index : -1;

    public int Pop() => _indices.TryDequeue(out var index) ? index : -1;

    private static float[] SharesOf(int size, IReadOnlyList<float> weights)
    {
        var sum = weights.Sum();
        // Weights that say nothing count as equal ones.
        return sum > 0
            ? [.. weights.Select(weight => size / sum * weight)]
            : [.. weights.Select(_ => size / (float)weights.Count)];
    }

    private static float[] TrimWeights(float[] shares, TrimMode mode)
    {
        var (smallest, largest) = (shares.Min(), shares.Max());
        return mode switch
        {
            TrimMode.HighBias => shares,
            TrimMode.LowBias => [.. shares.Select(share => smallest + largest - share)],
            _ => [.. shares.Select(static _ => 1f)],
        };
    }

    private static void Trim(int[] slots, int size, float[] trimWeights)
    {
        for (var total = slots.Sum(); total > size; total--)
            slots[Utils.GetRandomWeightedListIndex(trimWeights)]--;
    }
}
