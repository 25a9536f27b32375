using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>What a body leaves where it died: itself, dissolving, while the real one may already live again elsewhere.</summary>
internal static class DeathCopies
{
    private const float DissolveTime = 0.45f;

    private static readonly Asset<SceneObject> _capsule = Make<DynamicCapsuleTarget>("Dying capsule");
    private static readonly Asset<SceneObject> _bot = Make<DynamicBotTarget>("Dying bot");

    /// <summary>For an object that has a capsule for a body and can be killed.</summary>
    public static void AddDeathCopy(this SceneObject item)
    {
        var body = item.Get<DynamicCapsule>()!;
        AddEffects(item, body);
        item.Add<Dummy>(dummy => dummy._prefab = body is DynamicBotTarget ? _bot : _capsule);
        var spawner = item.Add<DummySpawner>(s => (s._killGameSetting, s._autoKillGameSetting) = (EffectSettings.DyingBodies, EffectSettings.DyingBodies));
        item.Get<Damageable>()!.Death.Bind(spawner, static (s, damage) => s.SpawnCopy(damage));
    }

    private static Asset<SceneObject> Make<T>(string name) where T : DynamicCapsule, new() => new(() => Template.Make(name, static copy =>
    {
        AddEffects(copy, copy.Add<T>());
        copy.Add<Dummy>();
    }));

    private static void AddEffects(SceneObject item, DynamicCapsule body)
    {
        item.Add<DummyEffectDynamicCapsule>(shape => shape._body = body);
        item.Add<DummyEffectDissolve>(dissolve => dissolve._dissolveTime = DissolveTime);
    }
}
