/*
 * Shows a health as a filled, coloured bar, and its losses as a number. HealthBarUI draws the
 * present share at each waking and each reported change; if it shows only on changes, each one
 * also restarts a countdown that fades and hides the bar. HealthToText works on its own and adds
 * up what the change event reports.
 */
using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>A bar that follows a health, always there or only for a while after each change.</summary>
public sealed class HealthBarUI : Component
{
    private const float BackgroundOpacity = 0.25f;

    [Authored] internal Image _healthBar = null!;
    [Authored] internal Image[] _backgroundImages = [];
    [Authored] internal Gradient _valueGradient = null!; // by the share of health left
    [Authored] internal bool _onlyShowWhenChanged;
    [Authored] internal float _showDuration = 2;
    [Authored] internal bool _fadeOnHide = true;
    [Authored] internal float _fadeDuration = 2;
    [Authored] internal Health? _health; // read at each waking: a pooled target is refilled while it sleeps
    private Step? _showCR;

    protected override void OnCreated()
    {
        _healthBar.Color = _valueGradient.Evaluate(1);
        _healthBar.Object.SetActive(!_onlyShowWhenChanged);
    }

    protected override void OnEnabled()
    {
        if (_health.IsAlive()) Show(_health);
    }

    protected override void OnDisabled()
    {
        // An unfinished countdown means that the bar is still up; it is hidden here so that it
        // does not greet the next waking.
        if (_showCR is { IsDone: false }) _healthBar.Object.SetActive(false);
    }

    /// <summary>Bound to the change event of a health.</summary>
    public void OnHealthChanged(Health health, float loss)
    {
        if (_healthBar.Object.Parent is { ActiveInHierarchy: false }) return;
        Show(health);
        if (!_onlyShowWhenChanged) return;
        _healthBar.Object.SetActive(true);
        // The former countdown must end first, or it would hide the bar too early for this change.
        _showCR?.Stop();
        _showCR = StartStep(HideLater());
    }

    private void Show(Health health)
    {
        _healthBar.Color = _valueGradient.Evaluate(health.Share);
        _healthBar.FillAmount = health.Share;
    }

    private IEnumerator<Wait> HideLater()
    {
        // Brings back full opacity, as the countdown just stopped may have been halfway through
        // its fade.
        SetOpacity(1);
        yield return Wait.Seconds(_showDuration);
        // With a duration of 0 the loop is never entered, so the division by it does not happen.
        if (_fadeOnHide)
            for (var left = _fadeDuration; left > 0; left -= Time.Delta)
            {
                SetOpacity(left / _fadeDuration);
                yield return Wait.Frame;
            }
        _healthBar.Object.SetActive(false);
    }

    private void SetOpacity(float opacity)
    {
        _healthBar.Color = _healthBar.Color.WithAlpha(opacity);
        // The background never exceeds its own 0.25. In a fade of 2 seconds it holds that until
        // 0.5 seconds are left, then fades along with the bar.
        foreach (var image in _backgroundImages) image.Color = image.Color.WithAlpha(Math.Min(opacity, BackgroundOpacity));
    }
}

/// <summary>Counts the damage that a health has taken.</summary>
public sealed class HealthToText : Component
{
    [Authored] internal Health? _health;
    [Authored] internal Label _text = null!;
    private float _totalDamage;

    protected override void OnStarted() => _health.OrNone()?.OnHealthChanged.Add((_, loss) =>
    {
        // The sum keeps its fractions and only the display cuts them off: three losses of 0.4 show
        // 1, not 0.
        _totalDamage += loss;
        _text.SetNumber((int)_totalDamage, "0");
    });
}
