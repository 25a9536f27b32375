/*
 * Brings targets onto the wall in waves and replaces those that die. RequestWave starts a chain of
 * steps: SpawnFullWaveAfterSeconds books the count and waits, SpawnTargetAfterSeconds adds a tiny
 * wait, and SpawnTargets places targets until none is owed. The steps share
 * _nrTargetsWaitingForSpawn, so a death during a running wave only raises that number.
 * InitializeSpawning must run before the first request, as it sets up the pool and the sampler.
 */
using Vantor.Agents;
using Vantor.Game.Spawner;
using Vantor.Parameters;
using Vantor.Spawning;
using static Vantor.Foundation.GenericObjectPool;

namespace Vantor.Modes;

// When and where the targets appear.
public sealed partial class AcademyFlickingOneWallGameController
{
    /// <summary>Between the middles of two targets, in sizes of the largest.</summary>
    private const float Spacing = 1.1f;

    [Authored] internal int _spawnCount = 6;
    [Authored] internal Spawning.LocalFrameSpawnHelper _localFrameSpawnPositionHelper = null!;
    [Authored] internal WallAgent _wallAgentTypePrefab = null!;
    [Authored] internal Vector3 _targetSpawnOffset = new(0, 0, -0.25f);
    [Authored] internal int _spawnTryLimitPerTarget = 10;
    private readonly List<WallAgent> _activeTargets = [];
    private ObjectPool<WallAgent> _wallAgentPool = null!;
    private SpawnInstanceData? _spawnInstanceData;
    private Step? _wave;
    /// <summary>
    /// Targets owed but not yet placed. A wave and ReplaceTarget raise it, each placement lowers it
    /// by one and CancelWave clears it; it must not fall below zero.
    /// </summary>
    private int _nrTargetsWaitingForSpawn;
    private float _spawnDelay;
    private bool _altSpawnMode; // a wave comes only when the last is gone

    /// <summary>Shown and not dead.</summary>
    public IReadOnlyList<WallAgent> ActiveTargets => _activeTargets;

    /// <summary>
    /// The level has to name at least one target, since Max throws on an empty list.
    /// </summary>
    private static float LargestSize => Level.targets.Max(static record => record.sphereSizeInput);

    private void InitializeSpawning()
    {
        _spawnInstanceData = Get<SpawnInstanceData>();
        (_spawnCount, _altSpawnMode) = (TargetsAtOnce, Level.useAltSpawnMode);
        _wallAgentPool = ObjectPool<WallAgent>.GetPool(_wallAgentTypePrefab, _spawnCount, _spawnCount + 2)!;
        InitializeSpawnHelpers();
    }

    private void InitializeSpawnHelpers()
    {
        _localFrameSpawnPositionHelper.SetTargetParameters(Level.targets[0]);
        _localFrameSpawnPositionHelper.SetParametersWithSpawnType(new(SingletonParameters.Instance.Parameters, Player), Level.distanceSpawnType, Level.fovSpawnType);
        if (_localFrameSpawnPositionHelper.TryGet<ScreenPositionValidator>(out var inSight)) inSight.Radius = LargestSize / 2;
    }

    /// <summary>
    /// The level gives milliseconds and the steps wait in seconds: 500 becomes 0.5.
    /// </summary>
    private void SetSpawnDelay() =>
        _spawnDelay = (Level.useDynamicSpawnTime ? GameRandom.Range(Level.minSpawnTime, Level.maxSpawnTime) : Level.timeBetweenSpawns) / MillisecondsInSecond;

    /// <summary>Asks for targets after a fresh delay.</summary>
    private void RequestWave(int count, float after = 0)
    {
        SetSpawnDelay();
        _wave = StartStep(SpawnFullWaveAfterSeconds(after + _spawnDelay, count));
    }

    /// <summary>Its wait ends too, or it would cut the next wave's short.</summary>
    private void CancelWave()
    {
        _wave?.Stop();
        // Left standing, a cancelled wave of 6 would add to the next one and bring 12.
        _nrTargetsWaitingForSpawn = 0;
    }

    /// <summary>
    /// Expects the dead target to be off _activeTargets already: with 6 wanted and 5 left it asks
    /// for 1. If a second one dies before that wave is placed, the number owed rises to 2; asking
    /// anew for 6 - 4 would bring 3.
    /// </summary>
    private void ReplaceTarget()
    {
        if (_nrTargetsWaitingForSpawn < 0) throw new InvalidOperationException("_nrTargetsWaitingForSpawn can not be lower then ZERO");
        if (_altSpawnMode)
        {
            if (_activeTargets.Count == 0 && _nrTargetsWaitingForSpawn == 0) RequestWave(_spawnCount);
        }
        else if (_nrTargetsWaitingForSpawn > 0) _nrTargetsWaitingForSpawn++;
        else RequestWave(_spawnCount - _activeTargets.Count);
    }

