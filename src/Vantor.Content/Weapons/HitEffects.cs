using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;
using Vantor.Weapons;
using static Vantor.Damage.DamageInfo;
using static Vantor.Targets.HitFeedbackEffectMap;

namespace Vantor.Content.Weapons;

/// <summary>What is seen and heard where shots land. Marks on scenery stay for a while, so that a miss can be read.</summary>
internal static class HitEffects
{
    private static readonly Asset<Material> _hole = new(() => new Material(ShadingModel.Flat, new Color(0.02f, 0.02f, 0.04f, 0.85f)) { Name = "Bullet hole" });
    private static readonly Asset<Material> _rim = new(() => new Material(ShadingModel.Flat, new Color(0.62f, 0.67f, 0.85f, 0.30f)) { Name = "Chipped rim" });

    private static readonly ParticleStyle _chips = new()
    {
        Burst = 10, Lifetime = (0.10f, 0.28f), Speed = (2, 6), Size = (0.022f, 0.050f), Spread = 65, Gravity = 6, Drag = 5, Stretch = 0.030f,
    };

    private static readonly ParticleStyle _puff = new()
    {
        Burst = 4, Lifetime = (0.25f, 0.45f), Speed = (0.3f, 0.9f), Size = (0.10f, 0.20f), EndSize = 2.4f, Spread = 50, Drag = 3, IsAdditive = false, Core = 0,
    };

    private static readonly ParticleStyle _splinters = new()
    {
        Burst = 8, Lifetime = (0.10f, 0.22f), Speed = (2, 5), Size = (0.020f, 0.040f), Spread = 75, Drag = 6, Stretch = 0.025f,
    };

    private static readonly ParticleStyle _ripple = new()
    {
        Burst = 1, Lifetime = (0.16f, 0.16f), Speed = (0, 0), Size = (0.20f, 0.20f), EndSize = 3, Drag = 0, Core = 0.55f,
    };

    /// <summary>Still glowing when the eye gets there.</summary>
    private static readonly ParticleStyle _ember = new()
    {
        Burst = 1, Lifetime = (0.45f, 0.45f), Speed = (0, 0), Size = (0.20f, 0.20f), EndSize = 0.5f, Drag = 0, Core = 0.25f,
    };

    /// <summary>A hole with a chipped rim, chips that fly off and a breath of dust.</summary>
    private static readonly Asset<WaitAndDisable> _mark = new(() => Template.Make<WaitAndDisable>("Bullet mark", static (mark, timer) =>
    {
        timer.WaitTime = 3;
        mark.Tag = Tags.MissDecal;
        mark.Add<FarMark>(); // before the particles: they fly as large as the mark is
        mark.Add<ParticleEffect>(chips => (chips.Style, chips.StartColor) = (_chips, Color.Parse("#C9D2F2")));
        mark.Child("Dust").Add<ParticleEffect>(dust => (dust.Style, dust.StartColor) = (_puff, Color.Parse("#8A93B8").WithAlpha(0.22f)));
        mark.Child("Ember").Add<ParticleEffect>(ember => (ember.Style, ember.StartColor) = (_ember, Color.Parse("#FFE2B8").WithAlpha(0.8f)));
        mark.Child("Rim", rim => AddSpot(rim, _rim, 0.17f));
        mark.Child("Hole", hole => AddSpot(hole, _hole, 0.09f));
    }));

    private static readonly Asset<WaitAndDisable> _targetHit = new(() => Template.Make<WaitAndDisable>("Target hit", static (hit, timer) =>
    {
        timer.WaitTime = 0.4f;
        hit.Tag = Tags.HitDecal;
        hit.Add<ParticleEffect>(splinters => (splinters.Style, splinters.StartColor) = (_splinters, Color.Parse("#FFC2A8")));
    }));

    /// <summary>Hangs in the air where a shot went past a target.</summary>
    public static readonly Asset<WaitAndDisable> NearMiss = new(() => Template.Make<WaitAndDisable>("Near miss", static (miss, timer) =>
    {
        timer.WaitTime = 0.8f;
        miss.Tag = Tags.MissDecal;
        miss.Add<ParticleEffect>(spot => (spot.Style, spot.StartColor) = (_ember with { Lifetime = (0.8f, 0.8f), Size = (0.09f, 0.09f) }, Color.White.WithAlpha(0.8f)));
    }));

