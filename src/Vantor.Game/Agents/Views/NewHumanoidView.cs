using Vantor.Damage;
using Vantor.Targets;
using Vantor.Utilities;

namespace Vantor.Agents;

/// <summary>
/// The capsule and ball of a <see cref="Humanoid"/>. It turns body, head and weapon each by itself, shows by the head's material
/// whether headshots count, and plays the effects of its death.
/// </summary>
public sealed class NewHumanoidView : PrimitiveHumanoidView
{
    private const float SightLineLength = 10;

    [Authored] internal HealthBarUI? _healthDisplay;
    [Authored] internal bool _headshotEnabled = true;
    [Authored] internal Material _headshotEnabledMaterial = null!, _headshotDisabledMaterial = null!;
    [Authored] internal Transform _gunHolder = null!;
    [Authored] internal bool _disableParticles;
    [Authored] internal ParticleEffect? _missParticles, _hitParticles;
    [Authored] internal bool _staticHitParticles; // hits, too, are shown where the effect stands
    [Authored] internal Color hitParticleColor = new(0, 1, 0, 1), missParticleColor = new(1, 0, 0, 1);
    [Authored] internal AudioClip? _missSound, _hitSound;
    private ParticlePool? _hitParticlePool, _missParticlePool;
    private AudioGroup? _audioHitMixerGroup, _audioMissMixerGroup;

    public HealthBarUI? HealthDisplay => _healthDisplay;
    public Material HeadshotEnabledMaterial { get => _headshotEnabledMaterial; set => _headshotEnabledMaterial = value; }
    public Material HeadshotDisabledMaterial { get => _headshotDisabledMaterial; set => _headshotDisabledMaterial = value; }
    public Color HitParticleColor { get => hitParticleColor; set => hitParticleColor = value; }
    public Color MissParticleColor { get => missParticleColor; set => missParticleColor = value; }

    public bool HeadshotEnabled
    {
        get => _headshotEnabled;
        set
        {
            _headshotEnabled = value;
            if (HeadTransform.Object.TryGet<Renderer>(out var head)) head.Material = value ? _headshotEnabledMaterial : _headshotDisabledMaterial;
        }
    }

    public override void Init() => throw new NotImplementedException("figure out a better way to do what this commented section is trying to do!");

    public override void SetVisibility(bool visible) => EnableRenderersAndColliders(visible);

    public override float LookAt(Vector3 position, float speed)
    {
        var agent = Owner.AgentTransform;
        var headDirection = Maths.Normalize(position - HeadTransform.Position);
        var gunDirection = Maths.ProjectOnPlane(position - _gunHolder.Position, Vector3.Cross(Vector3.UnitY, agent.Forward));
        var bodyDirection = (position - agent.Position).Flattened();

        // The holder first: it only pitches, and then turns with the body.
        TurnToward(_gunHolder, gunDirection, speed);
        var facing = TurnToward(agent, bodyDirection, speed);
        TurnToward(HeadTransform, headDirection, speed);

        ExtendedDebug.DrawArrow(HeadTransform.Position, headDirection * SightLineLength, Color.Red);
        ExtendedDebug.DrawArrow(position, Vector3.UnitY, Color.Magenta);
        return facing;
    }

    public override void OnDeath(DamageInfo damage) => PlayDeathFX(damage.HitPosition, forcedKill: damage.Damage < 0);

    public void PlayDeathFX(Vector3 position, bool forcedKill)
    {
        if (forcedKill && SettingsUtils.ShowMiss) PlayAndDetachParticleSystem(_missParticlePool?.Take(null, missParticleColor));
        if (!forcedKill && SettingsUtils.ShowHit) PlayAndDetachParticleSystem(_hitParticlePool?.Take(_staticHitParticles ? null : position, hitParticleColor));

        var (clip, group) = forcedKill ? (_missSound, _audioMissMixerGroup) : (_hitSound, _audioHitMixerGroup);
        if (clip is not null) AudioSourceExtension.PlayClipAtPoint(clip, Transform.Position, 0.5f, 0, 1, mixerGroup: group);
    }

    /// <summary>Lets the effect itself play on without its parent.</summary>
    public void PlayAndDetachParticleSystem(ParticleEffect? effect)
    {
        if (!effect.IsAlive()) return;
        effect.Transform.SetParent((Transform?)null);
        effect.Object.SetActive(true);
        if (!effect.PlaysOnStart) effect.Play();
    }

    protected override void OnCreated()
    {
        if (!_disableParticles) (_hitParticlePool, _missParticlePool) = (new ParticlePool(_hitParticles), new ParticlePool(_missParticles));
        _audioHitMixerGroup = AudioMixerManager.Instance.OrNone()?.HitsAudioMixer;
        _audioMissMixerGroup = AudioMixerManager.Instance.OrNone()?.AnimationAudioMixer;
        HeadshotEnabled = _headshotEnabled;
    }

    // Also in each later life, which must not begin in the crouch of the last.
    protected override void OnEnabled()
    {
        TakeSize();
        LayOut(Vector3.Zero, Vector3.Zero);
    }

    protected override void OnStarted() => TakeSize();

    protected override void OnUpdate()
    {
        FollowController(_crouchLerpSpeed * Time.Delta);
        LayOut(Vector3.Zero, Vector3.Zero);
    }

    protected override void OnDestroyed()
    {
        _hitParticlePool?.Release();
        _missParticlePool?.Release();
    }
}
