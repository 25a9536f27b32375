/*
 * Holds a script at one entry until a condition lets it go. Each start gives the condition its
 * spawner and manager, then ends the action once ShouldWait turns false. The conditions read the
 * live count that all Spawners share.
 */
namespace Vantor.Game.SpawnSystem;

/// <summary>Waits while its condition says so; without one, not at all.</summary>
public sealed class WaitForCondition : SpawnAction
{
    [Authored] internal WaitCondition? _waitCondition;

    protected override void Start()
    {
        if (_waitCondition is not { } condition)
        {
            End();
            return;
        }
        // Must come before the first check, as AmountKilled measures against the count it takes
        // here.
        condition.Initialize(Spawner, Manager);
        EndWhen(() => !condition.ShouldWait);
    }
}

public abstract class WaitCondition
{
    public abstract bool ShouldWait { get; }

    protected Spawner Spawner { get; private set; } = null!;
    protected ISpawnActionManager Manager { get; private set; } = null!;

    /// <summary>Each time a wait begins.</summary>
    public void Initialize(Spawner spawner, ISpawnActionManager spawnActionManager)
    {
        (Spawner, Manager) = (spawner, spawnActionManager);
        Initialize();
    }

    protected virtual void Initialize() { }
}

public sealed class AllKilled : WaitCondition
{
    public override bool ShouldWait => Spawner.TotalActiveSpawns > 0;
}

/// <summary>Until so many fewer are out than at the start.</summary>
public sealed class AmountKilled : WaitCondition
{
    [Authored] internal int _amount;

    private int _aliveAtStart;

    /// <summary>
    /// With 5 out at the start and an amount of 2, it waits at 4 (1 &lt; 2) and stops at 3; new
    /// spawns push the end back.
    /// </summary>
    public override bool ShouldWait => _aliveAtStart - Spawner.TotalActiveSpawns < _amount;

    protected override void Initialize() => _aliveAtStart = Spawner.TotalActiveSpawns;
}
