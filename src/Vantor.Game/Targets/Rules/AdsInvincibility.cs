/*
 * Turns the player's aiming state into the Active flag of an invincibility condition. OnStarted
 * subscribes and applies the current state; after that each change arrives in OnAdsChanged, which
 * sets the flag at once or starts a delayed Switch. At most one switch is pending, held in
 * _switchRoutine.
 */
using Vantor.Game.Runtime.Data;

namespace Vantor.Game.Runtime.Components;

/// <summary>Only one way of firing hurts the target: from the hip, or aimed down sights.</summary>
public sealed class AdsInvincibility : InvincibilityCondition
{
    public enum VulnerabilityType { Hip, ADS }

    [Authored] internal VulnerabilityType _vulnerableTo;
    [Authored] internal float _inDelay; // seconds until it becomes immune
    [Authored] internal float _outDelay; // seconds until it is open again
    private Step? _switchRoutine;
    private bool _isInitialized;

    protected override void Initialize() => View<AdsInvincibility>.TryInitializeChild(this);

    protected override void OnStarted()
    {
        if (!Enabled)
        {
            Active = false;
            return;
        }
        PlayerState.ADSActiveChanged.Add(OnAdsChanged);
        OnAdsChanged(PlayerState.ADSActive);
        _isInitialized = true;
    }

    protected override void OnEnabled()
    {
        // Before OnStarted has run there is nothing to resume; later, the state is taken over
        // without delay, since aiming may have changed meanwhile.
        if (!_isInitialized) return;
        StopSwitch();
        Active = IsImmuneTo(PlayerState.ADSActive);
    }

    protected override void OnDisabled()
    {
        if (_switchRoutine is null) return;
        StopSwitch();
        Active = false;
    }

    protected override void OnDestroyed() => PlayerState.ADSActiveChanged.Remove(OnAdsChanged);

    /// <summary>
    /// With Hip, aiming gives true != false, so immune; with ADS, aiming gives true != true, so
    /// open.
    /// </summary>
    private bool IsImmuneTo(bool aimed) => aimed != (_vulnerableTo == VulnerabilityType.ADS);

    private void OnAdsChanged(bool aimed)
    {
        var wanted = IsImmuneTo(aimed);
        if (!IsActiveAndEnabled || (_inDelay <= 0 && _outDelay <= 0))
        {
            Active = wanted;
            return;
        }
        // The pending switch goes first. With an in-delay of 0.5, aiming for only 0.2 seconds
        // cancels it, and as the wanted state equals Active again, no new one starts.
        StopSwitch();
        if (wanted != Active) _switchRoutine = StartStep(Switch(wanted, wanted ? _inDelay : _outDelay));
    }

    private IEnumerator<Wait> Switch(bool active, float delay)
    {
        yield return Wait.Seconds(delay);
        // Cleared so that OnDisabled does not take a finished switch for a pending one.
        _switchRoutine = null;
        Active = active;
    }

    private void StopSwitch()
    {
        _switchRoutine?.Stop();
        _switchRoutine = null;
    }
}

public sealed class AdsInvincibilityView : InvincibilityView<AdsInvincibility>;
