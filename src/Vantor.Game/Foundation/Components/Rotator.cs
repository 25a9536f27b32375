namespace Vantor.Foundation;

/// <summary>Spins its object at a steady speed.</summary>
public sealed class Rotator : Component
{
    /// <summary>Degrees per second.</summary>
    [Authored] internal float _speed;

    [Authored] internal Vector3 _axis = Vector3.UnitY;

    /// <summary>Whether the axis is one of the object's own, not of the world.</summary>
    [Authored] internal bool _relativeToSelf;

    [Authored] internal bool _startWithRandomRotation;

    protected override void OnStarted()
    {
        if (_startWithRandomRotation)
            Transform.Rotate(_axis, GameRandom.Range(0f, 360), !_relativeToSelf);
    }

    protected override void OnUpdate() => Transform.Rotate(_axis, _speed * Time.Delta, !_relativeToSelf);
}
