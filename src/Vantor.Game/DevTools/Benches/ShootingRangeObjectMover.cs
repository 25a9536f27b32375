/*
 * Puts an object at its starting local position plus a direction times the chosen distance.
 * OnStarted records that position and applies the authored index; later key presses change the
 * index and recompute from the record, so steps do not add up.
 */
namespace Vantor.DevTools;

/// <summary>Steps an object through a list of distances: I takes it farther, O nearer.</summary>
public sealed class ShootingRangeObjectMover : Component
{
    [Authored] internal int _currentDistanceIndex;
    [Authored] internal Vector3 _direction = -Vector3.UnitZ; // in the space of the object's parent
    [Authored] internal Transform _object = null!;
    [Authored] internal float[] _distancesList = [5, 10, 20, 30, 50];
    private float _currentDistance;
    private Vector3 _initPosition;

    public float CurrentDistance => _currentDistance;

    public void UpdateLocalPosition()
    {
        _currentDistance = _distancesList[_currentDistanceIndex];
        _object.LocalPosition = _initPosition + _direction * _currentDistance;
    }

    protected override void OnStarted()
    {
        _initPosition = _object.LocalPosition;
        UpdateLocalPosition();
    }

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.O)) Move(-1);
        if (Keyboard.WentDown(Key.I)) Move(1);
    }

    private void Move(int steps)
    {
        _currentDistanceIndex = Math.Clamp(_currentDistanceIndex + steps, 0, _distancesList.Length - 1);
        UpdateLocalPosition();
    }
}
