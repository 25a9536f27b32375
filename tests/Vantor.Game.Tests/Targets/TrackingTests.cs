using Vantor.Foundation.Tests;
using Vantor.Player;

namespace Vantor.Targets.Tests;

public sealed class TrackingTests : IDisposable
{
    private readonly Stage _stage = new(framesPerSecond: 100);
    private readonly List<string> _heard = [];
    private readonly LookAtDetector _detector;
    private readonly Runner _runner;
    private readonly Transform _eye;
    private float _turn = 0.5f; // degrees a frame

    public TrackingTests()
    {
        _eye = new SceneObject("Eye") { Tag = Tags.MainCamera }.Add<Camera>().Transform;
        var target = new SceneObject("Root").Child("Target", target =>
        {
            target.Transform.Position = new(0, 0, 10);
            target.Add<Runner>();
            target.Add<LookAtDetector>(detector => detector.Enabled = false); // the test looks
            target.Add<TargetTrackingMonitor>(monitor => monitor._motor = target.Get<Runner>());
        });
        (_detector, _runner) = (target.Get<LookAtDetector>()!, target.Get<Runner>()!);
        var monitor = target.Get<TargetTrackingMonitor>()!;
        monitor.OnTrackingEnter.Add(() => _heard.Add("on"));
        monitor.OnTrackingExit.Add(() => _heard.Add("off"));
        monitor.OnTrackingLost.Add(() => _heard.Add("lost"));
        monitor.OnTrackingReacted.Add(time => _heard.Add(FormattableString.Invariant($"reacted {time:0.0}")));
        monitor.OnTrackingResumed.Add(time => _heard.Add(FormattableString.Invariant($"resumed {time:0.0}")));
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Reaction_and_correction_are_timed_from_where_the_target_turned()
    {
        Follow(0.3f, isOnTarget: true);
        _runner.DesiredVelocity = -_runner.DesiredVelocity;
        Follow(0.05f, isOnTarget: true);
        Follow(0.25f, isOnTarget: false);
        _turn = -_turn;
        Follow(0.3f, isOnTarget: false);
        Follow(0.2f, isOnTarget: true);
        Assert.Equal("on, off, lost, reacted 0.3, on, resumed 0.3", string.Join(", ", _heard));
    }

    [Fact]
    public void A_slow_answer_is_timed_from_the_first_sign_of_the_turn_and_a_tremble_is_none()
    {
        Follow(0.3f, isOnTarget: true);
        for (var flicker = 0; flicker < 5; flicker++)
        {
            _runner.DesiredVelocity = -_runner.DesiredVelocity;
            Follow(0.04f, isOnTarget: true);
        }
        _turn = -_turn;
        Follow(0.01f, isOnTarget: true);
        _turn = -_turn;
        Follow(0.19f, isOnTarget: true);
        _turn = -_turn;
        Follow(0.3f, isOnTarget: true);
        Assert.Equal("on, reacted 0.4", string.Join(", ", _heard));
    }

    [Fact]
    public void A_glance_is_no_tracking_and_a_target_that_dies_ends_it_once()
    {
        Follow(0.08f, isOnTarget: true);
        Follow(0.1f, isOnTarget: false);
        Assert.Empty(_heard);

        Follow(0.2f, isOnTarget: true);
        _runner.Object.Destroy();
        _stage.Frames(3);
        Assert.Equal("on, off", string.Join(", ", _heard));
    }

    private void Follow(float seconds, bool isOnTarget)
    {
        _detector.LookedAt = isOnTarget;
        for (var frame = 0; frame < seconds * 100 - 0.5f; frame++)
        {
            _eye.Rotation *= Rotation.AngleAxis(_turn, Vector3.UnitY);
            _stage.Frames(1);
        }
    }

    private sealed class Runner : Component, IDesiredVelocity
    {
        public Vector3 DesiredVelocity { get; set; } = Vector3.UnitX;
    }
}
