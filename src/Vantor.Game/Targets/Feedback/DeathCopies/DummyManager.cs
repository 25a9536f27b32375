/*
 * Lends out pooled copies for dying targets, with the template object as the pool's key.
 * SpawnDummy creates a missing pool on demand, so InitializePools merely moves that cost to an
 * earlier moment.
 */
namespace Vantor.Targets;

/// <summary>Keeps the pools of death copies, one for each template.</summary>
public sealed class DummyManager : SingletonMono<DummyManager>
{
    [Authored] internal int _prefillPoolAmount = 4;
    [Authored] internal bool _resizablePool = true;

    public void InitializePools(IReadOnlyList<Dummy> dummies)
    {
        foreach (var dummy in dummies) TryCreatePool(dummy);
    }

    /// <summary>
    /// True means that a pool exists, new or old. A dummy that is inactive or has no template gets
    /// false and leaves no copy.
    /// </summary>
    public bool TryCreatePool(Dummy? dummy)
    {
        if (!dummy.IsAlive() || !dummy.Prefab.IsAlive() || !dummy.Object.ActiveInHierarchy) return false;
        if (!PoolingSystem.HasPool<SceneObject>(dummy.Prefab))
            PoolingSystem.CreatePool(dummy.Prefab, dummy.Prefab, _prefillPoolAmount, new SceneObjectProcessor(), _resizablePool);
        return true;
    }

    public void SpawnDummy(IReadOnlyList<Dummy> dummies)
    {
        foreach (var dummy in dummies)
        {
            if (!TryCreatePool(dummy)) continue;
            var key = dummy.Prefab!;
            if (!PoolingSystem.TryGetInstance<SceneObject>(key, out var instance) || !instance.TryGet<Dummy>(out var copy)) return;
            if (!instance.Name.Contains("_copy", StringComparison.OrdinalIgnoreCase)) instance.Name += "_Copy";
            // Bound before CreateCopy, which releases the copy at once when no effect runs; bound
            // later, that instance would not return to its pool.
            copy.OnRelease.AddOnce(() => PoolingSystem.ReleaseInstance(key, instance));
            copy.CreateCopy(dummy);
        }
    }
}
