namespace Vantor.Weapons;

/// <summary>How projectiles move on from one physics step to the next.</summary>
public static class ProjectileIntegrationMethods
{
    /// <summary>One step with the new velocity, under the projectile's own gravity or else the world's.</summary>
    public static void CurrentIntegrationMethod(
        float step, Vector3 position, Vector3 velocity, out Vector3 newPosition, out Vector3 newVelocity, Vector3? gravity = null)
    {
        newVelocity = velocity + step * (gravity ?? Physics.Gravity);
        newPosition = position + step * newVelocity;
    }
}

/// <summary>Wind and drag of the open air, which range displays show.</summary>
public static class BulletPhysics
{
    private static readonly PerRun<Vector3> _windSpeed = new(() => Vector3.Zero);
    private static readonly PerRun<float> _coefficent = new(() => 0.5f);

    public static Vector3 windSpeed { get => _windSpeed.Value; set => _windSpeed.Value = value; }
    public static float Coefficent { get => _coefficent.Value; set => _coefficent.Value = value; }
}
