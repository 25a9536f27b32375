/*
 * Checks behaviour trees: the order in which tasks start, run and stop, how nodes interrupt one
 * another, and how variables are found and converted. Own puts a GraphOwner and a Blackboard on a
 * new object, and Work makes tasks that write each step into the shared _trace. Tick runs one
 * frame and returns what was written since the last call, so a test reads as a list of frames.
 * Since Tick empties the trace, an unread frame shows up in the next result.
 */
using System.Numerics;
using static Vantor.Engine.Tree;

namespace Vantor.Engine.Tests;

public sealed class TreeTests : TestRun
{
    private readonly List<string> _trace = [];

    [Fact]
    public void A_tree_starts_in_the_next_frame_and_loses_none_between_tasks_or_passes()
    {
        Own(_ => Forever(Sequence(Work("a", 2), Work("b", 2))));
        Assert.Empty(_trace);
        Assert.Equal("+a a", Tick());
        // The second task starts in the frame in which the first ends, and so does the next pass
        // of Forever.
        Assert.Equal("a -a +b b", Tick());
        Assert.Equal("b -b +a a", Tick());
    }

    [Fact]
    public void Instant_passes_and_ended_trees_take_a_frame_each()
    {
        // Each pass ends within its frame, and the second waits for the next one, with Resting in
        // between. After Success the tree starts over in the third frame.
        var owner = Own(_ => Repeat(2, Work("a", 1)));
        Assert.Equal("+a a -a", Tick());
        Assert.Equal(NodeStatus.Resting, owner.Result);
        Assert.Equal("+a a -a", Tick());
        Assert.Equal(NodeStatus.Success, owner.Result);
        Assert.Equal("+a a -a", Tick());
    }

    [Fact]
    public void Switching_off_stops_every_running_task_once_and_switching_on_starts_at_the_root()
    {
        // Task d ends in its first frame, so only b and c still run and have something to stop.
        var owner = Own(_ => Sequence(Work("a", 1), Together(Work("b"), Work("c"), Work("d", 1))));
        Tick();
        owner.Object.SetActive(false);
        // The tree has already stopped with its object; this second stop must leave no further
        // mark.
        owner.StopTree();
        Assert.Equal("-b -c", Tick());
        owner.Object.SetActive(true);
        Assert.StartsWith("+a a -a +b", Tick());
    }

    [Fact]
    public void A_task_that_switches_its_own_object_off_is_the_last_to_run()
    {
        Own(_ => Together(Work("a"), Sequence(new Call(owner => owner.Object.SetActive(false)), Work("b")), Work("c")));
        // Neither b nor c may start after the object is off, while a, already running, is still
        // stopped.
        Assert.Equal("+a a -a", Tick());
    }

    [Fact]
    public void A_task_that_fails_in_its_stop_keeps_no_other_from_stopping()
    {
        var owner = Own(_ => Together(new FailsToStop(), Work("a")));
        Tick();
        owner.Enabled = false;
        // The first task throws while stopping, and the second must still get its turn.
        Assert.Equal("-a", Tick());
        ExpectError("FailsToStop");
    }

    [Fact]
    public void A_blackboard_may_come_after_its_owner()
    {
        var item = new SceneObject("Agent");
        // The owner is added before the blackboard exists, so the variable has to be looked up
        // later than the tree is built.
        item.Add<GraphOwner>(owner => owner.Graph = new BehaviourGraph("Test", v => Sequence(IsTrue(v["Go"]), Work("a"))));
        item.Add<Blackboard>().Set("Go", true);
        Assert.Equal("+a a", Tick());
    }

