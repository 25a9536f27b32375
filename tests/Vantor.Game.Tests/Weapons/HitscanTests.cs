/*
 * Fires guns along a line of balls and checks which of them ends the shot and who is told of it.
 * Add places a ball on the layer that its name calls for and, unless it is a wall, gives it a
 * Receiver that records the damage it is handed. The range collects hits and misses, so a test can
 * compare the receiver's view of a shot with the gun's.
 */
using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Weapons.Tests;

public sealed class HitscanTests
{
    private sealed class Receiver : Component, IDamageable
    {
        public readonly List<DamageInfo> Received = [];
        public bool IsInvincible { get; set; }
        public bool IsWeak { get; set; }

        public void Damage(DamageInfo damage) => Received.Add(damage);
    }

    /// <summary>
    /// An accuracy of -1 makes every shot of the gun a dud.
    /// </summary>
    private sealed class Unreliable : Component, IAccuracyProvider
    {
        public float GetAccuracy() => -1;
    }

    [Theory]
    [InlineData("target wall", "target", 50, null)]
    [InlineData("wall target", null, 0, "wall")]
    [InlineData("near target", "target", 50, null)]
    [InlineData("near wall", null, 0, "wall")]
    [InlineData("near", null, 0, "near")]
    [InlineData("", null, 0, "")]
    [InlineData("head", "head", 100, null)]
    [InlineData("shielded wall", null, 0, "")]
    public void A_shot_ends_at_the_first_thing_that_counts(string line, string? hit, float damage, string? missedAt)
    {
        using var range = new ShootingRange();
        // The names stand in order of distance, at 5, 10 and so on, so the first word is what the
        // shot meets first.
        foreach (var (i, name) in line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index()) Add(range, name, 5 + i * 5);

        range.Gun.Fire();

        Assert.Equal(hit, range.Hits.SingleOrDefault()?.Target!.Object.Name);
        Assert.Equal(damage, range.Hits.SingleOrDefault()?.Damage ?? 0);
        // Null means that no miss was reported, and an empty string a miss without a collider. A
        // shielded target gives the latter: it stops the shot, so the wall behind isn't named.
        Assert.Equal(missedAt, range.Misses.SingleOrDefault() is { } miss ? miss.TargetCollider?.Object.Name ?? "" : null);
        Assert.Equal(hit == "head", range.Hits.Any(static info => info.HitType == DamageInfo.DamageHitType.HEADSHOT));
    }

    [Fact]
    public void Near_zones_and_shielded_targets_hear_of_the_shot_but_take_nothing()
    {
        using var range = new ShootingRange();
        var near = Add(range, "near", 5);
        var shielded = Add(range, "shielded", 10);
        range.Gun.Fire();
        // The near zone hears nothing of a shot that ended at a target, even a shielded one; the
        // target gets the full 50, though the shot counts as a miss.
        Assert.Empty(near.Received);
        Assert.Equal(50, Assert.Single(shielded.Received).Damage);
        Assert.False(Assert.Single(range.Misses).ShotInfo!.IsHit);

        // With a wall in the place of the shielded target the same line is a plain miss, which the
        // zone hears of with a damage of 0.
        shielded.Object.SetActive(false);
        Add(range, "wall", 10);
        range.Frames(60);
        range.Gun.Fire();
        Assert.Equal(0, Assert.Single(near.Received).Damage);
    }

    [Fact]
    public void A_dud_flies_through_targets_and_strikes_what_is_behind()
    {
        using var range = new ShootingRange();
        range.Gun.Object.Add<Unreliable>();
        var unreliable = range.AddGun(new() { rateOfFire = 600 }, static body => body.Add<Unreliable>());
        Add(range, "target", 5);
        Add(range, "wall", 10);
        range.Inventory.SwitchToNextWeapon();
        // The switch is completed by hand, since the test runs no frames in which it could finish
        // before the shot.
        range.Inventory.OnWeaponSwitchFinished();

        unreliable.Fire();

        Assert.Empty(range.Hits);
        Assert.Equal("wall", Assert.Single(range.Misses).TargetCollider!.Object.Name);
    }

    [Fact]
    public void The_first_shot_of_every_scene_is_silent_where_its_owner_wants_that()
    {
        using var range = new ShootingRange(static gun => gun.rateOfFire = 6000);
        var target = Add(range, "target", 5);
        range.Gun.IgnoreFirstShot = true;

        range.Shoot();
        // The silent shot reaches no receiver at all, and the next one hits as usual.
        Assert.Empty(target.Received);
        range.Shoot();
        Assert.Single(range.Hits);

        range.Gun.Object.Destroy();
        range.Frames(1);
        // The count belongs to the type, not to a gun, so it would outlive the scene and spoil the
        // next one if it weren't back at 0.
        Assert.Equal(0, GunFiring.NumberOfFirstShots);
    }

    [Fact]
    public void Listeners_see_a_shot_with_its_trail_from_the_muzzle_and_the_first_of_a_pull_marked()
    {
        using var range = new ShootingRange(static gun => gun.rateOfFire = 6000);
        Add(range, "wall", 5);
        var shots = new List<ShotInfo>();
        range.Gun.OnFire.Add(shots.Add);

        range.Shoot(frames: 2);

        Assert.Equal([true, false], shots.Select(static shot => shot.AimTrailInfo!.IsFirstShot));
        // The ball's centre is at 5 and the trail is 4.5 long, so it ends on the near surface and
        // not at the centre.
        Assert.Equal(4.5f, shots[0].AimTrailInfo!.Distance, 0.001f);
        Assert.Equal(shots[0].ID + 1, shots[1].ID);
    }

    /// <summary>
    /// A wall has no Receiver and yields null, so callers must not use the result for that name.
    /// Names without a layer of their own, such as "head" and "shielded", count as targets.
    /// </summary>
    private static Receiver Add(ShootingRange range, string name, float distance)
    {
        var layer = name switch
        {
            "near" => GameLayers.NearMiss,
            "wall" => Layers.Default,
            _ => GameLayers.Target,
        };
        var ball = range.AddBall(distance, layer, ball => ball.Name = name);
        return name == "wall" ? null! : ball.Add<Receiver>(receiver =>
        {
            receiver.IsInvincible = name == "shielded";
            receiver.IsWeak = name == "head";
        });
    }
}
