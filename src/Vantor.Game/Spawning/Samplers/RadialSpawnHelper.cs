using Vantor.Core.Runtime.Utilities;
using Vantor.Player;

namespace Vantor.Spawning;

/// <summary>
/// Samplers that put things round themselves: in one of some weighted rings, in a direction within the player's view or within
/// a limit of yaw, and in one of some weighted layers, of which the first is the highest.
/// </summary>
public abstract class RadialSpawnHelper : SpawnPositionHelper, SpawnPositionHelper.ISpawnTypeHandler, IWeightedIndexDistributionHandler
{
    [Authored] internal List<float> _segmentRadii = [10, 20];
    [Authored] internal int _verticalSegments = 1;
    [Authored] internal List<float> _radialSegmentWeights = [];
    [Authored] internal List<float> _verticalSegmentWeights = [];
    [Authored] internal bool _spawnInFOV;
    [Authored] internal Camera? _fovCamera;
    [Authored] internal bool _limitAngle;
    [Authored] internal float _angleLimit;
    [Authored] internal bool _useWeightDistribution;

    private readonly WeightedIndexDistributor _radialIndexDistributor = new();
    private readonly WeightedIndexDistributor _verticalIndexDistributor = new();
    private string? _fovSpawnType;

    public List<float> SegmentRadii { get => _segmentRadii; set => _segmentRadii = value; }
    public virtual int VerticalSegments { get => _verticalSegments; set => _verticalSegments = value; }
    public List<float> RadialSegmentWeights { get => _radialSegmentWeights; set => _radialSegmentWeights = value; }
    public List<float> VerticalSegmentWeights { get => _verticalSegmentWeights; set => _verticalSegmentWeights = value; }

    /// <summary>Whether directions lie within the player's view; the sampler's own rotation then plays no part.</summary>
    public bool SpawnInFOV { get => _spawnInFOV; set => _spawnInFOV = value; }

    /// <summary>For its holder's use; draws go by the player's camera.</summary>
    public Camera? FOVCamera { get => _fovCamera; set => _fovCamera = value; }

    public bool LimitAngle { get => _limitAngle; set => _limitAngle = value; }

    /// <summary>The whole range of yaw, half to each side of forward.</summary>
    public float AngleLimit { get => _angleLimit; set => _angleLimit = value; }

    public bool UseWeightDistribution { get => _useWeightDistribution; set => _useWeightDistribution = value; }
    public int DistributedIndexCount => _radialIndexDistributor.IndexCount;

    protected PlayerController? Player { get; set; }

    /// <summary>How many entries of <see cref="SegmentRadii"/> one ring begins after the one before.</summary>
    protected abstract int RadiiPerSegment { get; }

    private int SegmentCount => (_segmentRadii.Count - 2) / RadiiPerSegment + 1;
    private float HalfYaw => _limitAngle ? _angleLimit / 2 : 180;

    public override Vector3? GetSpawnPosition() => Draw(out _, out _);

    public override Bounds GetBounds()
    {
        var radius = _segmentRadii[^1];
        var (low, high) = HeightsOfBounds(radius);
        return Bounds.FromEdges(
            Transform.Position + new Vector3(-radius, MathF.Min(0, MathF.Min(low, high)), -radius),
            Transform.Position + new Vector3(radius, MathF.Max(0, MathF.Max(low, high)), radius));
    }

    public void SetParametersWithSpawnType(SpawnHelperParameters parameters, string distanceSpawnType, string fovSpawnType)
    {
        var ranges = LevelRanges.For(parameters, distanceSpawnType);
        _segmentRadii.Clear();
        TakeShape(ranges);
        _radialSegmentWeights[0] = ranges.Close.Weight;
        _radialSegmentWeights[1] = ranges.Medium.Weight;
        _radialSegmentWeights[2] = ranges.Long.Weight;
        (_fovSpawnType, Player) = (fovSpawnType, parameters.Player);
    }

    /// <summary>Repairs the radii, and gives each ring and layer a weight; new ones weigh 1.</summary>
    public void ValidateSegments()
    {
        if (_segmentRadii is not { Count: >= 2 }) _segmentRadii = [10, 30];
        RepairRadii();
        UpdateVerticalWeights();
        UpdateRadialWeights();
    }

    public void UpdateVerticalWeights() => _verticalSegmentWeights.Resize(Math.Max(VerticalSegments, 0), 1);

    public void UpdateRadialWeights() => _radialSegmentWeights.Resize(SegmentCount, 1);

    public void UpdateWeightDistribution(int distributionSize)
    {
        _radialIndexDistributor.DistributeWeights(distributionSize, _radialSegmentWeights);
        _verticalIndexDistributor.DistributeWeights(distributionSize, _verticalSegmentWeights);
    }

