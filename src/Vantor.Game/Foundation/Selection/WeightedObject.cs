namespace Vantor.Foundation;

/// <summary>A scene component that is chosen by weight, such as a spawn location.</summary>
public interface IWeighted
{
    float WeightValue { get; set; }
    float WeightPercentage { get; set; }
}

/// <summary>An alternative and how often it should come up against the others.</summary>
public class WeightedObject<T>(T item, float weight)
{
    public T Object { get; set; } = item;
    public float Weight { get; set; } = weight;

    /// <summary>Makes the weights sum to 1. Weights without a sum above 0 stay as they are.</summary>
    public static void NormalizeWeightedCollection(IEnumerable<WeightedObject<T>> items) =>
        DivideWeights(items, items.Sum(static item => item.Weight));

    /// <summary>Makes the largest weight 1, unless none is above 0.</summary>
    public static void NormalizeWeightedCollectionToHighest(IEnumerable<WeightedObject<T>> items) =>
        DivideWeights(items, items.Select(static item => item.Weight).DefaultIfEmpty().Max());

    private static void DivideWeights(IEnumerable<WeightedObject<T>> items, float divisor)
    {
        if (divisor <= 0)
            return;
        foreach (var item in items)
            item.Weight /= divisor;
    }
}

/// <summary>A range of numbers with a weight, such as a distance band.</summary>
public sealed class WeightedFloatRange(FloatRange range, float weight) : WeightedObject<FloatRange>(range, weight);
