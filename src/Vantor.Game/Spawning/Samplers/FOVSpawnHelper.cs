namespace Vantor.Spawning;

/// <summary>Finds places at a fixed distance that the player can see and that nothing blocks.</summary>
public class FOVSpawnHelper : SpawnPositionHelper
{
    [Authored] internal int _maxTriesUntilInvalid = 20;
    [Authored] internal int _targetBlockerMask;

    /// <summary>The eye that must see the place; at the start it becomes the scene's main camera.</summary>
    [field: Authored] public Camera? Camera { get; set; }

    /// <summary>Share of the screen kept free at the left and at the right.</summary>
    [field: Authored] public float PercentageRangeHorizontal { get; set; }

    /// <summary>Share of the screen kept free at the bottom and at the top.</summary>
    [field: Authored] public float PercentageRangeVertical { get; set; }

    /// <summary>Whether places must lie in a band of height round the camera.</summary>
    [field: Authored] public bool UseRelativeLimits { get; set; }

    [field: Authored] public float UpperRelativeSpawnHeight { get; set; }
    [field: Authored] public float LowerRelativeSpawnHeight { get; set; }
    [field: Authored] public float DistanceFromCamera { get; set; }

    /// <summary>Draws through points of the screen; otherwise all round the middle of the world.</summary>
    [field: Authored] public bool SpawnWithinFOV { get; set; } = true;

    /// <summary>Size of what is to be placed.</summary>
    [field: Authored] public float SpherecastRadius { get; set; }

    public override Vector3? GetSpawnPosition()
    {
        for (var i = 0; i < _maxTriesUntilInvalid; i++)
        {
            var position = GetArbitraryPosition();
            if (IsFree(position)) return ValidatePosition(position);
        }
        return null;
    }

    public override Bounds GetBounds() => new(Vector3.Zero, new Vector3(DistanceFromCamera * 2));

    /// <summary>A point by the sampler's rule, unchecked.</summary>
    public Vector3 GetArbitraryPosition()
    {
        if (!SpawnWithinFOV)
            return Utils.ConvertYawPitch(Vector3.UnitZ * DistanceFromCamera, GameRandom.Range(0, 360), GameRandom.Range(1, 35));
        var eye = Engine.Camera.Main.OrNone() ?? Camera.OrNone() ?? throw new InvalidOperationException($"{this} needs a camera to see through.");
        var (width, height) = (PercentageRangeHorizontal * Screen.Width, PercentageRangeVertical * Screen.Height);
        var ray = eye.ScreenToRay(new Vector2(
            GameRandom.Range(width, Screen.Width - width), GameRandom.Range(height, Screen.Height - height)));
        // Distances count from the near plane, not from the eye.
        var toNearPlane = eye.Near / Vector3.Dot(ray.Direction, eye.Transform.Forward);
        return ray.At(toNearPlane + DistanceFromCamera);
    }

    public bool IsPositionInFrustum(Vector3 position, Vector3 boundSize) =>
        Camera.IsAlive() && Camera.Sees(new Bounds(position, boundSize));

    protected override void OnStarted() => Camera = Engine.Camera.Main;

    protected override void OnDrawGizmosSelected()
    {
        Gizmos.Color = GizmoColor;
        if (!SpawnWithinFOV) Gizmos.DrawWireSphere(Vector3.Zero, DistanceFromCamera);
        else if (Camera.IsAlive())
            ViewGizmos.DrawFrame(Camera, Rect.FromEdges(PercentageRangeHorizontal, PercentageRangeVertical, 1 - PercentageRangeHorizontal, 1 - PercentageRangeVertical));
    }

    private bool IsFree(Vector3 position)
    {
        if (!IsPositionInFrustum(position, new Vector3(SpherecastRadius / 2))) return false;
        var eye = Camera!.Transform.Position;
        var way = position - eye;
        if (Physics.Raycast(eye, way, out _, way.Length(), _targetBlockerMask)) return false;
        if (Physics.CheckSphere(position, SpherecastRadius * 0.99f, _targetBlockerMask)) return false;
        return !UseRelativeLimits
            || (position.Y > eye.Y + LowerRelativeSpawnHeight && position.Y < eye.Y + UpperRelativeSpawnHeight);
    }
}
