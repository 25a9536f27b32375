/*
 * Turns the chosen order into an index among the active locations. Random orders keep no position;
 * the others derive theirs from one running counter, which is reduced to the active count only
 * when picking, so a change in that count can shift the place in the sequence.
 */
using Vantor.Spawning;

namespace Vantor.Game.Spawner;

/// <summary>Chooses the locations of a spawner or of a group in an order.</summary>
public sealed class SpawnLocationManager : LocationManagerBase
{
    [Authored] internal SpawnOrder _spawnOrder = SpawnOrder.UniformRandom;

    /// <summary>When off, nothing appears at the point where the last object went.</summary>
    [Authored] internal bool _allowRepeatedPicks = true;

    [Authored] internal List<WeightedSpawnLocation> _spawnLocations = [];

    private int _selectedIndex;

    public enum SpawnOrder
    {
        UniformRandom = 0,
        WeightedRandom = 1,
        Sequential = 2,
        SequentialWithRandomStart = 3,

        /// <summary>0, 1, 2, 1, 0, 1 …</summary>
        PingPong = 4,

        /// <summary>0, 1, 2, 2, 1, 0, 0 …</summary>
        PingPongFull = 5,
    }

    public override bool UseWeightedRandom => _spawnOrder == SpawnOrder.WeightedRandom;

    protected override IEnumerable<(SpawnLocation Location, float Weight)> Listed =>
        _spawnLocations.Select(static entry => ((SpawnLocation)entry.WeightedObject, entry.WeightValue));

    /// <summary>
    /// Needs at least one active location. Weighted random has no case and would throw;
    /// UseWeightedRandom announces that mode instead.
    /// </summary>
    protected override int SelectIndex() => _spawnOrder switch
    {
        SpawnOrder.UniformRandom => GameRandom.Range(0, ActiveCount),
        SpawnOrder.Sequential or SpawnOrder.SequentialWithRandomStart => _selectedIndex++ % ActiveCount,
        SpawnOrder.PingPong => ThereAndBack(period: Math.Max(2 * ActiveCount - 2, 1), mirror: 2 * ActiveCount - 2),
        SpawnOrder.PingPongFull => ThereAndBack(period: 2 * ActiveCount, mirror: 2 * ActiveCount - 1),
        _ => throw new ArgumentOutOfRangeException(nameof(_spawnOrder), _spawnOrder, null),
    };

    /// <summary>
    /// Sequential and PingPong are left out and carry on where they were.
    /// </summary>
    protected override void RestartOrder()
    {
        if (_spawnOrder == SpawnOrder.PingPongFull) _selectedIndex = 0;
        else if (_spawnOrder == SpawnOrder.SequentialWithRandomStart && ActiveCount > 0) _selectedIndex = GameRandom.Range(0, ActiveCount);
    }

    protected override bool Accepts(SpawnLocation location) =>
        base.Accepts(location) && (_allowRepeatedPicks || location is not SpawnLocationBase { WasLastReleasedFrom: true });

    /// <summary>
    /// Steps past the last index are mirrored back. With 3 active, PingPong has period 4 and mirror
    /// 4, so step 3 gives 1; PingPongFull has 6 and 5, so steps 3, 4, 5 give 2, 1, 0. With 1
    /// active, PingPong's period would be 0, hence its minimum of 1.
    /// </summary>
    private int ThereAndBack(int period, int mirror)
    {
        var step = _selectedIndex++ % period;
        return step < ActiveCount ? step : mirror - step;
    }
}
