/*
 * Builds the three kinds of zombie from one recipe, in which a ZombieKind supplies the numbers and
 * Make assembles the object. AddZombieFigure gives the looks and the ZombiePose; Make adds the
 * mind, motor, animator, hit shapes, voices and melee reach around it. The behaviour graph decides
 * when to strike, while the animation graph drives the pose through channels, switches the reach
 * trigger on and raises the blow's event. These parts meet in shared names and times: BlowSeconds,
 * HitMoment and the child called "Reach" must agree between the clip and the assembled object.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Models;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Targets;

namespace Vantor.Content.Agents;

/// <summary>What sets one kind of zombie apart.</summary>
/// <param name="Height">Upright, in metres.</param>
/// <param name="Speed">Metres a second.</param>
/// <param name="Damage">Of one blow.</param>
internal sealed record ZombieKind(string Name, ZombieModel Model, string Skin, float Height, float Hunch, float Speed, float Damage)
{
    /// <summary>
    /// The quickest and weakest. Its Scale is 1.75 / 1.8, about 0.97, so it is slightly smaller
    /// than the model as drawn.
    /// </summary>
    public static readonly ZombieKind Runner = new("Runner", new(girth: 1, spikes: 0), "#B4DC50", Height: 1.75f, Hunch: 0.58f, Speed: 3.6f, Damage: 10);
    public static readonly ZombieKind Hulk = new("Hulk", new(girth: 1.3f, spikes: 1), "#7CC85A", Height: 2.1f, Hunch: 0.46f, Speed: 2.6f, Damage: 15);
    public static readonly ZombieKind Tank = new("Tank", new(girth: 1.65f, spikes: 3), "#A9C486", Height: 2.65f, Hunch: 0.4f, Speed: 1.9f, Damage: 20);

    /// <summary>
    /// Built from the constructor's Skin and Name. A copy made by "with" would take over this same
    /// asset, and so keep the old colour.
    /// </summary>
    public Asset<Material> Material { get; } = new(() => new Material(ShadingModel.Body, Color.Parse(Skin)) { Name = Name });

    /// <summary>Against a person of 1.8 m.</summary>
    public float Scale => Height / 1.8f;
}

/// <summary>The dead who rise from the ground, find their way to the player and strike. Their origin is at the feet.</summary>
internal static class ZombieTemplates
{
    /// <summary>
    /// The blow lands at HitMoment, counted in seconds from the start of "Strike", not as a
    /// fraction of BlowSeconds.
    /// </summary>
    private const float BlowSeconds = 1.2f, HitMoment = 0.42f;

    private static readonly Color _slime = Color.Parse("#B9F055"), _earth = Color.Parse("#8C8296");

    /// <summary>
    /// 1 at the start of "Rise" and 0 when it ends, 0.7 seconds later.
    /// </summary>
    private static readonly Channel _buried = Posing(static (pose, value) => pose.Buried = value);
    private static readonly Channel _swing = Posing(static (pose, value) => pose.Swing = value);
    private static readonly Channel _lunge = Posing(static (pose, value) => pose.Lunge = value);
    /// <summary>
    /// The sign gives the side: "Thrown back" runs to -1, "Collapse" to 1. With 0.55 seconds,
    /// "Collapse" reaches 1 at 0.55, springs back to 0.95 at 0.66 and lies at 1 again at 0.77.
    /// </summary>
    private static readonly Channel _fall = Posing(static (pose, value) => pose.Fall = value);

    /// <summary>A crowd of triggers that were always on would test each other all the time.</summary>
    private static readonly Channel _awake = Channel.Active with { Rest = 0 };

    /// <summary>
    /// A zombie rises, walks, and strikes only from "Walk", returning there after each blow; the
    /// death triggers name no state to come from. In "Strike" the trigger on "Reach" is on from
    /// 0.27 to 0.52 seconds, so it has 0.15 seconds to notice the player before the event at 0.42,
    /// and is still on when that fires.
    /// </summary>
    private static readonly Asset<AnimationGraph> _motions = new(() => new AnimationGraph()
        .Floats("Speed")
        .Bools("SimpleMeleeAttack")
        .Add("Rise", new Clip(0.7f).Move(_buried, (0, 1), (0.7f, 0)).Move("", _swing, Easing.InOut, (0, 1), (0.7f, 0)))
        .Add("Walk")
        .Add("Strike", new Clip(BlowSeconds)
                .Move("", _swing, Easing.InOut, (0, 0), (0.28f, 1), (HitMoment + 0.08f, -0.35f), (BlowSeconds, 0))
                .Move("", _lunge, Easing.InOut, (0, 0), (HitMoment, 1.1f), (0.6f, 1.1f), (BlowSeconds, 0))
                .Move("Reach", _awake, Easing.Step, (0, 0), (HitMoment - 0.15f, 1), (HitMoment + 0.1f, 0)),
            behaviour: static () => new AnimationStateEventTrigger { OnStateUpdateEvents = [new(EventNames.OnSimpleMeleeAttack, HitMoment)] })
        .Add("Thrown back", Falling(-1, seconds: 0.42f))
        .Add("Collapse", Falling(1, seconds: 0.55f))
        .On(Zombie.HeadDeathTrigger, "Thrown back", blend: 0.2f)
        .On(Zombie.BodyDeathTrigger, "Collapse", blend: 0.2f)
        .When(static animator => animator.GetBool("SimpleMeleeAttack"), "Strike", from: "Walk")
        .After("Rise", "Walk")
        .After("Strike", "Walk"));

    /// <summary>
    /// Also the base for the clods and the head shot's burst, which override some values and
    /// inherit the others, such as Gravity and Core. A change here shows in all three.
    /// </summary>
    private static readonly ParticleStyle _splash = new()
    {
        Burst = 7,
        Lifetime = (0.15f, 0.35f),
        Speed = (1.2f, 3.5f),
        Size = (0.03f, 0.07f),
        Spread = 60,
        Gravity = 8,
        IsAdditive = false,
        Core = 0.6f,
    };

    private static readonly Asset<ParticleSystemCallbackHandler> _wound = new(() => Template.Make<ParticleSystemCallbackHandler>(
        "Zombie's wound", static (wound, _) => wound.Add<ParticleEffect>(e => (e.Style, e.StartColor, e.PlaysOnStart) = (_splash, _slime, false))));

    /// <summary>
    /// Destroys itself when it stops, so whoever spawns it has nothing to clean up.
    /// </summary>
    private static readonly Asset<ParticleEffect> _dust = new(() => Template.Make<ParticleEffect>("Broken ground", static (ground, dust) =>
    {
        dust.Style = new() { Burst = 8, Lifetime = (0.6f, 1), Speed = (0.8f, 2), Size = (0.5f, 0.9f), EndSize = 1.8f, IsAdditive = false, Core = 0 };
        (dust.StartColor, dust.StopAction) = (_earth.WithAlpha(0.3f), ParticleStopAction.Destroy);
        var clods = ground.Child("Clods");
        // A quarter turn about x stands the child's z axis upright.
        clods.Transform.LocalEulerAngles = new(-90, 0, 0);
        clods.Add<ParticleEffect>(e =>
            (e.Style, e.StartColor) = (_splash with { Burst = 12, Lifetime = (0.4f, 0.8f), Speed = (3, 6), Size = (0.08f, 0.16f), Spread = 35 }, _earth));
    }));

    public static readonly Asset<Zombie> Runner = Make(ZombieKind.Runner), Hulk = Make(ZombieKind.Hulk), Tank = Make(ZombieKind.Tank);

    /// <summary>The looks of a zombie, without anything that thinks or can be hit.</summary>
    public static ZombiePose AddZombieFigure(this SceneObject item, ZombieKind kind)
    {
        // The model is made for a person of 1.8 m, and this one scale brings it to the kind's
        // height.
        var gait = item.AddPerson(kind.Material);
        gait.Transform.LocalScale = new Vector3(kind.Scale);
        var body = gait.Get<MeshRenderer>()!;
        (body.Mesh, body.LocalBounds) = (kind.Model.Body, new Bounds(new Vector3(0, 1.1f, 0.2f), new Vector3(1.6f, 2.3f, 1.8f)));

        var neck = gait.Joints[(int)PersonPart.Head].Object;
        // Divides part of the body's scale out again, so that heads grow more slowly than bodies.
        // For the Tank the body grows by 1.47, but the head by only 1.47 / 1.21, about 1.21, times
        // HeadScale.
        neck.Transform.LocalScale = new Vector3(FigureParts.HeadScale / MathF.Sqrt(kind.Scale));
        var head = neck.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (ZombieModel.Head, kind.Material));
        // The order of the renderers matters: Make takes the second as the head.
        return item.Add<ZombiePose>(pose =>
        {
            (pose._gait, pose._renderers, pose._shadow) = (gait, [body, head], gait.Get<GroundShadow>()!);
            pose._shadow.GroundLayers = 0; // it never leaves the ground
            (pose._hunch, pose._shoulderWidth) = (kind.Hunch, kind.Model.ShoulderWidth);
        });
    }

    private static Asset<Zombie> Make(ZombieKind kind) => new(() => Template.Make<Zombie>(kind.Name, (item, zombie) =>
    {
        // Must come before the next line, which expects the Blackboard to be there.
        item.AddMind(CombatGraphs.Zombie);
        // Keeps the graph's strike as long as the clip, instead of relying on the graph's own
        // fallback.
        item.Get<Blackboard>()!.Set("AttackTime", BlowSeconds);
        zombie.Health = item.Add<Health>();
        // Wider kinds need more room on their path: the radius is about 0.44 for the Runner and
        // 0.66 for the Tank.
        zombie.Motor = item.Add<NavMeshMotor>(motor =>
            (motor._agent, motor.Speed) = (item.Add<NavigationAgent>(agent => (agent.Radius, agent.TurnSpeed) = (0.45f * kind.Scale, 540)), kind.Speed));
        zombie.View = item.Add<ZombieView>(view => view.Animator = item.Add<Animator>(animator => animator.Graph = _motions));

        var pose = item.AddZombieFigure(kind);
        var head = zombie._headMesh = pose._renderers[1];
        // The shapes hang on the figure's joints, so this needs the finished pose.
        AddHitShapes(item, pose._gait.Joints, kind.Model);
        zombie.OnDamageReceived.Bind(
            item.Add<HitFlash>(flash => flash._renderers = [.. pose._renderers]), static (flash, damage) => flash.OnDamageReceived(damage));

        (zombie._hitEffect, zombie._spawnEffect, zombie._useSpawnParticle) = (_wound, _dust, true);
        // A child of the head, so it bursts wherever the animation has carried the head.
        zombie._headShotEffect = head.Object.Child("Burst").Add<ParticleEffect>(e => (e.Style, e.StartColor, e.PlaysOnStart) =
            (_splash with { Burst = 22, Lifetime = (0.2f, 0.45f), Size = (0.05f, 0.11f), Spread = 120, Radius = 0.08f }, _slime, false));

        // The larger, the deeper its voice.
        zombie._idleSound = AddVoice(item, Sounds.ZombieGroan, 1 / kind.Scale, nearest: 4, AudioMixerType.Target);
        zombie._idleSound.Loop = true;
        zombie._deathSound = AddVoice(item, Sounds.ZombieDies, 1 / kind.Scale, nearest: 20, AudioMixerType.Hits);

        // The "Strike" clip finds this child by its name; renamed, it would no longer be switched
        // on for the blow.
        var reach = item.Child("Reach");
        reach.Layer = GameLayers.Trigger;
        // Covers 0 to 3 m ahead, 2.2 m across and 0.6 to 1.6 m up, for every kind alike. The graph
        // begins a blow within 2.5 m, which leaves half a metre for a player who steps back.
        reach.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 1.1f, 1.5f), new(2.2f, 1, 3), true));
        var tracker = reach.Add<TriggerObjectTracker>(static t => t._layerMask = Layers.Mask(GameLayers.Player));
        item.Add<SimpleMeleeBehaviour>(melee => (melee._objectTracker, melee._damage) = (tracker, kind.Damage));
    }));

    private static void AddHitShapes(SceneObject zombie, Transform[] joints, ZombieModel model)
    {
        // Sits on the head's own joint, and so takes on its separate scale together with the drawn
        // head.
        AgentParts.Hittable(Part(joints[(int)PersonPart.Head].Object, Tags.EnemyHead)
            .Add<SphereCollider>(static ball => (ball.Center, ball.Radius) = (ZombieModel.HeadCenter, ZombieModel.HeadRadius)));
        // One collider for each tag, since a tag belongs to the object that holds the collider.
        foreach (var pieces in model.Pieces().GroupBy(static piece => piece.Tag))
        {
            // A limb has a single radius, so a tapering piece gets the mean of its ends plus a
            // margin of 0.005: ends of 0.1 and 0.06 give 0.085.
            Limb[] limbs = [.. pieces.Select(piece => new Limb(joints[(int)piece.Part], piece.From, piece.To, (piece.Radius + piece.EndRadius) / 2 + 0.005f))];
            AgentParts.Hittable(Part(joints[(int)PersonPart.Pelvis].Object.Child(pieces.Key), pieces.Key)
                .Add<LimbsCollider>(shape => (shape.Limbs, shape.Reach) = (limbs, 1.25f)));
        }

        SceneObject Part(SceneObject part, string tag)
        {
            (part.Layer, part.Tag) = (GameLayers.Target, tag);
            // Whichever part is hit, the damage goes to the zombie's root object.
            part.Add<DamageableComponent>(receiver => receiver._damageableParentObject = zombie);
            return part;
        }
    }

    /// <summary>
    /// Each call adds another AudioSource to the same object, so groan and death cry keep their own
    /// pitch and distance.
    /// </summary>
    private static AudioSource AddVoice(SceneObject zombie, AudioClip clip, float pitch, float nearest, AudioMixerType channel) =>
        zombie.Add<AudioSource>(voice => (voice.Clip, voice.Pitch, voice.SpatialBlend, voice.MinDistance) = (clip, pitch, 1, nearest)).Through(channel);

    /// <summary>
    /// Looks up the ZombiePose on the object that the clip's path names. The empty path is the
    /// zombie itself, where AddZombieFigure puts the pose; without one this would fail.
    /// </summary>
    private static Channel Posing(Action<ZombiePose, float> set) => new(0, (zombie, value) => set(zombie.Get<ZombiePose>()!, value));

    /// <summary>Ever faster, and a small bounce.</summary>
    private static Clip Falling(float side, float seconds) => new Clip(seconds * 1.4f).Move("", _fall, Easing.Linear,
        (0, 0.02f * side), (seconds * 0.35f, 0.18f * side), (seconds * 0.7f, 0.54f * side), (seconds, side), (seconds * 1.2f, 0.95f * side), (seconds * 1.4f, side));
}
