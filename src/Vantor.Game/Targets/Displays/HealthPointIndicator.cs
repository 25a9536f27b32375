/*
 * Paints a row of renderers from a Health value. OnStarted finds the health, gives the pips their
 * default colour and subscribes UpdateHealthPoints, which does the drawing from then on. OnUpdate
 * watches for a switch of the Damageable's invincibility, which raises no health change but alters
 * the colours.
 */
using Vantor.Damage;
using Vantor.Game.Components;

namespace Vantor.Game.Runtime.Components;

/// <summary>Shows health as a row of pips that burn away from the first one on.</summary>
public sealed class HealthPointIndicator : Component
{
    [Authored] internal bool _autoFetchHealthComponent;
    [Authored] internal Health? _health;
    [Authored] internal Renderer[] _renderers = []; // one for each pip
    [Authored] internal Vector2 _dissolveRange = new(0, 0.75f);
    [Authored] internal Renderer? _parentRenderer; // whose glow intact pips share
    [Authored] internal int _materialIndex; // which of its materials
    [Authored] internal Color _defaultColor = new(0.3137255f, 0.5803922f, 3.011765f, 1);
    [Authored] internal Color _activeColor = new(2.390428f, 0, 0, 1); // a lost pip
    private Damageable? _damageable;
    private bool _wasInvincible;

    protected override void Validate() => _renderers = HealthColorIndicator.FindRenderers(this, _renderers);

    protected override void OnStarted()
    {
        if (_autoFetchHealthComponent) _health = HealthColorIndicator.FindHealth(this, _health);
        CopyDefaultColor();
        foreach (var renderer in _renderers) renderer.SetColor("_EmissionColor", _defaultColor);
        if (!_health.IsAlive()) return;
        _damageable = _health.Get<Damageable>();
        // Read before the first UpdateHealthPoints, which picks its colours by this flag.
        _wasInvincible = _damageable.IsAlive() && _damageable.IsInvincible;
        _health.OnHealthChanged.Add((_, _) => UpdateHealthPoints());
        UpdateHealthPoints();
    }

    protected override void OnUpdate()
    {
        CopyDefaultColor();
        if (!_damageable.IsAlive() || _damageable.IsInvincible == _wasInvincible) return;
        _wasInvincible = !_wasInvincible;
        UpdateHealthPoints();
    }

    /// <summary>For controls that change the health by hand.</summary>
    public void ModifyHealth(float amount)
    {
        if (_health.IsAlive()) _health.ModifyHealth(amount);
    }

    public void UpdateHealthPoints()
    {
        if (!_health.IsAlive() || _renderers.Length == 0 || _health.MaxHealth <= 0) return;
        // Health counted in pips. With 5 pips, a maximum of 100 and 50 left, points is 2.5: pips 0
        // and 1 get lost = 1, pip 2 gets 0.5, pips 3 and 4 get 0. The guard above keeps both
        // divisors from being zero.
        var points = _health.CurrentHealth / (_health.MaxHealth / _renderers.Length);
        for (var i = 0; i < _renderers.Length; i++)
        {
            // How much of this pip is gone; the last one goes last.
            var lost = Maths.Clamp01(_renderers.Length - i - points);
            // Invincibility changes the colour alone; a lost pip stays dissolved.
            var color = lost > 0 && !_wasInvincible ? _activeColor : _defaultColor;
            _renderers[i].SetColor("_EmissionColor", color);
            _renderers[i].SetFloat("_Dissolve", Utils.ScaleValueToRange(lost, 0, 1, _dissolveRange.X, _dissolveRange.Y));
        }
    }

    private void CopyDefaultColor()
    {
        // As uint a negative index becomes a huge number, so one comparison rejects both ends.
        // Without a match the last default colour stays.
        if (_parentRenderer.IsAlive() && (uint)_materialIndex < _parentRenderer.Materials.Count)
            _defaultColor = _parentRenderer.Materials[_materialIndex].GetColor("_EmissionColor");
    }
}
