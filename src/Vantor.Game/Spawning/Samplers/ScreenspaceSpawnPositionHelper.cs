using Vantor.Player;

namespace Vantor.Spawning;

/// <summary>Puts things where they appear in a band along the border of the player's view.</summary>
public class ScreenspaceSpawnPositionHelper : BorderSpawnHelper, SpawnPositionHelper.ISpawnTypeHandler
{
    private const float DebugRaySeconds = 5;

    private CameraController? _cameraController;

    // Found when first needed: modes add samplers and draw from them within one frame.
    private CameraController? Eye => _cameraController = _cameraController.OrNone() ?? Scenes.Find<CameraController>();

    private Vector2 Outer => Reach(_horizontalSpawnMargins.X, _verticalSpawnMargins.X);
    private Vector2 Inner => Reach(_horizontalSpawnMargins.Y, _verticalSpawnMargins.Y);

    public override Vector3? GetSpawnPosition() => GetSpawnPosition(out _);

    /// <param name="normalizedScreenPosition">Where it appears: 0 to 1 from the bottom left.</param>
    public Vector3? GetSpawnPosition(out Vector2 normalizedScreenPosition)
    {
        normalizedScreenPosition = (DrawPoint() + Vector2.One) / 2;
        if (_distanceRanges.Length == 0 || Eye is not { } eye) return null;
        var distance = DrawDistance();
        var ray = eye.Camera.ScreenToRay(normalizedScreenPosition * (eye.Camera.PixelSize - Vector2.One));
        DebugLines.DrawLine(ray.At(0), ray.At(distance), Color.Yellow, DebugRaySeconds);
        return ValidatePosition(ray.At(distance + eye.CurrentCameraDistance));
    }

    /// <summary>A draw as if the camera had another vertical field of view.</summary>
    public Vector3? GetSpawnPosition(out Vector2 normalizedScreenPosition, float customFOV)
    {
        if (Eye.OrNone()?.Camera is not { } camera) return GetSpawnPosition(out normalizedScreenPosition);
        var fieldOfView = camera.FieldOfView;
        camera.FieldOfView = customFOV;
        var position = GetSpawnPosition(out normalizedScreenPosition);
        camera.FieldOfView = fieldOfView;
        return position;
    }

    public override Bounds GetBounds() => new(Vector3.Zero, new Vector3(_distanceRanges is [.., var last] ? last.MaxValue * 2 : 0));

    public void SetParametersWithSpawnType(SpawnHelperParameters parameters, string distanceSpawnType, string fovSpawnType)
    {
        var level = parameters.Parameters.levelInfo;
        SetDistributionWeights(level);
        HorizontalSpawnMargins = new Vector2(level.minHorizontalSpawnMargin, level.maxHorizontalSpawnMargin);
        VerticalSpawnMargins = new Vector2(level.minVerticalSpawnMargin, level.maxVerticalSpawnMargin);
        _distanceRanges = GetDistanceRangesFromFOV(ERIUtility.GetPlayerFOVFromSpawnMode(parameters.Player, distanceSpawnType));
    }

    public WeightedRange[] GetDistanceRangesFromFOV(float fov) => DistanceBands(fov, Utils.GetFullScreenAspect());

    protected override void OnDrawGizmosSelected()
    {
        if (Eye is not { } eye) return;
        Gizmos.Color = GizmoColor;
        foreach (var reach in (ReadOnlySpan<Vector2>)[Outer, Inner])
            ViewGizmos.DrawFrame(eye.Camera, new Rect((Vector2.One - reach) / 2, reach));
    }

    /// <summary>A random mixture of a segment's corners on the outer and on the inner margin, −1 to 1.</summary>
    private Vector2 DrawPoint()
    {
        var (middle, corner) = Segment(Utils.GetRandomWeightedListIndex(_segmentWeights));
        ReadOnlySpan<Vector2> points = middle == corner
            ? [middle * Outer, middle * Inner]
            : [middle * Outer, corner * Outer, middle * Inner, corner * Inner];
        var (sum, total) = (Vector2.Zero, 0f);
        foreach (var point in points)
        {
            var weight = GameRandom.Value;
            (sum, total) = (sum + point * weight, total + weight);
        }
        return total > 0 ? sum / total : points[0];
    }

    /// <summary>A band of distances, and how often it comes up against the others.</summary>
    public readonly record struct WeightedRange(float MinValue, float MaxValue, float Weight);
}
