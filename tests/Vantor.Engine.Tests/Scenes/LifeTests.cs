/*
 * Checks the life of scene objects: the order of hooks, loading, copying, destroying, and steps
 * that wait. A TestRun with three small levels drives the frames, and Witness components write
 * each hook into the shared _log under their object's name. Expect runs the given number of
 * frames, compares the whole log and empties it, so hooks that answer at once are checked with no
 * frames at all. Most tests depend on the exact order of their calls, because each part goes on
 * from the objects that the part before has left.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class LifeTests : IDisposable
{
    /// <summary>
    /// Static, because the components and nested types that write to it have no reference to the
    /// test.
    /// </summary>
    private static readonly PerRun<List<string>> _log = new(() => []);

    private readonly TestRun _run = new(new RunOptions
    {
        FixedFrameTime = 1 / 50f,
        Game = new GameDefinition { Levels = [new FirstLevel(), new SecondLevel(), new BrokenLevel()] },
    });

    public void Dispose() => _run.Dispose();

    [Fact]
    public void Hooks_come_in_order_through_the_life_of_objects()
    {
        Scenes.Load("First");
        _run.Frames(2);
        // The log covers all three frames since the load was asked for, yet it holds just one
        // round of turns. Everything is created before anything is enabled. The sleeper switches
        // itself off while being created, so it is never enabled and its child "dreamer" is not
        // even created.
        Expect("""
            A created, A.1 created, B created, sleeper created,
            A enabled, A.1 enabled, B enabled,
            A started, A.1 started, B started, A fixed, A.1 fixed, B fixed, A frame, A.1 frame, B frame
            """, frames: 1);

        // Adding and copying answer only when the new thing is awake.
        var first = Scenes.FindByName("A")!;
        first.Child("A.2", child => child.Add<Witness>());
        Expect("A.2 created, A.2 enabled");
        // The copy wakes inside Copy, before it gets its new name, and so it still reports as "A".
        var copy = first.Copy();
        copy.Name = "C";
        Expect("A created, A.1 created, A.2 created, A enabled, A.1 enabled, A.2 enabled");

        // Switching off is at once, for everything below too; switching on creates nothing twice.
        first.SetActive(false);
        Expect("A disabled, A.1 disabled, A.2 disabled");
        first.SetActive(true);
        Expect("A enabled, A.1 enabled, A.2 enabled");

        // What is destroyed stays until the end of the frame.
        copy.Destroy();
        Assert.True(copy.IsAlive());
        Assert.Same(copy, Scenes.FindByName("C"));
        _log.Value.Clear();
        // The copy may still take its turns in this frame, which is why only the lines about its
        // end are compared below.
        _run.Frame();
        Assert.False(copy.IsAlive());
        Assert.False(copy.Get<Witness>().IsAlive());
        Assert.Null(Scenes.FindByName("C"));
        Assert.Equal(
            "C disabled, A.1 disabled, A.2 disabled, C destroyed, A.1 destroyed, A.2 destroyed",
            string.Join(", ", _log.Value.Where(line => line.EndsWith("disabled", StringComparison.Ordinal) || line.EndsWith("destroyed", StringComparison.Ordinal))));
        _log.Value.Clear();

        // A load ends the old scene before the new one wakes.
        Scenes.ActiveChanged.Add((from, to) => _log.Value.Add($"{from} to {to}"));
        Scenes.LoadCompleted.Add(scene => _log.Value.Add($"{scene} loaded"));
        // Leaves just B and the sleeper in the old scene, which keeps the list below short.
        first.Destroy();
        _run.Frame();
        _log.Value.Clear();
        var load = Scenes.Load("Second");
        _run.Frames(2);
        Assert.True(load.IsDone);
        // Skips the turns that B still had before the load went through. The sleeper was never
        // enabled and so is destroyed without being disabled; its child was never created and says
        // nothing. D has not started yet when the load is reported.
        Assert.Equal(
            "B disabled, B destroyed, sleeper destroyed, First to Second, D created, D enabled, Second loaded",
            string.Join(", ", _log.Value.SkipWhile(line => line != "B disabled")));
    }

    [Fact]
    public void A_scene_that_cannot_be_built_leaves_the_old_one()
    {
        Scenes.Load("First");
        _run.Frames(2);
        // The level leaves an authored field empty, which fails the load before the old scene is
        // touched.
        var load = Scenes.Load("Broken");
        _run.Frames(2);
        Assert.Contains("needs its field _target", load.Error!.Message);
        _run.ExpectError("needs its field _target");
        Assert.Equal("First", Scenes.Active.Name);
        Assert.True(Scenes.FindByName("A").IsAlive());
    }

    [Fact]
    public void Copies_point_into_themselves_and_share_what_is_outside()
    {
        var outside = new SceneObject("Outside");
        var template = Template.Make("Pair", item =>
        {
            var holder = item.Add<Holder>();
            var inner = item.Child("Inner").Add<Witness>();
            holder._inner = inner;
            holder._outer = outside;
            holder._numbers = [1, 2];
            holder.RunTimeOnly = 5;
            holder._people = [inner];
            // The target is handed to Bind and comes back as the argument, so the lambda captures
            // nothing and a copy can put its own Inner in the target's place.
            holder.Fired.Bind(inner, static witness => witness.Note("called"));
        });
        var copy = template.Copy(new Vector3(1, 2, 3), Quaternion.Identity).Get<Holder>()!;
        // Drops what the waking copy has logged, so that only the signal's call is left to check.
        _log.Value.Clear();

        Assert.Same(copy.Object, copy._inner.Object.Parent);
        Assert.Same(copy._inner, copy._people[0]);
        Assert.Same(outside, copy._outer);
        Assert.NotSame(template.Get<Holder>()!._numbers, copy._numbers);
        // The field is not marked as authored, so the copy starts with the default and not with
        // the template's 5.
        Assert.Equal(0, copy.RunTimeOnly);
        // Inner sits at its parent's origin, so it has to be where the copy was placed.
        Assert.Equal(new Vector3(1, 2, 3), copy._inner.Transform.Position);
        copy.Fired.Raise();
        Expect("Inner called");

        // A captured object could not be exchanged in a copy. It is refused when the template is
        // made, not when it is first copied, and the message names the variable.
        var error = Assert.Throws<InvalidOperationException>(() => Template.Make("Capturing", item =>
        {
            var holder = item.Add<Holder>();
            holder._inner = item.Add<Witness>();
            holder._outer = outside;
            // What the loop captures hides the object one closure further.
            foreach (var isOn in new[] { false, true }) holder.Fired.Bind(holder, _ => outside.SetActive(isOn));
        }));
        Assert.Contains("captures \"outside\"", error.Message);
    }

    [Fact]
    public void Waiting_steps_go_on_when_they_are_due_and_end_with_their_object()
    {
        var witness = new SceneObject("W").Add<Witness>();
        _log.Value.Clear();
        var told = new List<string>();
        // Runs the step up to its first wait before returning.
        var step = witness.StartStep(Steps(told));
        Assert.Equal(["at once"], told);
        _run.Frame();
        Assert.Equal(["at once", "next frame"], told);
        // Five frames of 1/50 s are the 0.1 s. Inner ends without waiting, so the outer step goes
        // on in the same frame, as far as its next Wait.Frame.
        _run.Frames(5);
        Assert.Equal(["at once", "next frame", "0.1 s", "inner", "after inner"], told);
        // Disabling the component does not stop its steps. This one frame serves both waits: the
        // step goes on in the frame and again at its end.
        witness.Enabled = false;
        _run.Frame();
        Assert.Equal("end of frame", told[^1]);
        // Switching the object off does end the step. The last wait never comes due, so "cleared
        // up" can only come from the finally block being run by that.
        witness.Object.SetActive(false);
        Assert.True(step.IsDone);
        Assert.Equal("cleared up", told[^1]);

        static IEnumerator<Wait> Steps(List<string> told)
        {
            try
            {
                told.Add("at once");
                yield return Wait.Frame;
                told.Add("next frame");
                yield return Wait.Seconds(0.1f);
                told.Add("0.1 s");
                yield return Wait.For(Inner(told));
                told.Add("after inner");
                yield return Wait.Frame;
                yield return Wait.EndOfFrame;
                told.Add("end of frame");
                yield return Wait.Until(() => false);
            }
            finally
            {
                told.Add("cleared up");
            }
        }

        static IEnumerator<Wait> Inner(List<string> told)
        {
            told.Add("inner");
            yield break;
        }
    }

    /// <summary>
    /// Inner and Outer wait for the end of a frame three times in all. When Inner finishes, Outer
    /// asks for the next end while the current one is still being served; if that counted at once,
    /// the frame number 1 would be told more than once.
    /// </summary>
    [Fact]
    public void Each_end_of_a_frame_lets_a_step_go_on_once()
    {
        var told = new List<long>();
        new SceneObject("W").Add<Witness>().StartStep(Outer(told));
        _run.Frames(3);
        Assert.Equal([1, 2, 3], told);

        static IEnumerator<Wait> Outer(List<long> told)
        {
            yield return Wait.For(Inner(told));
            yield return Wait.EndOfFrame;
            told.Add(Time.Frame);
            yield return Wait.EndOfFrame;
            told.Add(Time.Frame);
        }

        static IEnumerator<Wait> Inner(List<long> told)
        {
            yield return Wait.EndOfFrame;
            told.Add(Time.Frame);
        }
    }

    /// <summary>
    /// Freed has to be the first child, since LetsGo takes out Transform[0]. Both it and Leaver
    /// drop out of the parent's children while these are being woken, and Stayer must not be
    /// skipped because of the gap.
    /// </summary>
    [Fact]
    public void What_leaves_a_tree_that_is_just_waking_wakes_too_and_holds_up_nobody()
    {
        new SceneObject("Root").Child("Parent", parent =>
        {
            parent.Add<LetsGo>();
            parent.Child("Freed").Add<Witness>();
            parent.Child("Leaver").Add<Leaves>();
            parent.Child("Stayer").Add<Witness>();
        });
        Expect("Freed created, Freed enabled, Leaver created, Leaver enabled, Stayer created, Stayer enabled");
        Assert.Null(Scenes.FindByName("Leaver")!.Parent);
    }

    [Fact]
    public void Nothing_has_a_turn_before_it_is_started_or_two_in_one_frame()
    {
        // The two are made in the middle of Maker's turn. They are created and enabled at once and
        // started within the same frame, but have their first turn only in the next one, whatever
        // their execution order.
        new SceneObject("Maker").Add<Maker>();
        Expect("""
            Maker made, Early created, Early enabled, Late created, Late enabled,
            Early started, Late started
            """, frames: 1);
        Expect("Early fixed, Late fixed, Early frame, Late frame", frames: 1);
    }

    [Fact]
    public void An_object_wakes_at_the_place_that_it_keeps()
    {
        var asleep = new SceneObject("Asleep");
        asleep.SetActive(false);
        var item = asleep.Child("Item");
        item.Add<TellsPlace>();
        var awake = new SceneObject("Awake");
        awake.Transform.Position = new Vector3(5, 0, 0);
        // The item keeps its place in the world at x = 0, so below a parent at 5 its local x is 0
        // - 5 = -5. It wakes during this call, and its hook must already see that value.
        item.Transform.SetParent(awake);
        Expect("Item enabled at -5");
    }

    [Fact]
    public void One_failing_hook_is_reported_and_stops_nothing_else()
    {
        // Made before the good one, whose turn has to come in spite of the exception.
        new SceneObject("Bad").Add<Failing>();
        new SceneObject("Good").Add<Witness>();
        _run.Frame();
        Assert.Contains("Good frame", _log.Value);
        _run.ExpectError("Bad (Failing)");
    }

    /// <summary>
    /// Splits the wanted text at any white space and joins it with single blanks, so a raw string
    /// can be broken over several lines. The frames run before the comparison.
    /// </summary>
    private void Expect(string lines, int frames = 0)
    {
        _run.Frames(frames);
        Assert.Equal(string.Join(' ', lines.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)), string.Join(", ", _log.Value));
        _log.Value.Clear();
    }

    private sealed class FirstLevel : Level
    {
        public override string Name => "First";

        protected override void Build(SceneBuilder scene)
        {
            scene.Add("A", item =>
            {
                item.Add<Witness>();
                item.Child("A.1").Add<Witness>();
            });
            scene.Add<Witness>("B");
            scene.Add("sleeper", item =>
            {
                item.Add<GoesToSleep>();
                item.Child("dreamer").Add<Witness>();
            });
        }
    }

    private sealed class SecondLevel : Level
    {
        public override string Name => "Second";

        protected override void Build(SceneBuilder scene) => scene.Add<Witness>("D");
    }

    private sealed class BrokenLevel : Level
    {
        public override string Name => "Broken";

        protected override void Build(SceneBuilder scene) => scene.Add<Demanding>("Incomplete");
    }

    /// <summary>
    /// Reads the object's name at each note, so a renamed object reports under its new name from
    /// then on.
    /// </summary>
    private class Witness : Component
    {
        public void Note(string what) => _log.Value.Add($"{Object.Name} {what}");

        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStarted() => Note("started");
        protected override void OnFixedUpdate() => Note("fixed");
        protected override void OnUpdate() => Note("frame");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");
    }

    private sealed class GoesToSleep : Witness
    {
        protected override void OnCreated()
        {
            // Comes first, so that "created" is logged before the object is switched off.
            base.OnCreated();
            Object.SetActive(false);
        }
    }

    /// <summary>
    /// Not a Witness, so its own hooks stay out of the log.
    /// </summary>
    private sealed class Maker : Component
    {
        private bool _hasMade;

        protected override void OnUpdate()
        {
            // Without this a new pair would be made in each frame and the second check would see
            // it.
            if (_hasMade) return;
            _hasMade = true;
            _log.Value.Add("Maker made");
            new SceneObject("Early").Add<Early>();
            new SceneObject("Late").Add<Late>();
        }
    }

    [ExecutionOrder(-10)]
    private sealed class Early : Witness;

    [ExecutionOrder(10)]
    private sealed class Late : Witness;

    private sealed class TellsPlace : Component
    {
        protected override void OnEnabled() => _log.Value.Add(FormattableString.Invariant($"{Object.Name} enabled at {Transform.LocalPosition.X}"));
    }

    private sealed class LetsGo : Component
    {
        protected override void OnCreated() => Transform[0].SetParent((Transform?)null);
    }

    private sealed class Leaves : Witness
    {
        protected override void OnCreated()
        {
            // Logs before leaving: the object wakes further as soon as it has no parent, and
            // "created" has to stand before "enabled".
            base.OnCreated();
            Transform.SetParent((Transform?)null);
        }
    }

    private sealed class Failing : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("broken");
    }

    private sealed class Demanding : Component
    {
        /// <summary>
        /// Never filled by BrokenLevel; the error names this field.
        /// </summary>
        [Authored] internal Witness _target = null!;
    }

    private sealed class Holder : Component
    {
        [Authored] internal Witness _inner = null!;
        [Authored] internal SceneObject _outer = null!;
        [Authored] internal List<int> _numbers = [];
        [Authored] internal Witness[] _people = [];
        public int RunTimeOnly;

        /// <summary>
        /// The attribute goes to the field behind the property, as the property itself has no
        /// setter.
        /// </summary>
        [field: Authored] public Signal Fired { get; } = new();
    }
}
