namespace Vantor.DevTools;

/// <summary>A mortar that aims itself at a target on the high arc, and draws the flight.</summary>
public sealed class ProjectileBallistics : Component
{
    private const float Gravity = 9.81f;

    private static readonly PerRun<float> _bulletSpeed = new(() => 20);

    [Authored] public Transform targetObj = null!, gunObj = null!;
    private Line lineRenderer = null!;

    public static float bulletSpeed { get => _bulletSpeed.Value; set => _bulletSpeed.Value = value; }

    private Trajectory Flight => new(gunObj.Position, gunObj.Forward * bulletSpeed);

    /// <summary>Degrees above the horizontal; none when the target is out of reach.</summary>
    public void CalculateAngleToHitTarget(out float? highAngle, out float? lowAngle)
    {
        var way = targetObj.Position - gunObj.Position;
        var (x, y, q) = (way.Flattened().Length(), way.Y, bulletSpeed * bulletSpeed);
        var discriminant = q * q - Gravity * (Gravity * x * x + 2 * y * q);
        highAngle = lowAngle = null;
        if (discriminant < 0) return;
        highAngle = MathF.Atan2(q + MathF.Sqrt(discriminant), Gravity * x) * Maths.RadiansToDegrees;
        lowAngle = MathF.Atan2(q - MathF.Sqrt(discriminant), Gravity * x) * Maths.RadiansToDegrees;
    }

    public float CalculateTimeToHitTarget() => Flight.FallTo(targetObj.Position.Y).Seconds;

    /// <summary>With the target out of reach it stays as it is.</summary>
    public void RotateGun()
    {
        CalculateAngleToHitTarget(out var highAngle, out _);
        if (highAngle is not { } angle) return;
        gunObj.LocalEulerAngles = new Vector3(360 - angle, 0, 0);
        var way = targetObj.Position - Transform.Position;
        Transform.EulerAngles = new Vector3(0, MathF.Atan2(way.X, way.Z) * Maths.RadiansToDegrees, 0);
    }

    public void DrawTrajectoryPath() => Flight.Draw(lineRenderer, CalculateTimeToHitTarget());

    protected override void OnCreated() => lineRenderer = this.Require<Line>();

    protected override void OnUpdate()
    {
        RotateGun();
        DrawTrajectoryPath();
    }
}
