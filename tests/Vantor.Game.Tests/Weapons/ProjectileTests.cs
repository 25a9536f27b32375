/*
 * Fires shotguns and lone bullets in a simulated range and checks where they go and how they
 * report their end. The shotgun tests build their gun with MakeShotgun, pull the trigger, run
 * enough frames for the pellets to land, and then read the hits and misses that ShootingRange
 * collected from the bus. The parabola test steps a BulletFlight directly, without gun or target,
 * and the last test launches a ProjectileBullet by hand and listens to its own events. Frames must
 * be run between shot and check, since far pellets report only when they arrive.
 */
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
            // The ball's radius grows from half a metre to two, which leaves room for the pellets
            // to spread and still strike it.
            ball.Transform.LocalScale = new Vector3(4);
            ball.Add<Damageable>();
        });

        gun.Fire();
        if (distance < 10) Assert.Equal(hits, range.Hits.Count); // near ones answer at once
        // Two seconds at the range's 100 frames per second.
        range.Frames(200);

        Assert.Equal((hits, misses), (range.Hits.Count, range.Misses.Count));
        // The totals alone would also fit if one pellet reported twice and another not at all;
        // eight distinct ShotInfo objects rule that out.
        Assert.Equal(Pellets, range.Hits.Select(static hit => hit.ShotInfo).Concat(range.Misses.Select(static miss => miss.ShotInfo)).Distinct().Count());
        Assert.All(range.Hits, static hit => Assert.True(hit.ShotInfo!.Parent!.IsHit));
    }

    [Fact]
    public void The_silent_first_shot_stays_silent_when_it_lands_after_it_was_counted()
    {
        using var range = MakeShotgun();
        var gun = range.Inventory.ActiveWeapon!;
        gun.IgnoreFirstShot = true;
        // The ball is on the default layer, so each pellet that strikes it would normally be a
        // miss, and 30 metres off, so that the pellets are still flying when Fire returns.
        range.AddBall(30);
        gun.Fire();
        range.Frames(100);
        Assert.Empty(range.Misses);

        // The second pull is heard in full, so the list holds its eight misses and none from the
        // first.
        gun.Fire();
        range.Frames(100);
        Assert.Equal(Pellets, range.Misses.Count);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 0)] // it turns downward on the way
    [InlineData(0, 4)] // a pellet beside the aim
    [InlineData(20, 4)]
    [InlineData(-20, 0)]
    [InlineData(90, 0)]
    public void A_bullet_keeps_to_its_parabola(float pitch, float yaw)
    {
        using var range = new ShootingRange();
        var direction = Vector3.Transform(Vector3.UnitZ, Rotation.Euler(-pitch, yaw, 0));
        var flight = new BulletFlight(Vector3.Zero, direction, 100, new Vector3(0, -10, 0));
        // Fifty steps of 1/50 s make one second: 100 metres along the aim, less a fall of 10 / 2 =
        // 5 metres. At a pitch of 0.5 degrees the bullet rises at about 0.87 m/s and so turns
        // downward after some 0.09 s.
        for (var i = 0; i < 50; i++) flight.Advance(1 / 50f, out _, out _);
        Assert.InRange(Vector3.Distance(direction * 100 - new Vector3(0, 5, 0), flight.Position), 0, 0.005f);
    }

    [Theory]
    [InlineData(GameLayers.Target, "hit end")]
    [InlineData(Layers.Default, "miss end")]
    public void A_bullet_launched_by_hand_tells_once_how_it_ended(int layer, string expected)
    {
        using var range = new ShootingRange();
        var ball = range.AddBall(20, layer);
        var bullet = new SceneObject("Bullet").Add<ProjectileBullet>();
        var told = new List<string>();
        bullet.OnHit.Add(() => told.Add("hit"));
        bullet.OnMiss.Add(() => told.Add("miss"));
        bullet.OnDestroy.Add(() => told.Add("end"));
        // With no miss layers, a ball on the default layer can be met only through the normal
        // mask, and that contact is what has to be told as a miss.
        bullet.LayerMasks(normal: Layers.Mask(Layers.Default), target: Layers.Mask(GameLayers.Target), miss: 0);
        bullet.Init(range.Eye, Vector3.UnitZ, range.Eye, velocity: 100, mass: 1, gravity: Vector3.Zero, isPellet: false);
        range.Seconds(1);

        Assert.Equal(expected, string.Join(' ', told));
        Assert.Same(ball, bullet.Hit.Collider.Object);
        // The near side of the ball is at 19.5 metres, which takes 0.195 s at 100 m/s; the bounds
        // leave room for a frame or two.
        Assert.InRange(bullet.BulletTime, 0.17f, 0.22f);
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
                // One entry for each pellet, so that the number fired agrees with the number the
                // tests count.
                for (var i = 0; i < Pellets; i++) pattern._unitCirclePositions.Add(new(Vector2.Zero, new Vector2(0.5f)));
            });
        }));
        // The range already holds its own gun, so the shotgun has to be switched to. It does not
        // become active until OnWeaponSwitchFinished is called, which is done by hand here.
        range.Inventory.SwitchToNextWeapon();
        range.Inventory.OnWeaponSwitchFinished();
        return range;
    }
}
