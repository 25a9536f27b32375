namespace Vantor.Weapons;

/// <summary>The way of a bullet through the air, step by step, until it meets something.</summary>
internal struct BulletFlight(Vector3 start, Vector3 direction, float speed, Vector3? gravity)
{
    private static readonly PerRun<List<RayHit>> _hits = new(() => []);

    public Vector3 Position = start;
    public Vector3 Velocity = direction * speed;
    public Vector3? Gravity = gravity;
    public float Speed = speed;

    /// <summary>Layers that end the flight as a miss, those that are hit, and zones that a near miss passes through.</summary>
    public int NormalLayerMask, TargetLayerMask, MissLayerMask;

    /// <summary>The first such zone it came through.</summary>
    public RayHit NearMiss;

    public Vector3 Start { get; } = start;

    /// <summary>How long it has flown, up to the very point at which it met something.</summary>
    public float Seconds { get; private set; }

    public readonly float HorizontalDistance => Vector3.Distance(Start.Flattened(), Position.Flattened());
    public readonly float VerticalDistance => MathF.Abs(Start.Y - Position.Y);

    /// <summary>Where a bullet is a step later, and how fast.</summary>
    public static (Vector3 Position, Vector3 Velocity) Next(float step, Vector3 position, Vector3 velocity, Vector3? gravity, float mass = 0)
    {
        ProjectileIntegrationMethods.CurrentIntegrationMethod(step, position, velocity, out var newPosition, out var newVelocity, mass, gravity);
        // A step with the new velocity falls too far, by just this much; without it the bullet is back on its parabola.
        return (newPosition - 0.5f * step * (newVelocity - velocity), newVelocity);
    }

    /// <summary>Flies on for a while and tells whether that was the end, and against what.</summary>
    public bool Advance(float step, out RayHit hit, out bool isTarget)
    {
        var (position, velocity) = Next(step, Position, Velocity, Gravity);
        if (MeetsSomething(position, out hit, out isTarget) is { } share)
        {
            Seconds += step * share;
            return true;
        }
        Seconds += step;
        Position = position;
        Velocity = velocity;
        return false;
    }

    /// <returns>The share of the way that lies before it; none when the way is free.</returns>
    private float? MeetsSomething(Vector3 next, out RayHit hit, out bool isTarget)
    {
        var way = next - Position;
        var hits = _hits.Value;
        Physics.RaycastAll(Position, way, hits, way.Length(), NormalLayerMask | TargetLayerMask | MissLayerMask);
        foreach (var met in hits)
        {
            var layer = 1 << met.Collider.Object.Layer;
            if ((MissLayerMask & layer) != 0)
            {
                if (!NearMiss.Collider.IsAlive()) NearMiss = met;
                continue;
            }
            isTarget = (TargetLayerMask & layer) != 0;
            if (!isTarget && (NormalLayerMask & layer) == 0) continue;
            hit = isTarget || !NearMiss.Collider.IsAlive() ? met : NearMiss;
            return met.Distance > 0 ? met.Distance / way.Length() : 0;
        }
        hit = default;
        isTarget = false;
        return null;
    }
}
