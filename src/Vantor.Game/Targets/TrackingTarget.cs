/*
 * Turns the monitor's signals into the _invincible flag, which makes Target.Damage deflect a hit
 * before any health is lost. Both handlers go through SetActive, which keeps flag, material and
 * colour in step. The property setters only store their value, so a changed rule shows after
 * SetShieldingLogic has run.
 */
namespace Vantor.Targets;

/// <summary>Open to hits only while the player tracks it, or only while not.</summary>
public sealed class TrackingTarget : Target
{
    [Authored] internal Material _activeMaterial = null!;
    [Authored] internal Material _inactiveMaterial = null!; // while shielded
    [Authored] internal bool _invertTrackingLogic;
    [Authored] internal TargetTrackingMonitor _trackingMonitor = null!;

    public Material ActiveMaterial { get => _activeMaterial; set => _activeMaterial = value; }
    public Material InactiveMaterial { get => _inactiveMaterial; set => _inactiveMaterial = value; }
    public bool InvertTrackingLogic { get => _invertTrackingLogic; set => _invertTrackingLogic = value; }
    public TargetTrackingMonitor TrackingMonitor { get => _trackingMonitor; set => _trackingMonitor = value; }

    protected override void OnCreated()
    {
        // Goes first because it finds the renderer whose material SetActive swaps.
        base.OnCreated();
        SetShieldingLogic();
    }

    /// <summary>Ties the shield to the monitor; to be called again when its rules changed.</summary>
    public void SetShieldingLogic()
    {
        if (_trackingMonitor.IsAlive())
        {
            // Taken off first, so that a repeated call does not add them on top of themselves.
            _trackingMonitor.OnTrackingEnter.Remove(OnTracked);
            _trackingMonitor.OnTrackingLost.Remove(OnLost);
        }
        if (!CanBeInvincible)
        {
            if (IsInvincible) SetActive(true);
            return;
        }
        _trackingMonitor.OnTrackingEnter.Add(OnTracked);
        _trackingMonitor.OnTrackingLost.Add(OnLost);
        // Starts as untracked: without inversion this passes false, so the target begins shielded.
        SetActive(_invertTrackingLogic);
    }

    public void Enable() => SetActive(true);

    public void Disable() => SetActive(false);

    public void SetActive(bool active)
    {
        _invincible = _canBeInvincible && !active;
        if (_renderer.IsAlive()) _renderer.Material = _invincible ? _inactiveMaterial : _activeMaterial;
        // The swapped-in material does not carry the target's _color yet.
        UpdateColor();
    }

    private void OnTracked() => SetActive(!_invertTrackingLogic);

    private void OnLost() => SetActive(_invertTrackingLogic);
}
