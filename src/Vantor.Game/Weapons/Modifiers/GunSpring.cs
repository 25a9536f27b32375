namespace Vantor.Weapons;

/// <summary>Lets the weapon lag behind when the view turns, as if it hung on a spring.</summary>
public sealed class GunSpring : Component
{
    private const float MostOffset = 0.3f, RestVelocity = 0.01f, RestOffset = 0.01f;

    [Authored] internal Transform _yrotator = null!, _xrotator = null!; // whose yaw and pitch it follows
    [Authored] internal float _rotateamount = 10; // degrees for each unit of offset
    [Authored] internal float _speed = 1;
    private Vector3 _startRotation;
    private Spring _yaw, _pitch;

    protected override void OnStarted()
    {
        _startRotation = Transform.LocalEulerAngles;
        _yaw.Angle = _yrotator.LocalEulerAngles.Y;
        _pitch.Angle = _xrotator.LocalEulerAngles.X;
    }

    protected override void OnUpdate()
    {
        _yaw.Follow(_yrotator.LocalEulerAngles.Y, _speed * Time.Delta);
        _pitch.Follow(_xrotator.LocalEulerAngles.X, _speed * Time.Delta);
        Transform.LocalEulerAngles = _startRotation + new Vector3(_pitch.Offset, _yaw.Offset, 0) * _rotateamount;
    }

    private struct Spring
    {
        public float Angle, Offset;
        private float _velocity;

        public void Follow(float angle, float time)
        {
            var change = Maths.DeltaAngle(angle, Angle);
            Angle = angle;
            _velocity = (_velocity - change - 1.1f * Offset) * 0.8f;
            Offset = Math.Clamp(Offset + time * _velocity, -MostOffset, MostOffset);
            if (Math.Abs(_velocity) < RestVelocity && Math.Abs(Offset) < RestOffset) _velocity = Offset = 0;
        }
    }
}
