namespace Vantor.Foundation.Tests;

public sealed class RepeatTests
{
    [Fact]
    public void A_queue_repeats_with_whole_waits_and_goes_on_when_its_time_is_up()
    {
        using var stage = new Stage();
        var log = "";
        TaskManager.RepeatSeconds(3, round => round.ThenWaitForSeconds(0.9f).Then(() => log += "r")).Then(() => log += " end");
        stage.Seconds(2.9);
        Assert.Equal("rrr", log);
        stage.Seconds(2);
        Assert.Equal("rrr end", log);

        // A repetition inside another gets its time anew in each round.
        log = "";
        var queue = TaskManager.RepeatForever(outer => outer
            .ThenRepeatSeconds(1, inner => inner.ThenWaitForSeconds(0.4f).Then(() => log += "i"))
            .Then(() => log += "o"));
        stage.Seconds(2.2);
        queue.Stop();
        stage.Seconds(2);
        Assert.Equal("iioiio", log);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(3, 4)]
    public void A_counted_timer_starts_again_so_many_times(int loops, int completions)
    {
        using var stage = new Stage();
        var count = 0;
        var timer = new SceneObject().Add<Plain>().AttachTimer(0.5f, loops, () => count++);
        stage.Seconds(4);
        Assert.Equal((completions, true), (count, timer.IsCompleted));
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.5f)]
    public void The_timer_of_an_owner_that_is_gone_already_never_fires(float duration)
    {
        using var stage = new Stage();
        var owner = new SceneObject().Add<Plain>();
        owner.Destroy();
        stage.Frame();
        var hasFired = false;
        Assert.True(owner.AttachTimer(duration, () => hasFired = true).IsDone);
        stage.Seconds(1);
        Assert.False(hasFired);
    }

    [Fact]
    public void Combined_waits_end_with_the_first_or_the_last_of_time_and_condition()
    {
        using var stage = new Stage();
        var (host, isReady, log) = (new SceneObject().Add<Plain>(), false, new List<string>());
        host.StartStep(After(new WaitForSecondsOrUntil(0.5f, () => isReady), "time"));
        host.StartStep(After(new WaitForSecondsOrUntil(9, () => isReady), "condition"));
        host.StartStep(After(new WaitForSecondsAndUntil(2, () => isReady), "both"));
        stage.Seconds(1);
        Assert.Equal(["time"], log);
        isReady = true;
        stage.Seconds(0.9);
        Assert.Equal(["time", "condition"], log);
        stage.Seconds(0.2);
        Assert.Equal(["time", "condition", "both"], log);

        IEnumerator<Wait> After(Wait wait, string name)
        {
            yield return wait;
            log.Add(name);
        }
    }
}
