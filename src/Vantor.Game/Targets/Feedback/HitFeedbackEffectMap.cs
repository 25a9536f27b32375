using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>What is seen and heard when a shot lands, by the way of dealing damage and by what was struck.</summary>
public sealed class HitFeedbackEffectMap : IAsset
{
    private static readonly EffectObject _nothing = new();

    public EffectAudio? RegenBurstEffectAudio { get; init; }

    /// <summary>Impacts by effect type and by the material of the surface.</summary>
    public Dictionary<DamageInfo.DamageEffectType, Dictionary<SurfaceMaterial, EffectObject>> DecalMap { get; init; } = [];

    /// <summary>What a receiver sounds like when it is hurt, killed, or ignores a hit.</summary>
    public Dictionary<DamageInfo.DamageEffectType, EffectAudio> HitSoundsMap { get; init; } = [];
    public Dictionary<DamageInfo.DamageEffectType, EffectAudio> DeathSoundsMap { get; init; } = [];
    public Dictionary<DamageInfo.DamageEffectType, EffectAudio> IgnoredSoundsMap { get; init; } = [];

    /// <summary>The impact on a surface; an empty one when none was made for it.</summary>
    public EffectObject GetEffectObject(DamageInfo.DamageEffectType type, SurfaceMaterial? surface) =>
        surface is not null && DecalMap.TryGetValue(type, out var effects) && effects.TryGetValue(surface, out var effect) ? effect : _nothing;

    /// <summary>A sound with its place in the mixer.</summary>
    public sealed class EffectAudio
    {
        public AudioClip? HitClip { get; init; }

        /// <summary>For headshots; none means the same as for other hits.</summary>
        public AudioClip? CritClip { get; init; }

        /// <summary>Goes on while triggers keep coming.</summary>
        public bool IsLooping { get; init; }

        /// <summary>Seconds in which a loop fades out.</summary>
        public float AudioClipOutroTime { get; init; }

        /// <summary>Heard flat, as if at the player's ear.</summary>
        public bool PlayAtPlayer { get; set; }
        public float Volume { get; set; } = 1;

        /// <summary>Name of a channel of the mixer.</summary>
        public string? Channel { get; init; }

        public float AudioClipOutroSpeed => Volume / AudioClipOutroTime;
        public AudioGroup? MixerGroup => Channel is null ? null : AudioMixerManager.Instance.OrNone()?.GetAudioMixerGroup(Channel);
        public float SpatialBlend => PlayAtPlayer ? 0 : 1;

        public AudioClip? GetClip(bool isHeadshot) => isHeadshot && CritClip is not null ? CritClip : HitClip;
    }

    /// <summary>An impact: a pooled effect, whether it sticks to what it hit, and a sound.</summary>
    public sealed class EffectObject
    {
        public bool AttachToParent { get; init; }
        public WaitAndDisable? Effect { get; init; }
        public EffectAudio? AudioEffect { get; init; }
    }
}

/// <summary>A part of an impact that wants to know what was hit.</summary>
public abstract class HitImpact : Component
{
    /// <summary>Set before the impact wakes.</summary>
    public SceneObject? HitObject { get; set; }
}
