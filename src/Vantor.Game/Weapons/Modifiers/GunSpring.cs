namespace Vantor.Weapons;

/// <summary>Lets the weapon lag behind when the view turns, as if it hung on a spring.</summary>
public sealed class GunSpring : Component
{
    [Authored] internal Transform _yrotator = null!, _xrotator = null!; // whose yaw and pitch it follows
    [Authored] internal float _rotateamount = 2.4f; // the most it ever lags, in degrees
    [Authored] internal float _speed = 1;
    private Vector3 _startRotation;
    private Spring _yaw, _pitch;

    protected override void OnStarted()
    {
        _startRotation = Transform.LocalEulerAngles;
        OnEnabled();
    }

    // What it did not see does not swing it.
    protected override void OnEnabled()
    {
        _yaw = new Spring(_yrotator.LocalEulerAngles.Y);
        _pitch = new Spring(_xrotator.LocalEulerAngles.X);
    }

    protected override void OnUpdate()
    {
        _yaw.Follow(_yrotator.LocalEulerAngles.Y, _speed * Time.Delta);
        _pitch.Follow(_xrotator.LocalEulerAngles.X, _speed * Time.Delta);
        Transform.LocalEulerAngles = _startRotation + new Vector3(_pitch.Offset, _yaw.Offset, 0) * _rotateamount;
    }

    /// <summary>Steps of its own make it swing alike at any frame rate.</summary>
    private struct Spring(float angle)
    {
        private const float Step = 1 / 480f;
        private const float Stiffness = 190, Damping = 24;

        /// <summary>Degrees a second at which it lags by half of the most.</summary>
        private const float HalfwaySpeed = 120;

        private float _angle = angle;
        private float _velocity, _rest;

        /// <summary>-1 to 1.</summary>
        public float Offset { get; private set; }

        public void Follow(float angle, float time)
        {
            if (time <= 0) return;
            var speed = Maths.DeltaAngle(_angle, angle) / time;
            _angle = angle;
            var pull = -speed / (HalfwaySpeed + MathF.Abs(speed));
            for (_rest += time; _rest >= Step; _rest -= Step)
            {
                _velocity += (Stiffness * (pull - Offset) - Damping * _velocity) * Step;
                Offset += _velocity * Step;
            }
        }
    }
}
