/*
 * Shows a billboard pointer only while a living target lies outside a cone around the camera's
 * forward direction. The target is stored on the billboard itself, and each update compares the
 * wanted visibility with the billboard's actual state.
 */
namespace Vantor.Player;

/// <summary>Points toward the current target while it is out of sight.</summary>
public sealed class TargetIndicator : Component
{
    [Authored] internal Billboard? _indicator;
    [Authored] internal Camera _camera = null!;
    [Authored] internal float _dotThreshold = 0.2f; // 1 less the cosine of the cone in which no pointer is needed
    [Authored] internal bool _active = true;

    public Transform? Target
    {
        get
        {
            if (_indicator.IsAlive()) return _indicator.LookatTarget;
            Log.Error("There is no billboard associated with this indicator! Returning null.");
            return null;
        }
        set
        {
            if (_indicator.IsAlive()) _indicator.LookatTarget = value;
            else Log.Error("Can't set target because there's no billboard associated with this indicator!");
        }
    }

    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            if (_indicator.IsAlive()) _indicator.Object.SetActive(value);
        }
    }

    protected override void OnUpdate()
    {
        if (!_indicator.IsAlive()) return;
        var show = _active && _indicator.LookatTarget is { } target && target.IsAlive() && IsOutOfSight(target.Position);
        // Only a change of visibility goes further, so the rotation is refreshed once per switch
        // here.
        if (show == _indicator.Object.ActiveInHierarchy) return;
        _indicator.Object.SetActive(show);
        _indicator.UpdateRotation();
    }

    /// <summary>
    /// Normalizing makes the dot product the cosine of the angle off the view's centre. With 0.2
    /// the limit is 0.8, so a target beyond about 37 degrees counts as out of sight.
    /// </summary>
    private bool IsOutOfSight(Vector3 point) =>
        Vector3.Dot(_camera.Transform.Forward, Maths.Normalize(point - _camera.Transform.Position)) < 1 - _dotThreshold;
}
