using Vantor.Damage;
using Vantor.Parameters;

namespace Vantor.Targets;

/// <summary>
/// What the player shoots at. It answers each hit in its own way, dies when its health is gone (on the first hit
/// when it has none), tells everyone, and removes itself.
/// </summary>
public class Target : Component, IDamageable
{
    [field: Authored] public Signal OnHit { get; } = new();
    [field: Authored] public Signal OnKill { get; } = new();

    /// <summary>A shot passed close by.</summary>
    public Signal OnMiss { get; } = new();

    /// <summary>Raised once, before <see cref="OnKill"/> and before the object goes.</summary>
    public Signal OnDeath { get; } = new();

    [Authored] internal bool _canBeInvincible;
    [Authored] internal bool _invincible;
    [Authored] internal Renderer? _renderer;
    [Authored] internal TargetMissCollider? _missCollider;
    [Authored] internal bool _playHitFXOnHit;
    [Authored] internal bool _playHitFXOnDeflect;
    [Authored] internal bool _playHitFXOnDeath = true;
    [Authored] internal bool _disableMissParticles;
    [Authored] internal bool _disableHitParticles;
    [Authored] internal AudioClip? _hitSound;
    [Authored] internal AudioClip? _deflectSound;
    [Authored] internal AudioClip? _missSound;
    [Authored] internal ParticleEffect? _hitParticle;
    [Authored] internal ParticleEffect? _missParticle;
    [Authored] internal Health? _health;
    [Authored] internal bool _getHealthFromDatabase = true;
    [Authored] internal bool _doNotUpdateColor;
    [Authored] internal Color _color = new(0.25f, 1, 0.25f, 1);
    [Authored] internal ScoreDisplay? _scoreDisplay;
    [Authored] internal float _scoreHeightOffset = 0.5f; // in sizes of the target
    [Authored] protected internal int _score;
    private bool _needUpdate;
    private bool _isDead;

    public virtual bool IsInvincible { get => _invincible; set => _invincible = value; }

    /// <summary>Always false: a plain target has no weak spot.</summary>
    public virtual bool IsWeak { get => false; set { } }

    public bool CanBeInvincible { get => _canBeInvincible; set => _canBeInvincible = value; }
    public Health? Health { get => _health; set => _health = value; }
    public bool GetHealthFromDataBase { get => _getHealthFromDatabase; set => _getHealthFromDatabase = value; }

    /// <summary>The points it is worth.</summary>
    public int Score => _score;

    /// <summary>The popup shows also for a target that was worth nothing.</summary>
    [field: Authored] public bool ShowScoreOnMiss { get; set; }

    /// <summary>The colour given to it; <see cref="Color"/> reads the one it shows.</summary>
    public Color EditorColor => _color;

    public Color Color
    {
        get => _renderer.IsAlive() ? _renderer.Material.Color : _color;
        set
        {
            _color = value;
            if (_renderer.IsAlive()) UpdateColor();
            else _needUpdate = true;
        }
    }

    /// <summary>How much its last sound comes from where it stood.</summary>
    protected virtual float DeathSpatialBlend => 0;

    protected AudioGroup? HitsGroup { get; private set; }
    protected AudioGroup? AnimationsGroup { get; private set; }

    protected override void OnCreated()
    {
        if (!_renderer.IsAlive()) _renderer = Get<Renderer>();
        if (_missCollider.IsAlive()) _missCollider.OnHit.Add(OnTargetMiss);
        HitsGroup = AudioMixerManager.Instance.OrNone()?.HitsAudioMixer;
        AnimationsGroup = AudioMixerManager.Instance.OrNone()?.AnimationAudioMixer;
    }

    protected override void OnStarted()
    {
        if (!_doNotUpdateColor) Color = _color;
        if (!_health.IsAlive() || !_getHealthFromDatabase) return;
        _health.MaxHealth = SingletonParameters.Level.targets[0].targetHP;
        _health.CurrentHealth = _health.MaxHealth;
    }

    protected override void OnUpdate()
    {
        if (_needUpdate) UpdateColor();
    }

    /// <summary>Makes it ready for a new life at the given size.</summary>
    public virtual void Init(float size)
    {
        Resize(size);
        _isDead = false;
    }

