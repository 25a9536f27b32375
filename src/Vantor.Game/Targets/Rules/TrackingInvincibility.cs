/*
 * Flips Active on the monitor's signals: OnTrackingEnter sets it to the opposite of
 * _invertCondition, OnTrackingLost sets it back. In DirectionChangeOnly mode, a crosshair that
 * merely slips off raises no OnTrackingLost, so Active keeps its value until tracking breaks soon
 * after a turn of the target.
 */
using Vantor.Targets;

namespace Vantor.Game.Runtime.Components;

/// <summary>The target is immune once the player tracks it; inverted, until the player does.</summary>
public sealed class TrackingInvincibility : InvincibilityCondition
{
    [Authored] internal bool _invertCondition;
    [Authored] internal TargetTrackingMonitor? _trackingMonitor;

    protected override void Initialize() => View<TrackingInvincibility>.TryInitializeChild(this);

    protected override void OnStarted()
    {
        if (!Enabled)
        {
            // Whatever _invertCondition says; no handler is added on this path.
            Active = false;
            return;
        }
        if (!_trackingMonitor.IsAlive()) _trackingMonitor = Get<TargetTrackingMonitor>();
        if (!_trackingMonitor.IsAlive()) throw new InvalidOperationException("TargetTrackingMonitor is null!");
        _trackingMonitor.OnTrackingEnter.Add(() => Active = !_invertCondition);
        _trackingMonitor.OnTrackingLost.Add(() => Active = _invertCondition);
        Active = _invertCondition;
    }

    protected override void OnDisabled() => Active = _invertCondition;
}

public sealed class TrackingInvincibilityView : InvincibilityView<TrackingInvincibility>;
