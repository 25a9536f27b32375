namespace Vantor.Foundation;

/// <summary>Instances under a key, made in advance and handed out again and again.</summary>
public abstract class Pool(object key, bool isResizable)
{
    public object Key { get; } = key;
    public bool IsResizable { get; } = isResizable;
}

/// <inheritdoc/>
public sealed class Pool<T> : Pool where T : class
{
    private readonly int _initialInstanceCount;
    private long _takes;

    internal Pool(object key, T source, int instanceCount, Processor<T> processor, bool isResizable) : base(key, isResizable)
    {
        _initialInstanceCount = instanceCount;
        Source = source;
        Processor = processor;
        for (var i = 0; i < instanceCount; i++)
            AddInstance();
    }

    public T Source { get; }
    public List<Instance<T>> Instances { get; } = [];
    public Processor<T> Processor { get; }

    /// <summary>
    /// A parked instance; else a new one, or the one that has been out the longest when the pool is full.
    /// </summary>
    public T GetInstance()
    {
        while (true)
        {
            var instance = FindParked();
            if (instance is null)
                instance = IsResizable || Instances.Count < _initialInstanceCount ? AddInstance() : FindOldest();

            if (!instance.Object.IsAlive())
            {
                Instances.RemoveAll(static entry => !entry.Object.IsAlive());
                continue;
            }

            instance.IsActive = true;
            instance.TimeActive = Time.Real;
            instance.Take = ++_takes;
            Processor.OnEnableInstance(Key, instance.Object);
            return instance.Object;
        }
    }

    public void ReleaseInstance(T instance)
    {
        foreach (var entry in Instances)
        {
            if (!ReferenceEquals(entry.Object, instance))
                continue;
            entry.IsActive = false;
            entry.TimeActive = 0;
            Processor.OnDisableInstance(Key, instance);
            return;
        }

        Log.Error($"Pool ({Key}) does not contain object ({instance}).");
    }

    public void Dispose()
    {
        foreach (var entry in Instances)
        {
            if (entry.Object.IsAlive())
                Processor.DestroyInstance(Key, entry.Object);
        }

        Instances.Clear();
    }

    private Instance<T> AddInstance()
    {
        var instance = new Instance<T>(Processor.CreateInstance(Key, Source));
        Instances.Add(instance);
        return instance;
    }

    private Instance<T>? FindParked()
    {
        foreach (var entry in Instances)
        {
            if (!entry.IsActive)
                return entry;
        }

        return null;
    }

    private Instance<T> FindOldest()
    {
        var oldest = Instances[0];
        foreach (var entry in Instances)
        {
            if (entry.Take < oldest.Take)
                oldest = entry;
        }

        return oldest;
    }
}

/// <summary>One object of a pool.</summary>
public sealed class Instance<T>(T item)
{
    public T Object { get; } = item;
    public bool IsActive { get; internal set; }

    /// <summary>When it was handed out, in real seconds since the start; 0 while it is parked.</summary>
    public double TimeActive { get; internal set; }

    /// <summary>With which of the pool's takes it was handed out. Unlike the time, it tells apart those of one frame.</summary>
    internal long Take { get; set; }
}
