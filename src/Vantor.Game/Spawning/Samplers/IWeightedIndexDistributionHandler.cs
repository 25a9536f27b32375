namespace Vantor.Spawning;

/// <summary>A sampler that can take its segments from shuffle bags, so that a known number of draws keeps to the weights exactly.</summary>
public interface IWeightedIndexDistributionHandler
{
    /// <summary>While it is set, a draw with an empty bag gives no place.</summary>
    bool UseWeightDistribution { get; set; }

    /// <summary>How many draws the bags still hold.</summary>
    int DistributedIndexCount { get; }

    /// <summary>Fills the bags for so many draws.</summary>
    void UpdateWeightDistribution(int distributionSize);
}
