/*
 * Checks how ArmAiming turns a torso, two hands and a held thing toward a target. The constructor
 * builds one person out of bare joints and gives the same joints to a Gait, which poses them, and
 * to the ArmAiming under test. Each test then sets Target, Held or Enabled, lets frames pass with
 * the helpers inherited from TestRun, and measures the joints. xUnit makes a new instance for each
 * test, so no pose carries over.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class ArmAimingTests : TestRun
{
    /// <summary>
    /// Indices into the joint list built in the constructor; they must change together with the
    /// parent table there.
    /// </summary>
    private const int Torso = 1, LeftHand = 13;
    private readonly ArmAiming _arms;

    public ArmAimingTests()
    {
        var person = new SceneObject("Person");
        var joints = new List<Transform>();
        // Each number is the index of that joint's parent, and -1 hangs the joint on the person
        // itself. A parent has to come before its children, because the list is read while it
        // grows. Joint 13, the left hand, hangs on 5, then 3, then 1, so it moves with the torso.
        foreach (var parent in new[] { -1, 0, 1, 1, 1, 3, 4, 0, 0, 7, 8, 9, 10, 5, 6 })
            joints.Add((parent < 0 ? person : joints[parent].Object).Child("Joint").Transform);
        // Posed once only, so that a turn which piles up from frame to frame would show.
        person.Add<Gait>(gait => gait.Joints = [.. joints]).Enabled = false;
        _arms = person.Add<ArmAiming>(arms => (arms.Joints, arms.Held) = ([.. joints], person.Child("Held").Transform));
    }

    [Fact]
    public void The_held_thing_eases_onto_the_target_and_the_torso_takes_its_share()
    {
        // This lies about 60 degrees to the right (17 across, 10 ahead), so the 30 degrees
        // expected of the torso below are half the turn.
        _arms.Target = new(17, 1.4f, 10);
        float Error() => Maths.Angle(_arms.Held!.Forward, _arms.Target - _arms.Held.Position);
        Frames(2);
        Assert.True(Error() > 45);
        Seconds(1);
        Assert.Equal(0, Error(), 0.01f);
        Assert.Equal(30, _arms.Joints[Torso].EulerAngles.Y, 1f);
    }

    [Fact]
    public void A_target_that_goes_right_round_never_makes_the_aim_jump_or_pass_its_limit()
    {
        (_arms.LargestAngle, _arms.Target) = (70, new(0, 1.4f, 10));
        // The aim settles first, so that the loop measures nothing but the target's own steps of
        // one degree.
        Seconds(1);
        for (var degrees = 0; degrees <= 360; degrees++)
        {
            var before = _arms.Held!.Forward;
            _arms.Target = Vector3.Transform(new Vector3(0, 1.4f, 10), Rotation.Euler(0, degrees, 0));
            Frame();
            // Behind the back the aim must cross from one limit to the other, and it has to spread
            // that over many frames.
            Assert.InRange(Maths.Angle(before, _arms.Held.Forward), 0, 8);
            Assert.InRange(Maths.Angle(Vector3.UnitZ, _arms.Held.Forward), 0, 70.01f);
        }
    }

    [Fact]
    public void Switched_on_and_off_the_hands_glide_from_the_walk_and_back_to_it()
    {
        _arms.Get<Gait>()!.Enabled = true;
        _arms.Enabled = false;
        _arms.Target = new(0, 1.4f, 10);
        Seconds(0.5);
        var hand = _arms.Joints[LeftHand];
        var hanging = hand.Position;
        foreach (var isOn in new[] { true, false })
        {
            _arms.Enabled = isOn;
            for (var i = 0; i < 30; i++)
            {
                var before = hand.Position;
                Frame();
                Assert.Equal(before, hand.Position, new Near(0.2f));
            }
            // Raised, the hand ends more than 0.5 from where it hung; switched off, it must be
            // back within that distance.
            Assert.Equal(isOn, Vector3.Distance(hanging, hand.Position) > 0.5f);
        }
    }

    [Fact]
    public void A_thing_that_comes_into_the_hands_or_goes_makes_nothing_jump()
    {
        _arms.Get<Gait>()!.Enabled = true;
        var (thing, hand, torso) = (_arms.Held, _arms.Joints[LeftHand], _arms.Joints[Torso]);
        (_arms.Held, _arms.Target) = (null, new(17, 1.4f, 10));
        Seconds(0.5);
        foreach (var held in new[] { thing, null })
        {
            _arms.Held = held;
            for (var i = 0; i < 30; i++)
            {
                var (place, turn) = (hand.Position, torso.Rotation);
                Frame();
                Assert.Equal(place, hand.Position, new Near(0.25f));
                Assert.InRange(Rotation.Angle(turn, torso.Rotation), 0, 6);
            }
            Assert.Equal(held is not null, Maths.Angle(Vector3.UnitZ, torso.Forward) > 25);
        }
    }

    [Fact]
    public void In_a_pause_the_arms_stay_half_raised()
    {
        _arms.Target = new(0, 1.4f, 10);
        // Four frames end in the middle of the raise, where any further easing would show as
        // movement.
        Frames(4);
        Time.Scale = 0;
        Frame();
        var place = _arms.Joints[LeftHand].Position;
        Frames(30);
        Assert.Equal(place, _arms.Joints[LeftHand].Position, new Near(0.001f));
    }

    [Fact]
    public void A_hand_goes_to_its_target_also_with_nothing_held()
    {
        (_arms.Held, _arms.LeftHandTarget) = (null, new SceneObject().Transform);
        _arms.LeftHandTarget.Position = new(-0.3f, 1.5f, 0.4f);
        Seconds(0.3);
        Assert.Equal(_arms.LeftHandTarget.Position, _arms.Joints[LeftHand].Position, new Near(0.08f));
    }
}
