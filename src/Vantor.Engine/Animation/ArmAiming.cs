using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Has a person hold a thing with both hands, by inverse kinematics (IK). Raised, it stands before the shoulder and points at a
/// target, to which the spine turns too; lowered, it rests before the chest. It eases from one to the other, and the arms follow
/// it, whatever the walk does with the rest of the body.
/// </summary>
[ExecutionOrder(1000)] // when walks and cameras are done
public sealed class ArmAiming : Component
{
    private const int Pelvis = 0, Torso = 1, Head = 2, UpperArms = 3, Forearms = 5, Hands = 13, JointCount = 15;
    private const float Palm = 0.07f;

    /// <summary>The aim at a target that is nearer than this fades, as its direction means less and less.</summary>
    private const float NearestTarget = 0.5f;

    [Authored] private Transform[] _joints = [];
    [Authored] private Transform? _held, _leftHandTarget, _rightHandTarget;
    [Authored] private Vector3 _rightGrip = new(0, -0.035f, -0.02f), _leftGrip = new(0, -0.01f, 0.30f);
    [Authored] private Vector3 _raised = new(0.115f, 0.44f, 0.30f), _lowered = new(0.10f, 0.20f, 0.28f);
    [Authored] private float _secondsToRaise = 0.18f;
    [Authored] private float _pelvisWeight, _torsoWeight = 0.5f, _headWeight = 0.4f, _largestAngle = 100;
    private readonly (Quaternion Animated, Quaternion Bent)[] _poses = new (Quaternion, Quaternion)[JointCount];

    /// <summary>For each arm: how far it has left the walk, 0 to 1, and the last place of its hand in the person's space.</summary>
    private readonly (float Hold, Vector3 Place)[] _arms = new (float, Vector3)[2];

    /// <summary>How far the held thing is raised, 0 to 1.</summary>
    private float _share;

    /// <summary>The joints of the person, in the order in which <see cref="Gait"/> has them.</summary>
    public Transform[] Joints { get => _joints; set => _joints = value; }

    /// <summary>What the hands hold, if anything. Its forward axis is what points at the target.</summary>
    public Transform? Held { get => _held; set => _held = value; }

    /// <summary>Where the hands lie on it, in its own space.</summary>
    public Vector3 RightGrip { get => _rightGrip; set => _rightGrip = value; }
    public Vector3 LeftGrip { get => _leftGrip; set => _leftGrip = value; }

    /// <summary>Where it stands when raised, from the lower end of the torso.</summary>
    public Vector3 Raised { get => _raised; set => _raised = value; }

    /// <summary>The point of the world to aim at.</summary>
    public Vector3 Target { get; set; }

    /// <summary>It is up or on its way there.</summary>
    public bool IsRaised { get; set; } = true;

    /// <summary>The share of the turn toward the target that pelvis, torso and head each add; the arms do the rest.</summary>
    public (float Pelvis, float Torso, float Head) Weights
    {
        get => (_pelvisWeight, _torsoWeight, _headWeight);
        set => (_pelvisWeight, _torsoWeight, _headWeight) = value;
    }

    /// <summary>The most degrees by which the aim leaves the person's forward. Toward the very back it returns there, and so never flips sides.</summary>
    public float LargestAngle { get => _largestAngle; set => _largestAngle = value; }

    /// <summary>Where a hand goes in place of its grip.</summary>
    public Transform? LeftHandTarget { get => _leftHandTarget; set => _leftHandTarget = value; }
    public Transform? RightHandTarget { get => _rightHandTarget; set => _rightHandTarget = value; }

    protected override void OnEnabled() => Run.Current.Animation.SinkingArms.Remove(this);

    protected override void OnDisabled() => Run.Current.Animation.SinkingArms.Add(this);

    protected override void OnLateUpdate() => Pose(isOn: true);

    /// <summary>Gives the arms back to the walk, a frame's worth; answers whether there is more to give.</summary>
    internal bool Sink()
    {
        if (IsDestroyed || !Object.ActiveInHierarchy) _share = _arms[0].Hold = _arms[1].Hold = 0;
        else Pose(isOn: false);
        return _share > 0 || _arms[0].Hold > 0 || _arms[1].Hold > 0;
    }

    private static float Eased(float share) => share * share * (3 - 2 * share);

    private void Pose(bool isOn)
    {
        if (_joints.Length < JointCount) return;
        var step = Time.Delta / MathF.Max(_secondsToRaise, 1e-3f);
        _share = Maths.MoveTowards(_share, isOn && IsRaised && _held.IsAlive() ? 1 : 0, step);
        var swing = TurnSpine(Eased(_share));
        if (_held.IsAlive()) Aim(_held, swing, Eased(_share));
        PoseArm(1, HandPlace(_rightHandTarget, _rightGrip), isOn, step);
        PoseArm(0, HandPlace(_leftHandTarget, _leftGrip), isOn, step);
    }

