using System.Reflection;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>What surrounds the game loop: the lock on the data folder, the log file, and the report of a failed start or a crash.</summary>
/// <param name="tell">Gets the message that the player must see when the game fails.</param>
internal sealed class Launcher(Action<string> tell)
{
    private LogFile? _log;

    /// <summary>Set with the first frame: what fails from then on is a crash, not a failed start.</summary>
    public bool HasStarted { get; set; }

    /// <returns>The game's exit code, or 1 when it crashed, or 2 when it could not start.</returns>
    public int Launch(string dataFolder, Func<int> play)
    {
        try
        {
            using var folderLock = DataFolderLock.Take(dataFolder);
            using var log = _log = LogFile.Open(dataFolder);
            return PlayWithLog(play);
        }
        catch (Exception e)
        {
            // The folder is free by now: a message that stays open doesn't block the next start.
            if (e is not StartException) Print(e.ToString());
            tell(e is StartException ? e.Message : Describe(e, dataFolder));
            return HasStarted ? 1 : 2;
        }
    }

    /// <summary>Takes a run's log: all of it goes to the file, warnings and errors to the error stream too.</summary>
    public void WriteLog(LogLevel level, string text)
    {
        _log?.Write(level, text);
        if (level != LogLevel.Info) Print(text);
    }

    /// <summary>Writes to the error stream, if that is still there: the terminal may have been closed.</summary>
    internal static void Print(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
            // The log has it.
        }
    }

    private int PlayWithLog(Func<int> play)
    {
        var version = Assembly.GetExecutingAssembly().GetName().Version?.ToString(3);
        _log?.Write(LogLevel.Info, $"Korvex {version} on {RuntimeInformation.OSDescription}, {RuntimeInformation.FrameworkDescription}");
        AppDomain.CurrentDomain.UnhandledException += OnUnhandled;
        TaskScheduler.UnobservedTaskException += OnUnobserved;
        try
        {
            var exitCode = play();
            _log?.Write(LogLevel.Info, $"Ended with exit code {exitCode}.");
            return exitCode;
        }
        catch (Exception e)
        {
            _log?.CloseWith(e is StartException ? e.Message : $"Unhandled exception: {e}");
            throw;
        }
        finally
        {
            AppDomain.CurrentDomain.UnhandledException -= OnUnhandled;
            TaskScheduler.UnobservedTaskException -= OnUnobserved;
        }
    }

    private string Describe(Exception error, string dataFolder)
    {
        var cause = error.GetBaseException().Message.Split('\r', '\n')[0];
        var message = $"Korvex {(HasStarted ? "has crashed" : "could not start")}: {cause}";
        return _log is null ? message : $"{message}\nThe details are in {Path.GetFullPath(Path.Combine(dataFolder, LogFile.Name))}";
    }

    // From another thread; the process ends when this returns.
    private void OnUnhandled(object sender, UnhandledExceptionEventArgs e) => _log?.CloseWith($"Unhandled exception: {e.ExceptionObject}");

    private void OnUnobserved(object? sender, UnobservedTaskExceptionEventArgs e) =>
        _log?.Write(LogLevel.Error, $"Unobserved exception of a task: {e.Exception}");
}
