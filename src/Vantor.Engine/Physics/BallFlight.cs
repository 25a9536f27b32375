using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Continuous collision detection (CCD) for one step of a rigid body: up to the next surface, off it and on, until the time is
/// spent.
/// </summary>
internal sealed class BallFlight(PhysicsWorld world)
{
    /// <summary>Kept free between a ball and what it lies on, so that it never feels the seams of a floor.</summary>
    private const float Clearance = 1e-3f;
    /// <summary>Slower than this nothing bounces: it is about the speed that one step of gravity gives.</summary>
    private const float SlowestBounce = 0.2f;
    private const int MostHits = 5;

    private readonly NearbyColliders _around = new(world.Colliders);

    /// <summary>
    /// Answers how far the body came and leaves it its new velocity. A steady pull covers the way of the mean speed; with the
    /// speed at the end every bounce would lose height.
    /// </summary>
    public Vector3 Fly(Body body, Collider ball, Vector3 pull, float time)
    {
        ball.Refresh();
        var start = ball.Pose.Origin;
        var (core, radius) = CoreOf(ball);
        body.Path.Add(start);

        // Bounces hardly ever make a ball faster, so this is room for all of its way.
        var room = (body.Velocity.Length() + pull.Length() * time) * time;
        Gather(ball, core, radius + room);
        var moved = Vector3.Zero;
        if (_around.FindDeepest(core, radius, out var hit))
        {
            moved = hit.Normal * (hit.Distance + Clearance);
            MeetSurface(body, ball, hit, ref pull);
        }
        for (var hits = 0; hits < MostHits && time > 0; hits++)
        {
            var velocity = body.Velocity;
            var way = (velocity + pull * (time * 0.5f)) * time;
            var length = way.Length();
            if (length < 1e-7f)
                break;
            if (length > room)
                Gather(ball, core.Moved(moved), radius + (room = length));
            var direction = way / length;
            var free = length;
            if (_around.Sweep(core.Moved(moved), radius, direction, length + 4 * Clearance, out hit))
                free = hit.Distance - Clearance / MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.05f);
            if (free >= length)
            {
                moved += way;
                body.Velocity = velocity + pull * time;
                break;
            }

            free = MathF.Max(free, 0);
            moved += direction * free;
            room -= free;
            var spent = time * free / length;
            time -= spent;
            // The speed follows from the height, so that a perfect bounce comes up again all the way.
            var speedSquared = velocity.LengthSquared() + 2 * free * Vector3.Dot(pull, direction);
            body.Velocity = Maths.Normalize(velocity + pull * spent) * MathF.Sqrt(MathF.Max(speedSquared, 0));
            MeetSurface(body, ball, hit, ref pull);
            body.Path.Add(start + moved);
        }
        body.Path.Add(start + moved);
        return moved;
    }

    /// <summary>Whatever isn't round flies like the ball inside its box.</summary>
    private static (Segment Core, float Radius) CoreOf(Collider ball)
    {
        if (ball.Shape is RoundShape round)
            return (round.Core(ball.Pose), round.Radius);
        var size = ball.Bounds.Size;
        return (new Segment(ball.Pose.Origin, ball.Pose.Origin), MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * 0.5f);
    }

    private void Gather(Collider ball, in Segment core, float reach) =>
        _around.Gather(ball, ball.Body!.Transform, core.Middle, core.HalfSize + new Vector3(reach + 10 * Clearance));

    /// <summary>Bounces off, or comes to lie on the surface, which then bears the pull.</summary>
    private void MeetSurface(Body body, Collider ball, in RayHit hit, ref Vector3 pull)
    {
        var speed = Body.VelocityOf(hit.Collider) - body.Velocity;
        world.Contacts.Add(ball, hit, speed);

        var closing = Vector3.Dot(speed, hit.Normal);
        var bounciness = closing > SlowestBounce ? MathF.Max(BouncinessOf(ball), BouncinessOf(hit.Collider)) : 0;
        if (closing > 0)
        {
            var change = hit.Normal * (closing * (1 + bounciness));
            if (hit.Collider.IsFlying)
            {
                var other = hit.Collider.Body!;
                var share = other.Mass / (body.Mass + other.Mass);
                other.Velocity -= change * (1 - share);
                change *= share;
            }
            body.Velocity += change;
        }
        if (bounciness == 0)
            pull -= hit.Normal * MathF.Min(Vector3.Dot(pull, hit.Normal), 0);
    }

    private static float BouncinessOf(Collider collider) => collider.Surface?.Bounciness ?? 0;
}
