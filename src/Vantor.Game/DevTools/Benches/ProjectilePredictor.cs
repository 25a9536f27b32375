using Vantor.Player;

namespace Vantor.DevTools;

/// <summary>Holds the target whose movement an aiming aid would foresee, and what that aid remembers of it.</summary>
public sealed class ProjectilePredictor : Component
{
    [Authored] internal Transform? _target;
    [Authored] internal Image? _indicator;
    [Authored] internal PlayerController? _player;
    [Authored] internal Vector3? _previousTargetPos;
    [Authored] internal Vector3 _lastPredictedOffset;
    [Authored] internal float _lastSolutionTime;

    /// <summary>With another one, the place of the former is forgotten.</summary>
    public Transform? Target
    {
        get => _target;
        set
        {
            if (value != _target) _previousTargetPos = null;
            _target = value;
        }
    }
}
