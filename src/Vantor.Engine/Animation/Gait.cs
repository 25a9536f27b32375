using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Procedural locomotion: moves the limbs of a person by the way its object moves: standing, walking, running, to any side,
/// crouched, in the air. A planted foot stays where it is in the world, and the legs follow by inverse kinematics. The hips turn
/// into the way, the body leans into it, and the face keeps to the object's forward. It measures speed itself, so whoever moves
/// the person need not know of it. Lengths are those of a person of 1.8 m, angles radians.
/// </summary>
public sealed class Gait : Component
{
    private const int JointCount = 15;
    private const int Pelvis = 0, Torso = 1, Head = 2, UpperArms = 3, Forearms = 5, Thighs = 7, Shins = 9, Feet = 11, Hands = 13;
    private const float Bone = 0.415f, AnkleHeight = 0.076f;
    private const float StandingHeight = 0.922f, MovingHeight = 0.86f, CrouchingHeight = 0.50f; // of the pelvis
    private const float RunSpeed = 5, RunLean = 7.5f * Maths.DegreesToRadians, MostHipTurn = 1.15f;

    /// <summary>The longest way that the body goes over a planted foot.</summary>
    private const float LongestStance = 0.64f;

    /// <summary>Whoever comes further than this in a frame was put there.</summary>
    private const float LongestMove = 2;

    [Authored] private Transform[] _joints = [];
    private readonly Foot[] _feet = new Foot[2];
    private Vector3 _lastPosition, _velocity, _lean;
    private Quaternion _turn, _unturn;
    private Vector3 _scale;
    private float _heading, _hipTurn, _phase, _stride, _crouched, _lifted, _impact, _dip;
    private bool _hasMoved, _wasInAir;

    /// <summary>Pelvis, torso, head, then left and right upper arm, forearm, thigh, shin, foot and hand.</summary>
    public Transform[] Joints { get => _joints; set => _joints = value; }

    /// <summary>Goes with bent knees.</summary>
    public bool IsCrouching { get; set; }

    /// <summary>Has no ground under the feet.</summary>
    public bool IsInAir { get; set; }

    /// <summary>How far the face looks down.</summary>
    public float HeadPitch { get; set; }

    /// <summary>How far it has come into the crouch, 0 to 1.</summary>
    public float Crouch => _crouched;

    /// <summary>Takes up the pose of a moment of going straight ahead.</summary>
    /// <param name="phase">In the cycle of two steps, 0 to 2π; the strides are widest near a quarter and three quarters of it.</param>
    /// <param name="run">0 walking to 1 running.</param>
    public void Pose(float phase, float run)
    {
        const float delta = 1 / 120f;
        Stand();
        var speed = Maths.Lerp(1.4f, RunSpeed, run);
        var velocity = Transform.Forward * (speed * _scale.Y);
        for (var time = 0f; time < (2.27f + phase / MathF.Tau) / Cadence(speed); time += delta) Advance(velocity * delta, delta);
    }

    /// <summary>Stands still and upright.</summary>
    public void Stand()
    {
        if (_joints.Length < JointCount) return;
        _velocity = _lean = Vector3.Zero;
        _hipTurn = _phase = _stride = _crouched = _lifted = _impact = _dip = 0;
        _wasInAir = false;
        ReadPlace();
        for (var right = 0; right < 2; right++)
        {
            var side = right * 2 - 1;
            _feet[right] = new Foot { Offset = RestOf(side, Quaternion.Identity), Heading = _heading };
            _joints[UpperArms + right].LocalPosition = new Vector3(side * 0.208f, 0.385f, 0);
            _joints[Forearms + right].LocalPosition = new Vector3(0, -0.268f, 0);
            _joints[Hands + right].LocalPosition = new Vector3(0, -0.245f, 0);
            _joints[Thighs + right].LocalPosition = HipOf(side);
            _joints[Shins + right].LocalPosition = _joints[Feet + right].LocalPosition = new Vector3(0, -Bone, 0);
        }
        _joints[Torso].LocalPosition = new Vector3(0, 0.06f, 0);
        _joints[Head].LocalPosition = new Vector3(0, 0.535f, 0);
        Advance(Vector3.Zero, 0);
    }

