/*
 * Tests the harness that the other engine tests rely on: TestRun must turn unexpected errors into
 * failures, give up waiting in time, and keep parallel runs apart. Where Dispose itself is
 * expected to throw, the run is made without using and disposed inside the assertion.
 */
using Xunit.Sdk;

namespace Vantor.Engine.Tests;

public sealed class TestRunTests
{
    [Theory]
    [InlineData("set-up")]
    [InlineData("frame")]
    [InlineData("end")]
    public void An_error_that_nobody_expected_fails_the_test(string moment)
    {
        // Called at all three moments but logs at only one, so each row proves that its own moment
        // is watched.
        void Reach(string now)
        {
            if (now == moment) Log.Error($"Broken in the {now}");
        }
        var run = new TestRun(new RunOptions { Game = new GameDefinition { Setup = () => Reach("set-up") } });
        // Replaces the log's output with nothing; the run must collect the errors all the same.
        run.Run.Log.Written = static (_, _) => { };
        run.Run.Quitting.Add(() => Reach("end"));
        new SceneObject().Add<EveryFrame>(hook => hook.Act = () => Reach("frame"));
        run.Frames(2);
        // The quitting handler runs within Dispose, so errors can be judged only after it.
        Assert.Contains($"Broken in the {moment}", Assert.Throws<FailException>(run.Dispose).Message);
    }

    [Fact]
    public void An_expected_error_must_have_come_and_excuses_no_other()
    {
        var run = new TestRun();
        Log.Error("The disk is full");
        Log.Error("The line is dead");
        Assert.Throws<FailException>(() => run.ExpectError("fire", times: null));
        Assert.Throws<FailException>(() => run.ExpectError("disk", times: 2));
        // Takes the matching error off the list. The two refused calls before it must have left
        // the list as it was, and the remaining error still fails Dispose.
        run.ExpectError("disk");
        Assert.Equal(["The line is dead"], run.Errors);
        Assert.Throws<FailException>(run.Dispose);
    }

    [Fact]
    public void Waiting_ends_and_says_for_what()
    {
        using var run = new TestRun();
        // The message has to quote the condition itself, so a reader sees what never came true.
        Assert.Contains("Time.Now < 0", Assert.Throws<FailException>(() => run.Until(() => Time.Now < 0, atMost: 2)).Message);
        Assert.Equal(2, Time.Now, 0.02);
    }

    [Fact]
    public void Two_runs_side_by_side_keep_their_scenes_and_errors_apart()
    {
        // Both runs share the same options and even the same Room, so only the runs themselves can
        // keep the scenes apart.
        var options = new RunOptions { Game = new GameDefinition { Levels = [new Room()] } };
        using TestRun first = new(options), second = new(options);
        first.Load("Room");
        first.Until(() => Scenes.Active.Name == "Room");
        // Outside a call on first, the static Scenes belongs to second, which was started last and
        // has loaded nothing.
        Assert.NotEqual("Room", Scenes.Active.Name);

        // Enter makes first the current run until the block ends, so the static Log reaches it.
        using (first.Enter()) Log.Error("Only here");
        Assert.Empty(second.Errors);
        first.ExpectError("Only here");
    }

    private sealed class Room : Level
    {
        public override string Name => "Room";

        protected override void Build(SceneBuilder scene) => scene.Add<EveryFrame>("Clock");
    }

    private sealed class EveryFrame : Component
    {
        public Action? Act { get; set; }

        protected override void OnUpdate() => Act?.Invoke();
    }
}