    /// <summary>A shield answers with a ring of its own pale colour: seen from a corner of the eye it says "not now".</summary>
    private static readonly Asset<WaitAndDisable> _shieldHit = new(() => Template.Make<WaitAndDisable>("Shield hit", static (hit, timer) =>
    {
        timer.WaitTime = 0.4f;
        hit.Tag = Tags.HitDecal;
        hit.Add<ParticleEffect>(ring => (ring.Style, ring.StartColor) = (_ripple, Color.Parse("#8FB4FF").WithAlpha(0.7f)));
        hit.Child("Sparks").Add<ParticleEffect>(sparks => (sparks.Style, sparks.StartColor) = (_splinters with { Burst = 5 }, Color.Parse("#CFE0FF")));
    }));

    /// <summary>A beam leaves one with every frame: together they make a glowing spot that trails behind a moving aim.</summary>
    private static readonly Asset<WaitAndDisable> _burn = new(() => Template.Make<WaitAndDisable>("Burn", static (burn, timer) =>
    {
        timer.WaitTime = 0.15f;
        burn.Add<FarMark>();
        burn.Add<ParticleEffect>(spot => (spot.Style, spot.StartColor) = (_ember with { Lifetime = (0.15f, 0.15f), Size = (0.20f, 0.30f) }, Color.Parse("#BFD4FF").WithAlpha(0.45f)));
        burn.Child("Sparks").Add<ParticleEffect>(sparks => (sparks.Style, sparks.StartColor) = (_splinters with { Burst = 1 }, Color.Parse("#E6EEFF")));
    }));

    private static readonly Asset<HitFeedbackEffectMap> _map = new(() => new HitFeedbackEffectMap
    {
        DecalMap = new()
        {
            [DamageEffectType.PIERCING] = new()
            {
                [SurfaceMaterials.Wall] = Impact(_mark, Sounds.Miss, 0.8f),
                [SurfaceMaterials.Floor] = Impact(_mark, Sounds.Miss, 0.8f),
                [SurfaceMaterials.Target] = new EffectObject { Effect = _targetHit },
                [SurfaceMaterials.Rubber] = new EffectObject { Effect = _targetHit },
                [SurfaceMaterials.Shield] = Impact(_shieldHit, Sounds.Shield, 1),
            },
            [DamageEffectType.LASER] = new()
            {
                [SurfaceMaterials.Wall] = Burning(_burn),
                [SurfaceMaterials.Floor] = Burning(_burn),
                [SurfaceMaterials.Target] = new EffectObject { Effect = _burn },
                [SurfaceMaterials.Rubber] = new EffectObject { Effect = _burn },
                [SurfaceMaterials.Shield] = Burning(_burn),
            },
        },
    });

    /// <summary>Lets every shot in the level show and sound where it lands, and tells the player of the own hits.</summary>
    public static void AddHitEffects(this SceneBuilder scene)
    {
        scene.Add("Hit effects", effects =>
        {
            var voice = effects.Child("Voice").Add<AudioSource>(s => (s.SpatialBlend, s.MinDistance) = (1, 4));
            var loop = effects.Child("Loop").Add<AudioSource>(s => s.Loop = true);
            var player = effects.Add<AudioClipPlayer>(p => p._audioSourceTemplate = voice);
            effects.Add<HitFeedbackDecalManager>(m =>
            {
                (m._hitFeedbackEffectMap, m._audioClipPlayer, m._audioLoopSource) = (_map, player, loop);
                (m._environmentImpactSetting, m._targetImpactSetting) = (EffectSettings.WallMarks, EffectSettings.TargetMarks);
            });
        });
        scene.Add("Hit answer", answer =>
        {
            var ear = answer.Add<AudioSource>();
            answer.Add<HitFeedbackUI>(ui =>
            {
                ui._source = ear;
                (ui._normalHitSound, ui._headshotSound) = (Sounds.HitTarget, Sounds.CriticalHit);
                (ui._normalLaserSound, ui._headLaserSound) = (Sounds.HitTarget, Sounds.CriticalHit);
                ui._ignoreAudioOnDeath = true; // the target's own last sound says it
            });
        });
    }

    private static EffectObject Impact(WaitAndDisable effect, AudioClip sound, float volume) => new()
    {
        Effect = effect,
        AudioEffect = new EffectAudio { HitClip = sound, Volume = volume, Channel = nameof(AudioMixerType.Hits) },
    };

    private static EffectObject Burning(WaitAndDisable effect) => new()
    {
        Effect = effect,
        AudioEffect = new EffectAudio { HitClip = Sounds.Burn, IsLooping = true, Volume = 0.7f, Channel = nameof(AudioMixerType.Hits) },
    };

    private static void AddSpot(SceneObject item, Material material, float size)
    {
        item.Transform.LocalScale = new Vector3(size, 1, size);
        item.Add<Decal>(spot => (spot.Material, spot.Core, spot.IsRound) = (material, new Vector2(0.6f), true));
    }
}
