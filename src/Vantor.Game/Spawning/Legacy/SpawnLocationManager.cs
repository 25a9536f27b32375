/*
 * Decides which of a spawner's locations comes next. SelectIndex serves the uniform and sequential
 * orders, while UseWeightedRandom flags the weighted one and Listed gives the weights. A counter
 * carries the sequential place from one spawn to the next.
 */
using Vantor.Spawning;

namespace Vantor.Game.SpawnSystem;

/// <summary>In its sequential orders it moves on only after a success, so it waits for a full location instead of passing it.</summary>
public sealed class SpawnLocationManager : LocationManagerBase
{
    [Authored] internal SpawnOrder _spawnOrder;
    [Authored] internal List<WeightedLocations.WeightedSpawnLocation> _spawnLocations = [];

    private int _sequentialCounter;

    public enum SpawnOrder
    {
        UniformRandom = 0,
        WeightedRandom = 1,
        Sequential = 2,
        SequentialWithRandomStart = 3,
    }

    public override bool UseWeightedRandom => _spawnOrder == SpawnOrder.WeightedRandom;

    protected override IEnumerable<(SpawnLocation Location, float Weight)> Listed =>
        _spawnLocations.Select(static entry => ((SpawnLocation)entry.WeightedObject, entry.WeightValue));

    /// <summary>
    /// ActiveCount must be above zero. The counter runs past it, so the remainder wraps: 7 with 3
    /// active locations gives index 1, with 4 it gives 3.
    /// </summary>
    protected override int SelectIndex() => _spawnOrder switch
    {
        SpawnOrder.UniformRandom => GameRandom.Range(0, ActiveCount),
        SpawnOrder.Sequential or SpawnOrder.SequentialWithRandomStart => _sequentialCounter % ActiveCount,
        _ => throw new ArgumentOutOfRangeException(nameof(_spawnOrder), _spawnOrder, null),
    };

    protected override void RestartOrder()
    {
        // Plain Sequential keeps its counter here and goes on where it was.
        if (_spawnOrder == SpawnOrder.SequentialWithRandomStart && ActiveCount > 0) _sequentialCounter = GameRandom.Range(0, ActiveCount);
    }

    protected override void OnLocationTaken() => _sequentialCounter++;
}
