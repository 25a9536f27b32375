/*
 * Measures flicks, reaction times and tracking with real mouse input against one target 20 degrees
 * to the right. The constructor starts the session and builds the target switched off, so nothing
 * is timed until a test calls Appear. Providers are initialized before that, so that they hear of
 * the spawn. Turn then moves the view by a number of degrees, and the tests compare the values of
 * the providers with the angles and times they produced.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Targets;

namespace Vantor.Session.Tests;

/// <summary>A target at the right of the view, real mouse movements, and what is made of them.</summary>
public sealed class FlickTests : IDisposable
{
    private readonly Play _play = new("S_Practice");
    private readonly Transform _target;
    /// <summary>
    /// A first guess that Turn corrects from what it sees. The better value is kept for later turns
    /// in the same test.
    /// </summary>
    private float _countsPerDegree = 20;

    public FlickTests()
    {
        // The first shot only starts the session.
        _play.Frames(2);
        _play.Fire();
        _play.Seconds(0.5);
        var view = Camera.Main!.Transform;
        var target = new SceneObject("Target") { Layer = GameLayers.Target };
        // Switched off before its parts are added, so that it appears first through Appear.
        target.SetActive(false);
        var aside = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 20 * Maths.DegreesToRadians);
        // The place is taken from the view as it is now: ten units away, turned aside about the
        // vertical axis.
        target.Transform.Position = view.Position + Vector3.Transform(view.Forward, aside) * 10;
        target.Add<SphereCollider>();
        target.Add<ActiveTargetDetectorTarget>(self => self._transforms = [target.Transform]);
        _target = target.Transform;
    }

    public void Dispose() => _play.Dispose();

    /// <summary>
    /// The target stands at 20 degrees, so a turn of 10 ends 10 short of it and a turn of 30 ends
    /// 10 past it.
    /// </summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(30, true)]
    public void A_missed_flick_stops_short_of_its_target_or_goes_past_it(float degrees, bool isOvershoot)
    {
        StatisticProvider[] over =
        [
            new OverShootStatisticProvider(), new OverShootStatisticProvider { _useContinuousAimTracker = true }, new FirstShotOvershootStatisticProvider(),
        ];
        StatisticProvider[] under =
        [
            new UnderShootStatisticProvider(), new UnderShootStatisticProvider { _useContinuousAimTracker = true }, new FirstShotUndershootStatisticProvider(),
        ];
        var firstShots = new FirstShotAccuracyStatisticProvider();
        foreach (var provider in (StatisticProvider[])[.. over, .. under, firstShots]) provider.Initialize(addToStatsUI: false);

        Appear();
        Turn(degrees);
        _play.Fire();

        // One missed shot is the whole sample, so the matching kind stands at 100 and the other at
        // 0.
        Assert.All(isOvershoot ? over : under, static provider => Assert.Equal(100, provider.GetValue()));
        Assert.All(isOvershoot ? under : over, static provider => Assert.Equal(0, provider.GetValue()));

        // Only the first shot at a target counts as one.
        Turn(20 - degrees);
        // Both cases now point at the target, 10 + 10 or 30 - 10, so this shot is aimed well and
        // would raise the accuracy if it counted.
        _play.Fire();
        Assert.Equal(0, firstShots.GetValue());
    }

    [Fact]
    public void Reaction_and_time_to_target_run_from_the_spawn()
    {
        StatisticProvider reaction = new ReactionTimeStatisticProvider(), toTarget = new TimeToTargetStatisticProvider();
        reaction.Initialize(addToStatsUI: false);
        toTarget.Initialize(addToStatsUI: false);
        Appear();
        _play.Seconds(0.3);
        // The two turns add up to the 20 degrees of the target. The first sets off the reaction,
        // and the second brings the view onto it.
        Turn(8);
        _play.Seconds(0.2);
        Turn(12);
        _play.Frames(2);

        // Two frames go by while the target appears, and one with the first movement.
        Assert.Equal(0.35f, reaction.GetValue(), 0.001f);
        // The 0.35 seconds up to the reaction and the pause of 0.2 make the lower limit. The rest
        // is room for the frames that Turn needs.
        Assert.InRange(toTarget.GetValue(), 0.55f, 0.7f);
    }

    [Fact]
    public void Reactions_to_a_turning_target_count_once_also_when_it_comes_back()
    {
        var monitor = _target.Object.Add<TargetTrackingMonitor>();
        var provider = new TrackReactivityTimeStatisticProvider();
        provider.Initialize(addToStatsUI: false);
        Appear();
        monitor.OnTrackingReacted.Raise(0.2f);
        monitor.OnTrackingReacted.Raise(0.4f);
        monitor.OnTrackingResumed.Raise(0.1f);
        // The mean of the reactions and the time of the resumption are added: (0.2 + 0.4) / 2 +
        // 0.1 = 0.4.
        Assert.Equal(0.4f, provider.GetValue(), 0.0001f);

        // The same object goes and comes back, so a provider that listened again without care
        // would hear its monitor twice.
        _target.Object.SetActive(false);
        Appear();
        monitor.OnTrackingReacted.Raise(0.9f);
        // Counted once, 0.9 gives 1.5 / 3 + 0.1 = 0.6. Counted twice it would give 2.4 / 4 + 0.1 =
        // 0.7.
        Assert.Equal(0.6f, provider.GetValue(), 0.0001f);
        provider.Dispose();
        // A disposed provider no longer listens, so even a large value changes nothing.
        monitor.OnTrackingReacted.Raise(9);
        Assert.Equal(0.6f, provider.GetValue(), 0.0001f);
    }

    /// <summary>
    /// Announces the spawn before the target is switched on, then lets two frames pass. Those
    /// frames are part of the times measured from the spawn.
    /// </summary>
    private void Appear()
    {
        Bus.Send(EventNames.ON_OBJECT_SPAWNED, 0);
        _target.Object.SetActive(true);
        _play.Frames(2);
    }

    /// <summary>Turns the view to the right, by as many counts of the mouse as that takes.</summary>
    private void Turn(float degrees)
    {
        var view = Camera.Main!.Transform;
        var goal = view.EulerAngles.Y + degrees;
        for (var i = 0; i < 8; i++)
        {
            // The difference is taken the short way round, so a goal beyond 360 degrees is still
            // reached.
            var left = Maths.DeltaAngle(view.EulerAngles.Y, goal);
            if (MathF.Abs(left) < 0.1f) return;
            var before = view.EulerAngles.Y;
            _play.Run.Input.MoveMouse(new Vector2(left * _countsPerDegree, 0));
            _play.Frames(1);
            var turned = Maths.DeltaAngle(before, view.EulerAngles.Y);
            // Scales the guess by wanted over achieved: if 10 degrees were wanted and 5 came, the
            // counts per degree double. A turn of almost nothing is left out, as dividing by it
            // would spoil the guess.
            if (MathF.Abs(turned) > 0.01f) _countsPerDegree *= left / turned;
        }
    }
}
