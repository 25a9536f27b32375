namespace Vantor.Weapons;

/// <summary>The way of a bullet through the air, step by step, until it meets something.</summary>
internal struct BulletFlight(Vector3 start, Vector3 direction, Vector3 aim, float speed, Vector3? gravity)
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

    /// <summary>Degrees by which it was launched off the level line of sight.</summary>
    private readonly float _slope = Math.Min(Maths.Angle(direction, aim.Flattened()), 89.9f);

    public Vector3 Start { get; } = start;
    public readonly float HorizontalDistance => Vector3.Distance(Start.Flattened(), Position.Flattened());
    public readonly float VerticalDistance => MathF.Abs(Start.Y - Position.Y);

    /// <summary>Flies on for a while and tells whether that was the end, and against what.</summary>
    public bool Advance(float step, out RayHit hit, out bool isTarget)
    {
        ProjectileIntegrationMethods.CurrentIntegrationMethod(step, Position, Velocity, out var position, out var velocity, gravity: Gravity);
        position.Y += GetDropCorrection(position);
        if (MeetsSomething(position, out hit, out isTarget)) return true;
        Position = position;
        Velocity = velocity;
        return false;
    }

    // Steps of a fiftieth of a second fall too far; this brings it back to the parabola of its launch.
    private readonly float GetDropCorrection(Vector3 position)
    {
        var distance = Vector3.Distance(Start.Flattened(), position.Flattened());
        var rise = distance * MathF.Tan(_slope * Maths.DegreesToRadians);
        var straight = Start.Y + (Velocity.Y < 0 ? -rise : rise);
        var flightTime = distance / Speed;
        var drop = 0.5f * MathF.Abs((Gravity ?? Physics.Gravity).Y) * flightTime * flightTime;
        return MathF.Abs(drop - MathF.Abs(straight - position.Y));
    }

    private bool MeetsSomething(Vector3 next, out RayHit hit, out bool isTarget)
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
            return true;
        }
        hit = default;
        isTarget = false;
        return false;
    }
}
