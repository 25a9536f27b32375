namespace Vantor.Spawning;

/// <summary>
/// Asks one of several weighted samplers, and then its own validators. When that sampler has no place, no other is tried.
/// </summary>
public abstract class CompositeSpawnPositionHelper<T> : SpawnPositionHelper, IWeightedIndexDistributionHandler where T : SpawnPositionHelper
{
    [Authored] internal List<WeightedObject<T>> _helpers = [];

    public IReadOnlyList<WeightedObject<T>> Helpers => _helpers;

    /// <summary>Whether there are children with bags, and all of them use theirs.</summary>
    public bool UseWeightDistribution
    {
        get => Handlers.Any() && Handlers.All(static handler => handler.UseWeightDistribution);
        set
        {
            foreach (var handler in Handlers) handler.UseWeightDistribution = value;
        }
    }

    /// <summary>That of the child with the fewest draws left.</summary>
    public int DistributedIndexCount => Handlers.Select(static handler => handler.DistributedIndexCount).DefaultIfEmpty().Min();

    private IEnumerable<IWeightedIndexDistributionHandler> Handlers =>
        _helpers.Select(static entry => entry.Object).OfType<IWeightedIndexDistributionHandler>();

    public override Vector3? GetSpawnPosition() => ValidatePosition(Pick()?.GetSpawnPosition());

    public override Bounds GetBounds()
    {
        Bounds? all = null;
        foreach (var entry in _helpers)
        {
            if (!entry.Object.IsAlive()) continue;
            var bounds = entry.Object.GetBounds();
            all = all?.Encapsulate(bounds) ?? bounds;
        }
        return all ?? default;
    }

    public void UpdateWeightDistribution(int distributionSize)
    {
        foreach (var handler in Handlers) handler.UpdateWeightDistribution(distributionSize);
    }

    public void AddHelper(WeightedObject<T> helper) => AddHelper(helper.Object, helper.Weight);

    public void AddHelper(T helper, float weight) => _helpers.Add(NewEntry(helper, weight));

    public void RemoveHelper(T helper) => _helpers.RemoveAll(entry => entry.Object == helper);

    public void RemoveAllHelpers() => _helpers.Clear();

    protected abstract WeightedObject<T> NewEntry(T helper, float weight);

    /// <summary>A child by weight; none when there is none, or when it has been destroyed.</summary>
    protected T? Pick() =>
        _helpers.Count == 0 ? null : _helpers[Utils.GetRandomWeightedListIndex(_helpers, static entry => entry.Weight)].Object.OrNone();
}
