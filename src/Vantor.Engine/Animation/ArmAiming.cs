using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Has a person hold a thing with both hands, by inverse kinematics (IK). Raised, it stands before the shoulder and points at a
/// target; lowered, it rests before the chest. The arms follow it, whatever the walk does with the rest of the body.
/// </summary>
[ExecutionOrder(1000)] // when walks and cameras are done
public sealed class ArmAiming : Component
{
    private const int Torso = 1, UpperArms = 3, Forearms = 5, Hands = 13;
    private const float Palm = 0.07f;

    [Authored] private Transform[] _joints = [];
    [Authored] private Transform _held = null!;
    [Authored] private Vector3 _rightGrip = new(0, -0.035f, -0.02f), _leftGrip = new(0, -0.01f, 0.30f);
    [Authored] private Vector3 _raised = new(0.115f, 0.44f, 0.30f), _lowered = new(0.10f, 0.20f, 0.28f);
    [Authored] private float _secondsToRaise = 0.18f;
    private float _share;

    /// <summary>The joints of the person, in the order in which <see cref="Gait"/> has them.</summary>
    public Transform[] Joints { get => _joints; set => _joints = value; }

    /// <summary>What the hands hold. Its forward axis is what points at the target.</summary>
    public Transform Held { get => _held; set => _held = value; }

    /// <summary>Where the hands lie on it, in its own space.</summary>
    public Vector3 RightGrip { get => _rightGrip; set => _rightGrip = value; }
    public Vector3 LeftGrip { get => _leftGrip; set => _leftGrip = value; }

    /// <summary>Where it stands when raised, from the lower end of the torso.</summary>
    public Vector3 Raised { get => _raised; set => _raised = value; }

    /// <summary>The point of the world to aim at.</summary>
    public Vector3 Target { get; set; }

    /// <summary>It is up or on its way there.</summary>
    public bool IsRaised { get; set; } = true;

    protected override void OnLateUpdate()
    {
        if (_joints.Length < 15) return;
        _share = Maths.MoveTowards(_share, IsRaised ? 1 : 0, Time.Delta / MathF.Max(_secondsToRaise, 1e-3f));
        var share = _share * _share * (3 - 2 * _share);
        var (place, turn) = (_joints[Torso].Position, Transform.Rotation);

        var raised = place + Vector3.Transform(_raised, turn);
        var aim = Target == raised ? turn : Rotation.LookRotation(Target - raised);
        var lowered = place + Vector3.Transform(_lowered, turn);
        // Across the chest, muzzle down and to the left.
        var rest = turn * Rotation.Euler(38, -34, 0);
        _held.SetPositionAndRotation(Vector3.Lerp(lowered, raised, share), Quaternion.Slerp(rest, aim, share));

        Reach(1, _rightGrip);
        Reach(0, _leftGrip);
    }

    /// <summary>Two-bone IK: bends an arm so that its hand lies on the grip, elbow down and out.</summary>
    private void Reach(int right, Vector3 grip)
    {
        var (upper, lower, hand) = (_joints[UpperArms + right], _joints[Forearms + right], _joints[Hands + right]);
        var scale = Transform.Scale.Y;
        var (first, second) = (lower.LocalPosition.Length() * scale, hand.LocalPosition.Length() * scale);
        // The palm lies on the grip, the wrist behind it.
        var way = _held.TransformPoint(grip) - upper.Position;
        way -= Maths.Normalize(way) * (Palm * scale);
        var length = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.01f, first + second - 0.001f);
        var direction = Maths.Normalize(way);

        var outward = Transform.TransformDirection(new Vector3(right * 2 - 1, -1.6f, -0.2f));
        var aside = Maths.Normalize(outward - direction * Vector3.Dot(outward, direction));
        var cosine = (first * first + length * length - second * second) / (2 * first * length);
        var elbow = direction * (first * cosine) + aside * (first * MathF.Sqrt(MathF.Max(1 - cosine * cosine, 0)));
        upper.Rotation = Along(elbow);
        lower.Rotation = Along(direction * length - elbow);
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
