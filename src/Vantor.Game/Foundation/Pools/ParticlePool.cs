namespace Vantor.Foundation;

/// <summary>Copies of one particle effect, which come back by themselves when they have stopped. Without a template it does nothing.</summary>
internal sealed class ParticlePool(ParticleEffect? template)
{
    private readonly GenericObjectPool.ObjectPool<ParticleEffect>? _pool =
        GenericObjectPool.ObjectPool<ParticleEffect>.GetPool(template, refillCount: 3, startingCapacity: 1);

    /// <summary>Answers a sleeping copy, to be woken and played.</summary>
    /// <param name="place">None: where the template stands.</param>
    public ParticleEffect? Take(Vector3? place, Color color)
    {
        if (_pool is not { } pool) return null;
        var effect = pool.Get(place ?? pool.Template.Transform.Position);
        effect.StartColor = color;
        effect.Stopped.AddOnce(() => pool.Return(effect));
        return effect;
    }

    public void Play(Vector3 place, Color color)
    {
        if (Take(place, color) is not { } effect) return;
        effect.Object.SetActive(true);
        effect.Play();
    }

    public void Release() => GenericObjectPool.ObjectPool<ParticleEffect>.ReleasePool(_pool);
}
