/*
 * Measures single shots in a scene built by hand, and shots of the gallery's own weapon with the
 * frames that follow. Shoot builds colliders, target, listener and gun, and its action fires once
 * and checks that the listener was reached. ShootInRange takes the active weapon of a loaded
 * level, with or without firing, so that the difference between its two cases is the cost of the
 * shot.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Bench;

/// <summary>From the pull of the trigger to the last "ON_HIT" listener, among 200 colliders.</summary>
internal sealed class ShotBenchmarks : BenchmarkSet
{
    /// <summary>
    /// Only compared before and after a shot, so what earlier benchmarks left in it does not
    /// matter.
    /// </summary>
    private int _hits;

    public ShotBenchmarks()
    {
        Add("shot, one ray, among 200 colliders", _ => Shoot<HitscanFiring>(static _ => { }));
        Add("shot, 12 pellets, among 200 colliders", _ => Shoot<ProjectileFiring>(static firing =>
        {
            firing._bullet = new SceneObject("Bullet").Add<ProjectileBullet>().Object;
            firing._spreadPattern = new SceneObject("Pattern").Add<SpreadPattern>(pattern =>
            {
                // One entry for each of the 12 pellets.
                for (var i = 0; i < 12; i++) pattern._unitCirclePositions.Add(new(Vector2.Zero, new Vector2(0.1f)));
            });
        }));
        AddInGame("pistol shot with all that shows and sounds, and the 12 frames to the next", 50, static run => ShootInRange(run, fires: true));
        AddInGame("the same 12 frames without a shot", 50, static run => ShootInRange(run, fires: false));
    }

    private static Action ShootInRange(Run run, bool fires)
    {
        Load(run, "Gallery targets", frames: 50);
        // The action fires again and again without ever reloading.
        SingletonParameters.Level.withAmmo = false;
        var gun = Scenes.Find<GunSelection>()!.ActiveWeapon!;
        return () =>
        {
            if (fires) gun.Fire();
            // At 50 frames a second, 12 frames are 0.24 s of game time between two shots.
            for (var i = 0; i < 12; i++) run.Frame();
        };
    }

    private Action Shoot<TFiring>(Action<TFiring> setup) where TFiring : GunFiring, new()
    {
        SingletonParameters.Level.withAmmo = false;
        // With the target these make 200. Their centres are at least 8 m away and the target's
        // only 6, so it is the nearest along its line.
        for (var i = 0; i < 199; i++)
        {
            var item = new SceneObject("Collider");
            item.Transform.Position = GameRandom.OnUnitSphere * GameRandom.Range(8f, 40f);
            item.Add<SphereCollider>();
        }
        var target = new SceneObject("Target") { Layer = GameLayers.Target };
        target.Transform.Position = new Vector3(0, 0, 6);
        target.Add<SphereCollider>();
        // The same target takes every shot of the measurement.
        target.Add<Health>().InfiniteHP = true;
        target.Add<Damageable>();
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, _ => _hits++);

        var gun = new SceneObject("Gun").Child("Body", body =>
        {
            body.Add<GunView>(view =>
            {
                view._muzzlePosition = body.Transform;
                view._audioSource = body.Child("Sound").Add<AudioSource>();
            });
            // The firing script must be on the body before GunFunctionality is added, because the
            // setup below looks it up there.
            body.Add(setup);
            body.Add<GunFunctionality>(weapon =>
            {
                weapon._firingScript = body.Get<GunFiring>();
                // High enough that a shot can follow the last one at once, as the timing loop
                // demands.
                weapon._weaponInfo.rateOfFire = 1e9f;
                // The masks are bit sets, so the layer numbers are shifted into place.
                weapon._targetLayerMask = 1 << GameLayers.Target;
                weapon._normalLayerMask = 1 << Layers.Default;
            });
        }).Get<GunFunctionality>()!;
        gun.SetActive(true);
        return () =>
        {
            var before = _hits;
            gun.Fire();
            // A shot that was held back or missed would be measured as a cheap one, so it throws
            // instead. This relies on the bus calling the listener before Fire returns; with later
            // delivery the count would not have changed yet.
            if (_hits == before) throw new InvalidOperationException("The shot hit nothing.");
        };
    }
}
