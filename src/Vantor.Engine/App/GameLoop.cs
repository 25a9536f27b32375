using System.Runtime;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Runs a game as a program of its own: window, devices, and one frame after the other until it ends.</summary>
public static class GameLoop
{
    /// <summary>The menu comes first, smoothly.</summary>
    private const int FramesBeforeWarmUp = 40;

    private const int LongestEnd = 5000;   // milliseconds

    /// <param name="define">Is called on another thread, while the window opens.</param>
    /// <returns>0, or 1 when a script line failed, an error was logged or the game crashed, or 2 when the game could not start.</returns>
    public static int Play(string[] arguments, Func<GameDefinition> define)
    {
        if (arguments.Length > 0) ParentConsole.Attach();
        try
        {
            var options = LaunchOptions.Parse(arguments);
            if (options.WantsHelp || options.WantsModes)
            {
                Console.WriteLine(options.WantsHelp ? LaunchOptions.Help : string.Join('\n', define().Aliases.Keys));
                return 0;
            }
            var launcher = new Launcher(Tell);
            return launcher.Launch(options.DataFolder, () => Play(options, define, launcher));
        }
        catch (StartException e)
        {
            Tell(e.Message);
            return 2;
        }

        void Tell(string failure)
        {
            Launcher.Print(failure);
            if (LaunchOptions.IsAttended(arguments)) MessageBox.ShowError("Korvex", failure);
        }
    }

    private static int Play(LaunchOptions options, Func<GameDefinition> define, Launcher launcher)
    {
        CompileAhead(options.DataFolder);
        var defining = Task.Run(define);
        var script = options.ScriptFile is { } file ? Script.Load(file) : null;
        // The font is loaded by the time that the first page needs it.
        _ = Task.Run(Typeface.Warm);
        var kept = options.KeepsWindowSize ? WindowSizeFile.Read(options.DataFolder) : null;
        var (width, height) = kept ?? (options.Width, options.Height);
        using var sound = new AudioDevice();   // ends last, for its server may hang
        using var window = Window.Open(new WindowOptions(width, height, options.IsOffscreen, IsScaled: options.KeepsWindowSize && kept is null));
        launcher.WriteLog(LogLevel.Info, $"Drawing by {window.Renderer}, OpenGL {window.DriverVersion}");
        using var display = new Display(window, Path.Combine(options.DataFolder, "cache"), Path.Combine(AppContext.BaseDirectory, "first", "cache"));
        using var devices = new Devices(window);
        var game = defining.GetAwaiter().GetResult();
        var endAsked = 0L;
        // Ctrl+C in the terminal, its end or that of the player's session: settings and report are to be finished all the same.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var hangup = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        using var run = new Run(new RunOptions
        {
            Game = game,
            Seed = options.Seed,
            FixedFrameTime = 1f / options.FramesPerSecond,
            DataFolder = options.DataFolder,
            LogListener = launcher.WriteLog,
            HasGraphicsCard = !display.IsSoftware,
            IsDeveloper = options.IsDeveloper,
            Server = options.Server,
            Script = script,
            Report = options.ReportFile is { } report ? OpenReport(report) : null,
        });
        run.Web.IsOffline = options.IsOffline;
        run.Input.Clipboard = new SystemClipboard();
        run.Install(new Drawing(display));
        var presenter = run.Install(new Presenter(window, display));
        if (options.WantsFirstLook) game.FirstLook?.Take(run);
        else OpenFirstLevel(options, game);

        var isFree = options.IsOffscreen || options.FramesPerSecond is not null;
        Scenes.LoadCompleted.Add(_ => sound.Check());
        run.FocusChanged.Add(_ => sound.Check());
        launcher.HasStarted = true;
        while (!run.HasQuit)
        {
            if (!isFree) presenter.WaitForNextFrame();
            presenter.BeginFrame();
            devices.Poll(run.Input);
            run.Frame();
            devices.Follow(run.Input);
            presenter.EndFrame();
            if (!isFree) sound.Follow(run, devices.HasNewAudio, devices.LostAudio);
            if (options.FramesPerSecond is null && run.Clock.Frame == FramesBeforeWarmUp) game.WarmUp?.Begin(run);
            // Nobody could go on playing what nobody sees.
            var isPlayed = options.WantsFirstLook || options.IsOffscreen && run.Script is { IsOver: true };
            if (devices.IsQuitAsked || Volatile.Read(ref endAsked) != 0 || isPlayed || run.Clock.Real >= options.Seconds) run.Quit();
        }
        if (options.KeepsWindowSize) WindowSizeFile.Write(window.WindowedSize);
        run.Report?.Summarise(presenter.Meter, presenter.SessionMeter);
        if (run.ExitCode != 0) return run.ExitCode;
        return run.Log.Errors > 0 || run.Script is { FailedLines: > 0 } ? 1 : 0;

        void End(PosixSignalContext signal)
        {
            // A sound server that hangs can hold the loop for ever, so a second signal after a while ends the process. In a first
            // look the first one does: there is nothing to finish, and "./play" ends only with a child that died of Ctrl+C.
            var first = Interlocked.CompareExchange(ref endAsked, Environment.TickCount64, 0);
            signal.Cancel = !options.WantsFirstLook && (first == 0 || Environment.TickCount64 - first < LongestEnd);
        }
    }

    /// <summary>
    /// Multicore JIT: the runtime notes which methods a start needs, and at the next one prepares them on another core.
    /// It passes over a profile that is damaged, belongs to another build or can't be written.
    /// </summary>
    private static void CompileAhead(string dataFolder)
    {
        ProfileOptimization.SetProfileRoot(dataFolder);
        ProfileOptimization.StartProfile("start.profile");
    }

    private static TextWriter OpenReport(string path)
    {
        try
        {
            return new StreamWriter(path) { NewLine = "\n" };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartException($"The report can't be written: {e.Message}");
        }
    }

    private static void OpenFirstLevel(LaunchOptions options, GameDefinition game)
    {
        if (options.Level is { } name)
        {
            if (!Scenes.Exists(name))
            {
                var known = game.Levels.Select(level => level.Name).Concat(game.Aliases.Keys);
                throw new StartException($"There is no level \"{name}\". The levels are: {string.Join(", ", known)}.");
            }
            Scenes.Load(name);
        }
        else if (game.Levels.Count > 0) Scenes.Load(0);
    }
}
