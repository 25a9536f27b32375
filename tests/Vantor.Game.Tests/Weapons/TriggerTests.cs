/*
 * Checks the life of a weapon from the trigger on: firing modes, magazines and reloads, beams,
 * aiming and changing guns. Each test sets the weapon's values through the ShootingRange
 * constructor, drives it by frames and compares shots, ammunition and events. The range runs at
 * 100 frames per second, and the expected numbers follow from that: a rate of 600 a minute is a
 * shot every ten frames, and 6000 is one in every frame. Shots into the empty range end as misses,
 * which is why misses serve as the count of shots.
 */
using Vantor.Damage;
using Vantor.Game.Runtime.Data;
using Vantor.Parameters;

namespace Vantor.Weapons.Tests;

public sealed class TriggerTests
{
    [Theory]
    [InlineData("FullAuto", 4)] // frames 0, 10, 20, 30
    [InlineData("SemiAuto", 1)]
    [InlineData("Burst", 4)]
    [InlineData("SemiBurst", 1)]
    [InlineData("Continuous", 31)]
    public void A_held_trigger_fires_as_its_mode_says(string mode, int shots)
    {
        using var range = new ShootingRange(gun => (gun.triggerMode, gun.rateOfFire) = (mode, 600));
        // Frames 0 to 30, so that the fourth shot, due at frame 30, just fits in. The continuous
        // mode fires in each of the 31 frames.
        range.Shoot(frames: 31);
        Assert.Equal(shots, range.Misses.Count);
        Assert.Equal(1, range.Pulls);
    }

    [Fact]
    public void An_empty_magazine_is_changed_at_the_next_pull_and_takes_its_time()
    {
        using var range = new ShootingRange(static gun => (gun.currentAmmo, gun.rateOfFire, gun.reloadTime) = (3, 6000, 0.5f));
        var log = new List<string>();
        range.Gun.OnReloadStart.Add(() => log.Add("start"));
        range.Gun.OnReloadFinished.Add(() => log.Add("finished"));
        var progress = new List<float>();
        range.Gun.OnReloadProgress.Add(progress.Add);

        // Three frames empty the magazine, and the fourth call to Fire finds nothing left and
        // starts the reload.
        range.Shoot(frames: 4);
        Assert.Equal((3, 0, true), (range.Misses.Count, range.Gun.CurrentAmmo, range.Gun.IsReloading));
        range.Frames(20);
        // A pull in mid-reload must neither shoot nor start the reload again; the log below would
        // show a second start.
        range.Gun.Fire();
        Assert.Equal(3, range.Misses.Count);
        range.Frames(40);
        Assert.Equal((3, false), (range.Gun.CurrentAmmo, range.Gun.IsReloading));
        Assert.Equal(["start", "finished"], log);
        // Half a second is 50 frames with one report each, and the last report stands at 1.
        Assert.Equal(50, progress.Count);
        Assert.Equal(1, progress[^1], 0.001f);
    }

    [Fact]
    public void A_weapon_put_away_in_mid_reload_is_as_empty_as_before()
    {
        using var range = new ShootingRange(static gun => (gun.currentAmmo, gun.rateOfFire) = (3, 6000));
        range.Shoot(frames: 2);
        range.Gun.Reload();
        // Hiding the weapon has to cancel the reload. Three seconds later the magazine still holds
        // the one round that was left after two of three were fired.
        range.Inventory.HideWeapon();
        range.Frames(300);
        range.Inventory.ShowWeapon();
        Assert.Equal((1, false), (range.Gun.CurrentAmmo, range.Gun.IsReloading));
    }

    [Fact]
    public void Without_ammunition_in_the_level_a_magazine_never_ends()
    {
        using var range = new ShootingRange(static gun => (gun.currentAmmo, gun.rateOfFire) = (3, 6000), withAmmo: false);
        range.Shoot(frames: 10);
        // There is nothing to refill, so the call must not put the weapon into its reloading
        // state. The ten shots before it came from a magazine set to three.
        range.Gun.Reload();
        Assert.Equal((10, int.MaxValue, false), (range.Misses.Count, range.Gun.CurrentAmmo, range.Gun.IsReloading));
    }

    [Fact]
    public void A_beam_burns_energy_by_the_second_and_deals_damage_by_the_frame()
    {
        using var range = new ShootingRange(static gun =>
            (gun.triggerMode, gun.currentAmmo, gun.rateOfFire, gun.weaponDamagePerSecond) = ("Continuous", 100, 600, 300));
        var target = range.AddBall(5, GameLayers.Target).Add<Damageable>();
        // One second of fire. The rate of 600 a minute burns 10 of the 100 units of energy, and
        // 300 damage a second arrives as 3 in each of the 100 frames.
        range.Shoot(frames: 100);
        Assert.Equal(90, range.Gun.CurrentEnergy, 0.01f);
        Assert.Equal(700, target.Health.CurrentHealth, 0.1f);

        // While the game is paused a held trigger does nothing, so the number of hits stays at
        // 100.
        Bus.Send(EventNames.TOGGLE_PAUSE, true);
        range.Shoot(frames: 10);
        Assert.Equal(100, range.Hits.Count);
    }

    [Theory]
    [InlineData("switch")]
    [InlineData("hide")]
    [InlineData("reload")]
    [InlineData("destroy")]
    public void A_weapon_that_leaves_the_hand_always_leaves_aim(string way)
    {
        using var range = new ShootingRange();
        range.Gun._lockEventSwapUntilEndOfState = true;
        // Gives the switch a second weapon to go to.
        range.AddGun(new SingletonParameters.WeaponInfo());
        range.Gun.SetADS(true);
        range.Gun.Fire();
        range.Gun.SetADS(false);
        Assert.True(PlayerState.ADSActive); // the trigger locks the aim

        switch (way)
        {
            case "switch": range.Inventory.SwitchToNextWeapon(); break;
            case "hide": range.Inventory.HideWeapon(); break;
            case "reload": range.Gun.Reload(); break;
            case "destroy":
                range.Gun.Object.Destroy();
                // Destruction gets a frame to take effect before the check.
                range.Frames(1);
                break;
        }
        // The aim is kept in two places, the shared player state and the gun itself, and both must
        // be cleared in spite of the lock.
        Assert.Equal((false, false), (PlayerState.ADSActive, range.Gun.ADSActive));
    }

    [Fact]
    public void Weapons_take_turns_in_the_hand()
    {
        using var range = new ShootingRange();
        var second = range.AddGun(new SingletonParameters.WeaponInfo());
        var third = range.AddGun(new SingletonParameters.WeaponInfo());
        GunFunctionality[] guns = [range.Gun, second, third];
        Assert.Equal([true, false, false], guns.Select(static gun => gun.Object.ActiveInHierarchy));

        // The last step leads from the third gun back to the first, so the order is a ring.
        foreach (var next in (GunFunctionality[])[second, third, range.Gun])
        {
            var former = range.Inventory.ActiveWeapon!;
            range.Inventory.SwitchToNextWeapon();
            // A second request during a switch must not skip a gun. The next weapon is already the
            // chosen one, but the former is still the one shown and neither is active until the
            // switch is finished.
            range.Inventory.SwitchToNextWeapon();
            Assert.Equal((next, true, false), (range.Inventory.ActiveWeapon, former.Object.ActiveInHierarchy, former.IsActive || next.IsActive));
            range.Inventory.OnWeaponSwitchFinished();
            Assert.Equal([next], guns.Where(static gun => gun.Object.ActiveInHierarchy && gun.IsActive));
        }
    }
}