    /// <summary>Takes the place, size and pose of another person.</summary>
    public void CopyPose(Gait other)
    {
        Transform.SetPositionAndRotation(other.Transform.Position, other.Transform.Rotation);
        Transform.Scale = other.Transform.Scale;
        for (var i = 0; i < JointCount; i++)
        {
            var joint = other._joints[i];
            _joints[i].SetLocal(joint.LocalPosition, joint.LocalRotation, joint.LocalScale);
        }
    }

    protected override void OnEnabled()
    {
        _hasMoved = false;
        Stand();
    }

    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0 || _joints.Length < JointCount) return;
        var position = Transform.Position;
        var moved = (position - _lastPosition) with { Y = 0 };
        if (!_hasMoved || moved.Length() > LongestMove)
        {
            moved = Vector3.Zero;
            Stand();
        }
        (_lastPosition, _hasMoved) = (position, true);
        ReadPlace();
        Advance(moved, Time.Delta);
    }

    /// <summary>Cycles of two steps in a second.</summary>
    private static float Cadence(float speed) => 1.45f + 0.11f * speed;

    private static Vector3 HipOf(int side) => new(side * 0.088f, -0.045f, 0);

    private void ReadPlace()
    {
        (_turn, _scale) = (Transform.Rotation, Transform.Scale);
        _unturn = Quaternion.Conjugate(_turn);
        var forward = Vector3.Transform(Vector3.UnitZ, _turn);
        _heading = MathF.Atan2(forward.X, forward.Z);
    }

    private Vector3 ToLocal(Vector3 way) => Vector3.Transform(way, _unturn) / _scale;

    /// <summary>Where a foot stands at ease, from the object, along the world's axes.</summary>
    private Vector3 RestOf(int side, Quaternion hips) => Vector3.Transform(
        Vector3.Transform(Vector3.Lerp(new(side * 0.17f, 0, side * -0.06f), new(side * (0.08f + 0.05f * _crouched), 0, 0), _stride), hips) * _scale,
        _turn) with
    { Y = 0 };

    private void Advance(Vector3 moved, float delta)
    {
        var (quick, calm) = (1 - MathF.Exp(-28 * delta), 1 - MathF.Exp(-11 * delta));
        if (delta > 0) _velocity = Vector3.Lerp(_velocity, moved / delta, quick);
        var way = ToLocal(_velocity);
        var speed = way.Length();
        var run = Maths.InverseLerp(1.2f, RunSpeed, speed) * (1 - 0.7f * _crouched);

        if (_wasInAir && !IsInAir) (_phase, _impact) = (0, 1);
        _wasInAir = IsInAir;
        _impact -= _impact * calm;
        _dip += (_impact - _dip) * quick;
        _crouched += ((IsCrouching ? 1 : 0) - _crouched) * calm;
        _lifted += ((IsInAir ? 1 : 0) - _lifted) * (IsInAir ? calm : quick);
        _stride += (Maths.Clamp01(speed) - _stride) * calm;
        _lean = Vector3.Lerp(_lean, Maths.ClampLength(way / RunSpeed, 1.2f) * RunLean, calm);
        _hipTurn += (HipTurnFor(way) * Maths.Clamp01(speed) - _hipTurn) * calm;

        var hips = Yaw(_hipTurn);
        var bob = -MathF.Cos(2 * MathF.Tau * (_phase - 0.14f)) * 0.012f * run * (1 - _lifted);
        var height = Maths.Lerp(Maths.Lerp(StandingHeight, MovingHeight, _stride), CrouchingHeight, _crouched) + bob - 0.12f * _dip;
        var pelvis = new Vector3(0, height, -0.14f * _crouched);
        StepFeet(moved, delta, speed, run, hips, pelvis);
        PoseBody(pelvis, hips, run);
    }

    /// <summary>Toward the way; who goes backward turns the heels there.</summary>
    private static float HipTurnFor(Vector3 way)
    {
        var angle = MathF.Atan2(way.X, way.Z);
        if (MathF.Abs(angle) > 2.2f) angle -= MathF.CopySign(MathF.PI, angle);
        return Math.Clamp(angle * 0.8f, -MostHipTurn, MostHipTurn);
    }

    private void StepFeet(Vector3 moved, float delta, float speed, float run, Quaternion hips, Vector3 pelvis)
    {
        var cadence = Cadence(speed);
        var stance = MathF.Min(0.6f, LongestStance * cadence / MathF.Max(speed, 0.01f)); // share of the cycle
        var ahead = _velocity * (stance / cadence / 2);
        var (left, right) = (RestOf(-1, hips), RestOf(1, hips));
        var heading = _heading + _hipTurn;

        if (IsInAir)
        {
            // One foot reaches for the landing, the other trails.
            var share = 1 - MathF.Exp(-14 * delta);
            _feet[0].Hover(left + ahead * 0.8f, heading, share);
            _feet[1].Hover(right - ahead * 0.5f, heading, share);
            return;
        }

        var isAtEase = speed < 0.1f && _feet[0].IsAtEase(left, heading) && _feet[1].IsAtEase(right, heading);
        var advance = isAtEase ? 0 : cadence * delta;
        var drop = pelvis.Y + HipOf(0).Y - AnkleHeight;
        var reach = MathF.Sqrt(MathF.Max(4 * Bone * Bone - drop * drop, 0.01f)) * _scale.Y;
        for (var i = 0; i < 2; i++)
        {
            ref var foot = ref _feet[i];
            var rest = i == 0 ? left : right;
            var before = (_phase + 0.5f * i) % 1;
            var now = before + advance;
            if (!foot.IsSwinging)
            {
                foot.Offset -= moved;
                // It leaves at its moment within the frame; sooner if the body has turned back and pulls it along.
                var leaves = now >= stance && advance > 0 ? MathF.Max(stance, before)
                    : Vector3.Distance(foot.Offset, rest) > reach && now < 0.9f ? now : -1;
                foot.Height = 0;
                if (leaves < 0) continue;
                foot.Lift(leaves, foot.Offset + _velocity * ((now - leaves) / cadence));
            }

            if (now >= 1) foot.Plant(rest + ahead - _velocity * ((now - 1) / cadence), heading);
            else foot.Swing(now, rest + ahead, heading, _velocity / cadence, Maths.Lerp(0.04f + 0.04f * _stride, 0.34f, run));
        }
        _phase = (_phase + advance) % 1;
    }

    private void PoseBody(Vector3 place, Quaternion hips, float run)
    {
        var (left, right) = (ToLocal(_feet[0].Offset), ToLocal(_feet[1].Offset));
        var swing = Math.Clamp(Vector3.Dot(left - right, Vector3.Transform(Vector3.UnitZ, hips)) / 0.8f, -1, 1) * _stride; // 1: the left foot leads

        var lean = Quaternion.Normalize(new Quaternion(_lean.Z / 2, 0, -_lean.X / 2, 1));
        var pelvis = lean * Yaw(_hipTurn + swing * 0.10f);
        var torso = lean * Pitch(0.05f + MathF.Max(_lean.Z, 0) + 0.55f * _crouched + 0.25f * _dip) * Yaw(_hipTurn * 0.38f - swing * 0.14f);
        _joints[Pelvis].SetLocal(place, pelvis, Vector3.One);
        _joints[Torso].LocalRotation = Quaternion.Conjugate(pelvis) * torso;
        _joints[Head].LocalRotation = Quaternion.Conjugate(torso) * Pitch(HeadPitch);

        PoseLeg(0, left, place, pelvis);
        PoseLeg(1, right, place, pelvis);
        PoseArm(0, -swing, run);
        PoseArm(1, swing, run);
    }

    /// <summary>Two-bone IK: bends a leg so that it ends in its foot, the knee toward the toes.</summary>
    private void PoseLeg(int right, Vector3 ankle, Vector3 pelvisPlace, Quaternion pelvis)
    {
        ref readonly var foot = ref _feet[right];
        var side = right * 2 - 1;
        var height = foot.Height + _lifted * (right == 0 ? 0.20f : 0.34f) * (1 - _crouched);
        ankle.Y = AnkleHeight + height;
        var toes = Yaw(foot.Heading - _heading + side * 0.12f);

        var leg = ankle - (pelvisPlace + Vector3.Transform(HipOf(side), pelvis));
        var length = MathF.Max(leg.Length(), 0.01f);
        var knee = Vector3.Transform(Vector3.UnitZ, toes) + Vector3.Transform(Vector3.UnitZ, pelvis);
        var straight = Rotation.LookRotation(Maths.ProjectOnPlane(knee, leg), -leg);
        var bend = Pitch(MathF.Acos(MathF.Min(length / (2 * Bone), 1)));

        _joints[Thighs + right].LocalRotation = Quaternion.Conjugate(pelvis) * straight * Quaternion.Conjugate(bend);
        _joints[Shins + right].LocalRotation = bend * bend;
        // A lifted foot hangs from its ankle.
        _joints[Feet + right].LocalRotation = Quaternion.Conjugate(straight * bend) * toes * Pitch(MathF.Min(height * 3.2f * (1 - foot.Progress), 0.7f));
    }

    /// <param name="forward">−1 to 1: how far it has swung ahead.</param>
    private void PoseArm(int right, float forward, float run)
    {
        var side = right * 2 - 1;
        var ready = MathF.Max(MathF.Max(run, 0.6f * _stride), _crouched); // runners keep their arms bent
        _joints[UpperArms + right].LocalRotation =
            Roll(side * (0.15f + 0.08f * ready + 0.30f * _lifted)) * Pitch(0.12f * ready - 0.55f * _crouched - forward * (0.35f + 0.45f * run));
        _joints[Forearms + right].LocalRotation = Yaw(side * -0.25f * ready) * Pitch(Maths.Lerp(-0.55f, -1.45f - 0.25f * forward, ready));
    }

    private static Quaternion Pitch(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, angle);

    private static Quaternion Yaw(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle);

    private static Quaternion Roll(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);

    private struct Foot
    {
        /// <summary>From the person's object, level, along the world's axes.</summary>
        public Vector3 Offset;

        /// <summary>Where its toes point in the world.</summary>
        public float Heading;
        public float Height;

        /// <summary>Of its swing, 0 to 1.</summary>
        public float Progress;
        public bool IsSwinging;
        private Vector3 _from;
        private float _fromHeading, _fromPhase;

        public readonly bool IsAtEase(Vector3 rest, float heading) =>
            !IsSwinging && Vector3.Distance(Offset, rest) < 0.07f && MathF.Abs(TurnTo(heading, Heading)) < 0.45f;

        public void Lift(float phase, Vector3 from) => (IsSwinging, _fromPhase, _from, _fromHeading) = (true, phase, from, Heading);

        public void Plant(Vector3 offset, float heading) => (IsSwinging, Offset, Heading, Height, Progress) = (false, offset, heading, 0, 0);

        /// <param name="cycle">The way of the body in a whole cycle.</param>
        public void Swing(float phase, Vector3 to, float heading, Vector3 cycle, float highest)
        {
            var share = Progress = (phase - _fromPhase) / (1 - _fromPhase);
            var eased = share * share * (3 - 2 * share);
            // At both ends it goes back nearly as fast as the body goes on, so that it leaves and meets the ground softly.
            Offset = Vector3.Lerp(_from, to, eased) - cycle * ((1 - _fromPhase) * 0.8f * share * (1 - share) * (1 - 2 * share));
            Heading = _fromHeading + TurnTo(heading, _fromHeading) * eased;
            Height = highest * share * (1 - share) * (6.2f - 4.8f * share);
        }

        public void Hover(Vector3 to, float heading, float share)
        {
            (IsSwinging, Progress) = (false, 0);
            Offset = Vector3.Lerp(Offset, to, share);
            Heading += TurnTo(heading, Heading) * share;
            Height -= Height * share;
        }

        private static float TurnTo(float heading, float from) => Maths.Repeat(heading - from + MathF.PI, MathF.Tau) - MathF.PI;
    }
}
