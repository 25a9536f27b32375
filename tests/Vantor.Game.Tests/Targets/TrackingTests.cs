/*
 * Plays a hand that follows a running target with the camera and checks what TargetTrackingMonitor
 * reports about it. Follow sweeps the aim sideways and tells the detector whether it is on the
 * target, while Runner moves the target itself. The monitor's events are collected in _heard as
 * text and in _reactions as numbers, which the tests compare at the end. The aim and its speed are
 * fields, so successive calls of Follow continue one movement.
 */
using Vantor.Foundation.Tests;
using Vantor.Player;

namespace Vantor.Targets.Tests;

public sealed class TrackingTests : IDisposable
{
    /// <summary>
    /// Frame has to match the stage's 100 frames per second, because Follow moves the aim by it
    /// once per stage frame.
    /// </summary>
    private const float Distance = 30, Speed = 3, Frame = 0.01f;

    private readonly Stage _stage = new(framesPerSecond: 100);
    private readonly List<string> _heard = [];
    private readonly List<float> _reactions = [];
    private readonly LookAtDetector _detector;
    private readonly Runner _runner;
    private readonly Transform _eye;
    private float _aim, _aimSpeed = Speed; // metres to the right, at the target

    public TrackingTests()
    {
        _eye = new SceneObject("Eye") { Tag = Tags.MainCamera }.Add<Camera>().Transform;
        var target = new SceneObject("Root").Child("Target", target =>
        {
            target.Transform.Position = new(0, 0, Distance);
            target.Add<Runner>();
            target.Add<LookAtDetector>(detector => detector.Enabled = false); // the test looks
            // The monitor learns the target's movement through this motor, so the tests can turn
            // the target by setting DesiredVelocity.
            target.Add<TargetTrackingMonitor>(monitor => monitor._motor = target.Get<Runner>());
        });
        (_detector, _runner) = (target.Get<LookAtDetector>()!, target.Get<Runner>()!);
        var monitor = target.Get<TargetTrackingMonitor>()!;
        monitor.OnTrackingEnter.Add(() => _heard.Add("on"));
        monitor.OnTrackingExit.Add(() => _heard.Add("off"));
        monitor.OnTrackingLost.Add(() => _heard.Add("lost"));
        monitor.OnTrackingReacted.Add(time => _heard.Add(FormattableString.Invariant($"reacted {time:0.0}")));
        monitor.OnTrackingReacted.Add(_reactions.Add);
        monitor.OnTrackingResumed.Add(time => _heard.Add(FormattableString.Invariant($"resumed {time:0.0}")));
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The hand turns 0.05 + 0.25 = 0.3 s after the target, which is the reaction. The time to
    /// resume counts from the hand's turn to being back on target. In the second case that comes
    /// after 0.1 s, so "on" is heard before the reaction is reported.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "on, off, lost, reacted 0.3, on, resumed 0.5")]
    [InlineData(0.1f, "on, off, lost, on, reacted 0.3, resumed 0.1")] // back on it before the answer is certain
    public void Reaction_and_correction_are_timed_from_where_the_target_turned(float correction, string heard)
    {
        Follow(1, isOnTarget: true);
        _runner.DesiredVelocity = -_runner.DesiredVelocity;
        Follow(0.05f, isOnTarget: true);
        Follow(0.25f, isOnTarget: false);
        _aimSpeed = -_aimSpeed;
        Follow(correction, isOnTarget: false);
        Follow(0.5f, isOnTarget: true);
        Assert.Equal(heard, string.Join(", ", _heard));
    }

    [Theory]
    [InlineData(0.16f, 8, 0, 0)] // it turns as gently as the target
    [InlineData(0.4f, 8, 0, 0.5f)]
    [InlineData(0.16f, 8, 0.16f, 0.5f)] // it jerks back onto the target
    [InlineData(0.25f, 36, 0.1f, 1)]
    public void A_hand_reads_its_reaction_however_it_turns_and_trembles(float reaction, float braking, float catchUp, float tremble)
    {
        _runner.Acceleration = braking;
        var random = new Random(1);
        // The queue delays what the hand sees. For 0.16 s it holds 15 entries, not 16, because the
        // velocity read at the top of a frame already dates from the update before it.
        var seen = new Queue<float>(Enumerable.Repeat(Speed, (int)MathF.Round(reaction / Frame) - 1));
        var known = Speed;
        for (var frame = 1; frame < 950; frame++)
        {
            if (frame % 150 == 0) _runner.DesiredVelocity = -_runner.DesiredVelocity;
            seen.Enqueue(_runner.Velocity.X);
            var change = seen.Dequeue() - known;
            known += change;
            // The hand moves at the delayed speed, plus a jerk proportional to the delayed
            // acceleration, plus noise of at most tremble either way. With braking 8 and catchUp
            // 0.16, change is 0.08 and the jerk 0.16 * 0.08 / 0.01 = 1.28.
            _aimSpeed = known + catchUp * change / Frame + tremble * (2 * random.NextSingle() - 1);
            Follow(Frame, isOnTarget: true);
        }
        Assert.Equal(5, _reactions.Count);
        Assert.Equal(reaction, _reactions.Average(), 0.017f);
    }

    [Fact]
    public void An_aim_that_swings_to_and_fro_by_itself_has_no_reaction()
    {
        for (var frame = 1; frame < 600; frame++)
        {
            if (frame % 150 == 0) _runner.DesiredVelocity = -_runner.DesiredVelocity;
            // The aim reverses every 17 frames whatever the target does, so a reversal that
            // happens to follow a turn must not pass for a reaction.
            if (frame % 17 == 0) _aimSpeed = -_aimSpeed;
            Follow(Frame, isOnTarget: true);
        }
        Assert.Empty(_reactions);
    }

    [Fact]
    public void A_glance_is_no_tracking_and_a_target_that_dies_ends_it_once()
    {
        // 0.08 s on target is too short to count as tracking, so neither its start nor its end is
        // heard.
        Follow(0.08f, isOnTarget: true);
        Follow(0.1f, isOnTarget: false);
        Assert.Empty(_heard);

        Follow(0.2f, isOnTarget: true);
        _runner.Object.Destroy();
        // Extra frames after the destruction would reveal a second "off" or a late "lost".
        _stage.Frames(3);
        Assert.Equal("on, off", string.Join(", ", _heard));
    }

    private void Follow(float seconds, bool isOnTarget)
    {
        _detector.LookedAt = isOnTarget;
        // Subtracting half a frame rounds the count, so 0.05 s gives five frames even if the float
        // product lands slightly above 5.
        for (var frame = 0; frame < seconds * 100 - 0.5f; frame++)
        {
            // The eye turns before the stage advances, so the components see the new aim in that
            // same frame.
            _eye.LookAt(new Vector3(_aim += _aimSpeed * Frame, 0, Distance));
            _stage.Frames(1);
        }
    }

    private sealed class Runner : Component, IDesiredVelocity
    {
        public Vector3 DesiredVelocity { get; set; } = Vector3.UnitX * Speed;
        public Vector3 Velocity { get; private set; } = Vector3.UnitX * Speed;
        /// <summary>
        /// The default allows a change of 10 in one frame, enough to go from 3 to -3 at once; a low
        /// value such as 8 spreads the turn over 0.75 s.
        /// </summary>
        public float Acceleration { get; set; } = 1000;

        protected override void OnUpdate()
        {
            Velocity = Maths.MoveTowards(Velocity, DesiredVelocity, Acceleration * Time.Delta);
            Transform.Position += Velocity * Time.Delta;
        }
    }
}
