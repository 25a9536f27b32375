/*
 * Fires, aims, reloads and switches weapons in a running level, and builds weapons from requests,
 * records and lesson presets. Most of the tests reach the weapons through GunSelection and count
 * shots or hits through Bus events or OnFire. In the target level the first shot starts the
 * session and raises no hit, so tests that count hits fire once beforehand. Waits between the
 * steps give a switch, an aim or an earlier effect time to finish before the next reading.
 */
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Weapons.Tests;

public sealed class WeaponTests
{
    [Fact]
    public void Every_weapon_answers_in_the_frame_of_the_press_looks_through_its_sight_and_reloads()
    {
        using var play = new Play("Gallery targets");
        SingletonParameters.Level.withAmmo = true;
        var inventory = Scenes.Find<GunSelection>()!;
        var hits = 0;
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, _ => hits++);
        play.Fire(); // the one that starts a session is silent

        var seen = new HashSet<string>();
        // Ends when switching has come round to a weapon already seen, because Add then returns
        // false, or when no weapon is active.
        while (inventory.ActiveWeapon is { } weapon && seen.Add(weapon.Parameters.name))
        {
            play.Seconds(1.5);
            // Cleared just before the press, so that hits counts nothing but this shot.
            hits = 0;
            play.Run.Input.Set(Key.Mouse0, true, 0);
            // A single frame runs between press and check, so a hit that arrives one frame later
            // fails the test.
            play.Run.Frame();
            play.Run.Input.Set(Key.Mouse0, false, 0);
            Assert.True(hits > 0, $"{weapon.Parameters.name} hits late.");
            Assert.NotNull(WeaponSprites.All.Value.Find(entry => entry.GunCode == weapon.Parameters.modelID));

            play.Seconds(1);
            weapon.SetADS(true);
            play.Seconds(0.5);
            // Projects the centre of the scope into the view of the weapon camera; (0.5, 0.5) is
            // the middle of the screen, compared to three decimals.
            var sight = Scenes.Find<FirstPersonPlayerView>()!._weaponCamera.WorldToViewport(weapon.View.StaticScopeCenter!.Position);
            Assert.Equal((0.5f, 0.5f), (MathF.Round(sight.X, 3), MathF.Round(sight.Y, 3)));

            weapon.SetADS(false);
            // Emptied by hand, so that the full count afterwards can come from nothing but the
            // reload.
            weapon.CurrentAmmo = 0;
            weapon.Reload();
            play.Until(() => !weapon.IsReloading);
            Assert.Equal(weapon.Parameters.currentAmmo, weapon.CurrentAmmo);
            play.Press(Key.Q);
            // The next round reads ActiveWeapon, so the switch has to be over first.
            play.Until(() => !inventory.SwitchingWeapon);
        }
        Assert.Equal(["Pistol", "Shotgun", "Rifle", "Beam", "Marksman rifle"], seen);
    }

    [Fact]
    public void The_pistol_loses_no_click_of_the_quickest_finger()
    {
        using var play = new Play("Gallery targets");
        play.Seconds(0.5);
        var shots = 0;
        Scenes.Find<GunSelection>()!.ActiveWeapon!.OnFire.Add(_ => shots++);
        for (var click = 0; click < 10; click++)
        {
            play.Fire();
            play.Frames(2); // fifteen clicks a second
        }
        Assert.Equal(10, shots);
    }

    [Fact]
    public void An_empty_case_stops_no_shot_and_still_rings_on_the_floor()
    {
        using var play = new Play("Gallery targets");
        play.Seconds(0.5);
        play.Fire();
        play.Frames(4);
        var shell = Scenes.Find<Shell>()!;
        var weapon = Scenes.Find<GunSelection>()!.ActiveWeapon!;
        // The three masks are joined, and the shell's layer must be in none of them; otherwise a
        // flying case could catch a bullet.
        Assert.False(Layers.Contains(weapon.NormalLayerMask | weapon.TargetLayerMask | weapon.MissLayerMask, shell.Object.Layer));
        play.Until(() => shell._audioSource.IsPlaying, atMost: 1.5);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Players_see_as_much_of_a_shot_as_they_want(bool isShown)
    {
        using var play = new Play("Gallery targets");
        foreach (var setting in (ReadOnlySpan<BoolGameSetting>)[EffectSettings.MuzzleFlash, EffectSettings.Trails, EffectSettings.WallMarks])
            setting.SetValue(isShown);
        play.Fire(); // the one that starts a session
        // Gives the effects of the first shot time to end, so that they are not counted below.
        play.Seconds(4);
        play.Run.Input.MoveMouse(new(1200, 0)); // to a bare wall
        play.Run.Input.Set(Key.Mouse0, true, 0);
        play.Run.Frame();
        var flashesAndMarks = new List<WaitAndDisable>();
        Scenes.FindAll(flashesAndMarks);
        // One flash and one mark make two; the trail is a component of another type and is checked
        // separately.
        Assert.Equal(isShown ? 2 : 0, flashesAndMarks.Count);
        Assert.Equal(isShown, Scenes.Find<BulletTrail>() is not null);
    }

    [Fact]
    public void Every_code_of_the_family_gives_a_weapon_of_its_own_that_hits()
    {
        var records = WeaponFamily.Records.ToList();
        using var play = new Play("Gallery targets", setup: request =>
        {
            request.levelInfo.game_mode = "a-game-valorant-test";
            // The codes are sent in capitals and the names are later compared in order, so the
            // lookup must ignore case.
            request.weapons = [.. records.Select(static record => new SingletonParameters.WeaponInfo { code = record.code.ToUpperInvariant() })];
        });
        var inventory = Scenes.Find<GunSelection>()!;
        // Collects the distinct sources of hits; a weapon that misses, or two that share a source,
        // would leave fewer than 17.
        var hitters = new HashSet<Transform>();
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, hit => hitters.Add(hit.Source!));
        play.Fire(); // the one that starts a session is silent
        foreach (var weapon in inventory.Weapons)
        {
            play.Seconds(0.8);
            play.Fire();
            inventory.SwitchToNextWeapon();
        }

        Assert.Equal(17, hitters.Count);
        Assert.Equal(records.Select(static record => record.name), inventory.Weapons.Select(static weapon => weapon.Parameters.name));
        // Checks both directions: a shotgun fires several pellets, and a weapon of another type
        // does not.
        Assert.All(inventory.Weapons, static weapon =>
            Assert.Equal(weapon.Parameters.weaponType == SingletonParameters.WeaponInfo.WeaponType.Shotgun, weapon.FiringScript.PelletCount > 1));
    }

    [Fact]
    public void A_lesson_gives_its_presets_to_the_first_weapons_and_its_rules_to_all()
    {
        using var play = new Play("Gallery targets");
        var preset = new FundamentalAcademyWeaponPreset { PrimaryWeaponInfo = WeaponRecords.Shotgun() };
        preset.PrimaryWeaponInfo.currentAmmo = 3;
        new SceneObject("Lesson").Add<FundamentalAcademyWeaponProvider>(lesson =>
            (lesson.withAmmo, lesson.WeaponPresets) = (true, [new() { GunFunctionality = preset, RecoilBehaviour = new() }]));
        var factory = new NamedWeaponFactory("", "", new FundamentalAcademyWeaponFactoryProcessor());
        // The order matters: the first weapon made takes the only preset and becomes a shotgun
        // with 3 rounds, while the second finds none left and stays a pistol.
        var (first, second) = (factory.CreateWeapon(WeaponRecords.Pistol())!, factory.CreateWeapon(WeaponRecords.Pistol())!);
        // Writes to the finished weapon; the preset must not change with it, which shows that the
        // weapon has parameters of its own.
        first.Parameters.reloadTime = 9;
        play.Frame();

        Assert.Equal(("Shotgun", 3, "Pistol"), (first.Parameters.name, first.CurrentAmmo, second.Parameters.name));
        // The second weapon has no preset, so this can only come from the lesson's general rules.
        Assert.True(second.View.DisableShell);
        Assert.NotEqual(9, preset.PrimaryWeaponInfo.reloadTime);
        // The preset's RecoilBehaviour is empty, and the weapon gets no RecoilProvider from it.
        Assert.Null(first.Get<RecoilProvider>());
    }

    [Fact]
    public void A_request_with_unknown_things_still_puts_a_weapon_into_the_hand()
    {
        using var play = new Play("S_Flicking", setup: static request =>
        {
            request.levelInfo.game_mode = "a-game-valorant-test";
            // The first entry has nothing known in it; the second pairs a known model with an
            // unknown code and spread pattern.
            request.weapons =
            [
                new() { modelID = 99, code = "../../secret", attachment = new() { modelID = 57 } },
                new() { modelID = WeaponRecords.ShotgunModel, code = "none", spreadPatternID = "../../secret" },
            ];
        });
        var weapons = Scenes.Find<GunSelection>()!.Weapons;
        // The requested model number is kept even where it is unknown, and no entry is dropped.
        Assert.Equal([99, WeaponRecords.ShotgunModel], weapons.Select(static weapon => weapon.Parameters.modelID));
        Assert.All(weapons, static weapon => Assert.True(weapon.Scope.IsAlive()));
        // The shotgun still fires several pellets although its pattern cannot be found.
        Assert.True(weapons[1].FiringScript.PelletCount > 1);
        play.ExpectError("GunLoader", times: 3);
    }
}
