/*
 * Drives an Animator through a small graph and checks its states, its clip callbacks and the
 * opacity that the clip moves. A trigger leads from Idle to Update, and the end of the clip leads
 * back. The listener and the clip callbacks write to one shared log, so its order shows when each
 * of them ran.
 */
namespace Vantor.Engine.Tests;

public sealed class AnimatorTests
{
    private sealed class Cell : Component
    {
        public readonly List<string> Log = [];
    }

    private sealed class Listener(List<string> log) : StateBehaviour
    {
        protected internal override void OnEnter(Animator animator, in StateInfo state) => log.Add($"enter {state.Name}");

        protected internal override void OnExit(Animator animator, in StateInfo state) => log.Add($"exit {state.Name}");
    }

    [Fact]
    public void States_follow_triggers_and_ends_and_clips_call_on_the_way()
    {
        using var stage = new Stage();
        var log = new List<string>();
        // The clip raises opacity from 0 to 0.5 over half a second, so the opacity equals the
        // seconds played.
        var graph = new AnimationGraph()
            .Add("Idle")
            .Add("Update", new Clip(0.5f)
                .Move("Value", Channel.Opacity, Easing.Linear, (0, 0), (0.5f, 0.5f))
                .At<Cell>(0.25f, cell => log.Add("half"))
                .At<Cell>(0.5f, cell => log.Add("end")), behaviour: () => new Listener(log))
            .On("Update", to: "Update", from: "Idle")
            .After("Update", to: "Idle");
        var widget = stage.Canvas.Child("Cell");
        var value = widget.Child("Value");
        widget.Object.Add<Cell>();
        var animator = widget.Object.Add<Animator>(made => made.Graph = graph);

        animator.SetTrigger("Update");
        stage.Frames(15);
        Assert.True(animator.IsInState("Update"));
        // Just short of the callback at 0.25, which is why "half" is still missing from the log
        // below.
        Assert.InRange(value.Opacity, 0.2f, 0.25f);

        // At scale zero frames pass but the clip must stand still. It is set back to 1 before the
        // test goes on.
        Time.Scale = 0;
        stage.Frames(60);
        Assert.Equal(["enter Update"], log);

        Time.Scale = 1;
        stage.Frames(20);
        Assert.Equal(["enter Update", "half", "end", "exit Update"], log);
        // Idle has no clip, so the opacity returns to 1 instead of staying at the clip's last 0.5.
        Assert.Equal(("Idle", 1), (animator.CurrentState, value.Opacity));

        // Sleeping forgets the state; it can be taken up again where it was.
        animator.Play("Update", 0.6f);
        // The start is a fraction of the clip: 0.6 of 0.5 seconds is 0.3 seconds, hence an opacity
        // of 0.3.
        Assert.Equal(0.3f, value.Opacity, 3);
        widget.Object.SetActive(false);
        widget.Object.SetActive(true);
        Assert.True(animator.IsInState("Idle"));
        // Neither the jump past "half" nor the deactivation wrote to the log: skipped callbacks
        // are not made up for, and OnExit is not called.
        Assert.Equal("enter Update", log[^1]);

        // Passes if a trigger that the graph does not know throws nothing, the second time
        // included.
        animator.SetTrigger("Unknown");
        animator.SetTrigger("Unknown");
    }
}
