using Vantor.Core.Runtime.Utilities;
using Vantor.Parameters;
using WeightedRange = Vantor.Spawning.ScreenspaceSpawnPositionHelper.WeightedRange;

namespace Vantor.Spawning;

/// <summary>
/// Puts things on a flat frame ahead of itself: what the player sees at the spawn distance, less the frame margins, or else
/// the face of a wall. The target margins give the band of the frame in which they appear.
/// </summary>
public sealed class LocalFrameSpawnHelper : BorderSpawnHelper
{
    private const float UsualNearPlane = 0.3f;
    private const float DebugRaySeconds = 2;

    /// <summary>On a wall the outer margin begins at so many percent.</summary>
    private const float LeastWallMargin = 20;

    /// <summary>A wall that takes the place of the view.</summary>
    [Authored] internal Collider? _overrideSpawnBounds;

    [Authored] internal Vector2 _horizontalTargetSpawnMargins = new(0, 50);
    [Authored] internal Vector2 _verticalTargetSpawnMargins = new(0, 50);

    private float _spawnDistance;
    private Vector3? _size;
    private Bounds? _screenBounds;

    /// <summary>Taken off the half extents of <see cref="ScreenBounds"/> in each draw.</summary>
    [field: Authored] public Vector3 ScreenSizePadding { get; set; }

    public Vector2 HorizontalTargetSpawnMargins { get => _horizontalTargetSpawnMargins; set => _horizontalTargetSpawnMargins = ClampMargins(value); }
    public Vector2 VerticalTargetSpawnMargins { get => _verticalTargetSpawnMargins; set => _verticalTargetSpawnMargins = ClampMargins(value); }

    public bool IsUsingOverride => _overrideSpawnBounds.IsAlive();

    /// <summary>The frame's size at the spawn distance. That of the view stays as it was when first asked for.</summary>
    public Vector3 Size => WallBounds?.Size ?? (_size ??= GetSpawnSides()) ?? default;

    /// <summary>The frame at the near plane, kept likewise; or the wall.</summary>
    public Bounds ScreenBounds => WallBounds ?? (_screenBounds ??= GetScreenRect());

    private Bounds? WallBounds => _overrideSpawnBounds.OrNone() is { } wall ? wall.Get<Renderer>()?.Bounds ?? wall.Bounds : null;

    public override Vector3? GetSpawnPosition() => GetSpawnPosition(out _);

    /// <param name="normalizedScreenPosition">Where on the frame: −1 to 1, with 0 in its middle.</param>
    public Vector3? GetSpawnPosition(out Vector2 normalizedScreenPosition)
    {
        normalizedScreenPosition = DrawPoint();
        var position = OnFrame(normalizedScreenPosition, Vector3.Abs(ScreenSizePadding));
        DebugLines.DrawLine(Transform.Position, position, Color.Blue, DebugRaySeconds);
        return ValidatePosition(position);
    }

    public override Bounds GetBounds() => _overrideSpawnBounds.OrNone()?.Bounds
        ?? new Bounds(Transform.Position + Vector3.UnitZ * _spawnDistance, GetSpawnSides() ?? default);

    /// <summary>Draws the distance at which all places lie until it is called again.</summary>
    public float GetSpawnDistance() => _spawnDistance = _distanceRanges.Length > 0 ? DrawDistance() : 0;

    /// <summary>The frame's size at the present spawn distance.</summary>
    public Vector3? GetSpawnSides()
    {
        if (_overrideSpawnBounds.IsAlive()) return _overrideSpawnBounds.Bounds.Size;
        var (up, right, down, left) = (OnFrame(Vector2.UnitY), OnFrame(Vector2.UnitX), OnFrame(-Vector2.UnitY), OnFrame(-Vector2.UnitX));
        return Vector3.Abs(new Vector3(left.X - right.X, up.Y - down.Y, up.Z - right.Z));
    }

    /// <summary>The game's view at the near plane of the camera on this object, less the frame margins; empty when nobody looks.</summary>
    public Bounds GetScreenRect()
    {
        if (_overrideSpawnBounds.IsAlive()) return _overrideSpawnBounds.Bounds;
        if (!Camera.Main.IsAlive()) return default;
        var near = Get<Camera>()?.Near ?? UsualNearPlane;
        var halfHeight = MathF.Tan(SingletonParameters.Game.fov * Maths.DegreesToRadians / 2) * near;
        var halfWidth = halfHeight * Utils.GetFullScreenAspect();
        var topRight = Transform.TransformVector(new Vector3(halfWidth, halfHeight, near));
        var topLeft = Transform.TransformVector(new Vector3(-halfWidth, halfHeight, near));
        var size = 2 * near * Vector2.Abs(new Vector2(topRight.X / topRight.Z, topLeft.Y / topLeft.Z));
        return new Bounds(Transform.Position + Vector3.UnitZ * near, new Vector3(size * Reach(_horizontalSpawnMargins.X, _verticalSpawnMargins.X), 0));
    }

