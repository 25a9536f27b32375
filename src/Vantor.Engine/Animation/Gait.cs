using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A procedural walk cycle: moves the limbs of a person by the way its object moves: standing, walking, running, to any side,
/// in the air. It measures speed itself, so whoever moves the person need not know of it.
/// </summary>
public sealed class Gait : Component
{
    /// <summary>Metres covered by one whole step cycle, walking and running.</summary>
    private const float WalkCycle = 1.5f, RunCycle = 2.6f;
    private const float RunSpeed = 5;

    [Authored] private Transform[] _joints = [];
    private Vector3 _lastPosition;
    private Vector3 _velocity;
    private float _phase;
    private float _crouched, _lifted;
    private bool _hasMoved;

    /// <summary>
    /// Pelvis, torso, head, then left and right upper arm, forearm, thigh, shin, foot and hand.
    /// </summary>
    public Transform[] Joints { get => _joints; set => _joints = value; }

    /// <summary>Goes with bent knees.</summary>
    public bool IsCrouching { get; set; }

    /// <summary>Has no ground under the feet.</summary>
    public bool IsInAir { get; set; }

    /// <summary>Takes up the pose of a moment.</summary>
    /// <param name="run">0 walking to 1 running.</param>
    /// <param name="strength">How far the limbs swing; 0 stands still.</param>
    public void Pose(float phase, float run, float strength = 1)
    {
        if (_joints.Length < 15) return;
        var (sine, cosine) = MathF.SinCos(phase);
        sine *= strength;
        run *= strength;
        var swing = Maths.Lerp(0.50f, 0.85f, run);
        var bob = MathF.Abs(cosine) * 0.05f * (run + 0.3f) * strength;

        Set(0, new(0, 0.935f - 0.045f * run + bob, 0), Turn(0.10f * run, sine * 0.16f));
        Set(1, new(0, 0.06f, 0), Turn(0.16f * run + 0.03f, -sine * 0.30f));
        Set(2, new(0, 0.535f, 0), Turn(-0.16f * run, sine * 0.12f));
        for (var right = 0; right < 2; right++)
        {
            var side = right * 2 - 1;
            var forward = -side * sine;
            var lift = -side * cosine;
            SetLeg(right, side, forward, lift * strength, swing, run, strength);
            SetArm(right, side, forward, swing, run);
        }
    }

    protected override void OnEnabled()
    {
        _hasMoved = false;
        _velocity = Vector3.Zero;
        Pose(_phase, 0, 0);
    }

    protected override void OnLateUpdate()
    {
        var delta = Time.Delta;
        if (delta <= 0) return;
        var position = Transform.Position;
        var moved = _hasMoved ? (position - _lastPosition) / delta : Vector3.Zero;
        (_lastPosition, _hasMoved) = (position, true);
        // Half of a change is taken over in a twentieth of a second, so that limbs never jerk.
        _velocity = Vector3.Lerp(moved, _velocity, MathF.Exp(-14 * delta));

        var local = Transform.InverseTransformDirection(_velocity);
        var speed = new Vector2(local.X, local.Z).Length();
        var run = Maths.Clamp01((speed - 1.5f) / (RunSpeed - 1.5f));
        var backwards = local.Z < -0.3f * speed ? -1 : 1;
        _phase = Maths.Repeat(_phase + backwards * speed * delta * MathF.Tau / Maths.Lerp(WalkCycle, RunCycle, run), MathF.Tau);
        _crouched = Approach(_crouched, IsCrouching);
        _lifted = Approach(_lifted, IsInAir);
        Pose(_phase, backwards > 0 ? run : run * 0.4f, Maths.Clamp01(speed / 0.8f) * (1 - 0.7f * _lifted));
        BendLegs();

        float Approach(float share, bool isWanted) => Maths.Lerp(share, isWanted ? 1 : 0, 1 - MathF.Exp(-14 * delta));
    }

    /// <summary>Lowers the body into a crouch, or draws the legs up in a jump, on top of the present pose.</summary>
    private void BendLegs()
    {
        if (_crouched < 0.01f && _lifted < 0.01f) return;
        const float crouch = 0.95f, jump = 0.5f; // radians between thigh and upright
        _joints[0].LocalPosition -= new Vector3(0, 0.35f * _crouched * (1 - _lifted), 0);
        _joints[1].LocalRotation *= Turn(0.25f * _crouched);
        for (var right = 0; right < 2; right++)
        {
            var bend = Maths.Lerp(crouch * _crouched, right == 0 ? jump * 1.4f : jump * 0.5f, _lifted);
            _joints[7 + right].LocalRotation *= Turn(-bend);
            _joints[9 + right].LocalRotation *= Turn(bend * 2);
            _joints[11 + right].LocalRotation *= Turn(-bend);
        }
    }

    private void SetLeg(int right, int side, float forward, float lift, float swing, float run, float strength)
    {
        var thigh = -swing * forward - 0.18f * run;
        var runningKnee = 0.35f + 0.95f * Math.Clamp(lift * 0.5f + 0.5f - 0.35f * forward, 0, 1.2f);
        var walkingKnee = 0.06f + (0.06f + 0.5f * Maths.Clamp01(lift)) * strength;
        var knee = Maths.Lerp(walkingKnee, runningKnee, run);
        var toe = Maths.Lerp(-thigh * 0.3f - knee * 0.4f, 0.35f * Maths.Clamp01(lift) - 0.05f, run);
        Set(7 + right, new(side * 0.088f, -0.045f, 0), Roll(side * 0.03f) * Turn(thigh));
        Set(9 + right, new(0, -0.415f, 0), Turn(knee));
        Set(11 + right, new(0, -0.415f, 0), Turn(toe));
    }

    private void SetArm(int right, int side, float forward, float swing, float run)
    {
        // Arms swing against the legs; runners keep theirs bent.
        var elbow = Maths.Lerp(-0.35f, -1.45f + 0.25f * forward, run);
        Set(3 + right, new(side * 0.208f, 0.385f, 0), Roll(side * (0.16f + 0.10f * run)) * Turn(swing * forward * 0.95f + 0.1f * run));
        Set(5 + right, new(0, -0.268f, 0), Turn(elbow, side * -0.25f * run));
        Set(13 + right, new(0, -0.245f, 0), Quaternion.Identity);
    }

    private void Set(int joint, Vector3 position, Quaternion rotation)
    {
        _joints[joint].LocalPosition = position;
        _joints[joint].LocalRotation = rotation;
    }

    private static Quaternion Turn(float pitch, float yaw = 0) => Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);

    private static Quaternion Roll(float radians) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, radians);
}
