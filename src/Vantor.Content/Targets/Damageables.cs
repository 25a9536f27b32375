using Vantor.Damage;
using Vantor.Engine;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>What people and other bodies need to be hurt, to be heard and to leave a trace.</summary>
internal static class Damageables
{
    private static readonly Asset<HitFeedbackEffectMap> _sounds = new(() => new HitFeedbackEffectMap
    {
        HitSoundsMap = Voices(Sounds.HitTarget, 0.6f),
        DeathSoundsMap = Voices(Sounds.KillTarget, 1),
        IgnoredSoundsMap = Voices(Sounds.Shield, 0.8f),
    });

    /// <summary>Makes the object a receiver of damage. Its health, if it is to have a certain one, has to be there before.</summary>
    public static Damageable AddDamageable(this SceneObject item)
    {
        var damageable = item.Add<Damageable>(d => d._health = item.Get<Health>());
        var source = item.Child("Voice").Add<AudioSource>();
        var loop = item.Child("Loop").Add<AudioSource>(s => s.Loop = true);
        var voice = item.Add<DamageSound>(s => (s._audioSourceTemplate, s._audioLoopSource, s._hitFeedbackEffectMap) = (source, loop, _sounds));
        damageable.DamageIgnored.Bind(voice, static (v, damage) => v.OnIgnoredTriggered(damage));
        return damageable;
    }

    private static Dictionary<DamageInfo.DamageEffectType, HitFeedbackEffectMap.EffectAudio> Voices(AudioClip clip, float volume)
    {
        var voice = new HitFeedbackEffectMap.EffectAudio { HitClip = clip, Volume = volume, PlayAtPlayer = true };
        return new() { [DamageInfo.DamageEffectType.PIERCING] = voice, [DamageInfo.DamageEffectType.LASER] = voice };
    }
}