    /// <summary>Fills the emptied radii with three rings, takes the limits of height, and validates the segments.</summary>
    private protected abstract void TakeShape(in LevelRanges ranges);

    protected abstract void RepairRadii();

    /// <summary>The top and the whole span of the layers, in the sampler's measure of height.</summary>
    /// <param name="share">0 at the first radius, 1 at the last.</param>
    protected abstract (float Top, float Span) Layers(float share);

    /// <summary>The place, seen from the sampler, for a level direction, a distance and a height in the sampler's measure.</summary>
    protected abstract Vector3 Offset(Vector3 direction, float distance, float height);

    protected abstract (float Low, float High) HeightsOfBounds(float radius);

    /// <summary>The row of pixels along which the view is measured.</summary>
    protected virtual float MiddleRow(float pixelHeight) => MathF.Floor(pixelHeight / 2);

    /// <param name="radialIndex">Where the chosen ring begins in <see cref="SegmentRadii"/>; −1 when none was chosen.</param>
    /// <param name="verticalIndex">The chosen layer; −1 when none was.</param>
    protected virtual Vector3? Draw(out int radialIndex, out int verticalIndex)
    {
        (radialIndex, verticalIndex) = (-1, -1);
        if (_useWeightDistribution && (_radialIndexDistributor.IndexCount == 0 || _verticalIndexDistributor.IndexCount == 0)) return null;
        if (_spawnInFOV && !Player.IsAlive()) return null;

        radialIndex = _radialIndexDistributor.Choose(_useWeightDistribution, _radialSegmentWeights) * RadiiPerSegment;
        var direction = _spawnInFOV ? DrawDirectionInView(Player!) : Heading(GameRandom.Range(-HalfYaw, HalfYaw));
        var distance = GameRandom.Range(_segmentRadii[radialIndex], _segmentRadii[radialIndex + 1]);
        var (top, span) = LayersAt(distance);
        verticalIndex = _verticalIndexDistributor.Choose(_useWeightDistribution, _verticalSegmentWeights);
        var step = span / Math.Max(VerticalSegments, 1);
        var height = GameRandom.Range(top - step * (verticalIndex + 1), top - step * verticalIndex);

        if (ValidatePosition(Place(direction, distance, height)) is not { } position) return null;
        _radialIndexDistributor.Pop();
        _verticalIndexDistributor.Pop();
        return position;
    }

    /// <summary>The upper and lower rim at each radius, and a cut through the rings at each end.</summary>
    protected override void OnDrawGizmosSelected()
    {
        const int Steps = 48;
        Gizmos.Color = GizmoColor;
        var half = _spawnInFOV ? 180 : HalfYaw;
        foreach (var radius in _segmentRadii)
        {
            for (var i = 0; i < Steps; i++)
            {
                var (here, next) = (Rims(Maths.Lerp(-half, half, i / (float)Steps), radius), Rims(Maths.Lerp(-half, half, (i + 1f) / Steps), radius));
                Gizmos.DrawLine(here.Top, next.Top);
                Gizmos.DrawLine(here.Bottom, next.Bottom);
            }
        }
        for (var i = 0; i + 1 < _segmentRadii.Count; i += RadiiPerSegment)
        {
            foreach (var yaw in (ReadOnlySpan<float>)[-half, half])
            {
                var (inner, outer) = (Rims(yaw, _segmentRadii[i]), Rims(yaw, _segmentRadii[i + 1]));
                GizmosX.Lines(inner.Top, outer.Top, outer.Bottom, inner.Bottom, inner.Top);
            }
        }
    }

    private static Vector3 Heading(float yaw) => Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, yaw, 0));

    private (Vector3 Top, Vector3 Bottom) Rims(float yaw, float radius)
    {
        var (top, span) = LayersAt(radius);
        return (Place(Heading(yaw), radius, top), Place(Heading(yaw), radius, top - span));
    }

    private (float Top, float Span) LayersAt(float distance) => Layers(Maths.InverseLerp(_segmentRadii[0], _segmentRadii[^1], distance));

    private Vector3 Place(Vector3 direction, float distance, float height)
    {
        var offset = Offset(direction, distance, height);
        return Transform.Position + (_spawnInFOV ? offset : Transform.TransformDirection(offset));
    }

    private Vector3 DrawDirectionInView(PlayerController player)
    {
        var camera = player.View.CameraController.Camera;
        var fieldOfView = camera.FieldOfView;
        camera.FieldOfView = ERIUtility.GetPlayerFOVFromSpawnMode(player, _fovSpawnType);
        var seen = camera.ScreenToWorld(new Vector3(GameRandom.Value * camera.PixelSize.X, MiddleRow(camera.PixelSize.Y), 1));
        camera.FieldOfView = fieldOfView;
        return Maths.Normalize((seen - camera.Transform.Position) with { Y = 0 });
    }
}
