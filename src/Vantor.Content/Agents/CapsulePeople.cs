/*
 * Builds two templates of a simple person, one that strafes and is tracked by the crosshair, and
 * one for spawners that asks for its release on death. Both first get a motor and then pass it to
 * AddBody, which reads the motor's controller and adds the body, the head and their hit shapes.
 * Because the origin is at the top of the head, the feet are given as minus the height.
 */
using Vantor.Agents;
using Vantor.Content.Look;
using Vantor.Content.Models;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;

namespace Vantor.Content.Agents;

/// <summary>People of capsule and ball, whose radii are exactly those of the level. Their origin is at the top of the head.</summary>
internal static class CapsulePeople
{
    private const float Height = PersonTemplates.Height;

    private static readonly Asset<Material> _pale = new(() => new Material(ShadingModel.Body, Color.Parse("#F6E2DA")) { Name = "Head" });

    /// <summary>1 across.</summary>
    public static readonly Asset<Mesh> Ball = new(() =>
    {
        // A radius of 0.5 makes an object's scale equal to the ball's diameter: a scale of 0.3
        // gives a radius of 0.15.
        var ball = new MeshBuilder();
        ball.Of(Color.White, tint: 1).AddSphere(default, 0.5f);
        return ball.Build("Ball");
    });

    public static readonly Asset<TrackingHumanoid> Strafing = new(() => Template.Make<TrackingHumanoid>("Strafing capsule", static (item, person) =>
    {
        var motor = person.AddStrafing(PersonGraphs.Strafe, Height, feet: -Height);
        // The parts hang under StandingBody, but damage has to reach the item itself, so parent
        // and agent differ here. For the spawned person they are the same object.
        var view = item.Child("StandingBody").AddBody<HumanoidView>(item, motor);
        item.AddTracking(motor, view._bodyCollider!.Object, view._head.Object);
        person._view = view;
    }));

    /// <summary>The same for spawners and factories.</summary>
    public static readonly Asset<Humanoid> Spawned = new(() => Template.Make<Humanoid>("Spawned capsule", static (item, person) =>
    {
        item.AddMind(PersonGraphs.Strafe);
        item.Add<Damageable>(d => d._health = item.Add<Health>());
        // With a height of 2, AddWalking centres the walker at -2 + 1 = -1, halfway down from the
        // head.
        var view = item.AddBody<NewHumanoidView>(item, item.AddWalking(Height, feet: -Height));
        (view._headshotEnabledMaterial, view._headshotDisabledMaterial) = (_pale, People.Opponent);
        (view._hitParticles, view.HitParticleColor) = (item.AddBurst("Burst", TargetParts.Burst, Palette.Target), Palette.Target);
        (view._missParticles, view.MissParticleColor) = (item.AddBurst("Fading", TargetParts.Burst with { Burst = 8 }, Palette.Text3), Palette.Text3);
        (view._hitSound, view._missSound) = (Sounds.KillTarget, Sounds.TargetTimesOut);
        view._gunHolder = item.Child("Gun holder").Transform;
        person.HeadshotEnabled = true;
        person.OnAgentDeath.Bind(item.Add<Game.Spawner.Spawnable>(), static spawnable => spawnable.RequestRelease());
    }));

    private static T AddBody<T>(this SceneObject parent, SceneObject agent, CharacterControllerMotor motor) where T : PrimitiveHumanoidView, new() =>
        parent.Add<T>(view =>
        {
            var (body, head) = (AddPart("Body"), AddPart("Head"));
            view._bodyMesh = body.Add<DynamicCapsuleMesh>(capsule => capsule._material = People.Opponent);
            view._bodyCollider = body.Add<CapsuleCollider>(AgentParts.Hittable);

            head.Tag = Tags.EnemyHead;
            head.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Ball, _pale));
            head.Add<SphereCollider>(AgentParts.Hittable);
            // The neck shape sits on the head's object, so a hit on it meets the same EnemyHead
            // tag and the same damage component as a hit on the ball.
            view._neckCollider = head.Add<CapsuleCollider>(AgentParts.Hittable);
            view._neckCollider.Radius = 0.15f;

            (view._head, view._characterController, view._footTransform) = (head.Transform, motor._controller, parent.Child("Feet").Transform);
            view._footTransform.Object.Add<GroundShadow>(static shadow => shadow.GroundLayers = GameLayers.SolidMask);
            (view._updateSizeFromDatabase, view._crouchLerpSpeed) = (true, 4);

            SceneObject AddPart(string name)
            {
                var part = parent.Child(name);
                // The detectors that AddTracking puts on the parts look for this layer, so a part
                // on another one could go unnoticed by the crosshair.
                part.Layer = GameLayers.Target;
                part.Add<DamageableComponent>(d => d._damageableParentObject = agent);
                return part;
            }
        });
}
