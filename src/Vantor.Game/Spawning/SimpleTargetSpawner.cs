/*
 * Replaces a target whenever its health runs out. The pool is fetched on creation, before the
 * first delayed spawn needs it, and each spawn hooks the next one to its target's depletion.
 */
using Vantor.Damage;

namespace Vantor.Spawning;

/// <summary>Always keeps one target at its place, from a second after the start.</summary>
public sealed class SimpleTargetSpawner : Component
{
    [Authored] internal Health _template = null!;

    private GenericObjectPool.ObjectPool<Health> _objectPool = null!;

    public void Spawn()
    {
        var target = _objectPool.Get(Transform.Position);
        target.OnHealthDepleted.AddOnce(() =>
        {
            // A target can outlast its spawner, whose pool is released by then.
            if (!this.IsAlive()) return;
            // The successor is taken first, so the pool can't hand out the target whose event is
            // still running.
            Spawn();
            _objectPool.Return(target);
        });
        foreach (var resettable in target.GetAllInChildren<IResettable>(includeInactive: true)) resettable.ResetValues();
        target.Object.SetActive(true);
    }

    protected override void OnCreated() => _objectPool = GenericObjectPool.ObjectPool<Health>.GetPool(_template, refillCount: 1, startingCapacity: 2)!;

    protected override void OnStarted() => this.InvokeDelayed(Spawn, 1);

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<Health>.ReleasePool(_objectPool, forceRelease: true);
}
