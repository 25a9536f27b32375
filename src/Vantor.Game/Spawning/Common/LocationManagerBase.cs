using System.Diagnostics.CodeAnalysis;

namespace Vantor.Spawning;

/// <summary>Chooses among weighted locations, past those that are off or full. In a group the search goes on with the group's manager.</summary>
public abstract class LocationManagerBase : Component
{
    private const int MostDraws = 1000;

    private readonly List<(SpawnLocation Location, float Weight)> _activeSpawnLocations = [];
    private readonly WeightedRandom<SpawnLocation> _weightedRandom = new();

    public abstract bool UseWeightedRandom { get; }

    internal bool HasUsableLocation => Listed.Any(static entry => entry.Location.IsUsable);

    protected abstract IEnumerable<(SpawnLocation Location, float Weight)> Listed { get; }
    protected int ActiveCount => _activeSpawnLocations.Count;

    /// <summary>Finds a point and counts one object on it and on its groups. The only active location is taken even when it is full.</summary>
    public bool TryGetLocation([NotNullWhen(true)] out SpawnLocation? spawnLocation)
    {
        spawnLocation = FindLocation();
        if (!spawnLocation.IsAlive()) return false;
        spawnLocation.Count(1);
        return true;
    }

    /// <summary>Finds a group with so much room, and counts nothing.</summary>
    public bool TryGetGroup([NotNullWhen(true)] out SpawnLocation? spawnLocation, int minimumSpotsLeft)
    {
        if (ActiveCount == 0) return TryGet(out spawnLocation);
        for (var i = 0; i < MostDraws; i++)
        {
            spawnLocation = SelectLocation();
            if (spawnLocation.IsActive && spawnLocation.SpotsLeft >= minimumSpotsLeft && spawnLocation.Manager.IsAlive()) return true;
        }
        spawnLocation = null;
        return false;
    }

    /// <summary>One draw among the active locations, full or not.</summary>
    public SpawnLocation SelectLocation() => UseWeightedRandom ? _weightedRandom.Next()! : _activeSpawnLocations[SelectIndex()].Location;

    public void UpdateActiveSpawnLocations()
    {
        _activeSpawnLocations.Clear();
        foreach (var entry in Listed)
        {
            entry.Location.IsActive = entry.Location.IsUsable;
            // A group whose points are all off stays in the draw: when one comes on, only the group's own manager hears of it.
            if (entry.Location.IsAllowed) _activeSpawnLocations.Add(entry);
        }
        if (TryGet<SpawnLocation>(out var own)) own.IsActive = own.IsUsable;
        UpdateWeightedCollection();
        RestartOrder();
        GetInParents<SpawnerBase>().OrNone()?.RecalculateMaxActiveSpawns();
    }

    public void UpdateWeightedCollection()
    {
        if (!UseWeightedRandom) return;
        _weightedRandom.Clear();
        foreach (var (location, weight) in _activeSpawnLocations) _weightedRandom.AddWithoutUpdate(location, weight);
        _weightedRandom.ManualUpdate();
    }

    /// <summary>The next place in the list of active locations, for all orders but the weighted one.</summary>
    protected abstract int SelectIndex();

    /// <summary>The list of active locations has been made anew.</summary>
    protected abstract void RestartOrder();

    protected virtual bool Accepts(SpawnLocation location) => location.IsActive && location.SpotsLeft > 0;

    protected virtual void OnLocationTaken() { }

    protected override void OnCreated()
    {
        foreach (var (location, _) in Listed)
            if (location.SpawnLocationActivator is { } checker) checker.OnActivationChanged += UpdateActiveSpawnLocations;
        UpdateActiveSpawnLocations();
    }

    private SpawnLocation? FindLocation()
    {
        if (ActiveCount == 0) return Get<SpawnLocation>();
        for (var i = 0; i < MostDraws; i++)
        {
            var location = ActiveCount == 1 ? _activeSpawnLocations[0].Location : SelectLocation();
            if (ActiveCount > 1 && !Accepts(location)) continue;
            OnLocationTaken();
            return location.Manager is { } inner ? inner.FindLocation() : location;
        }
        return null;
    }
}
