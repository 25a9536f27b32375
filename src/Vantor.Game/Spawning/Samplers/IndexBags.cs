namespace Vantor.Spawning;

internal static class IndexBags
{
    /// <summary>The bag's next index, left in it, or else a fresh one by weight. Without any weights it is the first.</summary>
    public static int Choose(this WeightedIndexDistributor bag, bool fromBag, IReadOnlyList<float> weights) =>
        fromBag ? bag.Peek() : Math.Max(Utils.GetRandomWeightedListIndex(weights), 0);
}
