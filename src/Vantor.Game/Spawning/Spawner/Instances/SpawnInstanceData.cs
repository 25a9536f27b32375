using Vantor.Spawning;

namespace Vantor.Game.Spawner;

/// <summary>What appears at the locations on and below its object: one description, or one from buckets at random.</summary>
public sealed class SpawnInstanceData : Component
{
    private const int MostDraws = 100;

    [Authored] internal bool _useInstanceList;
    [Authored] internal ISpawnInstance? _spawnInstance;
    [Authored] internal List<SpawnInstanceBucket> _spawnInstances = [];

    /// <summary>Every read is a new draw.</summary>
    public ISpawnInstance? SpawnInstance => GetSpawnInstance();

    /// <summary>Fills the buckets, and gives each template its pool.</summary>
    public void Initialize()
    {
        if (!_useInstanceList)
        {
            EnsurePool(_spawnInstance);
            return;
        }
        foreach (var bucket in _spawnInstances)
        {
            bucket.Initialize();
            EnsurePool(bucket.SourceInstance);
        }
    }

    /// <summary>None when all buckets have run dry.</summary>
    public ISpawnInstance? GetSpawnInstance()
    {
        if (!_useInstanceList) return _spawnInstance;
        for (var i = 0; i < MostDraws && _spawnInstances.Count > 0; i++)
            if (_spawnInstances.GetRandomElement().TryGetInstance(out var description)) return description;
        return null;
    }

    /// <summary>For modes that place their targets themselves, and take only the sound from here.</summary>
    public void PlaySpawnSound(Vector3 position)
    {
        if (SpawnInstance is SpawnInstanceBase<Transform> { SpawnSound: { } sound } description)
            AudioSourceExtension.PlayClipAtPoint(sound, position, description.ClipSettings);
    }

    private static void EnsurePool(ISpawnInstance? description) => SpawnerBase.EnsurePool(description?.SourceSceneObject, 1, isResizable: true);

    /// <summary>A description that may be given without end, or only so many times.</summary>
    public sealed class SpawnInstanceBucket
    {
        [Authored] internal bool _useBucketSize;
        [Authored] internal int _bucketSize;
        [Authored] internal ISpawnInstance? _spawnInstance;

        private int _instancesRemaining;

        public ISpawnInstance? SourceInstance => _spawnInstance;
        public bool HasInstanceAvailable => _instancesRemaining > 0;
        public int? BucketSize => _useBucketSize ? _bucketSize : null;

        public void Initialize() => _instancesRemaining = _bucketSize;

        public bool TryGetInstance(out ISpawnInstance? instance)
        {
            var gives = !_useBucketSize || HasInstanceAvailable;
            if (gives && _useBucketSize) _instancesRemaining--;
            instance = gives ? _spawnInstance : null;
            return gives;
        }
    }
}
