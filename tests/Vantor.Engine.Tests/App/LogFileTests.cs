/*
 * Checks that LogFile folds repeated lines into a count, limits how much it writes, and does its
 * writing on a thread of its own. Each test hands it a StringWriter as the disk. The text may be
 * read only after Dispose or CloseWith, because until then the other thread may still be writing.
 */
namespace Vantor.Engine.Tests;

public sealed class LogFileTests
{
    [Fact]
    public void Lines_that_take_turns_in_every_frame_are_written_once_and_counted()
    {
        var text = new StringWriter();
        using (var log = new LogFile(text))
        {
            for (var frame = 0; frame < 100; frame++)
            {
                log.Write(LogLevel.Error, "Broken\nat Somewhere");
                log.Write(LogLevel.Warning, "Odd");
            }
        }
        // Each message is written once and its other 99 occurrences are counted at the end. The
        // dot matches no line break, so \s+ has to span the lines.
        Assert.Matches(@"^.*Error +Broken\s+at Somewhere\s+.*Warning Odd\s+.*\(99 more times\) Broken\s+.*\(99 more times\) Odd\s+$", text.ToString());
    }

    [Fact]
    public void A_flood_is_cut_off_but_the_crash_after_it_is_written()
    {
        var text = new StringWriter();
        using var log = new LogFile(text);
        // The number at the end makes each line different, so none is folded as a repeat. Together
        // they come to 10 million characters, of which at most 5 million may arrive.
        for (var i = 0; i < 1000; i++) log.Write(LogLevel.Error, new string('x', 10_000) + i);
        log.CloseWith("The end");
        Assert.InRange(text.ToString().Length, 1_000_000, 5_000_000);
        Assert.EndsWith("The end", text.ToString().TrimEnd());
    }

    [Fact]
    public void Information_never_crowds_out_an_error()
    {
        var text = new StringWriter();
        using (var log = new LogFile(text))
        {
            for (var i = 0; i < 1000; i++) log.Write(LogLevel.Info, new string('x', 10_000) + i);
            // The information before it has used up far more than its share, and the error must
            // still get through.
            log.Write(LogLevel.Error, "Broken");
        }
        Assert.EndsWith("Broken", text.ToString().TrimEnd());
    }

    [Fact]
    public void The_disk_is_left_to_another_thread_and_may_be_full()
    {
        var disk = new FullDisk();
        using (var log = new LogFile(disk)) log.Write(LogLevel.Error, "Broken");
        // Caller is set just before the exception, so it shows that a write was tried and on which
        // thread, while the failure itself must not reach the test.
        Assert.NotNull(disk.Caller);
        Assert.NotSame(Thread.CurrentThread, disk.Caller);
    }

    private sealed class FullDisk : StringWriter
    {
        public Thread? Caller { get; private set; }

        public override void WriteLine(string? value)
        {
            Caller = Thread.CurrentThread;
            throw new IOException("No space left on device");
        }
    }
}
