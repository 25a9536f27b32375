namespace Vantor.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>What one run has to say of itself.</summary>
public sealed class RunLog(Action<LogLevel, string>? listener)
{
    private readonly HashSet<string> _said = [];

    /// <summary>Hears every line; without it or a listener from the options, warnings and errors go to the console's error stream.</summary>
    public Action<LogLevel, string>? Written { get; set; }

    public int Errors { get; private set; }

    internal void Write(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Errors++;
        listener?.Invoke(level, text);
        if (Written is { } written) written(level, text);
        else if (listener is null && level != LogLevel.Info) Console.Error.WriteLine(text);
    }

    internal bool IsNew(string key) => _said.Add(key);
}

/// <summary>Writes to the current run's log.</summary>
public static class Log
{
    public static void Info(string text) => Run.Current.Log.Write(LogLevel.Info, text);

    public static void Warning(string text) => Run.Current.Log.Write(LogLevel.Warning, text);

    /// <summary>Something is wrong with the game itself; a scripted run that logs errors has failed.</summary>
    public static void Error(string text) => Run.Current.Log.Write(LogLevel.Error, text);

    public static void Error(string source, Exception error) => Error($"{source} >> {error}");

    /// <summary>Warns once for each key, for optional parts that are missing.</summary>
    public static void Once(string key, string text)
    {
        if (Run.Current.Log.IsNew(key)) Warning(text);
    }
}
