/*
 * Turns hit and miss events into marks and sounds, both of which go through Land. Land looks up
 * the effect for the damage type and surface, has Place set up a pooled mark, then has Play make
 * the sound. Each pool is keyed by its effect's template, and a mark goes back when its timer is
 * disabled. Looping sounds share one source, which the late update stops once a frame passes
 * without a hit asking for it.
 */
using Vantor.Damage;
using Vantor.Weapons;

namespace Vantor.Targets;

/// <summary>Leaves a mark and makes a sound wherever a shot of the level lands.</summary>
public sealed class HitFeedbackDecalManager : Component
{
    [Authored] internal BoolGameSetting? _environmentImpactSetting, _targetImpactSetting; // none: on
    [Authored] internal int _prefillPoolAmount = 10;
    [Authored] internal bool _resizablePool;
    [Authored] internal float _decalOffset = 0.01f;
    [Authored] internal HitFeedbackEffectMap? _hitFeedbackEffectMap;
    [Authored] internal AudioClipPlayer _audioClipPlayer = null!;
    [Authored] internal AudioSource _audioLoopSource = null!;
    /// <summary>
    /// Keyed by pooled instance and filled at its first use, so later shots skip the search for its
    /// parts.
    /// </summary>
    private readonly Dictionary<SceneObject, Impact> _impacts = [];
    private AudioGroup? _audioMixerGroup;
    private HeldSound _loop = null!;

    protected override void OnStarted()
    {
        // Kept before any loop plays, because Play overwrites the group of the source; it serves
        // sounds that name no group of their own.
        _audioMixerGroup = _audioLoopSource.Group;
        CreatePools();
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, this, OnMiss);
    }

    protected override void OnCreated() => _loop = new HeldSound(_audioLoopSource);

    protected override void OnEnabled() => _loop.Stop();

    protected override void OnDisabled() => _loop.Stop();

    protected override void OnLateUpdate()
    {
        // A beam that hits in frame 10 but not in frame 11 falls silent at the end of frame 11.
        if (_loop.IsLetGo()) _loop.Stop();
    }

    private void CreatePools()
    {
        if (_hitFeedbackEffectMap is null) return;
        foreach (var effects in _hitFeedbackEffectMap.DecalMap.Values)
            foreach (var effect in effects.Values)
            {
                // Several surfaces may share one effect, and its pool is made just once.
                if (!effect.Effect.IsAlive() || PoolingSystem.HasPool<SceneObject>(effect.Effect.Object)) continue;
                var template = effect.Effect.Object;
                PoolingSystem.CreatePool(template, template, _prefillPoolAmount, new SceneObjectProcessor(), _resizablePool);
            }
    }

    private void OnHit(DamageInfo damage)
    {
        if (!damage.TargetCollider.IsAlive()) return;
        Land(damage.EffectType, damage.TargetCollider, damage.HitPosition, damage.HitNormal, damage.HitType == DamageInfo.DamageHitType.HEADSHOT);
    }

    private void OnMiss(MissInfo miss)
    {
        if (miss.TargetCollider.IsAlive() && miss.TargetCollider.Surface is not null)
            Land(miss.EffectType, miss.TargetCollider, miss.MissPosition, miss.MissNormal, isHeadshot: false);
    }

    private void Land(DamageInfo.DamageEffectType type, Collider struck, Vector3 point, Vector3 normal, bool isHeadshot)
    {
        if (_hitFeedbackEffectMap is null) return;
        var effect = _hitFeedbackEffectMap.GetEffectObject(type, struck.Surface);
        // A mark switched off in the settings does not silence the sound; only a Place that
        // returns false does.
        if (effect.Effect.IsAlive() && IsShownOn(struck) && !Place(effect, struck, point, normal)) return;
        if (effect.AudioEffect is { } audio) Play(audio, point, isHeadshot);
    }

    private bool IsShownOn(Collider struck)
    {
        // The layer of the root decides, so a collider deep inside a target counts as target
        // whatever its own layer is.
        var isTarget = Layers.Contains(GameLayers.TargetMask, struck.Transform.Root.Object.Layer);
        return (isTarget ? _targetImpactSetting : _environmentImpactSetting)?.GetValue() ?? true;
    }

    private bool Place(HitFeedbackEffectMap.EffectObject effect, Collider struck, Vector3 point, Vector3 normal)
    {
        var template = effect.Effect!.Object;
        // With no instance to be had the shot leaves no mark, but true still lets its sound play.
        if (!PoolingSystem.TryGetInstance<SceneObject>(template, out var instance)) return true;
        if (!_impacts.TryGetValue(instance, out var impact))
        {
            if (!instance.TryGet<WaitAndDisable>(out var timer)) return false;
            impact = new Impact(instance.GetInChildren<ParticleEffect>(includeInactive: true), instance.GetAllInChildren<HitImpact>(includeInactive: true));
            // Hooked up once per instance, inside the first-use branch; doing it at every shot
            // would release the same instance several times over.
            ReleaseWhenOver(timer, template, instance);
            _impacts.Add(instance, impact);
        }
        // Parts must know what was hit before SetActive wakes them.
        foreach (var part in impact.Parts) part.HitObject = struck.Object;
        var place = instance.Transform;
        place.SetParent((Transform?)null);
        // Lifted a little along the normal, so that the mark does not flicker within the surface.
        place.Position = point + Maths.Normalize(normal) * _decalOffset;
        place.Up = normal;
        Utils.SetGlobalScale(place, template.Transform.LocalScale);
        if (effect.AttachToParent) Follow(instance, struck.Transform);
        else if (instance.TryGet<FollowTransform>(out var follow)) follow.Source = null;
        instance.SetActive(true);
        if (!impact.Particles.IsAlive()) return true;
        impact.Particles.Stop();
        impact.Particles.Play();
        return true;
    }

    // A method of its own, for in Place the lambda would make every shot allocate.
    private static void ReleaseWhenOver(WaitAndDisable timer, SceneObject template, SceneObject instance) =>
        timer.OnDisabled.Add(() => PoolingSystem.ReleaseInstance(template, instance));

    private static void Follow(SceneObject instance, Transform source)
    {
        if (!instance.TryGet<FollowTransform>(out var follow)) follow = instance.Add<FollowTransform>();
        follow.Source = source;
    }

    private void Play(HitFeedbackEffectMap.EffectAudio audio, Vector3 point, bool isHeadshot)
    {
        if (audio.GetClip(isHeadshot) is not { } clip) return;
        var group = audio.MixerGroup ?? _audioMixerGroup;
        if (!audio.IsLooping)
        {
            _audioClipPlayer.PlayClipAtPosition(clip, point, audio.Volume, group, audio.SpatialBlend);
            return;
        }
        // Must come before Hold, which starts the source; volume and group are thus set as a loop
        // begins and stay while it plays.
        if (!_audioLoopSource.IsPlaying) (_audioLoopSource.Volume, _audioLoopSource.Group) = (audio.Volume, group);
        _loop.Hold(clip);
    }

    /// <summary>The parts of a pooled impact, looked up once.</summary>
    private sealed record Impact(ParticleEffect? Particles, List<HitImpact> Parts);
}
