using Vantor.Agents;
using Vantor.Parameters;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Modes;

// Where the ring of a group goes, and where its people stand on it.
public sealed partial class AcademyTargetSwitchingGameController
{
    private const int RingCandidates = 101, DrawsInAFrame = 5;
    private const float RoomAtEdge = 0.25f, RoomBetweenRings = 1, NearestRadius = 1;
    private const float SoundReach = 6; // up to here new people are heard at full volume

    /// <summary>With one radial and one vertical segment; it is aimed anew for each person.</summary>
    [Authored] internal HollowSphereSpawnHelper _groupSpawnPositionHelper = null!;

    /// <summary>New people are turned away from the others.</summary>
    [Authored] internal bool _applyTargetAngleConstraint = true;
    [Authored] internal AudioClip? _targetSpawnSound;

    /// <summary>Of a whole group.</summary>
    [Authored] internal float _spawnVolume = 1;

    private readonly List<float> _takenAngles = [];
    private Vector3 _fixedSpawnForward;
    private Vector3? _lastTargetPosition;

    private Vector3 Facing => Maths.Normalize(Eye.Transform.Forward.Flattened());

    /// <summary>Adds a person to a group at a place of the caller's choice.</summary>
    public TrackingHumanoid SpawnAndInitializeTarget(Vector3 position, SingletonParameters.TargetInfo info, int group)
    {
        var target = SpawnTarget(group);
        InitializeTarget(target, position, info, group);
        return target;
    }

    /// <summary>Up to its first wait it gives an empty group a ring and reserves its people, so that no refill takes it for empty.</summary>
    private IEnumerator<Wait> SpawnTargetsInGroup(int numTargets, int group, float initialDelay)
    {
        if (numTargets < 1 || (_groups[group].Count < 1 && !PlaceRing(group))) yield break;
        var reserved = new TrackingHumanoid[numTargets];
        for (var i = 0; i < numTargets; i++) reserved[i] = SpawnTarget(group);
        if (initialDelay > 0) yield return Wait.Seconds(initialDelay);

        var ring = _groups[group].Ring;
        for (var (placed, refused) = (0, 0); placed < numTargets && IsRunning;)
        {
            ring.Enabled = !_arena.IsOnFloor(ring.Position.Y);
            if (DrawPlaceOn(ring) is not { } position)
            {
                if (++refused % DrawsInAFrame == 0) yield return Wait.Frame;
                continue;
            }
            InitializeTarget(reserved[placed++], position, Pick(Level.targets, static kind => kind.targetWeight), group);
            if (_targetSpawnSound is not null)
                AudioSourceExtension.PlayClipAtPoint(
                    _targetSpawnSound, position, _spawnVolume / numTargets, spatialBlend: 1, pitch: 1, SoundReach,
                    mixerGroup: AudioMixerManager.Instance.OrNone()?.TargetAudioMixer);
        }
    }

    private static T Pick<T>(List<T> entries, Func<T, float> weight) where T : new() =>
        entries.Count == 0 ? new() : entries[Utils.GetRandomWeightedListIndex(entries, weight)];

    /// <summary>Moves the group's ring, hidden, to where it is clear of the occupied ones; false when no such place was drawn.</summary>
    private bool PlaceRing(int group)
    {
        _arena.FollowView();
        var player = Player!.Transform.Position;
        for (var candidate = 0; candidate < RingCandidates; candidate++)
        {
            if (_compositeSpawnHelper.GetSpawnPosition(out _, out var verticalIndex) is not { } head) return false;
            var (radius, surface) = ((head - player).Flattened().Length(), _arena.SurfaceBelow(head));
            if (!IsClear(radius, surface, verticalIndex)) continue;

            var ring = _groups[group].Ring;
            _groups[group].VerticalIndex = verticalIndex;
            (ring.Enabled, ring.Radius, ring.Position, ring.DissolveGroup) = (false, radius, player with { Y = surface }, group);
            _arena.Conceal(ring);
            return true;
        }
        return false;
    }

