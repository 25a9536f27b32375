namespace Vantor.Game.SpawnSystem;

/// <summary>So many at once, as far as there is room.</summary>
public sealed class InstantSpawn : SpawnAction
{
    [Authored] internal int _amount;
    [Authored] internal bool _singleGroup;

    protected override void Start() => SpawnAtOnceAndEnd(_amount, _singleGroup);
}

/// <summary>At once as many as are missing.</summary>
public class InstantSpawnMaxAmount : SpawnAction
{
    [Authored] internal int _maxAmount;
    [Authored] internal bool _singleGroup;

    protected override void Start() => SpawnAtOnceAndEnd(_maxAmount - Spawner.TotalActiveSpawns, _singleGroup);
}

public sealed class Spawn : InstantSpawnMaxAmount;

/// <summary>Spawns one by one, as there is room.</summary>
public abstract class SpawnLoop : SpawnAction
{
    [Authored] internal float _delayBefore;

    public bool DelayNotZero => _delayBefore > 0;

    protected abstract bool IsDone();

    protected override void Start() => SpawnUntil(IsDone, _delayBefore);
}

/// <summary>Until so many have come.</summary>
public sealed class EnsureAmount : SpawnLoop
{
    [Authored] internal int _amount;

    protected override bool IsDone() => AmountSpawned >= _amount;
}

/// <summary>Until so many are out.</summary>
public sealed class FillToAmount : SpawnLoop
{
    [Authored] internal int _amount;

    protected override bool IsDone() => Spawner.TotalActiveSpawns >= _amount;
}

/// <summary>Until the spawner is full.</summary>
public sealed class FillToMax : SpawnLoop
{
    protected override bool IsDone() => !Spawner.CanSpawn;
}

/// <summary>One by one until so many are out.</summary>
public sealed class SpawnOverTime : SpawnAction
{
    [Authored] internal int _amount;
    [Authored] internal float _delayBetween;

    protected override void Start() => SpawnUntil(() => Spawner.TotalActiveSpawns >= _amount, _delayBetween);
}