    private IEnumerator<Wait> SpawnFullWaveAfterSeconds(float delay, int count)
    {
        // Booked before the wait, so that a death during the delay joins this wave and does not
        // request another.
        _nrTargetsWaitingForSpawn += count;
        if (delay > 0) yield return Wait.Seconds(delay);
        // The clock first starts here, so countdown and first delay cost no playing time. After
        // the end it must stay paused, even if a wait runs out then.
        if (!_isGameEnded) _gameTimer.Start();
        // Even a wave without delay waits a moment, so no target appears inside the death handling
        // that asked for it.
        StartStep(SpawnTargetAfterSeconds(0.001f));
    }

    private IEnumerator<Wait> SpawnTargetAfterSeconds(float delay)
    {
        if (_isGameEnded) yield break;
        if (delay > 0) yield return Wait.Seconds(delay);
        StartStep(SpawnTargets());
    }

    /// <summary>Places all that wait, of one kind; where there is no room, in a later frame.</summary>
    private IEnumerator<Wait> SpawnTargets()
    {
        var index = Utils.GetRandomWeightedListIndex(Level.targets, static record => record.targetWeight);
        _localFrameSpawnPositionHelper.SetTargetParameters(Level.targets[index]);
        var room = Spacing * LargestSize;
        while (!_isGameEnded && _nrTargetsWaitingForSpawn > 0)
        {
            // Without a place the number owed stays as it is, and the search goes on in the next
            // frame.
            if (FindPlace(room) is not { } place)
            {
                yield return Wait.Frame;
                continue;
            }

            if (_activeTargets.Count == 0) _aimPositionTracker.TrackCurrentPosition(); // a flick starts here
            InstantiateTarget(place, index);
            _nrTargetsWaitingForSpawn--;
            // Only the reaction test has this timer. It restarts at each placement, so with
            // several targets the time runs from the last.
            if (!_reactionTimer.IsAlive()) continue;
            _reactionTimer.Clear();
            _reactionTimer.Activate();
            HideCountdownText();
        }
    }

    /// <summary>
    /// A draw that yields no position uses up a try as well; the limit keeps a crowded wall from
    /// stalling the frame.
    /// </summary>
    private Vector3? FindPlace(float room)
    {
        for (var tried = 0; tried < _spawnTryLimitPerTarget; tried++)
            if (_localFrameSpawnPositionHelper.GetSpawnPosition() is { } candidate && IsFree(candidate, room)) return candidate;
        return null;
    }

    /// <summary>
    /// Blocks a square around each target and ignores depth. With room 2.2, a place 1 across and 2
    /// up is refused, while 3 across at the same height is free.
    /// </summary>
    private bool IsFree(Vector3 place, float room)
    {
        foreach (var target in _activeTargets)
        {
            var apart = Vector3.Abs(target.Transform.Position - place);
            if (apart.X < room && apart.Y < room) return false;
        }
        return true;
    }

    /// <summary>
    /// The pool hands out agents that have lived before, so rotation, name, record and pause are
    /// set anew each time. The agent is set up and listed before it is shown and its life time
    /// starts.
    /// </summary>
    private void InstantiateTarget(Vector3 position, int index)
    {
        var record = Level.targets[index];
        var shape = (WallAgent.WallAgentType)record.targetShapeID;
        if (Enum.IsDefined(shape)) _targetSpawnOffset = new Vector3(0, 0, -1f / 3);
        var target = _wallAgentPool.Get(position + _targetSpawnOffset);
        target.Transform.Rotation = Quaternion.Identity;
        target.Object.Name = $"PF_WallAgent_{shape}_{_activeTargets.Count}";
        if (_currentOneWallMode != OneWallMode.Reaction) _spawnInstanceData.OrNone()?.PlaySpawnSound(position); // the eye is timed, not the ear

        target.Init(record, Level, WallPivot);
        target.DisableHitParticles = ScoresReactionTime;
        target.OnAgentDeath.AddOnce(() => OnTargetDeath(target));
        _activeTargets.Add(target);
        target.BodyParent.Object.SetActive(true);
        target.Object.SetActive(true);
        target.Paused = false; // its life time runs from here
    }
}