    [Fact]
    public void Reactive_nodes_and_guards_interrupt_what_runs()
    {
        // The first branch has priority as long as Alarm is set. The second is thrown back to its
        // start when Again is set, and Consume clears that variable, so it happens once per
        // setting.
        var board = Own(v => ReactiveSelector(
            While(IsTrue(v["Alarm"]), Work("flee")),
            RestartIf(Consume(v["Again"]), Alongside(Work("walk", 3), Work("hum"))))).Blackboard!;
        Assert.Equal("+walk walk +hum hum", Tick());
        board.Set("Again", true);
        Assert.Equal("-walk -hum +walk walk +hum hum", Tick());
        Assert.Equal("walk hum", Tick());
        // The third update since the restart ends walk, and hum, which would go on without end, is
        // stopped with it.
        Assert.Equal("walk -walk -hum", Tick());
        // Starts walk and hum again, so that the alarm has something to interrupt.
        Tick();
        board.Set("Alarm", true);
        // The branch that takes over starts before the old one is stopped; when the alarm ends,
        // flee stops first.
        Assert.Equal("+flee flee -walk -hum", Tick());
        board.Set("Alarm", false);
        Assert.Equal("-flee +walk walk +hum hum", Tick());
    }

    [Fact]
    public void A_choice_follows_its_weights_and_its_limit_of_repeats()
    {
        // Only a and b can be drawn: one n has no weight and the other is switched off by its
        // false. With weights of 9 and 1, about 100 of 1000 draws are b.
        var board = Own(v => Choice(v["Limit"],
            Option(0, Work("n", 1)), Option(9, Work("a", 1)), Option(false, 5, Work("n", 1)), Option(v["Rare"], Work("b", 1)))).Blackboard!;
        // A frame reads like "+a a -a", so its second character names the task drawn.
        string Draws() => string.Concat(Enumerable.Range(0, 1000).Select(_ => Tick()[1]));

        board.Set("Rare", 1);
        var free = Draws();
        Assert.DoesNotContain('n', free);
        Assert.InRange(free.Count(drawn => drawn == 'b'), 70, 130);
        board.Set("Limit", 2);
        Assert.DoesNotContain("aaa", Draws());
        board.Set("Rare", 0);
        // With Rare at 0 only a is left, and the limit of repeats must give way instead of leaving
        // nothing to choose.
        Assert.Equal(new string('a', 1000), Draws());
    }

    [Fact]
    public void A_task_without_its_agent_fails_and_says_so_once()
    {
        Own(_ => Selector(new NeedsBody(), Work("instead", 1)));
        Frames(3);
        // Frames does not empty the trace, so it holds all three frames: the fallback ran in each,
        // while the error came once.
        Assert.Equal(3, _trace.Count(line => line == "instead"));
        ExpectError("needs a Body");
    }

    [Fact]
    public void A_parameter_follows_the_nearest_variable_of_its_name_whenever_that_appears()
    {
        var owner = Own(_ => Idle());
        var shared = new SceneObject().Add<Blackboard>();
        // The search goes from the owner's own variables to its blackboard and then to the parent.
        // Each step below adds a nearer one, and the same parameter must follow without being made
        // again; 7 stands in while none exists.
        var speed = owner.Variables["Speed"].Or(7f);
        Assert.Equal((7, false), (speed.Value, speed.Exists));
        shared.Set("Speed", 1);
        owner.Blackboard!.Parent = shared;
        Assert.Equal(1, speed.Value);
        owner.Blackboard.Table.Declare("Speed", 2f);
        Assert.Equal(2, speed.Value);
        owner.Variables.Declare("Speed", 3f);
        // Writing goes to the nearest variable too: the owner's 3 becomes 4 and the blackboard
        // keeps its 2.
        speed.Value++;
        Assert.Equal((4, 2), (owner.Variables.Get<float>("Speed"), owner.Blackboard.Get<float>("Speed")));
        speed.MakeConstant(5);
        // A constant is cut off from the variables, so this changes nothing but the parameter
        // itself.
        speed.Value++;
        Assert.Equal(4, owner.Variables.Get<float>("Speed"));
    }

