namespace Vantor.Foundation;

/// <summary>Marks a pool of copies of one template.</summary>
public interface IObjectPool;

/// <summary>
/// Pools that all users of one template share. Each user calls <c>GetPool</c> when it is created and
/// <c>ReleasePool</c> when it goes; the pool ends with its last user and its last returned object.
/// </summary>
public abstract class GenericObjectPool : IObjectPool
{
    private static readonly PerRun<SceneObject?> _holder = new(() => null);

    private int _refillCount = 10;

    public enum PoolType
    {
        /// <summary>No part of a scene, such as a material: it is neither placed nor switched.</summary>
        OBJECT = 0,
        SCENEOBJECT = 1,
        COMPONENT = 2,
    }

    public abstract PoolType ObjectType { get; }

    /// <summary>How many copies have been made so far.</summary>
    public int Capacity { get; private protected set; }

    public int ReferenceCount { get; private protected set; } = 1;

    /// <summary>How many copies are made when none is left.</summary>
    public int RefillCount
    {
        get => _refillCount;
        set => _refillCount = Math.Max(value, 1);
    }

    // The holder goes with its scene; the next copy to be parked makes it anew.
    private protected static SceneObject Holder
    {
        get
        {
            if (!_holder.Value.IsAlive())
                _holder.Value = new SceneObject("PoolHelper");
            return _holder.Value;
        }
    }

    /// <inheritdoc/>
    public sealed class ObjectPool<T> : GenericObjectPool where T : class
    {
        private static readonly PerRun<Dictionary<T, ObjectPool<T>>> _activePools = new(() => []);

        private readonly Queue<T> _inactiveObjects = [];
        private readonly HashSet<T> _activeObjects = new(ReferenceEqualityComparer.Instance);

        private ObjectPool(T template) => Template = template;

        public T Template { get; }
        public IReadOnlyCollection<T> ActiveObjects => _activeObjects;

        public override PoolType ObjectType => Template switch
        {
            Component => PoolType.COMPONENT,
            SceneObject => PoolType.SCENEOBJECT,
            _ => PoolType.OBJECT,
        };

        /// <summary>The template's pool, with one user more; none without a template.</summary>
        public static ObjectPool<T>? GetPool(T? template, int refillCount = 10, int startingCapacity = 1)
        {
            if (!template.IsAlive())
                return null;

            if (_activePools.Value.TryGetValue(template, out var pool))
                pool.ReferenceCount++;
            else
            {
                pool = new ObjectPool<T>(template);
                _activePools.Value.Add(template, pool);
                pool.RefillPool(startingCapacity);
            }

            pool.RefillCount = refillCount;
            return pool;
        }

        /// <summary>
        /// Takes one user away and ends the pool after the last one, once nothing is out. Forced, it ends at
        /// once, and what is out is no longer its business.
        /// </summary>
        public static void ReleasePool(ObjectPool<T>? pool, bool forceRelease = false)
        {
            if (pool is null || !pool.Template.IsAlive() || !_activePools.Value.TryGetValue(pool.Template, out var registered))
                return;

            registered.ReferenceCount = forceRelease ? 0 : registered.ReferenceCount - 1;
            if (!forceRelease && (registered.ReferenceCount > 0 || registered.HasObjectsOut))
                return;

            registered.Clear();
            _activePools.Value.Remove(pool.Template);
        }

        public T Get(Transform? parent = null, bool active = false) => Get(Vector3.Zero, parent, active);

        public T Get(Vector3 position, Transform? parent = null, bool active = false)
        {
            T? item;
            do
            {
                if (_inactiveObjects.Count == 0)
                    RefillPool(RefillCount);
                item = _inactiveObjects.Dequeue();
            }
            while (!item.IsAlive());

            if (SceneObjectOf(item) is { } sceneObject)
            {
                sceneObject.Transform.SetParent(parent);
                sceneObject.Transform.Position = position;
                sceneObject.SetActive(active);
            }

            _activeObjects.Add(item);
            return item;
        }

        /// <summary>Takes back what this pool has handed out; anything else is left alone.</summary>
        public void Return(T item)
        {
            if (!_activeObjects.Remove(item))
                return;

            if (item.IsAlive())
            {
                Park(item);
                _inactiveObjects.Enqueue(item);
            }

            if (ReferenceCount < 1 && !HasObjectsOut)
                ReleasePool(this);
        }

        /// <summary>Destroys what is parked and forgets what is out.</summary>
        public void Clear()
        {
            foreach (var item in _inactiveObjects)
            {
                if (item.IsAlive() && SceneObjectOf(item) is { } sceneObject)
                    sceneObject.Destroy();
            }

            _inactiveObjects.Clear();
            _activeObjects.Clear();
        }

        public void RefillPool(int count)
        {
            for (var i = 0; i < count; i++)
            {
                var copy = CopyTemplate();
                Park(copy);
                _inactiveObjects.Enqueue(copy);
                Capacity++;
            }
        }

        // Copies that went with their scene never come back, so they must not keep the pool alive.
        private bool HasObjectsOut
        {
            get
            {
                _activeObjects.RemoveWhere(static item => !item.IsAlive());
                return _activeObjects.Count > 0;
            }
        }

        private T CopyTemplate()
        {
            if (ObjectType == PoolType.OBJECT)
                return Utils.DeepCopy(Template);

            var copy = (T)(Template is Component component ? component.Copy() : (object)SceneObjectOf(Template)!.Copy());
            SceneObjectOf(copy)!.Name = $"{SceneObjectOf(Template)!.Name}: {Capacity}";
            return copy;
        }

        private static void Park(T item)
        {
            if (SceneObjectOf(item) is not { } sceneObject)
                return;
            sceneObject.SetActive(false);
            sceneObject.Transform.SetParent(Holder);
        }

        private static SceneObject? SceneObjectOf(T item) => item as SceneObject ?? (item as Component)?.Object;
    }
}