    /// <summary>The score popup keeps its own size, so that it can be read above the smallest target.</summary>
    protected void Resize(float size)
    {
        var popupScale = _scoreDisplay.OrNone()?.Transform.Scale;
        Transform.LocalScale = new(size);
        if (popupScale is { } scale && size > 0) _scoreDisplay!.Transform.Scale = scale;
    }

    public virtual void Damage(DamageInfo damage)
    {
        // A beam hits every frame; an effect for each would bury the target.
        var isBeam = damage.EffectType == DamageInfo.DamageEffectType.LASER;
        if (_invincible || _isDead)
        {
            OnHitDeflect(_playHitFXOnDeflect && !isBeam);
            return;
        }
        if (_health.IsAlive())
        {
            damage.EffectiveDamage = _health.ModifyHealth(-damage.Damage);
            damage.IsLethal = damage.EffectiveDamage > 0 && _health.CurrentHealth <= 0;
        }
        else
        {
            damage.IsLethal = true;
        }
        OnTargetHit(_playHitFXOnHit && !isBeam);
        if (!_health.IsAlive() || _health.CurrentHealth <= 0) OnTargetDeath(_playHitFXOnDeath);
    }

    public void OnTargetMiss() => OnMiss.Raise();

    public virtual void OnTargetHit(bool playFX)
    {
        if (playFX)
        {
            if (SettingsUtils.ShowHit && !_disableHitParticles) PlayParticles(_hitParticle, _color, outlivesTarget: false);
            PlaySound(_hitSound, volume: 1, spatialBlend: 1, HitsGroup);
        }
        OnHit.Raise();
    }

    public virtual void OnHitDeflect(bool playFX)
    {
        if (!playFX) return;
        if (SettingsUtils.ShowMiss && !_disableMissParticles) PlayParticles(_missParticle, _color, outlivesTarget: false);
        PlaySound(_deflectSound, volume: 0.5f, spatialBlend: 0, HitsGroup);
    }

    public virtual void OnTargetDeath(bool playFX)
    {
        if (_isDead) return;
        _isDead = true;
        if (playFX)
        {
            if (SettingsUtils.ShowHit && !_disableHitParticles) PlayDeathEffect();
            PlaySound(_hitSound, volume: 1, DeathSpatialBlend, HitsGroup);
        }
        if (_scoreDisplay.IsAlive() && (_score > 0 || ShowScoreOnMiss))
            _scoreDisplay.SpawnScore(_score, DamageInfo.DamageHitType.NORMAL, HeightOffset: _scoreHeightOffset * Transform.Scale.Y);
        OnDeath.Raise();
        OnKill.Raise();
        Vanish();
        Object.Destroy();
    }

    protected virtual void PlayDeathEffect() => PlayParticles(_hitParticle, _color, outlivesTarget: true);

    /// <summary>The object stays until the frame has been drawn, but the player must see at once that the target is gone.</summary>
    private void Vanish()
    {
        foreach (var renderer in GetAllInChildren<Renderer>()) renderer.Enabled = false;
        if (GetInChildren<Canvas>() is { } label) label.Enabled = false;
    }

    public virtual void UpdateColor()
    {
        if (_doNotUpdateColor) return;
        if (_renderer.IsAlive()) _renderer.OwnMaterial().Color = _color;
        _needUpdate = false;
    }

    protected void PlaySound(AudioClip? clip, float volume, float spatialBlend, AudioGroup? group)
    {
        if (clip is not null) AudioSourceExtension.PlayClipAtPoint(clip, Transform.Position, volume, spatialBlend, 1, null, null, group);
    }

    /// <summary>Plays a child effect, which may leave the target and end on its own.</summary>
    protected void PlayParticles(ParticleEffect? effect, Color color, bool outlivesTarget)
    {
        if (!effect.IsAlive()) return;
        if (!_doNotUpdateColor) effect.StartColor = color;
        effect.StopAction = outlivesTarget ? ParticleStopAction.Destroy : ParticleStopAction.None;
        if (outlivesTarget) effect.Transform.SetParent((Transform?)null);
        effect.Object.SetActive(true);
        effect.Play();
    }
}