    [Fact]
    public void Values_convert_where_that_makes_sense_and_are_refused_elsewhere()
    {
        var board = new SceneObject().Add<Blackboard>();
        var tower = new SceneObject();
        tower.Transform.Position = new(1, 2, 3);
        board.Set("Tower", tower);
        // The type comes from the value, not from the object it is passed as, so Count becomes an
        // Int32: 3.4 is stored as 3, and the text is refused and leaves the 3 in place.
        board.Set<object>("Count", 2);
        board.Set("Count", 3.4f);
        board.Set("Count", "many");
        ExpectError("\"Count\" holds Int32");
        Assert.Equal(3, board.Get<float>("Count"));
        Assert.Equal(new Vector3(1, 2, 3), board.Get<Vector3>("Tower"));
        tower.Destroy();
        // The object may only be gone once a frame has passed.
        Frame();
        Assert.True(board.Find("Tower")!.IsNull);
    }

    [Fact]
    public void Copies_have_their_own_tree_and_variables_which_point_into_the_copy()
    {
        var template = Template.Make("Agent", item =>
        {
            // Points to the template's own child. In a copy it has to point to the copy's child,
            // which the last assertion checks.
            item.Add<Blackboard>().Set("Eye", item.Child("Eye").Transform);
            item.Add<GraphOwner>().Graph = new BehaviourGraph("Draw", v => Sequence(Draw(v["Luck"], 0, 1), Idle()));
        });
        var (first, second) = (template.Copy().Get<Blackboard>()!, template.Copy().Get<Blackboard>()!);
        Frame();
        Assert.NotEqual(first.Get<float>("Luck"), second.Get<float>("Luck"));
        Assert.Same(second.Transform[0], second.Get<Transform>("Eye"));
    }

    [Fact]
    public void Ticks_and_conversions_leave_no_garbage()
    {
        // The variables are read as other types than they were set with, such as an object as a
        // place and a whole number as a time, so that conversions run in each frame.
        var owner = Own(v => Forever(Alongside(
            Choice(v["Limit"], Option(v["Whole"], Delay(0, v["Whole"], 0.02f)), Option(1, Set<Vector3>(v["Place"], v["Other"]))),
            Try(IsSet(v["Other"]), IsNear(v["Other"], 1), Draw(v["Whole"], 1, 2), IsEqual(v["Place"], Vector3.One)))));
        owner.Blackboard!.Set("Other", owner.Object);
        owner.Blackboard.Set("Whole", 1);
        owner.Blackboard.Set("Limit", 2f);
        // Whatever is made once, on first use, is made in these frames and does not count in the
        // measured ones.
        Frames(50);
        Assert.Equal(0, Garbage.Of(() => Frames(50)));
    }

    private static GraphOwner Own(Func<VariableTable, TreeNode> build)
    {
        var item = new SceneObject("Agent");
        item.Add<Blackboard>();
        return item.Add<GraphOwner>(owner => owner.Graph = new BehaviourGraph("Test", build));
    }

    /// <summary>
    /// Without a number the task runs until something else stops it.
    /// </summary>
    private Traced Work(string name, int updates = int.MaxValue) => new(_trace, name, updates);

    /// <summary>What the tasks have done up to the end of the next frame: "+" starts one, "-" stops it.</summary>
    private string Tick()
    {
        Frame();
        var done = string.Join(' ', _trace);
        _trace.Clear();
        return done;
    }

    private sealed class Traced(List<string> trace, string name, int updates) : ActionTask
    {
        private int _left;

        protected override void OnExecute()
        {
            // Set at each start and not in the constructor, because one task runs many times and
            // must count from the beginning each time.
            _left = updates;
            trace.Add("+" + name);
        }

        protected override void OnUpdate()
        {
            trace.Add(name);
            // End leads to OnStop within the same frame, so a task with one update leaves "+a a
            // -a".
            if (--_left == 0) End();
        }

        protected override void OnStop() => trace.Add("-" + name);
    }

    private sealed class Call(Action<GraphOwner> call) : ActionTask
    {
        protected override void OnExecute()
        {
            // The call may switch off the owner's object, and End then comes for a tree that has
            // already stopped.
            call(Owner);
            End();
        }
    }

    private sealed class FailsToStop : ActionTask
    {
        protected override void OnStop() => throw new InvalidOperationException();
    }

    /// <summary>
    /// The agents made by Own have no Body, so this task cannot start.
    /// </summary>
    private sealed class NeedsBody : ActionTask<Body>;
}
