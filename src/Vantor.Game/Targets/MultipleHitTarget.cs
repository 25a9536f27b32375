using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>One point of a shape to be traced: it counts hits and misses and shows in the end how well it went.</summary>
public sealed class MultipleHitTarget : Target
{
    [Authored] internal Color _hitColor = new(0, 1, 0, 1);
    [Authored] internal Color _missColor = new(1, 0, 0, 1);
    [Authored] internal bool _showHitAnimationOnHit;
    [Authored] internal bool _showMissAnimationOnMiss;
    private readonly List<Collider> _colliders = [];
    private bool _active;
    private int _numberOfHits, _numberOfMisses;

    public Color HitColor { get => _hitColor; set => _hitColor = value; }
    public Color MissColor { get => _missColor; set => _missColor = value; }
    public bool ShowHitAnimationOnHit { get => _showHitAnimationOnHit; set => _showHitAnimationOnHit = value; }
    public bool ShowMissAnimationOnMiss { get => _showMissAnimationOnMiss; set => _showMissAnimationOnMiss = value; }
    [field: Authored] public bool ShowAnimationsOnFinish { get; set; }
    public bool Active { get => _active; set => Toggle(value); }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.GetAll(_colliders);
    }

    /// <summary>Only an active point can be hit.</summary>
    public void Toggle(bool active)
    {
        _active = active;
        foreach (var collider in _colliders) collider.Enabled = active;
    }

    public override void Damage(DamageInfo damage)
    {
        PlaySound(_hitSound, volume: 1, spatialBlend: 0, HitsGroup);
        Color = _hitColor;
        if (SettingsUtils.ShowHit && _showHitAnimationOnHit) PlayCopy(_hitParticle, _hitColor);
        _numberOfHits++;
        Toggle(false);
        OnHit.Raise();
    }

    public void RegisterMiss()
    {
        PlaySound(_missSound, volume: 1, spatialBlend: 0, AnimationsGroup);
        Color = _missColor;
        _numberOfMisses++;
        Toggle(false);
        if (SettingsUtils.ShowMiss && _showMissAnimationOnMiss) PlayCopy(_missParticle, _missColor);
    }

    /// <summary>Ends the point with an effect whose colour tells the share of hits.</summary>
    public void Finish()
    {
        var shots = _numberOfHits + _numberOfMisses;
        var ratio = shots < 1 ? 0 : (float)_numberOfHits / shots;
        PlayCopy(ratio >= 1 ? _hitParticle : _missParticle, Color.Lerp(_missColor, _hitColor, ratio));
        Object.Destroy();
    }

    /// <summary>Plays an effect in a colour, either in its place or leaving it to go by itself.</summary>
    public void PlayParticleSystem(ParticleEffect effect, Color color, bool detachAndDestroy) =>
        PlayParticles(effect, color, detachAndDestroy);

    private void PlayCopy(ParticleEffect? effect, Color color)
    {
        if (effect.IsAlive()) PlayParticleSystem(effect.Copy(Transform.Position, System.Numerics.Quaternion.Identity), color, detachAndDestroy: true);
    }
}
