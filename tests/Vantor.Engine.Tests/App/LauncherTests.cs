/*
 * Checks what Launcher does around a game: it locks the data folder, removes unfinished saves,
 * keeps the logs, and turns exceptions into an exit code and a message. The Launch helper runs a
 * new Launcher on the test's own folder, with a delegate in place of the game. What the player
 * would be told gathers in _told, and LogText reads the log back once the launch has returned.
 */
namespace Vantor.Engine.Tests;

public sealed class LauncherTests : IDisposable
{
    private readonly OwnFolder _folder = new();
    private readonly List<string> _told = [];

    private string LogText => File.ReadAllText(Path.Combine(_folder, LogFile.Name));

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_second_game_on_one_folder_is_refused_and_touches_nothing()
    {
        // Named like an unfinished save, which a start removes. If it survives, the second launch
        // was turned away before its cleanup.
        var saving = Path.Combine(_folder, "preferences.json.41.new");
        // The second launch runs inside the first, while that one still holds the folder. The file
        // is written in here too, since the first launch's own cleanup would otherwise take it.
        Launch(_ =>
        {
            File.WriteAllText(saving, "{");
            Assert.Equal(2, Launch(_ => 0));
            return 0;
        });
        Assert.Contains("--data", Assert.Single(_told));
        Assert.True(File.Exists(saving));
        // A previous log would mean that the refused launch had moved the running game's log
        // aside.
        Assert.False(File.Exists(Path.Combine(_folder, LogFile.PreviousName)));

        // The lock's file is still there, as after a kill.
        Assert.Equal(0, Launch(_ => 0));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_does_not_stop_the_start()
    {
        // A file stands where the folder should be, so neither a lock nor a log can be made in it.
        var file = Path.Combine(_folder, "no folder");
        File.WriteAllText(file, "");
        Assert.Equal(0, new Launcher(_told.Add).Launch(file, () => 0));
    }

    [Theory]
    [InlineData("preferences.json.4711.new", false)]
    [InlineData("persistentData/runTimeData.qorv.12.new", false)]
    [InlineData("persistentData/runTimeData.qorv", true)]
    [InlineData("letter.txt.new", true)] // the player may name any folder
    [InlineData("tool-1.2.new", true)]
    public void A_start_removes_unfinished_saves_and_nothing_else(string name, bool stays)
    {
        var path = Path.Combine(_folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "");
        Launch(_ => 0);
        Assert.Equal(stays, File.Exists(path));
    }

    /// <summary>
    /// The exit code tells the two cases apart: 2 for a failure before HasStarted is set, 1 for one
    /// after it.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void An_exception_is_logged_with_its_stack_and_the_player_is_told_where(bool hasStarted, int exitCode)
    {
        Assert.Equal(exitCode, Launch(launcher =>
        {
            launcher.HasStarted = hasStarted;
            throw new InvalidOperationException("Out of order");
        }));
        Assert.Matches(@"Out of order\s+at .*LauncherTests", LogText);
        Assert.Matches(@"Out of order\n.*korvex\.log", Assert.Single(_told));
    }

    [Fact]
    public void The_log_holds_what_a_run_says_from_its_setup_on_and_the_previous_log_is_kept()
    {
        // After three launches the current log holds the third word and the previous log the
        // second.
        foreach (var word in (string[])["first", "second", "third"])
        {
            Launch(launcher =>
            {
                // Setup is run by the Run itself, so the listener has to be in the options from
                // the beginning to hear it.
                using var run = new Run(new RunOptions { LogListener = launcher.WriteLog, Game = new() { Setup = () => Log.Info(word) } });
                return 0;
            });
        }
        Assert.Contains("third", LogText);
        Assert.DoesNotContain("second", LogText);
        Assert.Contains("second", File.ReadAllText(Path.Combine(_folder, LogFile.PreviousName)));
    }

    [Fact]
    public void What_is_said_after_the_terminal_was_closed_harms_nothing()
    {
        // Console.Error belongs to the whole process, so it must be put back even when the
        // assertion fails.
        var terminal = Console.Error;
        Console.SetError(new ClosedTerminal());
        try
        {
            Assert.Equal(0, Launch(launcher =>
            {
                launcher.WriteLog(LogLevel.Warning, "Not saved");
                return 0;
            }));
        }
        finally
        {
            Console.SetError(terminal);
        }
        Assert.Contains("Not saved", LogText);
    }

    private int Launch(Func<Launcher, int> play)
    {
        var launcher = new Launcher(_told.Add);
        return launcher.Launch(_folder, () => play(launcher));
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value)
        {
            if (value == "Not saved") throw new IOException("Input/output error");   // other tests write here too
        }
    }
}
