using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

/// <summary>
/// The pools that are found by a key of the caller's choice. They belong to the active scene: when it
/// changes, the registry is emptied and pools have to be created again.
/// </summary>
public static class PoolingSystem
{
    public const string ROOT_NAME = "Pooling System Root";

    private static readonly PerRun<Registry> _registry = new(() => new Registry());

    /// <summary>What all parked instances hang below.</summary>
    public static SceneObject RootObject
    {
        get
        {
            var registry = _registry.Value;
            if (!registry.Root.IsAlive())
                registry.Root = new SceneObject(ROOT_NAME);
            return registry.Root;
        }
    }

    /// <summary>
    /// Makes the instances at once. A pool that may not grow takes back its longest-used instance when all are out.
    /// </summary>
    public static void CreatePool<T>(object key, T source, int instanceCount, Processor<T>? processor = null, bool isResizable = false) where T : class
    {
        RequireKey(key);
        if (!source.IsAlive())
            throw new ArgumentNullException(nameof(source), "Source cannot be null.");
        if (instanceCount < 1)
            throw new ArgumentException($"InstanceCount cannot be less than one: {instanceCount}", nameof(instanceCount));
        if (HasPool<T>(key))
            throw new ArgumentException($"Pool already exists with key ({key}).", nameof(key));

        var registry = _registry.Value;
        if (processor is not null && !registry.Processors.Contains(processor))
            registry.Processors.Add(processor);

        if (TryGetProcessor<T>(out var known))
            registry.Pools.Add(new Pool<T>(key, source, instanceCount, known, isResizable));
        else
            Log.Warning($"No processor found for Type ({typeof(T)}).");
    }

    public static void DestroyPool<T>(object key) where T : class
    {
        RequireKey(key);
        if (!TryGetPool<T>(key, out var pool))
        {
            Log.Error($"Pool does not exist with key ({key}).");
            return;
        }

        _registry.Value.Pools.Remove(pool);
        pool.Dispose();
    }

    public static bool HasPool<T>(object key) where T : class
    {
        RequireKey(key);
        return TryGetPool<T>(key, out _);
    }

    public static bool TryGetInstance<T>(object? key, [NotNullWhen(true)] out T? value) where T : class
    {
        value = null;
        if (key is null)
            Log.Warning("Key cannot be null.");
        else if (TryGetPool<T>(key, out var pool))
            value = pool.GetInstance();
        return value is not null;
    }

    public static void ReleaseInstance<T>(object key, T instance) where T : class
    {
        RequireKey(key);
        if (instance is null)
            throw new ArgumentNullException(nameof(instance), "Instance cannot be null.");
        if (TryGetPool<T>(key, out var pool))
            pool.ReleaseInstance(instance);
    }

    public static bool TryGetPool<T>(object key, [NotNullWhen(true)] out Pool<T>? pool) where T : class
    {
        pool = null;
        foreach (var candidate in _registry.Value.Pools)
        {
            if (!candidate.Key.Equals(key))
                continue;
            pool = candidate as Pool<T>;
            if (pool is null)
                Log.Warning($"Pool with key ({key}) is not of Type ({typeof(T).FullName}).");
            break;
        }

        return pool is not null;
    }

    public static bool TryGetProcessor<T>([NotNullWhen(true)] out Processor<T>? processor)
    {
        processor = null;
        foreach (var candidate in _registry.Value.Processors)
        {
            processor = candidate as Processor<T>;
            if (processor is not null)
                break;
        }

        return processor is not null;
    }

    /// <summary>Forgets all pools and processors; the pooled objects are left to their scene.</summary>
    public static void ClearAll()
    {
        var registry = _registry.Value;
        registry.Pools.Reset();
        registry.Processors.Reset();
    }

    private static void RequireKey([NotNull] object? key)
    {
        if (key is null)
            throw new ArgumentNullException(nameof(key), "Key cannot be null.");
    }

    private sealed class Registry
    {
        public readonly List<Pool> Pools = [];
        public readonly List<Processor> Processors = [];
        public SceneObject? Root;

        // Made on first use, so nothing that the first scene's objects pool can get lost.
        public Registry() => Scenes.ActiveChanged.Add(static (_, _) => ClearAll());
    }
}
