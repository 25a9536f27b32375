namespace Vantor.Foundation;

/// <summary>Short-lived effects of one template, which come back by themselves when their time is up.</summary>
internal sealed class EffectPool(WaitAndDisable template, int refillCount, int startingCapacity)
{
    private readonly GenericObjectPool.ObjectPool<WaitAndDisable> _pool =
        GenericObjectPool.ObjectPool<WaitAndDisable>.GetPool(template, refillCount, startingCapacity)!;
    private readonly HashSet<WaitAndDisable> _known = [];

    /// <summary>Answers a sleeping copy, to be placed and woken.</summary>
    public WaitAndDisable Take(Transform? parent = null)
    {
        var effect = _pool.Get(parent);
        if (_known.Add(effect)) ReturnWhenOver(effect);
        return effect;
    }

    public void Return(WaitAndDisable effect) => _pool.Return(effect);

    public void Release() => GenericObjectPool.ObjectPool<WaitAndDisable>.ReleasePool(_pool);

    // Listened to once for good, and apart, so that a shot allocates nothing: not even the closure.
    private void ReturnWhenOver(WaitAndDisable effect) => effect.OnDisabled.Add(() => _pool.Return(effect));
}
