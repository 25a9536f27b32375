/*
 * Holds the actions that spawn, wait or count. A manager starts an action with itself as the one
 * to notify; the action sets up its work through ScriptedAction's helpers, and its end calls the
 * manager back for the next one. Actions that fill or wait hand over a condition that reads the
 * live counts again, while the instant ones settle their amount once, at the start.
 */
using Vantor.Spawning;

namespace Vantor.Game.Spawner;

/// <summary>What a script can be made of. Times are seconds of the game's time.</summary>
public static partial class SpawnActions
{
    /// <summary>Whose objects an action counts.</summary>
    public enum SpawnAmountCheckMode
    {
        ActiveSpawner = 0,
        GlobalAmount = 1,
    }

    /// <summary>
    /// The global count may be null, which is taken as nothing out.
    /// </summary>
    public static int GetAmountActive(Spawner spawner, SpawnAmountCheckMode checkMode) => checkMode switch
    {
        SpawnAmountCheckMode.ActiveSpawner => spawner.TotalActiveSpawns,
        SpawnAmountCheckMode.GlobalAmount => Spawner.AllTotalActiveSpawns ?? 0,
        _ => throw new ArgumentOutOfRangeException(nameof(checkMode), checkMode, null),
    };

    public abstract class ActionBase : ScriptedAction, ISpawnAction
    {
        public void Start(Spawner spawner, ISpawnActionManager spawnActionManager)
        {
            // Must come before the subclass's Start, which may end the action at once, as a
            // control action does; the callback has to be in place by then.
            Begin(spawner, spawnActionManager.StartNextBehaviour);
            Start(spawner);
        }

        /// <summary>
        /// A stopped script cancels its whole list, so this also reaches actions that never began.
        /// An override has to cope with that, as WaitHoover does.
        /// </summary>
        public virtual void Cancel() => End();

        protected abstract void Start(Spawner spawner);
    }

    public sealed class Delay : ActionBase
    {
        [Authored] internal float _delay;

        protected override void Start(Spawner spawner) => EndAfter(_delay);
    }

    public sealed class DelayVariableRange : ActionBase
    {
        [Authored] internal Vector2 _delayRange;

        protected override void Start(Spawner spawner) => EndAfter(GameRandom.Range(_delayRange.X, _delayRange.Y));
    }

    /// <summary>So many at once, as far as there is room.</summary>
    public sealed class InstantSpawn : ActionBase
    {
        [Authored] internal int _amount;
        [Authored] internal bool _singleGroup;

        protected override void Start(Spawner spawner) => SpawnAtOnceAndEnd(_amount, _singleGroup);
    }

    /// <summary>At once as many as are missing.</summary>
    public sealed class InstantSpawnMaxAmount : ActionBase
    {
        [Authored] internal int _maxAmount;
        [Authored] internal bool _singleGroup;
        [Authored] internal SpawnAmountCheckMode _spawnAmountCheckMode;

        /// <summary>
        /// Counted once: with a maximum of 5 and 3 out it asks for 2, and later kills are not made
        /// up for.
        /// </summary>
        protected override void Start(Spawner spawner) => SpawnAtOnceAndEnd(_maxAmount - GetAmountActive(spawner, _spawnAmountCheckMode), _singleGroup);
    }

    /// <summary>One by one, as there is room, until so many have come.</summary>
    public sealed class EnsureAmount : ActionBase
    {
        [Authored] internal int _amount;
        [Authored] internal float _delayBefore, _delayAfter;

        /// <summary>
        /// Goes by what has come, not by what is still out, so a kill doesn't call for another.
        /// </summary>
        protected override void Start(Spawner spawner) => SpawnUntil(() => AmountSpawned >= _amount, _delayBefore, _delayAfter);
    }

    /// <summary>One by one until so many are out.</summary>
    public sealed class FillToAmount : ActionBase
    {
        [Authored] internal int _amount;
        [Authored] internal float _delayBefore, _delayAfter;
        [Authored] internal SpawnAmountCheckMode _spawnAmountCheckMode;

        /// <summary>
        /// Goes by what is out now, so a kill during the filling calls for one more. In global mode
        /// the objects of other spawners count towards the amount too.
        /// </summary>
        protected override void Start(Spawner spawner) =>
            SpawnUntil(() => GetAmountActive(spawner, _spawnAmountCheckMode) >= _amount, _delayBefore, _delayAfter);
    }

    /// <summary>One by one until the spawner is full.</summary>
    public sealed class FillToMax : ActionBase
    {
        [Authored] internal float _delayBefore, _delayAfter;

        protected override void Start(Spawner spawner) => SpawnUntil(() => !spawner.CanSpawn, _delayBefore, _delayAfter);
    }

    /// <summary>Waits until so many fewer are out than at its start.</summary>
    public sealed class WaitAmountKilled : ActionBase
    {
        [Authored] internal int _amountKilledToWaitFor;
        [Authored] internal SpawnAmountCheckMode _spawnAmountCheckMode;

        protected override void Start(Spawner spawner)
        {
            // Fixed at the start, while the other count stays live. With 6 out and 2 to wait for,
            // it ends at 4. New spawns offset kills: two killed and one added leaves 5, and the
            // wait goes on.
            var aliveAtStart = GetAmountActive(spawner, _spawnAmountCheckMode);
            EndWhen(() => aliveAtStart - GetAmountActive(spawner, _spawnAmountCheckMode) >= _amountKilledToWaitFor);
        }
    }

    public sealed class WaitAllKilled : ActionBase
    {
        [Authored] internal SpawnAmountCheckMode _spawnAmountCheckMode;

        protected override void Start(Spawner spawner) => EndWhen(() => GetAmountActive(spawner, _spawnAmountCheckMode) <= 0);
    }
}
