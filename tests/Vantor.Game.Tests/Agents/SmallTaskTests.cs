/*
 * Runs single agent tasks inside small behaviour trees and checks what they leave on the
 * blackboard, the animator or the agent. Each test builds its tree in the shared TaskYard, lets
 * frames pass, either one through Once or as many as the tree needs, and then reads the results.
 * xUnit makes a new instance for each test case, so the yard is fresh every time and Dispose ends
 * it.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.Tree;

namespace Vantor.Agents.Tests;

public sealed class SmallTaskTests : IDisposable
{
    private readonly TaskYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_default_stands_in_for_what_is_unbound_missing_or_empty()
    {
        // A copies from a literal that is bound to no variable, B from a name never set and C from
        // a variable holding null, so they get the default; only D has a bound value to take.
        var board = Once(v => Sequence(
            Set<string?>(v["Empty"], (string?)null), Set(v["Full"], "own"),
            Copy("own", v["A"]), Copy(v["Missing"], v["B"]), Copy(v["Empty"], v["C"]), Copy(v["Full"], v["D"])));
        Assert.Equal(["default", "default", "default", "own"], "ABCD".Select(name => board.Get<string>($"{name}")));

        static TreeNode Copy(Parameter<string> from, Parameter<string> to) => new SetFromBlackboardOrDefault<string> { variable = from, @default = "default", target = to };
    }

    [Theory]
    [InlineData(1, "1212")]
    [InlineData(0, "1111")]
    public void A_pick_repeats_itself_only_when_nothing_else_has_weight(float secondWeight, string picks)
    {
        List<JumpCurveState> states = [new() { _minimumActiveTime = 1 }, new() { _minimumActiveTime = 2, _weight = secondWeight }];
        var board = _yard.Add(default, v => Sequence(
            new PickRandomJumpCurveState { List = states, SaveAs = v["State"] },
            new CopyJumpCurveStateToBlackboard { _state = v["State"], _minimumActiveTime = v["Time"] })).Board;
        // Five picks that alternate read 12121 or 21212, and both contain 1212, so the test does
        // not depend on which state comes first. Four picks could read 2121 and miss it. With no
        // weight on the second state, the first has to repeat.
        Assert.Contains(picks, string.Concat(Enumerable.Range(0, 5).Select(_ =>
        {
            _yard.Frame();
            return board.Get<int>("Time");
        })));
    }

    [Theory]
    [InlineData(NumericValueChanged<int>.ValueChange.ChangedToAny, "01101")]
    [InlineData(NumericValueChanged<int>.ValueChange.Increased, "01100")]
    [InlineData(NumericValueChanged<int>.ValueChange.Decreased, "00001")]
    [InlineData(NumericValueChanged<int>.ValueChange.ChangedSign, "01100")]
    public void A_change_is_seen_once_and_not_after_a_gap(NumericValueChanged<int>.ValueChange when, string answers)
    {
        var changed = new IntValueChanged { When = when, MustBeLastFrame = true };
        // Idle stands before the condition in the sequence, so that the checks counted here are
        // the ones made by hand below.
        Once(_ => Sequence(Idle(), changed));
        int Check(int value, int frames = 1)
        {
            _yard.Frames(frames);
            changed.Value.Value = value;
            return changed.Check() ? 1 : 0;
        }
        // The first check has nothing to compare with and answers 0. For ChangedSign, zero is a
        // sign of its own: -1 to 0 and 0 to 5 both count, 5 to 2 does not.
        Assert.Equal(answers, string.Concat(new[] { -1, 0, 5, 5, 2 }.Select(value => Check(value))));
        // The value did change from 2 to -3, but two frames after the last check, which
        // MustBeLastFrame rules out.
        Assert.Equal(0, Check(-3, frames: 2));
    }

    [Fact]
    public void A_global_number_is_shared_under_its_key()
    {
        float[] Pair(string key) => [.. Enumerable.Range(0, 2).Select(_ =>
            Once(v => new SetStaticFloatRandom { IsGlobal = true, StaticKey = key, maxValue = 100, floatVariable = v["Drawn"] }).Get<float>("Drawn"))];
        Assert.Single(Pair("Heading").Distinct());
        // A blank key shares nothing, so each of the two agents draws its own number.
        Assert.Equal(2, Pair(" ").Distinct().Count());
    }

    [Fact]
    public void A_time_limit_interrupts_a_held_animator_parameter_which_goes_back()
    {
        // The sequence goes on only while its tasks succeed, so the final Success covers every
        // step. The two setOnce values stay after their tasks end. The Bool task holds its value
        // and would not finish: the limit interrupts it after 0.5 s and fails, Not turns that into
        // success, and the parameter falls back to false.
        var agent = _yard.Add(default, v => Sequence(
            new TimeLimit(),
            new GetCurrentTime { floatVariable = v["Start"] },
            new SetAnimatorInt { parameterName = "Mood", entryValue = 3, setOnce = true },
            new SetAnimatorFloat { parameterName = "Pace", entryValue = 1.5f, setOnce = true },
            new SetAnimatorTrigger { parameterName = "Greet" },
            Not(new TimeLimit(new SetAnimatorBool { parameterName = "Waves", entryValue = true }) { timeout = 0.5f }),
            new CompareTime { valueA = v["Start"], checkType = CompareMethod.LessThan },
            new CompareTime { valueA = 0.5f }),
            item => item.Add<PlainView>().Animator = item.Add<Animator>(a => a.Graph = new AnimationGraph().Bools("Waves").Integers("Mood")
                .Floats("Pace").Triggers("Greet").Add("Idle").Add("Greeting").On("Greet", "Greeting")));
        var animator = agent.View!.Animator!;
        _yard.Seconds(0.4);
        Assert.True(animator.GetBool("Waves"));
        _yard.Until(() => agent.HasEnded);
        Assert.Equal((NodeStatus.Success, false, 3), (agent.BehaviourTreeOwner.Result, animator.GetBool("Waves"), animator.GetInteger("Mood")));
        Assert.Equal((1.5f, "Greeting"), (animator.GetFloat("Pace"), animator.CurrentState));
    }

    [Theory]
    [InlineData(50, 0, 10, false)]
    [InlineData(-5, 0.25f, 10, true)]
    [InlineData(0, 0, 0, true)]
    public void Sight_finds_the_middle_of_what_a_wall_leaves_free(float wallAt, float x, float z, bool isBlocked)
    {
        // The wall is 10 m wide and stands halfway to the target. At x = 50 it hides nothing; at
        // -5 it ends at x = 0, hides the left half and moves the average to 0.25; at 0 it hides
        // everything and Seen reads as zero. In the middle case the 0.5 m sphere still clips the
        // wall's edge on its way to the head.
        _yard.Wall(new(wallAt, 1, 5), new(10, 4, 1));
        var target = new SceneObject("Target");
        target.Transform.Position = new(0, 0.5f, 10);
        var head = target.Child("Head").Transform;
        head.LocalPosition = Vector3.UnitY;
        var outline = target.Add<RaycastRectangle>(r => (r.Top, r.Bottom) = (head, target.Transform));
        var agent = _yard.Flyer(Vector3.UnitY, v => Sequence(
            new CheckRaycastRectangle { Target = outline, Origin = _yard.Center, EnvironmentLayerMask = TaskYard.Walls, AverageHitPosition = v["Seen"] },
            new CheckPhysicsCast { Towards = head.Position, EnvironmentLayerMask = TaskYard.Walls }));
        _yard.Frame();
        Assert.InRange(Vector3.Distance(new(x, 0, z), agent.Board.Get<Vector3>("Seen").Flattened()), 0, 0.01f);
        Assert.Equal(isBlocked, agent.BehaviourTreeOwner.Result == NodeStatus.Success);
    }

    [Fact]
    public void Moves_end_where_they_should_and_a_switched_off_motor_stays()
    {
        var agent = _yard.Walker(default, v => Sequence(
            new MoveAgent { Direction = Vector3.UnitX, RelativeDirection = true, Distance = 3 },
            new GetPosition { position = v["Turn"] },
            new MoveAgentTowards { target = new Vector3(3, 0, 4), waitActionFinish = true },
            new ToggleMotor(), new SetMotorVelocity { Velocity = Vector3.One }, Idle()));
        agent.Legs.UseAcceleration = false;
        // The two legs take 3/5 + 4/5 = 1.4 s at 5 m/s. For the rest of the time a velocity is
        // requested from a motor that is off, so the agent must still stand at the target while
        // DesiredVelocity keeps the request.
        _yard.Seconds(3);
        Assert.Equal(3, agent.Board.Get<Vector3>("Turn").X, 0.1f);
        Assert.InRange(Vector3.Distance(new(3, 0, 4), agent.Transform.Position), 0, 0.1f);
        Assert.Equal(Vector3.One, agent.Legs.DesiredVelocity);
    }

    [Fact]
    public void Looking_turns_one_step_in_a_frame_until_it_faces_the_target()
    {
        var agent = _yard.Add(new(-5, 0, 0), _ => new AgentLookAt { Target = _yard.Center, Speed = 2, waitActionFinish = true }, item => item.Add<PlainView>());
        agent.View!.Owner = agent;
        _yard.Until(() => agent.HasEnded);
        // A quarter turn at 2 radians a second, ending once the cosine of the remaining angle
        // reaches 0.99: (1.571 - 0.142) / 2 is about 0.71 s. The tolerance is little more than one
        // frame.
        Assert.Equal((MathF.PI / 2 - MathF.Acos(0.99f)) / 2, Time.Now, 0.02);
    }

    private Blackboard Once(Func<VariableTable, TreeNode> tree)
    {
        // One frame is enough only for trees whose tasks finish at once.
        var agent = _yard.Add(default, tree);
        _yard.Frame();
        return agent.Board;
    }

    private sealed class PlainView : AgentView
    {
        public override void Init() { }

        public override void SetVisibility(bool visible) { }
    }
}
