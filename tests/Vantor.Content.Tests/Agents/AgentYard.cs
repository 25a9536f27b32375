using System.Numerics;
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Agents.Tests;

/// <summary>A floor, an eye that looks along z, and agents that only do what the test asks of them.</summary>
internal sealed class AgentYard : TestRun
{
    public AgentYard(int framesPerSecond = 60) : base(new RunOptions { Game = Catalogue.Korvex, FixedFrameTime = 1f / framesPerSecond })
    {
        AddBox(new(0, -0.5f, 0), new(200, 1, 200));
        new SceneObject("Session").Add<TenSeconds>();
        Eye = new SceneObject("Eye") { Tag = Tags.MainCamera }.Add<Camera>().Transform;
        Eye.Position = new(0, 1.65f, 0);
    }

    public Transform Eye { get; }

    public static SceneObject AddBox(Vector3 center, Vector3 size)
    {
        var box = new SceneObject("Box") { Layer = GameLayers.Floor };
        box.Add<BoxCollider>(collider => (collider.Center, collider.Size) = (center, size));
        return box;
    }

    /// <summary>A person without a will, standing 6 m before the eye.</summary>
    public T Stand<T>(T template, TargetInfo? info = null) where T : TrackingHumanoid
    {
        var person = template.Copy(new(0, PersonTemplates.Height + 0.01f, 6), Quaternion.Identity);
        person.BehaviourTreeOwner.Enabled = false;
        person.Init(info ?? new());
        person.Reset();
        Frames(3);
        return person;
    }

    /// <summary>Whatever a shot from the eye at a point meets takes damage, as from a weapon.</summary>
    public DamageInfo? Shoot(Vector3 point, float amount)
    {
        if (!Physics.Raycast(Eye.Position, point - Eye.Position, out var hit, mask: Layers.Mask(GameLayers.Target))) return null;
        var damage = new DamageInfo(amount, hit.Collider.Transform, Eye, hit.Point, hit.Normal, null, DamageInfo.DamageEffectType.PIERCING);
        hit.Collider.Get<IDamageable>()!.Damage(damage);
        return damage;
    }

    public static Vector3 HeadOf(Component person) =>
        person.GetAllInChildren<SphereCollider>().Single(static ball => ball.Object.Tag == Tags.EnemyHead).Bounds.Center;

    public static Vector3 ChestOf(Component person) => HeadOf(person) - new Vector3(0, 0.45f, 0);

    private sealed class TenSeconds : Component, IScoreBaseTime
    {
        public float ScoreBaseTime => 10;
    }
}
