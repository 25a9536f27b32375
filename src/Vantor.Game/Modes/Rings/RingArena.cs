using Vantor.Agents;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Spawning;

namespace Vantor.Modes;

/// <summary>
/// The surroundings of a lesson whose people circle the player on rings. Either a floor and a round wall are fitted to where the
/// level's targets may appear, or the place is fixed and the player is put on a pillar above all of them.
/// </summary>
public sealed class RingArena : Component
{
    /// <summary>Of the samplers above the stand of a fixed environment.</summary>
    private const float EyeHeight = 1.85f;

    [Authored] internal HollowSphereSpawnHelper _spawnPositionHelper = null!;
    [Authored] internal Transform _levelFloor = null!;

    /// <summary>Of a ring's surface from a sampled point.</summary>
    [Authored] internal float _platformOffset = -1.7f;

    /// <summary>A ring that is no higher above the floor is not used.</summary>
    [Authored] internal float _floorThreshold = 0.2f;

    // A fixed environment.
    [Authored] internal bool _useStaticEnvironment;
    [Authored] internal Transform? _staticVerticalEnvironmentPillar, _staticHorizontalEnvironmentPillar;

    /// <summary>Otherwise its rings are unseen, and people have a small platform of their own.</summary>
    [Authored] internal bool _showsRings;

    // A generated one.
    [Authored] internal float _floorClearance; // below the lowest ring
    [Authored] internal float _wallHeight = 1.5f; // above the sampler
    [Authored] internal int _outerWallLayer;
    [Authored] internal string _outerWallTag = Tags.Wall;
    [Authored] internal Material? _outerwallMaterial;
    [Authored] internal SurfaceMaterial? _outerWallSurface;

    private PlayerController _player = null!;

    /// <summary>The point that rings are sampled round.</summary>
    public Vector3 Center => _spawnPositionHelper.Transform.Position;

    /// <summary>No target is farther from the player.</summary>
    public float MaxDistance => ModeSpawning.FarthestDistance(_player);

    private static string DistanceType => SingletonParameters.Level.distanceSpawnType;
    private bool HidesRings => _useStaticEnvironment && !_showsRings;

    /// <summary>Fills the composite with the sampler, and with a second for the scope if the level combines both views.</summary>
    public void InitializeSpawnHelpers<T>(PlayerController player, CompositeSpawnPositionHelper<T> composite) where T : SpawnPositionHelper
    {
        _player = player;
        composite.RemoveAllHelpers();
        // A range that follows the view starts at its farthest, so that the place is built large enough.
        Add(_spawnPositionHelper, DistanceType switch { SpawnTypes.Combined => SpawnTypes.Hip, SpawnTypes.Dynamic => SpawnTypes.Scope, var type => type });
        if (DistanceType != SpawnTypes.Combined) return;

        var secondary = _spawnPositionHelper.Object.Add<HollowSphereSpawnHelper>();
        (secondary.VerticalSegments, secondary.VerticalSegmentWeights) = (_spawnPositionHelper.VerticalSegments, [.. _spawnPositionHelper.VerticalSegmentWeights]);
        secondary.SpawnInFOV = _spawnPositionHelper.SpawnInFOV;
        Add(secondary, SpawnTypes.Scope);

        void Add(HollowSphereSpawnHelper sampler, string distanceType)
        {
            Configure(sampler, distanceType);
            composite.AddHelper((T)(SpawnPositionHelper)sampler, 1);
        }
    }

    /// <summary>Before a draw: takes the range from the camera as it is now, if the level asks for that.</summary>
    public void FollowView()
    {
        if (DistanceType == SpawnTypes.Dynamic) Configure(_spawnPositionHelper, DistanceType);
    }

    /// <param name="places">Round all that the samplers may give.</param>
    /// <param name="roomBeforeWall">From the farthest target to the outside of a generated wall.</param>
    /// <param name="wallBelowFloor">How far that wall goes on below the floor.</param>
    public void Build(Bounds places, float roomBeforeWall, float wallBelowFloor = 0)
    {
        if (_useStaticEnvironment)
        {
            PutPlayerAbove(places);
            return;
        }
        var floor = places.Min.Y + _platformOffset - _floorClearance;
        _levelFloor.Position = Center with { Y = floor };
        var top = Center.Y + _wallHeight;
        var height = MathF.Max(floor + _wallHeight, top - floor) + wallBelowFloor;
        var wall = OuterWall.Create("Outer wall", Center with { Y = top - height }, MaxDistance + roomBeforeWall, height, _outerWallLayer, _outerwallMaterial);
        (wall.Tag, wall.Get<Collider>()!.Surface) = (_outerWallTag, _outerWallSurface);
    }

    /// <summary>The height of the ring that carries a person whose head is there.</summary>
    public float SurfaceBelow(Vector3 head) => head.Y + _platformOffset;

    public Vector3 HeadAbove(Vector3 surface) => surface with { Y = surface.Y - _platformOffset };

    /// <summary>Whether people at this height of ring stand on the floor instead.</summary>
    public bool IsOnFloor(float surface) => surface <= _levelFloor.Position.Y + _floorThreshold;

    /// <summary>The head of a person who stands on the floor there; a sampled point may lie below it.</summary>
    public Vector3 OnFloor(Vector3 head) => HeadAbove(head with { Y = _levelFloor.Position.Y });

    /// <summary>After each rebuild: hides a ring with its pillars, where the rings of this place are unseen.</summary>
    public void Conceal(DynamicCirclePlatform ring)
    {
        if (!HidesRings) return;
        foreach (var renderer in ring.GetAllInChildren<Renderer>(includeInactive: true)) renderer.Enabled = false;
    }

    /// <summary>Lets a person strafe round the player, at about the distance where it stands.</summary>
    public void LetCircle(TrackingHumanoid person, SingletonParameters.TargetInfo info, float nearest, bool isGrounded)
    {
        if (HidesRings && person.TryGet<HumanoidPlatform>(out var platform)) platform.UsePlatform = !isGrounded;
        person.InitRadiusParameters(info, person.Transform.Position, _player.Transform, nearest, MaxDistance);
    }

    private void Configure(HollowSphereSpawnHelper sampler, string distanceType) =>
        sampler.SetParametersWithSpawnType(new(SingletonParameters.Instance.Parameters, _player), distanceType, SingletonParameters.Level.fovSpawnType);

    private void PutPlayerAbove(Bounds places)
    {
        var stand = new Vector3(0, places.Max.Y, 0);
        _spawnPositionHelper.Transform.Position = stand with { Y = stand.Y + EyeHeight };
        if (stand.Y > 0)
        {
            _staticVerticalEnvironmentPillar!.Position = _player.Transform.Position = stand;
            return;
        }
        _staticHorizontalEnvironmentPillar.OrNone()?.Object.SetActive(true);
        _staticVerticalEnvironmentPillar!.Object.SetActive(false);
    }
}