    /// <summary>A hand whose place has gone returns to the walk from where that was.</summary>
    private void PoseArm(int right, Vector3? place, bool isOn, float step)
    {
        ref var arm = ref _arms[right];
        if (place is null && arm.Hold == 0) return;
        arm.Hold = Maths.MoveTowards(arm.Hold, isOn && place is not null ? 1 : 0, step);
        if (place is { } point) arm.Place = Transform.InverseTransformDirection(point - Transform.Position);
        Reach(right, place ?? Transform.Position + Transform.TransformDirection(arm.Place), Eased(arm.Hold));
    }

    private Vector3? HandPlace(Transform? target, Vector3 grip) =>
        target.IsAlive() ? target.Position : _held.IsAlive() ? _held.TransformPoint(grip) : null;

    /// <summary>Answers with the whole turn toward the target, of which each joint has taken its part.</summary>
    private Quaternion TurnSpine(float share)
    {
        var swing = Swing(Target - (_joints[Torso].Position + Transform.TransformDirection(_raised)));
        for (var joint = Pelvis; joint <= Head; joint++)
        {
            var weight = joint == Pelvis ? _pelvisWeight : joint == Torso ? _torsoWeight : _headWeight;
            Bend(joint, Quaternion.Slerp(Quaternion.Identity, swing, weight * share) * Animated(joint));
        }
        return swing;
    }

    private void Aim(Transform held, Quaternion swing, float share)
    {
        var (place, turn) = (_joints[Torso].Position, Transform.Rotation);
        var shoulders = Quaternion.Slerp(Quaternion.Identity, swing, _pelvisWeight + _torsoWeight) * turn;
        var raised = place + Vector3.Transform(_raised * Transform.Scale.Y, shoulders);
        var aim = Rotation.LookRotation(Vector3.Transform(Transform.Forward, Swing(Target - raised)), Vector3.Transform(Vector3.UnitY, shoulders));
        var lowered = place + Vector3.Transform(_lowered * Transform.Scale.Y, turn);
        // Across the chest, muzzle down and to the left.
        var rest = turn * Rotation.Euler(38, -34, 0);
        held.SetPositionAndRotation(Vector3.Lerp(lowered, raised, share), Quaternion.Slerp(rest, aim, share));
    }

    /// <summary>The turn from the person's forward toward a target that lies so far away, within the limits.</summary>
    private Quaternion Swing(Vector3 way)
    {
        var ahead = Transform.Forward;
        var angle = Maths.Angle(ahead, way);
        if (angle > _largestAngle) angle = _largestAngle * Maths.InverseLerp(180, (_largestAngle + 180) / 2, angle);
        return Rotation.AngleAxis(angle * Maths.Clamp01(way.Length() / NearestTarget), Vector3.Cross(ahead, Maths.Normalize(way)));
    }

    /// <summary>Gives the joint its animated pose, which is the one of before if nothing has posed it since, and answers with that in the world.</summary>
    private Quaternion Animated(int joint)
    {
        var bone = _joints[joint];
        ref var pose = ref _poses[joint];
        if (bone.LocalRotation == pose.Bent) bone.LocalRotation = pose.Animated;
        pose.Animated = bone.LocalRotation;
        return bone.Rotation;
    }

    private void Bend(int joint, Quaternion rotation)
    {
        _joints[joint].Rotation = rotation;
        _poses[joint].Bent = _joints[joint].LocalRotation;
    }

    /// <summary>Two-bone IK: bends an arm so that its hand lies on a point, elbow down and out.</summary>
    private void Reach(int right, Vector3 point, float share)
    {
        var (upper, lower, hand) = (_joints[UpperArms + right], _joints[Forearms + right], _joints[Hands + right]);
        var scale = Transform.Scale.Y;
        var (first, second) = (lower.LocalPosition.Length() * scale, hand.LocalPosition.Length() * scale);
        // The palm lies on the point, the wrist behind it.
        var way = point - upper.Position;
        way -= Maths.Normalize(way) * (Palm * scale);
        var length = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.01f, first + second - 0.001f);
        var direction = Maths.Normalize(way);

        var outward = Transform.TransformDirection(new Vector3(right * 2 - 1, -1.6f, -0.2f));
        var aside = Maths.Normalize(outward - direction * Vector3.Dot(outward, direction));
        var cosine = (first * first + length * length - second * second) / (2 * first * length);
        var elbow = direction * (first * cosine) + aside * (first * MathF.Sqrt(MathF.Max(1 - cosine * cosine, 0)));
        var (upperTurn, lowerTurn) = (Animated(UpperArms + right), Animated(Forearms + right));
        Bend(UpperArms + right, Quaternion.Slerp(upperTurn, Along(elbow), share));
        Bend(Forearms + right, Quaternion.Slerp(lowerTurn, Along(direction * length - elbow), share));
        hand.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Limbs hang down from their joints.</summary>
    private Quaternion Along(Vector3 limb)
    {
        var up = -Maths.Normalize(limb);
        var ahead = Transform.Forward;
        return Rotation.LookRotation(Maths.Normalize(ahead - up * Vector3.Dot(ahead, up)), up);
    }
}
