/*
 * Sets up a range with a player, five weapons and the different kinds of target, each built by its
 * own helper. Most are laid out between 11 and 24 ahead of the player, who stands at the origin
 * facing along Z; the goal is close by, with its thrower far behind. Some targets need a second
 * object: a body has a Revival, the hidden sphere has its wall, and the thrower has its goal. The
 * places of such pairs have to agree.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Player;
using Vantor.Content.Session;
using Vantor.Content.Targets;
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime.Components;
using Vantor.Parameters;
using Vantor.Targets;

namespace Vantor.Gallery;

/// <summary>Every kind of target, to be shot at with every weapon.</summary>
internal sealed class TargetsLevel : Level
{
    private static readonly Asset<Material> _opening = new(() => new Material(ShadingModel.Body, Color.Parse("#5A6494")) { Name = "Opening wall" });

    private static readonly Asset<Mesh> _wall = new(() =>
    {
        var wall = new MeshBuilder();
        wall.AddBox(default, new(2.6f, 2.2f, 0.12f), 0.02f);
        return wall.Build("Wall");
    });

    public override string Name => "Gallery targets";

    protected override void Build(SceneBuilder scene)
    {
        scene.Add<SingletonParameters>("Request", request =>
            request._parameters.weapons = [WeaponRecords.Pistol(), WeaponRecords.Shotgun(), WeaponRecords.Rifle(), WeaponRecords.Beam(), WeaponRecords.Marksman()]);
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Mixer");
        RangeHall.Add(scene);
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ);
        scene.AddAimHud();
        scene.AddHitEffects();
        HitHud.Add(scene.Canvas("Hits"));

        AddReturning(scene, TargetTemplates.Sphere.Value, new(0, 1.7f, 11));
        AddReturning(scene, TargetTemplates.ToughSphere.Value, new(-1.6f, 1.7f, 11));
        AddReturning(scene, TargetTemplates.TrackedSphere.Value, new(1.6f, 1.7f, 11));
        AddReturning(scene, TargetTemplates.WatchedSphere.Value, new(0, 3.6f, 14));
        AddBody(scene, "Capsule", new(-3.4f, 1, 12), static body => body.Add<DynamicCapsuleTarget>());
        AddBody(scene, "Bot", new(3.4f, 1, 12), static body =>
        {
            body.Add<DynamicBotTarget>();
            // The bot can be hurt only by shots fired while aiming down sights.
            body.Add<AdsInvincibility>(shield => shield._vulnerableTo = AdsInvincibility.VulnerabilityType.ADS);
            // The head is a child of the body, so it moves along when the body slides.
            body.Child("Head", AddHead);
        });
        AddOpeningWall(scene, new(-4.6f, 1.4f, 17));
        // The three start at X -2, 0 and 2, each half a metre higher than the one before.
        for (var i = 0; i < 3; i++) AddBouncing(scene, new(-2 + i * 2, 3 + i * 0.5f, 20));
        // The two fields at the sides face inwards and the one below faces the player. Together
        // they fence the bouncing spheres in on three sides and leave the front open.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) scene.AddForceField(new(side * 6.5f, 2, 20), new(-side, 0, 0));
        scene.AddForceField(new(0, 2, 24), -Vector3.UnitZ);
        AddGoal(scene);
    }

    /// <summary>
    /// Hands over the target's object and a list of one place, so it comes back where it was.
    /// </summary>
    private static void AddReturning(SceneBuilder scene, Target target, Vector3 place) => scene.Add<TargetReturn>(target.Object.Name, targets =>
        (targets._target, targets._places) = (target.Object, [place]));

    /// <summary>A body as agents have it: with health, pips that show it, a copy that dissolves where it died, and a sound for every blow.</summary>
    private static void AddBody(SceneBuilder scene, string name, Vector3 place, Action<SceneObject> build)
    {
        var target = scene.Add(name, body =>
        {
            body.Layer = GameLayers.Target;
            body.Transform.Position = place;
            body.Add<CapsuleCollider>(c => (c.Radius, c.Height, c.Surface) = (0.5f, 2, SurfaceMaterials.Target));
            // Runs when the layer, place and collider are set, but before there is any Health or
            // Damageable; a build action can't look those up.
            build(body);
            body.Add<Health>(health => health._maxHealth = 400);
            body.AddDamageable();
            body.AddDeathCopy();
            // Four pips for 400 health, so each stands for 100.
            body.AddHealthPips(4, height: 1.35f);
            body.Add<Slider>(s => s._velocity = new(2.4f, 0));
        });
        // Kept on an object of its own, so that it still runs when the body is gone.
        scene.Add<Revival>(name + " revival", revival => revival._body = target);
    }

    /// <summary>It reaches a little out of the body, so that shots from above and ahead meet it first.</summary>
    private static void AddHead(SceneObject head)
    {
        head.Layer = GameLayers.Target;
        head.Transform.LocalPosition = new(0, 0.55f, 0);
        // The body's top cap has its centre at 0.5 and a radius of 0.5, so it ends at 1. The head,
        // at 0.55 with 0.52, ends at 1.07 and sticks out 0.02 at the sides.
        head.Add<SphereCollider>(c => (c.Radius, c.Surface) = (0.52f, SurfaceMaterials.Target));
        head.Add<DamageableComponent>(part => part._isWeak = true);
    }

    /// <summary>It hides a sphere, and opens where the sphere is.</summary>
    private static void AddOpeningWall(SceneBuilder scene, Vector3 place)
    {
        scene.Add("Opening wall", wall =>
        {
            wall.Transform.Position = place;
            wall.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_wall, _opening));
            wall.Add<DissolveMaterial>();
        });
        scene.Add("Hidden sphere", sphere =>
        {
            // Half a metre behind the wall as the player sees it, so shots have to get through the
            // wall.
            sphere.Transform.Position = place + new Vector3(0, 0, 0.5f);
            sphere.Transform.LocalScale = new(0.7f);
            // The Target is added first because AddSphere takes it. Being invincible, it takes
            // hits without dying, and the wall can go on opening.
            sphere.AddSphere(sphere.Add<Target>(t => t._invincible = true));
            sphere.Add<DissolveMaterialTarget>();
            sphere.Add<Slider>(s => s._velocity = new(1.6f, 0.6f));
        });
    }

    private static void AddBouncing(SceneBuilder scene, Vector3 place) => scene.Add("Bouncing sphere", sphere =>
    {
        sphere.Transform.Position = place;
        sphere.Transform.LocalScale = new(0.8f);
        sphere.AddSphere(sphere.Add<Target>(t => t._invincible = true));
        // AddSphere brings the collider, so this must follow it; only the surface is changed, to
        // rubber, for the bounce.
        sphere.Get<SphereCollider>()!.Surface = SurfaceMaterials.Rubber;
        sphere.Add<Body>();
        sphere.Add<BouncyObject>(b =>
        {
            b._floorTag = Tags.Floor;
            (b._minLateralSpeed, b._maxLateralSpeed) = (2.5f, 4);
            (b._minVerticalVelocity, b._maxVerticalVelocity) = (5, 7);
            (b._directionChangeChance, b._minBounceAngle, b._maxBounceAngle) = (40, 10, 30);
        });
        sphere.Add<ForceFieldTargetSubscriber>();
    });

    private static void AddGoal(SceneBuilder scene)
    {
        scene.Add<GoalThrower>("Thrower", thrower =>
        {
            // The ball is thrown from Z 30 towards Z 2, past the player's right-hand side. The
            // goal given below is the same point as the position of the Goal object; move both
            // together.
            thrower.Transform.Position = new(5.2f, 2.4f, 30);
            (thrower._ball, thrower._goal) = (TargetTemplates.GoalBall, new(4.6f, 1.8f, 2));
        });
        scene.Add("Goal", goal =>
        {
            goal.Tag = Tags.GoalNet;
            goal.Layer = GameLayers.Trigger;
            goal.Transform.Position = new(4.6f, 1.8f, 2);
            // A trigger reports the ball without stopping it. The tag marks it as the net, and the
            // layer keeps it apart from the targets.
            goal.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(3, 3.6f, 0.4f), true));
        });
    }
}
