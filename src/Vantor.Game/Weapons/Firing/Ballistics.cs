namespace Vantor.Weapons;

/// <summary>How projectiles move on from one physics step to the next. Without a gravity of their own they take the world's.</summary>
public static class ProjectileIntegrationMethods
{
    private const int MostAimRounds = 64;

    private static readonly PerRun<Vector3?> _currentGravity = new(() => null);

    /// <summary>The gravity of the last step.</summary>
    public static Vector3? CurrentGravity { get => _currentGravity.Value; set => _currentGravity.Value = value; }

    /// <summary>The step that weapons use.</summary>
    public static void CurrentIntegrationMethod(
        float step, Vector3 position, Vector3 velocity, out Vector3 newPosition, out Vector3 newVelocity, float mass = 0, Vector3? gravity = null) =>
        BackwardEuler(step, position, velocity, out newPosition, out newVelocity, mass, gravity);

    /// <summary>Moves by the new velocity, through no air; so the mass doesn't matter.</summary>
    public static void BackwardEuler(
        float step, Vector3 position, Vector3 velocity, out Vector3 newPosition, out Vector3 newVelocity, float mass = 0, Vector3? gravity = null)
    {
        newVelocity = velocity + step * Take(gravity);
        newPosition = position + step * newVelocity;
    }

    /// <summary>Moves by the old velocity, through air that drags and blows.</summary>
    public static void EulerForward(
        float step, Vector3 position, Vector3 velocity, out Vector3 newPosition, out Vector3 newVelocity, Vector3? gravity = null)
    {
        newPosition = position + step * velocity;
        newVelocity = velocity + step * (Take(gravity) + BulletPhysics.CalculateDrag(velocity - BulletPhysics.windSpeed));
    }

    /// <summary>Moves by the mean of the old velocity and a guess at the new one, through still air. The most exact of them.</summary>
    public static void Heuns(float step, Vector3 position, Vector3 velocity, out Vector3 newPosition, out Vector3 newVelocity, Vector3? gravity = null)
    {
        var pull = Take(gravity);
        var guess = velocity + step * (pull + BulletPhysics.CalculateDrag(velocity));
        newPosition = position + step * (velocity + guess) / 2;
        newVelocity = (velocity + guess + step * (pull + BulletPhysics.CalculateDrag(guess))) / 2;
    }

    /// <summary>Moves by the new velocity, through air that slows a light projectile more than a heavy one.</summary>
    public static void MassScaledEuler(
        float step, Vector3 position, Vector3 velocity, out Vector3 newPosition, out Vector3 newVelocity, float mass, Vector3? gravity = null)
    {
        newVelocity = velocity + step * (Take(gravity) + BulletPhysics.CalculateDrag(velocity, mass));
        newPosition = position + step * newVelocity;
    }

    /// <summary>The direction in which a projectile meets a target that keeps its velocity, on the flatter arc; none when it is out of reach.</summary>
    public static Vector3? SolveAim(Vector3 origin, float speed, Vector3 target, Vector3 targetVelocity, Vector3? gravity = null)
    {
        var pull = gravity ?? Physics.Gravity;
        var time = 0f;
        for (var round = 0; round < MostAimRounds && float.IsFinite(time); round++)
        {
            // Ahead of the target by its way, and above it by the drop.
            var aim = target - origin + targetVelocity * time - pull * (time * time / 2);
            var needed = aim.Length() / speed;
            if (MathF.Abs(needed - time) < 1e-5f) return Maths.Normalize(aim);
            time = needed;
        }
        return null;
    }

    private static Vector3 Take(Vector3? gravity) => (CurrentGravity = gravity ?? Physics.Gravity).Value;
}

/// <summary>Wind and drag of the open air.</summary>
public static class BulletPhysics
{
    private const float AirDensity = 1.225f, CrossSection = 0.007853982f;
    private const float UsualDrag = 0.002405282f, UsualMass = 0.2f;

    private static readonly PerRun<Vector3> _windSpeed = new(() => Vector3.Zero);
    private static readonly PerRun<float> _coefficent = new(() => 0.5f), _mass = new(() => 1.2f);

    public static Vector3 windSpeed { get => _windSpeed.Value; set => _windSpeed.Value = value; }
    public static float Coefficent { get => _coefficent.Value; set => _coefficent.Value = value; }

    /// <summary>The one for which drag was last worked out.</summary>
    public static float Mass { get => _mass.Value; set => _mass.Value = value; }

    /// <summary>The acceleration by which the air slows the usual bullet.</summary>
    public static Vector3 CalculateDrag(Vector3 velocity) => -velocity * (velocity.Length() * UsualDrag / UsualMass);

    public static Vector3 CalculateDrag(Vector3 velocity, float mass)
    {
        Mass = mass;
        return -velocity * (velocity.Length() * Coefficent * 0.5f * AirDensity * CrossSection / mass);
    }
}
