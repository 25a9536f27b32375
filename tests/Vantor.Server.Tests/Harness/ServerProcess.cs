/*
 * Launches the server program as a child process, learns its address from the first line it
 * prints, and lets a test signal, kill or await it. Start is the way in: it builds the object,
 * waits for that line and hands the object out only once Address is set. Standard error is
 * gathered in the background into the queue that Log joins, while standard output is read for that
 * one line. Whoever holds the object has to dispose it, which kills the process. The signals go
 * through kill of libc, so they need a Unix system.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vantor.Server.Tests;

/// <summary>The real server in a process of its own, on a free port of the loopback.</summary>
internal sealed class ServerProcess : IDisposable
{
    /// <summary>For crowds that all come from one address.</summary>
    public const string NoLimits = """
        {
            "ConnectionsOfAddress": 100000,
            "RequestsOfConnection": { "Burst": 1000000, "PerMinute": 1000000 }, "RequestsOfAccount": { "Burst": 1000000, "PerMinute": 1000000 },
            "RequestsOfAddress": { "Burst": 10000000, "PerMinute": 1000000 }, "NewAccountsOfAddress": { "Burst": 1000000, "PerMinute": 1000000 }
        }
        """;

    private const int Sighup = 1, Sigterm = 15, Sigstop = 19;

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(90);

    private readonly Process _process;
    private readonly ConcurrentQueue<string> _log = [];

    private ServerProcess(string folder, string[] options)
    {
        // A test run that "nohup" started would have the server ignore the end of its terminal.
        var start = new ProcessStartInfo("env", ["--default-signal=HUP", "dotnet", Program, "--listen", "127.0.0.1:0", "--data", folder, .. options]) { RedirectStandardOutput = true, RedirectStandardError = true };
        // The child inherits the environment of the test run; without these two, only the options
        // say which database and Redis it uses.
        start.Environment.Remove("KORVEX_DATABASE");
        start.Environment.Remove("KORVEX_REDIS");
        _process = Process.Start(start)!;
        // Lines arrive on another thread, hence the concurrent queue. The end of the stream comes
        // as null and is queued as an empty line, so a log of one line reads "text\n".
        _process.ErrorDataReceived += (_, line) => _log.Enqueue(line.Data ?? "");
        _process.BeginErrorReadLine();
    }

    public static string Program { get; set; } = Path.Combine(AppContext.BaseDirectory, "KorvexServer.dll");

    public ServerAddress Address { get; private set; } = null!;
    public string Log => string.Join('\n', _log);
    public TimeSpan ProcessorTime => _process.TotalProcessorTime;

    public long Memory
    {
        get
        {
            // Process keeps the figures it has once read; without this a second call would return
            // the old one.
            _process.Refresh();
            return _process.WorkingSet64;
        }
    }

    /// <summary>Puts the owner's files into a data folder.</summary>
    public static void Prepare(string folder, string limits = NoLimits, string title = "{}")
    {
        File.WriteAllText(Path.Combine(folder, "limits.json"), limits);
        File.WriteAllText(Path.Combine(folder, "title.json"), title);
    }

    /// <exception cref="InvalidOperationException">It has ended instead; the message is its exit code and its log.</exception>
    public static async Task<ServerProcess> Start(string folder, params string[] options)
    {
        var server = new ServerProcess(folder, options);
        try
        {
            // Null means that the output was closed without a line. Exit then also waits for the
            // end of the error stream, so the log in the message is complete.
            if (await server._process.StandardOutput.ReadLineAsync().WaitAsync(_patience) is not { } line)
                throw new InvalidOperationException($"Exit code {await server.Exit()}: {server.Log}");
            server.Address = line.Split(' ') is ["--server", var text] && ServerAddress.TryParse(text, out var address) ? address : throw new FormatException(line);
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    public void TellToStop() => _ = Signal(_process.Id, Sigterm);

    public void HangUp() => _ = Signal(_process.Id, Sighup);

    public void Freeze() => _ = Signal(_process.Id, Sigstop);

    public void Kill()
    {
        // Does nothing to a process that has already ended, so Dispose may follow Exit.
        _process.Kill();
        _process.WaitForExit();
    }

    public async Task<int> Exit()
    {
        await _process.WaitForExitAsync().WaitAsync(_patience);
        return _process.ExitCode;
    }

    public void Dispose()
    {
        Kill();
        _process.Dispose();
    }

    [DllImport("libc", EntryPoint = "kill")]
    private static extern int Signal(int process, int signal);
}
