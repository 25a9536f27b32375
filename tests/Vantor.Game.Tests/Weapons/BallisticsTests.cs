/*
 * Checks the flight of bullets against independent answers: a solved aim is flown in small steps
 * to see whether it meets its target, the drag integrators are compared with the exact solution,
 * and a trail is followed through two lives. The steps are driven by hand in the first two tests,
 * while the trail needs the frames of a ShootingRange.
 */
namespace Vantor.Weapons.Tests;

public sealed class BallisticsTests
{
    private static readonly Vector3 _gravity = new(0, -10, 0);

    [Theory]
    [InlineData(40, 0, true)]
    [InlineData(80, 12, true)]
    [InlineData(400, 0, false)] // too far
    [InlineData(40, 70, false)] // too fast
    public void The_solved_aim_meets_a_moving_target(float distance, float targetSpeed, bool isInReach)
    {
        using var range = new ShootingRange();
        var (target, velocity) = (new Vector3(0, 3, distance), new Vector3(targetSpeed, 0, 0));
        // At speed 50 under gravity 10 a level shot carries at most 50² / 10 = 250, so 400 has no
        // solution; a target crossing at 70 outruns the bullet.
        var aim = ProjectileIntegrationMethods.SolveAim(Vector3.Zero, 50, target, velocity, _gravity);
        Assert.Equal(isInReach, aim.HasValue);
        if (aim is not { } direction) return;

        var flight = new BulletFlight(Vector3.Zero, direction, 50, _gravity);
        var time = 0f;
        for (; flight.Position.Z < distance; time += 0.001f) flight.Advance(0.001f, out _, out _);
        // The target is moved on by the flight time before comparing. A step of 1 ms covers about
        // 0.05, so the loop may overshoot by that much, which the tolerance allows for.
        Assert.InRange(Vector3.Distance(flight.Position, target + velocity * time), 0, 0.08f);
    }

    [Fact]
    public void Steps_through_air_slow_a_bullet_as_the_drag_equation_says()
    {
        using var range = new ShootingRange();
        var (position, heun, euler, scaled) = (Vector3.Zero, Vector3.UnitZ * 100, Vector3.UnitZ * 100, Vector3.UnitZ * 100);
        for (var i = 0; i < 100; i++)
        {
            ProjectileIntegrationMethods.Heuns(0.01f, position, heun, out position, out heun, Vector3.Zero);
            ProjectileIntegrationMethods.EulerForward(0.01f, default, euler, out _, out euler, Vector3.Zero);
            ProjectileIntegrationMethods.MassScaledEuler(0.01f, default, scaled, out _, out scaled, mass: 0.2f, Vector3.Zero);
        }
        // v' = -k v², so after a second v = v0 / (1 + k v0), and the way is ln(1 + k v0) / k.
        const float K = 0.01202641f;
        Assert.Equal(100 / (1 + K * 100), heun.Z, 0.01f);
        Assert.Equal(MathF.Log(1 + K * 100) / K, position.Z, 0.01f);
        // Euler's method takes the slope at the start of a step and so errs more than Heun's,
        // hence the wider tolerance. With a mass of 0.2 the scaled variant has to agree with plain
        // Euler.
        Assert.Equal(heun.Z, euler.Z, 0.3f);
        Assert.Equal(euler.Z, scaled.Z, 0.01f);
    }

    [Fact]
    public void A_streak_with_smoke_lives_longer_fades_and_is_fresh_again_when_reused()
    {
        using var range = new ShootingRange();
        var streak = new SceneObject("Root").Child("Streak", static item => item.Add<BulletTrail>(trail =>
        {
            trail._lineRenderer = item.Add<Line>(line => line.Width = Curve.Linear((0, 0), (0.2f, 1), (1, 1)));
            trail._trail = item.Add<Trail>();
        })).Get<BulletTrail>()!;
        var ends = 0;
        streak.OnLifetimeEnd.Add(() => ends++);
        for (var life = 0; life < 2; life++)
        {
            // The flight alone would take 25 / 100 = 0.25 s, but the streak is still alive at 0.4
            // s.
            streak.Flash(1, distance: 25, speed: 100);
            Assert.Equal(1, streak._trail!.StartColor.A);
            range.Seconds(0.4);
            // An alpha of 0.2 after 0.4 s fits a linear fade over 0.5 s, and the end must come
            // before 0.55 s. The second life has to begin at alpha 1 again.
            Assert.Equal((life, 0.2f), (ends, MathF.Round(streak._trail.StartColor.A, 1)));
            range.Seconds(0.15);
            Assert.Equal(life + 1, ends);
        }
    }
}
