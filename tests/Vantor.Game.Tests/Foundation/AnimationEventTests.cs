/*
 * Plays a looping one-second state at 20 frames a second and logs each animation event with the
 * state's time when it arrives.
 */
namespace Vantor.Foundation.Tests;

public sealed class AnimationEventTests
{
    [Fact]
    public void Moments_of_a_state_are_told_once_or_in_every_loop()
    {
        using var stage = new Stage(20);
        var log = new List<string>();
        foreach (var name in new[] { "enter", "exit", "once", "each loop", "never" })
            Bus.Listen<AnimationStateEventInfo>(name, info => log.Add(FormattableString.Invariant($"{name} {info.StateInfo.Time:0.0}")));

        var animator = new SceneObject().Add<Animator>(animator => animator.Graph = new AnimationGraph()
            .Triggers("stop")
            .Add("Strike", new Clip(1, loops: true), behaviour: () => new AnimationStateEventTrigger
            {
                OnStateEnterEvents = ["enter"],
                OnStateExitEvents = ["exit"],
                OnStateUpdateEvents = [new("once", 0.22f), new("each loop", 0.52f, Repeat: true), new("never", 1)],
            })
            .Add("Rest")
            .On("stop", "Rest"));

        stage.Seconds(1.8);
        animator.SetTrigger("stop");
        stage.Seconds(1);
        // Events come on the first frame past their moment: 0.22 is told at 0.25, shown as 0.3.
        // State time runs on through the loops, so the repeat comes at 1.55, and the trigger set
        // at 1.8 takes effect a frame later. A moment of 1 is never reached, since the loop starts
        // over there.
        Assert.Equal(["enter 0.0", "once 0.3", "each loop 0.6", "each loop 1.6", "exit 1.9"], log);
    }
}
