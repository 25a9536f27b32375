/*
 * Checks timers, task queues, stopwatches and animation coroutines against simulated time. A stage
 * advances by a fixed frame length, so the moment at which a callback runs can be stated exactly,
 * and callbacks leave their traces in a log or a flag. The tests cover scaled and real time, scene
 * changes, pausing, cancelling and callbacks that throw.
 */
namespace Vantor.Foundation.Tests;

public sealed class TimingTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(50)]
    [InlineData(60)]
    [InlineData(240)]
    public void Times_are_kept_at_any_frame_rate_through_pauses_and_scene_changes(int framesPerSecond)
    {
        using var stage = new Stage(framesPerSecond, new TestLevel("Next"));
        var log = new List<string>();
        var frames = 0;
        // Frames go on being counted while Time.Scale is 0, so logged times are those of the stage
        // and not of the scaled clock.
        MonoHook.LateUpdateEvent += () => frames++;
        void Say(string what) => log.Add(FormattableString.Invariant($"{what} {Math.Round((double)frames / framesPerSecond, 1):0.0}"));

        TimerX.Register(1, () => Say("timer"));
        TimerX.Register(0.4f, () => Say("loop"), isLoopedInfinitely: true);
        TimerX.Register(1.5f, () => Say("real timer"), useRealTime: true);
        TaskManager.WaitForSeconds(0.5f).Then(() => Say("queue")).ThenWaitForSeconds(2).Then(() => Say("late queue"));
        var stopwatch = MonoTimer.Create(0.6f, loopCount: 1);
        stopwatch.OnFinish += () => Say("stopwatch");
        stopwatch.Activate();

        stage.Seconds(0.9);
        // For one second only real time moves. What is due at scaled 1.0 comes at 2.0, and what is
        // due at 1.2 comes at 2.2, while the real timer fires during the halt at 1.5.
        Time.Scale = 0;
        stage.Seconds(1);
        Time.Scale = 1;
        stage.Seconds(0.3);
        // The stopwatch appears twice because loopCount 1 means one repeat after the first run.
        Assert.Equal(
            ["loop 0.4", "queue 0.5", "stopwatch 0.6", "loop 0.8", "real timer 1.5", "timer 2.0", "loop 2.2", "stopwatch 2.2"],
            log);

        // Timers belong to their scene, queues to nobody.
        log.Clear();
        TimerX.Register(0.1f, () => Say("lost"));
        stage.Load("Next");
        TimerX.Register(0.1f, () => Say("new"));
        stage.Seconds(2);
        // The times are cut off and only names compared. The endless loop ended with its scene
        // too, while the queue's second wait, due at scaled 2.5, still completes.
        Assert.Equal(["new", "late queue"], log.Select(line => line[..line.LastIndexOf(' ')]));
        Assert.Empty(stage.Warnings);
    }

    [Fact]
    public void A_timer_tells_its_time_whatever_happened_to_it()
    {
        using var stage = new Stage();
        var seen = new List<float>();
        var running = TimerX.Register(1, null, seen.Add);
        var paused = TimerX.Register(1, null);
        var cancelled = TimerX.Register(1, null);
        var owner = new SceneObject().Add<Plain>();
        // Tied to its owner: once that is destroyed the timer counts as done, but its callback
        // must not run.
        var orphan = owner.AttachTimer(1, () => Assert.Fail("Its owner is gone."));

        stage.Seconds(0.4);
        paused.Pause();
        cancelled.Cancel();
        owner.Destroy();
        stage.Seconds(5);

        // 5.4 seconds have passed, yet the elapsed time stops at the duration of 1.
        Assert.Equal((1f, 1f), (running.TimeElapsed, seen[^1]));
        Assert.True(running.IsCompleted);
        Assert.Equal(0.4f, paused.TimeElapsed, 0.0001f);
        Assert.Equal(0.4f, cancelled.TimeElapsed, 0.0001f);
        Assert.False(paused.IsDone);
        Assert.True(cancelled.IsDone && orphan.IsDone);

        // The timer goes on from 0.4, so 0.55 more gives 0.95 and the last 0.05 completes it.
        paused.Resume();
        stage.Seconds(0.55);
        Assert.False(paused.IsCompleted);
        stage.Seconds(0.05);
        Assert.True(paused.IsCompleted);

        var ran = false;
        // A zero duration completes inside Register, before the call returns.
        Assert.True(TimerX.Register(0, () => ran = true).IsCompleted);
        Assert.True(ran);
    }

    [Fact]
    public void A_failing_callback_stops_neither_the_others_nor_its_own_completion()
    {
        using var stage = new Stage();
        var log = new List<string>();
        var failing = TimerX.Register(0.1f, () => throw new InvalidOperationException("first"));
        TimerX.Register(0.1f, () => log.Add("timer"));
        TaskManager.StartWith(() => log.Add("queue"));
        TaskManager.StartWith(() => throw new InvalidOperationException("second"));

        stage.Frames(1);
        Assert.Equal(["queue"], log);
        // Stopping the queues must leave the timers alone; both are still to fire at 0.1 seconds.
        TaskManager.StopAllTaskQueues();
        stage.Seconds(1);

        Assert.Equal(["queue", "timer"], log);
        Assert.True(failing.IsCompleted);
        // The exceptions end up as errors reported on the stage, where the test has to claim them.
        stage.ExpectError("first");
        stage.ExpectError("second");
    }

    [Fact]
    public void Queues_made_while_the_first_scene_wakes_run_once_a_frame()
    {
        var steps = 0;
        using var stage = new Stage(60, new TestLevel("Opened directly", scene => scene.Add<QueueStarter>("Starter", starter => starter._step = () => steps++)));
        stage.Load("Opened directly");
        // Steps taken during loading do not count. Ten frames must then add exactly ten; a queue
        // driven twice per frame would add twenty.
        steps = 0;
        stage.Frames(10);
        Assert.Equal(10, steps);
    }

    [Theory]
    [InlineData(HelperCoroutines.AnimationType.Linear, new[] { 2, 3, 4, 5, 6f })]
    [InlineData(HelperCoroutines.AnimationType.PingPong, new[] { 2, 4, 6, 4, 2f })]
    public void A_parameter_is_driven_through_its_range(HelperCoroutines.AnimationType type, float[] expected)
    {
        // Frames last 0.125 seconds, so half a second takes four of them and gives five samples
        // with the start. PingPong reaches 6 halfway and comes back to 2.
        using var stage = new Stage(8);
        var animator = new SceneObject().Add<Animator>(animator => animator.Graph = new AnimationGraph().Floats("Kick").Add("Rest"));
        var isOver = false;
        stage.Frame();
        animator.StartStep(HelperCoroutines.AnimateNormalizedAnimationParameter(animator, "Kick", 0.5f, () => isOver = true, type, (2, 6)));
        var seen = new List<float> { animator.GetFloat("Kick") };
        // The limit ends the loop if the callback never comes.
        while (!isOver && seen.Count < 10)
        {
            stage.Frame();
            seen.Add(animator.GetFloat("Kick"));
        }
        Assert.Equal(expected, seen);
    }

    [Fact]
    public void A_queue_can_be_frozen_for_a_while()
    {
        using var stage = new Stage();
        var done = false;
        var queue = TaskManager.WaitUntil(waited => waited > 0.5f).Then(() => done = true);
        // About 0.2 seconds are waited before the freeze, which lasts until 2.2. The remaining 0.3
        // run out near 2.5, between the two checks.
        queue.Pause(delay: 0.2f, duration: 2);
        stage.Seconds(2.4);
        Assert.False(done);
        stage.Seconds(0.3);
        Assert.True(done);
    }

    private sealed class QueueStarter : Component
    {
        [Authored] internal Action _step = null!;

        /// <summary>
        /// The condition never becomes true, so the step runs again each time the queue is polled.
        /// </summary>
        protected override void OnCreated() => TaskManager.WaitUntil(_ =>
        {
            _step();
            return false;
        });
    }
}
