/*
 * Blends several alternators into one number. The constructor builds a running alternator for each
 * configured entry; `Run` first rescales the weights, then advances each alternator by the same
 * time step and adds up the weighted values. The overflow setting decides at the end whether the
 * sum may leave the range from −1 to 1.
 */
namespace Vantor.Agents;

/// <summary>The weighted sum of several alternators.</summary>
public sealed class AlternatorAggregator : IValueOverTimeProvider<float>
{
    /// <param name="alternators">Entries without a configuration are left out.</param>
    public AlternatorAggregator(AlternatorAggregatorData configuration, IEnumerable<WeightedAlternatorData> alternators)
    {
        Configuration = configuration;
        foreach (var entry in alternators)
            if (entry.Object is { } pattern) Alternators.Add(new WeightedAlternator(pattern.Data, entry.Weight));
        Initialize();
    }

    public AlternatorAggregatorData Configuration { get; set; }
    public List<WeightedAlternator> Alternators { get; } = [];

    public void Initialize()
    {
        foreach (var entry in Alternators) entry.Object.Initialize();
    }

    /// <summary>Rescales the stored weights on the way: to a sum of 1 for an average, else to a largest of 1.</summary>
    public float Run(float deltaTime)
    {
        // Must come before the sum, which reads the rescaled weights. Weights of 2 and 6 become
        // 0.25 and 0.75 for an average, or about 0.33 and 1 when adding. As this is done on each
        // call, an entry put into the public list later is taken into account from the next one.
        switch (Configuration.AggregationMethod)
        {
            case AlternatorAggregatorData.AggregationType.Add: WeightedAlternator.NormalizeWeightedCollectionToHighest(Alternators); break;
            case AlternatorAggregatorData.AggregationType.Average: WeightedAlternator.NormalizeWeightedCollection(Alternators); break;
            default: throw new ArgumentOutOfRangeException(nameof(Configuration));
        }
        var sum = 0f;
        foreach (var entry in Alternators) sum += entry.Object.Run(deltaTime) * entry.Weight;
        // When adding, two alternators that are both up with weights of 1 and 0.5 sum to 1.5,
        // which `Clamp` cuts to 1 and `Overflow` passes on.
        return Configuration.OverflowMethod switch
        {
            AlternatorAggregatorData.OverflowHandling.Overflow => sum,
            AlternatorAggregatorData.OverflowHandling.Clamp => Math.Clamp(sum, -1, 1),
            _ => throw new ArgumentOutOfRangeException(nameof(Configuration)),
        };
    }

    public record struct AlternatorAggregatorData(
        AlternatorAggregatorData.AggregationType AggregationMethod, AlternatorAggregatorData.OverflowHandling OverflowMethod)
    {
        public enum AggregationType { Add, Average }

        public enum OverflowHandling { Overflow, Clamp }
    }

    public sealed class WeightedAlternatorData(AlternatorConfiguration? configuration, float weight)
        : WeightedObject<AlternatorConfiguration?>(configuration, weight);

    public sealed class WeightedAlternator(Alternator alternator, float weight) : WeightedObject<Alternator>(alternator, weight)
    {
        /// <summary>
        /// Builds an alternator of its own from the settings, so two entries that share one asset
        /// still draw their phases independently.
        /// </summary>
        public WeightedAlternator(Alternator.AlternatorData data, float weight) : this(new Alternator(data), weight)
        {
        }
    }
}

public sealed class AlternatorAggregatorConfiguration : IAsset
{
    /// <summary>
    /// Left at its default this means `Add` with `Overflow`, the first member of either enum.
    /// </summary>
    [Authored] internal AlternatorAggregator.AlternatorAggregatorData _data;
    [Authored] internal AlternatorAggregator.WeightedAlternatorData[] _alternatorConfigurations = [];

    public AlternatorAggregator.AlternatorAggregatorData Data => _data;
    public IReadOnlyList<AlternatorAggregator.WeightedAlternatorData> AlternatorConfigurations => _alternatorConfigurations;
}
