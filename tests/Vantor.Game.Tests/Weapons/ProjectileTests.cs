using Vantor.Damage;

namespace Vantor.Weapons.Tests;

public sealed class ProjectileTests
{
    private const int Pellets = 8;

    [Theory]
    [InlineData(5, GameLayers.Target, Pellets, 0)]
    [InlineData(30, GameLayers.Target, Pellets, 0)]
    [InlineData(30, Layers.Default, 0, Pellets)]
    [InlineData(2000, Layers.Default, 0, Pellets)] // beyond where bullets are given up
    public void Every_pellet_ends_once(float distance, int layer, int hits, int misses)
    {
        using var range = MakeShotgun();
        var gun = range.Inventory.ActiveWeapon!;
        range.AddBall(distance, layer, static ball =>
        {
            ball.Transform.LocalScale = new Vector3(4);
            ball.Add<Damageable>();
        });

        gun.Fire();
        if (distance < 10) Assert.Equal(hits, range.Hits.Count); // near ones answer at once
        range.Frames(200);

        Assert.Equal((hits, misses), (range.Hits.Count, range.Misses.Count));
        Assert.Equal(Pellets, range.Hits.Select(static hit => hit.ShotInfo).Concat(range.Misses.Select(static miss => miss.ShotInfo)).Distinct().Count());
        Assert.All(range.Hits, static hit => Assert.True(hit.ShotInfo!.Parent!.IsHit));
    }

    [Fact]
    public void The_silent_first_shot_stays_silent_when_it_lands_after_it_was_counted()
    {
        using var range = MakeShotgun();
        var gun = range.Inventory.ActiveWeapon!;
        gun.IgnoreFirstShot = true;
        range.AddBall(30);
        gun.Fire();
        range.Frames(100);
        Assert.Empty(range.Misses);

        gun.Fire();
        range.Frames(100);
        Assert.Equal(Pellets, range.Misses.Count);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-20)]
    [InlineData(90)]
    public void A_bullet_keeps_to_its_parabola(float pitch)
    {
        using var range = new ShootingRange();
        var (sine, cosine) = MathF.SinCos(pitch * Maths.DegreesToRadians);
        var direction = new Vector3(0, sine, cosine);
        var flight = new BulletFlight(Vector3.Zero, direction, direction, 100, new Vector3(0, -10, 0));
        for (var i = 0; i < 50; i++) flight.Advance(1 / 50f, out _, out _);
        Assert.True(float.IsFinite(flight.Position.LengthSquared()));
        if (pitch == 90) return;

        var time = flight.Position.Z / 100;
        Assert.Equal(flight.Position.Z * sine / cosine - 5 * time * time, flight.Position.Y, 1f);
    }

    private static ShootingRange MakeShotgun()
    {
        var range = new ShootingRange();
        range.AddGun(new() { weaponDamagePerBullet = 5, rateOfFire = 600 }, static body => body.Add<ProjectileFiring>(firing =>
        {
            firing._bullet = new SceneObject("Bullet").Add<ProjectileBullet>().Object;
            firing._bullet.SetActive(false);
            firing._spreadPattern = new SceneObject("Pattern").Add<SpreadPattern>(pattern =>
            {
                for (var i = 0; i < Pellets; i++) pattern._unitCirclePositions.Add(new(Vector2.Zero, new Vector2(0.5f)));
            });
        }));
        range.Inventory.SwitchToNextWeapon();
        range.Inventory.OnWeaponSwitchFinished();
        return range;
    }
}
