using System.Diagnostics;
using System.Globalization;

namespace Vantor.Engine;

/// <summary>
/// The log in the data folder, beside that of the start before. Any thread may hand in lines; a thread of its own writes
/// them, so no frame waits for the disk. A line that keeps coming is written once and then counted.
/// </summary>
internal sealed class LogFile : IDisposable
{
    public const string Name = "korvex.log";
    public const string PreviousName = "korvex.previous.log";

    /// <summary>Errors that differ in every frame can't be folded, and must not fill the disk.</summary>
    private const long MostCharacters = 4 << 20;

    /// <summary>A long evening's chatter must leave room for the error at its end.</summary>
    private const long MostBeforeTroubleOnly = 3 << 20;

    private static readonly TimeSpan _foldTime = TimeSpan.FromSeconds(10);

    private readonly TextWriter _writer;
    private readonly Thread _thread;
    private readonly object _gate = new();
    private readonly Dictionary<(LogLevel Level, string Text), int> _repeats = [];
    private List<Line> _waiting = [];
    private bool _isClosed;
    private long _characters;

    public LogFile(TextWriter writer)
    {
        _writer = writer;
        _thread = new Thread(WriteUntilClosed) { Name = "Log", IsBackground = true };
        _thread.Start();
    }

    /// <summary>Begins a new log in the folder; none where it can't be written.</summary>
    public static LogFile? Open(string folder)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            KeepPrevious(path, Path.Combine(folder, PreviousName));
            return new LogFile(new StreamWriter(new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write(LogLevel level, string text) => Add(new Line(DateTime.UtcNow, level, text));

    /// <summary>Writes what ends the program, also into a log that is full, and closes the log.</summary>
    public void CloseWith(string error)
    {
        Add(new Line(DateTime.UtcNow, LogLevel.Error, error, IsLast: true));
        Dispose();
    }

    /// <summary>Returns when every line is in the file.</summary>
    public void Dispose()
    {
        lock (_gate)
        {
            _isClosed = true;
            Monitor.Pulse(_gate);
        }
        if (Thread.CurrentThread != _thread) _thread.Join();
    }

    private static void KeepPrevious(string path, string previous)
    {
        try
        {
            if (File.Exists(path)) File.Move(path, previous, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Windows doesn't rename a file that a viewer has open; the new lines follow the old ones then.
        }
    }

    private void Add(Line line)
    {
        lock (_gate)
        {
            if (_isClosed) return;
            _waiting.Add(line);
            Monitor.Pulse(_gate);
        }
    }

    private void WriteUntilClosed()
    {
        try
        {
            using var writer = _writer;
            var lines = new List<Line>();
            var counting = Stopwatch.StartNew();
            for (var isOpen = true; isOpen;)
            {
                isOpen = TakeWaiting(ref lines);
                foreach (var line in lines) Fold(line);
                lines.Clear();
                if (!isOpen || counting.Elapsed >= _foldTime)
                {
                    PrintRepeats();
                    counting.Restart();
                }
                writer.Flush();
            }
        }
        catch (IOException)
        {
            // A full disk ends the log, not the game.
            lock (_gate) _isClosed = true;
        }
    }

    /// <summary>Swaps an empty list for the lines that wait; false when they are the last.</summary>
    private bool TakeWaiting(ref List<Line> lines)
    {
        lock (_gate)
        {
            if (_waiting.Count == 0 && !_isClosed) Monitor.Wait(_gate, _foldTime);
            (lines, _waiting) = (_waiting, lines);
            return !_isClosed;
        }
    }

    private void Fold(Line line)
    {
        if (_repeats.TryAdd((line.Level, line.Text), 0) || line.IsLast) Print(line);
        else _repeats[(line.Level, line.Text)]++;
    }

    /// <summary>A line that has not come again since the last count is forgotten, and written whole when it does.</summary>
    private void PrintRepeats()
    {
        foreach (var (line, count) in _repeats.ToArray())
        {
            if (count == 0)
            {
                _repeats.Remove(line);
                continue;
            }
            _repeats[line] = 0;
            var times = count == 1 ? "once more" : $"{count} more times";
            Print(new Line(DateTime.UtcNow, line.Level, $"({times}) {line.Text.Split('\r', '\n')[0]}"));
        }
    }

    private void Print(Line line)
    {
        var room = line.Level == LogLevel.Info ? MostBeforeTroubleOnly : MostCharacters;
        if (_characters >= room && !line.IsLast) return;
        var text = string.Create(CultureInfo.InvariantCulture,
            $"{line.Time:yyyy-MM-dd HH:mm:ss.fff}Z {line.Level,-7} {line.Text.ReplaceLineEndings(_writer.NewLine + "    ")}");
        _writer.WriteLine(text);
        _characters += text.Length;
        if (_characters < room || line.IsLast) return;
        _writer.WriteLine(_characters < MostCharacters ? "Only warnings and errors follow." : "The log is full.");
    }

    private readonly record struct Line(DateTime Time, LogLevel Level, string Text, bool IsLast = false);
}
