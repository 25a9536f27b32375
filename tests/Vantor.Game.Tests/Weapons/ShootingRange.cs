/*
 * Builds a small scene around a player and lets weapon tests pull the trigger and see what came of
 * it. The constructor fixes the seed and the frame time, subscribes to the bus, and wires
 * GunSelection and GunOwner to the player before it adds the first gun through AddGun. Tests then
 * place balls with AddBall, hold the trigger with Shoot or call the gun directly, and advance time
 * in frames. Hits, Misses and Pulls add up over the life of the range and are not reset between
 * shots.
 */
using Vantor.Damage;
using Vantor.Parameters;

namespace Vantor.Weapons.Tests;

/// <summary>A player with one weapon at the origin who looks along z, and a record of every hit and miss.</summary>
internal sealed class ShootingRange : TestRun
{
    public ShootingRange(Action<SingletonParameters.WeaponInfo>? setup = null, bool withAmmo = true, int framesPerSecond = 100)
        : base(new RunOptions
        {
            Seed = 7,
            FixedFrameTime = 1f / framesPerSecond,
            Game = new GameDefinition
            {
                Layers = GameLayers.Names,
            },
        })
    {
        // Set before the gun is made, as the setting belongs to the level and not to the weapon.
        SingletonParameters.Level.withAmmo = withAmmo;
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, Hits.Add);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, Misses.Add);
        Bus.Listen<int>(EventNames.WEAPON_TRIGGERD, _ => Pulls++);

        var player = new SceneObject("Player") { Tag = Tags.Player, Layer = GameLayers.Player };
        Eye = player.Child("Eye").Transform;
        Inventory = player.Add<GunSelection>(inventory => inventory._gunParent = player.Child("Hand").Transform);
        Owner = player.Add<GunOwner>(owner =>
        {
            owner._aimOrigin = Eye;
            // The masks hold one bit for each layer, hence the shift from a layer's number to its
            // bit.
            owner._hitMask = 1 << GameLayers.Target;
            owner._missMask = 1 << GameLayers.NearMiss;
            owner._normalMask = 1 << Layers.Default;
            owner._weaponRenderLayer = GameLayers.Player;
        });
        var info = new SingletonParameters.WeaponInfo { weaponDamagePerBullet = 50 };
        // Changes the settings before AddGun hands them to the weapon, so a test can override even
        // the default damage of 50.
        setup?.Invoke(info);
        Gun = AddGun(info);
        Frame();
    }

    public Transform Eye { get; }
    public GunOwner Owner { get; }
    public GunSelection Inventory { get; }
    public GunFunctionality Gun { get; }
    public List<DamageInfo> Hits { get; } = [];
    public List<MissInfo> Misses { get; } = [];
    /// <summary>
    /// Counts trigger events and not shots: a trigger held for 31 frames in full automatic mode
    /// gives four shots and one pull.
    /// </summary>
    public int Pulls { get; private set; }

    public GunFunctionality AddGun(SingletonParameters.WeaponInfo info, Action<SceneObject>? build = null)
    {
        var gun = new SceneObject("Gun").Child("Body", body =>
        {
            var sound = body.Child("Sound").Add<AudioSource>();
            // Has to come before GunFunctionality is added, which looks on the body for the firing
            // component that build may have put there.
            build?.Invoke(body);
            body.Add<GunView>(view =>
            {
                view._muzzlePosition = body.Child("Muzzle").Transform;
                view._audioSource = sound;
            });
            body.Add<GunFunctionality>(weapon =>
            {
                weapon._weaponInfo = info;
                weapon._firingScript = body.Get<GunFiring>();
            });
        }).Get<GunFunctionality>()!;
        Owner.AddGun(gun);
        return gun;
    }

    /// <summary>Puts a ball, half a metre in radius, ahead of the player.</summary>
    public SceneObject AddBall(float distance, int layer = Layers.Default, Action<SceneObject>? build = null)
    {
        var ball = new SceneObject("Ball") { Layer = layer };
        // This is the centre, so the surface that faces the player is half a metre nearer unless
        // build scales the ball.
        ball.Transform.Position = new Vector3(0, 0, distance);
        ball.Add<SphereCollider>();
        build?.Invoke(ball);
        return ball;
    }

    /// <summary>Holds the trigger for some frames, then lets go of it for one.</summary>
    public void Shoot(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Gun.Fire();
            Frame();
        }
        // A frame without Fire is what counts as letting go, so Shoot(31) runs 32 frames in all.
        Frame();
    }
}