    public void SetParametersWithSpawnType(SpawnHelperParameters parameters, string distanceSpawnType, string fovSpawnType)
    {
        var level = parameters.Parameters.levelInfo;
        if (!IsUsingOverride) SetDistributionWeights(level);
        HorizontalSpawnMargins = new Vector2(IsUsingOverride ? 0 : level.horizontalPercentageSpawnFrame, 50);
        VerticalSpawnMargins = new Vector2(IsUsingOverride ? 0 : level.verticalPercentageSpawnFrame, 50);
        _distanceRanges = GetDistanceRangesFromFOV(ERIUtility.GetPlayerFOVFromSpawnMode(parameters.Player, distanceSpawnType), Utils.GetFullScreenAspect());
    }

    public void SetTargetParameters(SingletonParameters.TargetInfo targetParameters)
    {
        SetDistributionWeights(targetParameters);
        HorizontalTargetSpawnMargins = TargetMargins(targetParameters.minHorizontalSpawnMargin, targetParameters.maxHorizontalSpawnMargin);
        VerticalTargetSpawnMargins = TargetMargins(targetParameters.minVerticalSpawnMargin, targetParameters.maxVerticalSpawnMargin);
    }

    public void SetTargetParameters(SingletonParameters.LevelInfo parameters)
    {
        SetDistributionWeights(parameters);
        HorizontalTargetSpawnMargins = TargetMargins(parameters.minHorizontalSpawnMargin, parameters.maxHorizontalSpawnMargin);
        VerticalTargetSpawnMargins = TargetMargins(parameters.minVerticalSpawnMargin, parameters.maxVerticalSpawnMargin);
    }

    /// <summary>The level's three bands, or the one level distance to the wall.</summary>
    public WeightedRange[] GetDistanceRangesFromFOV(float fov, float aspect)
    {
        if (!_overrideSpawnBounds.IsAlive()) return DistanceBands(fov, aspect);
        var distance = ((_overrideSpawnBounds.Transform.Position - Transform.Position) with { Y = 0 }).Length();
        return [new(distance, distance, 1)];
    }

    protected override void OnDrawGizmosSelected()
    {
        // Asking for the frame would fix it before the level has set its margins.
        if (_screenBounds is null && !IsUsingOverride) return;
        var (outer, inner) = Band();
        Gizmos.Color = Color.Green;
        Outline(Vector2.One, default);
        Gizmos.Color = GizmoColor;
        Outline(outer, Vector3.Abs(ScreenSizePadding));
        Outline(inner, Vector3.Abs(ScreenSizePadding));

        void Outline(Vector2 reach, Vector3 padding)
        {
            var mirrored = reach with { X = -reach.X };
            var first = OnFrame(reach, padding);
            GizmosX.Lines(first, OnFrame(mirrored, padding), OnFrame(-reach, padding), OnFrame(-mirrored, padding), first);
        }
    }

    private static Vector2 TargetMargins(float outer, float inner) => new(Math.Clamp(outer, 1, 50), inner);

    private static float Perimeter(Vector2 a, Vector2 b, Vector2 c) => Vector2.Distance(a, b) + Vector2.Distance(b, c) + Vector2.Distance(c, a);

    /// <summary>Where the ray through a point of the frame is as far ahead as the spawn distance.</summary>
    private Vector3 OnFrame(Vector2 point, Vector3 padding = default)
    {
        var (frame, origin) = (ScreenBounds, Transform.Position);
        if (frame == default) return origin;
        var half = frame.Extents - padding;
        var way = new Vector3(point.X * half.X, point.Y * half.Y, frame.Center.Z - origin.Z);
        var ahead = Vector3.Dot(way, Transform.Forward);
        return ahead == 0 ? origin : origin + way * (_spawnDistance / ahead);
    }

    private Vector2 DrawPoint()
    {
        var index = Utils.GetRandomWeightedListIndex(_segmentWeights);
        if (_segmentWeights.Sum() <= 0) index = GameRandom.Range(0, SegmentCount);
        var along = GameRandom.Value;
        var ((middle, corner), (outer, inner)) = (Segment(index), Band());
        if (middle == corner) return Vector2.Lerp(middle * inner, middle * outer, along);

        // The segment is a trapezoid; a diagonal cuts it into two triangles, which come up by their perimeters.
        var (start, end) = (middle * inner, corner * outer);
        var (first, second) = (Perimeter(start, end, middle * outer), Perimeter(start, end, corner * inner));
        var apex = GameRandom.Value <= first / (first + second) ? middle * outer : corner * inner;
        return Vector2.Lerp(apex, Vector2.Lerp(start, end, along), MathF.Sqrt(GameRandom.Value));
    }

    private (Vector2 Outer, Vector2 Inner) Band()
    {
        var across = BandMargins(_horizontalTargetSpawnMargins, _horizontalSpawnMargins);
        var up = BandMargins(_verticalTargetSpawnMargins, _verticalSpawnMargins);
        return (Reach(across.Outer, up.Outer), Reach(across.Inner, up.Inner));
    }

    private (float Outer, float Inner) BandMargins(Vector2 target, Vector2 frame)
    {
        var outer = IsUsingOverride ? Utils.ScaleValueToRange(target.X, 0, 50, LeastWallMargin, 50) : target.X;
        outer = MathF.Max(MathF.Min(outer, target.Y), 0);
        return (outer, MathF.Max(MathF.Min(frame.Y - (50 - target.Y), 50), outer + 1));
    }
}