    private bool IsClear(float radius, float surface, int verticalIndex)
    {
        foreach (var group in _groups)
        {
            if (group.Count < 1) continue;
            if (Level.applyPlatformAngleConstraint && group.VerticalIndex == verticalIndex) return false;
            var ring = group.Ring;
            if (MathF.Abs(radius - ring.Radius) < ring.PlatformDepth + RoomBetweenRings
                && MathF.Abs(surface - ring.Position.Y) < ring.PlatformHeight + ring.WallHeight) return false;
        }
        return true;
    }

    /// <summary>For the top of a head, within one of the level's windows of angles.</summary>
    private Vector3? DrawPlaceOn(DynamicCirclePlatform ring)
    {
        var window = Pick(Level.angleRanges, static range => range.angleWeight);
        window.Validate();
        var spread = Level.targetPlatformSpawnDeviation ? ring.PlatformDepth / 2 - RoomAtEdge : 0;
        var center = _arena.IsOnFloor(ring.Position.Y) ? _arena.OnFloor(ring.Position) : _arena.HeadAbove(ring.Position);
        var forward = Turn(Level.useFixedAngles ? _fixedSpawnForward : Facing, (window.minAngle + window.maxAngle) / 2);

        var sampler = _groupSpawnPositionHelper;
        sampler.SegmentRadii = [ring.Radius - spread, ring.Radius + spread];
        (sampler.SpawnInFOV, sampler.LimitAngle, sampler.AngleLimit) = (false, true, window.maxAngle - window.minAngle);
        (sampler.Transform.Position, sampler.Transform.Forward) = (center, forward);
        var drawn = sampler.GetSpawnPosition();
        if (drawn is not { } candidate || !_applyTargetAngleConstraint) return drawn;

        var direction = (candidate - center).Flattened();
        _takenAngles.Clear();
        foreach (var other in _activeTargets)
            if (other.Object.ActiveInHierarchy) _takenAngles.Add(AngleTo(other.Transform.Position));
        if (_lastTargetPosition is { } lastDeath) _takenAngles.Add(AngleTo(lastDeath));

        var (angle, half) = (Maths.SignedAngle(forward, direction, Vector3.UnitY), sampler.AngleLimit / 2);
        var offset = AngularSpacing.FindOffset(_takenAngles, -half - angle, half - angle, Level.minTargetAngle);
        var turned = sampler.ValidatePosition(center + Turn(candidate - center, offset));
        if (turned is not null) _lastTargetPosition = null;
        return turned;

        float AngleTo(Vector3 place) => Maths.SignedAngle(direction, (place - center).Flattened(), Vector3.UnitY);

        static Vector3 Turn(Vector3 vector, float degrees) => Vector3.Transform(vector, Rotation.AngleAxis(degrees, Vector3.UnitY));
    }

    private TrackingHumanoid SpawnTarget(int group)
    {
        var target = TakeHumanoid(Vector3.Zero);
        _groups[group].Count++;
        _activeTargets.Add(target);
        return target;
    }

    private void InitializeTarget(TrackingHumanoid target, Vector3 position, SingletonParameters.TargetInfo info, int group)
    {
        var surface = _arena.SurfaceBelow(position);
        (target.Transform.Position, target.ShowScoreOnDeath) = (position, false);
        PointIndicatorAt(target);
        target.OnAgentDeath.AddOnce(() => OnTargetDeath(target, group));
        // Only a ring that is seen from below hides its people, and has to open round them.
        target.GetInChildren<DissolveMaterialTarget>(includeInactive: true).OrNone()?.DissolveGroup = surface > Eye.Transform.Position.Y ? group : -1;
        target.Init(info);
        _arena.LetCircle(target, info, NearestRadius, _arena.IsOnFloor(surface));
        target.Reset();
        _targetDetector.AddTarget(new(target, target.Transform.Children));
    }
}
