/*
 * Drives one emission value on a set of renderers through a small state machine. A hit on the
 * Damageable found in the parents, or a direct call of OnTriggerPulse, only sets the state to Up;
 * OnUpdate then raises the value to ActiveModifier, holds it and lowers it to 0. SetEmission is
 * the one place that changes the value and passes it to the renderers, and enabling or disabling
 * resets both state and value.
 */
using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Lets a target light up for a moment when it is hit: up, hold, down.</summary>
public sealed class EmissivePulse : Component
{
    public enum PulseState { Off, Up, Holding, Down }

    private const string EmissionMaterialProperty = "_EmissionPulse";

    [Authored] internal BoolGameSetting? _toggleBoolGameSetting; // none: on
    [Authored] internal FloatGameSetting? _intensityModifierFloatGameSetting;
    [Authored] internal float _intensityModifierConversion = 1;
    [Authored] internal Renderer[] _renderers = []; // none: all below it that can glow
    [Authored] internal float _inTime = 0.1f, _holdTime = 0.1f, _outTime = 0.1f;
    [Authored] internal float _modifierMaximum = 3;
    private PulseState _pulseState;
    private float _emissionModifier;
    private float _holdLeft;
    private Damageable? _damageable;

    /// <summary>The peak.</summary>
    public float ActiveModifier => _intensityModifierFloatGameSetting is { } setting
        ? setting.GetValue() * _intensityModifierConversion * _modifierMaximum
        : _modifierMaximum;

    protected override void Validate() => _renderers = _renderers.OrAllWith(EmissionMaterialProperty, this);

    protected override void OnCreated() => _damageable = GetInParents<Damageable>();

    protected override void OnEnabled()
    {
        Reset();
        if (_damageable.IsAlive()) _damageable.OnDamageReceived.Add(OnDamageReceived);
    }

    protected override void OnDisabled()
    {
        // A pulse cut short here would otherwise leave the surface glowing, as no update follows
        // to lower it.
        Reset();
        if (_damageable.IsAlive()) _damageable.OnDamageReceived.Remove(OnDamageReceived);
    }

    /// <summary>Starts a pulse, or starts it again from the brightness it has now.</summary>
    public void OnTriggerPulse()
    {
        // With the setting off no new pulse starts, but one already running still finishes.
        if (_toggleBoolGameSetting?.GetValue() ?? true) _pulseState = PulseState.Up;
    }

    /// <summary>Switches the object on or off, letting a pulse end first.</summary>
    public void ToggleSceneObject(bool active)
    {
        // The wait needs an active object whose updates bring the pulse to its end; in all other
        // cases the switch happens at once. A new hit while waiting puts the switch off further.
        if (_pulseState != PulseState.Off && Object.ActiveInHierarchy) StartStep(ToggleAfterPulse(active));
        else Object.SetActive(active);
    }

    protected override void OnUpdate()
    {
        switch (_pulseState)
        {
            case PulseState.Up:
                // The step is the peak divided by the rise time: a setting of 0.5 with conversion
                // 1 and maximum 3 peaks at 1.5, so 0.1 seconds of rise means 15 per second, or 0.3
                // in a frame of 0.02. A time of 0 or less jumps to the peak.
                SetEmission(_inTime > 0 ? _emissionModifier + ActiveModifier / _inTime * Time.Delta : ActiveModifier);
                // SetEmission cuts the value off at the peak, so an overshooting step still ends
                // the rise exactly there.
                if (_emissionModifier < ActiveModifier) break;
                _holdLeft = _holdTime;
                _pulseState = PulseState.Holding;
                break;
            case PulseState.Holding:
                _holdLeft -= Time.Delta;
                if (_holdLeft <= 0) _pulseState = PulseState.Down;
                break;
            case PulseState.Down:
                SetEmission(_outTime > 0 ? _emissionModifier - ActiveModifier / _outTime * Time.Delta : 0);
                if (_emissionModifier <= 0) _pulseState = PulseState.Off;
                break;
        }
    }

    private void OnDamageReceived(DamageInfo damage) => OnTriggerPulse();

    private IEnumerator<Wait> ToggleAfterPulse(bool active)
    {
        while (_pulseState != PulseState.Off) yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        Object.SetActive(active);
    }

    private void Reset()
    {
        _pulseState = PulseState.Off;
        SetEmission(0);
    }

    private void SetEmission(float value)
    {
        // The upper bound is kept at 0 or more because Math.Clamp throws when the maximum lies
        // below the minimum; a negative setting thus gives no glow.
        _emissionModifier = Math.Clamp(value, 0, Math.Max(ActiveModifier, 0));
        foreach (var renderer in _renderers)
            if (renderer.IsAlive()) renderer.SetFloat(EmissionMaterialProperty, _emissionModifier);
    }
}
