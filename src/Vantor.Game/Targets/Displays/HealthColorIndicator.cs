/*
 * Turns the share of health left into a colour from a gradient and writes it to shaders.
 * HealthColorIndicator sets emission and dissolve on its renderers at creation, at the end of the
 * frame of each waking, and on changes that its Damageable lets through. TowerHealthColor sets
 * only the emission, on materials, at the start and on each change. Both draw once by themselves,
 * since the event tells them only of later changes.
 */
using Vantor.Damage;

namespace Vantor.Game.Components;

/// <summary>Tints and dissolves a target by the health it has left.</summary>
public sealed class HealthColorIndicator : Component
{
    [Authored] internal Health? _health; // none: the nearest one
    [Authored] internal Renderer[] _renderers = []; // none: all below it
    [Authored] internal bool _inverseGradient;
    [Authored] internal Gradient _healthGradient = null!;
    [Authored] internal bool _useAlphaForDissolve;
    [Authored] internal bool _hideIfOneHP;
    /// <summary>
    /// X belongs to a fully opaque gradient colour, Y to a fully clear one, where the dissolve is
    /// taken from alpha.
    /// </summary>
    [Authored] internal Vector2 _dissolveRange = new(0, 0.75f);
    private Damageable? _damageable;
    private bool _wasInvincible;

    protected override void Validate() => _renderers = FindRenderers(this, _renderers);

    protected override void OnCreated()
    {
        _health = FindHealth(this, _health);
        // Without a health nothing is subscribed, and the refresh at waking then switches the
        // renderers off.
        if (!_health.IsAlive()) return;
        _damageable = _health.Get<Damageable>();
        _health.OnHealthChanged.Add(UpdateHealth);
        Show(_health);
    }

    protected override void OnEnabled() => StartStep(RefreshAtEndOfFrame());

    public void UpdateHealth(Health health, float loss)
    {
        // A target without a Damageable is tinted only at creation and waking, not on changes.
        if (!_damageable.IsAlive()) return;
        var isInvincible = _damageable.IsInvincible;
        // Shows a change only if the target is vulnerable now and was so at the change before. The
        // first change after invincibility therefore only clears the memory, and the next one is
        // drawn.
        if (!_wasInvincible && !isInvincible) Show(health);
        _wasInvincible = isInvincible;
    }

    /// <summary>The given health, else the nearest above, else one below.</summary>
    internal static Health? FindHealth(Component display, Health? health) =>
        health.IsAlive() ? health : display.GetInParents<Health>(includeInactive: true) ?? display.GetInChildren<Health>(includeInactive: true);

    /// <summary>The given renderers, else all below the display.</summary>
    internal static Renderer[] FindRenderers(Component display, Renderer[] renderers)
    {
        if (renderers.Length == 0) renderers = [.. display.GetAllInChildren<Renderer>(includeInactive: true)];
        if (renderers.Length == 0) Log.Error("HealthPointIndicator >> Failed to find Renderer components in hierarchy");
        return renderers;
    }

    // Spawners set the health after waking the target.
    private IEnumerator<Wait> RefreshAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        // Worked out anew at each waking, as the maximum may differ by then. With the option on, a
        // maximum of 1 hides the target and a maximum of 2 shows it.
        var isShown = _health.IsAlive() && !(_hideIfOneHP && _health.MaxHealth <= 1);
        if (_health.IsAlive()) Show(_health);
        foreach (var renderer in _renderers) renderer.Enabled = isShown;
    }

    private void Show(Health health)
    {
        // With a quarter of the health left the gradient is read at 0.25, or at 0.75 when
        // inverted.
        var color = _healthGradient.Evaluate(_inverseGradient ? 1 - health.Share : health.Share);
        var dissolve = _useAlphaForDissolve
            ? 0
            : Utils.ScaleValueToRange(Maths.Clamp01(1 - color.A), 0, 1, _dissolveRange.X, _dissolveRange.Y);
        foreach (var renderer in _renderers)
        {
            renderer.SetColor("_EmissionColor", color);
            renderer.SetFloat("_Dissolve", dissolve);
        }
    }
}

/// <summary>Tints the core of a structure by the health it has left.</summary>
public sealed class TowerHealthColor : Component
{
    [Authored] internal Material[] _coreMaterials = [];
    [Authored] internal Health? _towerHealth;
    [Authored] internal bool _inverseGradient;
    [Authored] internal Gradient _healthGradient = null!;

    protected override void OnStarted()
    {
        if (!_towerHealth.IsAlive()) return;
        _towerHealth.OnHealthChanged.Add((health, _) => Show(health));
        Show(_towerHealth);
    }

    private void Show(Health health)
    {
        var color = _healthGradient.Evaluate(_inverseGradient ? 1 - health.Share : health.Share);
        // Writes to the materials themselves, so whatever else is drawn with the same ones changes
        // colour too.
        foreach (var material in _coreMaterials) material.SetColor("_EmissionColor", color);
    }
}
