using Vantor.Targets;

namespace Vantor.Player;

/// <summary>Everything that the player sees and hears of their own character.</summary>
public class PlayerView : Component
{
    [Authored] internal CameraController _cameraController = null!;
    [Authored] internal Transform? aimOrigin;
    [Authored] internal TargetIndicator? _targetIndicator;
    [Authored] internal Collider? _targetBlocker; // keeps targets off the player
    [Authored] internal float _adsSpeed = 5;
    private protected PlayerController _owner = null!;

    public CameraController CameraController => _cameraController;
    public Transform? AimOrigin => aimOrigin;
    public TargetIndicator? TargetIndicator => _targetIndicator;

    /// <summary>Share of the way to full aim in a second.</summary>
    public float AdsSpeed => _adsSpeed;

    /// <summary>The player looks through the sight.</summary>
    public virtual bool Scoping { get; set; }

    public bool TargetBlockerEnabled
    {
        get => _targetBlocker.IsAlive() && _targetBlocker.Enabled;
        set
        {
            if (_targetBlocker.IsAlive()) _targetBlocker.Enabled = value;
        }
    }

    public virtual void SetOwner(PlayerController owner) => _owner = owner;

    /// <summary>Shows the sight's own crosshair or hides it.</summary>
    public virtual void ToggleScopeMaterial(bool enable)
    {
    }
}
